// Attacks: announced, so that the group can answer, then ridden, then turned into a group that pulls.

#include "bunch.h"
#include "contest_field.h"
#include "random.h"

#include <algorithm>

namespace {

// Incoming orders count too: an attack announced between two ticks becomes the current order at
// the next takeOrders.
bool isBusyWithAttack(const RoadRiderItem& rider) {
    return isAttacking(rider) || rider.currentOrder == RoadOrder::announceAttack ||
           rider.incomingOrder == RoadOrder::announceAttack || rider.currentOrder == RoadOrder::willAnswer;
}

/// Who goes along is in it from now on; the others go on with what they did.
void launch(ContestField& race, GroupAttack& attack) {
    // The order before the launch, the one after it, and its price in explosiveness. Riders who
    // escape come along without an answer, so nothing has checked what they have left. Hence the
    // floor at 0: with 30 left, a price of 40 leaves 0.
    constexpr std::tuple<int, int, float> parts[] = {
        {RoadOrder::announceAttack, RoadOrder::attack, explosivenessToAttack},
        {RoadOrder::willAnswer, RoadOrder::answerAttack, explosivenessToAnswer},
        {RoadOrder::escapes, RoadOrder::escaping, explosivenessToAnswer},
    };
    std::vector<RoadRiderItem*> attackers;
    for (RoadRiderItem* rider : attack.riders) {
        // This goes for those who stay behind, too: while it is set, setOrdersAllowed keeps their
        // orders locked and mayAttack refuses them.
        rider->ActionChance = false;
        for (const auto& [before, now, cost] : parts) {
            if (rider->currentOrder != before) continue;
            rider->currentOrder = now;
            rider->attackOf = attack.attacker;
            rider->afterAttack = before == RoadOrder::escapes ? before : RoadOrder::rideInGroup;
            rider->Explosiveness = std::max(0.F, rider->Explosiveness - cost);
            // Half a bunch may go along by itself; the player is told of his own.
            if (before == RoadOrder::escapes && rider->isPlayer) race.tell(RoadMessage::answer, *rider);
            attackers.push_back(rider);
            break;
        }
    }
    // The list keeps its order from head to tail, so the front one is not necessarily the
    // attacker.
    attack.riders = std::move(attackers);
    if (attack.riders.empty()) return;
    const RoadGroupItem& group = race.groupOf(*attack.riders.front());
    attack.groupSpeed = group.BaseSpeed;
    attack.extraSpeed = group.ExtraSpeed;
    attack.slope = group.Slope;
}

// Full speed on this slope class plus a bonus that grows with ExploStat: at 50 it is 0.125 m/s for
// each unit of WearReductionGroup.
float attackSpeed(const RoadRiderItem& rider) {
    const float punch = (rider.ExploStat + 50) / 100 * 0.125F;
    return rider.SpeedsMS[rider.ZoneMult] + punch * static_cast<float>(WearReductionGroup[rider.ZoneMult]);
}

/// The first one sets the speed; who can nearly ride it holds his wheel.
void attackOn(ContestField& race, GroupAttack& attack) {
    const RoadRiderItem& leader = *attack.riders.front();
    // On a new slope the extra speed is taken anew from the leader's present group, while
    // groupSpeed keeps its value from the launch.
    if (leader.Slope != attack.slope) {
        attack.slope = leader.Slope;
        attack.extraSpeed = race.groupOf(leader).ExtraSpeed;
    }
    const float speed = attack.extraSpeed + attackSpeed(leader);
    for (RoadRiderItem* rider : attack.riders) {
        constexpr float inWake = 0.9F;  // of the speed in front
        const float own = attackSpeed(*rider);
        if (rider == &leader) {
            rider->nextSpeed = speed;
            rider->currentEffort = 1;
        } else if (own >= inWake * speed) {
            // At a speed of 15 m/s, whoever reaches 13.5 by himself keeps up, with an effort of 15
            // / 13.5 = 1.11 less wakeRelief.
            rider->nextSpeed = speed;
            rider->currentEffort = speed / own - race.rules.wakeRelief;
        } else {
            rider->nextSpeed = std::max(own, attack.groupSpeed + attack.extraSpeed);
            rider->currentEffort = 1;
        }
        constexpr float costPerKm = 2.5F, km = 0.01F;  // in a tick, for each m/s
        // This comes on top of what takeOrders charges. With effort 1, 15 m/s and both factors at
        // 1 it is 2.5 * 0.5 * 15 * 0.01, about 0.19 a tick.
        rider->Condition -= race.fatigueOf(*rider) * costPerKm * (rider->currentEffort - 0.5F) *
                            rider->Tirednessmult * rider->nextSpeed * km;
    }
}

/// The player's riders who went along by themselves don't pull a bunch that has come along, too.
void pullOn(ContestField& race, const GroupAttack& attack) {
    for (RoadRiderItem* rider : attack.riders) {
        const bool leads = rider->currentOrder == RoadOrder::attack &&
                           (race.rules.attackersInsist || rider->currentGroup != attack.group);
        // Five attackers are in a bunch if their group has 11 riders, but not if it has 10.
        const bool isInBunch = race.groupOf(*rider).Riders > 2 * std::ssize(attack.riders);
        const bool staysAlert = rider->isPlayer && rider->currentOrder == RoadOrder::escaping && isInBunch;
        if (leads || (!staysAlert && race.chance.between(1, 10) > 2)) {
            rider->currentOrder = RoadOrder::pull;
            rider->orderedEffort = attack.pullLevel;
            rider->pullsOn = true;
        } else {
            rider->currentOrder = rider->afterAttack;
        }
    }
}

/// Says whether the attack is still under way.
bool goOn(ContestField& race, GroupAttack& attack) {
    // With the default counts the launch comes at the fifth tick. Then attackOn rides for nine
    // ticks, and pullOn ends the attack at the tenth.
    if (attack.ticksToAnswer > 0) {
        std::erase_if(attack.riders, [](const RoadRiderItem* rider) { return !isRacing(*rider); });
        if (--attack.ticksToAnswer == 0) launch(race, attack);
        return !attack.riders.empty();
    }
    // Who has nothing left, or has arrived, is out of it.
    std::erase_if(attack.riders, [](const RoadRiderItem* rider) { return !isAttacking(*rider); });
    if (attack.riders.empty()) return false;
    if (attack.ticksLeft-- > 0) {
        attackOn(race, attack);
        return true;
    }
    pullOn(race, attack);
    return false;
}

}  // namespace

bool mayAttack(const ContestField& race, const RoadRiderItem& rider) {
    return rider.currentOrder < RoadOrder::exhausted && !isBusyWithAttack(rider) && !rider.ActionChance &&
           rider.Explosiveness >= explosivenessToAttack &&
           static_cast<float>(race.length()) - race.of(rider).Position >
               static_cast<float>(race.rules.lastAttack);
}

void PrepareAttackInGroup(ContestField& race, RoadRiderItem& rider, float pullLevel) {
    if (!mayAttack(race, rider)) return;
    if (!rider.isPlayer && race.rules.attacksWearOff) {
        // The next higher bound is taken: 1000 becomes 1200, then 1400, then 1700. The last one is
        // left out of the search, so that the result can be read even when nothing higher is
        // found, and 1700 stays.
        constexpr std::array bounds = {1000, 1200, 1400, 1700};
        race.lottoBotMax = *std::ranges::upper_bound(bounds.begin(), bounds.end() - 1, race.lottoBotMax);
    }
    race.attacks.push_back({.group = rider.currentGroup,
                            .pullLevel = pullLevel,
                            .riders = race.racersOf(rider.currentGroup),
                            .attacker = &rider});
    for (RoadRiderItem* other : race.attacks.back().riders) {
        if (other == &rider) continue;
        // Who is exhausted or busy with an attack gets no chance to answer. Who escapes needs
        // none, as launch takes him along.
        other->ActionChance = other->currentOrder < RoadOrder::exhausted && !isBusyWithAttack(*other) &&
                              other->currentOrder != RoadOrder::escapes;
        other->ChanceID = rider.riderID;
        if (other->ActionChance) other->ordersAllowed = false;  // but for the answer
    }
    rider.incomingOrder = RoadOrder::announceAttack;
}

bool AnswerInGroup(RoadRiderItem& rider) {
    if (!rider.ActionChance || rider.Explosiveness < explosivenessToAnswer) return false;
    rider.ActionChance = false;
    rider.incomingOrder = RoadOrder::willAnswer;
    return true;
}

void rideAttacks(ContestField& race) {
    // This has to run after setSpeeds, which passes over attackers: the speeds set here are the
    // ones they ride.
    std::erase_if(race.attacks, [&](GroupAttack& attack) { return !goOn(race, attack); });
}
