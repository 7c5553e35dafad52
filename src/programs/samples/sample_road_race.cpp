/*
 * Sets up a live road race and stops it at a moment worth drawing. sampleStageScene simulates the
 * earlier stages, hands out roles, sets the day and starts the stage with a scene from the given
 * factory. `ridden` then runs frames until a condition on the race holds, and sixtyToGo builds on
 * it with orders for some riders. The public functions take one of these states and select a rider
 * or open a panel. They return the scene itself, not the career's manager.
 */
#include "sample_road_race.h"

#include "begun_career.h"
#include "mega_simulator.h"
#include "preferences.h"
#include "race_controller3.h"
#include "race_roles.h"
#include "ridden_stage.h"
#include "road_field.h"
#include "sqlite_control.h"

#include <algorithm>

namespace {

constexpr int fiveStages = 14;  // its code; from day 12 on

/// All riders get roles, as on the way to the start, the best ones the first.
void giveOrders(const Career& career, int stage) {
    // The roles repeat after eight riders, so a team's ninth rider gets role 1 again, like its
    // first.
    constexpr std::array roles = {1, 4, 2, 4, 3, 3, 5, 5};
    Connection connection(career->db());
    // Gives the player's riders a Condition from 88 to 100, depending on their code.
    connection.run("UPDATE Rider SET Condition = 88 + RiderCode % 13 WHERE TeamCode = ?",
                   career->UserData.TeamCode);
    QList<RiderItem> riders =
        career->sqLite->GetRaceRiders(career->db(), career->UserData.TeamCode, fiveStages, true);
    // Best average first. Riders with equal averages stay in the order of the query, which keeps
    // the roles the same on each run.
    std::ranges::stable_sort(riders, std::greater(), &RiderItem::Average);
    QHash<int, int> ofTeam;
    for (const RiderItem& rider : riders) {
        // The rider's rank in his own team, from 0, since a team not seen before starts with 0 in
        // the hash. The best rider gets role 1, the second role 4 and Escapes, the third role 2
        // and Points, the fourth role 4 and Mountain.
        const int next = ofTeam[rider.TeamCode]++;
        insertRiderStrategy(connection, {.RaceCode = fiveStages,
                                         .Stage = stage,
                                         .Category = 1,
                                         .TeamCode = rider.TeamCode,
                                         .RiderCode = rider.RiderCode,
                                         .Role = roles[next % roles.size()],
                                         .Mountain = next == 3,
                                         .Points = next == 2,
                                         .Escapes = next == 1,
                                         .Bike = 1});
    }
}

RaceController3& sceneOf(Engine& engine, int stage) {
    const auto make = [](Engine& game) { return game.create<RaceController3>(); };
    // The cast holds because `make` above creates a RaceController3.
    return static_cast<RaceController3&>(*sampleStageScene(engine, stage, make));
}

/// A stage under way: as soon as `isThere` holds, at three times the speed.
RaceController3& ridden(Engine& engine, int stage, const std::function<bool(RoadRace&)>& isThere,
                        bool isPaused = false) {
    RaceController3& scene = sceneOf(engine, stage);
    scene.CloseRaceInfoPanel();
    engine.advance(1);
    scene.ChangeSpeed(3);
    // The condition is tested before each frame, so none runs if it holds already. After 40,000
    // frames the wait ends anyway, and the scene is returned as it then is.
    for (int i = 0; i < 40'000 && !isThere(*scene.race()); ++i) engine.runFrame();
    scene.ChangeSpeed(isPaused ? 0 : 1);
    return scene;
}

// Kilometres covered by the first rider in the order, from a position in metres. An empty order
// counts as 1000 km, which ends a wait for a distance instead of prolonging it.
double kmOf(const RoadRace& race) {
    return race.order().empty() ? 1e3 : race.order().front()->lastVirtualPos / 1000.0;
}

/// 60 km before the end of a stage with several groups. Some of the player's riders are at work.
RaceController3& sixtyToGo(Engine& engine) {
    // On a stage of 180 km the wait ends when the first rider has passed km 119.
    RaceController3& scene =
        ridden(engine, 4, [](const RoadRace& race) { return kmOf(race) > race.stage().raceLength() - 61; });
    using Order = void (RaceController3::*)();
    // One order for each of the first six riders in the list. The last entry is null: that rider
    // is selected but gets no order.
    constexpr std::array<Order, 6> orders = {&RaceController3::Pull,           &RaceController3::FallBack,
                                             &RaceController3::PullAndMantain, &RaceController3::AttackOrder,
                                             &RaceController3::CoverLeader,    nullptr};
    for (int rider = 0; const Order order : orders) {
        // The orders take no rider as an argument, so the one they are meant for has to be
        // selected first.
        scene.SelectRider(codeOf(scene, rider++));
        if (order) (scene.*order)();
    }
    scene.YouCloseMyTralala();
    engine.advance(0.7);
    return scene;
}

}  // namespace

// The scene's `riders` property must hold a Rows<OwnRoadRider>, as the casts don't check it, and
// `index` must lie within that list.
int codeOf(const LiveRoadRace& scene, int index) {
    auto* riders = static_cast<Rows<OwnRoadRider>*>(scene.property("riders").value<QAbstractListModel*>());
    return riders->at(index).code;
}

// The order matters: the earlier stages are simulated first, then the roles and the day are
// written for the stage to ride, and last the scene is started. The seed covers all of this until
// the function returns.
LiveRoadRace* sampleStageScene(Engine& engine, int stage, const std::function<LiveRoadRace*(Engine&)>& make) {
    SeededRandom random(7);
    const RandomScope scope(random);
    Career career(engine);
    career.enter(fiveStages);
    // Stage 1 needs no simulation, and stage 4 has stages 1 to 3 behind it.
    for (int ridden = 1; ridden < stage; ++ridden) {
        career->SimulateStage(MegaSimulator::playersRace, fiveStages, ridden);
        engine.advance(1);
    }
    giveOrders(career, stage);
    engine.preferences().set("Calificado", int(CalificarJuego::Rate));  // the question would hide the result
    // The race begins on day 12, so stage 1 is on day 12 and stage 4 on day 15.
    career->sqLite->BackToDay(career->UserData.gameID, 11 + stage, 5);
    LiveRoadRace* controller = nullptr;
    // The lambda uses `controller` and `make` by reference, so the scene has to be made during the
    // calls below, before this function returns.
    engine.defineScene(roadRaceScene, [&](Engine& engine) { controller = make(engine); });
    rideStage(engine, fiveStages, stage, false);
    engine.runFrame();
    engine.advance(3);
    return controller;
}

QObject* sampleRaceStart(Engine& engine) { return &sceneOf(engine, 4); }
QObject* sampleRaceRiding(Engine& engine) { return &sixtyToGo(engine); }

QObject* sampleRaceOrders(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    // The rider at index 3 was given AttackOrder in sixtyToGo and now gets Pull.
    scene.SelectRider(codeOf(scene, 3));
    scene.Pull();
    return &scene;
}

// Stops when one of the player's riders has an ActionChance after km 40. The condition also notes
// who it is: 0 stands for nobody yet, and with several candidates the last one in the list is
// taken. The race is paused so that the chance is still there when he is selected.
QObject* sampleRaceAnswer(Engine& engine) {
    int rider = 0;
    RaceController3& scene = ridden(
        engine, 4,
        [&](RoadRace& race) {
            for (const RoadRiderItem& one : race.riders()) {
                if (one.isPlayer && one.ActionChance && kmOf(race) > 40) rider = one.riderID;
            }
            return rider != 0;
        },
        true);
    scene.SelectRider(rider);
    return &scene;
}

// Works like sampleRaceAnswer, but on the first stage, and waits for a rider of the player who is
// in the sprint zone and has not begun his sprint.
QObject* sampleRaceSprint(Engine& engine) {
    int rider = 0;
    RaceController3& scene = ridden(
        engine, 1,
        [&](RoadRace& race) {
            for (const RoadRiderItem& one : race.riders()) {
                if (one.isPlayer && one.inSprintZone && !one.sprinting) rider = one.riderID;
            }
            return rider != 0;
        },
        true);
    scene.SelectRider(rider);
    return &scene;
}

QObject* sampleRaceGroup(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    scene.ShowGroup(1);
    return &scene;
}

QObject* sampleRaceStrategy(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    scene.ShowTeamStrat();
    return &scene;
}

QObject* sampleRacePoints(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    scene.OpenSpecialPoints();
    return &scene;
}

QObject* sampleRaceStandings(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    scene.ShowClas();
    return &scene;
}

QObject* sampleRaceStats(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    // OpenStats takes no rider, so one is selected before it.
    scene.SelectRider(codeOf(scene, 0));
    scene.OpenStats();
    return &scene;
}

QObject* sampleRaceAbilities(Engine& engine) {
    QObject* scene = sampleRaceStats(engine);
    // The cast back is valid because sampleRaceStats returns a RaceController3.
    static_cast<RaceController3*>(scene)->SwitchAtribStats();
    return scene;
}

QObject* sampleRaceHelp(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    scene.OpenHelp();
    return &scene;
}

QObject* sampleRaceExit(Engine& engine) {
    RaceController3& scene = sixtyToGo(engine);
    scene.PopUpExit();
    return &scene;
}

QObject* sampleRaceEnding(Engine& engine) {
    return &ridden(engine, 4, [](const RoadRace& race) { return race.mayFinishNow(); });
}

QObject* sampleRaceResult(Engine& engine) {
    RaceController3& scene = ridden(engine, 4, [](const RoadRace& race) { return race.mayFinishNow(); });
    // Called once the wait for mayFinishNow is over, the same moment that sampleRaceEnding shows.
    scene.NoMeGustaNada();
    return &scene;
}
