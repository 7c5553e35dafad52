/*
 * Keeps the scenery around the eye built and shown. look is the regular entry: it takes finished
 * pieces, plans anew once the eye has moved far enough, and gives pieces to the ground slots;
 * waitFor does the same but stays until all is built. plan collects the wanted keys and build
 * queues the absent ones on two threads. Those threads share only built_ with the caller, under
 * lock_; the other sets and maps belong to the thread that calls look.
 */
#include "scenery_stream.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float roadSight = 520, groveSight = 600, landSight = 1800;  // units
constexpr float stride = 8;  // units that the eye moves between two plans

/// From the eye to the nearest edge of a square.
float distanceTo(Vec3 eye, int size, int i, int j) {
    // Each term is 0 while the eye is between the two edges, so inside the square the distance is
    // 0. Height doesn't count.
    const auto wide = static_cast<float>(size);
    const float left = static_cast<float>(i) * wide, top = static_cast<float>(j) * wide;
    const float dx = std::max({left - eye.x(), 0.0F, eye.x() - left - wide});
    const float dz = std::max({top - eye.z(), 0.0F, eye.z() - top - wide});
    return std::hypot(dx, dz);
}

// Floor, since a plain cast rounds towards zero: with size 64, a place of -10 belongs to square
// -1, not 0.
int squareOf(float place, int size) { return static_cast<int>(std::floor(place / static_cast<float>(size))); }

}  // namespace

SceneryStream::SceneryStream(const RaceWorld& world) : world_(&world) { builders_.setMaxThreadCount(2); }

SceneryStream::~SceneryStream() {
    // Drops what is still queued, then waits for running builds, which use this object and its
    // world.
    builders_.clear();
    builders_.waitForDone();
}

void SceneryStream::renew(const RaceWorld& world) {
    // The builders must have stopped before world_ changes, or a piece of the old world could
    // still arrive in built_ after it was cleared.
    builders_.clear();
    builders_.waitForDone();
    world_ = &world;
    built_.clear();
    asked_.clear();
    pieces_.clear();
    shownLand_.clear();
    for (const std::vector<GroundSlot*>& ofBelt : slots_) {
        for (GroundSlot* slot : ofBelt) slot->hide();
    }
}

void SceneryStream::add(GroundSlot* slot, SceneryKey::Belt belt) {
    slots_[belt].push_back(slot);
    // The new slot is empty, so the next look has to hand out pieces even if the eye stands still.
    roadWaits_ = landWaits_ = true;
}

void SceneryStream::remove(GroundSlot* slot) {
    for (std::vector<GroundSlot*>& ofBelt : slots_) std::erase(ofBelt, slot);
}

/// The nearest pieces, as many as there are places for them.
void SceneryStream::planRoad(Vec3 eye) {
    std::vector<std::pair<float, int>> near;
    const auto length = static_cast<float>(SceneryKey::roadPiece);
    const int pieces = static_cast<int>((world_->road.end() - world_->road.begin()) / length);
    for (int piece = 0; piece < pieces; ++piece) {
        const Vec3 middle =
            world_->road.along(world_->road.begin() + (static_cast<float>(piece) + 0.5F) * length).at - eye;
        const float distance = std::hypot(middle.x(), middle.z());
        if (distance < roadSight) near.emplace_back(distance, piece);
    }
    // Pairs sort by distance first, so cutting the list to the number of slots drops the furthest.
    std::ranges::sort(near);
    if (near.size() > slots_[SceneryKey::road].size()) near.resize(slots_[SceneryKey::road].size());
    road_.clear();
    for (const auto& [distance, piece] : near) {
        road_.insert({SceneryKey::road, 0, piece, 0});
        build({SceneryKey::road, 0, piece, 0}, distance);
    }
}

/// Squares of land, the smaller the nearer.
void SceneryStream::planLand(Vec3 eye, int size, int i, int j) {
    const float distance = distanceTo(eye, size, i, j);
    if (distance > landSight) return;
    // Splits a square that is nearer than 1.1 times its width. At a distance of 300, 1024 and 512
    // are split, but 256 stays whole, as 300 is more than 281.6.
    if (size > SceneryKey::smallestLand && distance < static_cast<float>(size) * 1.1F) {
        for (const int right : {0, 1}) {
            for (const int below : {0, 1}) planLand(eye, size / 2, 2 * i + right, 2 * j + below);
        }
        return;
    }
    land_.insert({SceneryKey::land, size, i, j});
}

void SceneryStream::plan(Vec3 eye) {
    planned_ = eye;
    planRoad(eye);
    // A set that changed with every stride might never be complete, and look shows land only when
    // it is.
    if (!landWaits_) {  // one change of the land after the other
        land_.clear();
        constexpr int size = SceneryKey::largestLand, around = static_cast<int>(landSight / size) + 2;
        const int i = squareOf(eye.x(), size), j = squareOf(eye.z(), size);
        for (int down = j - around; down <= j + around; ++down) {
            for (int across = i - around; across <= i + around; ++across) planLand(eye, size, across, down);
        }
    }
    for (const SceneryKey& key : land_) build(key, distanceTo(eye, key.size, key.i, key.j));

    std::set<SceneryKey> groves;
    constexpr int size = SceneryKey::groveSize, around = static_cast<int>(groveSight / size) + 1;
    const int i = squareOf(eye.x(), size), j = squareOf(eye.z(), size);
    for (int down = j - around; down <= j + around; ++down) {
        for (int across = i - around; across <= i + around; ++across) {
            const float distance = distanceTo(eye, size, across, down);
            if (distance > groveSight) continue;
            const SceneryKey key{SceneryKey::grove, size, across, down};
            groves.insert(key);
            // The extra 50 lets road and land at the same distance be built first.
            build(key, distance + 50);
        }
    }
    // Land still on show is kept until its successor is ready, though the new plan may no longer
    // want it.
    std::erase_if(pieces_, [&](const auto& piece) {
        const SceneryKey& key = piece.first;
        return !road_.contains(key) && !land_.contains(key) && !groves.contains(key) &&
               !shownLand_.contains(key);
    });
}

void SceneryStream::build(const SceneryKey& key, float distance) {
    // A key stays in asked_ until take fetches its piece, so planning again doesn't queue it
    // twice.
    if (pieces_.contains(key) || !asked_.insert(key).second) return;
    // The pool runs higher priorities first, hence the minus: the nearest piece goes ahead.
    builders_.start(
        [this, key] {
            // Built before the lock is taken, so that take never waits for a whole build.
            auto piece = std::make_shared<const SceneryPiece>(buildPiece(*world_, key));
            const QMutexLocker hold(&lock_);
            built_.emplace_back(key, std::move(piece));
        },
        -static_cast<int>(distance));
}

void SceneryStream::take() {
    std::vector<std::pair<SceneryKey, std::shared_ptr<const SceneryPiece>>> fresh;
    {
        const QMutexLocker hold(&lock_);
        fresh.swap(built_);
    }
    for (auto& [key, piece] : fresh) {
        // Once plan has thrown the piece away, this lets it be asked for again.
        asked_.erase(key);
        pieces_[key] = std::move(piece);
    }
}

bool SceneryStream::has(const std::set<SceneryKey>& keys) const {
    return std::ranges::all_of(keys, [this](const SceneryKey& key) { return pieces_.contains(key); });
}

void SceneryStream::show(const std::set<SceneryKey>& keys, SceneryKey::Belt belt) {
    std::set<SceneryKey> missing = keys;
    std::vector<GroundSlot*> free;
    for (GroundSlot* slot : slots_[belt]) {
        const SceneryKey* shown = slot->shown();
        // A slot that already shows a wanted key keeps it. With keys 1, 2, 3 and slots on 1 and 4,
        // the first stays and the second is free for 2 or 3.
        if (!shown || missing.erase(*shown) == 0) free.push_back(slot);
    }
    for (const SceneryKey& key : missing) {
        const auto found = pieces_.find(key);
        // Pieces not built yet are passed over; for the road, look tries again.
        if (found == pieces_.end() || free.empty()) continue;
        free.back()->show(key, *found->second);
        free.pop_back();
    }
    for (GroundSlot* slot : free) slot->hide();
}

void SceneryStream::look(Vec3 eye) {
    // Comes first, so that pieces finished since the last call count for the plan and for has
    // below.
    take();
    if ((eye - planned_).length() > stride) {
        plan(eye);
        landWaits_ = roadWaits_ = true;
    }
    // All new squares of land appear at once, so there is never a hole nor a double.
    if (landWaits_ && has(land_)) {
        show(land_, SceneryKey::land);
        shownLand_ = land_;
        landWaits_ = false;
    }
    if (roadWaits_) {
        show(road_, SceneryKey::road);
        // Road pieces appear one by one as they are ready, so this repeats until none is absent.
        roadWaits_ = !has(road_);
    }
}

void SceneryStream::waitFor(Vec3 eye) {
    // Otherwise plan would keep an older set of land that is still waiting, instead of choosing
    // one for this eye.
    landWaits_ = false;
    plan(eye);
    builders_.waitForDone();
    take();
    // Everything is built by now, so look shows land and road in this one call.
    landWaits_ = roadWaits_ = true;
    look(eye);
}
