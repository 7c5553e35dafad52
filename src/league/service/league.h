#pragma once

#include "caller_network.h"
#include "host_watch.h"
#include "league_clock.h"
#include "league_limits.h"
#include "league_tables.h"
#include "league_worlds.h"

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
    LeagueLimits limits;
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

/// What callers have done lately. It is forgotten when the service ends.
struct CallerDeeds {
    static constexpr int hour = 3600;   ///< s
    static constexpr int day = 86'400;  ///< s

    /// Numbers of sharing accounts that were asked for in vain. The number is all that proves an account, so
    /// nobody may try one after the other.
    CallerCount guesses{hour};
    QSet<QPair<int, QHostAddress>> owners;  ///< numbers that were right, and the networks that knew them
    QHash<QString, int> claims;  ///< whose answer with the number of his new account was lost comes again
    CallerCount newAccounts{day};
    CallerCount shared{day};              ///< bytes of worlds
    QHash<int, QHostAddress> seatTakers;  ///< by user, from where he took his last seat
};

/// An answer that takes long to make, and is given to everybody for a while.
struct KeptAnswer {
    QByteArray body;
    qint64 made = 0;  ///< s since 1970
};

/// What the service's operations work on.
class League : public LeagueRules {
public:
    explicit League(const LeagueSettings& settings);

    const LeagueSettings settings;
    const LeagueClock clock;
    LeagueTables tables;
    const LeagueWorlds worlds;
    LeagueSessions sessions;
    CallerDeeds deeds;
    HostWatch hosts;
    KeptAnswer weekRanking;

    qint64 now() const { return clock.seconds(); }  ///< since 1970
    int today() const { return static_cast<int>(clock.now().date().toJulianDay()); }
    int monday() const { return today() - today() % 7; }
    bool mayOpenAccount(const QHostAddress& caller) const {
        return deeds.newAccounts.of(caller, now()) < settings.limits.newAccounts;
    }

    /// The machine of the race host that asks: its name, or empty for this one. Nothing if the caller is
    /// none.
    std::optional<QString> raceHost(const HttpRequest& request) const;

private:
    QHash<QHostAddress, QString> hosts_;
};
