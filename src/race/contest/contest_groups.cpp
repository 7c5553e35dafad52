// What the last tick has cost, what riders are told, and who rides with whom.

#include "contest_field.h"
#include "slopes.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace {

// The exchange empties the slot, so an order is carried out once. Repeating the current order
// changes nothing, and pullsOn outlives a change of orders only if the new one is to pull.
void takeOrder(const ContestField& race, RoadRiderItem& rider) {
    const int told = std::exchange(rider.incomingOrder, RoadOrder::noOrderWaiting);
    if (told < 0 || told == rider.currentOrder) return;
    rider.currentOrder = told;
    rider.pullsOn = rider.pullsOn && told == RoadOrder::pull;
    if (told == RoadOrder::announceAttack) race.tell(RoadMessage::attack, rider);
    if (told == RoadOrder::willAnswer) race.tell(RoadMessage::answer, rider);
}

// The effort is still that of the tick just ridden, because setSpeeds comes later.
void spend(const ContestField& race, RoadRiderItem& rider, float km) {
    spendCondition(rider, km, race.fatigueOf(rider));
    rider.Explosiveness = std::clamp(rider.Explosiveness + km * recoveryAt(rider.currentEffort), 0.F, 100.F);
}

/// Relay riders go to the head of their group.
void moveUp(const ContestField& race, ContestRider& own, const RoadRiderItem& rider, float head) {
    // PosInGroup also stems from the last tick. The metres won here count as ridden at the next
    // takeOrders, since OldPosition has been set already.
    constexpr int frontPlaces = 10;
    if (race.rules.pullersMoveUpAtOnce) {
        own.Position = head;
    } else if (rider.PosInGroup > frontPlaces) {
        own.Position += 2;
    }
}

/// While his group is attacked a rider can only answer.
void setOrdersAllowed(const ContestField& race, RoadRiderItem& rider, const RoadGroupItem& group) {
    rider.ordersAllowed = !isInLastKilometre(race, group) && !rider.ActionChance &&
                          rider.currentOrder != RoadOrder::announceAttack &&
                          rider.currentOrder != RoadOrder::willAnswer;
}

}  // namespace

// The leader's place decides for the whole group: in a race of 180000 m it begins when he is at
// 179000, however far back the others are.
bool isInLastKilometre(const ContestField& race, const RoadGroupItem& group) {
    constexpr int lastKilometre = 1000;  // m
    return race.length() - group.LeaderPos <= lastKilometre;
}

void takeOrders(ContestField& race) {
    for (RoadRiderItem* rider : race.order) {
        if (!isRacing(*rider)) continue;
        ContestRider& own = race.of(*rider);
        // The way has to be worked out before OldPosition catches up below.
        spend(race, *rider, (own.Position - own.OldPosition) / 1000);
        rider->kmChanged = static_cast<int>(own.Position) / 1000 != static_cast<int>(own.OldPosition) / 1000;
        own.OldPosition = own.Position;
        rider->TotalTime = race.time;
        rider->ActivePulling = false;
        takeOrder(race, *rider);
    }
}

void formGroups(ContestField& race) {
    const auto position = [&](const RoadRiderItem* rider) { return race.of(*rider).Position; };
    // Whoever is no longer racing sorts to the front, then the others from the head of the race
    // backwards.
    std::ranges::stable_sort(race.order, [&](const RoadRiderItem* first, const RoadRiderItem* second) {
        return std::tuple(isRacing(*first), -position(first)) <
               std::tuple(isRacing(*second), -position(second));
    });
    race.groups = race.finishedGroups;
    float ahead = 0, head = 0;  // m
    bool isFirst = true;
    // The place also counts riders who aren't racing, so that firstInOrder fits as an index into
    // race.order.
    for (int place = 0; RoadRiderItem * rider : race.order) {
        if (isRacing(*rider)) {
            ContestRider& own = race.of(*rider);
            // The gap is measured to the rider before him, not to the leader, so a group may be
            // longer than newGroupDistance.
            if (isFirst || own.Position < ahead - static_cast<float>(race.rules.newGroupDistance)) {
                race.openGroup(static_cast<int>(own.Position), place);
                head = own.Position;
                isFirst = false;
            }
            // Noted before moveUp: a puller who jumps to the head must not tear a gap in front of
            // the next rider.
            ahead = own.Position;
            RoadGroupItem& group = race.groups.back();
            if (isPulling(*rider) && !rider->drop) {
                ++group.Pullers;
                moveUp(race, own, *rider, head);
                // An effort of 0.8 from a rider who is 1.1 times as fast as the reference gives
                // 88.
                const float level = rider->SpeedsMS[group.ZoneMult] / classSpeed(1, group.ZoneMult);
                own.PullPotential = static_cast<int>(std::lround(rider->orderedEffort * level * 100));
            } else {
                own.PullPotential = 0;
                rider->drop = false;
            }
            join(group, *rider);
            setOrdersAllowed(race, *rider, group);
        }
        ++place;
    }
    // Groups still racing go before finished ones, then size counts. Among equals the first in the
    // list wins.
    const auto main = std::ranges::max_element(race.groups, [](const auto& first, const auto& second) {
        return std::pair(!first.Finished, first.Riders) < std::pair(!second.Finished, second.Riders);
    });
    race.MainGroupID = static_cast<int>(main - race.groups.begin());
    if (main != race.groups.end()) main->MainGroup = true;
    endSpentAttacks(race);

    for (const RoadGroupItem& group : race.groups) {
        if (group.Finished) continue;
        const auto riders = std::span(race.order).subspan(group.firstInOrder, group.Riders);
        // Pullers come to the front of their group's span, where takeTurns looks for them. The
        // groups had to be cut by position first.
        std::ranges::stable_sort(riders, [&](const RoadRiderItem* first, const RoadRiderItem* second) {
            return std::pair(race.of(*first).PullPotential, position(first)) >
                   std::pair(race.of(*second).PullPotential, position(second));
        });
    }
}
