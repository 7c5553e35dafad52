// How fast each group rides, and what effort that takes of whom.

#include "bunch.h"
#include "contest_field.h"
#include "random.h"
#include "slopes.h"

#include <algorithm>

namespace {

constexpr float spentEffort = 0.7F;  // all that an exhausted rider has left

/// Without an order to pull, everybody rides along.
void settle(RoadRiderItem& rider) {
    if (isPulling(rider) || isAttacking(rider)) return;
    rider.orderedEffort = groupEffort;
    if (rider.currentOrder == RoadOrder::exhausted) rider.maxEffort = spentEffort;
}

/// Keeps pace with the head of the race, and a little more or less while the gap isn't what he was told.
float effortToHold(const RoadRiderItem& rider, const RoadGroupItem& group, const RoadGroupItem& first) {
    constexpr float offset = 300;  // s for each unit of effort
    const float pace = (first.BaseSpeed + first.ExtraSpeed) / classSpeed(1, first.ZoneMult);
    const auto tooFar = static_cast<float>(group.TimeFromFirst - rider.TimeToMantain);  // s
    return pace * classSpeed(1, group.ZoneMult) / rider.SpeedsMS[group.ZoneMult] +
           std::clamp(tooFar / offset, -0.1F, 0.15F);
}

/// The computer's teams chase riders who take turns with all there is, and whoever is alone by his effort.
float effortToChase(const ContestField& race, const RoadRiderItem& rider, const RoadGroupItem& group,
                    const RoadGroupItem& first) {
    constexpr int tolerance = 120;  // s
    if (first.ExtraSpeed > 0) return 1;
    const RoadRiderItem& alone = *race.order[first.firstInOrder];
    const float change = group.TimeFromFirst > rider.TimeToMantain + tolerance   ? 0.06F
                         : group.TimeFromFirst < rider.TimeToMantain - tolerance ? -0.05F
                                                                                 : 0;
    return change + alone.currentEffort * alone.SpeedsMS[group.ZoneMult] / rider.SpeedsMS[group.ZoneMult];
}

void holdGap(const ContestField& race, RoadRiderItem& rider, const RoadGroupItem& group) {
    const RoadGroupItem& first = *std::ranges::find(race.groups, false, &RoadGroupItem::Finished);
    const float effort =
        rider.isPlayer ? effortToHold(rider, group, first) : effortToChase(race, rider, group, first);
    rider.orderedEffort = std::clamp(effort, groupEffort, 1.F);
}

/// What each of those who take turns saves, as a share of his effort.
float relaySaving(int takers, int slopeClass) {
    const int shelter = WearReduction[slopeClass];
    return static_cast<float>(shelter - shelter / takers) / 100;
}

float shelterAt(int place, int slopeClass) {
    constexpr int inFront = 5;
    return static_cast<float>((place <= inFront ? WearReduction : WearReductionGroup)[slopeClass]) / 100;
}

/// Lets one group ride: its head sets the speed, the others follow as well as they can.
class GroupRide {
public:
    GroupRide(ContestField& race, RoadGroupItem& group)
        : race_(race), group_(group), riders_(race.ridersOf(group)), zone_(group.ZoneMult) {}

    void ride() {
        const auto head =
            std::ranges::find_if_not(riders_, [](const RoadRiderItem* rider) { return isAttacking(*rider); });
        if (head == riders_.end()) {  // nobody but an attack, which rides by itself
            group_.BaseSpeed = riders_.front()->nextSpeed;
            return;
        }
        isPulling(**head) ? pull(**head) : lead(**head);
        const RoadRiderItem* ahead = *head;
        for (RoadRiderItem* rider : riders_) {
            if (rider == *head || isAttacking(*rider)) continue;
            follow(*rider, *ahead);
            ahead = rider;
        }
        reachFinishInTime();
    }

private:
    float full(const RoadRiderItem& rider) const { return rider.SpeedsMS[zone_]; }

    void lead(RoadRiderItem& head) {
        settle(head);
        head.PosInGroup = place_ = 1;
        head.currentEffort = std::min(head.maxEffort, head.orderedEffort);
        const float speed = head.orderedEffort * full(head);
        group_.ExtraSpeed = speed * race_.rules.boost(race_, group_, false);
        group_.BaseSpeed = speed + group_.ExtraSpeed;
        head.nextSpeed = group_.BaseSpeed;
        constexpr float tired = 0.95F;
        if (head.currentOrder == RoadOrder::exhausted || head.currentOrder == RoadOrder::willAnswer)
            head.nextSpeed *= tired;
    }

    void holdOrPull(RoadRiderItem& rider) {
        if (rider.currentOrder != RoadOrder::holdGap) return;
        const bool isAtHead = group_.Group == std::ssize(race_.finishedGroups) + 1;
        if (!isAtHead) return holdGap(race_, rider, group_);
        rider.incomingOrder = RoadOrder::pull;  // there is nobody to chase any more
        rider.orderedEffort = groupEffort;
    }

    void pull(RoadRiderItem& head) {
        holdOrPull(head);
        head.PosInGroup = place_ = 1;
        head.ActivePulling = true;
        head.drop = false;
        group_.PullingGroup = true;
        group_.BaseSpeed = head.orderedEffort * full(head);
        head.currentEffort = head.orderedEffort;
        if (group_.Pullers > 1) takeTurns(head);
        constexpr int smallRelay = 2;
        if (group_.Pullers <= smallRelay)
            group_.ExtraSpeed += group_.BaseSpeed * race_.rules.boost(race_, group_, true);
        head.nextSpeed = group_.BaseSpeed + group_.ExtraSpeed;
    }

    void takeTurns(RoadRiderItem& head) {
        constexpr int counted = 3;  // for the speed
        const int best = race_.of(head).PullPotential;
        int left = group_.Pullers;
        const int enough = race_.rules.relaysShrink ? race_.chance.between(5, 8) : left;
        int sharing = 1;
        float sum = group_.BaseSpeed;
        for (RoadRiderItem* rider : riders_.subspan(0, group_.Pullers)) {
            if (rider == &head || !isPulling(*rider)) continue;
            if (left > enough && !rider->isPlayer && race_.chance.below(9) == 0) {
                rideOn(*rider);
                --left;
            }
            const int potential = race_.of(*rider).PullPotential;
            rider->ActivePulling = potential + WearReduction[zone_] >= best;
            rider->drop = potential + WearReductionGroup[zone_] < best;
            if (!rider->ActivePulling) continue;
            ++takers_;
            if (sharing == counted) continue;
            ++sharing;
            sum += rider->orderedEffort * full(*rider);
        }
        if (sharing == 1) return;
        const auto& bonus = sharing == 2 ? BonusRelayPair : BonusRelayGroup;
        group_.BaseSpeed = sum / static_cast<float>(sharing);
        group_.ExtraSpeed = group_.BaseSpeed * static_cast<float>(bonus[zone_]) / 100;
        head.currentEffort = group_.BaseSpeed / full(head) - relaySaving(takers_, zone_);
    }

    float effortFor(const RoadRiderItem& rider) const {
        const float needed = group_.BaseSpeed / full(rider);
        if (!rider.ActivePulling) return needed - shelterAt(rider.PosInGroup, zone_);
        return takers_ > 1 ? needed - relaySaving(takers_, zone_) : rider.orderedEffort;
    }

    void follow(RoadRiderItem& rider, const RoadRiderItem& ahead) {
        settle(rider);
        rider.PosInGroup = ++place_;
        const float effort = effortFor(rider);
        holdOrPull(rider);
        if (effort > rider.maxEffort) {
            rider.drop = true;
            rider.currentEffort = rider.maxEffort;
            rider.nextSpeed = full(rider) * rider.maxEffort;
        } else {
            rider.drop = false;
            rider.currentEffort = effort;
            rider.nextSpeed = group_.BaseSpeed + group_.ExtraSpeed;
            closeUp(race_.of(rider), race_.of(ahead));
        }
        rider.nextSpeed *= 1 + static_cast<float>(race_.chance.real(-0.01, 0.011));
    }

    /// Whoever is so far behind that he has nothing to win any more wants to be home in time, also if he has
    /// lost his group. It grows with the gap: at a sharp limit he would ride at two speeds in turns. Once the
    /// main group is in, that goes for all others.
    void reachFinishInTime() {
        constexpr int farBehind = 750;       // s, or as far as the main group is
        constexpr float untilFastest = 200;  // s more
        constexpr int climbing = 3;          // slope classes from there on
        const RoadGroupItem& main = race_.groups[race_.MainGroupID];
        const bool isMainIn = std::ranges::any_of(race_.finishedGroups,
                                                  [&](const auto& in) { return in.Riders > main.Riders; });
        const int mainGroups = isMainIn ? 0 : main.TimeFromFirst;
        const int late = group_.TimeFromFirst - std::max(farBehind, mainGroups);
        if ((!isMainIn && group_.Group <= main.Group) || late <= 0) return;
        const float most = zone_ >= climbing ? 1.F : 0.5F;
        const float share = most * std::min(static_cast<float>(late) / untilFastest, 1.F);
        group_.ExtraSpeed += share * (group_.BaseSpeed + group_.ExtraSpeed);
        for (RoadRiderItem* rider : riders_) {
            if (!isAttacking(*rider)) rider->nextSpeed *= 1 + share;
        }
    }

    static void closeUp(ContestRider& rider, const ContestRider& ahead) {
        constexpr float gap = 0.9F;  // m
        if (ahead.Position - rider.Position > 1) rider.Position = ahead.Position - gap;
    }

    ContestField& race_;
    RoadGroupItem& group_;
    const std::span<RoadRiderItem* const> riders_;
    const int zone_;
    int place_ = 0;
    int takers_ = 1;  // of turns at the front
};

}  // namespace

void setSpeeds(ContestField& race) {
    for (RoadGroupItem& group : race.groups) {
        if (!group.Finished) GroupRide(race, group).ride();
    }
}
