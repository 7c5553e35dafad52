/*
 * Turns the chance of a place into whole numbers and groups, without any state, so the order of
 * calls does not matter.
 */
#include "roadside_chance.h"

#include <array>

// A chance of exactly 1 would give `below` itself, so it is held to the last number: 10 becomes 9.
// `below` must be at least 1.
int drawnAt(int place, int row, int below) {
    return std::min(static_cast<int>(chanceAt(place, row) * static_cast<float>(below)), below - 1);
}

std::vector<int> groupAt(int place, int density, bool isBig) {
    struct SizeRow {
        int least, below;  // places in a row
    };
    constexpr std::array small = {SizeRow{1, 5}, SizeRow{3, 7}, SizeRow{8, 17}},
                         big = {SizeRow{2, 7}, SizeRow{5, 12}, SizeRow{14, 22}};
    const SizeRow& size = (isBig ? big : small)[density == 0 || density == 1 ? density : 2];
    const int places = size.least + drawnAt(place, 130, size.below - size.least);
    std::vector<int> taken;
    for (int k = 0; k < places; ++k) {
        if (drawnAt(place, 131 + k, 3) > 0) taken.push_back(k);
        if (std::ssize(taken) == density) break;
    }
    return taken;
}
