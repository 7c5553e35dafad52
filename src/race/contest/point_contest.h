#pragma once

#include "road_state.h"

struct ContestField;

/// What a rider does when his group comes to a sprint, a climb or the finish.
enum class ContestPart : quint8 { inBunch, goesForIt, leadsOut };

/// A rider of a group that fights for a point.
struct Contestant {
    RoadRiderItem* rider = nullptr;
    float speed = 0;  ///< m/s with which he goes for it alone
    float lead = 0;   ///< m/s that he adds to the speed of the one whom he leads out
    ContestPart part = ContestPart::inBunch;
};

/// A group that fights for a point. Each team sends one man; others may lead him out, but then have no chance
/// of their own.
struct PointContest {
    int point = 0;   ///< of the race
    int group = 0;   ///< its number when it began
    float line = 0;  ///< m from the start
    /// In percent, of the last 500 m before it; behind a summit the road leads down.
    int slope = 0;
    std::vector<Contestant> riders;  ///< the fastest there first

    std::vector<RoadRiderItem*> runners = {};  ///< on their way to the line

    const Contestant* find(int riderCode) const;
    /// Whether one of the player's riders goes for it.
    bool isChosen() const;
};

/// Riders of a group before a point, with the parts that each team would give them.
PointContest contestOf(const ContestField& race, int group, std::vector<RoadRiderItem*> riders, int point);
/// How fast a rider goes for the line with those who lead him out, in m/s.
float speedOf(const PointContest& contest, const Contestant& rider);
