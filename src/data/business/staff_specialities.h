#pragma once

#include "staff_records.h"

#include <array>

// At headquarters, staff have specialities, and know theirs to a degree.

/// How many of each kind the club has room for, from trainers to psychologists.
constexpr std::array<int, 6> staffPlaces = {3, 3, 3, 1, 1, 1};

/// How many a kind has; physios, doctors and psychologists have none.
constexpr int specialitiesOf(StaffKind kind) {
    switch (kind) {
        case StaffKind::trainer:
            return 5;
        case StaffKind::mechanic:
            return 2;
        case StaffKind::scout:
            return 9;
        default:
            return 0;
    }
}

/// What a degree of a speciality adds to a rating, as staff's cards tell it.
constexpr int percentOfDegree(int degree) { return 5 * degree; }

/// A rating as it counts: 0 for somebody without a speciality of his kind.
constexpr float ratingWith(StaffKind kind, int speciality, float rating) {
    const int most = specialitiesOf(kind);
    return most == 0 || (speciality >= 1 && speciality <= most) ? rating : 0;
}
