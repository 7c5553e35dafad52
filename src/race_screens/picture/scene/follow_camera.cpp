#include "follow_camera.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float glideLength = 1.3F;              // s
constexpr float flightLength = 4;                // s
constexpr float narrowest = 24.5F, widest = 37;  // degrees: a narrow view makes the bunch look dense
constexpr float towerShape = 1.4F;               // screens narrower than that get a wider view
constexpr float behindRiders = 20;               // units on the road
constexpr float besideWay = 0.35F;               // how much of the way to a rider's side it goes along

float eased(float from, float to, float share) { return from + (to - from) * std::min(share, 1.0F); }

}  // namespace

void FollowCamera::turnTo(Subject subject, bool atOnce) {
    const Subject apart{shown_.along - subject.along, shown_.side - subject.side,
                        shown_.ahead - subject.ahead};
    if (atOnce || isNew_ || std::abs(apart.along) >= furthestGlide) {
        isNew_ = true;
        glideTime_ = 1e9F;
    } else {
        glideFrom_ = apart;
        glideTime_ = 0;
    }
}

void FollowCamera::flyIn() { flightTime_ = flightLength; }

void FollowCamera::follow(const RaceWorld& world, Subject subject, float seconds) {
    glideTime_ += seconds;
    flightTime_ = std::max(flightTime_ - seconds, 0.0F);
    const float rest = 1 - smoothStep(0, glideLength, glideTime_);
    shown_ = {subject.along + glideFrom_.along * rest, subject.side + glideFrom_.side * rest,
              subject.ahead + glideFrom_.ahead * rest};

    const auto [behind, target] = usualCamera(world.road, shown_.along);
    const Vec3 usual = place(behind, target);
    const Vec3 right = Vec3::crossProduct(target - usual, {0, 1, 0}).normalized();
    const Vec3 beside = right * (shown_.side * besideWay);
    const Vec3 seen =
        (world.road.along(shown_.along).at + world.road.along(shown_.along + 22).at) / 2 + Vec3(0, 1, 0);
    const float needed = liftOver(world, usual + beside, seen);
    const float sight = sightFor(world.road, shown_.along);
    if (isNew_) {
        lift_ = needed;
        sight_ = sight;
    } else {
        lift_ = eased(lift_, needed, seconds * (needed > lift_ ? 3.0F : 0.6F));
        sight_ = eased(sight_, sight, seconds * 1.5F);
    }
    isNew_ = false;
    eye_ = usual + beside + Vec3(0, lift_, 0);
    eye_ += flight(world.road) - Vec3(0, duck(world.road, eye_.y()), 0);
    // From above and from close by, the road ahead would push the riders to the lower edge, under the cards.
    const float nearer = view_ == RaceView::helicopter ? 0.7F : view_ == RaceView::motorbike ? 0.55F : 0;
    target_ = mix(target, world.road.along(shown_.along).at, nearer) + beside / 2;
    eye_.setY(std::max(eye_.y(), world.land.at(eye_.x(), eye_.z()).height + 1.8F));
    ahead_ = target_ - eye_;
    ahead_.setY(0);
    ahead_.normalize();
    halfWide_ = std::tan(sight_ * pi / 360) * shape_;
    keepInMiddle(world.road.along(shown_.along + shown_.ahead, shown_.side).at);
}

/// Where the eye is without land in its way. `usual` is behind the riders.
Vec3 FollowCamera::place(Vec3 usual, Vec3 target) const {
    switch (view_) {
        case RaceView::helicopter:
            return usual + (usual - target) * 0.2F + Vec3(0, 16, 0);
        case RaceView::motorbike:
            return mix(usual, target, 0.25F) - Vec3(0, usual.y() - target.y(), 0) * 0.3F;
        case RaceView::behind:
            break;
    }
    return usual;
}

/// How much lower than `height` the eye has to be to pass under a banner over the road.
float FollowCamera::duck(const RoadLine& road, float height) const {
    constexpr float clear = 4.3F, under = 4, begin = 18;  // units
    if (view_ == RaceView::helicopter) return 0;
    const float along = shown_.along - behindRiders;
    float apart = 1e9F;
    for (const RoadBanner& banner : road.banners()) {
        if (banner.kind != RoadBanner::distance) apart = std::min(apart, std::abs(banner.along - along));
    }
    return std::max(height - road.along(along).at.y() - clear, 0.0F) * (1 - smoothStep(under, begin, apart));
}

/// How far it still is from its usual place. It comes down along the road, where no house is in its way, and
/// beside it only while it is above the roofs.
Vec3 FollowCamera::flight(const RoadLine& road) const {
    if (!isFlying()) return {};
    constexpr float back = 75, aside = 20, above = 42;  // units
    const float far = smoothStep(0, flightLength, flightTime_), along = shown_.along - behindRiders;
    return road.along(along - back * far, -aside * far * far).at - road.along(along).at +
           Vec3(0, above * far, 0);
}

/// In bends, the look turns from the road to the rider before he comes near the edge of the picture.
void FollowCamera::keepInMiddle(Vec3 rider) {
    constexpr float middle = 0.26F;  // of half of the picture
    const Vec3 right = Vec3::crossProduct(ahead_, {0, 1, 0}), way = rider - eye_;
    const float across = Vec3::dotProduct(way, right) / std::max(Vec3::dotProduct(way, ahead_), 1.0F);
    const float allowed = middle * halfWide_, beyond = across - std::clamp(across, -allowed, allowed);
    target_ += right * (beyond * Vec3::dotProduct(target_ - eye_, ahead_));
    ahead_ = (ahead_ + right * beyond).normalized();
}

/// How much higher than `place` the eye has to be to see over the land, and over the people at the road.
float FollowCamera::liftOver(const RaceWorld& world, Vec3 place, Vec3 seen) const {
    constexpr int samples = 14;
    constexpr float highestForPeople = 8, highest = 22;
    float land = world.land.at(place.x(), place.z()).height + 3.2F - place.y(), people = 0;
    for (int k = 1; k < samples; ++k) {
        const float part = static_cast<float>(k) / (samples + 1);
        const Vec3 between = mix(place, seen, part);
        const RoadLand::Spot spot = world.land.at(between.x(), between.z());
        if (spot.fromEdge <= 0) continue;
        const auto over = [&](float height) { return (height - part * seen.y()) / (1 - part) - place.y(); };
        land = std::max(land, over(spot.height + 0.5F));
        if (spot.fromEdge < 3 && !world.view.isFree(spot.near, 0)) continue;  // nobody stands there
        if (spot.fromEdge < 3) people = std::max(people, over(spot.height + 1.9F));
    }
    return std::clamp(std::max(land, std::min(people, highestForPeople)), 0.0F, highest);
}

/// In a hairpin the riders spread over the picture, which opens for them.
float FollowCamera::sightFor(const RoadLine& road, float along) const {
    float most = 0;  // tangent
    for (int k = 0; k < 8; ++k) {
        const Vec3 way = road.along(along + 5 * static_cast<float>(k)).at - eye_;
        const float front = std::max(way.x() * ahead_.x() + way.z() * ahead_.z(), 4.0F);
        most = std::max(most, std::abs(way.x() * ahead_.z() - way.z() * ahead_.x()) / front);
    }
    const float wider = shape_ < towerShape ? 1.2F : 1;
    return std::clamp(std::atan((most + 0.06F) / std::max(shape_, towerShape)) * 360 / pi, narrowest,
                      widest) *
           wider;
}

bool FollowCamera::sees(Vec3 at, float size) const {
    const Vec3 way = at - eye_;
    const float front = way.x() * ahead_.x() + way.z() * ahead_.z();
    const float across = std::abs(way.x() * ahead_.z() - way.z() * ahead_.x());
    return front > -size && across < front * halfWide_ * 1.06F + size * 1.6F;
}

Vec3 FollowCamera::onScreen(Vec3 at) const {
    const Vec3 forward = (target_ - eye_).normalized(),
               right = Vec3::crossProduct(forward, {0, 1, 0}).normalized();
    const Vec3 up = Vec3::crossProduct(right, forward), way = at - eye_;
    const float front = Vec3::dotProduct(way, forward), tangent = std::tan(sight_ * pi / 360);
    if (front < 0.1F) return {0, 0, -1};
    return {0.5F + Vec3::dotProduct(way, right) / (front * tangent * shape_) / 2,
            0.5F - Vec3::dotProduct(way, up) / (front * tangent) / 2, front};
}
