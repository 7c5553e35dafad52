/*
 * Tests what can be done with a rider of the club from his card: renewing, training, spending
 * tokens on him and dismissing him. The tests write his values into the database and open the card
 * again, so that locks, prices and answers are worked out from the new rows. Results are then read
 * from the tables, and actions that cost something are called twice to show that they are paid for
 * once.
 */
#include "hub/riders_case.h"
#include "hub_renewal.h"

namespace {

class HubRiderTest : public RidersCase {
protected:
    // Goes through the card each time, so rows changed just before are taken into account.
    HubRenewal& talk() {
        card();
        auto& talk = career->screen<HubRenewal>();
        talk.OpenRenew();
        return talk;
    }
};

}  // namespace

TEST_F(HubRiderTest, TheFirstOfferIsEnoughForSomeSpecialitiesOnly) {
    HubRenewal& sprinter = talk();
    EXPECT_NEAR(sprinter.totalSatisfaction, 1.057, 1e-3);
    sprinter.MakeOffer();
    EXPECT_EQ(sprinter.property("answer").value<ContractTalk::Answer>(), ContractTalk::Accepted);
    EXPECT_EQ(of(star, "Seasons", "RiderContract"), 2);
    EXPECT_EQ(of(star, "Salary", "RiderContract"), sprinter.newOffer.Salary);
    sprinter.CloseRenewPopUp(true);
    EXPECT_EQ(career->currentWindow, 11);

    change("Rider", "Spec = 1");
    // The accepted offer has raised the contract to 2 seasons, and a renewal is possible only in
    // the last one. The two values, 1.057 accepted and 0.955 not, lie on either side of 1.
    change("RiderContract", "Seasons = 1");
    HubRenewal& timeTrialist = talk();
    EXPECT_NEAR(timeTrialist.totalSatisfaction, 0.955, 1e-3);
    timeTrialist.MakeOffer();
    EXPECT_EQ(of(star, "Satisfaction"), 88);
    timeTrialist.CloseRenewPopUp(false);
    EXPECT_EQ(career->currentWindow, 12) << "the talks go on";
    EXPECT_EQ(of(star, "Seasons", "RiderContract"), 1);
}

/// More than the wanted bonus doesn't count, and below a satisfaction of 10 he doesn't listen.
TEST_F(HubRiderTest, NoBonusMakesUpForALowSalary) {
    HubRenewal& renewal = talk();
    // The bonus is pulled to its end after the salary has gone to the bottom, and the satisfaction
    // must stay exactly equal, not just close.
    renewal.salarySlider()->drag(0);
    const float low = renewal.totalSatisfaction;
    renewal.bonusSlider()->drag(renewal.bonusSlider()->to());
    EXPECT_EQ(renewal.totalSatisfaction, low);

    change("Rider", "Satisfaction = 9");
    EXPECT_EQ(talk().lock(), "txtTalksOver");
    change("Rider", "Satisfaction = 10");
    EXPECT_EQ(talk().lock(), "");
}

/// One season would be the one that he is in.
TEST_F(HubRiderTest, ARenewalLastsAsLongAsHeRides) {
    for (const auto& [age, lengths] : {std::pair(35, QList{2, 3}), {36, QList{2}}}) {
        change("Rider", QString("Age = %1").arg(age));
        HubRenewal& renewal = talk();
        EXPECT_EQ(renewal.lengths(), lengths) << age;
        // The argument is a place in the list of lengths. At 35 place 1 is three seasons, which
        // takes him to 37; at 36 there is no such place and two seasons remain chosen.
        renewal.ChangeRenewSeasons(1);
        EXPECT_EQ(renewal.seasons(), lengths.last());
        career->Back();
    }
}

TEST_F(HubRiderTest, ARenewalNeedsItsTimeAndAPlace) {
    EXPECT_EQ(card().renewLock(), "");
    change("RiderContract", "Seasons = 2");
    EXPECT_EQ(card().renewLock(), "txtRenewInLastSeason");
    change("RiderContract", "Seasons = 1");
    run(QString(
            "UPDATE Rider SET TeamCode = %1, Age = 25 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE"
            " TeamCode = 1000 LIMIT 30)")
            .arg(team));
    // Those who were moved in are 25 and won't retire, and with 3 seasons each they keep their
    // places next year. Only the rider himself has a contract that ends, and nothing is left for
    // him.
    run(QString("UPDATE RiderContract SET Seasons = 3 WHERE RiderCode <> %1").arg(star));
    EXPECT_EQ(card().renewLock(), "txtNextSquadFull");
}

TEST_F(HubRiderTest, ATrainedAbilityIsChosenAndTakenBack) {
    constexpr int sprint = 5;
    card().ChangeTraining(sprint);
    // Stored one higher than the ability's number, because 0 means that nothing is trained.
    // Sprint, 5, is stored as 6.
    EXPECT_EQ(of(star, "Training"), sprint + 1);
    EXPECT_EQ(card().trained(), sprint + 1);
    card().ChangeTraining(sprint);
    EXPECT_EQ(of(star, "Training"), 0);
}

/// The nearer the next point, the cheaper: 50 tokens for a whole one. A psychologist of 50 saves half.
TEST_F(HubRiderTest, TokensBringPointsSatisfactionAndMorale) {
    run("INSERT INTO Psycho VALUES (NULL, 'Eva', 'Prat', 41, 34, 50, 0, 0, 0, 0, 0, 2, 40000, 1)");
    change("RiderStats", "Sprint = 63.5");
    change("Rider", "Training = 6, Satisfaction = 99.5, Morale = 40");
    const auto prices = [&] {
        QList<int> prices;
        for (const BoostOption& option : card().boosts())
            prices.append(option.lock.isEmpty() ? option.price : -1);
        return prices;
    };
    // From 63.5 to 64 is half a point, so 25 of 50 tokens. The next price is for the half point of
    // satisfaction up to 100, the last for the 60 points of morale that are missing.
    EXPECT_EQ(prices(), QList<int>({25, 1, 15}));
    // Puts the last evening of the season in place and keeps the real day, which has to return
    // before the purchases below, or they would be locked. −1 stands for a locked option.
    const auto today = std::exchange(career->day, {72, 6, 1});
    EXPECT_EQ(prices(), QList<int>({-1, -1, -1})) << "in the morning he is gone";
    change("Rider", "Satisfaction = 5");
    EXPECT_EQ(prices(), QList<int>({-1, 95, -1})) << "only so would he still renew his contract tonight";
    change("Rider", "Satisfaction = 99.5");
    career->day = today;

    for (const int option : {0, 1, 2}) {
        card().OpenInteract();
        card().interact(option);
        card().interact(option);  // the second of two quick taps
    }
    // The second taps must be free: 59 tokens are left, and the sprint stands at 64, not 65.
    EXPECT_EQ(tokens(), 100 - 25 - 1 - 15);
    EXPECT_EQ(of(star, "Sprint", "RiderStats"), 64);
    EXPECT_EQ(of(star, "Satisfaction"), 100);
    EXPECT_EQ(of(star, "Morale"), 100);
    EXPECT_EQ(prices(), QList<int>({50, -1, -1}));

    // One token short of the 50 that a whole point now costs.
    tokens(49);
    card().OpenInteract();
    card().interact(0);
    EXPECT_EQ(of(star, "Sprint", "RiderStats"), 64);
    change("Rider", "Status = 1");
    EXPECT_EQ(card().boosts()[0].lock, "txtStatus1");
}

/// On day 10 he would still get 63 seventieths of his 700,000; half of it is due.
TEST_F(HubRiderTest, ADismissalCostsHalfOfWhatIsLeftOfTheSeason) {
    career.goTo(10, 0);
    card().OpenFireRider();
    card().FireNow();
    // A second payment would take another 315,000 from the balance and from row 15, so both are
    // compared.
    card().FireNow();
    EXPECT_EQ(of(star, "TeamCode"), 0);
    EXPECT_EQ(money(), 5000000 - 315000);
    EXPECT_EQ(value("SELECT Temporada FROM Finanzas WHERE Indice = 15").toInt(), -315000);
    EXPECT_EQ(career->currentWindow, 1);
}
