/*
 * Checks the numbers that decide how much a training brings: factors for potential, age and
 * trainers, and the gain of the three kinds of training. It also pins down what happens outside
 * the tables. Looking up a skill by an unknown type gives zeros or an empty name, while ages,
 * trainers and specialities without an entry throw.
 */
#include "training.h"

#include "random.h"

#include <gtest/gtest.h>

namespace {

const Training rules;

TEST(Training, AgeAndPotentialSlowTheGainDown) {
    struct Case {
        float current;
        float max;
        float effect;
    };
    // The share of the potential counts, not the skill alone: 84 of 80 is 105 % and gets the 0.25
    // of 100 of 100. A new band begins exactly at 80, 95 and 120.
    for (const auto& [current, max, effect] :
         {Case{79.9F, 100, 1.5F}, Case{80, 100, 1.3F}, Case{94.9F, 100, 1}, Case{95, 100, 0.85F},
          Case{100, 100, 0.25F}, Case{109, 100, 0.1F}, Case{119, 100, 0.05F}, Case{120, 100, 0.01F},
          Case{84, 80, 0.25F}}) {  // 105 %, but for single precision
        EXPECT_EQ(rules.Potential(current, max), effect) << current;
    }
    EXPECT_EQ(rules.AgeMultiplier(16), 1.5F);
    EXPECT_EQ(rules.AgeMultiplier(35), 0.1F);
    EXPECT_EQ(rules.AgeMultiplier(40), 0.05F);
    EXPECT_FLOAT_EQ(rules.IndividualTrain(0, 0, 50, 100, 0.1F, 23), 0.15F);
    EXPECT_FLOAT_EQ(rules.EtapaTrain(0, 0, 50, 100, 0.1F, 23), 0.05F);
    // 0.1 gives 0.15 alone and a third of it, 0.05, in a stage. With 3 the gain is cut to 0.2
    // before it is divided by three.
    EXPECT_FLOAT_EQ(rules.EtapaTrain(0, 0, 50, 100, 3, 23), 0.2F / 3);
}

TEST(Training, ACampIsPartlyLuck) {
    // The draws are used up in this order and count as hundredths: 4 adds 0.04 to the 0.15 of a
    // day, and five days make 0.95.
    ScriptedRandom luck({4, -3, 0});
    const RandomScope scope(luck);
    EXPECT_FLOAT_EQ(rules.StageTrain(0, 0, 50, 100, 0.1F, 23, 5), (0.04F + 0.15F) * 5);
    // The -3 would turn 0.015 into a loss of 0.015, so the bad luck is left out.
    EXPECT_FLOAT_EQ(rules.StageTrain(0, 0, 50, 100, 0.01F, 23, 5), 0.015F * 5);  // never a loss
    EXPECT_EQ(rules.StageTrain(0, 0, 50, 100, 0.1F, 23, 0), 0);
}

TEST(Training, EachTypeHasItsSkill) {
    RiderItem rider;
    rider.Stats.AltaMontana = 73.25F;
    rider.Stats.AltaMontanaPot = 80;
    // The value, its potential and the part of the value behind the point.
    EXPECT_EQ(rules.ReturnAbilitie(2, rider), (std::array{73.25F, 80.0F, 0.25F}));
    // This call numbers the skills one higher than the others: 3 is the skill they know as 2, and
    // 0 is already outside.
    EXPECT_EQ(rules.ValoresAtributoPotencia(3, rider), (std::array{73.25F, 80.0F}));
    EXPECT_EQ(rules.ObtenerNombreEntrenamiento(2), "txtHighMountain");
    EXPECT_EQ(rules.ReturnAbilitie(10, rider), (std::array<float, 3>{}));
    EXPECT_EQ(rules.ValoresAtributoPotencia(0, rider), (std::array<float, 2>{}));
    EXPECT_EQ(rules.ObtenerNombreEntrenamiento(-1), "");
}

TEST(Training, TrainersKnowEightSpecialities) {
    EXPECT_EQ(rules.repercusionEntrenador(0, 0), 1.0F);
    EXPECT_EQ(rules.repercusionEntrenador(1, 5), 0.6F);
    EXPECT_EQ(rules.repercusionEntrenador(5, 8), 0.6F);  // classics, not cobbles
    EXPECT_EQ(rules.repercusionEntrenador(7, 4), 1.0F);
}

TEST(Training, WhatNoTableHasThrows) {
    // The table of ages begins at 16, which the first test still reads.
    EXPECT_ANY_THROW(rules.AgeMultiplier(15));
    EXPECT_ANY_THROW(rules.IndividualTrain(9, 0, 50, 100, 0.1F, 23));
    EXPECT_ANY_THROW(rules.IndividualTrain(0, 10, 50, 100, 0.1F, 23));
    EXPECT_ANY_THROW(rules.repercusionEntrenador(8, 0));
    EXPECT_ANY_THROW(rules.repercusionEntrenador(-1, 0));
}

}  // namespace
