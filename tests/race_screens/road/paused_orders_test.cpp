#include "phone_screen.h"
#include "race_controller.h"
#include "race_controller3.h"
#include "race_controller_v2.h"
#include "road_scene_case.h"

namespace {

template <class Scene>
class PausedOrders : public RoadSceneCase<Scene> {};
using Races = testing::Types<RaceController3, RaceControllerV2, RaceController>;
TYPED_TEST_SUITE(PausedOrders, Races);

/// A pause is when most orders are given: each shows at once, and the same press ends it again.
TYPED_TEST(PausedOrders, AreSeenAndCanBeEnded) {
    const bool isOlder = std::is_base_of_v<OlderLiveRace, TypeParam>;
    PhoneScreen phone(this->engine, isOlder ? "OlderRaceView" : "RoadRaceView", this->scene);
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

}  // namespace
