#pragma once

#include "picture_math.h"

#include <QColor>
#include <QVector4D>

#include <algorithm>
#include <vector>

// What is drawn by lot for the roadside. A place has the same luck every time it is built.

/// A whole number from 0 on, below `below`; `row` tells apart what is drawn for one place.
int drawnAt(int place, int row, int below);

/// Of the places for trees and tents, one in ten stays empty.
inline bool isTaken(int place, int row) { return drawnAt(place, row, 10) != 9; }

/// A group of people in a row. Gives the places in it that are taken, each a unit from the next. No more
/// stand there than `density`; if that is 0, as many as there is room for, unless nobody takes the first
/// place.
std::vector<int> groupAt(int place, int density, bool isBig);

/// One of the list, as `chance` from 0 to 1 will have it.
template <class List>
const auto& pick(const List& list, float chance) {
    return list[std::min(static_cast<size_t>(chance * static_cast<float>(list.size())), list.size() - 1)];
}

inline QVector4D colour(const char* name) {
    const QColor named(name);
    return {named.redF(), named.greenF(), named.blueF(), 1};
}
