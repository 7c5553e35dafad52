#include "complaints.h"
#include "full_disk.h"
#include "live_road_race.h"
#include "phone_screen.h"
#include "race_controller3.h"
#include "road_scene_case.h"

#include <QElapsedTimer>

namespace {

using RoadSceneTest = RoadSceneCase<RaceController3>;

TEST_F(RoadSceneTest, AStageIsRiddenWithOrdersAndStoredOnce) {
    ASSERT_TRUE(scene);
    ASSERT_EQ(scene->property("preparation").toInt(), LiveRace::Ready);
    EXPECT_EQ(phase(), 5);
    EXPECT_EQ(shown<QAbstractListModel*>("riders")->rowCount(), 8);
    startRace();

    const auto chosen = [this] { return shown<OwnRoadRider>("rider"); };
    scene->SelectRider(shown<Rows<OwnRoadRider>*>("riders")->at(2).code);
    EXPECT_TRUE(scene->property("ordersShown").toBool());
    scene->Pull();
    engine.advance(1);
    EXPECT_EQ(chosen().deed, "txtDeedPulls");
    scene->Pull();
    engine.advance(1);
    EXPECT_EQ(chosen().deed, "txtDeedRides");
    scene->AttackOrder();
    EXPECT_FALSE(scene->property("ordersShown").toBool());
    engine.advance(1);
    EXPECT_EQ(chosen().deed, "txtDeedAttacks");

    ASSERT_TRUE(rideUntil([this] { return scene->property("isWritten").toBool(); }));
    EXPECT_EQ(scene->property("finished"), scene->property("starters"));
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(phase(), 5) << "the result is on the screen";
    EXPECT_EQ(scene->result()->own().size(), 8);
    const int points = pointsGiven();
    scene->RellenarDatos(2);
    EXPECT_EQ(scene->result()->lines()[0].jerseys.value(0), "yellow");

    scene->WriteClas();
    scene->NoMeGustaNada();
    scene->ExitSim();
    scene->ExitSim();
    scene->ForceExitSim();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(phase(), 6);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(pointsGiven(), points);
    EXPECT_FALSE(career->megaSIM->panel()->isOpen()) << "nothing is left to simulate";
    EXPECT_EQ(log.errors(), QStringList());
}

TEST_F(RoadSceneTest, TheRaceWaitsWhileThePlayerReadsTheHelp) {
    startRace();
    engine.advance(10);
    const auto km = [this] { return shown<RoadGroupFacts>("group").km; };
    scene->OpenHelp();
    const double before = km();
    engine.advance(10);
    EXPECT_EQ(km(), before);
    scene->CloseHelp();
    engine.advance(10);
    EXPECT_GT(km(), before);
}

/// Nobody misses how his own riders come in, nor the last one, though the stage is stored by then.
TEST_F(RoadSceneTest, TheCameraStaysWithWhoArrivesThenGoesToTheForemost) {
    startRace();
    const auto chosen = [this] { return shown<OwnRoadRider>("rider").code; };
    const auto foremost = [this] {
        const auto& order = scene->race()->order();
        const auto found = std::ranges::find_if(order, &RoadRiderItem::isPlayer);
        return found == order.end() ? 0 : (*found)->riderID;
    };
    const auto isListOpen = [this] { return shown<Panel*>("clasPanel")->isOpen(); };
    int arrived = 0;
    ASSERT_TRUE(rideUntil([&] {
        if (arrived && scene->race()->rider(arrived)->finishing) return true;
        arrived = foremost();
        if (scene->race()->rider(arrived)->lastKM) scene->ChangeSpeed(1);
        if (chosen() != arrived) scene->SelectRider(arrived);
        return false;
    }));
    engine.advance(2.8);
    EXPECT_EQ(chosen(), arrived);
    ASSERT_TRUE(rideUntil([&] { return chosen() != arrived; }));
    EXPECT_EQ(chosen(), foremost());

    ASSERT_TRUE(rideUntil([this] { return scene->property("isWritten").toBool(); }));
    EXPECT_FALSE(isListOpen());
    engine.advance(5);
    EXPECT_TRUE(isListOpen());
    EXPECT_EQ(shown<QList<PodiumPlace>>("winners").size(), 3);
}

/// Whoever watches a helper far behind still sees his best man come in.
TEST_F(RoadSceneTest, TheCameraGoesToTheFirstOwnRiderNearTheLine) {
    startRace();
    const int helper = shown<Rows<OwnRoadRider>*>("riders")->at(4).code;
    scene->SelectRider(helper);
    scene->YouCloseMyTralala();
    const auto first = [this] {
        return *std::ranges::find_if(scene->race()->order(), &RoadRiderItem::isPlayer);
    };
    ASSERT_TRUE(rideUntil([&] {
        scene->race()->rider(helper)->Condition = 0;
        return first()->lastKM;
    }));
    engine.advance(1);
    ASSERT_NE(first()->riderID, helper);
    EXPECT_EQ(shown<OwnRoadRider>("rider").code, first()->riderID);
}

/// At three times the speed, the last kilometre would be over in five seconds.
TEST_F(RoadSceneTest, TheRaceSlowsDownForAFinaleThatThePlayerCanWin) {
    for (RoadRiderItem& rider : scene->race()->riders()) {
        if (!rider.isPlayer) continue;
        for (float& speed : rider.SpeedsMS) speed *= 1.2F;
    }
    startRace();
    const auto first = [this] {
        return *std::ranges::find_if(scene->race()->order(), &RoadRiderItem::isPlayer);
    };
    ASSERT_TRUE(rideUntil([&] { return first()->lastKM; }));
    ASSERT_EQ(first()->currentGroup, 1);
    engine.advance(0.3);
    EXPECT_EQ(scene->property("speed"), 1);
    scene->ChangeSpeed(3);
    engine.advance(1);
    EXPECT_EQ(scene->property("speed"), 3) << "only once";
}

/// Once the first one has been seen, the camera stays where the player wants it.
TEST_F(RoadSceneTest, TheCameraLeavesTheChosenRiderOnceAtTheMost) {
    startRace();
    const QList<OwnRoadRider> own = shown<Rows<OwnRoadRider>*>("riders")->list();
    const int best = own[0].code;
    const auto rider = [this](int code) -> RoadRiderItem& { return *scene->race()->rider(code); };
    const auto follow = [this](int code) {
        scene->SelectRider(code);
        scene->YouCloseMyTralala();
    };
    const auto onTheRoad = [this] {
        std::vector<RoadRiderItem*> riders;
        std::ranges::copy_if(scene->race()->order(), std::back_inserter(riders), &RoadRiderItem::isPlayer);
        return riders;
    };
    for (int i = 1; i < own.size(); ++i) {
        for (float& speed : rider(own[i].code).SpeedsMS) speed *= 1 - 0.04F * static_cast<float>(i);
    }
    follow(best);
    ASSERT_TRUE(rideUntil([&] {  // the others are dropped, one after the other
        for (int i = 1; i < own.size(); ++i)
            if (rider(best).lastVirtualPos > 10'000 * i) rider(own[i].code).Condition = 0;
        return rider(best).finishing;
    }));
    ASSERT_TRUE(rideUntil([&] { return shown<OwnRoadRider>("rider").code != best; }));
    ASSERT_FALSE(onTheRoad().front()->lastKM);
    const RoadRiderItem& last = *onTheRoad().back();
    follow(last.riderID);
    ASSERT_TRUE(rideUntil([&] { return onTheRoad().front()->lastKM; }));
    ASSERT_GT(last.currentGroup, onTheRoad().front()->currentGroup);
    engine.advance(1);
    EXPECT_EQ(shown<OwnRoadRider>("rider").code, last.riderID);
}

/// A card offers the sprint to the best man as long as nobody goes for it; then the order is one press away.
TEST_F(RoadSceneTest, NobodyMissesASprintForWantOfAWord) {
    startRace();
    const auto called = [this] {
        QList<int> riders;
        for (const OwnRoadRider& rider : shown<Rows<OwnRoadRider>*>("riders")->list())
            if (rider.canSprint) riders.append(rider.code);
        return riders;
    };
    const int tired = shown<Rows<OwnRoadRider>*>("riders")->at(7).code;
    const auto hold = [&] {  // nobody sprints by himself: they leave it to one who can't
        for (RoadRiderItem& rider : scene->race()->riders()) {
            if (!rider.isPlayer) continue;
            rider.Explosiveness = 0;
            rider.stratPoints = rider.stratMountain = rider.riderID == tired;
            if (rider.riderID == tired) rider.Condition = 0;
        }
    };
    ASSERT_TRUE(rideUntil([&] {
        hold();
        return !called().isEmpty();
    }));
    ASSERT_EQ(called().size(), 1);
    const RoadRiderItem& rider = *scene->race()->rider(called().first());
    EXPECT_TRUE(rider.inSprintZone);
    scene->SprintNow(rider.riderID);
    EXPECT_TRUE(rider.sprinting);
    EXPECT_EQ(called(), QList<int>());
}

TEST_F(RoadSceneTest, OrdersTakeTwoTapsOnAPhone) {
    const Complaints complaints;
    PhoneScreen phone(engine, "RoadRaceView", scene);
    phone.goOn();
    rest(600);
    engine.advance(1);
    const QList<QQuickItem*> cards = phone.shown("RoadRiderCard");
    ASSERT_EQ(cards.size(), 8);
    phone.tap(cards[5]);
    const QList<QQuickItem*> offers = phone.shown("RoadOrderButton");
    ASSERT_GE(offers.size(), 5);
    phone.tap(offers[0]);
    EXPECT_TRUE(shown<OwnRoadRider>("rider").isPulling);

    // With everything open, nothing lies over anything else, and the road can be seen.
    QList<QRectF> places = {{422, 195, 1, 1}};
    for (const char* type :
         {"RaceHead", "RoadCard", "SpeedButtons", "RoadGroupList", "RoadOrderPanel", "RoadRiderCards"}) {
        const QList<QQuickItem*> found = phone.shown(type);
        ASSERT_EQ(found.size(), 1) << type;
        const QRectF place = PhoneScreen::place(found[0]);
        for (const QRectF& other : places) EXPECT_FALSE(place.intersects(other)) << type;
        places.append(place);
    }
    EXPECT_EQ(complaints.lines(), QStringList());
}

/// Its panels only tell that they are pressed: the race has to listen.
TEST_F(RoadSceneTest, WhatIsPressedOverTheRoadIsHeard) {
    PhoneScreen phone(engine, "RoadRaceView", scene);
    phone.goOn();
    rest(600);
    engine.advance(1);
    const auto side = [this] { return scene->property("side").toInt(); };
    phone.tap(phone.shown("RoadGroupEntry").value(0));
    EXPECT_EQ(side(), LiveRace::Group);
    phone.tap(phone.shown("RoadRiderCard").value(5));
    phone.press("Stats");
    EXPECT_EQ(side(), LiveRace::Stats);
    phone.press("Pull");
    phone.press("Effort 80%");
    phone.press("Limit 90%");
    const auto rider = shown<OwnRoadRider>("rider");
    EXPECT_EQ(rider.effortStep, 1);
    EXPECT_EQ(rider.limitStep, 2);
}

/// A phone that shows the cards of the player's eight riders.
class RiderCardsTest : public RoadSceneTest {
protected:
    void SetUp() override {
        phone.goOn();
        rest(600);
        engine.advance(1);
        cards = phone.shown("RoadRiderCard");
        ASSERT_EQ(cards.size(), 8);
    }
    /// The first rider falls back to the last place, and so on.
    void changePlaces() {
        auto* riders = shown<Rows<OwnRoadRider>*>("riders");
        QList<OwnRoadRider> changed = riders->list();
        for (OwnRoadRider& rider : changed) rider.place = 7 - rider.place;
        riders->set(changed);
    }

    PhoneScreen phone{engine, "RoadRaceView", scene};
    QList<QQuickItem*> cards;
};

/// Else the order goes to another man than the one who was there a moment ago.
TEST_F(RiderCardsTest, CardsStayWhereTheyArePressed) {
    const double before = cards[1]->x();
    QElapsedTimer sincePress;
    sincePress.start();
    phone.tap(cards[1]);
    changePlaces();
    rest(600);
    EXPECT_EQ(cards[1]->x(), before);
    QTest::mouseMove(&phone.window(), {400, 150});
    rest(600);
    const double then = cards[1]->x();
    constexpr int stay = 2000;  // ms, which a busy machine may have spent already
    EXPECT_TRUE(then == before || sincePress.elapsed() >= stay) << "just pressed";
    EXPECT_TRUE(eventually([&] { return cards[1]->x() != before; }));
}

/// A finger can't see what happens while it is on its way.
TEST_F(RiderCardsTest, APressOnCardsThatAreJustChangingPlacesIsMeantForWhoStoodThere) {
    const QString wanted = cards[1]->property("spoken").toString();
    const QPoint place = Finger::place(cards[1]).center().toPoint();
    const double before = cards[1]->x();
    QTest::mouseMove(&phone.window(), {400, 150});
    rest(100);
    changePlaces();
    ASSERT_TRUE(eventually([&] { return std::abs(cards[1]->x() - before) > cards[1]->width(); }));
    QTest::mouseClick(&phone.window(), Qt::LeftButton, {}, place);
    EXPECT_EQ(shown<OwnRoadRider>("rider").name, wanted);
}

/// The finger comes down with the first step, and goes when the card has left.
TEST_F(RiderCardsTest, APressAsCardsBeginToMoveIsMeantForWhoStoodThere) {
    const QString wanted = cards[1]->property("spoken").toString();
    TouchScreen finger(phone.window());
    const QPointF place = Finger::place(cards[1]).center();
    changePlaces();
    finger.press(place);
    rest(400);
    finger.release();
    EXPECT_EQ(shown<OwnRoadRider>("rider").name, wanted);
}

QList<double> placesOf(const QList<QQuickItem*>& cards) {
    QList<double> places;
    for (const QQuickItem* card : cards) places.append(card->x());
    return places;
}

/// Two riders change places, but not the one whose card this is. True once their cards are on the move.
bool changePlaces(const QQuickItem& card, const QList<QQuickItem*>& cards, Rows<OwnRoadRider>& riders) {
    QList<OwnRoadRider> changed = riders.list();
    const int stays = card.property("rider").value<OwnRoadRider>().place;
    const std::pair others(stays == 0 ? 1 : 0, stays == 7 ? 6 : 7);
    for (OwnRoadRider& rider : changed) {
        if (rider.place == others.first)
            rider.place = others.second;
        else if (rider.place == others.second)
            rider.place = others.first;
    }
    riders.set(changed);
    const QList<double> before = placesOf(cards);
    return eventually([&] { return placesOf(cards) != before; });
}

/// An attack doesn't wait.
TEST_F(RoadSceneTest, ACallCanBeAnsweredAsSoonAsItIsThere) {
    PhoneScreen phone(engine, "RoadRaceView", scene);
    startRace();
    rest(600);
    const auto called = [this] {
        const QList<OwnRoadRider>& riders = shown<Rows<OwnRoadRider>*>("riders")->list();
        const auto found = std::ranges::find_if(riders, &OwnRoadRider::canAnswer);
        return found == riders.end() ? 0 : found->code;
    };
    const QList<QQuickItem*> cards = phone.shown("RoadRiderCard");
    ASSERT_TRUE(rideUntil([&] { return called() != 0; }));
    const RoadRiderItem& rider = *scene->race()->rider(called());
    scene->ChangeSpeed(0);
    const auto isHis = [&](const QQuickItem* card) {
        return card->property("rider").value<OwnRoadRider>().code == rider.riderID;
    };
    QQuickItem* card = *std::ranges::find_if(cards, isHis);
    const std::function<void(QQuickItem&)> layOut =
        [&](QQuickItem& item) {  // at once, as the next picture does
            for (QQuickItem* part : item.childItems()) layOut(*part);
            item.ensurePolished();
        };
    layOut(*card);
    ASSERT_TRUE(changePlaces(*card, cards, *shown<Rows<OwnRoadRider>*>("riders"))) << "his own card stays";
    TouchScreen finger(phone.window());
    finger.press(Finger::place(card).center() + QPointF(0, 15));
    finger.release();
    EXPECT_EQ(rider.incomingOrder, RoadOrder::answerAttack);
}

/// What ends the stage stands nowhere near what closes a panel, nor does it come there.
TEST_F(RoadSceneTest, ClosingAPanelTwiceNeverEndsTheStage) {
    PhoneScreen phone(engine, "RoadRaceView", scene);
    startRace();
    ASSERT_TRUE(rideUntil([this] { return scene->property("canFinishEarly").toBool(); }));
    rest(600);
    scene->ChangeSpeed(0);
    const auto side = [this] { return scene->property("side").toInt(); };
    const std::vector<std::function<void()>> panels = {
        [this] { scene->ShowTeamStrat(); }, [this] { scene->OpenSpecialPoints(); },
        [this] { scene->ShowClas(); }, [this] { scene->ShowGroup(1); }, [this] { scene->OpenStats(); }};
    for (const auto& open : panels) {
        open();
        SCOPED_TRACE(side());
        ASSERT_NE(side(), LiveRace::NoSide);
        phone.press("Close");
        phone.tapAgain();
        EXPECT_EQ(side(), LiveRace::NoSide);
        ASSERT_FALSE(scene->property("isWritten").toBool());
    }
    phone.goOn();
    EXPECT_TRUE(rideUntil([this] { return scene->property("isWritten").toBool(); }));
}

/// His orders close, the button to end the stage comes in, and it isn't what he was about to press.
TEST_F(RoadSceneTest, KeysNeverEndTheStageUnasked) {
    PhoneScreen phone(engine, "RoadRaceView", scene);
    startRace();
    ASSERT_TRUE(rideUntil([this] { return scene->property("canFinishEarly").toBool(); }));
    scene->ChangeSpeed(0);
    const auto riders = shown<Rows<OwnRoadRider>*>("riders")->list();
    const auto racing = std::ranges::find_if(riders, [](const OwnRoadRider& it) { return !it.isIn; });
    ASSERT_NE(racing, riders.end());
    scene->SelectRider(racing->code);
    rest(600);
    const QList<QQuickItem*> orders = phone.shown("RoadOrderButton");
    ASSERT_FALSE(orders.isEmpty());
    orders[0]->forceActiveFocus();
    phone.press(Qt::Key_Tab);
    for (const Qt::Key key : {Qt::Key_Escape, Qt::Key_Return}) {
        phone.press(key);
        rest(500);
    }
    EXPECT_FALSE(scene->property("ordersShown").toBool());
    EXPECT_FALSE(scene->property("clasPanel").value<Panel*>()->isOpen());
}

/// The start page says how long it takes to watch, the road who came in when: all of it is true.
TEST_F(RoadSceneTest, WhatIsToldBeforeTheResultHolds) {
    const int announced = scene->property("minutesToWatch").toInt();
    startRace();
    int frames = 0;
    ASSERT_TRUE(rideUntil([&] {
        frames += scene->property("finished").toInt() == 0;
        return scene->property("isWritten").toBool();
    }));
    EXPECT_NEAR(frames * Engine::frameLength / 60'000.0, announced, 1.5);
    scene->RellenarDatos(1);
    const QList<StageResultLine>& result = scene->result()->lines();
    ASSERT_EQ(result.size(), 128);
    for (int place = 0; place < result.size(); ++place) {
        SCOPED_TRACE(place + 1);
        const RoadRiderItem& then = *scene->race()->finished()[place];
        const StageResultLine& now = result[place];
        EXPECT_EQ(std::tie(then.riderID, then.TotalTime, then.Points, then.MountainPoints),
                  std::tie(now.riderCode, now.seconds, now.points, now.mountain));
    }
}

/// Groups get new numbers whenever one forms or merges ahead of them.
TEST_F(RoadSceneTest, APanelStaysWithItsGroup) {
    startRace();
    const auto bunch = [this] {
        const QList<RoadGroupFacts>& groups = shown<Rows<RoadGroupFacts>*>("groups")->list();
        return std::ranges::max_element(groups, {}, &RoadGroupFacts::riders)->number;
    };
    scene->ShowGroup(bunch());
    QSet<int> numbers;
    ASSERT_TRUE(rideUntil([&] {
        EXPECT_EQ(scene->property("shownGroup").toInt(), bunch());
        EXPECT_EQ(shown<QAbstractListModel*>("groupRiders")->rowCount(),
                  shown<RoadGroupFacts>("groupInPanel").riders);
        numbers.insert(bunch());
        return numbers.size() > 2 || testing::Test::HasFailure();
    }));
}

TEST_F(RoadSceneTest, WhoLeavesHalfWaySeesHowItEnds) {
    startRace();
    engine.advance(5);
    scene->PopUpExit();
    const int asked = scene->race()->time();
    engine.advance(5);
    EXPECT_EQ(scene->race()->time(), asked) << "the race waits for the answer";
    scene->CancelPopUp();
    scene->CancelPopUp();
    EXPECT_EQ(scene->property("speed"), 3);
    engine.advance(5);
    EXPECT_GT(scene->race()->time(), asked + 100);

    scene->NoMeGustaNada();
    scene->ExitSim();
    EXPECT_EQ(storedStages(), 0) << "without a question it can't end before many are in";
    scene->PopUpExit();
    scene->ForceExitSim();
    scene->ForceExitSim();
    EXPECT_TRUE(shown<Panel*>("clasPanel")->isOpen()) << "he sees at once that the rest is being ridden";
    EXPECT_EQ(storedStages(), 0);
    scene->PopUpExit();
    EXPECT_FALSE(shown<Panel*>("exitPanel")->isOpen());
    EXPECT_TRUE(rideUntil([this] { return scene->property("isWritten").toBool(); }));
    EXPECT_EQ(scene->result()->own().size(), 8);
    EXPECT_EQ(storedStages(), 1);
    scene->ExitSim();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(phase(), 6);
    EXPECT_EQ(storedStages(), 1);
}

/// Nobody is held on a page that can't do what it offers.
TEST_F(RoadSceneTest, WhoLeftHalfWayCanGoAwayFromAFullDevice) {
    startRace();
    engine.advance(5);
    PhoneScreen phone(engine, "RoadRaceView", scene);
    scene->PopUpExit();
    {
        const FullDisk disk;
        scene->ForceExitSim();
        ASSERT_TRUE(rideUntil([this] { return scene->property("hasFailed").toBool(); }));
        rest(300);
        phone.press(Qt::Key_Escape);
        EXPECT_TRUE(shown<Panel*>("exitPanel")->isOpen());
    }
    scene->ForceExitSim();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(storedStages(), 1) << "the career rides it";
    EXPECT_EQ(phase(), 6);
}

/// Fails from some moment on, as a phone does that is short of memory.
class FragileChance : public Random {
public:
    bool breaks = false;
    int between(int low, int high) override { return drawn().between(low, high); }
    double real(double low, double high) override { return drawn().real(low, high); }
    std::int64_t bits() override { return drawn().bits(); }

private:
    Random& drawn() {
        if (breaks) throw std::bad_alloc();
        return chance_;
    }
    SeededRandom chance_{3};
};
class FragileRaceScreen : public RaceController3 {
public:
    FragileChance chance;

private:
    std::unique_ptr<RoadRace> makeRace() override {
        return std::make_unique<LiveRoadRace>(roadStage(morning), *course_, chance);
    }
};
using FragileRaceTest = RoadSceneCase<FragileRaceScreen>;

TEST_F(FragileRaceTest, ARestThatCannotBeRiddenIsLeftToTheCareer) {
    startRace();
    engine.advance(5);
    scene->chance.breaks = true;
    scene->PopUpExit();
    scene->ForceExitSim();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene) << "nobody waits for it for ever";
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(phase(), 6);
}

/// A phone may close the game while the last ones are still on their way. What counts for the player is over.
TEST_F(RoadSceneTest, AGameThatEndsOnceAllOwnRidersAreInKeepsTheResult) {
    startRace();
    for (RoadRiderItem& rider : scene->race()->riders())
        rider.SpeedsMS.fill(rider.isPlayer ? 14 : 7);  // the player's riders come in before all others
    ASSERT_TRUE(
        rideUntil([this] { return std::ranges::none_of(scene->race()->order(), &RoadRiderItem::isPlayer); }));
    EXPECT_FALSE(shown<Panel*>("clasPanel")->isOpen()) << "the last one is still seen to come in";
    for (const OwnRoadRider& rider : shown<Rows<OwnRoadRider>*>("riders")->list())
        EXPECT_GT(rider.arrival, 0);
    ASSERT_EQ(storedStages(), 1);
    const QString result = stored("SELECT Result FROM RaceStageResults WHERE Stage = 2").toText();
    const int points = pointsGiven();

    engine.loadScene(managementScene);  // as the next start of the game does
    engine.advance(3);
    EXPECT_EQ(phase(), 6);
    EXPECT_EQ(storedStages(), 1);
    EXPECT_EQ(stored("SELECT Result FROM RaceStageResults WHERE Stage = 2").toText(), result);
    EXPECT_EQ(pointsGiven(), points);
    EXPECT_TRUE(career->megaSIM->panel()->isOpen()) << "the player hasn't seen it yet";
    EXPECT_FALSE(career->megaSIM->wasCutOff());
    EXPECT_EQ(career->megaSIM->result()->own().size(), 8);
}

/// He comes in for some seconds.
TEST_F(RoadSceneTest, WhoLeavesAsTheLastRiderComesInStillSeesTheResult) {
    startRace();
    for (RoadRiderItem& rider : scene->race()->riders()) rider.SpeedsMS.fill(rider.isPlayer ? 14 : 7);
    ASSERT_TRUE(rideUntil([this] { return scene->property("isWritten").toBool(); }));
    ASSERT_FALSE(shown<Panel*>("clasPanel")->isOpen());
    scene->PopUpExit();
    EXPECT_TRUE(shown<Panel*>("clasPanel")->isOpen());
    engine.advance(3);
    EXPECT_EQ(engine.scene(), roadRaceScene);
    scene->PopUpExit();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
}

TEST_F(RoadSceneTest, AStageWithoutARoadCanOnlyBeLeft) {
    rideStage(engine, race, 9, false);
    engine.advance(3);
    EXPECT_EQ(scene->property("preparation").toInt(), LiveRace::Unready);
    scene->CloseRaceInfoPanel();
    scene->SelectRider(1);
    scene->Pull();
    scene->ForceExitSim();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
}

TEST_F(RoadSceneTest, AStageThatIsStoredIsNotRiddenAgain) {
    const int points = pointsGiven();
    rideStage(engine, race, 1, false);
    engine.advance(3);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(phase(), 6);
    EXPECT_EQ(pointsGiven(), points);
}

}  // namespace
