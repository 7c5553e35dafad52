/*
 * Checks how the skills, traits and ratings of seniors and youths are drawn. ScriptedRandom fixes
 * the first draws and counts them all, so those tests pin exact results and also the order and
 * number of draws. SeededRandom serves where many riders are made and only limits are checked. In
 * both cases a RandomScope must be in place before the drawing starts.
 */
#include "rider_attributes.h"

#include "random.h"
#include "skills.h"

#include <gtest/gtest.h>

namespace {

using Values = std::vector<int>;

RiderItem newRider(int speciality, int age = 25) {
    RiderItem rider;
    rider.Spec = speciality;
    rider.Age = age;
    return rider;
}

// Goes through two pointers to members: field picks value or potential in a Skill, and that in
// turn picks the float in the stats. The results stand in the order of skills, with fractions cut
// off.
Values valuesOf(const StatItem& stats, float StatItem::*Skill::*field) {
    Values values;
    for (const Skill& skill : skills) values.push_back(static_cast<int>(stats.*(skill.*field)));
    return values;
}

TEST(RiderAttributes, ASeniorIsDrawnInAFixedOrder) {
    // The first end of every range; medium mountain (90 to 86) runs backwards.
    ScriptedRandom random({0, 80, 80, 90});
    const RandomScope scope(random);
    RiderItem rider = newRider(3);
    drawSeniorAttributes(rider, 0, 0);
    // Only four draws are scripted, and ScriptedRandom supplies the rest. One draw more or less
    // changes what later ones mean, so the number itself is checked.
    EXPECT_EQ(random.draws(), 41);
    EXPECT_EQ(valuesOf(rider.Stats, &Skill::value), (Values{75, 75, 85, 70, 75, 65, 50, 65, 50, 50}));
    EXPECT_EQ(rider.Contract.Role, 3);
    EXPECT_EQ(rider.EstimatedAverage, 82);
    EXPECT_EQ(rider.Average, 69);
    EXPECT_EQ(rider.AveragePot, 73);
    EXPECT_EQ(rider.Stats.Lealtad, 0);
}

TEST(RiderAttributes, SkillsStayInTheRangesOfTheirSpeciality) {
    SeededRandom random(7);
    const RandomScope scope(random);
    std::set<int> roles;
    // With 300 riders each possible role should turn up, which the comparison of the whole set at
    // the end needs.
    for (int i = 0; i < 300; ++i) {
        RiderItem rider = newRider(1);
        drawSeniorAttributes(rider, 0, 0);
        roles.insert(rider.Contract.Role);
        for (const Skill& skill : skills) {
            const float value = rider.Stats.*skill.value;
            const float potential = rider.Stats.*skill.potential;
            EXPECT_GE(value, 50);
            EXPECT_LE(value, potential);
            EXPECT_LE(potential, 96);
        }
        EXPECT_LE(rider.Stats.AltaMontana, 59);
        EXPECT_GE(rider.Stats.Contra, 84);
    }
    // Equality demands that all four roles were drawn and no other.
    EXPECT_EQ(roles, (std::set{1, 2, 3, 6}));
}

TEST(RiderAttributes, ABonusEndsAtTheTop) {
    SeededRandom random(7);
    const RandomScope scope(random);
    RiderItem rider = newRider(9);
    // A bonus of 45 would lift the skills over the top: potentials stop at 100 and values at 95.
    drawSeniorAttributes(rider, 0, 45);
    EXPECT_EQ(valuesOf(rider.Stats, &Skill::potential), Values(10, 100));
    EXPECT_EQ(valuesOf(rider.Stats, &Skill::value), Values(10, 95));
}

TEST(RiderAttributes, AYouthIsAsGoodAsHisAge) {
    ScriptedRandom random;
    const RandomScope scope(random);
    RiderItem rider = newRider(8, 16);
    // Set beforehand to show that drawing a youth leaves the role alone, while a senior gets one
    // drawn.
    rider.Contract.Role = 5;
    drawYouthAttributes(rider, 2, 3);
    EXPECT_EQ(random.draws(), 52);
    // Base 50: 20 or 25 or 30 or 10, and the bonus. Potentials of the three skills of attackers lie between
    // what they can reach with half the bonus (67) and 70.
    EXPECT_EQ(valuesOf(rider.Stats, &Skill::value), (Values{23, 23, 28, 28, 23, 23, 23, 33, 13, 33}));
    EXPECT_EQ(valuesOf(rider.Stats, &Skill::potential), (Values{60, 55, 70, 70, 55, 55, 55, 65, 55, 70}));
    EXPECT_EQ(rider.Contract.Role, 5);
    for (const auto trait : traits) EXPECT_EQ(rider.Stats.*trait, 1);
}

TEST(RiderAttributes, ThreeTraitsAreDrawnTwice) {
    // The numbers vary, so that a trait which took a neighbour's draw would show.
    ScriptedRandom random({1, 2, 3, 4, 1, 1, 1, 2, 3, 4, 1, 2});
    const RandomScope scope(random);
    StatItem stats;
    drawTraits(stats);
    EXPECT_EQ(stats.Enfermedad, 4);
    EXPECT_EQ(stats.Frio, 2);
    EXPECT_EQ(stats.Lealtad, 3);
    EXPECT_EQ(stats.Lesion, 4);
    EXPECT_EQ(stats.Profesionalidad, 2);
}

TEST(RiderAttributes, WithoutASpecialityNothingIsDrawn) {
    ScriptedRandom random;
    const RandomScope scope(random);
    // There are no ranges for speciality 12. The call still goes through, and skills and average
    // can then be below zero.
    RiderItem rider = newRider(12);
    drawSeniorAttributes(rider, 0, 5);
    EXPECT_EQ(random.draws(), 0);
    EXPECT_EQ(valuesOf(rider.Stats, &Skill::value), (Values{-5, -5, -5, 0, -5, -5, 0, -5, -5, -5}));
    EXPECT_EQ(rider.Contract.Role, 1);
    EXPECT_EQ(rider.Average, -4);
    EXPECT_EQ(rider.AveragePot, 0);
}

}  // namespace
