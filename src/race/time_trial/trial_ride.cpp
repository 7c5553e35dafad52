/*
 * Moves one of the player's riders along the course in fixed steps of race time. He waits until
 * StartBratis, races to the line, then brakes until he stands. Each racing step sets tiredness,
 * then speed, then place and clock, and from those the condition used and the splits. Condition,
 * time and splits go straight into the TrialRider that the caller owns.
 */
#include "trial_ride.h"

#include "numbers.h"
#include "slopes.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float widestLane = 5;      // units
// A step of 0.3 s in the race is thus 0.03 s for the easing.
constexpr float pictureTime = 0.1F;  // s of the picture for each of the race

// Per second of the picture
constexpr CourseEasing racingEasing = {.speed = 2 / 3.F, .lane = 4 / 3.F, .turn = 2};
constexpr CourseEasing brakingEasing = {.speed = 4 / 3.F, .lane = 0.8F / 3, .turn = 0.5F};

// Per second of the race, for each whole effort above or below the threshold
constexpr float tiring = 50 / 15.F;
constexpr float slowestRecovery = 20 / 15.F, recoveryBySkill = 30 / 15.F;

constexpr float slowedSpeed = 0.8F;
constexpr float emptyThreshold = 0.9F;  // with nothing left in his legs

/// What a kilometre costs of a rider's condition for each whole effort above 0.5, by slope class.
constexpr std::array costPerKm = {1.F, 1.5F, 2.5F, 3.F, 3.5F, 4.F, 4.F};

}  // namespace

// The threshold grows with endurance: 0.65 gives 0.91, 0.85 gives 0.97.
TrialRide::TrialRide(const Course& course, const QList<RaceItem>& road, TrialRider& rider)
    : course_(course), road_(road), rider_(rider), threshold_(0.91F + 0.3F * (rider.Endurance - 0.65F)) {
    const CourseWaypoint& start = course.way().front();
    place_ = {.x = start.x, .z = start.z, .heading = start.heading};
    slope_ = road.front().Slope;
    setEffort(leastEffort);
    // The split at the start, so that the index of a split is the index of its road point.
    rider_.splits = {0};
}

void TrialRide::StartBratis() {
    if (phase_ == waiting) phase_ = racing;
}

void TrialRide::step() {
    if (phase_ == racing) {
        race();
    } else if (phase_ == braking) {
        brake();
    }
}

void TrialRide::setEffort(float effort) {
    // Relies on the order of Phase: orders count while waiting and racing, and are ignored once he
    // is over the line.
    if (phase_ <= racing) rider_.OrderedEffort = std::clamp(effort, leastEffort, mostEffort);
}

void TrialRide::steer(int lanes) {
    if (phase_ <= racing) lane_ = std::clamp(lane_ + static_cast<float>(lanes), -widestLane, widestLane);
}

void TrialRide::race() {
    // With a point for each 500 m, 1234 m is on point 2. The minimum keeps him on the last point
    // if he gets beyond it.
    const auto point = std::min(static_cast<qsizetype>(metres_) / pointLength, road_.size() - 1);
    slope_ = road_[point].Slope;
    const int slope = slopeClass(slope_);
    // Before the ride, since isSlowed depends on it.
    tire();
    const float speed = rider_.OrderedEffort * classSpeed(rider_.Multipliers[slope], slope);

    const CourseRider before = place_;
    const float metresBefore = metres_, timeBefore = time_;
    ride(course_, place_, isSlowed() ? speed * slowedSpeed : speed, lane_, racingEasing,
         stepTime * pictureTime);
    // The part of the step before the line, empty if he didn't reach it. Crossing at 0.4 of a step
    // adds 0.12 s instead of 0.3.
    const auto share = crossedLine(course_, course_.finish().waypoint, before, place_);
    time_ += share.value_or(1) * stepTime;
    // Never goes back, even if his place on the course is measured a little further behind.
    metres_ = std::max(metres_, placeOn(course_, place_).along * 1000 / Course::unitsPerKm);
    spend((metres_ - metresBefore) / 1000);
    passPoints(metresBefore, timeBefore);
    if (!share) return;
    phase_ = braking;
    rider_.TotalTime = static_cast<int>(Numbers::roundHalfEven(time_));
    // passPoints leaves out the last point; its split is the exact time, while TotalTime is in
    // whole seconds.
    rider_.splits.resize(road_.size());
    rider_.splits.back() = time_;
}

void TrialRide::tire() {
    const float above = rider_.OrderedEffort - threshold_;
    const float rate = above < 0 ? slowestRecovery + recoveryBySkill * rider_.Recovery : tiring;
    // At 0.1 above the threshold he gains 0.1 a step, so from 0 he is slowed after about 294 s.
    // Below it, above is negative and the same sum lowers his tiredness, faster with better
    // recovery.
    tiredness_ = std::clamp(tiredness_ + rate * above * stepTime, 0.F, 100.F);
}

void TrialRide::spend(float km) {
    const float cost = costPerKm[slopeClass(slope_)] * (rider_.OrderedEffort - 0.5F);
    rider_.Condition = std::max(0.F, rider_.Condition - km * cost);
    // This equals leastEffort, so from here on he can't recover: the least effort holds his
    // tiredness and more raises it.
    if (rider_.Condition < 0.5F) threshold_ = emptyThreshold;
}

void TrialRide::passPoints(float metresBefore, float timeBefore) {
    // The number of splits is the index of the next point, and one step may pass several.
    while (std::ssize(rider_.splits) < road_.size() - 1) {
        const auto point = static_cast<float>(rider_.splits.size() * pointLength);
        if (metres_ < point) return;
        // From 498 m at 60.0 s to 502 m at 60.3 s, the point at 500 m gets 60.15 s. The divisor is
        // above 0 because the point wasn't reached before this step.
        const float share = (point - metresBefore) / (metres_ - metresBefore);
        rider_.splits.push_back(std::lerp(timeBefore, time_, share));
    }
}

void TrialRide::brake() {
    ride(course_, place_, 0, 0, brakingEasing, stepTime * pictureTime);
    // Clock and metres stand still while he brakes; only this phase lets FinishBratis take him in.
    if (place_.speed < 0.1F) phase_ = in;
}
