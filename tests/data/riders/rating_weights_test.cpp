/*
 * Checks that a rider's rating is the same to the last bit whether it is summed in C++ or by the
 * SQL expression, and that potentials are weighted like the skills themselves.
 */
#include "rating_weights.h"

#include "rider_records.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

StatItem allSkills(float value) {
    StatItem stats;
    stats.Resistencia = stats.Recuperacion = stats.MediaMontana = stats.Llano = stats.Contra = value;
    stats.AltaMontana = stats.Paves = stats.Descenso = stats.Sprint = stats.Explosividad = value;
    return stats;
}

}  // namespace

// Callers cut the rating to a whole number, so the last bit of the sum decides.
TEST(RatingWeights, AddUpInAFixedOrder) {
    struct Case {
        int speciality;
        float skill;
        int cut;
    };
    // In exact arithmetic ten equal skills would rate as the skill itself, but the floating-point
    // sum can land just below it: 38 is cut to 37 for speciality 9 and stays 38 for speciality 5.
    for (const auto& [speciality, skill, cut] :
         {Case{9, 38, 37}, Case{5, 38, 38}, Case{8, 66, 65}, Case{9, 33, 32}, Case{1, 70, 70}}) {
        EXPECT_EQ(static_cast<int>(ratingOf(allSkills(skill), speciality)), cut)
            << speciality << ' ' << skill;
    }
    StatItem climber = allSkills(50);
    climber.AltaMontana = 54;
    EXPECT_EQ(static_cast<int>(ratingOf(climber, 4)), 51);
}

TEST(RatingWeights, PotentialsCountAlikeAndSqlAgrees) {
    SmallWorld world;
    const int rider = world.addRider({.skill = 38});
    for (int speciality = 1; speciality <= 9; ++speciality) {
        StatItem stats;
        stats.SprintPot = 10;
        StatItem now;
        now.Sprint = 10;
        EXPECT_EQ(potentialRatingOf(stats, speciality), ratingOf(now, speciality));
        // Exact equality holds only while the SQL adds up to the very same floating-point value,
        // so a change to the order of the sum belongs in both places.
        EXPECT_EQ(world.real("SELECT " + ratingSql(speciality) +
                             " FROM RiderStats WHERE RiderCode = " + QString::number(rider)),
                  ratingOf(allSkills(38), speciality));
    }
    // Specialities run from 1 to 9; any code path that passes 10 gets an exception, not a rating
    // of zero.
    EXPECT_THROW(ratingOf({}, 10), Failure);
}
