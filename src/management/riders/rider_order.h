#pragma once

#include "rider_records.h"

/// What lists of riders can be sorted by. The numbers are the keys of a `RiderList`'s columns.
enum class RiderOrder {
    surname,
    age,
    morale,
    condition,
    form,  ///< of the present five days
    average,
    salary,
    seasons,
    speciality,
    potential,
    club,
};
constexpr int riderOrders = 11;

/// Riders who are equal in this stand by surname. `block` is the one of the season that it is.
void sortRiders(QList<RiderItem>& riders, RiderOrder order, bool largestFirst, int block);
