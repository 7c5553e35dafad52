#include "point_rows.h"

#include "point_type.h"
#include "result_lines.h"
#include "rider_figures.h"
#include "road_rows.h"
#include "short_name.h"

#include <algorithm>

namespace {

double kmh(float metresPerSecond) { return std::round(kmhPerMs * metresPerSecond * 10) / 10; }

const RaceTeamItem* teamOf(const ContestRoadRace& race, const RoadRiderItem& rider) {
    const auto& teams = race.stage().teamList;
    const auto team = std::ranges::find(teams, rider.teamID, &RaceTeamItem::TeamCode);
    return team == teams.end() ? nullptr : &*team;
}

QString teamName(const RaceTeamItem* team) { return team ? team->Abb : QString(); }

QStringList kitOf(const RaceTeamItem* team) {
    return team ? QStringList{QString::number(team->Maillot), team->M1, team->M2} : QStringList{"0", "", ""};
}

QString figureOf(const ContestRoadRace& race, const RoadRiderItem& rider) {
    const RaceTeamItem* team = teamOf(race, rider);
    return team ? standingFigure({rider.Face, rider.Age, race.stage().women}, teamKit(*team)) : QString();
}

QStringList wornBy(const RoadRiderItem& rider) {
    return jerseysOf(rider.isLeader, rider.isMountain, rider.isPoints, rider.isYoung);
}

const RoadPointItem& pointOf(const ContestRoadRace& race) { return race.points()[race.contest().point]; }

/// From 1 on; 0 for who isn't among the first.
int placeAt(const RoadPointItem& point, int rider) {
    return static_cast<int>(point.passedPeople.indexOf(rider)) + 1;
}

}  // namespace

ContestedPoint contestedPoint(const ContestRoadRace& race) {
    const PointContest& contest = race.contest();
    if (contest.riders.empty()) return {};
    const RoadPointItem& point = pointOf(race);
    const RaceItem& road = race.stage().stageData[point.pointInDB];
    const bool isFinish = PointType::isFinish(point.type);
    const bool isClimb = PointType::climbOf(point.type) != 0;
    const int sign = isFinish && point.climbPoints.empty() ? -1 : PointType::signOf(point.type);
    return {.sign = sign,
            .category = std::max(0, sign - 1),
            .isFinish = isFinish,
            .isClimb = isClimb,
            .jersey = isClimb && !isFinish ? "red" : "green",
            .name = road.Name,
            .km = road.Km,
            .slope = slopeText(contest.slope),
            .group = contest.group,
            .riders = static_cast<int>(contest.riders.size()),
            .passed = static_cast<int>(std::ranges::count_if(
                contest.riders, [&](const Contestant& one) { return one.rider->nextGate > contest.point; }))};
}

QList<OwnContestant> ownContestants(const ContestRoadRace& race) {
    QList<OwnContestant> riders;
    if (race.contest().riders.empty()) return riders;
    const RoadPointItem& point = pointOf(race);
    const bool forSprinters = PointType::isForSprinters(point.type);
    const QList<RoadClasItem>& standings = race.stage().globalClas;
    for (const Contestant& one : race.contest().riders) {
        const RoadRiderItem& rider = *one.rider;
        if (!rider.isPlayer) continue;
        const auto before = std::ranges::find(standings, rider.riderID, &RoadClasItem::riderCode);
        const bool isAboutClimbs = PointType::isClimb(point.type);
        int standing = isAboutClimbs ? rider.MountainPoints : rider.Points;
        if (before != standings.end()) standing += isAboutClimbs ? before->mountainPoints : before->points;
        riders.append({.code = rider.riderID,
                       .name = shortName(rider),
                       .speciality = rider.Spec,
                       .standing = standing,
                       .jerseys = wornBy(rider),
                       .speed = kmh(one.speed),
                       .lead = kmh(one.lead),
                       .ability = forSprinters ? rider.SprintMult : rider.MountMult,
                       .launch = rider.LaunchMult,
                       .part = static_cast<int>(one.part),
                       .arrival = placeAt(point, rider.riderID)});
    }
    return riders;
}

QList<PointRival> rivalsAt(const ContestRoadRace& race) {
    QList<PointRival> rivals;
    for (const Contestant& one : race.contest().riders) {
        if (one.rider->isPlayer || one.part != ContestPart::goesForIt) continue;
        const RaceTeamItem* team = teamOf(race, *one.rider);
        rivals.append({.name = shortName(*one.rider),
                       .team = teamName(team),
                       .average = one.rider->isKnown ? one.rider->Average : 0,
                       .jerseys = wornBy(*one.rider),
                       .kit = kitOf(team)});
    }
    return rivals;
}

QList<ContestedPlace> contestedPlaces(ContestRoadRace& race) {
    QList<ContestedPlace> places;
    if (race.contest().riders.empty()) return places;
    const RoadPointItem& point = pointOf(race);
    for (const RoadPointPlace& given : placesAt(race, race.contest().point)) {
        const auto place = places.size();
        ContestedPlace row{given};
        if (place < std::ssize(point.climbPoints)) row.climb = point.climbPoints[place];
        if (const RoadRiderItem* rider = race.rider(point.passedPeople.value(place)))
            row.figure = figureOf(race, *rider);
        places.append(row);
    }
    return places;
}

AnnouncedAttack announcedAttack(const ContestRoadRace& race) {
    const GroupAttack* attack = race.attackCall();
    if (!attack) return {};
    return {.rider = shortName(*attack->attacker),
            .team = teamName(teamOf(race, *attack->attacker)),
            .group = attack->group,
            .seconds = attack->ticksToAnswer};
}

#include "moc_point_rows.cpp"
