/*
 * Checks the rules around a team's race day: roles and their locks, contentment with a role,
 * bonuses, the average a rider reaches today and the suggested line-up. Most tests send a table of
 * cases through one function. For roles, lineUpOf() builds the riders, proposeRoles() or
 * suggestRoles() gives the orders, and rolesOf() reduces these to numbers that can be compared
 * with the table.
 */
#include "race_day.h"
#include "random.h"
#include "skills.h"
#include "stage_bonus.h"
#include "stage_roles.h"

#include <gtest/gtest.h>

#include <set>

namespace {

// The order of the fields matters, as the tables fill them by position: {3, 70, 50} has speciality
// 3, average 70 and sprint 50.
struct Rider {
    int speciality;
    float average;
    float sprint;
};

/// Riders with the codes 1, 2, 3 …
QList<RiderItem> lineUpOf(const QList<Rider>& riders) {
    QList<RiderItem> lineUp;
    for (const Rider& rider : riders) {
        RiderItem item;
        // The size before the append plus one, so codes follow the order of the list and none is
        // 0.
        item.RiderCode = static_cast<int>(lineUp.size()) + 1;
        item.Spec = rider.speciality;
        item.Average = rider.average;
        item.Stats.Sprint = rider.sprint;
        lineUp.append(item);
    }
    return lineUp;
}

std::vector<int> rolesOf(const QList<RiderOrders>& orders) {
    std::vector<int> roles;
    for (const RiderOrders& rider : orders) roles.push_back(static_cast<int>(rider.role));
    return roles;
}

/// 1 leader, 2 sprinter, 3 domestique, 4 free, 5 lead-out
TEST(StageRoles, ProposalFollowsSpecialitiesThenSprintAndAverage) {
    // The roles stand in the order of the riders. In the second case the rider with speciality 2
    // leads with an average of 65, although others have 82 and 92. In the third, two have
    // speciality 2 and the 81 beats the 73 that stands first. In the fifth, two share the best
    // sprint of 60: the one with average 71 becomes sprinter, the one with 70 his lead-out.
    const struct {
        const char* name;
        QList<Rider> riders;
        std::vector<int> roles;
    } cases[] = {
        {"one of each in a team of five",
         {{3, 70, 50}, {7, 72, 90}, {7, 71, 80}, {4, 75, 40}, {5, 60, 30}},
         {1, 2, 5, 4, 3}},
        {"a leader for grand tours leads everywhere, wherever he stands",
         {{3, 82, 50}, {7, 92, 90}, {7, 71, 80}, {2, 65, 40}, {5, 60, 30}},
         {4, 2, 5, 1, 3}},
        {"the best of them, however the line-up is sorted",
         {{2, 73, 50}, {7, 92, 90}, {7, 71, 80}, {2, 81, 40}, {5, 60, 30}},
         {4, 2, 5, 1, 3}},
        {"without one, the best for shorter races",
         {{3, 65, 50}, {7, 92, 90}, {7, 71, 80}, {3, 64, 40}, {5, 60, 30}},
         {1, 2, 5, 4, 3}},
        {"without either, the best average leads; of equal sprinters, the better average comes first",
         {{4, 70, 60}, {4, 71, 60}, {4, 80, 10}, {4, 60, 20}, {4, 65, 30}},
         {5, 2, 1, 3, 4}},
        {"eight riders have two for most roles",
         {{2, 80, 10},
          {7, 79, 95},
          {7, 78, 90},
          {4, 77, 20},
          {4, 60, 30},
          {4, 76, 80},
          {4, 75, 70},
          {4, 74, 60}},
         {1, 2, 5, 4, 3, 5, 3, 4}},
        {"two who are left of a team", {{7, 70, 90}, {2, 60, 10}}, {2, 1}},
    };
    for (const auto& [name, riders, roles] : cases) {
        EXPECT_EQ(rolesOf(proposeRoles(lineUpOf(riders))), roles) << name;
    }
}

/// In contracts, 1 is a domestique, 2 a grand tour leader, 4 a sprinter, 5 a classics leader and 6 free.
TEST(StageRoles, SuggestionLetsThoseHelpWhoDoNotMind) {
    const QList<Rider> eight = {{2, 80, 10}, {7, 79, 95}, {7, 78, 90}, {4, 77, 20},
                                {4, 60, 30}, {4, 76, 80}, {4, 75, 70}, {4, 74, 60}};
    // In the second case riders 3 and 7, with contracts 6 and 5, were proposed as lead-out and
    // domestique. They ride freely instead, and riders 4 and 8, who have contract 1 and were to be
    // free, take over the two jobs. In the third nobody is left to do so, and these roles stay
    // empty.
    const struct {
        const char* name;
        std::vector<int> contracts, roles;
    } cases[] = {
        {"as proposed if nobody minds", {2, 4, 1, 1, 1, 1, 1, 1}, {1, 2, 5, 4, 3, 5, 3, 4}},
        {"two domestiques take over from two who mind", {2, 4, 6, 1, 1, 1, 5, 1}, {1, 2, 4, 5, 3, 5, 4, 3}},
        {"nobody helps against his will", {2, 4, 6, 6, 6, 6, 6, 6}, {1, 2, 4, 4, 4, 4, 4, 4}},
    };
    for (const auto& [name, contracts, roles] : cases) {
        QList<RiderItem> lineUp = lineUpOf(eight);
        // The index is not checked, so each case must list as many contracts as there are riders,
        // eight.
        for (qsizetype i = 0; i < lineUp.size(); ++i) lineUp[i].Contract.Role = contracts[i];
        EXPECT_EQ(rolesOf(suggestRoles(lineUp, 5)), roles) << name;
    }
}

TEST(StageRoles, LeaderAndSprinterAreOneEachAndLeadOutsThreeAtMost) {
    QList<RiderOrders> orders;
    // Riders 1 to 6 in turn: a leader, a sprinter, three lead-outs and a free rider. Rider 6 is
    // the one who asks for roles that others hold.
    for (const int role : {1, 2, 5, 5, 5, 4}) {
        orders.append(
            {.riderCode = static_cast<int>(orders.size()) + 1, .role = static_cast<StageRole>(role)});
    }
    EXPECT_EQ(lockOf(StageRole::leader, 6, orders).holder, 1);
    EXPECT_FALSE(lockOf(StageRole::leader, 1, orders).isLocked) << "has it";
    EXPECT_TRUE(lockOf(StageRole::launcher, 6, orders).isLocked);
    EXPECT_FALSE(lockOf(StageRole::launcher, 4, orders).isLocked) << "is one of the three";
    EXPECT_FALSE(lockOf(StageRole::domestique, 6, orders).isLocked);
    // The lock is worked out from the orders as they are now; once rider 2 gives up the role,
    // nobody holds it and it is open to rider 6.
    orders[1].role = StageRole::leader;
    EXPECT_FALSE(lockOf(StageRole::sprinter, 6, orders).isLocked) << "the sprinter leads now";
}

/// Whoever does what his contract says is content with it.
TEST(StageRoles, SatisfactionDependsOnTheContractAndTheRace) {
    // The length of the race matters as well as the contract: a leader with contract 5 gains 1 in
    // a race of one stage but 0.5 in one of two, and a domestique with contract 3 loses 1 over 5
    // stages but 0.5 over 12. Without a role or with contract 0 nothing changes.
    const struct {
        StageRole role;
        int contract, stages;
        float change;
    } cases[] = {
        {StageRole::domestique, 1, 5, 0},
        {StageRole::launcher, 1, 1, 0},
        {StageRole::domestique, 3, 12, -0.5F},
        {StageRole::domestique, 3, 5, -1},
        {StageRole::leader, 2, 12, 1},
        {StageRole::leader, 3, 1, 0.5F},
        {StageRole::leader, 5, 1, 1},
        {StageRole::leader, 5, 2, 0.5F},
        {StageRole::sprinter, 4, 1, 1},
        {StageRole::freeRider, 2, 12, -0.5F},
        {StageRole::freeRider, 6, 5, 0},
        {StageRole::domestique, 0, 5, 0},
        {StageRole::none, 2, 5, 0},
    };
    for (const auto& [role, contract, stages, change] : cases) {
        // Exact comparison works here, since halves and whole numbers have no rounding error as
        // floats.
        EXPECT_EQ(satisfactionWith(role, contract, stages), change)
            << "role " << static_cast<int>(role) << ", contract " << contract << ", stages " << stages;
    }
}

TEST(StageBonuses, RaiseOneThingTo100AtMost) {
    // The array has one type for all four values, so the number of the bonus is a float too and is
    // cast back for the call. Bonus 6 adds 1.5 to a sprint of 50, bonuses 1 and 7 end at 100, and
    // 0 and 8 leave everything as it was.
    for (const auto& [bonus, highMountains, sprint, condition] : std::initializer_list<std::array<float, 4>>{
             {0, 98, 50, 95}, {1, 100, 50, 95}, {6, 98, 51.5F, 95}, {7, 98, 50, 100}, {8, 98, 50, 95}}) {
        // A new rider for each case, otherwise the bonuses would add up.
        RiderItem rider;
        rider.Stats.AltaMontana = 98;
        rider.Stats.Sprint = 50;
        rider.Status.Condition = 95;
        applyBonus(static_cast<int>(bonus), rider);
        EXPECT_EQ(rider.Stats.AltaMontana, highMountains) << bonus;
        EXPECT_EQ(rider.Stats.Sprint, sprint) << bonus;
        EXPECT_EQ(rider.Status.Condition, condition) << bonus;
    }
    // Given as 7 and 2, they come back as 2 and 7: bonusTexts() sorts by number, and storedBonus()
    // reads the number from the text again.
    const auto [first, second] = bonusTexts({7, 2});
    EXPECT_EQ(std::pair(storedBonus(first), storedBonus(second)), std::pair(2, 7));
    EXPECT_EQ(storedBonus(""), 0);
}

TEST(RaceDay, FormTirednessAndMoraleChangeTheAverage) {
    // Morale 100, form 80 and tiredness 0 leave an average of 70 as it is. Form 100 lifts it by 5
    // percent to 73.5 even with tiredness 50, while tiredness 150 at form 80 costs a tenth and
    // gives 63.
    const struct {
        float average, morale;
        int form, tiredness;
        double today;
    } cases[] = {
        {70, 100, 100, 50, 73.5}, {74.6F, 50, 60, 90, 61.23}, {70, 100, 80, 150, 63}, {70, 100, 80, 0, 70}};
    for (const auto& [average, morale, form, tiredness, today] : cases) {
        RiderItem rider;
        rider.Average = average;
        rider.Status.Morale = morale;
        // The index is the day that is passed to raceDayAverage(); values stored for another day
        // would not be found.
        rider.Status.FormArray[3] = form;
        rider.Status.TirednessArray[3] = tiredness;
        EXPECT_NEAR(raceDayAverage(rider, 3), today, 0.01);
    }
}

TEST(RaceDay, SuggestedRidersCoverTheStages) {
    QList<RiderItem> riders;
    // Odd codes get a sprint and even ones a mountain value of 90 minus the code, so 1 has 89, 2
    // has 88 and 3 has 87. Within each kind, the lower code is the better rider.
    for (int code = 1; code <= 6; ++code) {
        RiderItem rider;
        rider.RiderCode = code;
        rider.Average = 70;
        rider.Status.Morale = 100;
        rider.Status.FormArray.fill(80);
        (code % 2 ? rider.Stats.Sprint : rider.Stats.AltaMontana) = 90 - static_cast<float>(code);
        riders.append(rider);
    }
    riders[0].Status.Morale = 0;  // the best sprinter, but not today
    const FullRaceItem race{.StageProfiles = "424"};
    // The expected order fits a turn through the stages: sprinter 3 for the first 4, climber 2 for
    // the 2, sprinter 5 for the second 4, then sprinter 1 in spite of his morale. The order is
    // part of the check.
    EXPECT_EQ(suggestLineUp(riders, race, 0, 4), (QList{3, 2, 5, 1}));
    // More places than riders give a shorter list, without repeats to fill it up.
    EXPECT_EQ(suggestLineUp(riders, race, 0, 8).size(), 6);
}

TEST(RaceDay, AnAllRounderIsNotLeftAtHomeForOneGoodSkill) {
    const auto rider = [](int code, float skill, float sprint) {
        RiderItem item;
        item.RiderCode = code;
        item.Average = skill;
        // Each entry points to a field of the stats, so a skill added to the table is filled here
        // too. The sprint has to follow, or the loop could overwrite it.
        for (const Skill& each : skills) item.Stats.*each.value = skill;
        item.Stats.Sprint = sprint;
        return item;
    };
    // The first is 3 points better in the sprint but 15 worse in the rest, and the single place
    // goes to the second.
    const QList<RiderItem> riders = {rider(1, 52, 70), rider(2, 67, 67)};
    EXPECT_EQ(suggestLineUp(riders, {.StageProfiles = "4"}, 0, 1), QList{2});
}

TEST(StageBonuses, TwoDifferentOnesSuitTheStage) {
    // For each type of stage, the bonus that comes first in every draw and the ones that may join
    // it. A 0 means that the type has no fixed one.
    const std::map<int, std::pair<int, std::set<int>>> bonuses = {{1, {0, {1, 2, 5, 7}}},
                                                                  {2, {1, {5, 7}}},
                                                                  {3, {4, {1, 2, 5, 6, 7}}},
                                                                  {4, {2, {6, 7}}},
                                                                  {5, {3, {2, 7}}}};
    SeededRandom random(5);
    // drawBonuses() takes no source of chance as a parameter, so the seeded one is set up around
    // the loop.
    const RandomScope scope(random);
    for (const auto& [type, wanted] : bonuses) {
        const auto& [always, others] = wanted;
        std::set<int> drawn;
        for (int i = 0; i < 60; ++i) {
            const QList<int> two = drawBonuses(type);
            ASSERT_EQ(two.size(), 2);
            ASSERT_NE(two[0], two[1]);
            // A fixed bonus is left out of the set. With 0 as the wanted one, both numbers are
            // collected, as no bonus drawn is 0.
            if (two[0] != always) drawn.insert(two[0]);
            drawn.insert(two[1]);
        }
        // Equality works both ways: nothing unsuitable was drawn, and each suitable bonus turned
        // up at least once in the 60 draws. With fewer draws a rare one could be missed.
        EXPECT_EQ(drawn, others) << "type " << type;
        if (always) {
            EXPECT_EQ(drawBonuses(type)[0], always);
        }
    }
    // The text begins with the number, and the section up to the first dash cuts it out.
    EXPECT_EQ(bonusTexts({5, 2})[0].section('-', 0, 0), "2") << "in the order of their numbers";
    EXPECT_EQ(bonusTexts({5, 2})[1].section('-', 0, 0), "5");
    EXPECT_EQ(bonusTexts({7})[1], "");
}

}  // namespace
