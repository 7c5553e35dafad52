#pragma once

#include "rider_records.h"

#include <QtQml/qqmlregistration.h>
#include <QObject>

#include <functional>

/// What lists of riders can be sorted by.
namespace RiderSort {
Q_NAMESPACE
QML_ELEMENT

enum Key {
    Surname,
    Age,
    Morale,
    Condition,
    Form,  ///< of the present five days
    Average,
    Salary,
    Seasons,
    Speciality,
    Potential,
    Club,
};
Q_ENUM_NS(Key)

/// Whether there is such a key.
bool isKey(int number);
}  // namespace RiderSort

/// Riders who are equal in this stand by surname. `block` is the one of the season that it is.
void sortRiders(QList<RiderItem>& riders, RiderSort::Key key, bool largestFirst, int block);
/// By what only one list shows.
void sortRiders(QList<RiderItem>& riders, const std::function<double(const RiderItem&)>& valueOf,
                bool largestFirst);
