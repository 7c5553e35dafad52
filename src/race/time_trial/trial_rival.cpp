/*
 * Simulates a whole time trial for one rider, second by second, without a course or a picture. The
 * effort is drawn once and turned into a speed by the slope he is on; the distance covered costs
 * condition. His time, splits and remaining condition are written to the rider, so a second call
 * would start from what the first one left.
 */
#include "trial_rival.h"

#include "random.h"
#include "slopes.h"

#include <algorithm>

namespace {

// Ends the loop even for a rider who hardly moves.
constexpr int slowestRide = 12 * 3600;
constexpr float exhaustedEffort = 0.9F;
constexpr float easyEffort = 0.9F;

/// The longer the stage, the less he can give all the way.
float effortOfTheDay(float length) {
    Random& random = Random::source();
    if (length > 20) return static_cast<float>(random.real(0.93, 0.96));
    if (length > 12) return static_cast<float>(random.real(0.95, 0.97));
    if (length > 5) return static_cast<float>(random.real(0.98, 1));
    return static_cast<float>(random.real(0.99, 1.05));
}

// The slope plays no part: effort 0.9 costs 1 point per km, 0.95 costs 1.125.
float rivalsCostPerKm(float effort) { return (effort - 0.5F) * 2.5F; }

}  // namespace

void rideAsRival(TrialRider& rider, const QList<RaceItem>& road, float fatigueBonus) {
    // The first point is at 0 m: 41 points of 500 m make 20 km, which isn't above 20 and so draws
    // from 0.95 to 0.97.
    const auto finish = static_cast<float>((road.size() - 1) * pointLength);
    float effort = rider.fullEffort ? effortOfTheDay(finish / 1000) : easyEffort;
    float position = rider.Position;
    float speed = 0;  // m/s
    int time = 0;
    rider.splits = {0};
    while (time < slowestRide) {
        ++time;
        const float before = position;
        position += speed;
        while (position >= static_cast<float>(rider.splits.size() * pointLength)) {
            const float beyond = position - static_cast<float>(rider.splits.size() * pointLength);
            // Goes back from the full second to the moment he passed the point: 4 m beyond it at
            // 16 m/s after 100 s gives 99.75 s.
            rider.splits.push_back(static_cast<float>(time) - beyond / speed);
        }
        // Must come before the road is read, which keeps the index below the last point.
        if (position >= finish) break;

        const int slope = slopeClass(road[static_cast<qsizetype>(position) / pointLength].Slope);
        speed = effort * classSpeed(rider.Multipliers[slope], slope);
        rider.Condition -=
            fatigueBonus * rivalsCostPerKm(effort) * rider.Tirednessmult * (position - before) / 1000;
        if (rider.Condition < 0) {
            rider.Condition = 0;
            // Stays so to the finish; for a rider without full effort it changes nothing, as he
            // rides at 0.9 anyway.
            effort = exhaustedEffort;
        }
    }
    rider.TotalTime = time + Random::source().between(0, 4);
    // What he has lost on the way, he has lost bit by bit.
    const float share = static_cast<float>(rider.TotalTime) / rider.splits.back();
    // Makes the last split equal TotalTime: with 1499.5 s at the line and a total of 1503 s, each
    // split grows by about 0.23 percent.
    for (float& split : rider.splits) split *= share;
}
