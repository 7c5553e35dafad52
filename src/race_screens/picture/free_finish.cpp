/*
 * Lets riders roll on behind the finish, from a place and speed kept here for each, until they are
 * out of sight.
 */
#include "free_finish.h"

#include <algorithm>

void FreeFinish::advance(std::vector<PictureRider>& riders, float line, float end, float seconds) {
    constexpr float braking = 0.6F;  // of what he is too fast, each second
    constexpr float calm = 3.5F;     // units a second
    std::erase_if(riders, [&](PictureRider& rider) {
        if (rider.place.along <= line) {
            rolling_.erase(rider.code);
            return false;
        }
        // The race's own place and speed count only at the first call behind the line; later calls
        // go on from the kept ones.
        Rolling& now = rolling_.try_emplace(rider.code, rider.place.along, rider.speed).first->second;
        // From 13.5 units a second, 0.1 s takes away 0.06 of the 10 too many and leaves 12.9. The
        // limit of 1 keeps long steps from braking below `calm`.
        now.speed += (calm - now.speed) * std::min(1.0F, braking * seconds);
        now.along += now.speed * seconds;
        rider.place.along = now.along;
        rider.speed = now.speed;
        if (rider.stance == RiderStance::standing) rider.stance = RiderStance::riding;
        return now.along > end;
    });
}
