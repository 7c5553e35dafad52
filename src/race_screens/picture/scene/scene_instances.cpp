/*
 * Fills the instance table from which Qt Quick 3D draws many copies of one mesh. Whenever the
 * scene reports `moved`, the table is marked dirty, and `getInstanceBuffer` builds it anew,
 * choosing the source by `kind_`: riders, motorbikes, team cars, shadows or scenery. Most sources
 * first drop what is too far away, outside the camera's view or meant for a mesh of another
 * coarseness. What rides on the road goes through `addOnRoad` and is placed relative to the
 * scene's anchor, while scenery keeps its own place.
 */
#include "scene_instances.h"

#include <algorithm>
#include <cmath>

namespace {

/// How far things are seen, and from where on a coarser mesh will do.
struct SightRow {
    const char* name;
    SceneryKind kind;
    float reach, size;             // units; its size tells whether any of it is in the picture
    std::array<float, 3> coarser;  // units; 0: never
};
// The names are what `kind_` is compared with. The reach is still multiplied by `sightOf`, so it
// holds as written only at a factor of 1.
constexpr std::array sightRows = {
    SightRow{"person", SceneryKind::person, 220, 1.5F, {17, 36, 66}},
    SightRow{"flag", SceneryKind::flag, 260, 2, {}},
    SightRow{"spruce", SceneryKind::spruce, 600, 3, {52, 90, 150}},
    SightRow{"broadleaf", SceneryKind::broadleaf, 600, 4, {50, 95, 160}},
    SightRow{"palm", SceneryKind::palm, 600, 4, {50, 95, 160}},
    SightRow{"tuft", SceneryKind::tuft, 72, 0.6F, {}},
    SightRow{"rock", SceneryKind::rock, 260, 2, {34, 0, 0}},
    SightRow{"barrier", SceneryKind::barrier, 260, 1.5F, {}},
    SightRow{"house", SceneryKind::house, 600, 14, {}},
    SightRow{"hall", SceneryKind::hall, 600, 24, {}},
    SightRow{"church", SceneryKind::church, 600, 24, {}},
    SightRow{"wall", SceneryKind::wall, 300, 1.5F, {}},
    SightRow{"bunting", SceneryKind::bunting, 260, 9, {}},
    SightRow{"camper", SceneryKind::camper, 320, 4, {}},
    SightRow{"tent", SceneryKind::tent, 320, 3, {}},
    SightRow{"car", SceneryKind::car, 220, 3, {}},
    SightRow{"billboard", SceneryKind::billboard, 400, 5, {}},
    SightRow{"pole", SceneryKind::pole, 200, 2, {}},
    SightRow{"river", SceneryKind::river, 600, 14, {}},
};

float sightOf(SceneryKind kind, const PictureDetail& detail) {
    switch (kind) {
        case SceneryKind::tuft:
            return detail.grassSight();
        case SceneryKind::person:
        case SceneryKind::spruce:
        case SceneryKind::broadleaf:
        case SceneryKind::palm:
        case SceneryKind::rock:
            return detail.sight();
        default:
            return 1;
    }
}

// The count is the coarseness level. A person 40 units away is past 17 and 36 but not 66, so the
// level is 2 and only the instances with `coarseness` 2 take him. This way each thing is drawn by
// one mesh and not by several at once.
template <class List, class Value>
int stepsBelow(const List& steps, Value value) {  // steps of 0 don't count
    return static_cast<int>(
        std::ranges::count_if(steps, [value](float step) { return step > 0 && value > step; }));
}

}  // namespace

// Writes the three axes and the place as columns of a matrix stored by rows. Size and lean are
// already in the axes, so they need not have length 1.
QQuick3DInstancing::InstanceTableEntry SceneInstances::entryOf(Vec3 at, Vec3 x, Vec3 y, Vec3 z,
                                                               const QVector4D& colour,
                                                               const QVector4D& data) {
    return {{x.x(), y.x(), z.x(), at.x()},
            {x.y(), y.y(), z.y(), at.y()},
            {x.z(), y.z(), z.z(), at.z()},
            colour,
            data};
}

// Connects only here because QML has assigned `scene_` by the time the component is complete.
void SceneInstances::componentComplete() {
    QQuick3DInstancing::componentComplete();
    connect(scene_, &PictureScene::moved, this, [this] { markDirty(); });
}

/// Leans into bends. Relative to the scene's `anchor`, so that the box around the riders travels along.
void SceneInstances::addOnRoad(Entries& entries, float along, float side, float speed, const QVector4D& data,
                               const QVector4D& colour, float size) const {
    const RoadLine& road = scene_->world().road;
    const RoadPlace place = road.along(along, side);
    // Change of direction over the six units around the place, measured to the right: positive in
    // a right-hand bend.
    const float bend =
        Vec3::dotProduct(road.along(along + 3).forward - road.along(along - 3).forward, place.right) /
        6;  // 1/unit
    // The lean that balances the bend, v²/(r·g), taken directly as an angle. At speed 9 and a
    // radius of 50 units it is 81 · 0.02 / 9.8, about 0.165 rad or 9°. The limit is about 24°, and
    // a speed of 0 keeps cars upright.
    const float lean = std::clamp(speed * speed * bend / 9.8F, -0.42F, 0.42F);
    const Vec3 up = Vec3::crossProduct(place.right, place.forward).normalized();
    const Vec3 y = up * std::cos(lean) + place.right * std::sin(lean),
               x = Vec3::crossProduct(place.forward, y);
    entries.push_back(entryOf(place.at + Vec3(0, 0.03F, 0) - scene_->anchor(), x * size, y * size,
                              -place.forward * size, colour, data));
}

void SceneInstances::addRiders(Entries& entries) const {
    constexpr std::array coarser = {21.0F, 36.0F};  // units
    constexpr float usualSpeed = 9;
    for (const DrawnRider& rider : scene_->riders().riders()) {
        // A negative coarseness takes every rider in the scene's box, whatever his distance or
        // whether the camera sees him. Otherwise level 0 reaches to 21 units, level 1 to 36 and
        // level 2 to 420.
        if (coarseness_ < 0) {
            if (!scene_->isInBox(rider)) continue;
        } else {
            const Vec3 at = scene_->world().road.along(rider.along, rider.side).at;
            const float distance = (at - scene_->eye()).length();
            if (stepsBelow(coarser, distance) != coarseness_ || distance > 420 ||
                !scene_->camera().sees(at, 1.5F))
                continue;
        }
        addOnRoad(entries, rider.along, rider.side, usualSpeed,
                  {rider.pedals, static_cast<float>(rider.kit), static_cast<float>(rider.number),
                   static_cast<float>(rider.skin) + 0.98F * rider.wheels},
                  {rider.standing, 0.5F + rider.crouching / 2, rider.swaying / 2, 1 - rider.celebrating});
    }
}

void SceneInstances::addTeamCars(Entries& entries) const {
    const auto told = [](const QColor& colour) {
        return QVector4D(colour.redF(), colour.greenF(), colour.blueF(), 1);
    };
    constexpr float furthest = 300, size = 6;  // units
    for (const TeamCar& car : scene_->teamCars()) {
        const Vec3 at = scene_->world().road.along(car.along).at;
        // Measured from the middle of the road, not from the car's own side.
        if ((at - scene_->eye()).length() > furthest || !scene_->camera().sees(at, size)) continue;
        const TeamPaint paint = scene_->paintOf(car.kit);
        // The body's paint travels as instance data and the band's as instance colour; the
        // material has to read them the same way round.
        addOnRoad(entries, car.along, car.side, 0, told(paint.body), told(paint.band), car.size);
    }
}

/// Two that ride before the head of the race.
void SceneInstances::addMotorbikes(Entries& entries) const {
    // The riders are sorted from last to head, so `back()` is the head of the race. Without riders
    // there is no such place, hence the early return.
    const std::vector<DrawnRider>& riders = scene_->riders().riders();
    if (riders.empty()) return;
    for (const float ahead : motorbikesAhead)
        addOnRoad(entries, riders.back().along + ahead, motorbikeSide, 9, {}, {0.87F, 0.28F, 0.22F, 1});
}

void SceneInstances::addThings(Entries& entries) const {
    const auto* row =
        std::ranges::find_if(sightRows, [this](const SightRow& each) { return kind_ == each.name; });
    // A kind that is in no row adds nothing.
    if (row == sightRows.end()) return;
    const float furthest = row->reach * sightOf(row->kind, *scene_->detail());
    const Vec3 eye = scene_->eye();
    std::vector<std::pair<float, const SceneryThing*>> seen;
    for (const auto& [key, piece] : scene_->stream().pieces()) {
        for (const SceneryThing& thing : piece->of(row->kind)) {
            const float distance = (thing.at - eye).length();
            // The colour's fourth component is the part of the reach at which this thing is still
            // seen: a tuft with 0.5 is dropped beyond 36 units instead of 72, at a detail factor
            // of 1.
            if (distance > furthest * thing.colour.w() ||
                (coarseness_ >= 0 && stepsBelow(row->coarser, distance) != coarseness_))
                continue;
            // Broad things count as larger, or they would vanish at the picture's edge while part
            // of them is still in it. With a width of 20, a house is tested with 28 units instead
            // of 14.
            if (scene_->camera().sees(thing.at, row->size * std::max(1.0F, thing.size.x() * 0.1F)))
                seen.emplace_back(distance, &thing);
        }
    }
    std::ranges::sort(seen);  // the nearest first: what it hides is not drawn
    for (const auto& [distance, thing] : seen) {
        // Uses the same reach as the test above, so a thing is at its lowest just where it drops
        // out. With a reach of 220 it is fully grown from about 189 units inwards.
        const float reach = furthest * thing->colour.w();
        float grown =
            smoothStep(reach, reach * 0.86F, distance);  // rises from the ground instead of popping up
        // Flags go down before the camera, which looks for the riders behind them.
        if (row->kind == SceneryKind::flag) grown *= smoothStep(9, 17, distance);
        // The width shrinks only to half and the height to no less than a fiftieth, so the matrix
        // never becomes entirely flat.
        const float wide = mix(0.5F, 1.0F, grown);
        // A turn of 0 looks along −z, with +x to the right.
        const Vec3 forward(std::sin(thing->turn), 0, -std::cos(thing->turn)),
            right(-forward.z(), 0, forward.x());
        entries.push_back(entryOf(thing->at, right * (thing->size.x() * wide),
                                  Vec3(0, thing->size.y() * std::max(grown, 0.02F), 0),
                                  -forward * (thing->size.z() * wide), thing->colour, thing->data));
    }
}

QByteArray SceneInstances::getInstanceBuffer(int* count) {
    Entries entries;
    if (scene_) {
        if (kind_ == "rider")
            addRiders(entries);
        else if (kind_ == "motorbike")
            addMotorbikes(entries);
        else if (kind_ == "teamCar")
            addTeamCars(entries);
        else if (kind_ == "shade")
            addShades(entries);
        else if (kind_ == "cast")
            addCasts(entries);
        else
            addThings(entries);
    }
    // The entry added is all zeros, which shrinks the mesh to a point: it is drawn but not seen.
    if (entries.empty())
        entries.push_back({});  // so that no shader is first compiled in the middle of the race
    *count = static_cast<int>(entries.size());
    // This constructor copies the bytes, which it has to, since `entries` ends with the function.
    return {reinterpret_cast<const char*>(entries.data()),
            static_cast<qsizetype>(entries.size() * sizeof(InstanceTableEntry))};
}

#include "moc_scene_instances.cpp"
