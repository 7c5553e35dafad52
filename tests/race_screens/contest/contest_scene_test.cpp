#include "calm_road_race.h"
#include "child_process.h"
#include "chosen_road_race.h"
#include "complaints.h"
#include "failing_power.h"
#include "game_selection.h"
#include "phone_screen.h"
#include "point_type.h"
#include "preferences.h"
#include "race_controller.h"
#include "race_controller3.h"
#include "race_controller_v2.h"
#include "road_case.h"
#include "road_scene_case.h"
#include "save_point.h"
#include "wild_road_race.h"

namespace {

template <class Scene>
class ContestSceneTest : public RoadSceneCase<Scene> {
protected:
    int pointState() { return this->scene->property("pointState").toInt(); }
    /// Leaves the choice as it is proposed, and rides on.
    void goOn() {
        this->scene->CreatePeople();
        if constexpr (std::is_same_v<Scene, RaceController>) this->scene->BackToRace();
    }
    /// Plays on in another process, until it ends or is killed. Says whether it has ended by itself.
    template <class Work>
    static bool elsewhere(Work work) {
        int state = -1;
        waitpid(startProcess(work), &state, 0);
        return state == 0;
    }
    void startAgain() {
        this->engine.loadScene(managementScene);
        this->engine.advance(3);
    }
};
using ContestScenes = testing::Types<RaceController, RaceControllerV2>;
TYPED_TEST_SUITE(ContestSceneTest, ContestScenes);
class CalmSceneTest : public ContestSceneTest<RaceControllerV2> {};
class WildSceneTest : public ContestSceneTest<RaceController> {};

/// The sign of a climb promises points for the mountains.
TEST(ContestedFinish, OnASummitHasTheSignOfItsClimbWhereThatCounts) {
    const auto signOf = []<class Race>(std::type_identity<Race>) {
        SeededRandom chance(3);
        RoadStage stage = plainStage(8);
        stage.stageData.last().Type = PointType::atSummit + PointType::firstCategory;
        const Course course(stage.stageData, chance);
        Race race(stage, course, chance);
        race.start();
        while (race.pointState() != ContestRoadRace::Choosing && race.status() == RoadRace::running)
            race.run(10);
        const ContestedPoint finish = contestedPoint(race);
        EXPECT_TRUE(finish.isFinish);
        return finish.sign;
    };
    EXPECT_EQ(signOf(std::type_identity<WildRoadRace>()), PointType::signOf(PointType::firstCategory));
    EXPECT_EQ(signOf(std::type_identity<CalmRoadRace>()), -1);
}

TYPED_TEST(ContestSceneTest, AStageIsRiddenAndStoredOnce) {
    ASSERT_EQ(this->scene->property("preparation").toInt(), LiveRace::Ready);
    this->engine.preferences().set("StorePage", QString("https://store.example/dossard"));
    this->startRace();
    int choices = 0;
    ASSERT_TRUE(this->rideUntil([&] {
        choices += this->pointState() == ContestRoadRace::Choosing;
        this->goOn();
        this->scene->ChangeSpeed(2);
        return this->scene->property("isWritten").toBool();
    }));
    EXPECT_GT(choices, 0);
    EXPECT_EQ(this->scene->property("finished"), this->scene->property("starters"));
    EXPECT_EQ(this->storedStages(), 1);
    this->engine.advance(5);  // the last arrival is seen first
    const auto* question = this->engine.template find<CalificarJuego>(CalificarJuego::objectName);
    ASSERT_TRUE(question);
    EXPECT_TRUE(question->CalificarPanel.isOpen()) << "the first time";
    this->scene->WriteClas();
    this->scene->ExitSim();
    this->scene->ExitSim();
    this->engine.advance(3);
    EXPECT_EQ(this->engine.scene(), managementScene);
    EXPECT_EQ(this->phase(), 6);
    EXPECT_EQ(this->storedStages(), 1);
    EXPECT_EQ(this->log.errors(), QStringList());
}

TYPED_TEST(ContestSceneTest, NobodyLeavesBeforeASprintIsDecided) {
    this->startRace();
    ASSERT_TRUE(this->rideUntil([&] { return this->pointState() == ContestRoadRace::Choosing; }));
    const int asked = this->scene->race()->time();
    this->scene->PopUpExit();
    EXPECT_FALSE(this->scene->property("exitPanel").template value<Panel*>()->isOpen());
    this->engine.advance(3);
    EXPECT_EQ(this->scene->race()->time(), asked);
}

/// A sprint isn't over before he has seen it.
TEST_F(CalmSceneTest, WhoComesBackDuringASprintFindsTheRaceWaiting) {
    startRace();
    ASSERT_TRUE(rideUntil([&] { return pointState() == ContestRoadRace::Choosing; }));
    goOn();
    ASSERT_EQ(pointState(), ContestRoadRace::Contesting);
    PlayerPresence::shared().setAway(true);
    PlayerPresence::shared().setAway(false);
    const int then = scene->race()->time();
    engine.advance(3);
    EXPECT_EQ(scene->race()->time(), then);
    scene->ChangeSpeed(1);
    engine.advance(3);
    EXPECT_GT(scene->race()->time(), then);
}

TEST_F(WildSceneTest, AfterASprintTheRaceGoesOnAsFastAsBefore) {
    startRace();
    ASSERT_TRUE(rideUntil([&] {
        if (pointState() == ContestRoadRace::Choosing) return true;
        scene->ChangeSpeed(2);
        return false;
    }));
    ASSERT_EQ(scene->property("attacks"), 0);
    ASSERT_EQ(scene->property("speed"), 2);
    scene->CreatePeople();
    ASSERT_TRUE(rideUntil([&] { return pointState() == ContestRoadRace::Decided; }));
    scene->BackToRace();
    EXPECT_EQ(pointState(), ContestRoadRace::Riding);
    EXPECT_EQ(scene->property("speed"), 2);
}

TYPED_TEST(ContestSceneTest, OnlyWhoCanGoAlongIsOfferedAnAnswer) {
    this->startRace();
    auto& race = static_cast<ContestRoadRace&>(*this->scene->race());
    const auto asked = [&] {
        QList<int> riders;
        for (const OwnRoadRider& rider : ownRiders(race)) {
            if (rider.canAnswer) riders.append(rider.code);
        }
        return riders;
    };
    ASSERT_TRUE(this->rideUntil([&] {
        this->goOn();
        return asked().size() > 1;
    }));
    QList<int> others = asked();
    const int tired = others.takeFirst();
    race.rider(tired)->Explosiveness = 39;
    EXPECT_EQ(asked(), others);
    for (const int rider : {tired, others[0]}) this->scene->AnswerInGroup(rider);
    EXPECT_EQ(asked(), others.mid(1)) << "he goes";
    EXPECT_TRUE(race.rider(tired)->ActionChance);
}

/// While his group is attacked he takes no other orders, but keeps the one that he has.
TYPED_TEST(ContestSceneTest, WhoPullsWithHisOrdersOpenCanAnswerAnAttackOrPullOn) {
    this->startRace();
    auto& race = static_cast<ContestRoadRace&>(*this->scene->race());
    const auto pull = [&](bool answers) {
        RoadRiderItem* rider = nullptr;
        EXPECT_TRUE(this->rideUntil([&] {
            this->goOn();
            const auto found = std::ranges::find_if(
                race.riders(), [&](const auto& one) { return one.isPlayer && race.canAnswer(one); });
            if (found == race.riders().end() || race.attacksInProgress() > 1) return false;
            rider = &*found;
            return true;
        }));
        if (!rider) return int(RoadOrder::noOrderWaiting);
        rider->currentOrder = RoadOrder::pull;
        this->scene->SelectRider(rider->riderID);
        if (answers) {
            this->scene->AnswerInGroup(rider->riderID);
            return rider->incomingOrder;
        }
        EXPECT_TRUE(this->rideUntil([&] { return !rider->ActionChance; }));
        this->scene->YouCloseMyTralala();
        return asTold(*rider).currentOrder;
    };
    EXPECT_EQ(pull(false), RoadOrder::pull);
    EXPECT_EQ(pull(true), RoadOrder::willAnswer);
}

/// A press on one of them would do nothing.
TYPED_TEST(ContestSceneTest, LimitsBelowWhatAnOrderTakesAreLocked) {
    PhoneScreen phone(this->engine, "ContestRaceView", this->scene);
    this->startRace();
    this->engine.advance(5);
    const auto limits = [&] {
        this->scene->SelectRider(this->template shown<OwnRoadRider>("rider").code);
        QList<bool> usable;
        const QString limit = this->words->GetWord("txtEffortLimit") + ' ';
        for (const QQuickItem* step : phone.shown([&](const QQuickItem& item) {
                 return item.property("usable").isValid() &&
                        item.property("spoken").toString().startsWith(limit);
             }))
            usable.append(step->property("usable").toBool());
        this->scene->YouCloseMyTralala();
        return usable;
    };
    EXPECT_EQ(limits(), QList({true, true, true, true}));
    this->scene->Pull();
    this->scene->ChangeSliderEffort(1);
    EXPECT_EQ(limits(), QList({false, false, true, true})) << "a step above what he is told";
    this->scene->Ab();
    EXPECT_EQ(limits(), QList({false, false, false, true}));
}

/// A press shall meet the same man all day.
TYPED_TEST(ContestSceneTest, CardsKeepTheirPlaces) {
    this->startRace();
    const auto riders = [&] { return this->template shown<Rows<OwnRoadRider>*>("riders")->list(); };
    ASSERT_TRUE(this->rideUntil([&] {
        this->goOn();
        return !std::ranges::is_sorted(riders(), {}, &OwnRoadRider::group);
    }));
    EXPECT_TRUE(std::ranges::is_sorted(riders(), {}, &OwnRoadRider::place));
}

/// Many teams have two riders of one surname.
TYPED_TEST(ContestSceneTest, TheFeedNamesAnAttackerAsTheCallDoes) {
    this->startRace();
    QString called;
    EXPECT_TRUE(this->rideUntil([&] {
        this->goOn();
        const QString attacker = this->template shown<AnnouncedAttack>("attack").rider;
        if (!attacker.isEmpty()) called = attacker;
        const auto* feed =
            static_cast<const Rows<RoadFeedLine>*>(this->template shown<QAbstractListModel*>("messages"));
        return std::ranges::any_of(feed->list(), [&](const auto& line) { return line.rider == called; });
    }));
}

/// Long enough to be read, however fast the race goes.
TYPED_TEST(ContestSceneTest, ALineOfTheFeedStandsForSixSeconds) {
    this->startRace();
    const auto* feed =
        static_cast<const Rows<RoadFeedLine>*>(this->template shown<QAbstractListModel*>("messages"));
    ASSERT_TRUE(this->rideUntil([&] {
        this->goOn();
        this->scene->ChangeSpeed(2);
        return feed->size() > 0;
    }));
    const RoadFeedLine line = feed->at(0);
    int frames = 0;
    const auto isShown = [&] { return feed->list().contains(line); };
    for (int others = 0; isShown() && others < 3; ++frames) {
        const int before = feed->size();
        this->engine.runFrame();
        this->goOn();
        others += feed->size() > before;
    }
    EXPECT_NEAR(frames * 0.05, 6, 0.11);
}

/// Nobody waits for those behind, and no game that ends can lose it any more.
TYPED_TEST(ContestSceneTest, AStageIsStoredOnceTheLastOwnRiderIsIn) {
    this->startRace();
    const auto own = [this] {
        return std::ranges::count_if(this->scene->race()->order(), &RoadRiderItem::isPlayer);
    };
    ASSERT_TRUE(this->rideUntil([&] {
        this->goOn();
        this->scene->ChangeSpeed(2);
        if (own() > 0) this->scene->NoMeGustaNada();
        EXPECT_EQ(this->storedStages(), own() == 0);
        return own() == 0;
    }));
    EXPECT_EQ(this->scene->property("finished"), this->scene->property("starters"));
    EXPECT_TRUE(this->rideUntil([this] { return this->template shown<Panel*>("clasPanel")->isOpen(); }));
}

TEST_F(CalmSceneTest, AnAttackIsCalledBesideTheFeedAndTheOpenPanel) {
    PhoneScreen phone(engine, "ContestRaceView", scene);
    startRace();
    ASSERT_TRUE(rideUntil([&] {
        goOn();
        return !shown<AnnouncedAttack>("attack").rider.isEmpty();
    }));
    const auto isClose = [](const QQuickItem& item) { return item.property("icon") == "close"; };
    auto* feed = static_cast<Rows<RoadFeedLine>*>(shown<QAbstractListModel*>("messages"));
    feed->set(
        {{.km = 128, .icon = "redo", .rider = "M. Vandenbroucke-Santamaría", .team = "WWW", .group = 12}});
    for (const auto& open :
         {std::function([] {}), {[&] { scene->ShowGroup(1); }}, {[&] { scene->ShowTeamStrat(); }}}) {
        open();
        const QQuickItem *call = phone.shown("AttackCall").value(0),
                         *messages = phone.shown("RoadMessages").value(0);
        ASSERT_TRUE(call && messages);
        EXPECT_FALSE(Finger::place(call).intersects(Finger::place(messages)));
        for (const QQuickItem* close : phone.shown(isClose))
            EXPECT_FALSE(Finger::place(call).intersects(Finger::place(close)));
    }
}

TEST_F(CalmSceneTest, TheOpenCamerasCoverNothingThatIsPressedOrRead) {
    PhoneScreen phone(engine, "ContestRaceView", scene);
    startRace();
    phone.press("Camera");
    ASSERT_TRUE(rideUntil([&] {
        goOn();
        return !shown<AnnouncedAttack>("attack").rider.isEmpty();
    }));
    for (const int group : {0, 1}) {
        if (group) scene->ShowGroup(group);
        const QQuickItem* cameras = phone.shown("CameraPanel").value(0);
        ASSERT_TRUE(cameras);
        QList<QQuickItem*> others = phone.shown("RaceButton");
        EXPECT_EQ(others.size(), 6);
        for (const char* one : {"AttackCall", "RoadMessages", "RoadRiderCards"}) {
            ASSERT_EQ(phone.shown(one).size(), 1) << one;
            others += phone.shown(one);
        }
        for (const QQuickItem* other : others) {
            EXPECT_FALSE(Finger::place(cameras).intersects(Finger::place(other)))
                << other->metaObject()->className() << other->property("text").toString().toStdString();
        }
    }
}

TEST_F(CalmSceneTest, EscapeClosesTheCamerasBeforeItAsksToLeave) {
    PhoneScreen phone(engine, "ContestRaceView", scene);
    startRace();
    const auto cameras = [&] { return phone.shown("CameraPanel").size(); };
    const auto orders = [&] { return phone.shown("RoadOrderPanel").size(); };
    scene->SelectRider(shown<Rows<OwnRoadRider>*>("riders")->at(2).code);
    ASSERT_EQ(orders(), 1);
    phone.press("Camera");
    EXPECT_EQ(cameras(), 1);
    EXPECT_EQ(orders(), 0) << "there is no room for both";
    phone.press(Qt::Key_Escape);
    EXPECT_EQ(cameras(), 0);
    EXPECT_FALSE(shown<Panel*>("exitPanel")->isOpen());
    phone.press("Camera");
    scene->SelectRider(shown<Rows<OwnRoadRider>*>("riders")->at(2).code);
    EXPECT_EQ(cameras(), 0);
    EXPECT_EQ(orders(), 1);
}

/// Whenever the player leaves or the game ends, the stage is stored once, or waits for him still.
TYPED_TEST(ContestSceneTest, IsStoredOnceWheneverTheGameEnds) {
    std::set<int> states;  // of the points at which it has ended
    const auto endHere = [&] {
        states.insert(this->pointState());
        const SavePoint now(this->saves.path());
        const bool waits = this->scene->property("raceInfo").template value<Panel*>()->isOpen();
        ASSERT_TRUE(this->elsewhere([&] { this->startAgain(); }));
        EXPECT_EQ(this->storedStages(), waits ? 0 : 1);
        EXPECT_EQ(this->phase(), waits ? 5 : 6);
        now.restore();
        ASSERT_TRUE(this->elsewhere([&] {
            this->scene->PopUpExit();
            if (!this->scene->property("exitPanel").template value<Panel*>()->isOpen())
                return this->startAgain();  // nobody can leave now
            this->scene->ForceExitSim();
            const auto isBack = [this] { return this->engine.scene() == managementScene; };
            ASSERT_TRUE(
                this->rideUntil([&] { return isBack() || this->scene->property("isWritten").toBool(); }));
            if (!isBack()) this->scene->ExitSim();  // from the result
            this->engine.advance(3);
        }));
        EXPECT_EQ(this->storedStages(), 1);
        EXPECT_EQ(this->phase(), 6);
        now.restore();
    };
    endHere();
    this->startRace();
    int frames = 0, seen = ContestRoadRace::Riding;
    ASSERT_TRUE(this->rideUntil([&] {
        constexpr int now = 1500;
        const int state = this->pointState();
        if (++frames % now == 0 || (state != seen && !states.contains(state))) endHere();
        seen = state;
        if (state != ContestRoadRace::Contesting) this->goOn();
        this->scene->ChangeSpeed(2);
        return this->scene->property("finished").toInt() > 0;
    }));
    EXPECT_GE(states.size(), 3);

    // While the result is written
    const SavePoint before(this->saves.path());
    int kills = 0, lost = 0;
    bool isKilled = true;
    for (int changes = 0; isKilled; changes += 31, ++kills) {
        isKilled = losesPower([&] {
            failPowerAfter(changes);
            this->rideUntil([&] {
                this->goOn();
                this->scene->ChangeSpeed(3);
                return this->scene->property("isWritten").toBool();
            });
        });
        lost += this->storedStages() == 0;
        ASSERT_TRUE(this->elsewhere([&] { this->startAgain(); }));
        ASSERT_EQ(this->storedStages(), 1) << "killed before change " << changes;
        ASSERT_EQ(this->phase(), 6);
        before.restore();
    }
    EXPECT_GT(lost, 0);
    EXPECT_LT(lost, kills);
}

TYPED_TEST(ContestSceneTest, TheChoiceTakesOneTapOnAPhone) {
    const Complaints complaints;
    PhoneScreen phone(this->engine, "ContestRaceView", this->scene);
    this->startRace();
    const auto contestants = [&] { return this->template shown<QList<OwnContestant>>("contestants"); };
    ASSERT_TRUE(this->rideUntil([&] {
        if (this->pointState() == ContestRoadRace::Choosing && contestants().size() > 1) return true;
        this->goOn();  // only one of the team's riders is in this group
        this->scene->ChangeSpeed(3);
        return false;
    }));
    rest(600);
    const QList<QQuickItem*> buttons = phone.shown("ContestButton");
    ASSERT_EQ(buttons.size(), 2 * contestants().size());
    for (const QQuickItem* button : buttons) EXPECT_GE(button->height(), 44);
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
    EXPECT_EQ(this->template shown<OwnRoadRider>("rider").code, contestants()[other].code)
        << "his name stands over him";
    phone.goOn();
    EXPECT_EQ(this->pointState(), ContestRoadRace::Contesting);
    EXPECT_EQ(complaints.lines(), QStringList());
}

/// While helpers are chosen, one after the other. With all of them it still fits.
TYPED_TEST(ContestSceneTest, TheWayOnStaysWhereItIsBeforeASprint) {
    PhoneScreen phone(this->engine, "ContestRaceView", this->scene);
    this->startRace();
    const auto contestants = [&] { return this->template shown<QList<OwnContestant>>("contestants"); };
    ASSERT_TRUE(this->rideUntil([&] {
        if (this->pointState() == ContestRoadRace::Choosing && contestants().size() > 6) return true;
        this->goOn();
        this->scene->ChangeSpeed(3);
        return false;
    }));
    rest(600);
    const QQuickItem* go = phone.yellowButton();
    ASSERT_TRUE(go);
    const QRectF place = Finger::place(go);
    for (const OwnContestant& rider : contestants()) {
        if (rider.part != 0) continue;  // chosen already
        this->scene->LeadOut(rider.code);
        rest(50);
        EXPECT_EQ(Finger::place(go), place);
    }
    const QQuickItem* train = phone.shown("SprintTrain").value(0);
    const QList<QQuickItem*> faces = phone.shown([&](const QQuickItem& item) {
        return train->isAncestorOf(&item) && QString(item.metaObject()->className()).startsWith("Portrait");
    });
    EXPECT_EQ(faces.size(), contestants().size());
    for (const QQuickItem* face : faces) {
        EXPECT_TRUE(Finger::place(train).contains(Finger::place(face)));
        EXPECT_FALSE(place.intersects(Finger::place(face)));
    }
}

/// Whoever lets the race run as it comes waits as long for its first riders as the start page says.
TYPED_TEST(ContestSceneTest, TakesAsLongAsAnnounced) {
    const int speed = this->scene->property("watchedSpeed").toInt();
    const int announced = this->scene->property("minutesToWatch").toInt();
    this->startRace();
    this->scene->ChangeSpeed(speed);
    int frames = 0;
    for (; frames < 60'000 && this->scene->property("finished").toInt() == 0; ++frames) {
        this->engine.runFrame();
        this->goOn();
    }
    EXPECT_NEAR(frames * 0.05 / 60, announced, 0.15 * announced);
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
        rest(600);
        const QList<QQuickItem*> cards = phone.shown("RaceKindCard");
        ASSERT_EQ(cards.size(), 3);
        phone.tap(cards[card]);
        rest(600);
        EXPECT_EQ(createRoadRace(engine)->metaObject(), scene);
    }
    EXPECT_EQ(complaints.lines(), QStringList());
}

}  // namespace
