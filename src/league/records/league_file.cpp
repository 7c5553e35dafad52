/*
 * Turns the league's JSON file into a `LeagueFile` and back. `enter` asks `find` for the league,
 * `find` takes the path from the setting or else `usualPlace`, and `read` checks what it loads.
 * The authority then goes to `Web` and the host into the preferences.
 */
#include "league_file.h"

#include "failure.h"
#include "preferences.h"
#include "service_addresses.h"
#include "web.h"
#include "whole_file.h"

#include <QDir>
#include <QFileInfo>
#include <QJsonDocument>
#include <QJsonObject>
#include <QStandardPaths>

QString LeagueFile::usualPlace() {
    return QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + "/dossard/league.json";
}

std::optional<LeagueFile> LeagueFile::find(const Preferences& preferences) {
    const QString path = preferences.text(preference, usualPlace());
    // A path that leads nowhere just means that there is no league. A file that is there but can't
    // be read, or lacks a field, still throws through `find` and `enter`.
    if (!QFileInfo::exists(path)) return {};
    return read(path);
}

bool LeagueFile::enter(Preferences& preferences) {
    const std::optional<LeagueFile> league = find(preferences);
    if (!league) return false;
    Web::trust(league->authority);
    const char* address = ServiceAddresses::addressHost.preference;
    // Set only if it differs, so entering the same league again leaves the preferences alone.
    if (preferences.text(address) != league->host) preferences.set(address, league->host);
    return true;
}

LeagueFile LeagueFile::read(const QString& path) {
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) throw Failure(path + ": " + file.errorString());
    const QJsonObject json = QJsonDocument::fromJson(file.readAll()).object();
    const LeagueFile found{json["host"].toString(), json["authority"].toString().toLatin1(),
                           json["pinnedKey"].toString(), json["keys"].toString()};
    // Broken JSON becomes an empty object and so ends here too. `keys` may be empty.
    if (found.host.isEmpty() || found.authority.isEmpty() || found.pinnedKey.isEmpty()) {
        throw Failure(path + " doesn't say where the league is.");
    }
    return found;
}

void LeagueFile::write(const QString& path) const {
    QDir().mkpath(QFileInfo(path).absolutePath());
    const QJsonObject json{{"host", host},
                           {"authority", QString::fromLatin1(authority)},
                           {"pinnedKey", pinnedKey},
                           {"keys", keys}};
    replaceFile(path, QJsonDocument(json).toJson());
}
