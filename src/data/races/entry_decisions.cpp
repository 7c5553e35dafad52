#include "entry_decisions.h"

#include "finance_ledger.h"
#include "inbox_messages.h"
#include "race_calendar.h"
#include "race_registration.h"
#include "random.h"
#include "season_ranking.h"

#include <algorithm>

namespace {

struct Entrant {
    int team = 0;
    int category = 0;
};
using Field = QList<Entrant>;

/// The teams of the first and the second division, best first. "Others" are all but the player's.
struct Standings {
    Entrant player;
    bool isPlayerInFirst = false;
    Field first, firstOthers;
    Field second, secondOthers;
};

/// Ranks `from` to `to`, the best being 1.
Field ranks(const Field& teams, qsizetype from, qsizetype to) {
    if (from < 1 || to > teams.size()) throw Failure("A division has too few teams to fill a race");
    return teams.mid(from - 1, to - from + 1);
}

Field shuffled(Field teams) {
    Random::source().shuffle(teams);
    return teams;
}

bool holds(const Field& field, const Entrant& entrant) {
    return std::any_of(field.begin(), field.end(),
                       [&](const Entrant& each) { return each.team == entrant.team; });
}

// The fields of a race's category. `asked`: the player wants to take part.

Field firstCategoryField(const Standings& teams, bool asked) {
    return ranks(asked ? teams.first : teams.firstOthers, 1, 16);
}

Field secondCategoryField(const Standings& teams, bool asked, bool ridesFirstCategory) {
    if (!teams.isPlayerInFirst) {
        const Field guests = shuffled(ranks(teams.first, 1, 8));
        if (!asked) return guests + shuffled(ranks(teams.secondOthers, 1, 8));
        return guests + shuffled(ranks(teams.secondOthers, 1, 7)) + Field{teams.player};
    }
    if (!asked) return shuffled(ranks(teams.firstOthers, 1, 8)) + ranks(teams.second, 1, 8);
    if (ridesFirstCategory) {
        const Field best = shuffled(ranks(teams.first, 1, 8));  // drawn first, whatever the compiler
        return best + shuffled(ranks(teams.second, 1, 8));
    }
    const Field peers = shuffled(ranks(teams.firstOthers, 1, 7));
    return peers + Field{teams.player} + ranks(teams.second, 1, 8);
}

/// The best teams of the second division, and its last one, rest.
Field thirdCategoryField(const Standings& teams, bool asked, bool ridesSecondCategory) {
    const qsizetype all = teams.second.size();
    const qsizetype others = teams.secondOthers.size();
    if (teams.isPlayerInFirst) return ranks(teams.second, all - 16, all - 1);
    if (asked && ridesSecondCategory) return ranks(shuffled(teams.second), all - 16, all - 1);
    if (asked) return ranks(teams.secondOthers, others - 15, others - 1) + Field{teams.player};
    return ranks(teams.secondOthers, others - 16, others - 1);
}

Field fieldOf(int category, const Standings& teams, bool asked, bool ridesCategoryBefore) {
    switch (category) {
        case 1:
            return firstCategoryField(teams, asked);
        case 2:
            return secondCategoryField(teams, asked, ridesCategoryBefore);
        default:
            return thirdCategoryField(teams, asked, ridesCategoryBefore);
    }
}

/// Fields are drawn by rank, and two clubs of the first division stay at home. As long as the player's has no
/// points, it counts as if it had one, so that it isn't one of them before it has raced.
Standings readStandings(Connection& connection, int playerTeam) {
    Standings teams;
    Statement rows = connection.query(
        "SELECT TeamCode, Category FROM"
        " (SELECT TeamCode, Category, max(Points, TeamCode = ?) AS Points, RaceWins, StageWins, Level FROM "
        "Team)"
        " ORDER BY " +
            QString(teamRanking),
        playerTeam);
    while (rows.next()) {
        Entrant entrant;
        rows.into(entrant.team, entrant.category);
        const bool isFirst = entrant.category == 1;
        if (!isFirst && entrant.category != 2) continue;
        (isFirst ? teams.first : teams.second).append(entrant);
        if (entrant.team == playerTeam) {
            teams.player = entrant;
            teams.isPlayerInFirst = isFirst;
        } else {
            (isFirst ? teams.firstOthers : teams.secondOthers).append(entrant);
        }
    }
    return teams;
}

/// The race of a category that begins on `day`; code 0 if there is none, or if its field was drawn before.
FullRaceItem raceToDecide(Connection& connection, int category, int day, int season) {
    Statement row = connection.query(
        "SELECT * FROM Races WHERE"
        " RaceCode = (SELECT max(RaceCode) FROM Races WHERE StartDate = ?1 AND Category = ?2) AND NOT EXISTS"
        " (SELECT * FROM RaceRegister WHERE RaceRegister.RaceCode = Races.RaceCode AND Season = ?3)",
        day, category, season);
    return row.next() ? readRace(row) : FullRaceItem();
}

/// Books what the player's team pays to stay at the race, and gives it.
int chargeStay(Connection& connection, int stages) {
    const int average = averageStay(stages);
    const int cost = average + Random::source().between(-20, 20) * average / 100;
    bookMoney(connection, Account::raceStays, -cost);
    return cost;
}

}  // namespace

int mostForStays(Connection& connection, int today) {
    int cost = 0;
    Statement races =
        connection.query("SELECT Stages FROM Races WHERE Estado = 1 AND StartDate = ?", today + 1);
    while (races.next()) cost += averageStay(races.integer(0)) * 6 / 5;
    return cost;
}

void decideEntries(Connection& connection, int playerTeam, int today, int season) {
    const Standings teams = readStandings(connection, playerTeam);
    const auto tellPlayer = [&](const QString& title, const QString& body, const QStringList& values) {
        postMessage(connection, {title, body, "txtDirectiva", today, season, values});
    };

    Statement registration = preRegistration(connection);
    std::array<int, 3> states{};
    FullRaceItem bigger;  // the player's race of the category before; code 0 if he has none that day
    for (const int category : {1, 2, 3}) {
        const FullRaceItem race = raceToDecide(connection, category, today + 1, season);
        const bool asked = isEntryRequested(race.Estado);
        const Field field = race.RaceCode ? fieldOf(category, teams, asked, bigger.RaceCode) : Field();
        for (const auto& [team, teamCategory] : field) {
            registration.run(team, teamCategory, season, race.RaceCode);
        }
        const bool isAccepted = holds(field, teams.player);
        states[category - 1] = isAccepted ? 2 : 3;
        if (isAccepted) {
            const int cost = chargeStay(connection, race.Stages);
            tellPlayer("msgTAceptadoEnCarrera", "msgCAceptadoEnCarrera", {race.Name, QString::number(cost)});
        } else if (asked && bigger.RaceCode) {  // alone, it would have been granted
            tellPlayer("msgTRechazadoEnCarrera", "msgCOtherRaceThatDay", {race.Name, bigger.Name});
        } else if (asked) {
            tellPlayer("msgTRechazadoEnCarrera", "msgCRechazadoEnCarrera", {race.Name});
        }
        bigger = isAccepted ? race : FullRaceItem();
    }

    connection.run(
        "UPDATE Races SET Estado = 3 WHERE Estado = 0 AND StartDate = ?1;"
        "UPDATE Races SET Estado = ?2 WHERE Estado = 1 AND Category = 1 AND StartDate = ?1;"
        "UPDATE Races SET Estado = ?3 WHERE Estado = 1 AND Category = 2 AND StartDate = ?1;"
        "UPDATE Races SET Estado = ?4 WHERE Estado = 1 AND Category = 3 AND StartDate = ?1;"
        "UPDATE Races SET Estado = 5 WHERE Estado = 2 AND StartDate <= ?5;"
        "UPDATE Races SET Estado = 4 WHERE Estado IN (0, 3) AND StartDate <= ?5",
        today + 1, states[0], states[1], states[2], today);
}

void EntryDecisions::ActualizarInscripciones(const QString& db, const TeamItem& club, int today, int season) {
    inTransaction(db,
                  [&](Connection& connection) { decideEntries(connection, club.TeamCode, today, season); });
}

int EntryDecisions::GastoEstancia(const QString& db, int category, int raceCode) {
    if (category < 1 || category > 3) return 0;
    int cost = 0;
    attempt([&] {
        Connection connection(db);
        const FullRaceItem race = findRace(connection, raceCode);
        if (race.RaceCode) cost = chargeStay(connection, race.Stages);
    });
    return cost;
}
