/*
 * Looks up names by code and checks the gaps too: a missing country or team gives an empty text,
 * and so does a database that can't be opened.
 */
#include "name_lookups.h"

#include "small_world.h"

#include <gtest/gtest.h>

TEST(NameLookups, GiveNamesAndNothingForWhatIsNotThere) {
    SmallWorld world;
    InWorld<NameLookups> names(world);
    // With no rows yet the list is empty, not an error.
    EXPECT_TRUE(names.GetSimpleCountryData(world.db).isEmpty());
    world.add("Countries", {{"CountryCode", 12}, {"Name", "Belgium"}, {"Continent", 2}});
    world.add("Region", {{"RegionCode", 3}, {"Name", "Flanders"}});
    const int team = world.addTeam({});

    EXPECT_EQ(names.GetSimpleCountryData(world.db).at(0).Continent, 2);
    EXPECT_EQ(names.NombreNacion(world.db, 12), "Belgium");
    EXPECT_EQ(names.NombreNacion(world.db, 13), "");
    EXPECT_EQ(names.NombreRegion(world.db, 3), "Flanders");
    EXPECT_EQ(names.ObtenerNombreEquipo(world.db, team), "Team");
    EXPECT_EQ(names.ObtenerAbrEquipo(world.db, team), "TEA");
    EXPECT_EQ(names.ObtenerAbrEquipo(world.db, 1000), "");
    EXPECT_EQ(names.NombreNacion("URI=file:/nowhere/x.DB", 12), "");

    using Names = std::array<QString, 2>;
    EXPECT_EQ(names.GetNombreManager(world.db), (Names{"Eva", "Soler"}));
    // Without a row for the manager two fixed words take the place of the names, so callers don't
    // get empty ones.
    world.run("DELETE FROM UserData");
    EXPECT_EQ(names.GetNombreManager(world.db), (Names{"Manager", "ManagerSurname"}));
}
