/*
 * Sorts riders in place, by a stored field or by a number that the caller works out. Numbers go
 * through the overload that takes a function, words are compared by the alphabet. Both paths rely
 * on stable sorting: an earlier pass by surname survives among riders who are equal in the later
 * one.
 */
#include "rider_sort.h"

#include "alphabet.h"

#include <QMetaEnum>

#include <algorithm>

namespace {

// Surname and club would give 0 for everybody, so `sortRiders` deals with them before it comes to
// this.
double valueOf(const RiderItem& rider, RiderSort::Key key, int block) {
    switch (key) {
        case RiderSort::Age:
            return rider.Age;
        case RiderSort::Morale:
            return rider.Status.Morale;
        case RiderSort::Condition:
            return rider.Status.Condition;
        case RiderSort::Form:
            return rider.Status.FormArray.value(block);
        case RiderSort::Average:
            return rider.Average;
        case RiderSort::Salary:
            return rider.Contract.Salary;
        case RiderSort::Seasons:
            return rider.Contract.Seasons;
        case RiderSort::Speciality:
            return rider.Spec;
        case RiderSort::Potential:
            return rider.AveragePot;
        case RiderSort::Surname:
        case RiderSort::Club:
            break;  // stand in the alphabet
    }
    return 0;
}

}  // namespace

bool RiderSort::isKey(int number) { return QMetaEnum::fromType<Key>().valueToKey(number) != nullptr; }

void sortRiders(QList<RiderItem>& riders, RiderSort::Key key, bool largestFirst, int block) {
    const bool isWord = key == RiderSort::Surname || key == RiderSort::Club;
    if (!isWord) {
        return sortRiders(
            riders, [&](const RiderItem& rider) { return valueOf(rider, key, block); }, largestFirst);
    }
    const auto word = key == RiderSort::Surname ? &RiderItem::Surname : &RiderItem::TeamAbb;
    // The surnames run upwards within a club even if the clubs themselves run downwards.
    if (key == RiderSort::Club) sortRiders(riders, RiderSort::Surname, false, block);
    std::stable_sort(riders.begin(), riders.end(),
                     [&, letters = alphabet()](const RiderItem& a, const RiderItem& b) {
                         const int order = letters.compare(a.*word, b.*word);
                         // Both directions compare strictly, as `std::stable_sort` demands.
                         // Turning the result round with a "not" would make equal riders count as
                         // smaller than each other.
                         return largestFirst ? order > 0 : order < 0;
                     });
}

void sortRiders(QList<RiderItem>& riders, const std::function<double(const RiderItem&)>& valueOf,
                bool largestFirst) {
    // This doesn't come back here, since a surname is a word and is sorted by the other overload
    // itself. The block has no bearing on words.
    sortRiders(riders, RiderSort::Surname, false, 0);
    std::stable_sort(riders.begin(), riders.end(), [&](const RiderItem& a, const RiderItem& b) {
        return largestFirst ? valueOf(a) > valueOf(b) : valueOf(a) < valueOf(b);
    });
}

#include "moc_rider_sort.cpp"
