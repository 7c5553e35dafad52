#include "rider_sort.h"

#include <QCollator>
#include <QMetaEnum>

#include <algorithm>

namespace {

QCollator alphabet() {
    // A system without a language has no alphabet either: Álvarez would come after Zubiri.
    const QLocale device;
    return QCollator(device.language() == QLocale::C ? QLocale(QLocale::English) : device);
}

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
    const QCollator letters = alphabet();
    const auto byName = [&](const RiderItem& a, const RiderItem& b) {
        return letters.compare(a.Surname, b.Surname) < 0;
    };
    const auto isBefore = [&](const RiderItem& a, const RiderItem& b) {
        if (key == RiderSort::Surname) return byName(a, b);
        if (key == RiderSort::Club) return letters.compare(a.TeamAbb, b.TeamAbb) < 0;
        return valueOf(a, key, block) < valueOf(b, key, block);
    };
    if (key != RiderSort::Surname) std::stable_sort(riders.begin(), riders.end(), byName);
    std::stable_sort(riders.begin(), riders.end(), [&](const RiderItem& a, const RiderItem& b) {
        return largestFirst ? isBefore(b, a) : isBefore(a, b);
    });
}

#include "moc_rider_sort.cpp"
