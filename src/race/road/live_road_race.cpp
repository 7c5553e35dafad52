#include "live_road_race.h"

#include "road_field.h"
#include "road_orders.h"

#include <algorithm>
#include <utility>

namespace {

constexpr int tickTime = 6;                             // s
constexpr float pictureTime = RoadRace::stepTime / 10;  // s; the race runs ten times as fast as a real one

/// A rider who has just crossed a line, and when within the step.
struct Crossing {
    float moment;
    RoadRiderItem* rider;
};

void move(const RoadField& race, RoadRiderItem& rider, std::vector<Crossing>& crossings) {
    constexpr int wellBeyond = 4;  // waypoints, for who passed beside the line
    const Course& course = race.course;
    const int line = course.gates()[rider.nextGate].waypoint;
    if (rider.road.waypoint < line) {
        ride(course, rider.road, rider.nextSpeed, rider.nextOffset, {}, pictureTime);
    } else {
        const CourseRider before = rider.road;
        ride(course, rider.road, rider.nextSpeed, rider.nextOffset, {}, pictureTime);
        if (const auto moment = crossedLine(course, line, before, rider.road)) {
            crossings.push_back({*moment, &rider});
        } else if (rider.road.waypoint > line + wellBeyond) {
            crossings.push_back({1, &rider});
        }
    }
    rider.lastVirtualPos = rider.road.metres;
}

void rollOut(const RoadField& race, RoadRiderItem& rider) {
    constexpr float standing = 0.5F;  // m/s
    if (rider.road.speed < standing) return;
    ride(race.course, rider.road, 0, rider.nextOffset, {.speed = 0.6F}, pictureTime);
}

}  // namespace

LiveRoadRace::LiveRoadRace(RoadStage stage, const Course& course, Random& chance)
    : RoadRace(std::make_unique<RoadField>(std::move(stage), course, chance), tickTime),
      field_(static_cast<RoadField&>(state())) {
    linkRoles(field_);
    setAims(field_);
    setObjectives(field_);
    placeAtStart(field_);
}

void LiveRoadRace::setOff() {
    for (RoadRiderItem* rider : field_.order) rider->road.speed = 1;
}

void LiveRoadRace::step() {
    std::vector<Crossing> crossings;
    for (RoadRiderItem* rider : field_.order) {
        move(field_, *rider, crossings);
        enterZones(field_, *rider);
    }
    for (RoadRiderItem* rider : field_.finished) rollOut(field_, *rider);
    std::ranges::stable_sort(crossings, {}, &Crossing::moment);
    for (const Crossing& crossing : crossings) crossLine(field_, *crossing.rider);
    if (field_.order.empty()) status_ = over;
}

void LiveRoadRace::tick() {
    if (std::exchange(isToldAnew_, false)) setAims(field_);
    takeOrders(field_);
    formGroups(field_);
    setGroupSpeeds(field_);
    chooseLanes(field_);
    setEfforts(field_);
    decide(field_);
}

bool LiveRoadRace::ChangeStrat(RoadRiderItem& rider, bool RoadRiderItem::*strat) {
    if (isStrategyLocked(rider)) return false;
    rider.*strat = !(rider.*strat);
    return isToldAnew_ = true;
}

bool LiveRoadRace::mayFinishNow() const {
    constexpr int ridersForEarlyFinish = 16;
    return status_ == running && std::ssize(field_.finished) >= ridersForEarlyFinish;
}

const RoadDeed& LiveRoadRace::deedOf(const RoadRiderItem& rider) const { return ::deedOf(rider); }
QList<RoadOffer> LiveRoadRace::offersTo(const RoadRiderItem& rider) const { return ::offersTo(rider); }
bool LiveRoadRace::isStrategyLocked(const RoadRiderItem& rider) const { return ::isStrategyLocked(rider); }
bool LiveRoadRace::canAnswer(const RoadRiderItem& rider) const {
    return RoadRace::canAnswer(rider) && rider.Explosiveness > explosivenessToFollow;
}
bool LiveRoadRace::canSprint(const RoadRiderItem& rider) const { return ::canSprint(rider); }
CoursePlace LiveRoadRace::placeOf(const RoadRiderItem& rider) const {
    return placeOn(field_.course, rider.road);
}
