/*
 * Raises the levels of the two fleet lines the tests look at and checks level, daily cost and
 * tokens afterwards. setLevels writes the starting levels, moves to a new day and opens the page,
 * so career and screen work with them. An improvement begins with ImproveFleet for a line, counted
 * from 0, and is paid by token or video.
 */
#include "fleets_screen.h"
#include "money_case.h"

namespace {

class FleetsTest : public MoneyCase {
protected:
    FleetsScreen& fleets() { return career->screen<FleetsScreen>(); }
    void setLevels(int first, int second) {
        // Contract holds the level. Every line but the first gets the second number.
        run(QString("UPDATE Fleet SET Contract = iif(FleetCode = 1, %1, %2)").arg(first).arg(second));
        go(2, 6);
        fleets().OpenFleets();
    }
};

TEST_F(FleetsTest, ATokenRaisesOneLineByALevel) {
    setLevels(1, 3);
    setTokens(1);
    const int cost = today(Account::fleetAndMaterial);
    fleets().ImproveFleet(1);
    EXPECT_EQ(fleets().property("improvement").value<FleetLevel>().step, "2 k");
    fleets().ImproveFleetToken();
    // Puts level and cost into one number: 4 times 100,000 plus a cost of 14,000.
    EXPECT_EQ(value("SELECT Contract * 100000 + Cost FROM Fleet WHERE FleetCode = 2").toInt(), 414'000);
    EXPECT_EQ(career->fleets[0].Contract, 1);
    EXPECT_EQ(today(Account::fleetAndMaterial), cost - 2000);
    EXPECT_EQ(career->currentTokens, 0);

    fleets().ImproveFleetToken();  // a second tap while the dialog closes
    fleets().ImproveFleet(0);
    fleets().ImproveFleetToken();  // no tokens left
    EXPECT_EQ(career->fleets[0].Contract, 1);
    fleets().ImproveFleetAd();
    engine.advance(5);
    EXPECT_EQ(career->fleets[0].Contract, 2);
    EXPECT_EQ(career->fleets[1].Contract, 4);
}

TEST_F(FleetsTest, AfterTheLastRaceNobodyPaysForALevelThatEndsWithTheNight) {
    setLevels(1, 1);
    setTokens(2);
    // There are tokens for both days. Day 71 still takes one and gives level 2; day 72 must take
    // none.
    for (const int day : {71, 72}) {
        go(day, 6);
        fleets().OpenFleets();
        fleets().ImproveFleet(0);
        fleets().ImproveFleetToken();
        fleets().CloseImproveFleet();
    }
    EXPECT_EQ(career->fleets[0].Contract, 2);
    EXPECT_EQ(career->currentTokens, 1);
}

TEST_F(FleetsTest, TheTenthLevelIsTheLast) {
    setLevels(9, 10);
    const FleetLevel next = fleets().nextLevels()[0];
    EXPECT_EQ(next.vehicles, QList({4, 4, 0, 1, 0, 2}));
    EXPECT_EQ(QList({next.recovery, next.fatigue, next.satisfaction}), QList({10, 25, 25}));
    EXPECT_EQ(next.cost, "30 k");
    // Level 0 stands for no further level, and asking to improve such a line doesn't open the
    // panel.
    EXPECT_EQ(fleets().nextLevels()[1].level, 0);
    fleets().ImproveFleet(1);
    EXPECT_FALSE(fleets().panel()->isOpen());
}

}  // namespace
