/*
 * Places the usual camera behind a rider and works out how wide the roadside must stay free for
 * it. The constructor follows the lines of sight from that camera for riders all along the road
 * and notes, at the nearest point of the road and on the side concerned, how far out they pass.
 * `isFree` then only looks up that width, so scenery can be tested in large numbers. The road is
 * kept by reference and must outlive the view.
 */
#include "clear_view.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float closest = 33;  // units from the camera to what it looks at

Vec3 meanPlace(const RoadLine& road, float from, float to) {
    constexpr int samples = 8;
    Vec3 sum;
    for (int k = 0; k < samples; ++k) {
        // The mean of eight places, each in the middle of its eighth of the stretch, smooths small
        // bends out of the camera's way.
        sum += road.along(mix(from, to, (static_cast<float>(k) + 0.5F) / samples)).at;
    }
    return sum / samples;
}

}  // namespace

CameraPlace usualCamera(const RoadLine& road, float along) {
    const float twist = road.trait(RoadTrait::twist, along);
    Vec3 base = meanPlace(road, along - 26, along - 14);
    const Vec3 target = meanPlace(road, along + 2, along + mix(58, 34, twist)) - Vec3(0, 0.4F, 0);
    Vec3 way = target - base;
    way.setY(0);
    const float apart =
        way.length();  // a hairpin folds the road: step back, so that riders stay in the picture
    // Only the distance on the ground counts. If it is 20 units, the base moves back by 13, to 33.
    // The lower limit of 1 avoids a division by zero where both places coincide.
    if (apart < closest) base -= way * ((closest - apart) / std::max(apart, 1.0F));
    const Vec3 right = Vec3::crossProduct(way.normalized(), {0, 1, 0});
    return {base + right * 0.7F + Vec3(0, 4.9F + 1.5F * twist, 0), target};
}

float mostRoom(const RoadLine& road, float along) {
    constexpr float open = 28, hairpins = 13;  // units
    return mix(open, hairpins, road.trait(RoadTrait::twist, along));
}

ClearView::ClearView(const RoadLine& road)
    : road_(road), left_(road.points().size()), right_(road.points().size()) {
    constexpr int before = 20, behind = 14;  // points around a rider that the line of sight can pass
    constexpr int samples = 16;
    const int last = static_cast<int>(road.points().size()) - 1;
    // The limits keep every point from `rider - before` to `rider + behind` inside the road. A
    // road too short for that gets no lines of sight.
    for (int rider = before; rider < last - behind; ++rider) {
        const float along = road.alongOf(rider);
        const Vec3 eye = usualCamera(road, along).eye;
        const float room = mostRoom(road, along);
        // The rider may be up to `room` ahead of the place the camera is made for, so the line of
        // sight is followed to the near end, the middle and the far end.
        for (const float ahead : {0.0F, room / 2, room}) {
            const Vec3 seen = road.along(along + ahead).at;
            for (int k = 0; k < samples; ++k) {
                const Vec3 place = mix(eye, seen, (static_cast<float>(k) + 0.5F) / samples);
                int nearest = rider;
                float least = 1e9F;
                for (int point = rider - before; point <= rider + behind; ++point) {
                    const Vec3 apart = place - road.points()[point];
                    // Height is left out, as the widths are meant for things of any height.
                    const float squared = apart.x() * apart.x() + apart.z() * apart.z();
                    if (squared < least) {
                        least = squared;
                        nearest = point;
                    }
                }
                const RoadPlace on = road.along(road.alongOf(nearest));
                const float side = Vec3::dotProduct(place - on.at, on.right);
                float& free = side > 0 ? right_[nearest] : left_[nearest];
                free = std::max(free, std::abs(side));
            }
        }
    }
    // Lines of sight lie apart; what is between them must be free as well.
    for (std::vector<float>* side : {&left_, &right_}) {
        // The copy is widened while the old values are read; done in place, one wide point would
        // spread along the whole road.
        std::vector<float> widest = *side;
        for (int k = 0; k <= last; ++k) {
            for (int near = std::max(k - 2, 0); near <= std::min(k + 2, last); ++near) {
                widest[k] = std::max(widest[k], (*side)[near]);
            }
        }
        *side = std::move(widest);
    }
}

bool ClearView::isFree(float x, float z, float radius) const { return isFree(road_.nearest(x, z), radius); }

bool ClearView::isFree(const RoadLine::Near& near, float radius) const {
    if (near.distance > RoadLine::reach) return true;
    // Rounds to the nearest point: 7.6 gaps from the beginning is point 8. Places before the
    // beginning or behind the end take the first or last point.
    const auto point =
        static_cast<size_t>(std::max(0.0F, (near.along - road_.begin()) / RoadLine::gap + 0.5F));
    const std::vector<float>& kept = near.side > 0 ? right_ : left_;
    // With 6 units kept free, a thing of radius 2.5 must stand more than 8.5 from the middle of
    // the road.
    return near.distance - radius > kept[std::min(point, kept.size() - 1)];
}
