#include "road_deeds.h"

#include <algorithm>
#include <array>
#include <cmath>

const RoadDeed& roadDeed(RoadDeed::Kind kind) {
    static constexpr RoadDeed deeds[] = {
        {RoadDeed::rides, "", "txtDeedRides"},
        {RoadDeed::finished, "sports_score", "txtDeedFinished"},
        {RoadDeed::spent, "battery_alert", "txtDeedSpent"},
        {RoadDeed::attacks, "local_fire_department", "txtDeedAttacks"},
        {RoadDeed::answers, "redo", "txtDeedAnswers"},
        {RoadDeed::pulls, "air", "txtDeedPulls"},
        {RoadDeed::holdsGap, "timer", "txtDeedHolds"},
        {RoadDeed::fallsBack, "", "txtDeedFallsBack"},
        {RoadDeed::covers, "shield", "txtDeedCovers"},
        {RoadDeed::sprints, "bolt", "txtDeedSprints"},
    };
    return *std::ranges::find(deeds, kind, &RoadDeed::kind);
}

int effortStep(float effort) {
    constexpr std::array steps = {70, 80, 90};
    const auto found = std::ranges::find(steps, static_cast<int>(std::lround(effort * 100)));
    return static_cast<int>(found - steps.begin());
}

#include "moc_road_deeds.cpp"
