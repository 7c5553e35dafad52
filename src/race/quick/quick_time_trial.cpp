// A time trial in one go: everybody rides alone, and the times make the result.

#include "quick_stage.h"
#include "random.h"
#include "slopes.h"

#include <algorithm>

namespace {

constexpr int slowestRide = 12 * 3600;

int rideAlone(const RaceRiderItem& rider, const QList<RaceItem>& road) {
    const float effort = trialEffort(rider);
    std::array<float, 7> speeds;
    for (int slope = 0; slope < std::ssize(speeds); ++slope) {
        speeds[slope] = classSpeed(0.55F * rider.TT + 0.45F * effort * rider.Multipliers[slope], slope);
    }
    float position = rider.Position;
    float speed = 0;
    int time = 0;
    while (time < slowestRide) {
        position += speed;
        ++time;
        const auto point = static_cast<qsizetype>(position / pointLength);
        if (point >= road.size()) break;
        speed = speeds[slopeClass(road[point].Slope)];
    }
    return time + Random::source().below(5);
}

}  // namespace

float trialEffort(const RaceRiderItem& rider) {
    constexpr int flatOut = 1;
    return !rider.isPlayer || rider.Role == flatOut ? 1 : 0.9F;
}

QList<RaceRiderItem> rideTimeTrial(const QuickStage& stage) {
    QList<RaceRiderItem> finished = stage.raceRiders;
    for (RaceRiderItem& rider : finished) rider.TotalTime = rideAlone(rider, stage.stageData);
    std::stable_sort(finished.begin(), finished.end(), [](const auto& first, const auto& second) {
        return first.TotalTime < second.TotalTime;
    });
    return finished;
}
