/*
 * Drives a race in equal steps and hands the rules to the virtual methods. run adds race time and
 * takeSteps spends it, with a tick after every stepsOfTick_ steps; before start nothing moves.
 * When the player's last rider is in, or ForceFinish is called, isSeen_ turns false: the callbacks
 * fall silent and the steps no longer wait for time.
 */
#include "road_race.h"

#include "numbers.h"
#include "stage_points.h"

#include <algorithm>

namespace {

constexpr int stepsOfSecond = 5;
static_assert(RoadRace::stepTime * stepsOfSecond == 1);

}  // namespace

RoadRace::RoadRace(std::unique_ptr<RoadState> state, int tickTime)
    : state_(std::move(state)), stepsOfTick_(tickTime * stepsOfSecond) {
    state_->onMessage = [this](const RoadMessage& message) {
        if (isSeen_ && onMessage) onMessage(message);
    };
    state_->onArrival = [this](const RoadRiderItem& rider) {
        if (isSeen_ && onArrival) onArrival(rider);
        // The rider must have left the order before this is called, or he would count as one still
        // riding.
        const bool isLastOwn =
            rider.isPlayer && std::ranges::none_of(state_->order, &RoadRiderItem::isPlayer);
        if (isLastOwn) isSeen_ = false;
    };
}

RoadRace::~RoadRace() = default;

void RoadRace::start() {
    if (status_ != waiting) return;
    setOff();
    status_ = running;
    // The first tick comes before any step, so that the riders have groups and speeds to move
    // with.
    tick();
    if (onTick) onTick();
}

void RoadRace::run(float seconds) {
    timeToRide_ += seconds;
    takeSteps(std::numeric_limits<int>::max());
}

void RoadRace::takeSteps(int mostUnseen) {
    // Half a step of tolerance absorbs the rounding of float sums. mostUnseen is used up only by
    // unseen steps that no time is left for.
    while (status_ == running && (timeToRide_ > stepTime / 2 || (!isSeen_ && mostUnseen-- > 0))) {
        timeToRide_ -= stepTime;
        if (!isSeen_) chooseForPlayer();
        // The step's time is spent but the clock stays, so waiting doesn't lengthen the race.
        if (standsStill()) continue;
        // Whole seconds: step 7 still belongs to second 1.
        state_->time = ++steps_ / stepsOfSecond;
        step();
        if (steps_ % stepsOfTick_ != 0 || status_ != running) continue;
        tick();
        if (isSeen_ && onTick) onTick();
    }
}

void RoadRace::ForceFinish(int mostSteps) {
    if (status_ != running) return;
    isSeen_ = false;
    takeSteps(mostSteps);
}

bool RoadRace::canAnswer(const RoadRiderItem& rider) const {
    return rider.ActionChance && !isAttack(deedOf(rider)) && rider.currentOrder < RoadOrder::exhausted;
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
        if (point.type == PointType::sprint && winner != riders.end() && winner->isPlayer)
            ++result.sprintsWon;
    }
    return result;
}

RoadRiderItem* RoadRace::rider(int code) {
    const auto found = std::ranges::find(riders(), code, &RoadRiderItem::riderID);
    return found == riders().end() ? nullptr : &*found;
}
