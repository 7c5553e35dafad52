/*
 * Checks the factor that a mechanic gives his team, read from a small database, and the qualities
 * of a bike with its research added.
 */
#include "team_support.h"
#include "race_bike.h"
#include "small_world.h"
#include "sqlite_control.h"

#include <gtest/gtest.h>

namespace {

/// Half a percent for each ten points of rating above 50; race bikes can be a mechanic's speciality.
TEST(TeamSupport, AMechanicAddsUpToAFewPercent) {
    SmallWorld world;
    SQLiteControl data;
    data.paths[0] = world.db;
    struct Case {
        int rating, speciality, degree;
        float factor;
    };
    // 90 is four tens above 50: 4 * 0.5 % = 2 %, or 1.02. Speciality 2 at degree 3 adds another
    // 1.5 %, speciality 1 nothing.
    for (const auto& [rating, speciality, degree, factor] :
         {Case{50, 0, 0, 1}, {90, 0, 0, 1.02F}, {90, 1, 3, 1.02F}, {90, 2, 3, 1.035F}}) {
        const int mechanic = world.add(
            "Mechanic", {{"Media", rating}, {"Spec", speciality}, {"SpecAbility", degree}, {"Jugador", 1}});
        QList<RaceTeamItem> teams = {{.TeamCode = 3}, {.TeamCode = 4, .Mechanic = mechanic}};
        EXPECT_FLOAT_EQ(supportOf(data, teams, 4, {}).mechanic, factor) << rating << ' ' << speciality;
        EXPECT_FLOAT_EQ(supportOf(data, teams, 3, {}).mechanic, 1) << "he travels with others";
    }
}

TEST(TeamSupport, ABikesResearchAddsToItsOwnQualities) {
    // Each quality gets a different amount, so two mixed up would show. Without the research this
    // bike has 90, 90, 85, 85 and 90.
    const SelectedBike bike =
        raceBike({.Code = 2, .Montana = 1, .Llano = 2, .Contra = 3, .Paves = 4, .Sprint = 5});
    EXPECT_EQ((std::array{bike.Montana, bike.Llano, bike.Contra, bike.Paves, bike.Sprint}),
              (std::array{91, 92, 88, 89, 95}));
}

}  // namespace
