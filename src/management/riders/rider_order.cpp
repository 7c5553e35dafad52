/*
 * Sorts riders by a chosen key, with names compared by the rules of the device's language. Numeric
 * keys go through keyOf, while surname and club are compared as text.
 */
#include "rider_order.h"

#include <QCollator>

#include <algorithm>

namespace {

QCollator alphabet() {
    // A system without a language has no alphabet either: Álvarez would come after Zubiri.
    const QLocale device;
    return QCollator(device.language() == QLocale::C ? QLocale(QLocale::English) : device);
}

double keyOf(const RiderItem& rider, RiderOrder order, int block) {
    switch (order) {
        case RiderOrder::age:
            return rider.Age;
        case RiderOrder::morale:
            return rider.Status.Morale;
        case RiderOrder::condition:
            return rider.Status.Condition;
        case RiderOrder::form:
            return rider.Status.FormArray.value(block);
        case RiderOrder::average:
            return rider.Average;
        case RiderOrder::salary:
            return rider.Contract.Salary;
        case RiderOrder::seasons:
            return rider.Contract.Seasons;
        case RiderOrder::speciality:
            return rider.Spec;
        case RiderOrder::potential:
            return rider.AveragePot;
        // An order without a number makes all riders equal, which leaves them sorted by surname.
        default:
            return 0;
    }
}

}  // namespace

void sortRiders(QList<RiderItem>& riders, RiderOrder order, bool largestFirst, int block) {
    const QCollator letters = alphabet();
    const auto byName = [&](const RiderItem& a, const RiderItem& b) {
        return letters.compare(a.Surname, b.Surname) < 0;
    };
    const auto isBefore = [&](const RiderItem& a, const RiderItem& b) {
        if (order == RiderOrder::surname) return byName(a, b);
        if (order == RiderOrder::club) return letters.compare(a.TeamAbb, b.TeamAbb) < 0;
        return keyOf(a, order, block) < keyOf(b, order, block);
    };
    // The surname pass has to come first: the stable sort after it keeps that sequence among equal
    // keys.
    if (order != RiderOrder::surname) std::stable_sort(riders.begin(), riders.end(), byName);
    std::stable_sort(riders.begin(), riders.end(), [&](const RiderItem& a, const RiderItem& b) {
        // Swapping the arguments reverses the key but not the ties: of two riders aged 30, Alba
        // comes before Ruiz in both directions. Reversing the finished list would turn them round.
        return largestFirst ? isBefore(b, a) : isBefore(a, b);
    });
}
