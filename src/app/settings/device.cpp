#include "device.h"

#include "links.h"
#include "log.h"

#include <QDesktopServices>
#include <QFile>
#include <QProcess>
#include <QQuickWindow>

namespace {

Device notes;
Device* inUse = &notes;

/// Whether the desktop names one; false on systems that are asked in another way.
bool hasMailProgram() {
    constexpr int longestWait = 2000;  // ms
    QProcess question;
    question.start("xdg-mime", {"query", "default", "x-scheme-handler/mailto"});
    return question.waitForFinished(longestWait) && !question.readAll().trimmed().isEmpty();
}

}  // namespace

Device& Device::current() { return *inUse; }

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

bool DesktopDevice::open(const QUrl& address) { return QDesktopServices::openUrl(address); }

bool DesktopDevice::share(const Invitation& invitation) {
    // A mail's link has no room for a picture. The Linux desktops' own tool knows how each mail program takes
    // one along.
    if (QFile::exists(invitation.picture) && hasMailProgram() &&
        QProcess::startDetached("xdg-email", {"--utf8", "--subject", invitation.subject, "--body",
                                              invitation.text, "--attach", invitation.picture})) {
        return true;
    }
    return open(mailTo({}, invitation.subject, invitation.text));
}

bool DesktopDevice::savePicture(const QString& file) { return window_.grabWindow().save(file); }

void openStorePage() {
    if (Device::current().open(QUrl(Links::storeApp))) return;
    Log::error("Error al lanzar google play: there is no store on this device");
    Device::current().open(QUrl(Links::storePage));
}

QUrl mailTo(const QString& address, const QString& subject, const QString& body) {
    const auto escaped = [](const QString& text) {
        return QString::fromLatin1(QUrl::toPercentEncoding(text));
    };
    return QUrl("mailto:" + address + "?subject=" + escaped(subject) + "&body=" + escaped(body));
}
