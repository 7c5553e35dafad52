/*
 * Stores a team's decisions at the start of a stage, and keeps track of a stage that waits for the
 * player. The decisions are written inside the call that ends the phase of the day: the old
 * waiting stage goes first, then come registration, orders, payment and satisfaction. The waiting
 * stage is a single row whose `Tries` tells its state: above 0 it has begun, at 0 or below it
 * hasn't. Opening the page creates the row, starting the stage lifts the count, and each return
 * uses up a try.
 */
#include "stage_start.h"

#include "day_phase.h"
#include "log.h"
#include "numbers.h"
#include "sqlite_control.h"
#include "stage_bonus.h"
#include "stage_roles.h"

namespace {

constexpr int atRace = 1;  // the status of staff and vehicles

void registerTeam(Connection& connection, int team, int season, const StagePlan& plan) {
    const auto& [code, stages] = std::pair(plan.race.RaceCode, plan.race.Stages);
    connection.run(registrationSql({.teamCode = team,
                                    .season = season,
                                    .raceCode = code,
                                    .riders = plan.riderList,
                                    .fleet = plan.frontToRace,
                                    .trainer = plan.trainerToRace,
                                    .mechanic = plan.mechanicToRace,
                                    .physio = plan.physioToRace}));
    blockFleet(connection, plan.frontToRace, code, stages, atRace);
    for (const auto& [kind, member] : {std::pair(StaffKind::trainer, plan.trainerToRace),
                                       {StaffKind::mechanic, plan.mechanicToRace},
                                       {StaffKind::physio, plan.physioToRace}}) {
        // 0 means that nobody was chosen for this job, so there is nobody to block.
        if (member > 0) blockStaff(connection, kind, member, stages, atRace, code);
    }
}

void storeOrders(Connection& connection, int team, const StagePlan& plan) {
    const auto [bonus1, bonus2] = bonusTexts(plan.bonuses);
    Log::write(QString("Selected bike: %1, Selected bonus: %2Selected bonus2: %3")
                   .arg(plan.bikeToRace)
                   .arg(bonus1, bonus2));
    for (const RiderOrders& rider : plan.orders) {
        // `Role` has two meanings in the table: in a time trial 1 for full effort and 0 for an
        // easy ride, on other stages the number of the stage role, where 1 is the leader. Readers
        // need the stage's type to tell them apart.
        StrategyItem row{.RaceCode = plan.race.RaceCode,
                         .Stage = plan.stage,
                         .Category = 1,
                         .TeamCode = team,
                         .RiderCode = rider.riderCode,
                         .Role = rider.fullEffort ? 1 : 0,
                         .Bike = plan.bikeToRace,
                         .Bonus1 = bonus1,
                         .Bonus2 = bonus2};
        if (!plan.isTimeTrial()) {
            row.Role = static_cast<int>(rider.role);
            row.Mountain = rider.mountain;
            row.Points = rider.points;
            row.Attacks = rider.attacks;
            row.Escapes = rider.escapes;
        }
        insertRiderStrategy(connection, row);
    }
}

/// Riders take notice of their roles. If that can't be stored, the stage starts all the same.
void updateSatisfaction(Connection& connection, const StagePlan& plan) {
    // A savepoint inside the running transaction: a failure here takes back the satisfaction of
    // all riders, but leaves the registration, orders and payment as they are.
    connection.run("SAVEPOINT satisfaction");
    const auto failure = failureOf([&] {
        for (const RiderOrders& rider : plan.orders) {
            if (rider.role == StageRole::none) continue;
            const int contractRole =
                connection.value("SELECT Role FROM RiderContract WHERE RiderCode = ?", rider.riderCode)
                    .toInt();
            const float change = satisfactionWith(rider.role, contractRole, plan.race.Stages);
            Log::write("Satisfaccion: " + Numbers::shortest(change));
            // Satisfaction stays within 0 to 100: 99.5 and a change of 1 give 100, 0.2 and a
            // change of -0.5 give 0.
            connection.run(
                "UPDATE Rider SET Satisfaction = max(0, min(100, Satisfaction + ?)) WHERE RiderCode = ?",
                change, rider.riderCode);
        }
    });
    if (failure) {
        Log::write("Error en actualizarSatisfacciones: " + *failure);
        connection.run("ROLLBACK TO satisfaction");
    }
    // Needed after a failure too, because ROLLBACK TO undoes the changes but keeps the savepoint
    // open.
    connection.run("RELEASE satisfaction");
}

}  // namespace

void storeStageStart(SQLiteControl& data, const UserTeam& user, int season, const StagePlan& plan,
                     const std::function<void(Connection&)>& pay) {
    Log::write(plan.bonuses.size() < 2 ? "Bonus simple" : "Bonus doble");
    data.leavePhase(data.paths[0], user.gameID, DayPhase::dueFor(plan.race.Category),
                    [&](Connection& connection) {
                        leaveStart(connection);  // of an earlier stage
                        // Later stages rely on the registration made here, so staff and vehicles
                        // are blocked once, for the whole race.
                        if (plan.stage == 1) registerTeam(connection, user.TeamCode, season, plan);
                        storeOrders(connection, user.TeamCode, plan);
                        // Inside the same call, so an exception from the payment also stops the
                        // orders from being kept.
                        pay(connection);
                        // In a time trial the riders' roles aren't stored, so they don't affect
                        // satisfaction either.
                        if (!plan.isTimeTrial()) updateSatisfaction(connection, plan);
                    });
}

void waitAtStart(Connection& connection, int race, int stage) {
    // The row of this very stage survives with its count; with the insert below the table ends up
    // with exactly one row.
    connection.run("DELETE FROM StageAtStart WHERE RaceCode <> ? OR Stage <> ?", race, stage);
    connection.run(
        "INSERT INTO StageAtStart (RaceCode, Stage, Tries)"
        " SELECT ?, ?, 0 WHERE NOT EXISTS (SELECT * FROM StageAtStart)",
        race, stage);
    // The page is there, so failed openings are forgotten. The count of a stage that has begun
    // stays.
    connection.run("UPDATE StageAtStart SET Tries = max(Tries, 0)");
}

// Lifts 0 or a negative count to 1 but leaves 2 and more alone, so starting again after a return
// doesn't win back used tries.
void beginAtStart(Connection& connection) { connection.run("UPDATE StageAtStart SET Tries = max(Tries, 1)"); }

/// `Tries` counts up from 1 since the stage has begun, and down from 0 while its page doesn't get ready.
bool returnsToStart(Connection& connection, int race, int stage) {
    constexpr int mostTries = 3;
    // Counting and testing are one statement, and the test sees the old value. A begun stage goes
    // from 1 to 2, 3 and 4, which is three returns, and at 4 no row matches any more. An unopened
    // page goes from 0 down to -4, which is four.
    return connection.run(
        "UPDATE StageAtStart SET Tries = Tries + iif(Tries > 0, 1, -1)"
        " WHERE RaceCode = ? AND Stage = ? AND abs(Tries) <= ?",
        race, stage, mostTries);
}

void leaveStart(Connection& connection) {
    connection.run("DELETE FROM StageAtStart; DELETE FROM TrialRides");
}
