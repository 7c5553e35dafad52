/*
 * Carries the game's requests to the device: opening addresses, sharing invitations, storing a
 * picture of the screen. Callers reach it through Device::current(), which only takes notes until
 * a DesktopDevice puts itself in place in its constructor. The functions at the end read addresses
 * from the preferences, and openStorePage sends them through the device in use.
 */
#include "device.h"

#include "links.h"
#include "log.h"
#include "preferences.h"

#include <QDesktopServices>
#include <QDir>
#include <QFile>
#include <QProcess>
#include <QQuickWindow>
#include <QStandardPaths>

namespace {

Device notes;
Device* inUse = &notes;

/// Linux desktops accept every address and stay silent if nothing can open it, so they are asked before.
/// Other systems tell by themselves.
bool hasProgramFor(const QString& scheme) {
    constexpr int longestWait = 2000;  // ms
    QProcess question;
    question.start("xdg-mime", {"query", "default", "x-scheme-handler/" + scheme});
    // No answer counts as yes: the wait also fails if xdg-mime doesn't exist or needs more than 2
    // s. Only an empty answer in time speaks against the scheme.
    if (!question.waitForFinished(longestWait) || !question.readAll().trimmed().isEmpty()) return true;
    const bool hasBrowser =
        qEnvironmentVariableIsSet("BROWSER") || !QStandardPaths::findExecutable("x-www-browser").isEmpty();
    // A browser can open "https" without being registered for it; "mailto" and "market" have no
    // such way out.
    return scheme == "https" && hasBrowser;
}

QStringList schemesWithoutProgram() {
    QStringList schemes = {"mailto", "https", "market"};
    schemes.removeIf(hasProgramFor);
    return schemes;
}

}  // namespace

Device& Device::current() { return *inUse; }

// `inUse` is never null, so current() can dereference it unchecked.
void Device::use(Device* device) { inUse = device ? device : &notes; }

bool Device::open(const QUrl& address) {
    opened.append(address);
    return true;
}

bool Device::share(const Invitation& invitation) {
    shared.append(invitation);
    return true;
}

bool Device::savePicture(const QString& file) {
    pictures.append(file);
    return true;
}

QString Device::documents() const { return QDir::tempPath(); }

/// Desktops take a moment to answer, so they are asked while the game starts.
DesktopDevice::DesktopDevice(QQuickWindow& window)
    : window_(window), noProgramFor_(std::async(std::launch::async, schemesWithoutProgram)) {
    use(this);
}

bool DesktopDevice::open(const QUrl& address) {
    // get() waits while the questions still run, at worst about 6 s for three schemes. A shared
    // future can be read again at each call.
    return !noProgramFor_.get().contains(address.scheme()) && QDesktopServices::openUrl(address);
}

bool DesktopDevice::share(const Invitation& invitation) {
    // A mail's link has no room for a picture. The Linux desktops' own tool knows how each mail program takes
    // one along.
    if (QFile::exists(invitation.picture) && !noProgramFor_.get().contains("mailto") &&
        QProcess::startDetached("xdg-email", {"--utf8", "--subject", invitation.subject, "--body",
                                              invitation.text, "--attach", invitation.picture})) {
        // This tells that the tool was started, not that a mail was sent.
        return true;
    }
    return open(mailTo({}, invitation.subject, invitation.text));
}

bool DesktopDevice::savePicture(const QString& file) { return window_.grabWindow().save(file); }

QString DesktopDevice::documents() const {
    return QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation);
}

bool hasStorePage(const Preferences& preferences) {
    return !preferences.text(Links::storeApp).isEmpty() || !preferences.text(Links::storePage).isEmpty();
}

bool openStorePage(const Preferences& preferences) {
    const auto opens = [&](const char* setting) {
        const QUrl address(preferences.text(setting));
        // An empty address counts as not opened and never reaches the device.
        return !address.isEmpty() && Device::current().open(address);
    };
    if (opens(Links::storeApp)) return true;
    Log::error("Error al lanzar google play: there is no store on this device");
    return opens(Links::storePage);
}

QString supportAddress(const Preferences& preferences) {
    return preferences.text(Links::support, "support@dossard.example");
}

QUrl mailTo(const QString& address, const QString& subject, const QString& body) {
    const auto escaped = [](const QString& text) {
        // An "&" in the text would otherwise begin a new field of the link: "A & B" becomes
        // "A%20%26%20B".
        return QString::fromLatin1(QUrl::toPercentEncoding(text));
    };
    return QUrl("mailto:" + address + "?subject=" + escaped(subject) + "&body=" + escaped(body));
}
