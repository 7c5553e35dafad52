/*
 * Checks individual training from its weights over ten skills, through the efficiency worked out
 * for a rider, to the gains that are drawn and written back. Training changes the rider it is
 * given, so each case starts from a fresh climber.
 */
#include "individual_training.h"
#include "random.h"

#include <gtest/gtest.h>

namespace {

/// A climber of 22 years with room to grow in the mountains.
RiderItem climber() {
    RiderItem rider;
    rider.Age = 22;
    rider.Spec = 4;
    StatItem& stats = rider.Stats;
    stats.MediaMontana = 60, stats.MediaMontanaPot = 80;
    stats.AltaMontana = 70, stats.AltaMontanaPot = 75;
    stats.Descenso = 50, stats.DescensoPot = 80;
    stats.Recuperacion = 60, stats.RecuperacionPot = 60;
    return rider;
}

TEST(IndividualTrainingTest, EachTrainingWorksOnFourSkillsOnOneMostOfAll) {
    for (int training = 1; training <= individualTrainings; ++training) {
        std::array<int, 10> weights = trainingWeights(training);
        // Sorted from the greatest down, the weights compare equal whichever skills a training
        // favours.
        std::sort(weights.rbegin(), weights.rend());
        EXPECT_EQ(weights, (std::array{4, 3, 2, 1, 0, 0, 0, 0, 0, 0})) << training;
    }
}

TEST(IndividualTrainingTest, EfficiencyComesOfAgeSpecialityAndRoomToGrow) {
    const TrainingEfficiency mountains = efficiencyOf(climber(), 1);
    EXPECT_NEAR(mountains.age, 70, 0.01);
    EXPECT_NEAR(mountains.speciality, 90, 0.01);
    EXPECT_NEAR(mountains.potential, 70.83, 0.01);
    // The plain mean of the three parts: (70 + 90 + 70.83) / 3 = 76.94.
    EXPECT_NEAR(mountains.mean(), 76.94, 0.01);

    RiderItem old = climber();
    old.Age = 38;
    // Potentials of 40 lie below all four present skills, so there is no room to grow; age and
    // potential then both stop at 5 instead of falling to zero.
    for (float StatItem::*potential : {&StatItem::MediaMontanaPot, &StatItem::AltaMontanaPot,
                                       &StatItem::DescensoPot, &StatItem::RecuperacionPot}) {
        old.Stats.*potential = 40;
    }
    EXPECT_EQ(efficiencyOf(old, 1).age, 5);
    EXPECT_EQ(efficiencyOf(old, 1).potential, 5);
}

TEST(IndividualTrainingTest, GainsDependOnTheDayAndStopAtAHundred) {
    // The gain is proportional to the draw: 0.2315 / 0.98 and 0.2504 / 1.06 both come to about
    // 0.2362. Each of the four skills takes a draw of its own.
    for (const auto& [luck, gain] : {std::pair{0.98, 0.2315}, {1.06, 0.2504}}) {
        ScriptedRandom days({luck, luck, luck, luck});
        const RandomScope scope(days);
        RiderItem rider = climber();
        const QList<SkillGain> gains = trainRider(rider, 1);
        ASSERT_EQ(gains.size(), 4);
        EXPECT_EQ(days.draws(), 4);
        EXPECT_NEAR(gains[0].gain, gain, 0.0001);
        EXPECT_NEAR(rider.Stats.MediaMontana, 60 + gain, 0.0001);
        EXPECT_GT(rider.Average, 0);
    }
    RiderItem best = climber();
    best.Stats.MediaMontana = 99.95F;
    best.Stats.MediaMontanaPot = 100;
    // Only 0.05 is left up to 100, yet the reported gain is larger: the skill is capped, the
    // returned gain is not cut to match.
    EXPECT_GT(trainRider(best, 1)[0].gain, 0.05F);
    EXPECT_EQ(best.Stats.MediaMontana, 100);
}

}  // namespace
