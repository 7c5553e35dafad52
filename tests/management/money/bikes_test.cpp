/*
 * Checks how a team gets its bikes from a maker and how single bikes are improved with tokens or
 * videos. An improvement takes three steps in order: open a bike, choose an ability, pay. After
 * each attempt the tests compare the bike, the tokens and the day's account for fleet and
 * material, above all where a repeated or late press must cost nothing.
 */
#include "bike_makers_screen.h"
#include "bikes_screen.h"
#include "money_case.h"

namespace {

class BikesTest : public MoneyCase {
protected:
    BikesScreen& bikes() { return career->screen<BikesScreen>(); }
    BikeMakersScreen& makers() { return career->screen<BikeMakersScreen>(); }

    /// Grade and abilities of a bike: mountain, flat, time trial, cobbles, sprint.
    QList<int> bike(int code) {
        // Codes count from 1, the list from 0.
        const BikeItem& bike = career->myBikes.at(code - 1);
        return {bike.Gama, bike.Montana, bike.Llano, bike.Contra, bike.Paves, bike.Sprint};
    }
    void improve(int code, int row) {
        bikes().OpenBikeImprove(code);
        bikes().SwitchImprovingAbilitie(row);
        bikes().ImproveBikeToken();
    }
};

TEST_F(BikesTest, ASeasonWithoutBikesBeginsWithTheChoiceOfAMaker) {
    // No bike is under contract any more, and the first day then has to open the choice of a
    // maker.
    run("UPDATE Bike SET Contract = 0");
    go(1, 6);
    ASSERT_TRUE(makers().panel()->isOpen());
    makers().HireProvider(99);  // isn't on offer
    EXPECT_TRUE(career->myBikes.isEmpty());

    // Fixed numbers take the place of chance, so the three bikes below come out the same in every
    // run. Declared before the scope that uses it, so that it outlives it.
    ScriptedRandom chance({2, 5, 9});
    const RandomScope scope(chance);
    makers().FillHireMaterial();
    makers().HireProvider(5);
    EXPECT_FALSE(makers().panel()->isOpen());
    ASSERT_EQ(career->myBikes.size(), 3);
    EXPECT_EQ(bike(1), QList({1, 0, 10, 0, 0, 0}));
    EXPECT_EQ(bike(2), QList({1, 12, 0, 0, 0, 0}));
    EXPECT_EQ(bike(3), QList({1, 0, 0, 10, 0, 0}));
    makers().HireProvider(2);  // a second tap while the panel closes
    // The bikes still carry the number of the maker hired first.
    EXPECT_EQ(career->myBikes[0].ImageCode, 5);

    // The same day again, now with bikes: the panel stays shut.
    go(1, 6);
    EXPECT_FALSE(makers().panel()->isOpen());
}

TEST_F(BikesTest, AnImprovementCostsATokenAndRaisesTheDailyCost) {
    setTokens(2);
    const QList<int> before = bike(2);
    const int cost = today(Account::fleetAndMaterial);
    bikes().OpenMaterial();
    EXPECT_EQ(bikes().property("stepCost"), "500");
    improve(2, 2);
    // One improvement raises two things: the grade, here to 2, and the chosen ability, here flat
    // by 2 points. The others keep their values.
    EXPECT_EQ(bike(2), QList({2, before[1], before[2] + 2, 0, 0, 0}));
    // Costs are booked as negative amounts, so 500 more a day lowers the account.
    EXPECT_EQ(today(Account::fleetAndMaterial), cost - 500);
    EXPECT_EQ(career->currentTokens, 1);
    bikes().ImproveBikeToken();  // a second tap while the dialog closes
    EXPECT_EQ(career->currentTokens, 1);

    bikes().OpenBikeImprove(1);
    bikes().ImproveBikeToken();  // nothing chosen
    bikes().SwitchImprovingAbilitie(0);
    bikes().SwitchImprovingAbilitie(0);  // chosen and left again
    bikes().ImproveBikeToken();
    EXPECT_EQ(bike(1)[0], 1);
    bikes().SwitchImprovingAbilitie(0);
    setTokens(0);
    bikes().ImproveBikeToken();
    EXPECT_EQ(bike(1)[0], 1);
    // The choice outlives the attempt without tokens, and the video pays for it.
    bikes().ImproveBikeAd();
    engine.advance(5);
    EXPECT_EQ(bike(1)[0], 2);
}

TEST_F(BikesTest, AfterTheLastRaceNobodyPaysForABikeThatGoesBack) {
    setTokens(1);
    // The bikes go back after this day, so neither the grade nor the token may change.
    go(72, 6);
    bikes().OpenMaterial();
    improve(2, 2);
    EXPECT_EQ(bike(2)[0], 1);
    EXPECT_EQ(career->currentTokens, 1);
}

TEST_F(BikesTest, NothingIsPaidForABikeAtTheHighestGrade) {
    run("UPDATE Bike SET Gama = 5");
    go(2, 6);
    setTokens(9);
    // Grade 6 is the highest. The first call reaches it from 5 and takes one token, the second
    // must leave the other 8 alone.
    improve(3, 0);
    improve(3, 0);
    EXPECT_EQ(bike(3)[0], 6);
    EXPECT_EQ(career->currentTokens, 8);
}

}  // namespace
