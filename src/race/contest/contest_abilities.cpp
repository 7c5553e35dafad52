#include "contest_abilities.h"

#include "slopes.h"

void setOlderAbilities(RoadRiderItem& rider, const RiderDay& day, bool isHigh) {
    const auto& [skills, bike, mechanic, shape] = day;
    const SlopeSkills own{
        .skills = skills, .bike = bike, .endurance = 0.1F * (skills.Resistencia + skills.Recuperacion)};
    const std::array levels = {own.steeplyDown(), own.down(),     own.level(),
                               own.slightlyUp(),  own.up(isHigh), own.steeplyUp(isHigh)};
    for (int slope = 0; slope < std::ssize(levels); ++slope) {
        rider.SpeedsMS[slope] = classSpeed(levels[slope] / 100 * mechanic * shape, slope);
    }
    // The steepest climbs show twice in what shape he is.
    constexpr int steepest = 6;
    rider.SpeedsMS[steepest] = classSpeed(levels.back() / 100 * mechanic * shape * shape, steepest);

    const float punch = 0.3F * skills.Explosividad;
    rider.ExploStat = skills.Explosividad;
    rider.MountMult = (0.2F * own.mountain + 0.3F * mechanic * own.hills + 0.2F * own.sprint + punch) * shape;
    rider.SprintMult = (0.8F * own.sprint + 0.1F * mechanic * own.flat + 0.1F * skills.Explosividad) * shape;
    rider.LaunchMult = (0.4F * own.sprint + 0.3F * own.flat + punch) * shape;
}
