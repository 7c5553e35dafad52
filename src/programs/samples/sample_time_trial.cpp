/*
 * Brings a time trial from its start page to the moment that is to be drawn. startPage simulates
 * the two stages before it and starts the scene. ownRiderNext lets rivals and some of the player's
 * riders finish, and `riding` sends the next one off up to a given distance. The public functions
 * open a panel on one of these states or play the trial to its end.
 */
#include "sample_time_trial.h"

#include "begun_career.h"
#include "failure.h"
#include "mega_simulator.h"
#include "race_roles.h"
#include "random.h"
#include "ridden_stage.h"
#include "sqlite_control.h"
#include "time_trial_controller.h"

namespace {

constexpr int race = 14;  // five stages from day 12 on
constexpr int stage = 3;

TimeTrialController& startPage(Engine& engine) {
    SeededRandom random(4);
    const RandomScope scope(random);
    Career career(engine);
    career.enter(race);
    for (int ridden = 1; ridden < stage; ++ridden) {
        career->SimulateStage(MegaSimulator::playersRace, race, ridden);
        engine.advance(1);
    }
    Connection connection(career->db());
    // Condition from 84 to 98, depending on the rider's code.
    connection.run("UPDATE Rider SET Condition = 84 + RiderCode % 15 WHERE TeamCode = ?",
                   career->UserData.TeamCode);
    constexpr int timeTrialBike = 3;
    // One row for the team, without a rider's code; the fields left out keep their defaults.
    insertRiderStrategy(connection, {.RaceCode = race,
                                     .Stage = stage,
                                     .Category = 1,
                                     .TeamCode = career->UserData.TeamCode,
                                     .Bike = timeTrialBike});
    // The race begins on day 12, so its third stage is on day 14.
    career->sqLite->BackToDay(career->UserData.gameID, 11 + stage, 5);
    TimeTrialController* trial = nullptr;
    // Stores the scene in the local `trial` by reference, so it has to be made before the return
    // below uses it.
    engine.defineScene(timeTrialScene, [&](Engine& engine) { trial = engine.create<TimeTrialController>(); });
    rideStage(engine, race, stage, true);
    engine.advance(3);
    return *trial;
}

/// `ridden` of the player's riders are in, the next one waits.
TimeTrialController& ownRiderNext(Engine& engine, int ridden) {
    TimeTrialController& trial = startPage(engine);
    trial.CloseRaceInfoPanel();
    engine.advance(1);
    // Counts down at each rider of the player who waits. With `ridden` 2, the first two ride to
    // the end and the loop stops at the third before he starts. With 0 it stops at the first.
    while (ridden >= 0) {
        trial.SimulateFirstRival();
        engine.advance(0.5);
        // A rival is next, or the rider is not ready yet, so the loop goes on without counting.
        if (!trial.race()->next()->isPlayer || !trial.race()->waitsForPlayer()) continue;
        if (ridden-- == 0) break;
        trial.StartMyRider();
        trial.ChangeSpeed(2);
        trial.ChangeEffort(95);
        while (trial.race()->ride()) engine.advance(1);
        engine.advance(1);
    }
    engine.advance(0.5);  // until he is shown
    return trial;
}

// Seven riders of the player are in, and the eighth rides with this effort. `km` must be less than
// the length of the stage, because the loop reads the ride while it is under way. It goes frame by
// frame to stop close to the distance: 14.2 km ends at the first frame from 14,200 m on.
TimeTrialController& riding(Engine& engine, int effort, float km) {
    TimeTrialController& trial = ownRiderNext(engine, 7);
    trial.StartMyRider();
    trial.ChangeSpeed(2);
    trial.ChangeEffort(effort);
    while (trial.race()->ride()->metres() < km * 1000) engine.runFrame();
    trial.ChangeSpeed(1);
    engine.advance(0.1);
    return trial;
}

}  // namespace

QObject* sampleTrialStart(Engine& engine) { return &startPage(engine); }

QObject* sampleTrialFirst(Engine& engine) {
    TimeTrialController& trial = startPage(engine);
    trial.CloseRaceInfoPanel();
    engine.advance(1);
    return &trial;
}

QObject* sampleTrialNext(Engine& engine) { return &ownRiderNext(engine, 5); }
QObject* sampleTrialRiding(Engine& engine) { return &riding(engine, 96, 14.2F); }
QObject* sampleTrialHard(Engine& engine) { return &riding(engine, 107, 26.3F); }

QObject* sampleTrialStandings(Engine& engine) {
    TimeTrialController& trial = ownRiderNext(engine, 0);
    trial.ShowClas();
    return &trial;
}

QObject* sampleTrialStats(Engine& engine) {
    TimeTrialController& trial = riding(engine, 97, 5);
    trial.OpenStats();
    return &trial;
}

QObject* sampleTrialHelp(Engine& engine) {
    TimeTrialController& trial = riding(engine, 97, 5);
    trial.OpenHelp();
    return &trial;
}

QObject* sampleTrialExit(Engine& engine) {
    TimeTrialController& trial = riding(engine, 97, 5);
    trial.PopUpExit();
    return &trial;
}

QObject* sampleTrialResult(Engine& engine) {
    constexpr int longest = 20'000;  // s
    TimeTrialController& trial = ownRiderNext(engine, 7);
    // Repeats the same calls each second, without asking whether a rival or a rider of the player
    // is next, until the scene's `isWritten` is true. After 20,000 rounds it throws instead of
    // running on for ever.
    for (int second = 0; !trial.property("isWritten").toBool(); ++second) {
        if (second == longest) throw Failure("The time trial has no end");
        trial.SimulateFirstRival();
        trial.StartMyRider();
        trial.ChangeSpeed(2);
        trial.ChangeEffort(95);
        engine.advance(1);
    }
    engine.advance(1);
    // Left once the result is written and a second has passed.
    trial.LeaveWinners();
    return &trial;
}
