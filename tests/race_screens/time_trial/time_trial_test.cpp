#include "career_case.h"
#include "child_process.h"
#include "complaints.h"
#include "failing_power.h"
#include "game_window.h"
#include "hand_over.h"
#include "mega_simulator.h"
#include "patience.h"
#include "phone_screen.h"
#include "random.h"
#include "ridden_stage.h"
#include "save_point.h"
#include "time_trial_controller.h"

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
        sqLite->BackToDay(slot, item.StartDate, 7 - 2 * item.Category);
        engine.defineScene(timeTrialScene,
                           [this](Engine& engine) { trial = engine.create<TimeTrialController>(); });
        rideStage(engine, race, 1, true);
        engine.advance(3);
    }

    /// Presses whatever there is to press until `riders` are in, every few seconds.
    void rideOn(int riders, double pause = 1) {
        while (trial->property("finished").toInt() < riders) {
            trial->CloseRaceInfoPanel();
            trial->SimulateFirstRival();
            trial->StartMyRider();
            trial->ChangeSpeed(2);
            trial->ChangeEffort(97);
            engine.advance(pause);
        }
    }
    /// One of the player's riders rolls off.
    const TrialRide& startRide() {
        trial->CloseRaceInfoPanel();
        while (!trial->race()->next()->isPlayer) {
            trial->SimulateFirstRival();
            engine.advance(0.1);
        }
        engine.advance(1);
        trial->StartMyRider();
        return *trial->race()->ride();
    }
    /// The last of the player's riders is about to come in.
    void rideToLastOwn() {
        const auto& riders = trial->race()->stage().riders;
        const auto last =
            std::find_if(riders.rbegin(), riders.rend(), [](const auto& each) { return each.isPlayer; });
        rideOn(static_cast<int>(riders.rend() - last) - 1, 0.05);
        const TrialRide& ride = startRide();
        while (ride.phase() != TrialRide::braking) engine.runFrame();
    }
    void finish() {
        rideOn(trial->property("starters").toInt());
        engine.advance(1);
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
    SeededRandom random{11};
    RandomScope scope{random};
};

TEST_F(TimeTrialTest, IsStoredOnceWhateverIsPressed) {
    open(tour);
    EXPECT_EQ(trial->property("starters").toInt(), 128);
    EXPECT_THROW(trial->WriteClas(), Failure) << "too early";
    EXPECT_EQ(storedStages(), 0);
    finish();
    EXPECT_EQ(storedStages(), 1);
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

/// The times that stand count. Who is on the road, and all who are still to come, are simulated.
TEST_F(TimeTrialTest, LeftBeforeTheEndItKeepsTheRidesThatAreOver) {
    open(tour);
    rideOn(40);
    const TrialRide& onTheRoad = startRide();
    engine.advance(5);
    QHash<int, int> times;
    for (const TrialRider* rider : trial->race()->finished())
        times.insert(rider->RiderCode, rider->TotalTime);
    ASSERT_GE(times.size(), 40);

    trial->PopUpExit();
    const float metres = onTheRoad.metres();
    ASSERT_GT(metres, 0);
    engine.advance(2);
    EXPECT_EQ(onTheRoad.metres(), metres) << "nobody rides on while the player is asked";
    trial->CancelPopUp();
    engine.advance(1);
    EXPECT_GT(onTheRoad.metres(), metres);

    trial->PopUpExit();
    trial->ForceExitSim();
    trial->ForceExitSim();
    engine.advance(2);
    ASSERT_TRUE(trial->property("isWritten").toBool());
    const FinishedStage result = trial->race()->result();
    EXPECT_EQ(result.finishers.size(), trial->property("starters").toInt());
    for (const StageFinisher& rider : result.finishers) {
        EXPECT_EQ(rider.seconds, times.value(rider.riderCode, rider.seconds));
        EXPECT_GT(rider.seconds, 600);
    }
    trial->ExitSim();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(phase(), 6);
}

/// Rides take minutes, and a phone may close the game in the middle of them.
TEST_F(TimeTrialTest, ClosedOnTheWayItGoesOnWithTheRidesThatAreOver) {
    open(tour);
    rideOn(60);
    startRide();
    engine.advance(5);
    QHash<int, std::pair<int, float>> rides;
    for (const TrialRider* rider : trial->race()->finished()) {
        rides.insert(rider->RiderCode, {rider->TotalTime, timeAt(*rider, 5000)});
    }
    engine.loadScene(managementScene);  // as the next start does
    engine.advance(5);
    ASSERT_EQ(engine.scene(), timeTrialScene);
    EXPECT_EQ(trial->race()->finished().size(), rides.size());
    EXPECT_TRUE(trial->race()->next()->isPlayer) << "who was on the road starts again";
    finish();
    for (const TrialRider* rider : trial->race()->finished()) {
        const auto ride = rides.constFind(rider->RiderCode);
        if (ride == rides.constEnd()) continue;
        EXPECT_EQ(rider->TotalTime, ride->first);
        EXPECT_NEAR(timeAt(*rider, 5000), ride->second, 0.1);
    }
    EXPECT_EQ(storedStages(), 1);
}

/// A game that ends again and again isn't waited for for ever, but nobody rides in vain.
TEST_F(TimeTrialTest, ClosedTooOftenItStillKeepsTheRidesThatAreOver) {
    open(tour);
    rideOn(60);
    startRide();
    QHash<int, int> rides;
    for (const TrialRider* rider : trial->race()->finished())
        rides.insert(rider->RiderCode, rider->TotalTime);
    ASSERT_GE(rides.size(), 60);
    int returns = 0;
    for (; returns < 10; ++returns) {
        engine.loadScene(managementScene);  // as the next start does
        engine.advance(5);
        if (engine.scene() != timeTrialScene) break;
    }
    EXPECT_EQ(returns, 3);
    const QStringList result = stored("SELECT Result FROM RaceStageResults").toText().split('!');
    EXPECT_EQ(result.size(), 128);
    for (const QString& rider : result) {
        const int seconds = rider.section('-', 2, 2).toInt();
        EXPECT_EQ(rides.value(rider.section('-', 0, 0).toInt(), seconds), seconds) << rider.toStdString();
    }
}

/// Nobody has started yet: the career simulates it all.
TEST_F(TimeTrialTest, LeftBeforeTheStartItIsSimulated) {
    open(tour);
    trial->ForceExitSim();
    engine.advance(5);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(phase(), 6);
    const auto own = career->megaSIM->result()->own();
    ASSERT_EQ(own.size(), 8);
    EXPECT_NE(own.first().portrait, QString()) << "the result shows the riders' faces";
}

/// Else rivals who were too fast could be sent once more.
TEST_F(TimeTrialTest, KilledAfterTheLastOwnRideItKeepsItsResult) {
    open(tour);
    rideToLastOwn();
    EXPECT_EQ(storedStages(), 0);
    while (!trial->race()->isDecided()) engine.runFrame();
    ASSERT_TRUE(trial->race()->next()) << "rivals have still to arrive";
    ASSERT_EQ(storedStages(), 1);
    const QString result = stored("SELECT Result FROM RaceStageResults").toText();
    engine.loadScene(managementScene);  // as the next start does
    engine.advance(5);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(stored("SELECT Result FROM RaceStageResults").toText(), result);
    EXPECT_EQ(phase(), 6);
}

TEST_F(TimeTrialTest, KilledOnTheResultPageItIsNotRiddenAgain) {
    open(tour);
    finish();
    const QString result = stored("SELECT Result FROM RaceStageResults").toText();
    QStringList arrived, kept;
    for (const TrialRider* rider : trial->race()->finished())
        arrived.append(QString::number(rider->RiderCode));
    for (const QString& rider : result.split('!')) kept.append(rider.section('-', 0, 0));
    EXPECT_EQ(arrived, kept);
    engine.loadScene(
        managementScene);  // as the next start does, with the day still in the middle of the race
    engine.advance(5);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(stored("SELECT Result FROM RaceStageResults").toText(), result);
    EXPECT_EQ(phase(), 6);
}

/// Whenever the power fails at the result, the next start ends the day with the stage stored once, and with
/// all that it brings.
TEST_F(TimeTrialTest, IsStoredOnceWheneverThePowerFails) {
    open(tour);
    rideToLastOwn();
    const SavePoint before(saves.path());
    int kills = 0, lost = 0;
    bool isKilled = true;
    for (int changes = 0; isKilled; changes += 11, ++kills) {
        before.restore();
        isKilled = losesPower([&] {
            failPowerAfter(changes);
            while (!trial->race()->isDecided()) engine.runFrame();
        });
        lost += storedStages() == 0;
        const pid_t nextStart = startProcess([&] {
            engine.loadScene(managementScene);
            engine.advance(5);
            if (engine.scene() != timeTrialScene) return;
            finish();
            trial->ExitSim();
            engine.advance(3);
        });
        int ended = -1;
        waitpid(nextStart, &ended, 0);
        SCOPED_TRACE("killed before change " + std::to_string(changes));
        ASSERT_EQ(ended, 0);
        ASSERT_EQ(storedStages(), 1);
        ASSERT_EQ(phase(), 6);
        ASSERT_EQ(stored("SELECT sum(StageWins) FROM Rider").toInt(), 1);
        ASSERT_EQ(stored("SELECT sum(Points) FROM Rider").toInt(), 20 + 15 + 10);
    }
    EXPECT_GT(lost, 5);
    EXPECT_LT(lost, kills);
}

TEST_F(TimeTrialTest, OneDayRacesBringTheirPoints) {
    open(oneDay);
    finish();
    const int winner = stored("SELECT Result FROM RaceStageResults").toText().section('-', 0, 0).toInt();
    EXPECT_GT(stored("SELECT Points FROM Rider WHERE RiderCode = " + QString::number(winner)).toInt(), 0);
    EXPECT_EQ(stored("SELECT RaceWins FROM Rider WHERE RiderCode = " + QString::number(winner)).toInt(), 1);
}

TEST_F(TimeTrialTest, TheRaceRunsAtTheSpeedOnShow) {
    open(tour);
    const TrialRide& ride = startRide();
    engine.advance(2);
    const float time = ride.time();
    EXPECT_NEAR(time, 1.5 * 15, 1) << "it runs 15 times as fast as the clock";
    trial->StartMyRider();  // doesn't begin it again
    engine.advance(1);
    EXPECT_NEAR(ride.time() - time, 15, 0.5);

    trial->ChangeSpeed(0);
    const float before = ride.time();
    engine.advance(1);
    EXPECT_EQ(ride.time(), before);
    trial->ChangeSpeed(2);
    engine.advance(1);
    EXPECT_NEAR(ride.time() - before, 30, 0.5);

    trial->OpenHelp();
    const float read = ride.time();
    engine.advance(1);
    EXPECT_EQ(ride.time(), read) << "nobody rides on while the player reads";
    trial->CloseHelp();
    PlayerPresence::shared().setAway(true);
    engine.advance(1);
    PlayerPresence::shared().setAway(false);
    engine.advance(1);
    EXPECT_EQ(ride.time(), read) << "nor until he who was elsewhere says so";
}

TEST_F(TimeTrialTest, AbilitiesAreThoseOfTheRiderWhoseNameStandsAboveThem) {
    open(tour);
    for (int rides = 0; rides < 2; ++rides) {
        const TrialRide& ride = startRide();
        trial->ChangeSpeed(2);
        while (ride.phase() != TrialRide::braking) engine.runFrame();
        trial->OpenStats();
        const auto finished = [this] { return trial->race()->finished().size(); };
        for (const auto before = finished(); finished() == before;) engine.runFrame();
        engine.advance(1);
        if (trial->property("side").toInt() != LiveRace::Stats) continue;
        const auto shown = [this] { return trial->property("stats").value<LiveStats>(); };
        const LiveStats before = shown();
        trial->OpenStats();
        trial->OpenStats();
        EXPECT_EQ(before, shown());
        EXPECT_TRUE(trial->property("next").value<TrialStarter>().isOwn);
    }
}

/// Meanwhile, the last riders have come in: there is nothing left to lose.
TEST_F(TimeTrialTest, TheResultEndsTheQuestionWhetherToLeave) {
    open(tour);
    rideOn(trial->property("starters").toInt() - 20, 0.2);
    auto* question = trial->property("exitPanel").value<Panel*>();
    while (!trial->property("isWritten").toBool()) {
        trial->SimulateFirstRival();
        trial->StartMyRider();
        if (trial->race()->ride()) {
            trial->CancelPopUp();
        } else {
            trial->PopUpExit();
        }
        engine.runFrame();
    }
    EXPECT_FALSE(question->isOpen());
}

TEST_F(TimeTrialTest, KeysSteerAndPush) {
    open(tour);
    const Complaints complaints;
    GameWindow window(engine);
    window.GameWindow::show("TimeTrialView", trial);
    window.show();
    ASSERT_TRUE(isShown(window));
    QTest::keyClick(&window, Qt::Key_Up);  // nobody rides yet
    const TrialRide& ride = startRide();
    rest(600);  // the start page has gone
    for (const auto key : {Qt::Key_Up, Qt::Key_Up, Qt::Key_Down, Qt::Key_Left}) QTest::keyClick(&window, key);
    engine.advance(4);
    EXPECT_FLOAT_EQ(ride.rider().OrderedEffort, 0.91F);
    EXPECT_NEAR(ride.place().lane, 1, 0.05);
    QTest::keyClick(&window, Qt::Key_Escape);
    EXPECT_TRUE(trial->property("exitPanel").value<Panel*>()->isOpen());
    EXPECT_EQ(complaints.lines(), QStringList());
}

TEST_F(TimeTrialTest, OneThumbSteersWhileTheOtherHoldsTheLever) {
    open(tour);
    PhoneScreen phone(engine, "TimeTrialView", trial);
    const TrialRide& ride = startRide();
    rest(600);  // the start page has gone
    const QRectF lever = Finger::place(phone.shown("EffortLever").value(0));
    const QPoint high(lever.center().toPoint().x(), static_cast<int>(lever.top())),
        low = high + QPoint(0, 60);
    const QPoint left = Finger::place(phone.shown("SteerButton").value(0)).center().toPoint();
    constexpr int rightThumb = 0, leftThumb = 1;
    TouchScreen thumbs(phone.window());
    thumbs.press(low, rightThumb);
    thumbs.press(left, leftThumb);
    thumbs.move(high, rightThumb);
    thumbs.release(leftThumb);
    thumbs.release(rightThumb);
    engine.advance(4);
    EXPECT_FLOAT_EQ(ride.rider().OrderedEffort, 1.1F);
    EXPECT_NEAR(ride.place().lane, 1, 0.05);
}

}  // namespace
