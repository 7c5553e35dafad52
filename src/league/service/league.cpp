/*
 * Hands out and recognises sign-in cookies, and turns the settings into the league's state. The
 * names of race hosts are looked up once, at the start; afterwards a request is matched by its
 * caller's address alone, so a host that changes its address stays unknown until a restart.
 */
#include "league.h"

#include "failure.h"
#include "https_server.h"

#include <QHostInfo>
#include <QRandomGenerator>

namespace {

constexpr auto cookieName = "league=";

}  // namespace

QByteArray LeagueSessions::cookieOf(int user) {
    // Made on the first call and entered in both tables, so that userOf can find the user by it:
    // 32 random bytes, written as 64 hexadecimal digits.
    QByteArray& key = keys_[user];
    if (key.isEmpty()) {
        std::array<quint32, 8> random;
        QRandomGenerator::system()->fillRange(random.data(), random.size());
        key = QByteArray(reinterpret_cast<const char*>(random.data()), sizeof random).toHex();
        users_.insert(key, user);
    }
    return cookieName + key;
}

int LeagueSessions::userOf(const QByteArray& cookies) const {
    for (const QByteArray& cookie : cookies.split(';')) {
        const QByteArray trimmed = cookie.trimmed();
        // The first cookie of this name decides; a key that isn't in the table gives 0.
        if (trimmed.startsWith(cookieName)) return users_.value(trimmed.mid(qstrlen(cookieName)));
    }
    return 0;
}

League::League(const LeagueSettings& wanted)
    : settings(wanted),
      clock(wanted.clock),
      tables(wanted.tables.isEmpty() ? wanted.folder + "/league.db" : wanted.tables),
      worlds(wanted.worlds),
      hosts(clock) {
    for (const QString& name : settings.hosts) {
        const QList<QHostAddress> addresses = QHostInfo::fromName(name).addresses();
        if (addresses.isEmpty()) throw Failure("Nobody knows the race host " + name);
        for (const QHostAddress& address : addresses) hosts_.insert(address, name);
    }
}

std::optional<QString> League::raceHost(const HttpRequest& request) const {
    if (request.isLocal) return QString();
    const auto found = hosts_.find(request.caller);
    return found == hosts_.end() ? std::nullopt : std::optional(*found);
}
