#include "pictured_race.h"

#include "race_kits.h"
#include "short_name.h"
#include "stage_plan.h"

#include <algorithm>

namespace {

/// Whose names fans write on the road.
QStringList heroesOf(const std::deque<RoadRiderItem>& riders) {
    std::vector<const RoadRiderItem*> best;
    for (const RoadRiderItem& rider : riders) best.push_back(&rider);
    std::ranges::stable_sort(best, std::greater(), &RoadRiderItem::Average);
    QStringList names;
    for (const RoadRiderItem* rider : best) {
        if (names.size() < 5) names.append(rider->Surname);
    }
    return names;
}

int signOver(const RoadDeed& deed, const RoadRiderItem& rider) {
    switch (deed.kind) {
        case RoadDeed::sprints:
            return PictureOrder::sprint;
        case RoadDeed::attacks:
            return PictureOrder::attack;
        case RoadDeed::answers:
            return PictureOrder::answer;
        case RoadDeed::pulls:
            return rider.ActivePulling ? PictureOrder::pulling : PictureOrder::waitingToPull;
        case RoadDeed::holdsGap:
            return PictureOrder::holdGap;
        default:
            return PictureOrder::none;
    }
}

RiderStance stanceOf(const RoadDeed& deed, const RoadRiderItem& rider, bool hasWon) {
    constexpr float standing = 0.5F;  // m/s
    if (rider.road.speed < standing) return RiderStance::standing;
    if (hasWon) return RiderStance::celebrating;
    if (deed.kind == RoadDeed::sprints || deed.kind == RoadDeed::leadsOut) return RiderStance::sprinting;
    if (isAttack(deed)) return RiderStance::attacking;
    constexpr int descent = 1;  // slope classes up to it
    return rider.ZoneMult <= descent ? RiderStance::descending : RiderStance::riding;
}

}  // namespace

PicturedRace::PicturedRace(RoadRace& race, const StageMorning& morning) : race_(race) {
    const RoadStage& stage = race.stage();
    look_ = {.route = morning.stageData,
             .country = morning.fullRace.Country,
             .start = stage.specialPoints.value(0).Name,
             .finish = stage.specialPoints.isEmpty() ? QString() : stage.specialPoints.last().Name,
             .women = stage.women,
             .heroes = heroesOf(race.riders())};
    for (const RaceTeamItem& team : morning.teamList) look_.kits.append(teamKit(team));

    QHash<int, int> ridersOfTeam;
    for (const RoadRiderItem& rider : race.riders()) {
        const auto found = std::ranges::find(morning.teamList, rider.teamID, &RaceTeamItem::TeamCode);
        const int team =
            static_cast<int>(found - morning.teamList.begin()) % static_cast<int>(morning.teamList.size());
        int kit = team;
        if (const auto jersey = wornJersey(rider)) {
            kit = static_cast<int>(look_.kits.size());
            look_.kits.append(jerseyKit(*jersey, morning.fullRace.RaceCode, look_.kits[team]));
        }
        riders_.push_back({.code = rider.riderID,
                           .kit = kit,
                           .number = 10 * team + ++ridersOfTeam[team],
                           .face = pictureFace(rider.Face, stage.women)});
    }
}

const RoadRiderItem* winnerInSight(const RoadRace& race) {
    constexpr float before = 9, ahead = 3, overtaken = 30;  // units; the last one in a tick at most
    constexpr float faster = 0.4F;                          // share by which others may sprint
    if (!race.finished().empty()) return race.finished().front();
    const float line = race.course().finishLine();
    const std::vector<RoadRiderItem*>& order = race.order();  // as it was at the latest tick
    if (order.empty() || race.placeOf(*order.front()).along < line - overtaken) return nullptr;
    const RoadRiderItem* first = nullptr;
    float place = -1e9F, next = -1e9F;  // the first one's and the second one's
    for (const RoadRiderItem* rider : order) {
        const float along = race.placeOf(*rider).along;
        next = std::max(next, std::min(along, place));
        if (along <= place) continue;
        first = rider;
        place = along;
    }
    const float safe =
        ahead + (line - place) * faster;  // who may still be caught keeps his hands on the bars
    return place > line - before && place - next > safe ? first : nullptr;
}

std::vector<PictureRider> PicturedRace::riders() const {
    std::vector<PictureRider> shown = riders_;
    const RoadRiderItem* first = winnerInSight(race_);
    size_t next = 0;
    for (const RoadRiderItem& rider : race_.riders()) {
        PictureRider& one = shown[next++];
        const RoadDeed& deed = race_.deedOf(rider);
        one.place = race_.placeOf(rider);
        one.speed = rider.road.speed;
        const bool hasWon = &rider == first;
        one.stance = stanceOf(deed, rider, hasWon);
        if (hasWon || rider.isPlayer) one.name = shortName(rider);
        if (!rider.isPlayer) continue;
        one.order = signOver(deed, rider);
        const auto role = static_cast<StageRole>(rider.Role);
        one.sheltered = rider.protection && (role == StageRole::leader || role == StageRole::sprinter);
    }
    return shown;
}
