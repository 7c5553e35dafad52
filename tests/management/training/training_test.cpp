/*
 * Follows a training from the choice of a rider to the skills it adds, with a device clock that
 * the tests move by hand. Rider.Training is 1 while it runs, 2 once it is over and 3 when it has
 * been collected; the night puts it back to 0. The table Training names who is at it, under Code 1
 * for the squad and Code 2 for the youths, and 0 stands for nobody. Most tests move the clock
 * first and then open the page again, which works out anew what is left.
 */
#include "career_change.h"
#include "club_case.h"
#include "rider_card_screen.h"
#include "rider_writers.h"
#include "training_screen.h"

namespace {

class TrainingTest : public ClubCase {
protected:
    TrainingTest() {
        // The function reads the member at each call, so a test changes the time by assigning to
        // it. engine.advance doesn't touch it.
        engine.setDeviceTime([this] { return now; });
        screen().OpenTraining();
    }
    TrainingScreen& screen() { return career->screen<TrainingScreen>(); }
    // The cast is not checked at run time: it relies on riders() being a model of exactly this row
    // type.
    const QList<TrainingLine>& lines() { return static_cast<Rows<TrainingLine>*>(screen().riders())->list(); }

    /// The first rider who can begins a training of this type.
    int train(int type) {
        // A rider who can't train is not taken when switched to, so chosen() stays below 0 and the
        // next row is tried. Somebody must be able to train, or this never ends. If a rider is
        // already chosen, he is kept.
        for (int row = 0; screen().chosen() < 0; ++row) screen().SwitchRiderToTrain(row);
        screen().SwitchTraining(type);
        // Kept before the training begins, for the checks that look the rider up in the database.
        const int rider = screen().currentRiderCode;
        screen().TrainRider();
        return rider;
    }
    int state(int rider) {
        return value(QString("SELECT Training FROM Rider WHERE RiderCode = %1").arg(rider)).toInt();
    }
    bool isRunning() { return screen().property("isRunning").toBool(); }
    bool isOver() { return screen().property("isOver").toBool(); }

    // Fifty seconds before midnight, so that a training of two and a half minutes runs into the
    // next day.
    QDateTime now{{2026, 5, 4}, {23, 59, 10}};
};

TEST_F(TrainingTest, WhoIsReleasedTrainsNoMore) {
    const int rider = train(1);
    auto& card = career->screen<RiderCardScreen>();
    card.OpenRider(rider);
    card.OpenFireRider();
    card.FireNow();
    // The release has to free the place as well as the rider, or the page would go on counting for
    // someone who is no longer in the team.
    EXPECT_EQ(value("SELECT RiderCode FROM Training WHERE Code = 1").toInt(), 0);
    EXPECT_EQ(state(rider), 0);
    screen().OpenTraining();
    EXPECT_FALSE(isRunning() || isOver());
}

TEST_F(TrainingTest, GoesOnWhileTheGameIsClosed) {
    const int rider = train(1);
    EXPECT_TRUE(isRunning());
    EXPECT_EQ(screen().timer()->text(), "2:30");
    // 150 - 85 = 65 seconds are left, shown as 1:05. The clock now stands at 00:00:35 on the next
    // day, so a count by the time of day alone would go wrong.
    now = now.addSecs(85);
    go(1, 6);
    screen().OpenTraining();
    EXPECT_EQ(screen().currentRiderCode, rider);
    EXPECT_EQ(screen().timer()->text(), "1:05");
    // 85 + 66 = 151, one second more than the training takes.
    now = now.addSecs(66);
    go(1, 6);
    screen().OpenTraining();
    EXPECT_TRUE(isOver());
    EXPECT_EQ(state(rider), 2);
}

/// The last night of a season clears more than the others.
TEST_F(TrainingTest, TheNightCollectsWhatIsOver) {
    run("UPDATE Finanzas SET Temporada = 900000 WHERE Indice = 16; UPDATE Races SET Estado = 4");
    // With three seasons left, no contract runs out on the last night.
    run("UPDATE RiderContract SET Seasons = 3");
    for (const int day : {10, 72}) {
        go(day, 6);
        screen().OpenTraining();
        const int rider = train(1);
        const double before = skill(rider, "MediaMontana");
        // The first round ends by the clock and the second by a token; the night has to collect
        // both.
        if (day == 10) {
            now = now.addSecs(151);
        } else {
            setTokens(5);
            screen().FinishTrainTokens();
        }
        CareerChange night(*career->sqLite, career->UserData.gameID, false);
        while (!night.isReady()) EXPECT_FALSE(night.doNextStep());
        night.finish();
        EXPECT_GT(skill(rider, "MediaMontana"), before) << "day " << day;
        // Milestone 38 counts the trainings collected, also those nobody has tapped for.
        EXPECT_EQ(milestone(38), day == 10 ? 1 : 2);
        EXPECT_EQ(state(rider), 0);
    }
}

TEST_F(TrainingTest, EndsBeforeThePlayersEyes) {
    train(1);
    // One second before the end. The device's clock is moved separately below, and two more
    // seconds let the open page notice it without being opened again.
    engine.advance(149);
    EXPECT_TRUE(isRunning());
    now = now.addSecs(151);
    engine.advance(2);
    EXPECT_TRUE(isOver());
}

/// Wherever the clock goes, the training can be collected, at the latest after its usual time.
TEST_F(TrainingTest, AClockThatWasSetTakesNothingAway) {
    const QDateTime begin = now;
    // A year back, an hour back, an hour on and more than a year on. Each jump counts from the
    // same beginning, not from the one before. Even a clock set back must leave the training over
    // and not waiting for a year.
    for (const qint64 jump : {-365 * 86400, -3600, 3600, 400 * 86400}) {
        SCOPED_TRACE(jump);
        now = begin;
        const int rider = train(2);
        now = begin.addSecs(jump);
        screen().OpenTraining();
        EXPECT_TRUE(isOver());
        const double before = skill(rider, "Paves");
        screen().CollectTrain();
        EXPECT_GT(skill(rider, "Paves"), before);
        // Four rounds are more than the two trainings a day allows, so the collected riders are
        // set back from 3 to 0 and read again.
        run("UPDATE Rider SET Training = 0");
        go(1, 6);
        screen().OpenTraining();
    }
}

TEST_F(TrainingTest, ShowsBeforeAndAfterwardsWhatItBrings) {
    for (int row = 0; screen().chosen() < 0; ++row) screen().SwitchRiderToTrain(row);
    screen().SwitchTraining(4);
    // Read before the training starts: value is still the skill as it was, and gain is a forecast.
    const QList<TrainedSkill> expected = screen().trained();
    ASSERT_EQ(expected.size(), 4);
    const int rider = screen().currentRiderCode;
    screen().TrainRider();
    screen().FinishTrainTokens();
    screen().CollectTrain();
    const auto result = screen().property("result").value<TrainingResult>();
    ASSERT_EQ(result.skills.size(), 4);
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(result.skills[i].word, expected[i].word);
        // The real gain may differ from the forecast by a twentieth: 0.40 may become anything from
        // 0.38 to 0.42. The new value must then be the old one plus the real gain, not the
        // forecast.
        EXPECT_NEAR(result.skills[i].gain, expected[i].gain, 0.05F * expected[i].gain);
        EXPECT_NEAR(result.skills[i].value, expected[i].value + result.skills[i].gain, 0.0001);
    }
    EXPECT_NEAR(skill(rider, "Contra"), result.skills[0].value, 0.0001);
    EXPECT_EQ(state(rider), 3);
    EXPECT_EQ(value("SELECT RiderCode FROM Training WHERE Code = 1").toInt(), 0);
    EXPECT_EQ(milestone(38), 1);
    EXPECT_TRUE(screen().resultPanel()->isOpen());

    screen().CollectTrain();  // the second tap
    EXPECT_NEAR(skill(rider, "Contra"), result.skills[0].value, 0.0001);
}

TEST_F(TrainingTest, ATokenOrAVideoEndsItAtOnce) {
    setTokens(1);
    const int first = train(1);
    screen().FinishTrainTokens();
    // The training is already over, and a second tap must not ask for another token or count for
    // milestone 41 again.
    screen().FinishTrainTokens();
    EXPECT_EQ(tokens(), 0);
    EXPECT_EQ(state(first), 2);
    EXPECT_EQ(milestone(41), 1);
    screen().CollectTrain();

    const int second = train(1);
    screen().FinishTrainTokens();
    // Without a token the training simply goes on, and the video is still open to this rider.
    EXPECT_EQ(state(second), 1) << "there is no token left";
    screen().FinishTrainAd();
    watchVideo();
    EXPECT_EQ(state(second), 2);
    for (const char* line : {" has trained today", "Launch Ad", "Ad OK"})
        EXPECT_TRUE(log.contains(line)) << line;
    EXPECT_EQ(tokens(), 0);
}

TEST_F(TrainingTest, WhoHasLeftForARaceIsStillCollected) {
    const int rider = train(1);
    now = now.addSecs(151);
    // Away for five days by the time the training is over. It can still be collected, though he is
    // no longer in the list of those who can begin one.
    run(QString("UPDATE Rider SET Status = 1, StatusDays = 5 WHERE RiderCode = %1").arg(rider));
    go(1, 6);
    screen().OpenTraining();
    EXPECT_TRUE(isOver());
    const double before = skill(rider, "AltaMontana");
    screen().CollectTrain();
    EXPECT_GT(skill(rider, "AltaMontana"), before);
    for (const TrainingLine& line : lines()) EXPECT_NE(line.rider.code, rider) << "he can't train there";
}

TEST_F(TrainingTest, TwoRidersADayAndTwoMoreWithEachCoach) {
    EXPECT_EQ(screen().trainedAtMost(), 2);
    for (const int type : {1, 2}) {
        // Each round uses up one token to end at once.
        setTokens(1);
        train(type);
        screen().FinishTrainTokens();
        screen().CollectTrain();
    }
    EXPECT_EQ(screen().trainedToday(), 2);
    // Both places of the day are taken, so no row may be accepted, whoever is in it.
    for (int row = 0; row < lines().size(); ++row) screen().SwitchRiderToTrain(row);
    EXPECT_EQ(screen().currentRiderCode, 0);
    // Added only to the list in memory, which is enough for the limit: 2 + 2 * 1 = 4.
    career->trainerList.append(TrainerItem());
    EXPECT_EQ(screen().trainedAtMost(), 4);
}

TEST_F(TrainingTest, ChoosingARiderTwiceLeavesNobody) {
    screen().SwitchTraining(3);
    screen().SwitchRiderToTrain(0);
    EXPECT_EQ(screen().currentTrainingType, 3);
    // Another rider takes over the chosen type. Only the same rider again clears both, with -1 for
    // none.
    screen().SwitchRiderToTrain(1);
    EXPECT_EQ(screen().currentTrainingType, 3);
    EXPECT_EQ(screen().chosen(), 1);
    screen().SwitchRiderToTrain(1);
    EXPECT_EQ(screen().chosen(), -1);
    EXPECT_EQ(screen().currentTrainingType, -1);
}

TEST_F(TrainingTest, AYouthWhoTrainsIsShownFirst) {
    screen().SwitchTrainingData(2);
    EXPECT_TRUE(screen().hasNoYouths());
    // Makes a youth, as the team has none at first; he appears after the career has moved on.
    career->sqLite->CreateCyclist(career->db(), career->squadList[0], 1);
    go(1, 6);
    screen().SwitchTrainingData(2);
    screen().SwitchRiderToTrain(0);
    screen().TrainRider();
    screen().CloseTraining();
    screen().OpenTraining();
    // The page was left and opened anew. It has to turn to the youths by itself, as the training
    // under way is theirs.
    EXPECT_EQ(screen().teamType, 2);
    EXPECT_TRUE(isRunning());
    setTokens(1);
    screen().FinishTrainTokens();
    screen().CollectTrain();
    // A youth keeps his state in Juvenil, not in Rider.
    EXPECT_EQ(value("SELECT Training FROM Juvenil").toInt(), 3);
    EXPECT_EQ(value("SELECT RiderCode FROM Training WHERE Code = 2").toInt(), 0);
}

}  // namespace
