#include "hub_season.h"

#include "career_change.h"
#include "finance_ledger.h"
#include "inbox_messages.h"
#include "new_rider.h"
#include "random.h"
#include "retirement.h"
#include "rider_contracts.h"
#include "rider_creation.h"
#include "salaries.h"
#include "season_blocks.h"
#include "season_growth.h"
#include "season_news.h"
#include "season_resets.h"
#include "season_transfers.h"
#include "squad_training.h"
#include "staff_contracts.h"

namespace {

constexpr int enoughFreeRiders = 100;

/// In percent, by how close a skill is to its potential. The last tenth, and what lies beyond, takes
/// training: otherwise the best of all teams would end at 100.
float gainAtShare(float share) {
    if (share < 0.8F) return 150;
    return share < 0.9F ? 120 : 0;
}

constexpr auto removeRetired = R"(
    DELETE FROM RiderStats WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 5000);
    DELETE FROM RiderContract WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 5000);
    DELETE FROM RiderFutureContract WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 5000);
    DELETE FROM RiderHistorico WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode = 5000);
    DELETE FROM Rider WHERE TeamCode = 5000;)";

// The reserve's contracts are kept among the future ones. They count down as well; `settleReserve` ends them.
constexpr auto countDownReserve = R"(
    UPDATE RiderFutureContract SET Seasons = Seasons - 1 WHERE StartSeason <= ?1;
    DELETE FROM RiderFutureContract WHERE StartSeason <= ?1 AND Seasons <= 0
        AND NewTeam <> (SELECT TeamCode FROM Team WHERE Player = 1);)";

// Whoever has agreed on nothing else can be talked to again, and free riders have no contract. The reserve
// stands without a team too, but has agreed on one.
constexpr auto tidyContracts = R"(
    UPDATE RiderContract SET Status = 0 WHERE RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract);
    UPDATE RiderContract SET Seasons = 0, StartSeason = 0, Salary = 0, Bonuses = 0, Objetivo1 = 0,
        Objetivo2 = 0, Objetivo3 = 0, Status = 0
    WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode IN (0, 1000))
        AND RiderCode NOT IN (SELECT RiderCode FROM RiderFutureContract WHERE NewTeam <> 0);)";

int anySpeciality() { return Random::source().between(1, 9); }

/// Newcomers get up to `mostExtra` points on every skill.
void fillPool(Connection& connection, int mostExtra) {
    const int free = connection.value("SELECT count(*) FROM Rider WHERE TeamCode = 1000").toInt();
    for (int rider = free; rider < enoughFreeRiders; ++rider) {
        const RiderWish wish{.speciality = anySpeciality(), .bonus = Random::source().between(0, mostExtra)};
        insertRider(connection, makeRider(connection, wish), 0);
    }
}

/// Those who came from the free pool, or are new, get what they are worth.
void signNewcomers(Connection& connection, const CareerDay& today) {
    Statement sign = connection.prepare(
        "UPDATE RiderContract SET Seasons = ?, StartSeason = ?, Salary = ?, Bonuses = ?, Status = 0"
        " WHERE RiderCode = ?");
    Statement rows = connection.query(
        "SELECT RiderCode, Average, Spec, Role FROM Rider INNER JOIN RiderContract USING (RiderCode)"
        " WHERE TeamCode < 1000 AND TeamCode <> 0 AND TeamCode <> ? AND (Seasons < 1 OR Salary < 1)",
        today.team);
    const Salaries salaries;
    QList<QList<SqlValue>> contracts;
    while (rows.next()) {
        const auto average = static_cast<float>(rows.real(1));
        const int speciality = rows.integer(2);
        contracts.append({Random::source().between(1, 3), today.season + 1,
                          salaries.ReturnSalary(average, speciality),
                          salaries.ReturnBonus(rows.integer(3), speciality), rows.integer(0)});
    }
    for (const QList<SqlValue>& contract : contracts) sign.runAll(contract);
}

}  // namespace

void closeSeason(Connection& connection, const CareerDay& today) {
    forgetPaidDebt(connection);
    connection.run("DELETE FROM WaitingMorale");  // everybody begins anew
    writeHistory(connection, today.season);
    connection.run(releaseRidersSql);
    freeStaff(connection);
}

void changeSquads(Connection& connection, const CareerDay& today) {
    const int season = today.season + 1;
    const SeasonReview review = reviewSeason(connection, today.team);
    connection.run(removeRetired);
    connection.run(growOlderSql);
    connection.run(countDownContractsSql);
    tellWhoLeavesStaff(connection, 1, season);
    connection.run(countDownReserve, today.season);
    const QString arriving =
        namesWhere(connection,
                   "TeamCode <> ?1 AND RiderCode IN"
                   " (SELECT RiderCode FROM RiderFutureContract WHERE NewTeam = ?1 AND StartSeason = ?2)",
                   {today.team, season});
    const QString retired = namesWhere(connection,
                                       "Age >= ?2 AND (TeamCode = ?1 OR (TeamCode = 0 AND RiderCode IN"
                                       " (SELECT RiderCode FROM RiderFutureContract WHERE NewTeam = ?1)))",
                                       {today.team, retirementAge});
    const auto [ended, youths] = endContracts(connection);
    connection.run(arrivalsSql(), season);
    connection.run(
        "DELETE FROM RiderFutureContract WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE Age >= ?1);"
        "UPDATE Rider SET TeamCode = 5000 WHERE Age >= ?1",
        retirementAge);
    // Before the winter changes who is best: the pages have told who moves up.
    auto [joining, leaving] = settleReserve(connection);
    if (!arriving.isEmpty()) joining.prepend(arriving);
    if (!ended.isEmpty()) leaving.prepend(ended);
    connection.run(tidyContracts);

    developRiders(connection, {.gainAtShare = gainAtShare, .decline = 0.1F, .steepDecline = 0.2F});
    developYouths(connection);
    connection.run("UPDATE Rider SET Morale = 100, Satisfaction = 100, Tiredness = ?", rested);

    for (const char* const ending : {endCampsSql, returnVehiclesSql, restartBookSql, endBikeMakerSql,
                                     resetMerchandiseSql, endScoutingSql, "DELETE FROM Cartera"}) {
        connection.run(ending);
    }
    beginInbox(connection, season);
    tellReview(connection, today, review);
    tellSquadChanges(connection, today, {retired, leaving.join(", "), youths, joining.join(", ")});
}

void completeWorld(Connection& connection, const CareerDay& today) {
    fillPool(connection, 20);
    QList<int> missing = fillSquads(connection);
    while (!missing.isEmpty()) {
        for (const int team : missing) {
            const RiderWish wish{.speciality = anySpeciality(), .team = team};
            insertRider(connection, makeRider(connection, wish), 0);
        }
        const QList<int> stillMissing = fillSquads(connection);
        if (stillMissing.size() >= missing.size()) throw Failure("The teams can't be filled");
        missing = stillMissing;
    }
    signNewcomers(connection, today);
    // The squads have emptied the pool, and the player needs somebody to sign. With extra points, these would
    // be better than most riders in teams; the computer's teams, which needn't earn their wages, would take
    // them all within a year, and after some seasons no other club could win.
    fillPool(connection, 0);
}
