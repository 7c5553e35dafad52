#include "stage_starter.h"

#include "standings_before.h"
#include "team_support.h"

#include <algorithm>

void StageStarter::introduce(const RiderItem& rider, const QList<RaceTeamItem>& teams, int block) {
    Name = rider.Name;
    Surname = rider.Surname;
    Face = rider.Face;
    Spec = rider.Spec;
    Condition = rider.Status.Condition;
    Tirednessmult = tirednessFactor(rider.Status, block);
    const auto team = std::ranges::find(teams, rider.TeamCode, &RaceTeamItem::TeamCode);
    if (team != teams.end()) TeamName = team->Name;
}

void StageStarter::wearJerseys(const RoadClasItem& standing) {
    isLeader = standing.isLead;
    isPoints = standing.isPoints;
    isMountain = standing.isMount;
    isYoung = standing.isYoung;
}
