/*
 * Builds the rows that the race's panels show, as copies taken from the race at one moment. The
 * player's riders become cards, which then get arrival, best points, place by group and the call
 * to sprint in further passes over the same list. Groups become facts, members and marks. Riders
 * and groups are tied together by `currentGroup`, a number that can change between two calls, so
 * `groupNow` finds a group again by the riders who were in it.
 */
#include "road_rows.h"

#include "interface_language.h"
#include "point_type.h"
#include "result_lines.h"
#include "short_name.h"

#include <algorithm>

namespace {

// Rounds to the nearest: 0.856 becomes 86. Nothing is capped, so an effort above 1 shows as more
// than 100.
int percent(float share) { return static_cast<int>(std::lround(100 * share)); }

// `LeaderPos` is in metres: 42500 gives 42.5. A finished group stands at the length of the stage
// instead.
double kmOf(const RoadRace& race, const RoadGroupItem& group) {
    return group.Finished ? race.stage().raceLength() : group.LeaderPos / 1000.0;
}

OwnRoadRider ownRider(const RoadRace& race, const RoadRiderItem& rider) {
    // The deed is that of the rider with his waiting order in force, so a card answers an order
    // before the race's next tick. The other fields come from the rider as he is.
    const RoadDeed& deed = race.deedOf(asTold(rider));
    // Who goes for a point gives all, also where it costs him no more than riding along.
    const float effort =
        deed.kind == RoadDeed::sprints ? std::max(rider.currentEffort, 1.F) : rider.currentEffort;
    // The order within `worth` matters: `callSprinter` reads 0 for sprints and 1 for climbs, and
    // `ownRiders` uses the index as the number in `bestAt`.
    return {.code = rider.riderID,
            .name = shortName(rider),
            .fullName = rider.Name + ' ' + rider.Surname,
            .speciality = rider.Spec,
            .role = rider.Role,
            .group = rider.currentGroup,
            .jerseys = jerseysOf(rider.isLeader, rider.isMountain, rider.isPoints, rider.isYoung),
            .deedIcon = deed.icon,
            .deed = deed.word,
            .condition = static_cast<int>(std::lround(rider.Condition)),
            .explosiveness = static_cast<int>(std::lround(rider.Explosiveness)),
            .effort = percent(effort),
            .overEffort = rider.overEffort,
            .speed = rider.road.speed * kmhPerMs,
            .isSpent = deed.kind == RoadDeed::spent,
            .isIn = !isRacing(rider),
            .canAnswer = race.canAnswer(rider),
            .isPulling = deed.kind == RoadDeed::pulls,
            .hasFreeEffort = attackLockOf(rider).isEmpty() && !rider.targeting,
            .effortStep = effortStep(rider.orderedEffort),
            .limitStep = effortStep(rider.maxEffort),
            .isLocked = race.isStrategyLocked(rider),
            .mountain = rider.stratMountain,
            .points = rider.stratPoints,
            .escapes = rider.stratEscape,
            .worth = {rider.SprintMult, rider.MountMult, rider.LaunchMult}};
}

/// Before a sprint or a summit for which nobody goes by himself, the best man of the first group waits for a
/// word.
void callSprinter(RoadRace& race, QList<OwnRoadRider>& riders) {
    // The mark is set after the loop, since any own rider who already sprints in the zone ends the
    // search with nobody called.
    OwnRoadRider* best = nullptr;
    std::pair<int, double> most;
    for (OwnRoadRider& own : riders) {
        const RoadRiderItem& rider = *race.rider(own.code);
        if (rider.inSprintZone && rider.sprinting) return;
        // Pairs compare by group first, and the minus sign puts low numbers ahead: (-1, 0.4) beats
        // (-2, 0.9). Within a group the higher worth wins, and a tie keeps the earlier rider.
        const std::pair worth(-own.group, own.worth[PointType::isForSprinters(rider.sprintType) ? 0 : 1]);
        if (!race.canSprint(rider) || (best && worth <= most)) continue;
        most = worth;
        best = &own;
    }
    if (best) best->canSprint = true;
}

}  // namespace

// Works on a copy, so the race itself is unchanged unless the caller writes the result back.
// Riders who no longer race, or have no order waiting, come back as they are.
RoadRiderItem asTold(const RoadRiderItem& rider) {
    RoadRiderItem told = rider;
    if (isRacing(rider) && rider.incomingOrder != RoadOrder::noOrderWaiting) {
        told.currentOrder = rider.incomingOrder;
        told.incomingOrder = RoadOrder::noOrderWaiting;
    }
    return told;
}

QString slopeText(int slope) { return InterfaceLanguage::shared().percent(slope); }

QList<OwnRoadRider> ownRiders(RoadRace& race) {
    QList<OwnRoadRider> riders;
    for (const RoadRiderItem& rider : race.riders()) {
        if (rider.isPlayer) riders.append(ownRider(race, rider));
    }
    // Counts all who have finished, not just the player's: his rider who comes in behind 6 others
    // gets 7.
    for (int arrival = 0; const RoadRiderItem* rider : race.finished()) {
        ++arrival;
        const auto card = std::ranges::find(riders, rider->riderID, &OwnRoadRider::code);
        if (card != riders.end()) card->arrival = arrival;
    }
    // Each of the three kinds goes to one card, the first on a tie. Riders who are in count as 0.
    // The list must not be empty here, as the result of `max_element` is dereferenced.
    for (int point = 0; point < 3 && !riders.isEmpty(); ++point) {
        const auto worth = [=](const OwnRoadRider& rider) { return rider.isIn ? 0 : rider.worth[point]; };
        std::ranges::max_element(riders, {}, worth)->bestAt.append(point);
    }
    // Sorts pointers, so the cards keep the order of `race.riders()` and just learn their place.
    // Groups 2, 1, 2 give places 1, 0, 2; the stable sort keeps equals in order. The list must not
    // grow while the pointers are in use.
    std::vector<OwnRoadRider*> byGroup;
    for (OwnRoadRider& rider : riders) byGroup.push_back(&rider);
    std::ranges::stable_sort(byGroup, {}, &OwnRoadRider::group);
    for (int place = 0; OwnRoadRider * rider : byGroup) rider->place = place++;
    callSprinter(race, riders);
    return riders;
}

QList<RoadGroupFacts> groupFacts(const RoadRace& race, RaceClock time) {
    QList<RoadGroupFacts> groups;
    for (const RoadGroupItem& group : race.groups()) {
        // A group can be marked as finished while some of its riders are still on the road; it
        // counts as in once none of them is left in `race.order()`.
        const bool isOnRoad =
            std::ranges::find(race.order(), group.Group, &RoadRiderItem::currentGroup) != race.order().end();
        groups.append(
            {.number = group.Group,
             .riders = group.Riders,
             .own = group.YourRiders,
             .km = kmOf(race, group),
             .slope = slopeText(group.Slope),
             .gap = groups.isEmpty() ? QString() : time(group.TimeFromFirst),
             .jerseys = jerseysOf(group.hasLeader, group.hasMountain, group.hasPoints, group.hasYoung),
             .isIn = group.Finished && !isOnRoad});
    }
    return groups;
}

// The result runs parallel to `groups`, one code for each. Of 5 riders it takes index 2, of 4 also
// index 2; a group without riders gives 0.
QList<int> middleRiders(const QList<RoadGroupFacts>& groups, const QList<std::pair<int, int>>& riders) {
    QHash<int, QList<int>> ridersIn;
    for (const auto& [group, code] : riders) ridersIn[group].append(code);
    QList<int> middle;
    for (const RoadGroupFacts& group : groups) {
        const QList<int> codes = ridersIn.value(group.number);
        middle.append(codes.value(codes.size() / 2));
    }
    return middle;
}

QList<int> middleRiders(const QList<RoadGroupFacts>& groups, const RoadRace& race) {
    QList<std::pair<int, int>> riders;
    // Those who are in go before those on the road, so the codes of a group that is partly over
    // the line run from front to back.
    for (const RoadRiderItem* rider : race.finished()) riders.append({rider->currentGroup, rider->riderID});
    for (const RoadRiderItem* rider : race.order()) riders.append({rider->currentGroup, rider->riderID});
    return middleRiders(groups, riders);
}

QList<RoadGroupMember> groupMembers(RoadRace& race, int group, RaceClock time) {
    const QList<RoadClasItem>& standings = race.stage().globalClas;
    const auto leader = std::ranges::find(standings, true, &RoadClasItem::isLead);
    // Without a leader in the standings, gaps are counted from 0.
    const int firstTime = leader == standings.end() ? 0 : leader->time;

    std::vector<RoadRiderItem*> byPlace = race.finished();
    byPlace.insert(byPlace.end(), race.order().begin(), race.order().end());
    QList<RoadGroupMember> members;
    for (const RoadRiderItem* one : byPlace) {
        const RoadRiderItem& rider = *one;
        if (rider.currentGroup != group) continue;
        QString gap;
        if (!standings.isEmpty()) {
            // The leader shows his whole time, the others their distance to it: 3700 against 3600
            // passes 100 to `time`. Without standings the field stays empty.
            gap = rider.isLeader ? time(rider.clasTime) : "+ " + time(rider.clasTime - firstTime);
        }
        const RoadDeed& deed = race.deedOf(rider);
        members.append({.code = rider.riderID,
                        .name = shortName(rider),
                        .team = rider.TeamName,
                        .speciality = rider.Spec,
                        .deedIcon = race.showsDeed(rider) ? deed.icon : "",
                        .jerseys = jerseysOf(rider.isLeader, rider.isMountain, rider.isPoints, rider.isYoung),
                        .average = race.showsAverage(rider) ? rider.Average : 0,
                        .time = gap,
                        .isOwn = rider.isPlayer});
    }
    return members;
}

// Takes the group in which most of the former members ride now. The map is sorted by number and
// `max_element` keeps the first of equals, so 3 riders in group 2 and 3 in group 4 give 2. No
// members give 0. Each code must belong to a rider of this race, as the pointer is not checked.
int groupNow(RoadRace& race, const QList<RoadGroupMember>& members) {
    QMap<int, int> ridersIn;  // by group, the first one first
    for (const RoadGroupMember& member : members) ++ridersIn[race.rider(member.code)->currentGroup];
    const auto most = std::max_element(ridersIn.begin(), ridersIn.end());
    return most == ridersIn.end() ? 0 : most.key();
}

QList<RoadGroupMark> groupMarks(const RoadRace& race, int followed) {
    QList<RoadGroupMark> marks;
    for (const RoadGroupItem& group : race.groups()) {
        // Holds for a group still on its way as long as no mark has been added before it.
        const bool isFirst = marks.isEmpty() && !group.Finished;
        const bool isFollowed = group.Group == followed;
        // Other groups get no mark. One group can be first, followed and main at once and still
        // gets a single mark.
        if (!isFirst && !isFollowed && !group.MainGroup) continue;
        marks.append(
            {kmOf(race, group), group.MainGroup ? "groups" : "directions_bike", isFirst, isFollowed});
    }
    return marks;
}

#include "moc_road_rows.cpp"
