/*
 * Answers what was chosen for the roadside at a place along the road. The constructor copies the
 * course's tiles from the start line on, each half a kilometre long, so that a place divided by
 * the tile length is an index into them. All questions go through `tileAt`, and where there is no
 * tile they get an empty answer.
 */
#include "chosen_tiles.h"

namespace {

constexpr float tileLength = Course::unitsPerKm / 2;

bool isChosen(const CourseTile& tile) { return tile.sides[0].environment >= 0 || tile.town > 0; }

}  // namespace

ChosenTiles::ChosenTiles(const Course& course) {
    // If no tile has a choice, none is kept, and every later question finds nothing.
    if (std::ranges::none_of(course.tiles(), isChosen)) return;
    for (const CourseTile& tile : course.tiles()) {
        // Tiles before the start line would shift the index, as tile 0 has to begin at 0 units.
        if (tile.km >= 0) tiles_.push_back(tile);
    }
}

const CourseTile* ChosenTiles::tileAt(float along) const {
    const auto place = static_cast<int>(std::floor(along / tileLength));
    return place >= 0 && place < std::ssize(tiles_) ? &tiles_[place] : nullptr;
}

const ChosenSide& ChosenTiles::at(float along, float side) const {
    static const ChosenSide nothing;
    const CourseTile* tile = tileAt(along);
    return tile ? tile->sides[side > 0 ? 1 : 0] : nothing;
}

int ChosenTiles::town(float along) const {
    const CourseTile* tile = tileAt(along);
    return tile ? tile->town : 0;
}

std::optional<float> ChosenTiles::river(float along, float side) const {
    constexpr float quay = 13, away = 30, turn = 35;  // units; it is `away` further out after `turn`
    if (tiles_.empty()) return {};
    if (at(along, side).river) return quay;
    const float from =
        along - std::floor(along / tileLength) * tileLength;  // units from the tile's beginning
    // `past` is how far the nearest river tile on this side is, ahead or behind; at 35 units the
    // river has gone.
    float past = turn;
    if (at(along - tileLength, side).river) past = std::min(past, from);
    if (at(along + tileLength, side).river) past = std::min(past, tileLength - from);
    if (past >= turn) return {};
    // The square makes it leave the quay gently: 17.5 units past the tile it is 13 + 30 / 4 = 20.5
    // units out, and close to 43 at the end.
    return quay + away * past * past / (turn * turn);
}

std::vector<ChosenPlant> ChosenTiles::plants(float from, float to, float side) const {
    std::vector<ChosenPlant> found;
    const float tile = std::floor(from / tileLength) * tileLength;
    // Only the tile at `from` is searched, so a stretch must not reach into the next one. `to`
    // itself is left out, and stretches that adjoin don't share a plant.
    for (const ChosenPlant& plant : at(from, side).plants) {
        if (tile + plant.along < from || tile + plant.along >= to) continue;
        found.push_back(plant);
        found.back().along += tile;
    }
    return found;
}
