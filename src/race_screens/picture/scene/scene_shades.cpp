#include "scene_instances.h"

#include <algorithm>
#include <cmath>

/// How high the ground is drawn: at the road's edge, the road lies over the land.
float SceneInstances::footAt(QVector3D place) const {
    const RoadLand::Spot spot = scene_->world().land.at(place.x(), place.z());
    return spot.fromEdge < 1.3F ? spot.near.height : spot.height;
}

/// Shadows of people and trees near the eye, as dark shapes on the ground.
void SceneInstances::addShades(Entries& entries) const {
    struct CasterRow {
        SceneryKind kind;
        float reach, height, half;  // units
        float start;                // where the shadow begins, as a part of the height
        float form;                 // 0 even, 0.4 round, 1 pointed
    };
    constexpr std::array casters = {CasterRow{SceneryKind::person, 85, 1.55F, 0.26F, 0, 0},
                                    CasterRow{SceneryKind::broadleaf, 150, 6.6F, 2.3F, 0.36F, 0.4F},
                                    CasterRow{SceneryKind::palm, 150, 6.6F, 2.1F, 0.6F, 0.4F},
                                    CasterRow{SceneryKind::spruce, 130, 9.6F, 1.9F, 0.05F, 1}};
    const Vec3 toSun = scene_->light()->toSun();
    for (const auto& [key, piece] : scene_->stream().pieces()) {
        for (const CasterRow& caster : casters) {
            for (const SceneryThing& thing : piece->of(caster.kind)) {
                const bool isHidden = thing.colour.w() < 1;  // by those before him
                if (isHidden || (thing.at - scene_->eye()).lengthSquared() > caster.reach * caster.reach ||
                    !scene_->camera().sees(thing.at, caster.height * 2))
                    continue;
                const bool isPruned = caster.kind == SceneryKind::broadleaf && thing.data.z() < 0;
                const float high = (caster.height + (isPruned ? 1.2F : 0)) * thing.size.y();
                const float rise = footAt(thing.at - toSun / toSun.y() * high) - thing.at.y();
                entries.push_back(entryOf(
                    thing.at, {1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {caster.form, 0, 0, 1},
                    {high, caster.half * thing.size.x(), caster.start, std::clamp(rise, -4.0F, 4.0F)}));
            }
        }
    }
}

/// Shadows of what is built, of fences and of vehicles, as outlines on the ground.
void SceneInstances::addCasts(Entries& entries) const {
    struct BoxRow {
        SceneryKind kind;
        float reach;          // units
        Vec3 half;            // of the thing's own size: to the side, its height, and ahead
        float ahead = 0;      // where its middle is
        float start = 0;      // where above the ground it begins, as a part of the height
        float roundness = 0;  // of its corners, 0 … 1
    };
    constexpr float roundCar = 0.45F;
    static const std::array boxes = {
        BoxRow{SceneryKind::house, 190, {0.5F, 1.1F, 0.5F}, 0.5F},
        BoxRow{SceneryKind::hall, 190, {0.5F, 1.05F, 0.5F}, 0.5F},
        BoxRow{SceneryKind::church, 190, {2.2F, 23, 2.3F}, 2.5F},
        BoxRow{SceneryKind::church, 190, {4.5F, 11, 8}, 13},
        BoxRow{SceneryKind::barrier, 90, {1.25F, 1, 0.03F}},
        BoxRow{SceneryKind::wall, 90, {1.27F, 0.5F, 0.19F}},
        BoxRow{SceneryKind::billboard, 120, {3.6F, 3.1F, 0.15F}, 0, 0.4F},
        BoxRow{SceneryKind::tent, 110, {1.55F, 2.4F, 1.55F}, 0, 0.85F},
        BoxRow{SceneryKind::camper, 120, {1.08F, 2.8F, 2.9F}},
        BoxRow{SceneryKind::car, 110, {0.9F, 1.25F, 2.25F}, 0, 0, roundCar},
        BoxRow{SceneryKind::rock, 80, {0.75F, 0.5F, 0.75F}, 0, 0, 1},
        BoxRow{SceneryKind::pole, 70, {0.05F, 2.6F, 0.05F}},
    };
    constexpr float gapInRow = 0.12F;     // m, half of it
    constexpr float overStreets = 0.42F;  // or no sun would reach the riders
    const Vec3 toSun = scene_->light()->toSun();
    const auto cast = [&](Vec3 at, Vec3 forward, Vec3 half, float start, float roundness, bool isInRow) {
        const float rise = footAt(at - toSun / toSun.y() * half.y()) - at.y();
        entries.push_back(entryOf(at, Vec3::crossProduct(forward, {0, 1, 0}), {0, 1, 0}, -forward,
                                  {std::clamp(rise, -3.0F, 3.0F), isInRow ? 1.0F : 0.0F, roundness, 1},
                                  {half.x(), half.z(), half.y(), start}));
    };
    for (const auto& [key, piece] : scene_->stream().pieces()) {
        for (const BoxRow& box : boxes) {
            for (const SceneryThing& thing : piece->of(box.kind)) {
                constexpr float smallest = 0.5F;  // m: pebbles would lie under their own shadow
                if (box.kind == SceneryKind::rock && thing.size.y() < smallest) continue;
                const float length = 2 * box.half.y() * thing.size.y() + thing.size.x();
                if ((thing.at - scene_->eye()).lengthSquared() > box.reach * box.reach ||
                    !scene_->camera().sees(thing.at, length))
                    continue;
                const Vec3 forward(std::sin(thing.turn), 0, -std::cos(thing.turn));
                Vec3 at = thing.at + forward * (box.ahead * thing.size.z());
                at.setY(footAt(thing.at));
                Vec3 half = box.half * thing.size;
                if (thing.isInRow) half = {half.x() + gapInRow, half.y() * overStreets, half.z()};
                const bool isFence = box.kind == SceneryKind::barrier || box.kind == SceneryKind::wall;
                cast(at, forward, half, box.start, box.roundness, thing.isInRow || isFence);
            }
        }
    }
    const auto castOnRoad = [&](float along, float side, Vec3 half) {
        const RoadPlace place = scene_->world().road.along(along, side);
        cast(place.at, Vec3(place.forward.x(), 0, place.forward.z()).normalized(), half, 0, roundCar, false);
    };
    for (const TeamCar& car : scene_->teamCars())
        castOnRoad(car.along, car.side, Vec3(0.9F, 1.4F, 2.25F) * car.size);
    if (scene_->riders().riders().empty()) return;
    for (const float ahead : motorbikesAhead)
        castOnRoad(scene_->riders().riders().back().along + ahead, motorbikeSide, {0.24F, 1.5F, 0.8F});
}
