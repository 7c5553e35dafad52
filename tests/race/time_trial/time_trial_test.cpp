/*
 * Plays time trials through the controller as a player would and checks the ride, the stored
 * result and the day that follows. open prepares the career, puts it on the race day and enters
 * the scene. rideOn, startRide and finish then press the buttons, with engine.advance letting time
 * pass between them. The rule behind several tests is that a stage is stored once and the day
 * moves on once, however the player leaves.
 */
#include "career_case.h"
#include "complaints.h"
#include "game_window.h"
#include "hand_over.h"
#include "random.h"
#include "ridden_stage.h"
#include "time_trial_controller.h"

#include <QTest>

namespace {

class TimeTrialTest : public CareerCase {
protected:
    /// Enters a race and goes to its first stage, a time trial.
    void open(int race) {
        sqLite = career->sqLite;
        slot = career->UserData.gameID;
        team = career->UserData.TeamCode;
        career.enter(race);
        run("UPDATE Races SET Estado = 5 WHERE RaceCode = " + QString::number(race));
        const FullRaceItem item = sqLite->GetRace(career->db(), race);
        // The last argument falls by two for each category: 5 for category 1, 1 for category 3.
        sqLite->BackToDay(slot, item.StartDate, 7 - 2 * item.Category);
        // The factory keeps the pointer to the controller, which is created only when the scene
        // opens. It must be defined before rideStage, and trial is of use only after the wait
        // below.
        engine.defineScene(timeTrialScene,
                           [this](Engine& engine) { trial = engine.create<TimeTrialController>(); });
        rideStage(engine, race, 1, true);
        engine.advance(3);
    }

    /// Presses whatever there is to press until `riders` are in.
    void rideOn(int riders) {
        // Buttons that don't fit the moment are pressed as well and have to do no harm. More
        // riders than asked for may be in at the end, as the count is looked at once a second.
        while (trial->property("finished").toInt() < riders) {
            trial->CloseRaceInfoPanel();
            trial->SimulateFirstRival();
            trial->StartMyRider();
            trial->ChangeSpeed(2);
            trial->ChangeEffort(97);
            engine.advance(1);
        }
    }
    /// One of the player's riders rolls off.
    const TrialRide& startRide() {
        trial->CloseRaceInfoPanel();
        // Rivals who start before him are simulated one by one until a rider of the player is
        // next.
        while (!trial->race()->next()->isPlayer) {
            trial->SimulateFirstRival();
            engine.advance(0.1);
        }
        engine.advance(1);
        trial->StartMyRider();
        // Refers to the ride inside the race, so its time and place go on changing as the engine
        // advances.
        return *trial->race()->ride();
    }
    void finish() {
        rideOn(trial->property("starters").toInt());
        engine.advance(1);
        // A failed ASSERT leaves only this function, not the test that called it.
        ASSERT_TRUE(trial->property("isWritten").toBool());
    }
    /// From the career, also while its scene is closed.
    SqlValue stored(const QString& sql) { return Connection(sqLite->paths[0]).value(sql); }
    int storedStages() { return stored("SELECT count(*) FROM RaceStageResults").toInt(); }
    int phase() { return sqLite->GetDay(slot)[1]; }

    static constexpr int tour = 32;    // begins with a time trial of 13 km
    static constexpr int oneDay = 50;  // of category 3
    SQLiteControl* sqLite = nullptr;
    int slot = 0, team = 0;
    TimeTrialController* trial = nullptr;
    // Members are built after the CareerCase base, so this seed covers what the test does and not
    // the setting up of the career. scope needs random and has to stay below it.
    SeededRandom random{11};
    RandomScope scope{random};
};

TEST_F(TimeTrialTest, IsStoredOnceWhateverIsPressed) {
    open(tour);
    EXPECT_EQ(trial->property("starters").toInt(), 128);
    // The riders aren't in yet, so writing must throw and leave no row behind.
    EXPECT_THROW(trial->WriteClas(), Failure) << "too early";
    EXPECT_EQ(storedStages(), 0);
    finish();
    EXPECT_EQ(storedStages(), 1);
    // finish has left a stored stage already, so from here on each press is one too many.
    trial->WriteClas();
    trial->StartMyRider();
    trial->SimulateFirstRival();
    trial->RellenarDatos(2);
    trial->ExitSim();
    trial->ExitSim();
    trial->ForceExitSim();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(phase(), 6) << "the day has gone on once";
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(stored("SELECT count(*) FROM Rider WHERE TeamCode = " + QString::number(team) +
                     " AND StatusType = 32 AND Condition < 90")
                  .toInt(),
              8)
        << "it has cost the player's riders something";
}

TEST_F(TimeTrialTest, LeftBeforeTheEndItIsSimulated) {
    open(tour);
    // At least 40 of the 128 starters are in by now. The second ForceExitSim below must neither
    // store again nor move the day on twice.
    rideOn(40);
    trial->PopUpExit();
    trial->ForceExitSim();
    trial->ForceExitSim();
    engine.advance(5);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(phase(), 6);
}

TEST_F(TimeTrialTest, KilledOnTheResultPageItIsNotRiddenAgain) {
    open(tour);
    finish();
    // Kept for comparison: a stage ridden again would add a row or change this text.
    const QString result = stored("SELECT Result FROM RaceStageResults").toText();
    engine.loadScene(
        managementScene);  // as the next start does, with the day still in the middle of the race
    engine.advance(5);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(stored("SELECT Result FROM RaceStageResults").toText(), result);
    EXPECT_EQ(phase(), 6);
}

TEST_F(TimeTrialTest, OneDayRacesBringTheirPoints) {
    open(oneDay);
    finish();
    // The text begins with the winner's code, which ends at the first dash: 57-... gives 57.
    const int winner = stored("SELECT Result FROM RaceStageResults").toText().section('-', 0, 0).toInt();
    EXPECT_GT(stored("SELECT Points FROM Rider WHERE RiderCode = " + QString::number(winner)).toInt(), 0);
    EXPECT_EQ(stored("SELECT RaceWins FROM Rider WHERE RiderCode = " + QString::number(winner)).toInt(), 1);
}

TEST_F(TimeTrialTest, TheRaceRunsAtTheSpeedOnShow) {
    open(tour);
    const TrialRide& ride = startRide();
    engine.advance(2);
    const float time = ride.time();
    // Of the two seconds about 1.5 count for the ride, so 22.5 s are expected.
    EXPECT_NEAR(time, 1.5 * 15, 1) << "it runs 15 times as fast as the clock";
    trial->StartMyRider();  // doesn't begin it again
    engine.advance(1);
    EXPECT_NEAR(ride.time() - time, 15, 0.5);

    trial->ChangeSpeed(0);
    const float before = ride.time();
    engine.advance(1);
    // Speed 0 stops the ride altogether, hence the exact comparison. Speed 2 then gives 30 s for a
    // second, twice the rate at the start.
    EXPECT_EQ(ride.time(), before);
    trial->ChangeSpeed(2);
    engine.advance(1);
    EXPECT_NEAR(ride.time() - before, 30, 0.5);
}

TEST_F(TimeTrialTest, KeysSteerAndPush) {
    open(tour);
    // Made before the window, so that it is there while the view is loaded.
    const Complaints complaints;
    GameWindow window(engine);
    // This call brings in the view with its controller; the plain show after it puts the window on
    // the screen, without which the wait for it would fail.
    window.GameWindow::show("TimeTrialView", trial);
    window.show();
    ASSERT_TRUE(QTest::qWaitForWindowExposed(&window));
    QTest::keyClick(&window, Qt::Key_Up);  // nobody rides yet
    const TrialRide& ride = startRide();
    QTest::qWait(600);  // the start page has gone
    // Up twice and down once leave one step up, expected as 0.91. The press before the start must
    // not count, or it would be one step more.
    for (const auto key : {Qt::Key_Up, Qt::Key_Up, Qt::Key_Down, Qt::Key_Left}) QTest::keyClick(&window, key);
    engine.advance(4);
    EXPECT_FLOAT_EQ(ride.rider().OrderedEffort, 0.91F);
    // He has had four seconds to move over, and the lane is compared with a little room.
    EXPECT_NEAR(ride.place().lane, 1, 0.05);
    QTest::keyClick(&window, Qt::Key_Escape);
    EXPECT_TRUE(trial->property("exitPanel").value<Panel*>()->isOpen());
    EXPECT_EQ(complaints.lines(), QStringList());
}

}  // namespace
