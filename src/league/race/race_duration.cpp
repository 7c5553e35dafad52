/*
 * Estimates how long an online stage takes from its length, its type and the speed of the race
 * clock.
 */
#include "race_duration.h"

#include "stage_type.h"

#include <algorithm>
#include <cmath>

int roadRaceSpeed(int km) {
    constexpr int kmForEach = 8;
    return std::max(usualSpeed, km / kmForEach);
}

int usualMinutes(int km, int stageType) {
    const auto minutes = [](double km, double kmPerHour, int speed) { return 60 * km / kmPerHour / speed; };
    if (stageType == StageType::timeTrial)
        return 1 + static_cast<int>(std::ceil(minutes(km, 40, timeTrialSpeed)));
    const double pace = stageType == StageType::highMountains ? 28 : 32;  // km/h
    constexpr int finale = 10;                                            // km
    constexpr int attacksAndResult = 6;
    const double all =
        minutes(km - finale, pace, roadRaceSpeed(km)) + minutes(finale, pace, finaleSpeed) + attacksAndResult;
    // Rounds to 5 minutes: 200 km at pace 32 and speed 25 give 14.25 + 3.75 + 6 = 24, so 25.
    return 5 * static_cast<int>(std::lround(all / 5));
}
