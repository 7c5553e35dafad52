#include "chosen_road_race.h"
#include "complaints.h"
#include "game_selection.h"
#include "phone_screen.h"
#include "race_controller.h"
#include "race_controller3.h"
#include "race_controller_v2.h"
#include "road_scene_case.h"

namespace {

template <class Scene>
class OlderSceneTest : public RoadSceneCase<Scene> {
protected:
    int pointState() { return this->scene->property("pointState").toInt(); }
    /// Leaves the choice as it is proposed, and rides on.
    void goOn() {
        this->scene->CreatePeople();
        if constexpr (std::is_same_v<Scene, RaceController>) this->scene->BackToRace();
    }
};
using OlderScenes = testing::Types<RaceController, RaceControllerV2>;
TYPED_TEST_SUITE(OlderSceneTest, OlderScenes);

TYPED_TEST(OlderSceneTest, AStageIsRiddenAndStoredOnce) {
    ASSERT_EQ(this->scene->property("preparation").toInt(), LiveRace::Ready);
    this->startRace();
    int choices = 0;
    ASSERT_TRUE(this->rideUntil([&] {
        choices += this->pointState() == OlderRoadRace::Choosing;
        this->goOn();
        this->scene->ChangeSpeed(2);
        return this->scene->property("isWritten").toBool();
    }));
    EXPECT_GT(choices, 0);
    EXPECT_EQ(this->scene->property("finished"), this->scene->property("starters"));
    EXPECT_EQ(this->storedStages(), 1);
    this->scene->WriteClas();
    this->scene->ExitSim();
    this->scene->ExitSim();
    this->engine.advance(3);
    EXPECT_EQ(this->engine.scene(), managementScene);
    EXPECT_EQ(this->phase(), 6);
    EXPECT_EQ(this->storedStages(), 1);
    EXPECT_EQ(this->log.errors(), QStringList());
}

TYPED_TEST(OlderSceneTest, NobodyLeavesBeforeASprintIsDecided) {
    this->startRace();
    ASSERT_TRUE(this->rideUntil([&] { return this->pointState() == OlderRoadRace::Choosing; }));
    const int asked = this->scene->race()->time();
    this->scene->PopUpExit();
    EXPECT_FALSE(this->scene->property("exitPanel").template value<Panel*>()->isOpen());
    this->engine.advance(3);
    EXPECT_EQ(this->scene->race()->time(), asked);

    // A game that ends here has the stage simulated, once.
    this->engine.loadScene(managementScene);
    this->engine.advance(3);
    EXPECT_EQ(this->phase(), 6);
    EXPECT_EQ(this->storedStages(), 1);
}

TYPED_TEST(OlderSceneTest, TheChoiceTakesOneTapOnAPhone) {
    const Complaints complaints;
    PhoneScreen phone(this->engine, "OlderRaceView", this->scene);
    this->startRace();
    ASSERT_TRUE(this->rideUntil([&] { return this->pointState() == OlderRoadRace::Choosing; }));
    QTest::qWait(600);
    const QList<QQuickItem*> buttons = phone.shown("ContestButton");
    ASSERT_GE(buttons.size(), 4);
    for (const QQuickItem* button : buttons) EXPECT_GE(button->height(), 44);
    const auto contestants = [&] { return this->template shown<QList<OwnContestant>>("contestants"); };
    const auto goes = [&] {  // the riders who go for it
        QList<int> places;
        for (int place = 0; const OwnContestant& one : contestants()) {
            if (one.part == 1) places.append(place);
            ++place;
        }
        return places;
    };
    ASSERT_EQ(goes().size(), 1) << "one is proposed";
    const int other = goes()[0] == 0 ? 1 : 0;
    phone.tap(buttons[2 * other]);  // of each rider's two
    EXPECT_EQ(goes(), QList{other});
    phone.goOn();
    EXPECT_EQ(this->pointState(), OlderRoadRace::Contesting);
    EXPECT_EQ(complaints.lines(), QStringList());
}

TEST_F(EntryCase, TheRoadRaceIsChosenInTheSettings) {
    const Complaints complaints;
    auto* careers = engine.create<GameSelection>();
    careers->Ajustes();
    PhoneScreen phone(engine, "GameSelectionView", careers);
    for (const auto& [card, scene] : {std::pair(1, &RaceControllerV2::staticMetaObject),
                                      {2, &RaceController::staticMetaObject},
                                      {0, &RaceController3::staticMetaObject}}) {
        phone.tap(phone.shown("RaceKindSetting").value(0));
        QTest::qWait(600);
        const QList<QQuickItem*> cards = phone.shown("RaceKindCard");
        ASSERT_EQ(cards.size(), 3);
        phone.tap(cards[card]);
        QTest::qWait(600);
        EXPECT_EQ(createRoadRace(engine)->metaObject(), scene);
    }
    EXPECT_EQ(complaints.lines(), QStringList());
}

}  // namespace
