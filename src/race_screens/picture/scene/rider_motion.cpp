/*
 * Plays back the places told by the race as smooth movement, a little later than they were told.
 * `take` files each telling in a short ring of moments per rider. `advance` moves the picture's
 * clock `shown_` towards `told_`, reads each rider's place from his ring, eases his pose and then
 * lets `giveWay` push overlapping riders apart. Only `giveWay` refills `drawn_`, so what `take`
 * brings or removes shows after the next `advance`.
 */
#include "rider_motion.h"

#include "road_line.h"

#include <algorithm>
#include <cmath>

namespace {

// With a `step` of 0.02 s this is three and a half tellings, well within the eight moments a track
// holds, so there is normally a place on either side of the picture's time.
constexpr float behind = 0.07F;    // s: the race tells places in bursts, the picture runs this far after them
constexpr float leap = 0.4F;       // s: further apart, the picture jumps to the race's time
constexpr float narrower = 0.82F;  // the race's road is a little broader than the picture's
constexpr float straightUpTo = 3.2F,
                roadEdge = 4.1F;  // units from the middle: beyond, riders are held on the road

constexpr float wheelRound = 2.1F;  // units of road for each turn of a wheel

/// How a rider moves, by what he does.
struct StanceRow {
    float cadence;  // radians a second
    float standing, crouching, swaying;
};
StanceRow rowOf(RiderStance stance) {
    switch (stance) {
        case RiderStance::attacking:
            return {11.5F, 1, 0.25F, 1};
        case RiderStance::sprinting:
            return {13.5F, 0.85F, 0.85F, 1.5F};
        case RiderStance::descending:
            return {0, 0, 1, 0};
        case RiderStance::standing:
            return {0, 0, -0.35F, 0};
        case RiderStance::celebrating:
        case RiderStance::greeting:
            return {0, 0, -1, 0};
        case RiderStance::fallen:
            return {0, 0, 0.3F, 0};
        case RiderStance::riding:
            break;
    }
    return {9.0F, 0, 0, 0.15F};
}

// Up to `straightUpTo` the scaled offset stays as it is; beyond, it bends smoothly towards
// `roadEdge` without passing it. A side of 3 gives 2.46; a side of 5 gives 4.1 scaled, 0.9 too far
// out, and ends at about 3.77. The sign is put back at the end.
float heldOnRoad(float side) {
    const float out = std::abs(side * narrower), room = roadEdge - straightUpTo;
    const float held =
        out < straightUpTo ? out : straightUpTo + room * (1 - std::exp(-(out - straightUpTo) / room));
    return std::copysign(held, side);
}

}  // namespace

// Each call counts as one `step` of race time, whatever the real time between calls, and has to
// bring the whole field: whoever is missing or hidden loses his track, with his pose and push, and
// starts afresh when he returns.
void RiderMotion::take(const std::vector<PictureRider>& riders) {
    ++tellings_;
    told_ += step;
    for (const PictureRider& rider : riders) {
        if (rider.place.along <= -Course::unitsPerKm) continue;  // there, races hide who isn't to be seen
        const auto [entry, isNew] = tracks_.try_emplace(rider.code);
        Track& track = entry->second;
        if (isNew) track.drawn.pedals = chanceAt(rider.code, 5) * 2 * pi;  // no two riders pedal alike
        track.latest = (track.latest + 1) % track.moments.size();
        track.moments[track.latest] = {told_, rider.place.along, heldOnRoad(rider.place.side)};
        track.told = rider;
        track.lastSeen = tellings_;
    }
    std::erase_if(tracks_, [this](const auto& entry) { return entry.second.lastSeen != tellings_; });
}

/// Where he is at the picture's time, between two of the places told.
RiderMotion::Moment RiderMotion::momentOf(const Track& track) const {
    // Walks back from the latest moment until one is not later than `shown_`. With moments at 0.92
    // and 0.94 s and the picture at 0.93 s, `part` is 0.5. It stops at unfilled entries, whose
    // time is negative, and where the rider was put back by more than `putBack`, so that he jumps
    // there instead of gliding backwards.
    const size_t count = track.moments.size();
    Moment after = track.moments[track.latest];
    for (size_t back = 1; back < count; ++back) {
        const Moment& before = track.moments[(track.latest + count - back) % count];
        if (after.time <= shown_ || before.time < 0 || after.along < before.along - putBack) break;
        if (before.time <= shown_) {
            const float part = (shown_ - before.time) / (after.time - before.time);
            return {shown_, mix(before.along, after.along, part), mix(before.side, after.side, part)};
        }
        after = before;
    }
    return after;
}

void RiderMotion::advance(float seconds, float pace) {
    life_ += seconds;
    shown_ += seconds;
    // Small lags are made up gradually: at 60 pictures a second, a twentieth of the lag each time.
    // The limit to `told_` keeps the picture from running past the latest places.
    const float late = told_ - behind - shown_;
    shown_ += std::abs(late) > leap ? late : late * std::min(1.0F, seconds * 3);
    shown_ = std::min(shown_, told_);

    for (auto& [code, track] : tracks_) {
        const Moment moment = momentOf(track);
        track.drawn.code = code;
        track.drawn.along = moment.along;
        track.drawn.side = moment.side;
        pose(track, seconds, pace);
    }
    giveWay(seconds);
}

void RiderMotion::pose(Track& track, float seconds, float pace) const {
    DrawnRider& drawn = track.drawn;
    const PictureRider& told = track.told;
    StanceRow wanted = rowOf(told.stance);
    const float slope = road_->trait(RoadTrait::slope, drawn.along), own = chanceAt(drawn.code, 4);
    if (told.stance == RiderStance::riding) {
        if (slope > 0.04F) {  // slower, and now and then out of the saddle
            wanted.cadence = 7.4F;
            // The rider's code shifts the place in the noise, so that the field doesn't get up all
            // at once.
            const bool rises = noiseAt(life_ * 0.12F + static_cast<float>(drawn.code % 997), 0.5F) > 0.74F;
            if (rises) wanted.standing = 1, wanted.swaying = 0.7F;
        } else if (slope < -0.035F) {
            wanted.cadence = 0.4F;
            wanted.crouching = 0.45F;
        }
    }
    // Goes a share of the way that grows with the time passed; the limit of 1 keeps a long pause
    // between pictures from overshooting the target.
    const auto ease = [&](float& value, float to) { value += (to - value) * std::min(1.0F, seconds * 4); };
    ease(drawn.standing, wanted.standing);
    ease(drawn.crouching, wanted.crouching);
    ease(drawn.swaying, wanted.swaying);
    const bool greets = told.stance == RiderStance::greeting;
    ease(drawn.celebrating, greets || told.stance == RiderStance::celebrating ? 1 : 0);
    // Stays set until the arm is almost down, or the other hand would leave the bars on the way.
    if (greets || drawn.celebrating < 0.02F) drawn.isOneHanded = greets;
    ease(drawn.fallen, told.stance == RiderStance::fallen ? 1 : 0);
    // Legs and wheels follow a faster race only up to 1.5 times, while the places follow it fully.
    const float quick = std::min(pace, 1.5F);
    drawn.pedals += seconds * wanted.cadence * (0.92F + 0.16F * own) * quick;
    if (wanted.cadence == 0) {  // he coasts with level pedals
        // Finds the nearest odd multiple of a quarter turn: pedals at 2.0 go to π/2, about 1.57,
        // and those at 4.0 to 3π/2, about 4.71.
        const float level = (std::round(drawn.pedals / pi - 0.5F) + 0.5F) * pi;
        ease(drawn.pedals, level);
    }
    drawn.pedals = std::fmod(drawn.pedals, 2 * pi);
    drawn.wheels = std::fmod(drawn.wheels + seconds * quick * told.speed / wheelRound, 1.0F);
    drawn.kit = told.kit;
    drawn.number = told.number;
    drawn.face = told.face;
    drawn.order = told.order;
    drawn.isSheltered = told.sheltered;
    drawn.name = told.name;
}

// Handles the riders from last to first, so the inner loop can stop at the first one more than a
// bike's length ahead. The code breaks ties, which keeps the order steady from picture to picture.
void RiderMotion::giveWay(float seconds) {
    constexpr float bike = 1.75F, shoulders = 0.56F;  // units
    std::vector<Track*> order;
    for (auto& [code, track] : tracks_) order.push_back(&track);
    std::ranges::sort(order, {},
                      [](const Track* track) { return std::pair(track->drawn.along, track->drawn.code); });

    const float share = std::min(1.0F, seconds * 5);
    // Old pushes fade slowly, so riders drift back to the race's line once there is room.
    for (Track* track : order) track->push *= 1 - share * 0.15F;
    for (size_t k = 0; k < order.size(); ++k) {
        for (size_t other = k + 1; other < order.size(); ++other) {
            Track &last = *order[k], &first = *order[other];
            if (first.drawn.along - last.drawn.along > bike) break;
            const float apart = first.drawn.side + first.push - last.drawn.side - last.push;
            // Each of the two takes half of what is lacking, spread over several pictures. At 0.2
            // units apart 0.36 are lacking, so each should yield 0.18, of which a twelfth is done
            // in 1/60 s. Riders exactly side on side have no direction to part in, so the parity
            // of `k` picks one.
            const float lacking = shoulders - std::abs(apart);
            if (lacking <= 0) continue;
            const float push =
                std::copysign(lacking / 2 * share, apart == 0 ? static_cast<float>(k % 2) - 0.5F : apart);
            first.push += push;
            last.push -= push;
        }
    }
    drawn_.clear();
    for (Track* track : order) {
        // Keeps side and push together within `roadEdge`. The push is added only to the copy in
        // `drawn_`; the track keeps the side told by the race.
        track->push = std::clamp(track->push, -roadEdge - track->drawn.side, roadEdge - track->drawn.side);
        drawn_.push_back(track->drawn);
        drawn_.back().side += track->push;
    }
}

// The pointer leads into `drawn_` and holds only until the next `advance` refills it.
const DrawnRider* RiderMotion::find(int code) const {
    const auto found = std::ranges::find(drawn_, code, &DrawnRider::code);
    return found == drawn_.end() ? nullptr : &*found;
}
