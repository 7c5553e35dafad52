#include "online_race_rows.h"

#include "order_rules.h"
#include "race_time.h"
#include "short_name.h"

#include <algorithm>

namespace {

double kmOf(const FollowedRace& race, const FollowedRace::GroupItem& group) {
    return group.Finished ? race.length : std::min(race.length, group.LeaderPos / 1000.0);
}

RaceListRider lineOf(const RaceRider& rider) {
    return {.name = shortName(rider),
            .team = teamLabel(rider),
            .speciality = rider.Spec,
            .deedIcon = onlineDeed(rider.OrderStatus).icon,
            .clan = rider.ClanName,
            .average = rider.Average,
            .points = std::max(0, rider.Points),
            .mountain = std::max(0, rider.MountainPoints),
            .isOwn = rider.isPlayer,
            .isMate = rider.isClan};
}

}  // namespace

QString teamLabel(const LeagueRider& rider) { return rider.TeamName + " (" + rider.TeamAbb + ')'; }

OnlineStats statsOf(const RaceRider& rider) {
    constexpr std::array from = {-5, -2, 3, 7};  // percent, where the next kind of road begins
    const auto* kind = std::ranges::upper_bound(from, rider.Slope);
    return {.speciality = rider.Spec,
            .slopes = {rider.Mult0, rider.Mult1, rider.Mult2, rider.Mult3, rider.Mult4},
            .slope = static_cast<int>(kind - from.begin()),
            .sprint = rider.Sprint,
            .mountain = rider.Mountain,
            .group = rider.Group,
            .km = rider.Position / 1000,
            .slopeText = slopeText(rider.Slope),
            .speed = rider.Speed};
}

QList<RoadGroupFacts> groupLines(const FollowedRace& race) {
    QList<RoadGroupFacts> rows;
    for (const FollowedRace::GroupItem& group : race.groups()) {
        rows.append({.number = group.Group,
                     .riders = group.Riders,
                     .own = group.myRiders,
                     .km = kmOf(race, group),
                     .slope = slopeText(group.Slope),
                     .speed = static_cast<double>(group.Speed),
                     .gap = rows.isEmpty() ? QString() : ReturnTime(group.TimeFromFirst),
                     .isIn = group.Finished});
    }
    return rows;
}

double kmOf(const FollowedRace& race, const RaceRider& rider) {
    return std::min(race.length, rider.Position / 1000);
}

QList<RoadGroupMark> groupMarks(const FollowedRace& race, const RaceRider* chosen) {
    QList<RoadGroupMark> marks;
    if (race.isTrial) {
        const auto first = std::ranges::max_element(race.riders(), {}, &RaceRider::Position);
        if (first == race.riders().end()) return marks;
        marks.append({kmOf(race, *first), "directions_bike", true, &*first == chosen});
        if (chosen && &*first != chosen) marks.append({kmOf(race, *chosen), "directions_bike", false, true});
        return marks;
    }
    const FollowedRace::GroupItem* main = race.mainGroup();
    for (const FollowedRace::GroupItem& group : race.groups()) {
        const bool isFirst = group.Group == 1;
        const bool isFollowed = chosen && group.Group == chosen->Group;
        if (!isFirst && !isFollowed && &group != main) continue;
        marks.append({kmOf(race, group), &group == main ? "groups" : "directions_bike", isFirst, isFollowed});
    }
    return marks;
}

QList<RaceListRider> groupMembers(const FollowedRace& race, int group) {
    QList<RaceListRider> lines;
    for (const RaceRider& rider : race.riders()) {
        if (rider.Group == group) lines.append(lineOf(rider));
    }
    return lines;
}

QList<RaceListRider> standings(const FollowedRace& race, RaceOrder order) {
    const auto value = [order](const RaceRider* rider) {
        return order == RaceOrder::points     ? static_cast<double>(rider->Points)
               : order == RaceOrder::mountain ? static_cast<double>(rider->MountainPoints)
                                              : rider->Position;
    };
    std::vector<const RaceRider*> riders;
    for (const RaceRider& rider : race.riders()) {
        if (order == RaceOrder::position || value(&rider) >= 1) riders.push_back(&rider);
    }
    std::ranges::stable_sort(riders, std::greater(), value);
    QList<RaceListRider> lines;
    for (const RaceRider* rider : riders) {
        lines.append(lineOf(*rider));
        if (order == RaceOrder::position) lines.last().place = static_cast<int>(lines.size());
    }
    return lines;
}

#include "moc_online_race_rows.cpp"
