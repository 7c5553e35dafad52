#pragma once

#include "league_clock.h"
#include "league_tables.h"
#include "league_worlds.h"

#include <QHostAddress>

#include <optional>

struct HttpRequest;

/// What whoever starts the service decides.
struct LeagueSettings {
    QString folder;  ///< where the league keeps its tables and its certificate
    QString worlds;  ///< the folder with the worlds that the game ships with
    QString tables;  ///< see `LeagueTables`; empty: a file in the folder
    QString address =
        "localhost";      ///< the name by which players reach this machine; this one: nobody else does
    quint16 port = 8443;  ///< 0: any that is free
    int racePort = 7777;  ///< the first that race hosts listen on
    QStringList hosts;    ///< names of the machines that host races, besides this one
    LeagueClock clock;
};

/// Who has signed in. Requests prove it with a cookie that nobody can guess; it holds until the service ends.
class LeagueSessions {
public:
    /// The cookie for this user; the same each time.
    QByteArray cookieOf(int user);
    /// 0 if the cookies of a request are nobody's.
    int userOf(const QByteArray& cookies) const;

private:
    QHash<int, QByteArray> keys_;
    QHash<QByteArray, int> users_;
};

/// Counts the numbers of sharing accounts that callers have asked for in vain. The number is all that proves
/// an account, so nobody may try one after the other.
class AccountGuesses {
public:
    bool areTooMany(const QHostAddress& caller, qint64 now) const;
    void add(const QHostAddress& caller, qint64 now);

private:
    QHash<QHostAddress, int> inVain_;
    qint64 hour_ = 0;  // that they belong to, since 1970
};

/// What the service's operations work on.
class League {
public:
    static constexpr int mostMembers = 10;  ///< of a clan
    static constexpr int mostTeams = 10;    ///< of users in a race
    static constexpr int joinPrice = 25;    ///< tokens, for a race and for a clan
    static constexpr int clanPrice = 50;    ///< tokens, for founding one

    explicit League(const LeagueSettings& settings);

    const LeagueSettings settings;
    const LeagueClock clock;
    LeagueTables tables;
    const LeagueWorlds worlds;
    LeagueSessions sessions;
    AccountGuesses guesses;

    qint64 now() const { return clock.seconds(); }  ///< since 1970
    int today() const { return static_cast<int>(clock.now().date().toJulianDay()); }
    int monday() const { return today() - today() % 7; }

    /// The machine of the race host that asks: its name, or empty for this one. Nothing if the caller is
    /// none.
    std::optional<QString> raceHost(const HttpRequest& request) const;

private:
    QHash<QHostAddress, QString> hosts_;
};
