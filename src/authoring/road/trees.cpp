/*
 * Works out where trees, bushes and houses stand beside a tile. `Trees::of` spreads a fixed number
 * of places along it, by surroundings, without any chance. `Generate` then draws a kind for each
 * tree and drops some of the bushes, so one set of places gives many plantings. `Pueblizator` is
 * independent of both and hands out prepared house places.
 */
#include "trees.h"

#include "random.h"

#include <iterator>

namespace {

struct PlantingRow {
    int trees, bushes;
    float out;  ///< units from the road's edge to the first row
};
// Villages, works, orchards, woods, scattered houses, campsites, through roads
constexpr PlantingRow plantings[] = {{2, 4, 6}, {1, 3, 7},  {12, 0, 5}, {18, 9, 5},
                                     {4, 6, 6}, {6, 9, 12}, {2, 3, 6}};

constexpr float tileLength = 50;  // units

/// In three rows, each a little further on than the one before it.
std::vector<ChosenPlant> placesFor(int count, float out, int climate) {
    std::vector<ChosenPlant> places;
    for (int place = 0; place < count; ++place) {
        // Each place is the middle of an equal share of the tile: two trees stand at 12.5 and 37.5
        // units.
        const float along = tileLength * (static_cast<float>(place) + 0.5F) / static_cast<float>(count);
        // With `out` 5 the places are 5, 9.5 and 14 units out, then 5 again.
        places.push_back(
            {.along = along, .out = out + 4.5F * static_cast<float>(place % 3), .climate = climate});
    }
    return places;
}

}  // namespace

Trees Trees::of(int environment, int climate) {
    const int type = climate >= 0 && climate <= 5 ? climate : 0;
    // Surroundings outside the table get no places, but keep the climate.
    if (environment < 0 || environment >= std::ssize(plantings)) return {.type = type};
    const PlantingRow& row = plantings[environment];
    // Bushes begin 2 units nearer to the road than the trees.
    return {placesFor(row.trees, row.out, type), placesFor(row.bushes, row.out - 2, type), type};
}

std::vector<ChosenHouse> Trees::Pueblizator(int index) {
    static const std::vector<ChosenHouse> villages[] = {
        {{.along = 8, .out = 9}, {.along = 25, .out = 12}, {.along = 42, .out = 8}},  // in their gardens
        {{.along = 8, .out = 5, .isTall = true},                                      // in a row
         {.along = 19, .out = 5, .isTall = true},
         {.along = 30, .out = 5, .isTall = true},
         {.along = 41, .out = 5, .isTall = true}},
        {{.along = 9, .out = 6},
         {.along = 25, .out = 22, .isTall = true},
         {.along = 41, .out = 6}},  // a square
    };
    if (index < 0 || index >= std::ssize(villages)) return {};
    return villages[index];
}

std::vector<ChosenPlant> Trees::Generate(Random& chance) const {
    std::vector<ChosenPlant> plants;
    // Trees are taken from the far end back. The direction decides which draw each tree gets, so
    // turning it round changes the planting for the same chance.
    for (auto place = trees.rbegin(); place != trees.rend(); ++place) {
        plants.push_back(*place);
        plants.back().kind = chance.between(0, 1) == 0 ? ChosenPlant::tree : ChosenPlant::otherTree;
    }
    for (const ChosenPlant& place : bushes) {
        if (chance.between(0, 2) == 0) continue;
        plants.push_back(place);
        plants.back().kind = ChosenPlant::bush;
    }
    return plants;
}
