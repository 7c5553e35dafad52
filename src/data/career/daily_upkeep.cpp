/*
 * Applies a day's effects to riders: wages, tiredness, morale, injuries and the count-down of
 * absences. Changes that wait for the day's end gather in WaitingMorale and SuperShitSQL until
 * SuperShittyCommit stores them. Tiredness is a list of numbers kept as text in the rider's row;
 * it is worked out for a whole team first and written afterwards. Its calculation reads Status, so
 * a rider whom the count-down has already freed counts as resting.
 */
#include "daily_upkeep.h"

#include "finance_ledger.h"
#include "inbox_messages.h"
#include "log.h"
#include "number_list.h"
#include "salary_rules.h"
#include "team_store.h"
#include "vehicle_fleet.h"
#include "youth_squad.h"

#include <future>
#include <map>
#include <utility>

namespace {

constexpr int blocksOfSeason = 14;  // of five days each
constexpr int mostTired = 150;

struct Tiredness {
    int riderCode = 0;
    QString blocks;
};

constexpr auto bookingFailed = "Error modifying finances in 7 ";

/// What a team's riders earn in a day; 0 if that can't be told, which is logged behind `prefix`.
int dailyWages(Connection& connection, int team, const QString& prefix = {}) {
    const QString sum =
        "SELECT sum(Salary) / ? FROM Rider"
        " INNER JOIN RiderContract ON RiderContract.RiderCode = Rider.RiderCode WHERE TeamCode = ?";
    int wages = 0;
    // The failure ends here and wages stay 0, so a caller goes on and books nothing for the day.
    succeeded(failureOf([&] { wages = connection.value(sum, wageDays, team).toInt(); }), prefix);
    return wages;
}

// For everybody who isn't racing, which includes riders at a camp or injured.
constexpr int rest = -5;

/// What a day of racing adds, with vehicles that save some percent of the usual 5. The days' whole numbers
/// carry the fraction: 15 in four days at 25 %.
int tirednessOfRacing(int day, int percentSaved) {
    // The total up to a day is rounded down, and a day adds the difference between two totals, so
    // rounding never builds up. At 25 % the totals after one to four days are 3, 7, 11 and 15, and
    // the days add 3, 4, 4 and 4.
    const auto until = [&](int days) { return days * (100 - percentSaved) / 20; };
    return until(day + 1) - until(day);
}

/// Block b covers the days 5b + 2 to 5b + 6, the first one also the days before. The next block starts from
/// today's value.
QString tirednessAfter(int day, int change, QList<int> blocks) {
    // Day 12 gives block 2 and next block 3. Division cuts towards zero, so day 1 falls into block
    // 0 too. Day 71 is the last in block 13; day 72 would give 14 and is refused.
    const int current = (day - 2) / 5;
    const int next = (day + 3) / 5;
    if (current < 0 || current >= blocksOfSeason || blocks.size() < blocksOfSeason) {
        throw Failure(QString("No tiredness for day %1 in %2 blocks").arg(day).arg(blocks.size()));
    }
    blocks[current] = std::clamp(blocks[current] + change, 0, mostTired);
    // Copied on each day of a block, so the next one already holds the latest value when its first
    // day comes. On day 1 both indexes are 0 and nothing changes.
    if (next < blocksOfSeason) blocks[next] = blocks[current];
    return encodeList(blocks);
}

/// Of those whom the day changes.
QList<Tiredness> tirednessOfTeam(Connection& connection, int team, int day) {
    std::map<int, int> saved;  // by the vehicles at a race, in percent
    // Other teams keep an empty map. The lookup below then yields 0 percent, as it does for a race
    // without vehicles, and racing costs the full 5.
    if (team == playerTeam(connection)) {
        for (const VehiclesAtRace& vehicles : vehiclesAtRaces(connection)) {
            saved[vehicles.raceCode] = vehicles.fatigue;
        }
    }
    QList<Tiredness> riders;
    Statement rows = connection.query(
        "SELECT RiderCode, Status = 1, StatusType, Tiredness FROM Rider WHERE TeamCode = ?", team);
    while (rows.next()) {
        const int change = rows.integer(1) ? tirednessOfRacing(day, saved[rows.integer(2)]) : rest;
        const QString before = rows.text(3);
        const QString after = tirednessAfter(day, change, decodeList(before));
        // A rested rider at 0 often stays as he was, and leaving him out saves a write.
        if (after != before) riders.append({rows.integer(0), after});
    }
    return riders;
}

void storeTiredness(Connection& connection, const QList<Tiredness>& riders) {
    Statement store = connection.prepare("UPDATE Rider SET Tiredness = ? WHERE RiderCode = ?");
    for (const Tiredness& rider : riders) store.run(rider.blocks, rider.riderCode);
}

}  // namespace

void runDeferred(Connection& connection, const QList<DeferredSql>& batch) {
    for (const DeferredSql& deferred : batch) connection.runAll(deferred.sql, deferred.values);
}

void feelResults(Connection& connection) {
    // Changes are added up per rider before the limits apply: morale 98 with +5 and -8 ends at 95,
    // not at 92. Grouping is also needed because UPDATE FROM uses just one matching row per rider.
    // The rows are deleted along with it, or they would count again the next time.
    connection.run(
        "UPDATE Rider SET Morale = max(0, min(100, Morale + Felt.Change)) FROM"
        " (SELECT RiderCode, sum(Change) AS Change FROM WaitingMorale GROUP BY RiderCode) AS Felt"
        " WHERE Felt.RiderCode = Rider.RiderCode;"
        "DELETE FROM WaitingMorale");
}

bool DailyUpkeep::SuperShittyCommit() {
    // The player may have changed to another save since something was left to wait.
    std::map<QString, QList<DeferredSql>> batches = {{paths[0], {}}};
    // The main path has a batch even when no statement waits, so that its morale changes are
    // stored anyway. The queue is emptied before the work starts, so a batch that fails isn't kept
    // for a later call.
    for (const DeferredSql& deferred : std::exchange(SuperShitSQL, {})) batches[deferred.db].append(deferred);

    bool isStored = true;
    for (const auto& [db, batch] : batches) {
        // Each save has its own transaction; a failure in one leaves the others stored and only
        // turns the result false.
        const auto failure = failureOf([&] {
            inTransaction(db, [&](Connection& connection) {
                feelResults(connection);
                runDeferred(connection, batch);
            });
        });
        if (!failure) continue;
        Log::error("Error en SuperShittyCommit: " + *failure);
        Log::error(*failure);
        isStored = false;
    }
    return isStored;
}

bool DailyUpkeep::PagoDiaCiclistas(const QString& db) {
    const auto failure = failureOf([&] {
        Connection connection(db);
        setDayFigure(connection, Account::riderWages, -dailyWages(connection, playerTeam(connection)));
    });
    return succeeded(failure, bookingFailed);
}

bool DailyUpkeep::PagarCiclistas(const QString& db, int teamCode) {
    const auto failure = failureOf([&] {
        Connection connection(db);
        const int wages = dailyWages(connection, teamCode, "Error en PacgarCiclistas: ");
        bookMoney(connection, Account::riderWages, -wages);
    });
    return succeeded(failure, bookingFailed);
}

// Looks ahead by adding seasons to the ages: a youth of 18 counts as 19 one season ahead, and
// drops out if that is beyond lastYouthAge. For the current season no age limit applies. The sum
// is divided once, and not each wage.
int dailyYouthWages(Connection& connection, int seasonsAhead) {
    return connection
        .value(
            "SELECT coalesce(sum(iif(Age + ?1 >= 19, ?2, ?3)), 0) / 72 FROM Juvenil"
            " WHERE Contratado = 1 AND (?1 = 0 OR Age + ?1 <= ?4)",
            seasonsAhead, youthWage(19), youthWage(18), lastYouthAge)
        .toInt();
}

void DailyUpkeep::PagarJuveniles(const QString& db) {
    const auto failure = failureOf([&] {
        Connection connection(db);
        bookMoney(connection, Account::youthWages, -dailyYouthWages(connection));
    });
    // The failure has been logged by then and is thrown again, so that the caller learns of it.
    if (!succeeded(failure, "Error en Juveniles: ")) throw Failure(*failure);
}

// All expressions see the row as it was before the update. With 3 days left, 2 remain and the
// status stays; with 1 left, days, status and type all become 0. Days never fall below 0, because
// the comparison subtracts 1 or 0.
void countDownRiders(Connection& connection) {
    // A failure undoes the whole transaction. "OR FAIL" spares SQLite from keeping all pages for undoing this
    // statement alone.
    connection.run(
        "UPDATE OR FAIL Rider SET Status = iif(StatusDays > 1, Status, 0),"
        " StatusType = iif(StatusDays > 1, StatusType, 0), StatusDays = StatusDays - (StatusDays > 0)"
        " WHERE StatusDays > 0 OR Status <> 0 OR StatusType <> 0");
}

void tireRiders(Connection& connection, int team, int day) {
    storeTiredness(connection, tirednessOfTeam(connection, team, day));
}

void DailyUpkeep::DesbloquearCiclistas(const QString& db) { inTransaction(db, countDownRiders); }

void DailyUpkeep::ActualizarCansancio(const QString& db, int day) {
    inTransaction(db, [&](Connection& connection) { tireRiders(connection, playerTeam(connection), day); });
}

void DailyUpkeep::UpdateTiredness(const QString& db, int day, int teamCode) {
    inTransaction(db, [&](Connection& connection) { tireRiders(connection, teamCode, day); });
}

void DailyUpkeep::ActualizarCansancioGood(const QString& db, int day) {
    const int lastTeam = Connection(db).value("SELECT count(*) FROM Team").toInt();
    std::vector<std::future<QList<Tiredness>>> teams;
    // Codes from 0 up to the number of teams are tried; a code without riders simply gives an
    // empty list.
    for (int team = 0; team <= lastTeam; ++team) {
        // Each task opens a connection of its own and only reads. `db` can be captured by
        // reference because futures from std::async wait for their tasks when destroyed, even if a
        // get below throws.
        teams.push_back(std::async(std::launch::async, [&db, team, day] {
            Connection connection(db);
            return tirednessOfTeam(connection, team, day);
        }));
    }
    QList<Tiredness> riders;
    // All results are in before anything is written, so a failure in one team leaves every rider
    // unchanged.
    for (auto& team : teams) riders += team.get();
    inTransaction(db, [&](Connection& connection) { storeTiredness(connection, riders); });
}

void DailyUpkeep::Lesiones(const QString& db, int day, int season) {
    inTransaction(db, [&](Connection& connection) { injureRiders(connection, day, season); });
}

// Adding 50 rounds to the nearest hundred: 49 available riders give no injury, 149 give one and
// 150 give two. An absence is drawn from 1 to 10 days and loses a day per 100 points of the
// doctor's Media, but never falls below a second draw of 1 or 2. A draw of 10 with Media 100 gives
// 9 days.
void injureRiders(Connection& connection, int day, int season) {
    // One in a hundred of those who are available. The club's doctor shortens the longer absences.
    const QString injure =
        "UPDATE Rider SET Status = 3, StatusType = abs(random() % 10) + 1,"
        " StatusDays = round(max(abs(random() % 2) + 1, abs(random() % 10) + 1"
        "  - (SELECT coalesce(max(Media), 0) FROM Doctor WHERE Jugador = 1) / 100.0))"
        " WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE Status = 0 ORDER BY random()"
        "  LIMIT (SELECT (count(*) + 50) / 100 FROM Rider WHERE Status = 0))"
        " RETURNING Name || ' ' || Surname, TeamCode = ?";
    QStringList names;
    Statement injured = connection.query(injure, playerTeam(connection));
    while (injured.next()) {
        if (injured.integer(1)) names.append(injured.text(0));
    }
    // Injuries of other teams are stored all the same; they just bring no message.
    if (names.isEmpty()) return;
    postMessage(connection, {.title = "msgTLesiones",
                             .body = "msgCLesiones",
                             .sender = "Manager",
                             .day = day,
                             .season = season,
                             .values = {names.join(", ")}});
}
