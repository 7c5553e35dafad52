/*
 * Negotiates new contracts with one rider and checks both the arithmetic of an offer and what is
 * written when it is made. The helper puts the rider into a known state, opens his card and then
 * the talks; sliders and buttons change the offer, and MakeOffer gives an answer and stores the
 * result. Satisfaction is spent by poor offers and lives in the Rider table, so it carries over
 * from one round of talks to the next. The planned races are remembered by the career and not by
 * the screen.
 */
#include "renewal_screen.h"
#include "squad_case.h"

namespace {

class RenewalTest : public SquadCase {
protected:
    /// Opens talks with a stage racer (speciality 3) of this average, who is a domestique and rather content.
    RenewalScreen& talkTo(int average = 65) {
        // The row must be changed before the card is opened, and the card before the talks, as
        // each step builds on what the one before has loaded.
        changeStar(QString("Average = %1, Spec = 3, Satisfaction = 80").arg(average), "Role = 1");
        card().OpenRider(star);
        auto& renewal = career->screen<RenewalScreen>();
        renewal.OpenRenew();
        return renewal;
    }
    QList<int> racesOf(const RenewalScreen& renewal) {
        return {renewal.newOffer.Objetivo1, renewal.newOffer.Objetivo2, renewal.newOffer.Objetivo3};
    }
    /// Gives this role to so many others of the team.
    void fill(int role, int riders) {
        // Earlier calls are not undone: whoever was given a role keeps it until another call picks
        // him again.
        run(QString("UPDATE RiderContract SET Role = %1 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE"
                    " TeamCode = %2 AND RiderCode <> %3 LIMIT %4)")
                .arg(role)
                .arg(team)
                .arg(star)
                .arg(riders));
    }
};

}  // namespace

/// At 65 he asks for 80,000, at 70 for 100,000. 0.65 is a little less in single precision.
TEST_F(RenewalTest, TalksBeginAboveWhatTheRiderAsksFor) {
    RenewalScreen& renewal = talkTo(65);
    // The range begins at 0.65 × 80,000 = 52,000, and the slider stands at 1.2 × 80,000 = 96,000.
    EXPECT_EQ(renewal.salarySlider()->from(), 52000);
    EXPECT_EQ(renewal.salarySlider()->to(), 164000);
    EXPECT_EQ(renewal.salarySlider()->value(), 96000);
    EXPECT_EQ(renewal.newOffer.Salary, 96000);
    EXPECT_EQ(renewal.newOffer.Bonus, 20000);
    // The salary brings 0.85 × 96,000 / 80,000 = 1.02, the bonus 0.15 and the seasons 0.04,
    // together 1.21.
    EXPECT_NEAR(renewal.totalSatisfaction, 0.85 * 1.2 + 0.15 + 0.04, 1e-5)
        << "the first offer counts as it stands";

    // 0.65 × 100,000 would be 65,000, but the single precision factor is a little smaller and the
    // fraction is cut off.
    EXPECT_EQ(talkTo(70).salarySlider()->from(), 64999);
}

TEST_F(RenewalTest, EveryTermCounts) {
    RenewalScreen& renewal = talkTo();
    renewal.salarySlider()->drag(80000);
    EXPECT_NEAR(renewal.totalSatisfaction, 0.85 + 0.15 + 0.04, 1e-5);
    // A season more adds 0.02: two seasons counted 0.04, three count 0.06.
    renewal.ChangeRenewSeasons(1);
    EXPECT_NEAR(renewal.totalSatisfaction, 0.85 + 0.15 + 0.06, 1e-5);
    // The bonus counts in proportion: 30,000 against the 20,000 he expects gives 0.15 × 1.5 =
    // 0.225.
    renewal.bonusSlider()->drag(30000);
    EXPECT_NEAR(renewal.totalSatisfaction, 0.85 + 0.225 + 0.06, 1e-5);

    // As a leader in stage races he asks for his full salary, and for another bonus.
    renewal.ChangeRole(2);
    EXPECT_EQ(renewal.salarySlider()->to(), 164000);
    EXPECT_EQ(renewal.bonusSlider()->value(), 30000);
    // The wish rises from 80,000 to 104,000, a factor of 1.3, while the range of the slider and
    // the bonus already set stay as they were.
    EXPECT_NEAR(renewal.property("desiredSalary").toDouble(), 104000, 0.1);
}

TEST_F(RenewalTest, AnAgreementIsStoredWithAllThatBelongsToIt) {
    RenewalScreen& renewal = talkTo();
    // 90,000 is above the 80,000 he wants, so the offer passes with the bonus and seasons left as
    // proposed.
    renewal.salarySlider()->drag(90000);
    // Takes the second race out of the offer, so its column must end up as 0 while the first one
    // is kept.
    renewal.CheckRaces(2);
    const QList<int> races = racesOf(renewal);
    renewal.MakeOffer();
    EXPECT_EQ(renewal.property("answer").value<ContractTalk::Answer>(), ContractTalk::Accepted);
    EXPECT_EQ(ofStar("Salary", "RiderContract"), 90000);
    EXPECT_EQ(ofStar("Seasons", "RiderContract"), 2);
    EXPECT_EQ(ofStar("Objetivo1", "RiderContract"), races[0]);
    EXPECT_EQ(ofStar("Objetivo2", "RiderContract"), 0);
    EXPECT_EQ(ofStar("Satisfaction"), 100);
    // The division stands inside the sum, since each rider's daily share loses its own fraction;
    // 90,000 / 73 counts as 1,232.
    const int wages =
        value(QString("SELECT sum(Salary / 73) FROM Rider INNER JOIN RiderContract USING (RiderCode)"
                      " WHERE TeamCode = %1")
                  .arg(team))
            .toInt();
    EXPECT_EQ(value("SELECT Dia FROM Finanzas WHERE Indice = 7").toInt(), -wages);

    renewal.CloseRenewPopUp(true);
    EXPECT_EQ(career->currentWindow, 2);
    EXPECT_FALSE(card().canRenew());
}

/// 56,000 for a man of 80,000: 0.7 × 0.85 + 0.15 + 0.04 = 0.785, which costs 10 + 0.215 × 50 = 20.75.
TEST_F(RenewalTest, ALowOfferCostsSatisfactionUntilHeTalksNoMore) {
    RenewalScreen& renewal = talkTo();
    // 80 - 20.75 leaves 59, then 38, then 17; the fourth offer would go below zero and stops at 0.
    for (const int left : {59, 38, 17, 0}) {
        // The salary has to be lowered in each round, because closing the answer puts the proposal
        // back to 96,000.
        renewal.salarySlider()->drag(56000);
        renewal.MakeOffer();
        EXPECT_EQ(renewal.property("answer").value<ContractTalk::Answer>(), ContractTalk::TooLow);
        EXPECT_EQ(ofStar("Satisfaction"), left);
        renewal.CloseRenewPopUp(false);
        EXPECT_EQ(renewal.newOffer.Salary, 96000) << "the talks begin anew";
    }
    EXPECT_TRUE(renewal.isOver());
    // The proposal of 96,000 would please him, but with no satisfaction left nothing may reach his
    // contract.
    renewal.MakeOffer();
    EXPECT_EQ(ofStar("Salary", "RiderContract"), 120001);
    EXPECT_EQ(ofStar("Seasons", "RiderContract"), 1);
}

TEST_F(RenewalTest, ARoleHasOnlySoMuchRoom) {
    // Four others fill role 2, and the rider himself starts in role 1.
    fill(2, 4);
    RenewalScreen& renewal = talkTo();
    renewal.ChangeRole(1);
    renewal.MakeOffer();
    EXPECT_EQ(renewal.property("answer").value<ContractTalk::Answer>(), ContractTalk::RoleFull);
    // Being refused for want of room is not his grievance, so it costs no satisfaction.
    EXPECT_EQ(ofStar("Satisfaction"), 80);
    renewal.CloseRenewPopUp(false);

    // The four go back to role 1 first; in the other order this call would also undo the three who
    // are to stay in role 2. Three leave one place free, and the offer goes through.
    fill(1, 4);
    fill(2, 3);
    renewal.ChangeRole(1);
    renewal.MakeOffer();
    EXPECT_EQ(ofStar("Role", "RiderContract"), 2);
}

TEST_F(RenewalTest, WhatCannotBeStoredIsNoAgreement) {
    RenewalScreen& renewal = talkTo();
    without("RiderContract", [&] { renewal.MakeOffer(); });
    EXPECT_FALSE(renewal.answerPanel()->isOpen());
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(ofStar("Salary", "RiderContract"), 120001);
}

TEST_F(RenewalTest, ARiderNamesTheSameRacesInAllTalks) {
    // talkTo sets only the role in the contract, so the race given here is still there when the
    // talks open.
    changeStar("", "Objetivo1 = 12, Objetivo2 = 0, Objetivo3 = 0");
    RenewalScreen& renewal = talkTo();
    const QList<int> races = racesOf(renewal);
    EXPECT_EQ(races[0], 12) << "his present one";
    for (const int code : races) {
        // A count of 1 also rules out 0, so the two empty places must have been filled with real
        // races.
        EXPECT_EQ(value(QString("SELECT count(*) FROM Races WHERE RaceCode = %1").arg(code)).toInt(), 1);
    }
    EXPECT_EQ(racesOf(talkTo()), races);
    renewal.CheckRaces(3);
    // Taking a race back clears its place, but the second call brings the same race again and not
    // a newly drawn one.
    EXPECT_EQ(renewal.newOffer.Objetivo3, 0);
    renewal.CheckRaces(3);
    EXPECT_EQ(racesOf(renewal), races);
}

TEST_F(RenewalTest, NoRaceIsPromisedTwice) {
    changeStar("", "Objetivo1 = 12, Objetivo2 = 0, Objetivo3 = 0");
    career->objectiveRaces.raceCodes = {3, 8, 9, 12};  // so few that every other draw would repeat the 12
    for (int talk = 0; talk < 10; ++talk) {
        // Without this the races drawn in the first round would be used again, and the other nine
        // rounds would prove nothing.
        career->objectiveRaces.renewRaces.clear();
        const QList<int> races = racesOf(talkTo());
        EXPECT_EQ(QSet<int>(races.begin(), races.end()).size(), 3);
    }
}
