#include "point_contest.h"

#include "contest_field.h"
#include "slopes.h"
#include "stage_plan.h"
#include "stage_points.h"

#include <algorithm>

namespace {

/// Each team's best man for it goes for it, and its lead-out riders help him. On the way to the finish, the
/// player may have named others for sprints or climbs.
void giveParts(std::vector<Contestant>& riders, bool forSprinters, bool isFinish) {
    const auto worth = [&](const Contestant& one) {  // compared within a team; the player sees the speeds
        const RoadRiderItem& rider = *one.rider;
        const bool isNamed = !isFinish && (forSprinters ? rider.stratPoints : rider.stratMountain);
        return std::pair(isNamed, rider.isPlayer ? one.speed
                                  : forSprinters ? rider.SprintMult
                                                 : rider.MountMult);
    };
    QHash<int, Contestant*> best;  // by team
    for (Contestant& one : riders) {
        Contestant*& chosen = best[one.rider->teamID];
        if (!chosen || worth(one) > worth(*chosen)) chosen = &one;
        if (one.rider->Role == static_cast<int>(StageRole::launcher)) one.part = ContestPart::leadsOut;
    }
    for (Contestant* one : best) one->part = ContestPart::goesForIt;
}

}  // namespace

const Contestant* PointContest::find(int riderCode) const {
    const auto found =
        std::ranges::find(riders, riderCode, [](const Contestant& one) { return one.rider->riderID; });
    return found == riders.end() ? nullptr : &*found;
}

bool PointContest::isChosen() const {
    return std::ranges::any_of(riders, [](const Contestant& one) {
        return one.rider->isPlayer && one.part == ContestPart::goesForIt;
    });
}

PointContest contestOf(const ContestField& race, int group, std::vector<RoadRiderItem*> riders, int point) {
    const RoadPointItem& place = race.points[point];
    const bool forSprinters = PointType::isForSprinters(place.type);
    const int percent = race.stage.stageData[place.pointInDB - 1].Slope, slope = slopeClass(percent);
    PointContest contest{.point = point, .group = group, .line = race.lineOf(point), .slope = percent};
    for (RoadRiderItem* rider : riders) {
        constexpr float leadOutShare = 0.03F;  // of the best speed there is
        contest.riders.push_back({.rider = rider,
                                  .speed = race.rules.contestSpeed(*rider, slope, forSprinters),
                                  .lead = classSpeed(leadOutShare * rider->LaunchMult / 100, slope)});
    }
    std::ranges::stable_sort(contest.riders, std::greater(), &Contestant::speed);
    giveParts(contest.riders, forSprinters, race.isFinish(point));
    return contest;
}

float speedOf(const PointContest& contest, const Contestant& rider) {
    float speed = rider.speed;
    for (const Contestant& other : contest.riders) {
        if (other.part == ContestPart::leadsOut && other.rider->teamID == rider.rider->teamID)
            speed += other.lead;
    }
    return speed;
}
