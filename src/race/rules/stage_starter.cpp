/*
 * Copies a rider's own data, his team's name and his place in the race into the record that a
 * watched race starts with.
 */
#include "stage_starter.h"

#include "stage_morning.h"

#include <algorithm>

void StageStarter::introduce(const RiderItem& rider, const StageMorning& morning) {
    Name = rider.Name;
    Surname = rider.Surname;
    Face = rider.Face;
    Spec = rider.Spec;
    Condition = rider.Status.Condition;
    Tirednessmult = tirednessFactor(rider.Status, morning.block);
    const auto team = std::ranges::find(morning.teamList, rider.TeamCode, &RaceTeamItem::TeamCode);
    if (team != morning.teamList.end()) TeamName = team->Name;

    const auto standing = std::ranges::find(morning.globalClas, rider.RiderCode, &RoadClasItem::riderCode);
    // Without a standing, as on the first stage, General stays 0 and the jersey flags keep their
    // defaults.
    if (standing == morning.globalClas.end()) return;
    General = standing->pos;
    clasTime = standing->time;
    isLeader = standing->isLead;
    isPoints = standing->isPoints;
    isMountain = standing->isMount;
    isYoung = standing->isYoung;
}
