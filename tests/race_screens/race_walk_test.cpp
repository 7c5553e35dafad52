// Somebody who presses everything while a stage is ridden, from its start page to the way back to the club.

#include "complaints.h"
#include "race_controller.h"
#include "race_controller3.h"
#include "race_controller_v2.h"
#include "road_scene_case.h"
#include "shown_controls.h"
#include "time_trial_controller.h"
#include "walk.h"

#include <QRegularExpression>

#include <algorithm>

namespace {

/// What the player has told a rider.
auto ordersOf(const RoadRiderItem& rider) {
    return std::tuple(rider.currentOrder, rider.incomingOrder, rider.orderedEffort, rider.maxEffort,
                      rider.sprinting, rider.targeting, rider.stratPoints, rider.stratMountain,
                      rider.stratEscape);
}

/// Whose card, row or panel a control stands on; 0 if it is nobody's.
int riderOf(const QQuickItem& control) {
    for (const QQuickItem* item = &control; item; item = item->parentItem()) {
        for (const char* name : {"rider", "modelData"}) {
            const QVariant shown = item->property(name);
            if (shown.metaType() == QMetaType::fromType<OwnRoadRider>())
                return shown.value<OwnRoadRider>().code;
        }
    }
    return 0;
}

/// Most presses meet a race that stands still, so that nothing changes but by them. On the way, what holds
/// for every race: orders reach the rider on whose panel they are given, nothing can be pressed for ever
/// without anything to be seen, and panels show what they would show if they were opened now.
class RaceWalk {
public:
    RaceWalk(Engine& engine, Hand hand) : engine_(engine), walker_(engine, [] { return QString(); }) {
        if (hand == Hand::finger) walker_.takePhone();
    }

    GameWindow& window() const { return walker_.window(); }

    void go(int scene) {
        walker_.begin(scene);
        const Complaints complaints;
        for (int step = 0; !isOver(); ++step) {
            ASSERT_LT(step, 1000) << "never ends";
            if (testing::Test::HasFailure()) return;
            setSpeed(0);
            pressNext();
            constexpr int between = 80;                                // frames
            for (int speed = 1; speed <= 3; ++speed) setSpeed(speed);  // the fastest one that is allowed now
            for (int frame = 0; frame < between && !isOver(); ++frame) engine_.runFrame();
            if (step % 20 == 0) expectFresh();
            if (step % 5 == 0) expectNothingUnseen();
        }
        engine_.advance(9);  // the last arrival is seen first
        expectNothingOverResult();
        walker_.expectAnswers(QRegularExpression("^$"));
        EXPECT_EQ(complaints.lines(), QStringList());
    }
    /// Through the winners and the result.
    void leave() {
        for (int step = 0; engine_.scene() != managementScene; ++step) {
            ASSERT_LT(step, 60) << "no way leads out";
            pressNext();
        }
    }

private:
    LiveRace& race() const { return *walker_.screen<LiveRace>(); }
    bool isOver() const { return race().property("isWritten").toBool(); }
    bool isOpen(const char* panel) const { return race().property(panel).value<Panel*>()->isOpen(); }
    bool isAtPoint() const {
        const auto* race = walker_.screen<ContestRaceScreen>();
        return race && race->property("pointState").toInt() == ContestRaceScreen::Choosing;
    }
    void setSpeed(int speed) {
        if (isOpen("exitPanel")) return;
        if (auto* road = walker_.screen<RoadRaceScreen>()) road->ChangeSpeed(speed);
        if (auto* trial = walker_.screen<TimeTrialController>()) trial->ChangeSpeed(speed);
    }
    RoadRace* road() const {
        const auto* live = walker_.screen<RoadRaceScreen>();
        return live ? live->race() : nullptr;
    }
    bool isLeftAlone(const QString& kind) const {
        const bool hasChosen = kind.startsWith("ContestButton") && atPoint_ > 5;
        return hasChosen || kind == "ActionButton Leave" || kind == "ActionButton End the stage";
    }

    /// What can be pressed now and has been pressed the fewest times so far.
    QQuickItem* next() const {
        QList<QQuickItem*> rarest;
        int least = std::numeric_limits<int>::max();
        visit(*window().contentItem(), [&](QQuickItem& item) {
            if (!item.property("usable").toBool() || !item.property("spoken").isValid() ||
                !isMetAt(Walker::placeOf(item), item))
                return;
            const QString kind = kindOf(item);
            const int times = pressed_.value(kind);
            if (times > least || isLeftAlone(kind)) return;
            if (times < least) rarest.clear();
            rarest.append(&item);
            least = times;
        });
        return rarest.isEmpty() ? nullptr : rarest[least % rarest.size()];
    }
    /// Riders and groups have each thing alike.
    static QString kindOf(const QQuickItem& control) {
        static const QRegularExpression ofMany("Rider|Entry|Contest|Head");
        const QQuickItem* named = &control;
        while (typeOf(*named) == "Pressable" || typeOf(*named).startsWith("QQuick"))
            named = named->parentItem();
        const QString type = typeOf(*named), spoken = control.property("spoken").toString();
        return type + (type.contains(ofMany) ? QString() : ' ' + spoken);
    }
    static QString typeOf(const QQuickItem& item) {
        return QString(item.metaObject()->className()).section("_QML", 0, 0);
    }
    static void visit(QQuickItem& item, const std::function<void(QQuickItem&)>& found) {
        if (!item.isVisible() || !item.isEnabled()) return;
        found(item);
        for (QQuickItem* child : item.childItems()) visit(*child, found);
    }
    /// Each second time by a double tap.
    void pressNext() {
        walker_.pass(Engine::frameLength);
        window().grabWindow();  // lays everything out
        atPoint_ = isAtPoint() ? atPoint_ + 1 : 0;
        const QPointer<QQuickItem> control = next();
        if (!control) {
            atPoint_ = 0;  // nobody goes for it
            return walker_.pass(500);
        }
        const QString kind = kindOf(*control);
        SCOPED_TRACE(kind.toStdString());
        if (walker_.hasPhone()) walker_.hold(*control, pressed_.value(kind) == 0);
        if (!control || !isThere(*control)) return;
        const bool isTwice = pressed_[kind]++ % 2;
        const bool isChosen = control->property("isChosen").toBool();
        const QImage before = isTwice || isChosen ? QImage() : walker_.picture();
        if (!control) return;  // it has gone by itself
        const QPoint place = Walker::placeOf(*control);
        const int meant = riderOf(*control);
        std::vector<std::pair<int, decltype(ordersOf({}))>> told;
        if (road() && meant) {
            for (const RoadRiderItem& rider : road()->riders())
                if (rider.isPlayer && rider.riderID != meant)
                    told.emplace_back(rider.riderID, ordersOf(rider));
        }
        walker_.tap(place);
        if (isTwice) walker_.tap(place);
        for (const auto& [rider, orders] : told)
            EXPECT_EQ(orders, ordersOf(*road()->rider(rider))) << "was meant for another rider";
        walker_.pass(500);
        if (before.isNull()) return;
        walker_.hear(kind, before);
    }

    void expectFresh() {
        if (isOver()) return;
        setSpeed(0);
        engine_.advance(7);  // until the feed is empty
        walker_.pass(500);
        const bool hasMenu = walker_.view()->property("menuShown").toBool();  // which the view itself opens
        if (hasMenu || walker_.isScrolled() || walker_.isCovered()) return;
        const QImage before = walker_.picture();
        QStringList old = walker_.texts();
        walker_.showAnew();
        const QImage now = walker_.picture();
        for (const QString& text : walker_.texts()) old.removeOne(text);
        if (now == before) return;
        EXPECT_EQ(old, QStringList()) << "would not be shown now";
    }

    /// What has faded out would keep presses from what is seen below it.
    void expectNothingUnseen() const {
        visit(*window().contentItem(), [&](QQuickItem& item) {
            if (item.opacity() > 0) return;
            visit(item, [&](QQuickItem& part) {
                EXPECT_FALSE(part.acceptedMouseButtons() && !placeOf(part).isEmpty())
                    << typeOf(part).toStdString() << " of " << typeOf(item).toStdString();
            });
        });
    }

    void expectNothingOverResult() {
        EXPECT_TRUE(isOpen("clasPanel"));
        for (const char* panel : {"exitPanel", "helpPanel", "raceInfo"}) EXPECT_FALSE(isOpen(panel)) << panel;
        EXPECT_EQ(race().property("side").toInt(), LiveRace::NoSide);
        EXPECT_FALSE(race().property("ordersShown").toBool());
    }

    Engine& engine_;
    mutable Walker walker_;
    int atPoint_ = 0;  // presses since the race has come to it
    QHash<QString, int> pressed_;
};

/// Riders of a stored stage, each as often as he is in it.
QList<int> storedRiders(const QString& result) {
    QList<int> riders;
    for (const QString& one : result.split('!', Qt::SkipEmptyParts))
        riders.append(one.section('-', 0, 0).toInt());
    std::ranges::sort(riders);
    return riders;
}

template <class Scene>
class WalkAtTheRace : public RoadSceneCase<Scene> {
protected:
    void ride(Hand hand) {
        RaceWalk walk(this->engine, hand);
        const bool isOlder = std::is_base_of_v<ContestRaceScreen, Scene>;
        walk.window().defineScene(roadRaceScene, isOlder ? "ContestRaceView" : "RoadRaceView",
                                  [this](Engine& game) { return this->scene = game.create<Scene>(); });
        walk.go(roadRaceScene);
        if (testing::Test::HasFatalFailure()) return;
        QList<int> riders;
        for (const RoadRiderItem& rider : this->scene->race()->riders()) riders.append(rider.riderID);
        std::ranges::sort(riders);
        walk.leave();
        const QString result = this->stored("SELECT Result FROM RaceStageResults WHERE Stage = 2").toText();
        EXPECT_EQ(this->storedStages(), 1);
        EXPECT_EQ(storedRiders(result), riders);
        EXPECT_EQ(this->phase(), 6);
    }
};
using Races = testing::Types<RaceController3, RaceControllerV2, RaceController>;
TYPED_TEST_SUITE(WalkAtTheRace, Races);

TYPED_TEST(WalkAtTheRace, EndsWithEveryRidersResultOnAPhone) { this->ride(Hand::finger); }
TYPED_TEST(WalkAtTheRace, EndsWithEveryRidersResultAtADesk) { this->ride(Hand::mouse); }

using WalkAtTheTimeTrial = WalkTest<CareerCase>;
TEST_P(WalkAtTheTimeTrial, EndsWithEveryRidersResult) {
    constexpr int tour = 32;  // begins with a time trial
    career.enter(tour);
    run("UPDATE Races SET Estado = 5 WHERE RaceCode = " + QString::number(tour));
    SQLiteControl& data = *career->sqLite;
    const FullRaceItem item = data.GetRace(career->db(), tour);
    data.BackToDay(1, item.StartDate, 7 - 2 * item.Category);
    engine.defineScene(timeTrialScene, [](Engine&) {});
    rideStage(engine, tour, 1, true);
    engine.advance(3);
    TimeTrialController* trial = nullptr;
    RaceWalk walk(engine, GetParam());
    walk.window().defineScene(timeTrialScene, "TimeTrialView",
                              [&](Engine& game) { return trial = game.create<TimeTrialController>(); });
    walk.go(timeTrialScene);
    if (testing::Test::HasFatalFailure()) return;
    QList<int> riders;
    for (const TrialRider& rider : trial->race()->stage().riders) riders.append(rider.RiderCode);
    std::ranges::sort(riders);
    walk.leave();
    EXPECT_EQ(storedRiders(value("SELECT Result FROM RaceStageResults").toText()), riders);
    EXPECT_EQ(storedPhase(), 6);
}
WITH_BOTH_HANDS(WalkAtTheTimeTrial);

}  // namespace
