/*
 * Lets six riders circulate on the waypoints of a course and shows them in a picture that follows
 * one of them. wake has to come first: it builds the course, the ring of waypoints, the riders and
 * the picture, which the other methods use unchecked. move cuts the display's time into fixed
 * steps; in each, a rider's LinkedCyclist settles his stance, which decides how his MoveWaypoints
 * rides, and show passes both on. The two lists run in parallel, and a rider's code in the picture
 * is his index plus 1.
 */
#include "ciclist_switch.h"

#include "course_rider.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int riderCount = 6;
constexpr float stepTime = 0.02F;  // s

}  // namespace

CiclistSwitch::CiclistSwitch() {
    // contador_ is read when the slider changes, so the handlers still fit after Switch. They set
    // only what the rider aims for; his next look around may choose something else.
    offset_.onChange([this] { riders_[contador_].nextOffset = static_cast<float>(offset_.value()); });
    speed_.onChange([this] { riders_[contador_].nextSpeed = static_cast<float>(speed_.value()); });
}

void CiclistSwitch::wake() {
    course_ = std::make_unique<const Course>(route, chance_);
    // The riders keep a pointer to ring_ and read their waypoint from it when they are made, so it
    // is filled before them.
    for (int waypoint = 0; waypoint <= course_->finish().waypoint; ++waypoint) {
        const CourseWaypoint& place = course_->way()[waypoint];
        ring_.push_back({{place.x, place.z}, {std::cos(place.heading), std::sin(place.heading)}});
    }
    for (int rider = 0; rider < riderCount; ++rider) {
        const auto row = static_cast<float>(rider % 2);
        // Two waypoints apart, by turns left and right of the middle: rider 3 starts at waypoint
        // 6, 1 m to the right, at 7 m/s.
        riders_.emplace_back(ring_, rider * 2, row * 2 - 1, 8 - row, chance_);
        cyclists_.emplace_back(chance_);
    }
    picture_ = std::make_unique<RacePicture>(
        *course_, PictureLook{.route = route, .kits = {kit}, .country = country, .isCloseUp = true});
    showValues();
    show();
    picture_->follow(contador_ + 1, true);
}

void CiclistSwitch::showValues() {
    offset_.setQuietly(static_cast<double>(riders_[contador_].offset()));
    speed_.setQuietly(static_cast<double>(riders_[contador_].speed()));
}

void CiclistSwitch::Switch() {
    contador_ = (contador_ + 1) % count();
    showValues();
    picture_->follow(contador_ + 1);
}

void CiclistSwitch::move(qreal seconds) {
    constexpr float longest = 0.25F;  // s: after a stall he doesn't race to catch up
    unridden_ += std::min(static_cast<float>(seconds), longest);
    // The remainder is kept for the next call: 0.05 s makes two steps and leaves 0.01 s.
    for (; unridden_ >= stepTime; unridden_ -= stepTime) step();
}

void CiclistSwitch::step() {
    const int before = riders_[contador_].current();
    for (size_t rider = 0; rider < riders_.size(); ++rider) {
        cyclists_[rider].move(stepTime);
        const RiderStance stance = cyclists_[rider].stance();
        // Set again in each step, because looking around in MoveWaypoints::move may replace it.
        if (stance == RiderStance::attacking || stance == RiderStance::sprinting)
            riders_[rider].nextSpeed = MoveWaypoints::fastest;
        if (stance == RiderStance::fallen)
            riders_[rider].stop(stepTime);
        else
            riders_[rider].move(stepTime, riders_);
    }
    show();
    // A waypoint number only falls when the rider has passed the end of the ring and was put back
    // at its start.
    if (riders_[contador_].current() < before) picture_->follow(contador_ + 1, true);  // at the start again
}

void CiclistSwitch::show() {
    std::vector<PictureRider> shown;
    for (int rider = 0; rider < count(); ++rider) {
        const MoveWaypoints& here = riders_[rider];
        const RiderStance stance = cyclists_[rider].stance();
        const CourseRider place{.x = here.at().x(), .z = here.at().y(), .waypoint = here.current()};
        // A scripted stance takes precedence; only a rider without one is shown attacking because
        // of his speed.
        shown.push_back({.code = rider + 1,
                         .place = placeOn(*course_, place),
                         .speed = here.speed(),
                         .number = rider + 1,
                         .stance = stance == RiderStance::riding && here.isSprinting()
                                       ? RiderStance::attacking
                                       : stance});
    }
    picture_->show(std::move(shown), 1);
}

#include "moc_ciclist_switch.cpp"
