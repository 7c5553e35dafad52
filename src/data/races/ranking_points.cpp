/*
 * Turns the placings of a finished stage into changes of the save. Counters and ranking points are
 * queued as statements with their values and run together by runResults, on the caller's
 * connection or in the transaction that SuperShittyUCI opens. Morale goes to a second queue, which
 * waits for SuperShittyCommit. Prize and start money skip both queues and are booked at once on a
 * connection of their own. Between calls the object remembers the next place and the race being
 * written, so the order of the calls decides who counts as second or third.
 */
#include "ranking_points.h"

#include "finance_ledger.h"
#include "inbox_messages.h"
#include "log.h"
#include "race_calendar.h"
#include "race_registration.h"
#include "random.h"
#include "result_milestones.h"

#include <map>

namespace {

enum class Place { first, topFive, other };

/// What a result does to the morale of the player's rider.
struct MoraleRule {
    int stages;  ///< of the race; 0: races of another length, and each single stage
    Place place;
    float changes[6];  ///< by the role in his contract, 1 to 6
};
// The order matters, as the search takes the first row that fits. The rows with 0 stages fit a
// race of any length and must stay last, or they would hide the rows for 5 and 12 stages.
constexpr MoraleRule moraleRules[] = {
    {5, Place::first, {10, 3, 5, 5, 5, 5}},
    {5, Place::topFive, {5, 1, 3, 3, 3, 3}},
    {5, Place::other, {0, -3, -3, 0, 0, 0}},
    {12, Place::first, {50, 20, 30, 30, 30, 30}},
    {12, Place::topFive, {20, 5, 10, 10, 10, 10}},
    {12, Place::other, {0, -10, 0, 0, 0, 0}},
    {0, Place::first, {1, 1, 1, 2, 2, 2}},
    {0, Place::topFive, {0.5F, 0.5F, 0.5F, 1, 1, 1}},
    {0, Place::other, {-0.5F, -0.1F, -0.1F, -0.5F, -0.5F, -0.5F}},
};

// The result can be dereferenced unchecked because the rows with 0 stages cover all three places.
// Five stages and Place::other give {0, -3, -3, 0, 0, 0}; eight stages and Place::topFive find no
// row of their own and end at {0.5, 0.5, 0.5, 1, 1, 1}.
const MoraleRule& moraleRule(int stages, Place place) {
    return *std::find_if(std::begin(moraleRules), std::end(moraleRules), [&](const MoraleRule& rule) {
        return rule.place == place && (rule.stages == stages || rule.stages == 0);
    });
}

// The rider's code is ?1 and the six changes follow as ?2 to ?7, so role n takes parameter n + 1.
// For a rider without a contract the inner SELECT gives NULL, no WHEN matches and ELSE adds 0.
DeferredSql moraleChange(const QString& db, int riderCode, const MoraleRule& rule) {
    DeferredSql change{db,
                       "UPDATE Rider SET Morale = Morale + CASE"
                       " (SELECT Role FROM RiderContract WHERE RiderCode = ?1) WHEN 1 THEN ?2 WHEN 2 THEN ?3"
                       " WHEN 3 THEN ?4 WHEN 4 THEN ?5 WHEN 5 THEN ?6 WHEN 6 THEN ?7 ELSE 0 END"
                       " WHERE RiderCode = ?1",
                       {riderCode}};
    for (const float points : rule.changes) change.values.append(points);
    return change;
}

/// Runs the statements in turn. What comes with values is compiled once for all that share its text.
void runDeferred(Connection& connection, const QList<DeferredSql>& batch) {
    // The compiled statements live until the batch ends. The many riders of a stage share a few
    // texts, since their codes and points are bound as values and not written into the SQL.
    std::map<QString, Statement> compiled;
    for (const DeferredSql& deferred : batch) {
        if (deferred.values.isEmpty()) {
            connection.run(deferred.sql);
            continue;
        }
        auto statement = compiled.find(deferred.sql);
        if (statement == compiled.end()) {
            statement = compiled.emplace(deferred.sql, connection.prepare(deferred.sql)).first;
        }
        statement->second.runAll(deferred.values);
    }
}

/// A sponsor's prize in percent of what he pays, by his place on the kit, and of the club's level; tokens
/// that were taken from this prize lower it.
const QString prizeTerm =
    "(%1 / 100.0) * (Nivel / 100.0)"
    " * CASE ApareceComoPatrocinador WHEN 1 THEN 8000000 WHEN 2 THEN 4000000 ELSE 2500000 END"
    " / 72.0 * TiempoContrato - 10000 * CASE TokenDePrima WHEN %2 THEN Tokens ELSE 0 END";

// The column holds the percentage and also decides which sponsors take part, as those with 0 in it
// are left out.
struct SponsorPrize {
    const char* column;
    int tokenCode;
    int share;  ///< the sponsors pay one part in so many
};
constexpr SponsorPrize stagePrize = {"PrimaEtapa", 1, 2};
constexpr SponsorPrize racePrize = {"PrimaCarrera", 2, 1};
constexpr SponsorPrize grandTourPrize = {"PrimaGranVuelta", 3, 1};

// Adds up the prize over the selected sponsors; if the query fails, the sum stays 0. A sponsor
// with 10 percent, Nivel 50, first place on the kit and TiempoContrato 36 gives 0.1 * 0.5 *
// 8000000 / 72 * 36 = 200000. Two tokens taken from this prize make it 180000, and for a stage,
// with a share of 2, 90000 remain.
int moneyOf(Connection& connection, const SponsorPrize& prize) {
    int money = 0;
    const auto failure = failureOf([&] {
        // A column name can't be bound as a parameter, so it is put into the text; it comes from
        // the constants above.
        const QString sum = "SELECT sum((" + prizeTerm.arg(prize.column).arg(prize.tokenCode) + ") / " +
                            QString::number(prize.share) + ".0) FROM Sponsors WHERE Seleccionado = 1 AND " +
                            prize.column + " <> 0";
        money = connection.value(sum).toInt();
    });
    succeeded(failure, "Error al obtener las primas: ");
    return money;
}

/// Smaller races bring a smaller part.
int partFor(const FullRaceItem& race, int money) {
    // Integer division drops the remainder: 180001 becomes 90000 in category 2 and 45000 in
    // category 3. Other categories keep the whole sum.
    return race.Category == 2 ? money / 2 : race.Category == 3 ? money / 4 : money;
}

// Grand tours are told by their code and have a sponsor column of their own; their sum isn't
// reduced by category.
int raceMoney(Connection& connection, const FullRaceItem& race) {
    if (!hasGrandTourCode(race.RaceCode)) return partFor(race, moneyOf(connection, racePrize));
    const int money = moneyOf(connection, grandTourPrize);
    Log::write(QString::number(money));
    return money;
}

int stageMoney(Connection& connection, const FullRaceItem& race) {
    if (race.StartDate == race.EndDate) {
        Log::write("Es carrera de un dia no se da premio por ganar etapa");
        return 0;
    }
    return partFor(race, moneyOf(connection, stagePrize));
}

/// What a team gets for taking part, on average.
int startMoney(const FullRaceItem& race) {
    struct Row {
        int oneStage, twelveStages, others;
    };
    static constexpr Row rows[] = {{5000, 40000, 15000}, {3500, 12000, 12000}, {2000, 8000, 8000}};
    // A category other than 1 and 2 takes the last row. A race of category 1 with six stages gives
    // 15000, one of category 2 with a single stage 3500.
    const Row& row = rows[race.Category == 1 ? 0 : race.Category == 2 ? 1 : 2];
    return race.Stages == 1 ? row.oneStage : race.Stages == 12 ? row.twelveStages : row.others;
}

}  // namespace

void RankingPoints::beginResult(int raceCode) {
    // Calls for the same race keep adding to one result, so its podiums build up over several
    // riders. Another race code drops the stage count and the podiums of the race before.
    if (result_.raceCode != raceCode) result_ = {.raceCode = raceCode};
}

int RankingPoints::stagesOfRace(const QString& db) {
    if (result_.stages == 0) {
        // A failure is swallowed and leaves 0. The morale then follows the rows for any length,
        // and the next call asks the database again.
        failureOf([&] {
            Connection connection(db);
            result_.stages = findRace(connection, result_.raceCode).Stages;
        });
    }
    return result_.stages;
}

bool RankingPoints::UCIPoints(const QString& db, int riderCode, int teamCode, int points, int type) {
    static constexpr const char* wins[] = {"", ", MountainWins = MountainWins + 1",
                                           ", PointWins = PointWins + 1"};
    // Keeps type - 1 inside the array below; another type queues nothing and still reports
    // success.
    if (type < 1 || type > 3) return true;
    const QString change = " SET Points = Points + ?" + QString(wins[type - 1]) + " WHERE ";
    // Rider and team get the same points and, for types 2 and 3, the same win.
    SuperShitUCISQL.append({db, "UPDATE Rider" + change + "RiderCode = ?", {points, riderCode}});
    SuperShitUCISQL.append({db, "UPDATE Team" + change + "TeamCode = ?", {points, teamCode}});
    return true;
}

bool RankingPoints::UCIStats(const QString& db, int riderCode, int teamCode, bool race, bool win,
                             int raceCode, bool player) {
    beginResult(raceCode);
    const QString ridden = race ? "Races = Races + 1" : "Stages = Stages + 1";
    const QString won = race ? "RaceWins = RaceWins + 1" : "StageWins = StageWins + 1";
    SuperShitUCISQL.append(
        {db, "UPDATE Rider SET " + ridden + (win ? ", " + won : "") + " WHERE RiderCode = ?", {riderCode}});
    // The winner restarts the numbering, which is why he has to come first in each classification.
    if (win) {
        SuperShitUCISQL.append({db, "UPDATE Team SET " + won + " WHERE TeamCode = ?", {teamCode}});
        posicion_ = 1;
    }
    // Counted before the riders of other teams leave the method, as they take up places too. If
    // the player's rider comes third, the two calls before his have moved the number to 3.
    const int place = posicion_++;
    if (!player) return true;

    if (race && place <= 3) ++result_.podiums;
    // The test for 2 matters when no winner has been passed yet: a rider who gets place 1 without
    // a win falls under Place::other.
    const Place kind = win ? Place::first : place >= 2 && place <= 5 ? Place::topFive : Place::other;
    SuperShitSQL.append(moraleChange(db, riderCode, moraleRule(race ? stagesOfRace(db) : 0, kind)));
    return Premios(db, race, win, raceCode);
}

bool RankingPoints::UCIYoung(const QString& db, int riderCode, int teamCode) {
    const QString won = " SET YoungWins = YoungWins + 1 WHERE ";
    SuperShitUCISQL.append({db, "UPDATE Rider" + won + "RiderCode = ?", {riderCode}});
    SuperShitUCISQL.append({db, "UPDATE Team" + won + "TeamCode = ?", {teamCode}});
    // The inner SELECT is NULL without a contract, so riders who have none, or who have role 6,
    // keep their morale.
    SuperShitSQL.append({db,
                         "UPDATE Rider SET Morale = Morale + 1 WHERE RiderCode = ?1 AND"
                         " (SELECT Role FROM RiderContract WHERE RiderCode = ?1) BETWEEN 0 AND 5",
                         {riderCode}});
    return true;
}

// Counts the stage, and with `race` the race too, for the registered teams that aren't marked
// Exterminated. The counters wait in the queue, while the start money is booked right here.
bool RankingPoints::UCITeam(const QString& db, bool race, int raceCode) {
    beginResult(raceCode);
    const QString ridden = race ? "Stages = Stages + 1, Races = Races + 1" : "Stages = Stages + 1";
    SuperShitUCISQL.append({db,
                            "UPDATE Team SET " + ridden +
                                " WHERE TeamCode IN (SELECT TeamCode FROM RaceRegister"
                                " WHERE RaceCode = ? AND Exterminated = 0)",
                            {raceCode}});
    if (!race) return true;
    return succeeded(failureOf([&] {
        Connection connection(db);
        if (!isPlayerRegistered(connection, raceCode)) return;
        const int average = startMoney(findRace(connection, raceCode));
        // Multiplying before dividing keeps the percentage in integers: 5000 with -30 gives 5000 -
        // 1500 = 3500. Dividing first would turn -30 / 100 into 0. The bounds -100 and 100 stand
        // for nothing and for double the average.
        const int money = average + average * Random::source().between(-100, 100) / 100;
        bookMoney(connection, Account::startMoney, money);
    }));
}

bool RankingPoints::Premios(const QString& db, bool race, bool win, int raceCode) {
    if (!win) return true;
    return succeeded(failureOf([&] {
        Connection connection(db);
        const FullRaceItem ridden = findRace(connection, raceCode);
        // In a race with a single stage the win pays as a race, not a second time as a stage.
        if (!race && ridden.Stages < 2) return;
        const int money = race ? raceMoney(connection, ridden) : stageMoney(connection, ridden);
        bookMoney(connection, Account::racePrizes, money);
        if (race) raiseLevel(connection, ridden);
    }));
}

void RankingPoints::raiseLevel(Connection& connection, const FullRaceItem& won) {
    const int level = won.Category == 1 ? 3 : 2;
    // The condition keeps a higher level from being lowered by a smaller win. UserData is in the
    // main database, while the message goes to the save through the connection passed in.
    if (!Connection(mainDBPath).run("UPDATE UserData SET Level = ?1 WHERE Level < ?1", level)) return;
    postMessage(connection, {.title = "msgTSubesNivel",
                             .body = "msgCSubesNivel",
                             .sender = "Manager",
                             .day = nextDay,
                             .season = currentSeason,
                             .values = {won.Name, QString::number(level)}});
}

void RankingPoints::runResults(Connection& connection) {
    // Both are taken out before anything can fail, so a failed result leaves nothing behind that
    // would be run with the next one.
    const QList<DeferredSql> batch = std::exchange(SuperShitUCISQL, {});
    const Result result = std::exchange(result_, {});
    // Has to be read before the batch runs, since the batch changes these same counters.
    const ResultsItem before = playerResults(connection);
    runDeferred(connection, batch);
    countResultMilestones(connection, findRace(connection, result.raceCode), before, result.podiums);
}

// Puts the counters and the milestones into one transaction on `db`. The path stored with each
// queued statement isn't looked at here, so the queue should hold statements for this save alone.
bool RankingPoints::SuperShittyUCI(const QString& db) {
    const auto failure =
        failureOf([&] { inTransaction(db, [&](Connection& connection) { runResults(connection); }); });
    SuperShitUCISQL.clear();  // also if the database could not be opened
    return succeeded(failure, "Error en SuperShittyUCI: ");
}

bool RankingPoints::SuperShittyCommit() {
    // The player may have changed to another save since a result was written.
    std::map<QString, QList<DeferredSql>> batches;
    // Grouping keeps the order of the statements within each save. The queue is emptied first, so
    // a batch that fails isn't tried again later.
    for (const DeferredSql& deferred : std::exchange(SuperShitSQL, {})) batches[deferred.db].append(deferred);

    bool isStored = true;
    for (const auto& [db, batch] : batches) {
        const auto failure = failureOf(
            [&] { inTransaction(db, [&](Connection& connection) { runDeferred(connection, batch); }); });
        // Each save has a transaction of its own: a failure in one is logged and makes the result
        // false, but the others are still stored.
        if (!failure) continue;
        Log::error("Error en SuperShittyCommit: " + *failure);
        Log::error(*failure);
        isStored = false;
    }
    return isStored;
}
