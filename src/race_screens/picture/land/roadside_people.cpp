/*
 * Fills one piece of road with spectators, their flags and the barriers before them. placePeople
 * asks crowd how full a spot is, from 0 to 1, turns that into rows and hands each spectator to
 * placePerson, which finds the ground, drops whoever would stand on the road or in the view, and
 * for a few calls raiseFlag. What is set in world_.chosen goes before what crowd and isFenced work
 * out from the finish, the gates and the clusters. Draws are keyed by numbers made from the piece
 * and the place on it, not by a running generator.
 */
#include "roadside_builder.h"
#include "roadside_chance.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace {

// Units on both sides of a sprint's or a summit's line
constexpr float fencedGate = 60, crowdedGate = 130;

}  // namespace

// Stays at 1e9 where there is no summit or sprint, which isFenced and crowd then take as far from
// a gate.
float RoadsideBuilder::toGate(float along) const {
    float least = 1e9F;
    for (const RoadBanner& banner : road_.banners()) {
        if (banner.kind == RoadBanner::summit || banner.kind == RoadBanner::sprint)
            least = std::min(least, std::abs(banner.along - along));
    }
    return least;
}

bool RoadsideBuilder::isFenced(float along, float side) const {
    const int chosen = world_.chosen.at(along, side).fences;
    if (chosen >= 0) return chosen == ChosenSide::barriers;
    // Reaches 420 units on one side of the finish but only 60 on the other, so the sign of
    // toFinish matters here, unlike in crowd.
    return (toFinish(along) < 420 && toFinish(along) > -60) || toGate(along) < fencedGate;
}

float RoadsideBuilder::crowd(float along, float side) const {
    constexpr std::array chosenCrowds = {0.0F, 0.3F, 0.6F, 0.85F, 1.0F};
    const int chosen = world_.chosen.at(along, side).spectators;
    // A choice past the end of the table counts as its last entry, a full crowd.
    if (chosen >= 0) return chosenCrowds[std::min<size_t>(chosen, chosenCrowds.size() - 1)];

    // Where a race is decided, people stand in rows; elsewhere where the crowd has its clusters.
    float most = 1 - smoothStep(220, 900, std::abs(toFinish(along)));
    most = std::max(most, 1 - smoothStep(fencedGate, crowdedGate, toGate(along)));
    // Single people add nothing here; placePeople puts them up in a loop of its own.
    const RoadsideCrowd::Stand stand = world_.crowd.at(along);
    if (stand.kind == RoadsideCrowd::cluster && stand.isLeft == (side < 0))
        most = std::max(most, stand.isDense ? 0.7F : 0.4F);
    return most;
}

void RoadsideBuilder::placePeople() {
    constexpr int places = 32;  // on a piece of road
    for (const float side : {-1.0F, 1.0F}) {
        for (int place = 0; place < places; ++place) {
            const float along = from_ + length * (static_cast<float>(place) + 0.5F) / places;
            const float many = isUnderBanner(along) ? 0 : crowd(along, side);
            // A dense cluster's 0.7 gives two rows, a thin one's 0.4 gives one. Four is the limit:
            // placePerson has a sight for rows 0 to 3.
            const int rows = many > 0.95F ? 4 : many > 0.8F ? 3 : many > 0.5F ? 2 : many > 0.1F ? 1 : 0;
            for (int row = 0; row < rows; ++row) {
                // Eight numbers belong to each place: row 3 on the right takes the last, 3 * 2 + 1
                // = 7.
                const int number = (number_ * places + place) * 8 + row * 2 + (side > 0 ? 1 : 0);
                if (chanceAt(number, 33) < 0.35F + 0.55F * many)
                    placePerson(along, side, row, number, many > 0.8F ? 0.4F : 0);
            }
        }
        // Those who stand alone
        constexpr float step = Course::waypointGap;
        // Starts at the first waypoint on or after the piece's start and stops before its end, so
        // one on the border of two pieces isn't filled twice.
        for (float along = std::ceil(from_ / step) * step; along < from_ + length; along += step) {
            const RoadsideCrowd::Stand stand = world_.crowd.at(along + 0.1F);
            if (stand.kind != RoadsideCrowd::single || stand.isLeft != (side < 0) || isUnderBanner(along))
                continue;
            placePerson(along, side, 0, static_cast<int>(along) * 4 + 1, lively);
        }
    }
    for (int k = 0; k < 10; ++k) {
        const float along = from_ + 1.25F + 2.5F * static_cast<float>(k);
        for (const float side : {-1.0F, 1.0F}) {
            if (!isFenced(along, side)) continue;
            const RoadPlace place = road_.along(along, side * (road_.half(along) + 0.5F));
            // The whole-number division gives three barriers in a row the same value: 21, 22 and
            // 23 all become 7.
            piece_.of(SceneryKind::barrier)
                .push_back({.at = place.at - Vec3(0, 0.03F, 0),
                            .turn = heading(place) + side * pi / 2,
                            .data = {static_cast<float>((number_ * 10 + k) / 3 % 64), 0, 0, 0}});
        }
    }
}

void RoadsideBuilder::placePerson(float along, float side, int row, int number, float leastMood) {
    static const std::array shirts = {
        colour("#d8453b"), colour("#e8e4da"), colour("#3e6fb0"), colour("#f0c23c"), colour("#4d8a57"),
        colour("#e7853a"), colour("#7b5aa6"), colour("#2f3a52"), colour("#58a9b8"), colour("#d77b98"),
        colour("#b9bec9"), colour("#8b3a3a"), colour("#f4f4f0"), colour("#37506e")};
    // Barriers stand 0.5 from the edge, so people behind them start at 1.15. Row 2 there is 2.43
    // to 2.73 out.
    const float out = road_.half(along) + (isFenced(along, side) ? 1.15F : 0.85F) +
                      0.64F * static_cast<float>(row) + 0.3F * chanceAt(number, 35);
    RoadPlace place = road_.along(along + 0.6F * (chanceAt(number, 34) - 0.5F), side * out);
    const RoadLand::Spot spot = land_.ground(place.at.x(), place.at.z());
    if (spot.fromEdge < 0.6F || !world_.view.isFree(spot.near, 0.4F))
        return;  // the road comes back here, or the view leads over it
    // Close to the road the height comes from the road itself, further out from the land.
    place.at.setY((spot.fromEdge < 1.5F ? spot.near.height - 0.08F : spot.height) - 0.02F);
    const float size = 0.9F + 0.17F * chanceAt(number, 21);
    const float mood = mix(leastMood, 1.0F, chanceAt(number, 26));
    // Those further back are hidden from further away.
    constexpr std::array sights = {1.0F, 0.7F, 0.42F, 0.28F};
    QVector4D shirt = pick(shirts, chanceAt(number, 28));
    shirt.setW(sights[static_cast<size_t>(row)]);
    piece_.of(SceneryKind::person)
        .push_back({.at = place.at,
                    .turn = heading(place) - side * pi / 2 + 0.5F * (chanceAt(number, 36) - 0.5F),
                    .size = {size, size, size},
                    .data = {chanceAt(number, 29) * 2 * pi, mood, std::floor(chanceAt(number, 30) * 6),
                             std::floor(chanceAt(number, 31) * 6)},
                    .colour = shirt});
    if (chanceAt(number, 22) < 0.045F)
        raiseFlag(place.at + Vec3(0, 0.75F + 0.25F * chanceAt(number, 23), 0), heading(place), number);
}

/// One of 32, in the wind.
void RoadsideBuilder::raiseFlag(Vec3 foot, float turn, int number) {
    // Turns between 0.8 radians to one side of the given heading and 0.1 to the other.
    piece_.of(SceneryKind::flag)
        .push_back(
            {.at = foot,
             .turn = turn - 0.35F + 0.9F * (chanceAt(number, 27) - 0.5F),
             .data = {chanceAt(number, 24) * 2 * pi, static_cast<float>(drawnAt(number, 25, 32)), 0, 0}});
}
