#include "picture_scene.h"

#include "paintings.h"

#include <QVariant>

#include <algorithm>
#include <cmath>

namespace {

constexpr float longestStep = 0.25F;  // s: after a stall the picture doesn't race to catch up
constexpr float startHour = 11.5F, kmPerHour = 39;

// Units along the road around the followed rider, in which riders cast shadows
constexpr float shadowsBehind = 25, shadowsAhead = 48;

}  // namespace

PictureScene::PictureScene(std::unique_ptr<const RaceWorld> world, std::shared_ptr<const Paintings> paintings,
                           PictureLook look, QObject* parent)
    : QObject(parent),
      world_(std::move(world)),
      paintings_(std::move(paintings)),
      look_(std::move(look)),
      stream_(*world_),
      riders_(world_->road) {
    light_.setHour(look_.hour > 0 ? look_.hour : startHour);
}

PictureScene::~PictureScene() = default;

void PictureScene::renew(std::unique_ptr<const RaceWorld> world) {
    stream_.renew(*world);
    riders_.renew(world->road);
    world_ = std::move(world);
    hasJumped_ = true;
    emit renewed();
}

void PictureScene::take(const std::vector<PictureRider>& riders, float pace) {
    riders_.take(riders);
    pace_ = pace;
}

void PictureScene::follow(int riderCode, bool atOnce) {
    followed_ = riderCode;
    riders_.advance(0, pace_);
    const DrawnRider* rider = riders_.find(riderCode);
    if (!rider) return;
    const float apart = std::abs(rider->along - shown_.along);
    shown_ = {rider->along, rider->side};
    if (atOnce || apart > FollowCamera::furthestGlide) {
        riderRoom_ = roomBehind();
        hasJumped_ = true;
    }
    camera_.turnTo(subject(), atOnce);
}

/// Up to the last rider of his bunch, if that isn't far.
float PictureScene::roomBehind() const {
    constexpr float gap = 5, most = 13;  // units
    constexpr float roomForCar = 5;
    if (look_.timeTrial) return roomForCar;
    float last = shown_.along;
    for (auto rider = riders_.riders().rbegin(); rider != riders_.riders().rend(); ++rider) {
        if (rider->along < last && last - rider->along < gap) last = rider->along;
    }
    return std::min(shown_.along - last, most);
}

void PictureScene::frame(qreal seconds, qreal shape) {
    detail_.measure(static_cast<float>(seconds) * 1000);
    camera_.setShape(static_cast<float>(shape));
    const float step = std::min(static_cast<float>(seconds), longestStep);
    time_ += static_cast<qreal>(step);
    riders_.advance(step, pace_);
    teamCars_ = teamCarsBehind(riders_.riders(), look_.timeTrial, world_->road.finish());
    if (const DrawnRider* rider = riders_.find(followed_)) shown_ = {rider->along, rider->side};
    riderRoom_ += (roomBehind() - riderRoom_) * std::min(1.0F, step * 0.7F);
    camera_.follow(*world_, subject(), step);
    frameRiders();
    placeMarks();
    if (std::exchange(hasJumped_, false))
        stream_.waitFor(camera_.eye());
    else
        stream_.look(camera_.eye());
    if (look_.hour <= 0) light_.setHour(startHour + shown_.along / Course::unitsPerKm / kmPerHour);
    emit moved();
    if (++frames_ == framesToSettle + 1) emit settled();
}

bool PictureScene::isInBox(const DrawnRider& rider) const {
    return rider.along > shown_.along - shadowsBehind && rider.along < shown_.along + shadowsAhead;
}

void PictureScene::frameRiders() {
    Vec3 low(1e9F, 1e9F, 1e9F), high = -low;
    for (const DrawnRider& rider : riders_.riders()) {
        if (!isInBox(rider)) continue;
        const Vec3 at = world_->road.along(rider.along, rider.side).at;
        for (int k = 0; k < 3; ++k) {
            low[k] = std::min(low[k], at[k]);
            high[k] = std::max(high[k], at[k]);
        }
    }
    if (low.x() > high.x()) low = high = world_->road.along(shown_.along).at;
    anchor_ = (low + high) / 2 + Vec3(0, 0.9F, 0);
    box_ = (high - low) / 2 + Vec3(1, 1.1F, 1);
}

void PictureScene::placeMarks() {
    if (isFlying()) return marks_.set({});
    constexpr float overHead = 1.95F, usualDistance = 24;  // units
    QList<RiderMark> marks;
    for (const DrawnRider& rider : riders_.riders()) {
        const bool isFollowed = rider.code == followed_;
        if (rider.order < 0 && !rider.isSheltered && !(isFollowed && !rider.name.isEmpty())) continue;
        const Vec3 place =
            camera_.onScreen(world_->road.along(rider.along, rider.side).at + Vec3(0, overHead, 0));
        const bool isVisible =
            place.z() > 0 && place.x() > 0 && place.x() < 1 && place.y() > 0 && place.y() < 1;
        if (!isVisible) continue;
        marks.append({.across = static_cast<qreal>(place.x()),
                      .down = static_cast<qreal>(place.y()),
                      .size = static_cast<qreal>(std::clamp(usualDistance / place.z(), 0.75F, 1.15F)),
                      .order = rider.order,
                      .isSheltered = rider.isSheltered,
                      .name = isFollowed ? rider.name : QString()});
    }
    marks_.set(marks);
}

TeamPaint PictureScene::paintOf(int kit) const {
    return kit < look_.kits.size() ? teamPaint(look_.kits[kit]) : TeamPaint{};
}

QImage PictureScene::painting(const QString& name) const { return paintings_->at(name); }

qreal PictureScene::water() const {
    constexpr qreal none = -1000;
    return world_->region == WorldRegion::arid ? none : static_cast<qreal>(RoadLand::water);
}

QVariantList PictureScene::banners() const {
    QVariantList list;
    const std::vector<RoadBanner>& banners = world_->road.banners();
    for (size_t number = 0; number < banners.size(); ++number) {
        const RoadBanner& banner = banners[number];
        if (banner.along > world_->road.end()) continue;  // the road isn't laid that far
        const bool isSign = banner.kind == RoadBanner::distance;
        const RoadPlace place =
            world_->road.along(banner.along, isSign ? world_->road.half(banner.along) + 2.4F : 0);
        const float turn = std::atan2(-place.forward.x(), -place.forward.z()) * 180 / pi;
        list.append(QVariantMap{{"at", place.at},
                                {"turn", turn},
                                {"isSign", isSign},
                                {"painting", QString("banner/%1").arg(number)}});
    }
    return list;
}

#include "moc_picture_scene.cpp"
