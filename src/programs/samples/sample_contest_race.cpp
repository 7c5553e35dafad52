/*
 * Rides a stage frame by frame until a condition on the race holds, and returns the scene at that
 * moment or after a few more steps. ridden() does the riding for both controllers; chooses(),
 * isAtFinish() and after() are conditions it can wait for. The samples differ in controller, stage
 * and condition, and in what they press afterwards.
 */
#include "sample_contest_race.h"

#include "race_controller.h"
#include "race_controller_v2.h"
#include "sample_road_race.h"

namespace {

constexpr int flatStage = 1;

/// A stage under way: as soon as `isThere` holds. Choices before that are left as they are proposed.
template <class Scene>
Scene& ridden(Engine& engine, int stage, const std::function<bool(ContestRoadRace&)>& isThere) {
    const auto make = [](Engine& game) { return game.create<Scene>(); };
    // static_cast checks nothing at run time: the scene must be the one that `make` creates, and
    // its race a ContestRoadRace.
    auto& scene = static_cast<Scene&>(*sampleStageScene(engine, stage, make));
    scene.CloseRaceInfoPanel();
    engine.advance(1);
    auto& race = static_cast<ContestRoadRace&>(*scene.race());
    // The bound ends the loop if the condition never comes true; the scene is then returned as it
    // stands.
    for (int i = 0; i < 100'000 && !isThere(race); ++i) {
        scene.ChangeSpeed(2);
        engine.runFrame();
        // Checked again before CreatePeople(), which would go on from the very choice that
        // chooses() waits for.
        if (isThere(race)) break;
        scene.CreatePeople();
        // The branch is dropped at compile time for RaceControllerV2, so that class needs no
        // BackToRace().
        if constexpr (std::is_same_v<Scene, RaceController>) scene.BackToRace();
    }
    scene.ChangeSpeed(1);
    engine.runFrame();
    return scene;
}

bool chooses(const ContestRoadRace& race) { return race.pointState() == ContestRoadRace::Choosing; }
bool isAtFinish(const ContestRoadRace& race) {
    return chooses(race) && race.contest().point == race.points().size() - 1;
}
auto after(int km) {
    // after(90) holds once the first in the order is past 90,000. The test for an empty order
    // guards front(), and km is captured by value because the lambda outlives this call.
    return [km](const ContestRoadRace& race) {
        return race.pointState() == ContestRoadRace::Riding && !race.order().empty() &&
               race.order().front()->lastVirtualPos > 1000 * km;
    };
}

}  // namespace

QObject* sampleWildChoice(Engine& engine) { return &ridden<RaceController>(engine, flatStage, chooses); }

QObject* sampleWildSprint(Engine& engine) {
    auto& scene = ridden<RaceController>(engine, flatStage, chooses);
    scene.CreatePeople();
    engine.advance(9);
    return &scene;
}

QObject* sampleWildOutcome(Engine& engine) {
    auto& scene = ridden<RaceController>(engine, flatStage, chooses);
    scene.CreatePeople();
    // The same steps as in sampleWildSprint(), but with 30 instead of 9 to advance.
    engine.advance(30);
    return &scene;
}

QObject* sampleWildRace(Engine& engine) {
    auto& scene = ridden<RaceController>(engine, 4, after(90));
    scene.SelectRider(codeOf(scene, 2));
    return &scene;
}

QObject* sampleWildFinish(Engine& engine) { return &ridden<RaceController>(engine, 4, isAtFinish); }
QObject* sampleCalmRace(Engine& engine) { return &ridden<RaceControllerV2>(engine, 4, after(90)); }

QObject* sampleCalmFromHelicopter(Engine& engine) {
    auto& scene = ridden<RaceControllerV2>(engine, 4, after(90));
    scene.BtnCamHeli();
    return &scene;
}

QObject* sampleCalmFromMotorbike(Engine& engine) {
    auto& scene = ridden<RaceControllerV2>(engine, 4, after(90));
    scene.BtnCamMoto();
    return &scene;
}

QObject* sampleCalmOrders(Engine& engine) {
    auto& scene = ridden<RaceControllerV2>(engine, 4, after(90));
    scene.SelectRider(codeOf(scene, 2));
    scene.Pull();
    return &scene;
}

QObject* sampleCalmStrategy(Engine& engine) {
    auto& scene = ridden<RaceControllerV2>(engine, 4, after(90));
    scene.ShowTeamStrat();
    return &scene;
}

QObject* sampleCalmAttack(Engine& engine) {
    return &ridden<RaceControllerV2>(engine, 4, [](const ContestRoadRace& race) {
        // There may be no call at the moment, so it is tested before its ticks are read.
        return race.attackCall() && race.attackCall()->ticksToAnswer == 3;
    });
}

QObject* sampleCalmSprint(Engine& engine) {
    auto& scene = ridden<RaceControllerV2>(engine, flatStage, chooses);
    scene.CreatePeople();
    engine.advance(3);
    return &scene;
}
