/*
 * Takes a training camp from the choice of coach, riders and days to its daily progress and its
 * report. plan() fills in the choice, StartTrainingCamp() checks and pays for it, and passDay() or
 * the shortening offers count its days down. Tests compare the screen with the database, where
 * riders who are away have status 2. The constructor employs a coach for only 10 days, so longer
 * camps lead to a renewal.
 */
#include "camp_result_screen.h"
#include "career_change.h"
#include "club_case.h"
#include "messages_screen.h"
#include "rider_days.h"
#include "training_camp_screen.h"

namespace {

class CampScreenTest : public ClubCase {
protected:
    CampScreenTest() {
        employCoach(10);
        camp().OpenTrainingCamp();
    }
    TrainingCampScreen& camp() { return career->screen<TrainingCampScreen>(); }
    CampResultScreen& result() { return career->screen<CampResultScreen>(); }

    void plan(int riders, int days) {
        camp().LoadSelectedCamp(5);
        // A coach chosen by an earlier plan stays chosen. The riders have no such check, so
        // planning the same rows twice takes them off again.
        if (camp().selectedCampTrainer == 0) camp().SelectTrainerForCamp(57);
        camp().OpenTrainingCampSquad();
        for (int row = 0; row < riders; ++row) camp().SelectCampRider(row);
        camp().AcceptRidersForCamp();
        camp().daySlider()->set(days);
    }
    int away() { return value("SELECT count(*) FROM Rider WHERE Status = 2").toInt(); }
    void passDay() {
        // Runs one daily update in its own transaction. The day is the same on each call, as the
        // camp counts its remaining days and not the date.
        inTransaction(career->db(), [&](Connection& connection) {
            UpdateStage(connection, {.database = *career->sqLite, .day = 1, .season = 1});
        });
    }
};

TEST_F(CampScreenTest, CostsByDaysPlaceAndPeople) {
    EXPECT_EQ(camp().cost(), "---");
    plan(3, 10);
    // 27,000 for the days, 2,250 for the three riders and a further 2,250 make 31,500.
    EXPECT_EQ(camp().campCost, 10 * 450 * 6 + 3 * 750 + 2250);
    EXPECT_EQ(camp().cost(), "31,500");
    plan(3, 10);  // once more, and nobody goes
    EXPECT_EQ(camp().cost(), "---");
}

TEST_F(CampScreenTest, TheChoiceOfRidersSortsAndKeepsWhoIsChosen) {
    camp().OpenTrainingCampSquad();
    camp().SelectCampRider(2);
    const QList<int> chosen = camp().selectedCampRiderList;
    // A reference to the model's own list, so it shows the new order after each sort.
    const auto& rows = dynamic_cast<Rows<RiderRow>&>(*camp().squad()).list();
    // Sorting by the same column again turns the order round, from oldest first to youngest first.
    for (const bool youngestLast : {true, false}) {
        camp().ReorderCampSquad(RiderSort::Age);
        EXPECT_EQ(rows.first().age > rows.last().age, youngestLast);
        // Looked up by code, because the row number chosen above belongs to another rider after
        // the sort.
        const auto ticked = std::ranges::find(rows, chosen[0], &RiderRow::code);
        EXPECT_TRUE(ticked->isTicked);
    }
    EXPECT_EQ(camp().selectedCampRiderList, chosen);
}

TEST_F(CampScreenTest, IsPaidOnceAndOnlyIfItTakesPlace) {
    const int money = balance();
    camp().StartTrainingCamp();
    EXPECT_EQ(balance(), money) << "nothing is chosen";

    plan(3, 10);
    // Changed behind the screen's back, so the start has to look at the stored status and not at
    // what was loaded when the coach was chosen. Neither money nor riders may move if it fails.
    run("UPDATE Trainer SET Status = 1");  // a race has taken him since
    camp().StartTrainingCamp();
    EXPECT_EQ(balance(), money);
    EXPECT_EQ(away(), 0);
    EXPECT_TRUE(career->failurePanel()->isOpen());

    run("UPDATE Trainer SET Status = 0");
    camp().StartTrainingCamp();
    // The second tap finds a camp already running and must not pay again.
    camp().StartTrainingCamp();
    EXPECT_EQ(balance(), money - 31500);
    EXPECT_EQ(away(), 3);
    EXPECT_TRUE(camp().isRunning());
    EXPECT_EQ(camp().riders().size(), 3);
    EXPECT_EQ(camp().daysLeft(), 10);
}

TEST_F(CampScreenTest, EndsInItsSeason) {
    go(65, 6);
    camp().OpenTrainingCamp();
    // From day 65, seven days lead to day 72, which is allowed, and eight lead to day 73, which is
    // not.
    for (const auto& [days, isPossible] : {std::pair{7, true}, {8, false}}) {
        camp().daySlider()->set(days);
        EXPECT_EQ(camp().endsInSeason(), isPossible) << days;
    }
    // A contract of 30 days covers the camp, so only the end of the season can stop it.
    employCoach(30);
    camp().OpenTrainingCamp();
    plan(1, 8);
    camp().StartTrainingCamp();
    EXPECT_FALSE(camp().isRunning());
}

TEST_F(CampScreenTest, AContractThatIsTooShortIsRenewedUntilItLasts) {
    setTokens(5);
    plan(2, 30);
    const int money = balance();
    camp().StartTrainingCamp();
    EXPECT_TRUE(camp().renewPanel()->isOpen());
    EXPECT_EQ(camp().renewalCost(), 45000);
    // One renewal adds 15 days, from 10 to 25, which is still short of the 30 planned. The second
    // makes it 40, and the camp then starts without another tap.
    camp().RenewCampStaffToken();
    EXPECT_FALSE(camp().isRunning());
    engine.advance(1);
    EXPECT_TRUE(camp().renewPanel()->isOpen()) << "it asks again, and stays";
    EXPECT_EQ(camp().property("member").value<StaffMember>().days, 25);
    camp().RenewCampStaffAd();
    watchVideo();
    EXPECT_TRUE(camp().isRunning());
    EXPECT_FALSE(camp().renewPanel()->isOpen());
    EXPECT_EQ(tokens(), 4);
    // Both renewals cost money, including the one for a video, and the camp is paid once. A token
    // was taken only for the first.
    EXPECT_EQ(balance(), money - 2 * 45000 - camp().campInProgress.Coste);
}

TEST_F(CampScreenTest, WithoutATokenNoContractIsRenewedForOne) {
    setTokens(0);
    // One day more than the contract lasts, the smallest plan that asks for a renewal.
    plan(2, 11);
    camp().StartTrainingCamp();
    ASSERT_TRUE(camp().renewPanel()->isOpen());
    camp().RenewCampStaffToken();
    EXPECT_TRUE(camp().renewPanel()->isOpen());
    EXPECT_EQ(tokens(), 0);
}

TEST_F(CampScreenTest, ADayLessForATokenOrAVideoButNeverTheLastOne) {
    setTokens(5);
    plan(2, 4);
    camp().StartTrainingCamp();
    camp().CampAccelToken();
    EXPECT_EQ(camp().daysLeft(), 3);
    EXPECT_EQ(tokens(), 4);
    camp().CampAccelAd();
    watchVideo();
    EXPECT_EQ(camp().daysLeft(), 2);
    EXPECT_EQ(tokens(), 4);
    // Two of the planned four days are gone, and shortened days count as done.
    EXPECT_DOUBLE_EQ(camp().progress(), 0.5);
    camp().CampAccelToken();
    // With one day left this does nothing and takes no token, so 3 remain after two taps.
    camp().CampAccelToken();
    EXPECT_EQ(camp().daysLeft(), 1);
    EXPECT_EQ(tokens(), 3);
    // The riders' own day counts must be shortened with the camp, or they would come home later
    // than it ends.
    EXPECT_EQ(value("SELECT max(StatusDays) FROM Rider WHERE Status = 2").toInt(), 1);
}

TEST_F(CampScreenTest, TellsWhatItBrought) {
    plan(2, 3);
    camp().StartTrainingCamp();
    for (int day = 0; day < 3; ++day) passDay();
    EXPECT_EQ(away(), 0);
    EXPECT_EQ(milestone(23), 1);
    career->ChangeWindow(0);
    auto& messages = career->screen<MessagesScreen>();
    messages.OpenMessages();
    // The report is opened from the message's data, so this checks both what the camp wrote and
    // how it is read.
    result().OpenCampResult(messages.property("campResult").toStringList());

    const auto& lines = static_cast<Rows<CampResultLine>*>(result().riders())->list();
    ASSERT_EQ(lines.size(), 2);
    EXPECT_EQ(result().property("skills").toStringList(),
              QStringList({"txtSprint", "txtExplosivity", "txtLlano"}));
    for (const CampResultLine& line : lines) {
        // The value shown must be the one now stored for the rider, after the gains.
        EXPECT_NEAR(line.skills[0].value, skill(line.rider.code, "Sprint"), 0.001);
        float gain = 0;  // a skill that is as good as it can get gains nothing
        for (const auto& skill : line.skills) gain += skill.gain;
        EXPECT_GT(gain, 0);
    }
}

TEST_F(CampScreenTest, ResultsAreReadWithPointAndWithComma) {
    const int rider = career->squadList[0].RiderCode;
    const struct {
        const char *before, *potential, *gain;
        // 61.4 and 0.85 make 62.25, which passes 62 and is a new point. 61.2 and 0.5 make 61.7,
        // which does not. The points shown are whole numbers, so 61,4 of 70,5 reads as 61/70.
        bool isNewPoint;
    } cases[] = {
        {"5:61.4", "70", "0.85", true}, {"5:61,4", "70,5", "0,85", true}, {"5:61.2", "70", "0.5", false}};
    for (const auto& [before, potential, gain, isNewPoint] : cases) {
        // The same item three times, joined by semicolons, stands for three skills. The test reads
        // the last, so the splitting is checked too.
        const auto thrice = [](const char* item) { return QStringList(3, item).join(';'); };
        result().OpenCampResult(
            {" Ruiz", QString::number(rider), thrice(before), thrice(potential), thrice(gain)});
        const TrainedSkill skill = static_cast<Rows<CampResultLine>*>(result().riders())->at(0).skills[2];
        EXPECT_EQ(skill.points, "61/70") << before;
        EXPECT_EQ(skill.isNewPoint, isNewPoint) << before;
        EXPECT_EQ(skill.word, "txtLlano");
    }
    // The name has to come from the message, as no rider has this code, and the absent skill lists
    // must not stop the page from opening.
    result().OpenCampResult({"Ruiz", "99999999"});  // nobody any more, and nothing else
    EXPECT_EQ(static_cast<Rows<CampResultLine>*>(result().riders())->at(0).rider.surname, "Ruiz");
}

}  // namespace
