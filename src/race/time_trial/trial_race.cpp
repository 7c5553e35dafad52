/*
 * Runs the order of a time trial: currentRider_ is the index of the next starter, and whoever is
 * before it has arrived. Rivals are simulated in one go, while a player's rider has a TrialRide
 * from ResetBratis until FinishBratis. Both ways end in arrive, which files the time and moves on
 * to the next. finished_ points into stage_.riders, so that vector must not grow, nor riders who
 * are in be moved.
 */
#include "trial_race.h"

#include "numbers.h"
#include "trial_rival.h"

#include <algorithm>

const TrialRider* TrialRace::next() const {
    return currentRider_ < stage_.riders.size() ? &stage_.riders[currentRider_] : nullptr;
}

bool TrialRace::waitsForPlayer() const {
    if (!next()) return false;
    // The test for 0 must stay ahead of the last one, which looks at the rider before.
    return next()->isPlayer || currentRider_ == 0 || stage_.riders[currentRider_ - 1].isPlayer;
}

void TrialRace::sendRival() {
    if (next() && !next()->isPlayer) sendAtOnce();
}

void TrialRace::simulate(TrialRider& rider) const {
    rideAsRival(rider, stage_.stageData, stage_.support.fatigueBonus());
}

void TrialRace::sendAtOnce() {
    TrialRider& rider = stage_.riders[currentRider_];
    // He may have his time already, from arrive. Riding again would start from the condition that
    // the first ride left him.
    if (rider.TotalTime == 0) simulate(rider);
    arrive(rider);
}

TrialRide& TrialRace::ResetBratis(const Course& course) {
    // With a ride under way that ride is returned and the course is ignored.
    if (!ride_) {
        TrialRider& rider = stage_.riders.at(currentRider_);
        beforeRide_ = rider;
        ride_.emplace(course, stage_.stageData, rider);
    }
    return *ride_;
}

void TrialRace::rideRest() {
    // A ride broken off has already changed his condition and splits; he is simulated from the
    // start line.
    if (ride_) stage_.riders[currentRider_] = beforeRide_;
    ride_.reset();
    while (next()) sendAtOnce();
}

void TrialRace::FinishBratis() {
    if (!ride_ || ride_->phase() != TrialRide::in) return;
    ride_.reset();
    arrive(stage_.riders[currentRider_]);
}

void TrialRace::takeIn(int seconds, float condition, std::vector<float> splits) {
    TrialRider& rider = stage_.riders.at(currentRider_);
    rider.TotalTime = seconds;
    rider.Condition = condition;
    rider.splits = std::move(splits);
    arrive(rider);
}

void TrialRace::arrive(const TrialRider& rider) {
    // Equal times are inserted behind those already there, which keeps them in starting order.
    const auto slower = std::ranges::upper_bound(finished_, rider.TotalTime, {}, &TrialRider::TotalTime);
    finished_.insert(slower, &rider);
    ++currentRider_;
    // currentRider_ has to be moved on before this, or the rider just in would still count as to
    // come.
    if (!isDecided()) return;
    for (TrialRider& other : stage_.riders) {
        if (other.TotalTime == 0) simulate(other);
    }
}

// Also true when everybody is in, as nobody is left to check.
bool TrialRace::isDecided() const {
    return std::none_of(stage_.riders.begin() + static_cast<std::ptrdiff_t>(currentRider_),
                        stage_.riders.end(), [](const TrialRider& rider) { return rider.isPlayer; });
}

FinishedStage TrialRace::result() const {
    FinishedStage result{.raceCode = stage_.fullRace.RaceCode, .stage = stage_.stage};
    for (const TrialRider& rider : stage_.riders) {
        result.finishers.append({.riderCode = rider.RiderCode,
                                 .teamCode = rider.TeamCode,
                                 .seconds = rider.TotalTime,
                                 .condition = static_cast<float>(Numbers::roundHalfEven(rider.Condition))});
    }
    // Needs a time for everyone: a rider still at 0 seconds would come first.
    std::ranges::stable_sort(result.finishers, {}, &StageFinisher::seconds);
    return result;
}
