/*
 * Steers a rider along a ring of waypoints, at a sideways offset from them, among other riders.
 * Detect and the callers set only nextOffset and nextSpeed; move brings the real values towards
 * these at a limited rate, then rides ahead and turns towards the waypoint. A rider knows himself
 * in the list by his address, so he must be passed the very list that he is in.
 */
#include "move_waypoints.h"

#include "random.h"

#include <cmath>

namespace {

// In the plane of the road, where y is the course's z: ahead (0, −1) has its right at (1, 0).
QVector2D rightOf(QVector2D ahead) { return {-ahead.y(), ahead.x()}; }

/// By at most so much towards a value.
float towards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + std::copysign(step, to - from);
}

}  // namespace

// The direction comes from the waypoint's right, as the inverse of rightOf. The random time to the
// first look keeps the riders from all looking in the same step.
MoveWaypoints::MoveWaypoints(const std::vector<RingPlace>& ring, int current, float offset, float speed,
                             Random& chance)
    : nextOffset(offset),
      nextSpeed(speed),
      ring_(&ring),
      chance_(&chance),
      current_(current),
      offset_(offset),
      speed_(speed),
      untilLook_(static_cast<float>(chance.real(0.5, 1))),
      at_(ring[current].at + ring[current].right * offset),
      ahead_(ring[current].right.y(), -ring[current].right.x()) {}

void MoveWaypoints::move(float seconds, const std::vector<MoveWaypoints>& riders) {
    constexpr float lookEvery = 0.5F;                      // s
    constexpr float offsetChange = 0.8F, speedChange = 2;  // a second
    constexpr float near = 5;                              // m²: this near, the next waypoint is aimed at
    constexpr float bike = 1.8F, shoulders = 0.5F;         // m
    untilLook_ -= seconds;
    if (untilLook_ <= 0) {
        untilLook_ += lookEvery;
        Detect(riders);
    }
    for (const MoveWaypoints& other : riders) {
        const QVector2D way = other.at_ - at_;
        // Overrules the offset that Detect may just have chosen; if several riders touch him, the
        // last in the list counts.
        if (&other != this && std::abs(QVector2D::dotProduct(way, ahead_)) < bike &&
            std::abs(QVector2D::dotProduct(way, rightOf(ahead_))) < shoulders)
            nextOffset = other.nextOffset;  // they touch
    }
    offset_ = towards(offset_, nextOffset, offsetChange * seconds);
    speed_ = towards(speed_, nextSpeed, speedChange * seconds);

    // Reads current_ and offset_ at each call. A change of offset shifts only this aim, and the
    // steering takes him there.
    const auto target = [this] { return (*ring_)[current_].at + (*ring_)[current_].right * offset_; };
    // Within about 2.2 m. Aiming on from there keeps him from having to hit the waypoint exactly.
    if ((target() - at_).lengthSquared() < near) {
        ++current_;
        if (current_ == std::ssize(*ring_)) {  // where the road ends, he begins again
            current_ = 0;
            at_ = target();
            ahead_ = {(*ring_)[0].right.y(), -(*ring_)[0].right.x()};
            return;
        }
    }
    at_ += ahead_ * (speed_ * seconds);
    const QVector2D wanted = (target() - at_).normalized();
    // Turns by a part of the angle that grows with the distance ridden: at 8 m/s and 0.02 s it is
    // 0.064 of it. One who stands doesn't turn, and the limit of 1 prevents turning too far.
    const float angle =
        std::atan2(QVector2D::dotProduct(wanted, rightOf(ahead_)), QVector2D::dotProduct(wanted, ahead_)) *
        std::min(1.0F, speed_ / 2.5F * seconds);
    ahead_ = (ahead_ * std::cos(angle) + rightOf(ahead_) * std::sin(angle)).normalized();
}

void MoveWaypoints::stop(float seconds) {
    constexpr float brake = 9;  // m/s²
    // From 8 m/s he stands after about 0.9 s. nextSpeed stays as it is, so move speeds him up
    // again afterwards.
    speed_ = towards(speed_, 0, brake * seconds);
    at_ += ahead_ * (speed_ * seconds);
}

void MoveWaypoints::Detect(const std::vector<MoveWaypoints>& riders) {
    constexpr float sight = 3, halfWide = 0.4F, halfLong = 0.9F;  // m
    bool forward = false, left = false, right = false;
    for (const MoveWaypoints& other : riders) {
        if (&other == this) continue;
        const QVector2D way = other.at_ - at_;
        const float before = QVector2D::dotProduct(way, ahead_),
                    beside = QVector2D::dotProduct(way, rightOf(ahead_));
        // In his track and with the middle up to 3.9 m ahead. Who isn't that but is level within
        // 0.9 m counts as beside him, up to 3.4 m away.
        if (before > 0 && before - halfLong < sight && std::abs(beside) < halfWide) {
            forward = true;
            nextSpeed = other.nextSpeed;
        } else if (std::abs(before) < halfLong && std::abs(beside) - halfWide < sight) {
            (beside < 0 ? left : right) = true;
        }
    }
    const auto between = [this](float low, float high) {
        return static_cast<float>(chance_->real(low, high));
    };
    // Behind someone, he takes over that rider's speed and moves out only if exactly one side is
    // taken, towards the other one. With riders only beside him, he keeps his line and may go
    // faster; alone, he picks both anew.
    if (forward) {
        if (left && !right) nextOffset = between(offset_, widest);
        if (right && !left) nextOffset = between(-widest, offset_);
    } else if (left || right) {
        nextSpeed = between(nextSpeed, fastest);
    } else {
        nextOffset = between(-widest, widest);
        nextSpeed = between(slowest, fastest);
    }
}
