/*
 * Rides a whole race with a host that does hear. Each turn picks a rider, gives him a limit or an
 * unlocked offer, and watches the headline for four seconds in case the order is refused after
 * all.
 */
#include "race_case.h"

#include <map>

namespace {

/// An order that can't be given is locked and says why: no press goes unheard, whatever the rider does.
TEST_F(RaceCase, TakesEveryOrderThatItOffers) {
    const auto rideOn = [this] {
        // Empties the list before the host hears it, so that one entry later on means one new
        // order.
        for (const QByteArray& order : std::exchange(orders, {})) host.hear(order);
        ride(1);
    };
    admit();
    const auto* offers =
        static_cast<Rows<RoadOffer>*>(client->property("offers").value<QAbstractListModel*>());
    std::map<QString, int> given;
    for (int turn = 0; !host.isOver(); ++turn) {
        rideOn();
        client->OnRiderSelected(turn % static_cast<int>(client->myTeamRiders().size()) + 1);
        const auto rider = client->property("rider").value<OwnRoadRider>();
        if (rider.isIn) continue;
        QString order;
        if (turn % 5 == 4) {
            const int lowest = client->property("lowestLimit").toInt();
            // Goes between the lowest step and 3; a limit he already has would send nothing.
            const int limit = rider.limitStep > lowest ? lowest : 3;
            if (!rider.hasFreeEffort || limit == rider.limitStep) continue;
            client->ChangeMaxEffort(limit);
            order = "limit";
        } else {
            // Moves to the next offer every three turns: turns 0 to 2 take the first, 3 and 5 the
            // second, while 4 is a limit.
            const RoadOffer offer = offers->at(turn / 3 % offers->size());
            if (!offer.lock.isEmpty()) continue;
            QMetaObject::invokeMethod(client, qPrintable(offer.operation));
            order = offer.operation;
        }
        ASSERT_EQ(orders.size(), 1) << order.toStdString();
        ++given[order];
        for (int second = 0; second < 4; ++second) {
            rideOn();
            EXPECT_NE(client->property("headline").value<OnlineNews>().word, "txtNoOrdersNow")
                << order.toStdString() << ", turn " << turn;
        }
    }
    // Turns may be skipped, so this makes sure that each kind was really given.
    for (const char* order : {"limit", "PullButtonControl", "TryAb", "TryAttack", "TryAnswer"})
        EXPECT_GT(given[order], 0) << order;
}

}  // namespace
