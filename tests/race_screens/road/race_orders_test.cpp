#include "phone_screen.h"
#include "race_controller.h"
#include "race_controller3.h"
#include "race_controller_v2.h"
#include "road_scene_case.h"

namespace {

template <class Scene>
class RaceOrders : public RoadSceneCase<Scene> {};
using Races = testing::Types<RaceController3, RaceControllerV2, RaceController>;
TYPED_TEST_SUITE(RaceOrders, Races);

/// A pause is when most orders are given: each shows at once, and the same press ends it again.
TYPED_TEST(RaceOrders, AreSeenInAPauseAndCanBeEndedThere) {
    const bool isOlder = std::is_base_of_v<ContestRaceScreen, TypeParam>;
    PhoneScreen phone(this->engine, isOlder ? "ContestRaceView" : "RoadRaceView", this->scene);
    this->startRace();
    this->engine.advance(5);
    this->scene->ChangeSpeed(0);
    this->scene->SelectRider(this->template shown<Rows<OwnRoadRider>*>("riders")->at(3).code);
    const auto lit = [&] {
        QStringList words;
        const auto* offers = this->template shown<QAbstractListModel*>("offers");
        const QHash<int, QByteArray> names = offers->roleNames();
        for (int row = 0; row < offers->rowCount(); ++row) {
            const auto told = [&](const char* name) {
                return offers->data(offers->index(row), names.key(name));
            };
            if (told("isActive").toBool()) words.append(this->words->GetWord(told("word").toString()));
        }
        return words;
    };
    const QString other = isOlder ? "Echelon" : "Fall back";
    for (const QString& order : {QString("Pull"), other}) {
        for (const QStringList& then : {QStringList{order}, {}, {order}}) {
            phone.press(order);
            EXPECT_EQ(lit(), then) << order.toStdString();
            if (!this->scene->property("ordersShown").toBool())
                this->scene->SelectRider(this->template shown<OwnRoadRider>("rider").code);
        }
    }
}

/// Its second tap would take back what the first one has done.
TYPED_TEST(RaceOrders, TakeADoubleTapAsOne) {
    PhoneScreen phone(this->engine, "RoadRaceView", this->scene);
    this->startRace();
    this->engine.advance(5);
    rest(600);
    phone.window().beginToSettle();
    phone.tap(phone.shown("RoadRiderCard").value(5));
    phone.tapAgain();
    EXPECT_TRUE(this->scene->property("ordersShown").toBool());
    this->engine.advance(0.5);
    phone.press("Pull");
    phone.tapAgain();
    EXPECT_TRUE(this->template shown<OwnRoadRider>("rider").isPulling);
    this->engine.advance(0.5);
    phone.press("Pull");
    EXPECT_FALSE(this->template shown<OwnRoadRider>("rider").isPulling);
}

/// An order that can't be given is locked and says why: no press goes unheard, whatever the rider does.
TYPED_TEST(RaceOrders, AreTakenIfTheyAreOffered) {
    this->startRace();
    const auto* riders = this->template shown<Rows<OwnRoadRider>*>("riders");
    const auto* offers = this->template shown<QAbstractListModel*>("offers");
    const QHash<int, QByteArray> names = offers->roleNames();
    const auto told = [&](int code) {
        const RoadRiderItem& rider = *this->scene->race()->rider(code);
        return std::tuple(rider.currentOrder, rider.incomingOrder, rider.orderedEffort, rider.maxEffort,
                          rider.sprinting, rider.targeting);
    };
    int given = 0;
    for (int turn = 0; this->scene->property("finished").toInt() == 0; ++turn) {
        ASSERT_LT(turn, 5000);
        if constexpr (std::is_base_of_v<ContestRaceScreen, TypeParam>) {
            this->scene->CreatePeople();
            if constexpr (std::is_same_v<TypeParam, RaceController>) this->scene->BackToRace();
        }
        this->scene->ChangeSpeed(2);
        for (int frame = 0; frame < 15; ++frame) this->engine.runFrame();
        const OwnRoadRider rider = riders->at(turn % riders->size());
        if (rider.isIn) continue;
        if (this->scene->property("ordersShown").toBool()) this->scene->YouCloseMyTralala();
        this->scene->SelectRider(rider.code);
        const auto before = told(rider.code);
        const QModelIndex row = offers->index(turn / 3 % offers->rowCount());
        const QString order = offers->data(row, names.key("operation")).toString();
        if (turn % 4 == 3) {
            const int lowest = this->scene->property("lowestLimit").toInt();
            const int limit = rider.limitStep > lowest ? lowest : 3;
            if (!rider.hasFreeEffort || limit == rider.limitStep) continue;
            this->scene->ChangeMaxEffort(limit);
        } else {
            if (!offers->data(row, names.key("lock")).toString().isEmpty()) continue;
            QMetaObject::invokeMethod(this->scene, qPrintable(order));
        }
        ++given;
        ASSERT_NE(before, told(rider.code))
            << order.toStdString() << ", while he does " << std::get<0>(before) << ", turn " << turn;
    }
    EXPECT_GT(given, 50);
}

}  // namespace
