#pragma once

#include "live_road_race.h"
#include "random.h"
#include "road_field.h"
#include "stage_plan.h"

#include <gtest/gtest.h>

/// A flat stage of 20 km with riders who are all alike: each can ride at 10 m/s, whatever the slope. They are
/// of the player's team, so nobody decides for them.
inline RoadStage plainStage(int riders, int slope = 0) {
    RoadStage stage;
    stage.fullRace = {.RaceCode = 1, .Stages = 1, .StageProfiles = "4"};
    stage.stage = 1;
    stage.type = StageType::flat;
    for (int point = 0; point <= 40; ++point) {
        stage.stageData.append({.Km = static_cast<float>(point) / 2, .Slope = slope, .Type = -1});
    }
    stage.stageData.last().Type = 2;
    for (int number = 1; number <= riders; ++number) {
        RoadRiderItem& rider = stage.riders.emplace_back();
        rider.riderID = number;
        rider.teamID = 1;
        rider.isPlayer = true;
        rider.SpeedsMS.fill(10);
        rider.SprintMult = 70;
        rider.Condition = 100;
        rider.ExploStat = 70;
    }
    return stage;
}

/// Such a stage in the middle of the race. The riders stand where a test puts them.
class RoadCase : public testing::Test {
protected:
    /// Puts riders 1, 2, 3 … at these waypoints, 24 of which are a kilometre.
    RoadField raceAt(const std::vector<int>& waypoints, int slope = 0) {
        RoadStage stage = plainStage(static_cast<int>(waypoints.size()), slope);
        course.emplace(stage.stageData, chance);
        for (std::size_t i = 0; i < waypoints.size(); ++i) {
            RoadRiderItem& rider = stage.riders[i];
            rider.road.waypoint = waypoints[i];
            rider.road.speed = rider.nextSpeed = 10;
            rider.lastVirtualPos = rider.prevVirtualPos = rider.road.metres = waypoints[i] * 1000 / 24;
        }
        return RoadField(std::move(stage), *course, chance);
    }
    static void tick(RoadField& race) {
        takeOrders(race);
        formGroups(race);
        setGroupSpeeds(race);
        setEfforts(race);
    }
    static RoadRiderItem& rider(RoadField& race, int number) { return race.stage.riders[number - 1]; }

    SeededRandom chance{7};
    std::optional<Course> course;
};
