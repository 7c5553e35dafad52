// A road race on a phone, with the fingers of both hands.

#include "phone_screen.h"
#include "race_controller.h"
#include "race_controller3.h"
#include "race_controller_v2.h"
#include "road_scene_case.h"

#include <optional>

namespace {

template <class Scene>
class RaceFingers : public RoadSceneCase<Scene> {
protected:
    /// The race stands, and a rider waits for orders.
    void begin() {
        const bool isOlder = std::is_base_of_v<ContestRaceScreen, Scene>;
        phone.emplace(this->engine, isOlder ? "ContestRaceView" : "RoadRaceView", this->scene);
        hands.emplace(phone->window());
        this->startRace();
        this->engine.advance(5);
        this->scene->ChangeSpeed(0);
        rest(600);
        phone->tap(phone->shown("RoadRiderCard").value(3));
        ASSERT_TRUE(isOrdering());
    }
    bool isOrdering() { return this->scene->property("ordersShown").toBool(); }
    bool isPulling() { return this->template shown<OwnRoadRider>("rider").isPulling; }
    QPointF order(const char* operation) {
        const QList<QQuickItem*> found = phone->shown([&](const QQuickItem& item) {
            return item.property("offer").template value<RoadOffer>().operation == operation;
        });
        return found.isEmpty() ? QPointF() : Finger::place(found[0]).center();
    }

    static constexpr QPointF road{400, 200};
    std::optional<PhoneScreen> phone;
    std::optional<TouchScreen> hands;
};
using Races = testing::Types<RaceController3, RaceControllerV2, RaceController>;
TYPED_TEST_SUITE(RaceFingers, Races);

TYPED_TEST(RaceFingers, OrdersStayOpenUntilTheRoadIsTapped) {
    this->begin();
    TouchScreen& hands = *this->hands;
    hands.press(this->road);
    for (int x = 10; x <= 120; x += 10) {
        hands.move(this->road + QPointF(x, 0));
        rest(10);
    }
    hands.release();
    EXPECT_TRUE(this->isOrdering()) << "a swipe";

    const QRectF panel = Finger::place(this->phone->shown("RoadOrderPanel").value(0));
    for (const QPointF corner : {panel.topLeft(), panel.bottomRight() - QPointF(6, 6)}) {
        hands.press(corner + QPointF(3, 3));
        hands.release();
        EXPECT_TRUE(this->isOrdering()) << "between its buttons";
    }
    hands.press(this->road);
    hands.release();
    EXPECT_FALSE(this->isOrdering());
}

/// Wherever it rests, the other hand rides on.
TYPED_TEST(RaceFingers, AThumbThatHoldsThePhoneDisturbsNobody) {
    this->begin();
    TouchScreen& hands = *this->hands;
    const QPointF card = Finger::place(this->phone->shown("RoadRiderCard").value(0)).center();
    bool isPulling = false;
    for (const QPointF thumb : {this->road, card}) {
        hands.press(thumb, 0);
        hands.press(this->order("Pull"), 1);
        hands.release(1);
        isPulling = !isPulling;
        EXPECT_EQ(this->isPulling(), isPulling);
        EXPECT_TRUE(this->isOrdering());
        hands.move(thumb - QPointF(0, 60), 0);
        hands.release(0);
        rest(500);  // or it were a double tap
    }
}

/// A call comes in, say.
TYPED_TEST(RaceFingers, WhoComesBackToTheGameFindsTheRaceWaiting) {
    Engine& engine = this->engine;
    const auto place = [this] {
        RoadRace& race = *this->scene->race();
        return race.placeOf(*race.order().front()).along;
    };
    this->scene->CloseRaceInfoPanel();
    for (const double ridden : {0.1, 5.0}) {  // s; at first, the riders still stand on the line
        engine.advance(ridden);
        PlayerPresence::shared().setAway(true);
        const float then = place();
        engine.advance(20);
        PlayerPresence::shared().setAway(false);
        engine.advance(2);
        EXPECT_EQ(place(), then) << "after " << ridden;
        this->scene->ChangeSpeed(1);
        engine.advance(2);
        EXPECT_GT(place(), then);
    }
}

/// Who attacks can't take it back.
TYPED_TEST(RaceFingers, OrdersStandApart) {
    this->begin();
    const auto isPressed = [](const QQuickItem& item) {
        return item.property("usable").isValid() && item.property("spoken").isValid();
    };
    const QList<QQuickItem*> orders = this->phone->shown("RoadOrderButton");
    ASSERT_GE(orders.size(), 5);
    for (const QQuickItem* order : orders) {
        const QRectF around = Finger::place(order).adjusted(-7.9, -7.9, 7.9, 7.9);
        for (const QQuickItem* other : this->phone->shown(isPressed)) {
            EXPECT_TRUE(other == order || !around.intersects(Finger::place(other)))
                << order->property("spoken").toString().toStdString() << " from "
                << other->property("spoken").toString().toStdString();
        }
    }
}

}  // namespace
