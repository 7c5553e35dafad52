#include "road_race.h"

#include "numbers.h"
#include "road_field.h"
#include "stage_points.h"

#include <algorithm>

namespace {

constexpr int stepsOfTick = 30;
constexpr int stepsOfSecond = 5;
constexpr float pictureTime = RoadRace::stepTime / 10;  // s; the race runs ten times as fast as a real one
constexpr int ridersForEarlyFinish = 16;

static_assert(stepsOfTick == stepsOfSecond * RoadRace::tickTime);

/// A rider who has just crossed a line, and when within the step.
struct Crossing {
    float moment;
    RoadRiderItem* rider;
};

}  // namespace

struct RoadRace::State : RoadField {
    using RoadField::RoadField;

    Status status = waiting;
    int steps = 0;
    float timeToRide = 0;  // s, less than a step

    void step() {
        ++steps;
        time = steps / stepsOfSecond;
        std::vector<Crossing> crossings;
        for (RoadRiderItem* rider : order) move(*rider, crossings);
        for (RoadRiderItem* rider : finished) rollOut(*rider);
        std::ranges::stable_sort(crossings, {}, &Crossing::moment);
        for (const Crossing& crossing : crossings) crossLine(*this, *crossing.rider);
        if (!crossings.empty()) endIfDecided();
    }

    void move(RoadRiderItem& rider, std::vector<Crossing>& crossings) {
        constexpr int wellBeyond = 4;  // waypoints, for who passed beside the line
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
        enterZones(*this, rider);
    }

    void rollOut(RoadRiderItem& rider) const {
        constexpr float standing = 0.5F;  // m/s
        if (rider.road.speed < standing) return;
        ride(course, rider.road, 0, rider.nextOffset, {.speed = 0.6F}, pictureTime);
    }

    /// Once the player's riders are in, nobody waits for the others.
    void endIfDecided() {
        const auto isOwn = [](const RoadRiderItem& rider) { return rider.isPlayer; };
        const auto own = std::ranges::count_if(stage.riders, isOwn);
        const auto ownIn = std::ranges::count_if(
            stage.riders, [](const RoadRiderItem& rider) { return rider.isPlayer && rider.finishing; });
        if (order.empty()) {
            status = over;
        } else if (own > 0 && ownIn == own && std::ssize(finished) >= ridersForEarlyFinish) {
            finish();
        }
    }

    void finish() {
        status = forced;
        ForceFinish(*this);
        status = over;
    }

    void tick() {
        takeOrders(*this);
        formGroups(*this);
        setGroupSpeeds(*this);
        chooseLanes(*this);
        setEfforts(*this);
        decide(*this);
    }
};

RoadRace::RoadRace(RoadStage stage, const Course& course, Random& chance)
    : state_(std::make_unique<State>(std::move(stage), course, chance)) {
    state_->onMessage = [this](const RoadMessage& message) {
        if (onMessage) onMessage(message);
    };
    state_->onArrival = [this](const RoadRiderItem& rider) {
        if (onArrival) onArrival(rider);
    };
    linkRoles(*state_);
    setAims(*state_);
    setObjectives(*state_);
    placeAtStart(*state_);
}

RoadRace::~RoadRace() = default;

void RoadRace::start() {
    if (state_->status != waiting) return;
    for (RoadRiderItem* rider : state_->order) rider->road.speed = 1;
    state_->status = running;
    state_->tick();
    if (onTick) onTick();
}

void RoadRace::run(float seconds) {
    state_->timeToRide += seconds;
    while (state_->status == running && state_->timeToRide > stepTime / 2) {
        state_->timeToRide -= stepTime;
        state_->step();
        if (state_->steps % stepsOfTick != 0 || state_->status != running) continue;
        state_->tick();
        if (onTick) onTick();
    }
}

void RoadRace::finishNow() {
    if (state_->status == running) state_->finish();
}

bool RoadRace::mayFinishNow() const {
    return state_->status == running && std::ssize(state_->finished) >= ridersForEarlyFinish;
}

FinishedStage RoadRace::result() const {
    FinishedStage result{.raceCode = stage().fullRace.RaceCode, .stage = stage().stage};
    for (const RoadRiderItem* rider : finished()) {
        const double condition = std::clamp(rider->Condition, 0.F, 100.F);
        result.finishers.append({.riderCode = rider->riderID,
                                 .teamCode = rider->teamID,
                                 .seconds = rider->TotalTime,
                                 .mountainPoints = rider->MountainPoints,
                                 .points = rider->Points,
                                 .condition = static_cast<float>(Numbers::roundHalfEven(condition))});
    }
    for (const RoadPointItem& point : points()) {
        const auto isWinner = [&](const auto& rider) { return rider.riderID == point.passedPeople.value(0); };
        const auto& riders = stage().riders;
        const auto winner = std::ranges::find_if(riders, isWinner);
        if (point.type == intermediateSprint && winner != riders.end() && winner->isPlayer)
            ++result.sprintsWon;
    }
    return result;
}

RoadRace::Status RoadRace::status() const { return state_->status; }
int RoadRace::time() const { return state_->time; }
const RoadStage& RoadRace::stage() const { return state_->stage; }
const Course& RoadRace::course() const { return state_->course; }
std::deque<RoadRiderItem>& RoadRace::riders() { return state_->stage.riders; }
const std::vector<RoadRiderItem*>& RoadRace::order() const { return state_->order; }
const std::vector<RoadRiderItem*>& RoadRace::finished() const { return state_->finished; }
const std::vector<RoadGroupItem>& RoadRace::groups() const { return state_->groups; }
const QList<RoadPointItem>& RoadRace::points() const { return state_->points; }

RoadRiderItem* RoadRace::rider(int code) {
    const auto found = std::ranges::find(riders(), code, &RoadRiderItem::riderID);
    return found == riders().end() ? nullptr : &*found;
}
