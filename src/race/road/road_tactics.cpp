/*
 * Runs the decisions of all riders in a race. The free function decide first ends stale
 * protection, then goes through race.order: launchers and domestiques are placed near their team
 * mates on each call, but only at a new point of the route does a short-lived BratisIA choose
 * tactics by role. What must outlive that object, such as the zone, the level of aggressiveness
 * and the time of the last attack, is kept in the RoadTactics it refers to. Orders are written to
 * incomingOrder, where a later step can replace an earlier one, so the order of steps matters.
 */
#include "road_tactics.h"

#include "stage_plan.h"

#include <algorithm>

namespace {

constexpr int cobbledSurface = 20;

bool has(const RoadRiderItem& rider, StageRole role) { return rider.Role == static_cast<int>(role); }

void ask(RoadRiderItem& rider, int order, float effort) {
    rider.incomingOrder = order;
    rider.orderedEffort = effort;
}

// Clears both riders of the pair, as rideBeside sets both. roleTarget is used unchecked: callers
// must have made sure that it isn't null.
void endProtection(RoadRiderItem& rider) { rider.protection = rider.roleTarget->protection = false; }

/// Nobody stays protected by a helper who has been told something else, or who has nothing left.
void endOldProtection(RoadField& race) {
    for (RoadRiderItem* rider : race.order) {
        if (rider->protection && rider->roleTarget && !rider->targeting) endProtection(*rider);
    }
}

void rideBeside(RoadRiderItem& rider) {
    RoadRiderItem& mate = *rider.roleTarget;
    if (isAttacking(mate)) {
        rider.incomingOrder = RoadOrder::answerAttack;
        rider.target = &mate;
    } else if (isPulling(mate)) {
        ask(rider, RoadOrder::pull, mate.orderedEffort);
    } else {
        rideOn(rider);
    }
    rider.protection = mate.protection = true;
    // Goes further out on the side where the mate is already: -0.5 gives -0.8, and 0.5 gives 0.8.
    // A mate at 0 counts as being on the positive side.
    rider.nextOffset = mate.nextOffset + (mate.nextOffset < 0 ? -0.3F : 0.3F);
}

/// Chances of an attack in a thousand: for each aggressiveness and rank, in the race's zones.
using AttackChances = int[4][4][4];
constexpr AttackChances freeAttacks = {
    // start, 40 km to go, 20 km, 5 km; best three of the race, best six, best ten, others
    /* very aggressive */ {{0, 10, 40, 50}, {0, 0, 30, 40}, {10, 10, 20, 30}, {10, 20, 30, 40}},
    /* aggressive */ {{0, 0, 30, 30}, {0, 0, 30, 30}, {0, 10, 40, 20}, {0, 10, 20, 30}},
    /* economy */ {{0, 0, 30, 40}, {0, 0, 30, 30}, {0, 0, 20, 30}, {0, 10, 30, 40}},
    /* normal */ {{0, 10, 30, 30}, {0, 0, 30, 40}, {0, 10, 20, 30}, {10, 20, 30, 40}},
};

}  // namespace

void coverTeamMate(RoadRiderItem& rider) {
    const RoadRiderItem* mate = rider.roleTarget;
    if (!rider.targeting || !mate || mate->currentOrder >= RoadOrder::exhausted || rider.sprinting ||
        isAttacking(rider)) {
        return;
    }
    const auto wait = [&] {
        if (rider.currentOrder == RoadOrder::fallBack) return;
        ask(rider, RoadOrder::fallBack, 0.6F);
        endProtection(rider);
    };
    const auto pull = [&](float effort) {
        ask(rider, RoadOrder::pull, effort);
        endProtection(rider);
    };
    // Waypoints by which the mate leads. They count only within one group, so the groups are
    // compared first; a lower group number is nearer the head.
    const int waypointsBehind = mate->road.waypoint - rider.road.waypoint;
    const bool isLauncher = has(rider, StageRole::launcher);
    if (rider.currentGroup < mate->currentGroup) {
        wait();
    } else if (rider.currentGroup > mate->currentGroup) {
        if (isLauncher) {
            if (rider.currentOrder != RoadOrder::pull) pull(0.9F);
        } else if (rider.currentOrder == RoadOrder::pull) {
            rideOn(rider);
        } else {
            endProtection(rider);
        }
    } else if (waypointsBehind == (isLauncher ? 0 : 1)) {
        // A launcher belongs level with his mate, a domestique one waypoint behind. Three
        // waypoints behind, either of them pulls at 0.8 to close up; a domestique who is level
        // falls back.
        rideBeside(rider);
    } else if (waypointsBehind > 0) {
        pull(0.8F);
    } else {
        wait();
    }
}

void decide(RoadField& race) {
    // Lead-out riders stay with their sprinter, until each fights for his own place in front.
    constexpr int leadOutFrom = 20000, leadOutTo = 5000;  // m to the finish
    // Runs before targeting is updated below, so a launcher who stops targeting at 5 km keeps his
    // protection until the next call.
    endOldProtection(race);
    for (RoadRiderItem* rider : race.order) {
        if (rider->currentOrder >= RoadOrder::exhausted || rider->Condition <= 0) continue;
        const bool isLauncher = has(*rider, StageRole::launcher);
        if (isLauncher && !rider->isPlayer) {
            // With exactly 20000 m left a launcher targets his team mate, with exactly 5000 m he
            // no longer does.
            const int left = race.length() - rider->lastVirtualPos;
            rider->targeting = left <= leadOutFrom && left > leadOutTo;
        }
        if (isLauncher || has(*rider, StageRole::domestique)) {
            coverTeamMate(*rider);
            // Who has waited for a team mate and no longer guards him goes on.
            if (!rider->isPlayer && !rider->targeting && rider->currentOrder == RoadOrder::fallBack)
                rideOn(*rider);
        }
        if (!rider->kmChanged) continue;
        BratisIA tactics(race, *rider);
        if (!rider->isPlayer) {
            tactics.decide();
        } else if (rider->stratAttack) {
            tactics.attackAsTold();
        }
    }
}

// position_ is worked out from group_, so group_ must stay declared before it in the class:
// members are initialised in the order of their declaration, not of this list.
BratisIA::BratisIA(RoadField& race, RoadRiderItem& rider)
    : race_(race),
      rider_(rider),
      tactics_(race.tacticsOf(rider)),
      group_(race.groupOf(rider)),
      position_(group_.MainGroup                      ? inMainGroup
                : group_.Group < race.MainGroupID + 1 ? ahead
                                                      : behind),
      gap_(group_.TimeFromFirst),
      place_(rider.PosInGroup),
      fresh_(rider.Explosiveness) {}

void BratisIA::enterZone() {
    const int length = race_.stage.raceLength();  // km
    // A stage of 180 km gives 30, 140, 160 and 175. The position is cut to whole kilometres, so
    // the first zone is left at 31 km. Each call moves on by one zone at most, and zone 4 is the
    // end: the size check keeps it from being used as an index here.
    const std::array zoneEnds = {30, length - 40, length - 20, length - 5};
    int& zone = tactics_.myBotZone;
    if (zone < std::ssize(zoneEnds) && rider_.lastVirtualPos / 1000 > zoneEnds[zone]) ++zone;
}

void BratisIA::attackAsTold() {
    enterZone();
    const bool isFree = rider_.currentOrder == RoadOrder::rideInGroup &&
                        rider_.incomingOrder == RoadOrder::noOrderWaiting && rider_.ordersAllowed &&
                        !rider_.targeting && !rider_.sprinting;
    if (!isFree || !mayAttackAgain(120)) return;
    // Must come before the draw, because the level picks both the explosiveness that is needed and
    // the row of chances.
    CheckAggroLevel();
    attackWithLuck(freeAttacks, rider_.FreePos);
    // Only an attack uses up the permission. After a failed draw he may try again at a later
    // point.
    rider_.ordersAllowed = rider_.incomingOrder != RoadOrder::attack;
}

void BratisIA::decide() {
    // Comes before the returns below: the zone moves one step for each call, so a rider who is
    // attacking would otherwise fall behind with it.
    enterZone();
    if (isAttacking(rider_) || rider_.incomingOrder == RoadOrder::attack ||
        rider_.incomingOrder == RoadOrder::answerAttack) {
        return;
    }
    switch (static_cast<StageRole>(rider_.Role)) {
        case StageRole::leader:
            return LeaderIA();
        case StageRole::sprinter:
        case StageRole::launcher:
            return SimpleSprinterIa();
        case StageRole::domestique:
            return GregoryIA();
        default:
            return FreeIA();
    }
}

void BratisIA::FreeIA() {
    CheckAggroLevel();
    const auto level = tactics_.currentOrder;
    const int zone = tactics_.myBotZone;
    const bool isBold = level == RoadTactics::VeryAggresive;
    if (position_ != behind) {
        const bool mayAttack = mayAttackAgain(120) && zone >= 1 && isBold;
        if ((mayAttack && tactics_.escalator) || level == RoadTactics::Aggresive) {
            // Nothing may follow a special attack here, since a Push further down would replace
            // the order.
            if (CheckSpecial(&BratisIA::CheckMountain)) return;
        } else if (mayAttack && tactics_.pavo && CheckSpecial(&BratisIA::CheckPavos)) {
            return;
        }
    }
    if (position_ == ahead) {
        if (group_.Pullers > 0 || !isBold) {
            CancelAllShit();
        } else {
            Push(0.9F, 999);
        }
    } else if (position_ == inMainGroup) {
        if (place_ < 45) CancelAllShit();
        if (place_ > 45 && zone >= 3 && (isBold || level == RoadTactics::Aggresive)) Push(0.7F, 999);
    } else if (group_.Pullers < 2) {
        Push(0.9F, 999);
    } else if (group_.Pullers > 4) {
        CancelAllShit();
    }
    rider_.stratEscape = (place_ <= 19 && isBold && fresh_ > 80) ||
                         (place_ <= 11 && level == RoadTactics::Aggresive && fresh_ > 90);
    // Comes after the choices about pulling, so that an attack wins: EscapeNow overwrites the
    // order they have set.
    if (mayAttackAgain(120)) attackWithLuck(freeAttacks, rider_.FreePos);
}

void BratisIA::SimpleSprinterIa() {
    if (position_ == ahead) return;
    const auto level = tactics_.currentOrder;
    const int zone = tactics_.myBotZone;
    const bool isAtHead = group_.Group == 1;
    if (isAtHead) CancelAllShit();
    if (mayAttackAgain() && tactics_.escalator && (!isAtHead || zone >= 2)) {
        if (CheckSpecial(&BratisIA::CheckMountain)) return;
    } else if ((mayAttackAgain() && tactics_.pavo && zone >= 1 && level == RoadTactics::VeryAggresive) ||
               level == RoadTactics::Aggresive) {
        if (CheckSpecial(&BratisIA::CheckPavos)) return;
    }
    if (isAtHead) {
        rider_.stratEscape = (zone == 4 && place_ <= 14 && fresh_ > 80) ||
                             (place_ < 25 && oneIn(5, std::max(0, 100 - rider_.SprinterPos)));
        return;
    }

    // Whom the gap to the head worries enough to pull, by how many pull already
    if (gap_ <= 300 || group_.Pullers == 3 || group_.Pullers == 4) return;
    // Three or four pullers have left him as he is; more than four, or a cautious level, take him
    // off the work. With two, a pull has one chance in ten. With fewer the gap decides: 900 s
    // gives Push(0.9, 300), a chance of 30 percent, and 1500 s gives full effort at 50 percent.
    if (group_.Pullers > 4 || level == RoadTactics::Economy || level == RoadTactics::Normal) {
        CancelAllShit();
    } else if (group_.Pullers == 2 || gap_ <= 600) {
        Push(0.9F, 100);
    } else if (gap_ <= 1200) {
        Push(0.9F, 300);
    } else {
        Push(1, 500);
    }
}

void BratisIA::GregoryIA() {
    const RoadRiderItem* leader = rider_.roleTarget;
    // helpInMainGroup reads roleTarget without a check and relies on this return.
    if (!leader) return;
    CheckAggroLevel();
    if (position_ == inMainGroup) return helpInMainGroup();

    const bool isAheadOfLeader = rider_.currentGroup < leader->currentGroup;
    rider_.stratEscape = isAheadOfLeader;
    if (isAheadOfLeader && position_ == ahead) CancelAllShit();
    if (rider_.currentGroup != leader->currentGroup || rider_.targeting || rider_.protection) return;
    if (leader->currentOrder == RoadOrder::exhausted) {
        CancelAllShit();
    } else if (position_ == behind) {
        pullHarder(1);
    } else if (rider_.currentOrder != RoadOrder::pull) {
        Push(0.8F, 200);
    } else if (rider_.orderedEffort < 1) {
        rider_.orderedEffort = 0.8F;
    }
}

void BratisIA::helpInMainGroup() {
    if (group_.Group == 1) return CancelAllShit();
    const int leaderGroup = rider_.roleTarget->currentGroup;
    rider_.stratEscape = !rider_.protection && rider_.currentGroup < leaderGroup;
    if (rider_.protection) return;
    if (rider_.targeting) {
        if (rider_.stratEscape) EscapeNow(tactics_.myBotZone <= 2 ? 20 : 40);
        return;
    }
    if (rider_.currentGroup != leaderGroup || gap_ <= 100) return;

    const bool isFar = gap_ > 300;
    // With two pullers and a gap of 350 s, a rider in the group gets Push(0.9, 200), one chance in
    // five; at 250 s it is Push(0.8, 100), one in ten. From three to six pullers he keeps the
    // order he has.
    if (group_.Pullers <= 2) {
        const float effort = isFar ? 0.9F : 0.8F;
        if (rider_.currentOrder == RoadOrder::rideInGroup) {
            Push(effort, isFar ? 200 : 100);
        } else {
            rider_.orderedEffort = effort;
        }
    } else if (group_.Pullers >= 7) {
        // At a far gap only those who pull are told to stop; at a nearer one other orders are
        // dropped too.
        if (isFar) {
            stopPulling();
        } else {
            CancelAllShit();
        }
    }
}

void BratisIA::Push(float effort, int range) {
    // A waiting order of exhausted must survive, as spendCondition may just have set it. The draw
    // is last, so a rider who can't pull uses up no random number. Even a range of 999 fails once
    // in a thousand.
    if (rider_.incomingOrder >= RoadOrder::exhausted || rider_.Condition <= 0 || !oneIn(range, 1000)) return;
    ask(rider_, RoadOrder::pull, effort);
}

void BratisIA::PushOrSet(float effort) {
    if (rider_.currentOrder == RoadOrder::pull) {
        rider_.orderedEffort = effort;
    } else {
        Push(effort, 200);
    }
}

void BratisIA::pullHarder(float effort) { PushOrSet(std::max(effort, rider_.orderedEffort)); }

void BratisIA::EscapeNow(int range) {
    constexpr int forEscape = 20;  // explosiveness
    if (rider_.incomingOrder >= RoadOrder::exhausted || rider_.Condition <= 0 || !oneIn(range, 1000)) return;
    // Tested after the draw, so a rider without enough explosiveness still uses up a random
    // number. Swapping the two would shift the later draws of the race.
    if (fresh_ <= forEscape) return;
    rider_.incomingOrder = RoadOrder::attack;
    // The pause in mayAttackAgain counts from the moment of asking.
    tactics_.lastAttackTime = rider_.TotalTime;
}

void BratisIA::CancelAllShit() {
    if (rider_.incomingOrder < RoadOrder::exhausted && rider_.Condition > 0) rideOn(rider_);
}

void BratisIA::stopPulling() {
    if (rider_.currentOrder == RoadOrder::pull) CancelAllShit();
}

void BratisIA::attackWithLuck(const int (&chances)[4][4][4], int rank) {
    constexpr std::array forAttack = {60, 70, 90, 80};  // explosiveness, by aggressiveness
    // The level is an index into forAttack and chances, so both must list the levels in the order
    // of their values in RoadTactics.
    const auto level = tactics_.currentOrder;
    const int zone = tactics_.myBotZone;
    if (fresh_ <= static_cast<float>(forAttack[level]) || (zone == 4 && rider_.lastKM)) return;
    const int row = rank <= 3 ? 0 : rank <= 6 ? 1 : rank <= 10 ? 2 : 3;
    // An aggressive rider ranked 8th in zone 3 gets row 2 and column 2 of freeAttacks: 40, or 4
    // percent. Zones 0 and 1 share the first column.
    EscapeNow(chances[level][row][std::max(zone - 1, 0)]);
}

// The pause must be exceeded, not just reached: after an attack at 1000 s, a pause of 100 allows
// the next one from 1101 s.
bool BratisIA::mayAttackAgain(int pause) const { return tactics_.lastAttackTime < rider_.TotalTime - pause; }

void BratisIA::CheckAggroLevel() {
    const float km =
        static_cast<float>(race_.stage.raceLength()) - static_cast<float>(rider_.lastVirtualPos) / 1000;
    // Condition left for each kilometre to go, with half a kilometre as the least so that the
    // finish causes no division by zero. For WinStage, 60 with 100 km left is 0.6 and gives
    // VeryAggresive; with 150 km left it is 0.4 and gives Normal.
    const float perKm = rider_.Condition / std::max(km, 0.5F);
    auto& level = tactics_.currentOrder;
    // With an objective that isn't listed, the level stays as it was.
    switch (tactics_.stageObjective) {
        case RoadTactics::WinStage:
        case RoadTactics::CutTime:
            level = perKm > 0.55F   ? RoadTactics::VeryAggresive
                    : perKm < 0.45F ? RoadTactics::Normal
                                    : RoadTactics::Aggresive;
            break;
        case RoadTactics::MaintainTime:
            level = perKm > 0.55F   ? RoadTactics::Aggresive
                    : perKm < 0.45F ? RoadTactics::Economy
                                    : RoadTactics::Normal;
            break;
        case RoadTactics::Sacrifice:
            level = perKm > 0.5F ? RoadTactics::VeryAggresive : RoadTactics::Aggresive;
            break;
    }
}

bool BratisIA::CheckSpecial(bool (BratisIA::*check)()) {
    // The check of the road goes last because it can draw a random number, which only riders who
    // meet the other conditions should use up.
    if (fresh_ <= 80 || rider_.sprinting || rider_.currentOrder >= RoadOrder::exhausted || place_ > 14 ||
        group_.Riders < 2 || !(this->*check)()) {
        return false;
    }
    EscapeNow(999);
    // True means that the moment was right, even if EscapeNow failed its own draw. Callers then
    // skip the rest of their choices.
    return true;
}

bool BratisIA::CheckMountain() {
    const QList<RaceItem>& road = race_.stage.stageData;
    const int here = rider_.lastVirtualPos / 500;
    // Seven points must be left, counting this one, so nothing is found close to the finish. The
    // size is tested first because it also keeps road[here] in range.
    if (road.size() < here + 7 || road[here].Slope < 3) return false;
    int steepness = 0, climbing = 0;
    for (const RaceItem& point : road.mid(here, 4)) {
        const int slope = point.Slope;
        steepness += slope >= 8 ? 4 : slope >= 5 ? 3 : slope >= 2 ? 2 : slope <= 0 ? -1 : 0;
        climbing += slope >= 2 ? 1 : slope <= 0 ? -1 : 0;
    }
    // Slopes of 6, 6, 3 and 1 percent give a steepness of 3 + 3 + 2 + 0 = 8 and a climbing of 3.
    // The draw is then below 70 and must be 8 or less: nine chances in 70.
    return (climbing <= 0 ? 0 : race_.chance.below(100 - 10 * climbing)) <= steepness;
}

bool BratisIA::CheckPavos() {
    const QList<RaceItem>& road = race_.stage.stageData;
    const int here = rider_.lastVirtualPos / 500;
    if (road.size() < here + 7 || road[here].Extra1 != cobbledSurface) return false;
    const auto isCobbled = [](const RaceItem& point) { return point.Extra1 == cobbledSurface; };
    const auto ahead = road.mid(here, 4);
    const int stretch = static_cast<int>(std::ranges::count_if(ahead, isCobbled));
    // This point is cobbled, so the count is 1 to 4. If it is the only one of the four, no draw is
    // needed; three give 20 chances in 70, four give 20 in 60.
    return stretch == 1 || race_.chance.below(100 - 10 * stretch) < 20;
}
