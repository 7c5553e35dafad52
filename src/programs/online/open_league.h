#pragma once

#include "league_service.h"

#include <QTemporaryDir>

class Engine;

/// A league with its real service, which games in this program reach as players do: for pictures and tests.
/// Its clock stands still, at the same moment in every time zone, until it is told to go on. Races start at
/// every ten minutes from the tenth on.
class OpenLeague {
public:
    explicit OpenLeague(const QString& packageFolder);

    /// Lets a game find this league, and live by its clock.
    void invite(Engine& engine) const;
    void pass(int seconds) { *now_ += seconds * 1000LL; }

    /// Somebody who has ridden here for a while.
    struct Player {
        const char* name;
        const char* team;
        const char* abb;
        int clan = -1;
        int points = 0;
        int week = 0;
        int jersey = 0;
        const char* color1 = "FFFFFF";
        const char* color2 = "1F3C88";
    };
    int add(const Player& player);  ///< gives his code
    void addClan(int code, const QString& name, const QString& motto, int administrator);
    /// Puts somebody into the next races, counted from 0.
    void seat(int player, int race);
    const QList<LeagueRace>& races() const { return races_; }  ///< the men's

    QString ask(const QString& request);  ///< by anybody on this machine
    template <class... Values>
    int run(const QString& sql, const Values&... values) {
        return service_->league().tables.run(sql, values...);
    }
    int number(const QString& sql) { return service_->league().tables.number(sql); }

    void close() { service_.reset(); }                          ///< it doesn't answer any more
    void forgetPlayers() { service_->league().sessions = {}; }  ///< as when it starts again

private:
    QTemporaryDir folder_;
    std::shared_ptr<qint64> now_;
    std::unique_ptr<LeagueService> service_;
    QList<LeagueRace> races_;
};
