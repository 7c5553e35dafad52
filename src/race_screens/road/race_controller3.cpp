#include "race_controller3.h"

#include "live_road_race.h"
#include "road_orders.h"

std::unique_ptr<RoadRace> RaceController3::makeRace() {
    return std::make_unique<LiveRoadRace>(roadStage(morning), *course_, *chance_);
}

void RaceController3::PullAndMantain() {
    order([this](RoadRiderItem& rider) { PullAndMantainOrder(*race(), rider); });
}
void RaceController3::FallBack() {
    order([](RoadRiderItem& rider) { ::FallBack(rider); });
}
void RaceController3::CoverLeader() {
    order([](RoadRiderItem& rider) { CoverTeamMate(rider); });
}
void RaceController3::CoverSprinter() { CoverLeader(); }
void RaceController3::ChangeMaxEffort(int step) {
    order([step](RoadRiderItem& rider) { ::ChangeMaxEffort(rider, step); });
}

void RaceController3::AttackOrder() {
    order([](RoadRiderItem& rider) { ::AttackOrder(rider); });
    YouCloseMyTralala();
}

void RaceController3::TryFastAnswer(int riderCode) {
    RoadRiderItem* rider = ownRider(riderCode ? riderCode : chosen());
    if (!rider) return;
    ::TryFastAnswer(*race(), *rider);
    rider->ActionChance = false;
    refresh();
}

void RaceController3::SprintNow(int riderCode) {
    RoadRiderItem* rider = ownRider(riderCode);
    if (!rider || !canSprint(*rider)) return;
    ::AttackOrder(*rider);
    refresh();
}

void RaceController3::switchAim(int riderCode, bool RoadRiderItem::*aim) {
    RoadRiderItem* rider = ownRider(riderCode);
    if (!rider) return;
    static_cast<LiveRoadRace*>(race())->ChangeStrat(*rider, aim);
    refresh();
}

void RaceController3::ChangeMountStrat(int riderCode) { switchAim(riderCode, &RoadRiderItem::stratMountain); }
void RaceController3::ChangePointStrat(int riderCode) { switchAim(riderCode, &RoadRiderItem::stratPoints); }
void RaceController3::ChangeEscapeStrat(int riderCode) { switchAim(riderCode, &RoadRiderItem::stratEscape); }

#include "moc_race_controller3.cpp"
