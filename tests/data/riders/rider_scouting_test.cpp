/*
 * Checks the scouting marks kept in the Scouted column of each rider, how the operations move them
 * on, and which riders count as known to a team. What a mark means depends on the front end, so
 * the last test asks the same question under both.
 */
#include "rider_scouting.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

TEST(RiderScouting, PassesFromUnderWayToDone) {
    SmallWorld world;
    for (const int code : {1, 2, 3}) world.addRider({.code = code});
    InWorld<RiderScouting> scouting(world);
    const auto marks = [&] { return world.text("SELECT group_concat(Scouted) FROM Rider"); };

    // With code 0 and false, Ojear only asks who is being scouted; 0 means nobody. With true it
    // starts on the given rider and marks him 2.
    EXPECT_EQ(scouting.Ojear(world.db, 0, false), 0);
    EXPECT_TRUE(scouting.ScoutRider(world.db, 1));
    // A code without a rider still succeeds, because an UPDATE that matches no row is no error.
    EXPECT_TRUE(scouting.ScoutRider(world.db, 99));
    EXPECT_EQ(scouting.Ojear(world.db, 2, true), 2);
    EXPECT_EQ(marks(), "1,2,0");
    EXPECT_EQ(scouting.Ojear(world.db, 0, false), 2);
    EXPECT_TRUE(scouting.AddRiderToPortfolio(world.db, 1));
    // Rider 1 goes from 1 to 2, and rider 2, who was under way, from 2 to 3.
    EXPECT_EQ(marks(), "2,3,0");

    world.run("DROP TABLE Rider");
    const LogCapture log;
    EXPECT_FALSE(scouting.ScoutRider(world.db, 1));
    // The same missing table is reported in two ways: ScoutRider returns false, Ojear throws.
    EXPECT_THROW(scouting.Ojear(world.db, 1, true), Failure);
}

TEST(RiderScouting, FindsWhoWasScouted) {
    SmallWorld world;
    world.addRider({.average = 71.5, .surname = "Abad"});
    world.run("UPDATE Rider SET Scouted = 3, Points = 9");
    for (const int scout : {6, 6, 7}) world.add("ScoutedRiders", {{"ScoutCode", scout}});

    InWorld<RiderScouting> scouting(world);
    const RiderItem rider = scouting.ObtenerOjeoCiclista(world.db, 3);
    EXPECT_EQ(rider.Surname, "Abad");
    EXPECT_EQ(rider.Average, 71.5F);
    EXPECT_EQ(rider.Scouted, 3);
    // The second argument is the mark looked for, not a rider code; nobody has mark 2.
    EXPECT_EQ(scouting.ObtenerOjeoCiclista(world.db, 2).RiderCode, 0);
    EXPECT_EQ(scouting.ObtenerOjeos(world.db, 6).size(), 2);
}

/// At headquarters, 2 is the mark of a scout who is still on his way.
TEST(RiderScouting, IsKnownWhoWasScoutedOrRidesForThePlayer) {
    SmallWorld world;
    for (const int code : {0, 1, 2, 3, 4}) world.addRider({.code = code + 10, .team = code == 4 ? 7 : 8});
    // Riders 10 to 13 get marks 0 to 3. Rider 14 gets none, so only his team can make him known.
    world.run("UPDATE Rider SET Scouted = RiderCode - 10 WHERE RiderCode < 14");
    Connection connection(world.db);
    setFrontEnd(connection, FrontEnd::manager);
    EXPECT_EQ(knownRiders(connection, 7), (QSet{11, 12, 13, 14}));
    setFrontEnd(connection, FrontEnd::hub);
    // Rider 12 has mark 2, which counts for the manager but not for the hub.
    EXPECT_EQ(knownRiders(connection, 7), (QSet{11, 13, 14}));
    // Rider 10 has mark 0 and rides elsewhere; the agreement with team 7 is enough to make him
    // known.
    world.add("RiderFutureContract", {{"RiderCode", 10}, {"NewTeam", 7}});
    EXPECT_EQ(knownRiders(connection, 7), (QSet{10, 11, 13, 14}));
}
