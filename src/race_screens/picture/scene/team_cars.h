#pragma once

#include "rider_motion.h"

/// A car that follows riders of its team.
struct TeamCar {
    float along = 0, side = 0;  ///< units, as on `RoadLine`
    int kit = 0;
    float size = 1;  ///< it grows and shrinks where it comes and goes
};

/// One behind each group in a road race, or behind each rider in a time trial, where the road behind them is
/// free. `riders` go from the last one to the head.
std::vector<TeamCar> teamCarsBehind(const std::vector<DrawnRider>& riders, bool isTimeTrial, float finish);
