#include "team_cars.h"

#include "picture_math.h"

#include <algorithm>

namespace {

/// Towards the finish of a time trial the car lets its rider go, from 0 to 1, and drops out of the picture.
float letsGo(float toFinish) { return smoothStep(85, 25, toFinish); }

}  // namespace

std::vector<TeamCar> teamCarsBehind(const std::vector<DrawnRider>& riders, bool isTimeTrial, float finish) {
    struct Convoy {
        float behind, side;  // units from the last rider of the group, and to the right
        float free;          // units behind him without a rider
        float lastBefore;    // units before the finish where cars leave the road
    };
    constexpr Convoy roadRace{34, 0.6F, 45, 150}, timeTrial{6.8F, -2.1F, 14, 20};
    const Convoy& convoy = isTimeTrial ? timeTrial : roadRace;
    constexpr float growing = 5;  // units of free road, and of road before the finish
    std::vector<TeamCar> cars;
    for (size_t first = 0, next = 0; first < riders.size(); first = next) {
        // Whose car it is falls to one of them by lot, and stays the same for as long as he rides there.
        const auto lot = [](const DrawnRider& rider) { return chanceAt(rider.code, 180); };
        const DrawnRider* owner = &riders[first];
        for (next = first + 1;
             next < riders.size() && riders[next].along - riders[next - 1].along < convoy.free; ++next)
            if (lot(riders[next]) < lot(*owner)) owner = &riders[next];
        constexpr float outOfSight = 25, roadside = -1.5F;  // units further back, and to the right
        const float gone = isTimeTrial ? letsGo(finish - riders[first].along) : 0;
        const float along = riders[first].along - convoy.behind - outOfSight * gone;
        const float free = first == 0 ? 1e9F : riders[first].along - riders[first - 1].along;
        const float size = smoothStep(convoy.free, convoy.free + growing, free - outOfSight * gone) *
                           smoothStep(convoy.lastBefore, convoy.lastBefore + growing, finish - along);
        if (size > 0) cars.push_back({along, convoy.side + roadside * gone, owner->kit, size});
    }
    return cars;
}
