/*
 * Turns a rider's skills, bike, mechanic and shape into a speed for each slope class and into his
 * multipliers for climbing, sprinting and leading out.
 */
#include "older_abilities.h"

#include "slopes.h"

void setOlderAbilities(RoadRiderItem& rider, const RiderDay& day, bool isHigh) {
    const auto& [skills, bike, mechanic, shape] = day;
    const float high = skills.AltaMontana * bike.mountain;
    const float hills = skills.MediaMontana * bike.mountain;
    const float flat = skills.Llano * bike.flat;
    const float descent = skills.Descenso * bike.mountain;
    const float sprint = skills.Sprint * bike.sprint;
    const float endurance = 0.1F * (skills.Resistencia + skills.Recuperacion);
    // `isHigh` spreads the climbers further apart: a `high` of 80 adds 48 instead of 50 in the
    // fifth class and 60 instead of 58 in the sixth, while one of 50 adds 30 instead of 35 and
    // 37.5 instead of 40.
    const std::array levels = {
        // by slope class, in percent
        30 + 0.6F * descent + 0.1F * skills.Explosividad,
        30 + 0.5F * descent + 0.2F * flat,
        20 + 0.5F * flat + 0.1F * skills.Paves * bike.cobbles + 0.2F * skills.Resistencia,
        20 + 0.5F * flat + 0.2F * high + 0.1F * skills.Resistencia,
        endurance + 0.2F * hills + (isHigh ? 0.6F * high : 10 + 0.5F * high),
        endurance + 0.1F * hills + (isHigh ? 0.75F * high : 10 + 0.6F * high),
    };
    for (int slope = 0; slope < std::ssize(levels); ++slope) {
        rider.SpeedsMS[slope] = classSpeed(levels[slope] / 100 * mechanic * shape, slope);
    }
    // The steepest climbs show twice in what shape he is.
    constexpr int steepest = 6;
    // There is no level of its own for this class: it takes the last one, with shape squared, so
    // 0.9 counts as 0.81.
    rider.SpeedsMS[steepest] = classSpeed(levels.back() / 100 * mechanic * shape * shape, steepest);

    const float punch = 0.3F * skills.Explosividad;
    rider.ExploStat = skills.Explosividad;
    rider.MountMult = (0.2F * high + 0.3F * mechanic * hills + 0.2F * sprint + punch) * shape;
    rider.SprintMult = (0.8F * sprint + 0.1F * mechanic * flat + 0.1F * skills.Explosividad) * shape;
    rider.LaunchMult = (0.4F * sprint + 0.3F * flat + punch) * shape;
}
