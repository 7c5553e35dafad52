// What the computer's riders decide, once a kilometre.

#include "contest_field.h"
#include "random.h"
#include "stage_plan.h"

#include <algorithm>

namespace {

constexpr int sections = 5;  // of a stage, as `botZones` ends them

/// Chances of an attack in a thousand, by section.
struct AttackRow {
    StageRole role;
    std::array<int, sections> chances;
};
constexpr AttackRow attackRows[] = {
    {StageRole::leader, {0, 0, 1, 3, 10}},
    {StageRole::freeRider, {3, 1, 2, 4, 10}},
    {StageRole::sprinter, {0, 0, 0, 0, 0}},
};
constexpr std::array othersAttack = {1, 0, 0, 0, 1};

/// How far a breakaway may be ahead, in s, by its size. The larger it is, the sooner it gets dangerous.
int allowedGap(int riders) {
    constexpr std::pair<int, int> rows[] = {{5, 840}, {10, 720}, {15, 600}, {20, 480}};
    const auto* row = std::ranges::find_if(rows, [&](const auto& most) { return riders <= most.first; });
    return row == std::end(rows) ? 0 : row->second;
}

class Decision {
public:
    Decision(ContestField& race, RoadRiderItem& rider)
        : race_(race), rider_(rider), group_(race.groupOf(rider)), role_(static_cast<StageRole>(rider.Role)) {
        const int km = rider.lastVirtualPos / 1000;
        const auto zone = std::ranges::find_if(race.botZones, [&](int end) { return km < end; });
        section_ = std::min(static_cast<int>(zone - race.botZones.begin()), sections - 1);
    }

    void make() {
        if (attacks() || goesIntoEscapes()) return;
        if (group_.Group <= race_.MainGroupID) {
            constexpr float breakaway = 0.8F;
            pull(breakaway);
        } else if (group_.MainGroup && isStrongHelper()) {
            workForLeader();
        }
    }

private:
    bool attacks() {
        const auto* row = std::ranges::find(attackRows, role_, &AttackRow::role);
        const int chances = (row == std::end(attackRows) ? othersAttack : row->chances)[section_];
        if (chances == 0 || race_.chance.below(race_.lottoBotMax) >= chances * race_.rules.attackChance)
            return false;
        if (rider_.ActionChance) return AnswerInGroup(rider_);
        if (!mayAttack(race_, rider_)) return false;
        PrepareAttackInGroup(race_, rider_, static_cast<float>(race_.chance.real(0.8, 0.9)));
        return true;
    }

    /// Early on, those who have no chance later want to be in the breakaway.
    bool goesIntoEscapes() {
        constexpr int chances = 30;  // in a thousand
        constexpr int weakTeam = 3;
        const bool wants = role_ == StageRole::freeRider ||
                           (role_ == StageRole::domestique && race_.of(rider_).level >= weakTeam);
        if (section_ > 0 || !wants || isPulling(rider_) || race_.chance.below(1000) >= chances) return false;
        rider_.incomingOrder = RoadOrder::escapes;
        return true;
    }

    bool isStrongHelper() const {
        constexpr int strongTeam = 2;
        return role_ == StageRole::domestique && race_.of(rider_).level <= strongTeam;
    }

    /// Sets the pace of a bunch in front, or lets a breakaway get only so far.
    void workForLeader() {
        constexpr int inFront = 4, chasing = 7;  // of all teams
        constexpr float steady = 0.72F;
        const bool isFirst = race_.MainGroupID == static_cast<int>(race_.finishedGroups.size());
        if (!isPulling(rider_) && group_.Pullers >= (isFirst ? inFront : chasing)) return;
        if (isFirst) return pull(steady);
        const RoadGroupItem& first = race_.groups[race_.finishedGroups.size()];
        constexpr std::array shares = {1.F, 1.F, 1.F, 0.5F, 0.F};  // by section
        rider_.TimeToMantain =
            static_cast<int>(static_cast<float>(allowedGap(first.Riders)) * shares[section_]);
        if (rider_.currentOrder == RoadOrder::holdGap) return;
        group_.Pullers += !isPulling(rider_);
        rider_.incomingOrder = RoadOrder::holdGap;
    }

    void pull(float effort) {
        rider_.orderedEffort = effort;
        if (rider_.currentOrder == RoadOrder::pull) return;
        ++group_.Pullers;
        rider_.incomingOrder = RoadOrder::pull;
    }

    ContestField& race_;
    RoadRiderItem& rider_;
    RoadGroupItem& group_;
    const StageRole role_;
    int section_ = 0;
};

}  // namespace

void decide(ContestField& race) {
    if (!race.botsOn) return;
    for (RoadRiderItem* rider : race.order) {
        if (rider->isPlayer || !rider->kmChanged || rider->currentOrder >= RoadOrder::exhausted ||
            isAttacking(*rider) || rider->currentOrder == RoadOrder::announceAttack ||
            rider->currentOrder == RoadOrder::willAnswer) {
            continue;
        }
        Decision(race, *rider).make();
    }
}
