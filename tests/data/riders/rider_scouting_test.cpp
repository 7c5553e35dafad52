#include "rider_scouting.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

TEST(RiderScouting, PassesFromUnderWayToDone) {
    SmallWorld world;
    for (const int code : {1, 2, 3}) world.addRider({.code = code});
    InWorld<RiderScouting> scouting(world);
    const auto marks = [&] { return world.text("SELECT group_concat(Scouted) FROM Rider"); };

    EXPECT_EQ(scouting.Ojear(world.db, 0, false), 0);
    EXPECT_TRUE(scouting.ScoutRider(world.db, 1));
    EXPECT_TRUE(scouting.ScoutRider(world.db, 99));
    EXPECT_EQ(scouting.Ojear(world.db, 2, true), 2);
    EXPECT_EQ(marks(), "1,2,0");
    EXPECT_EQ(scouting.Ojear(world.db, 0, false), 2);
    EXPECT_TRUE(scouting.AddRiderToPortfolio(world.db, 1));
    EXPECT_EQ(marks(), "2,3,0");

    world.run("DROP TABLE Rider");
    const LogCapture log;
    EXPECT_FALSE(scouting.ScoutRider(world.db, 1));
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
    EXPECT_EQ(scouting.ObtenerOjeoCiclista(world.db, 2).RiderCode, 0);
    EXPECT_EQ(scouting.ObtenerOjeos(world.db, 6).size(), 2);
}
