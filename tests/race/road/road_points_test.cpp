/*
 * Checks what riders get at a line (points, mountain points, times and gaps) and when riders
 * decide on an attack themselves. A test places riders, lets formGroups or tick sort them into
 * groups where times matter, sets race.time by hand and calls crossLine in the order of arrival.
 * That order counts, since points go by place and times are shared within a group. The attack
 * tests call BratisIA directly and look at what it leaves in incomingOrder.
 */
#include "road_case.h"
#include "road_tactics.h"
#include "stage_points.h"

namespace {

TEST_F(RoadCase, TheFirstAtASprintTakeItsPoints) {
    RoadStage stage = plainStage(16);
    // Set before the course and the race are built from the stage.
    stage.stageData[20].Type = PointType::sprint;
    const Course road(stage.stageData, chance);
    RoadField race(stage, road, chance);
    QList<int> told;
    race.onMessage = [&](const RoadMessage& message) {
        if (message.pointType == PointType::sprint) told.append(message.riderCode);
    };
    // Highest number first, so that points given by number instead of by arrival would show.
    // Sixteen riders for fifteen scores leave rider 1 with none.
    for (int number = 16; number >= 1; --number) crossLine(race, rider(race, number));
    EXPECT_EQ(rider(race, 16).Points, 20);
    EXPECT_EQ(rider(race, 15).Points, 17);
    EXPECT_EQ(rider(race, 2).Points, 1);
    EXPECT_EQ(rider(race, 1).Points, 0) << "there are points for fifteen";
    EXPECT_EQ(told, QList{16});
}

TEST_F(RoadCase, ASummitFinishCountsForPointsAndMountain) {
    RoadStage stage = plainStage(3);
    // The two types are added into one value, so this single line has to give both kinds of
    // points.
    stage.stageData.last().Type = PointType::atSummit + PointType::firstCategory;
    const Course road(stage.stageData, chance);
    RoadField race(stage, road, chance);
    formGroups(race);
    race.time = 5000;
    crossLine(race, rider(race, 2));
    race.time = 5004;
    crossLine(race, rider(race, 1));
    EXPECT_EQ(rider(race, 2).Points, 30);
    EXPECT_EQ(rider(race, 2).MountainPoints, 10);
    EXPECT_EQ(rider(race, 2).currentOrder, RoadOrder::firstAcross);
    EXPECT_EQ(rider(race, 1).MountainPoints, 8);
    EXPECT_EQ(rider(race, 1).TotalTime, 5000) << "the time of his group";
    EXPECT_EQ(rider(race, 3).currentOrder, RoadOrder::rollingIn);
}

TEST_F(RoadCase, TheGapsOfGroupsThatAreInAreThoseAtTheLine) {
    RoadField race = raceAt({481, 463});
    formGroups(race);
    race.time = 9000;
    crossLine(race, rider(race, 1));
    // The gap must come from the two crossings, 9047 - 9000 = 47, and not from the 18 waypoints
    // that lay between them on the road.
    race.time = 9047;
    crossLine(race, rider(race, 2));
    EXPECT_EQ(race.finishedGroups.back().TimeFromFirst, 47);
}

TEST_F(RoadCase, WhoIsOvertakenWhileHeRollsInHasTheTimeOfThoseBeforeHim) {
    RoadField race = raceAt({481, 480, 463});
    formGroups(race);
    race.time = 9000;
    crossLine(race, rider(race, 1));
    race.time = 9040;
    crossLine(race, rider(race, 3));
    race.time = 9042;
    // He started one waypoint behind rider 1, yet gets neither 9000 nor his own 9042: rider 3 came
    // in before him at 9040.
    crossLine(race, rider(race, 2));
    EXPECT_EQ(rider(race, 2).TotalTime, 9040);
    EXPECT_EQ(rider(race, 3).TotalTime, 9040);
}

TEST_F(RoadCase, ALeaderAttacksIfHeIsFreshAndLucky) {
    struct Case {
        float explosiveness;
        int draw;  // of a thousand
        bool attacks;
    };
    // With explosiveness 65 a draw of 49 attacks and 50 doesn't, so the chance is 50 in a
    // thousand. At 60 even a draw of 0 is no help.
    for (const auto& [explosiveness, draw, attacks] : {Case{65, 49, true}, {65, 50, false}, {60, 0, false}}) {
        RoadField race = raceAt({250, 250});  // 10.4 km
        RoadRiderItem& leader = rider(race, 1);
        leader.Role = static_cast<int>(StageRole::leader);
        leader.LeaderPos = 2;
        leader.TotalTime = 1000;
        leader.Explosiveness = explosiveness;
        formGroups(race);
        ScriptedRandom luck({static_cast<double>(draw)});
        // A second field on the same stage takes its draws from the script. The decision is made
        // in this one, so myBotZone and the groups are set here too.
        RoadField scripted(race.stage, *course, luck);
        scripted.tacticsOf(rider(scripted, 1)).myBotZone = 3;
        formGroups(scripted);
        BratisIA(scripted, rider(scripted, 1)).decide();
        EXPECT_EQ(rider(scripted, 1).incomingOrder == RoadOrder::attack, attacks)
            << explosiveness << ", draw " << draw;
    }
}

TEST_F(RoadCase, AShortStretchOfCobblesInvitesToAttack) {
    constexpr int asphalt = 0, cobbles = 20;
    for (const int surface : {asphalt, cobbles}) {
        RoadField race = raceAt({240, 240});
        RoadRiderItem& first = rider(race, 1);
        // One entry of stageData covers 500 of position: 10400 would fall into entry 20. No other
        // entry is changed, which keeps the stretch short.
        race.stage.stageData[first.lastVirtualPos / 500].Extra1 = surface;
        first.Role = static_cast<int>(StageRole::sprinter);
        first.Explosiveness = 100;
        race.tacticsOf(first).currentOrder = RoadTactics::Aggresive;
        formGroups(race);
        BratisIA(race, first).decide();
        EXPECT_EQ(first.incomingOrder == RoadOrder::attack, surface == cobbles) << surface;
    }
}

/// A sprint can bring riders past the group before theirs.
TEST_F(RoadCase, WhoIsCaughtOnTheLineBelongsToThoseWhoCaughtHim) {
    RoadField race = raceAt({460, 440, 420});
    tick(race);
    ASSERT_EQ(race.groups.size(), 3);
    race.time = 9000;
    crossLine(race, rider(race, 2));
    tick(race);
    EXPECT_TRUE(race.groups[0].Finished);
    // Rider 2 has passed the group of rider 1, who now belongs to his. currentGroup counts from
    // one, where the index into groups counts from zero.
    EXPECT_EQ(race.groups[0].Riders, 2);
    EXPECT_EQ(rider(race, 1).currentGroup, 1);
    EXPECT_EQ(rider(race, 3).currentGroup, 2);
    race.time = 9003;
    crossLine(race, rider(race, 1));
    EXPECT_EQ(rider(race, 1).TotalTime, 9000);
}

}  // namespace
