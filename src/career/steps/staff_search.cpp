/*
 * Keeps the job market of the player's club supplied and can fill its open jobs. `findStaff`
 * counts employees and candidates of each searched kind and makes new candidates where there are
 * too few. `fillOpenJobs` runs it first, then tops the candidates up to the number of open places
 * and hires the best rated. Both work on the staff tables directly, so counts are read anew for
 * each kind.
 */
#include "staff_search.h"

#include "finance_ledger.h"
#include "new_staff.h"
#include "staff_hiring.h"
#include "staff_readers.h"
#include "staff_specialities.h"
#include "team_store.h"

#include <algorithm>

namespace {

constexpr int wanted = 3;  // employed and candidates together

/// Mechanics are the player's choice: some are for research, some for races.
constexpr std::array searched = {StaffKind::trainer, StaffKind::physio, StaffKind::scout, StaffKind::doctor,
                                 StaffKind::psychologist};

/// Trainers without a contract may work for another team.
QString isCandidate(StaffKind kind) {
    // Used both for counting and for hiring, so that the two agree on who can be had.
    return kind == StaffKind::trainer ? "Jugador = 0 AND Equipo = 0" : "Jugador = 0";
}

int clubLevel(Connection& connection) {
    return connection.value("SELECT Level FROM Team WHERE Player = 1").toInt();
}

/// How many work for the club, and how many would come.
struct JobMarket {
    int employed, candidates;
};
// Employed and candidates never overlap, as `Jugador` is 1 for the former and 0 for the latter.
JobMarket countStaff(Connection& connection, StaffKind kind) {
    const QString count = QString("SELECT count(*) FROM %1 WHERE ").arg(staffTable(kind)->table);
    return {connection.value(count + "Jugador = 1").toInt(),
            connection.value(count + isCandidate(kind)).toInt()};
}

/// How many candidates come for a kind of staff of which the club has `employed`.
int missingCandidates(StaffKind kind, int employed, int candidates) {
    // Trainers are filled up to exactly three: with one employed and one candidate, one more
    // comes. Of the other kinds four come if nobody is employed and two if one is, even if just
    // one is missing; from two employed on, nobody comes.
    const int missing = wanted - employed - candidates;
    if (missing <= 0) return 0;
    if (kind == StaffKind::trainer) return missing;
    return employed <= 1 ? 4 - 2 * employed : 0;
}

}  // namespace

void findStaff(Connection& connection) {
    const int level = clubLevel(connection);
    for (const StaffKind kind : searched) {
        const auto [employed, candidates] = countStaff(connection, kind);
        for (int i = missingCandidates(kind, employed, candidates); i > 0; --i)
            makeStaff(connection, kind, level);
    }
}

int fillOpenJobs(Connection& connection, int seasons) {
    findStaff(connection);
    // Comes after the search, so a club in the red still sees new candidates.
    if (balanceOf(connection, Account::balance) < 0) return 0;
    const int level = clubLevel(connection);
    const int team = playerTeam(connection);
    int hired = 0;
    for (const StaffKind kind : searched) {
        const auto [employed, candidates] = countStaff(connection, kind);
        // Kinds count from 1, the table of places from 0. The result mustn't be negative, since
        // SQLite takes a negative LIMIT as no limit and everybody would be hired.
        const int open = std::max(0, staffPlaces[static_cast<int>(kind) - 1] - employed);
        // With four places, one employed and two candidates, three places are open and one more
        // candidate is made.
        for (int i = candidates; i < open; ++i) makeStaff(connection, kind, level);
        Statement best =
            connection.query(QString("SELECT %2, Spec, Media FROM %1 WHERE %3 ORDER BY Media DESC LIMIT ?")
                                 .arg(staffTable(kind)->table, staffTable(kind)->key, isCandidate(kind)),
                             open);
        // Collected before anybody is hired, because hiring changes the table that the query is
        // reading.
        QList<std::pair<int, int>> chosen;  // with their salaries
        while (best.next()) {
            chosen.append(
                {best.integer(0), wishedSalary(kind, best.integer(1), static_cast<float>(best.real(2)))});
        }
        for (const auto& [code, salary] : chosen)
            hireForSeasons(connection, kind, code, team, salary, seasons);
        hired += static_cast<int>(chosen.size());
    }
    return hired;
}
