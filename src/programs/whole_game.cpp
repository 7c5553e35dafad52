#include "whole_game.h"

#include "chosen_road_race.h"
#include "contest_race_screen.h"
#include "editor_control.h"
#include "game_selection.h"
#include "hand_over.h"
#include "initialization.h"
#include "league_entrance.h"
#include "lobby_control.h"
#include "localization_controller.h"
#include "localization_manager.h"
#include "management_scene.h"
#include "music.h"
#include "online_scenes.h"
#include "package_folder.h"
#include "podium_scene.h"
#include "pre_race.h"
#include "race_client.h"
#include "ridden_stage.h"
#include "time_trial_controller.h"

namespace {

QObject* startScene(Engine& engine) {
    engine.create<LocalizationManager>();
    engine.create<Music>();
    auto* language = engine.create<LocalizationController>();
    auto* update = engine.create<UpdateControl>();
    return engine.create<Initialization>([&](Initialization& scene) {
        scene.localizationControl = language;
        scene.update = update;
    });
}

QObject* choiceOfCareers(Engine& engine) { return engine.create<GameSelection>(); }
QObject* editorOfWorlds(Engine& engine) { return engine.create<EditorControl>(); }
QObject* timeTrial(Engine& engine) { return engine.create<TimeTrialController>(); }
QObject* onlineRace(Engine& engine) { return engine.create<RaceClient>(); }
QObject* onlinePodium(Engine& engine) { return engine.create<PodiumScene>(); }

}  // namespace

WholeGame::WholeGame(const QString& saves) : engine(saves, packageFolder()) {
    window.defineScene(titleScene, "StartView", startScene);
    window.defineScene(careersScene, "GameSelectionView", choiceOfCareers);
    window.defineScene(managementScene, "ManagerView", [](Engine& engine) {
        Desk* desk = buildManagementScene(engine);
        openLeagueEntrance(*desk);
        return desk;
    });
    window.defineScene(lobbyScene, "LobbyView", buildLobbyScene);
    window.defineScene(onlineRaceScene, "OnlineRaceView", onlineRace);
    window.defineScene(podiumScene, "PodiumView", onlinePodium);
    engine.defineScene(roadRaceScene, [&](Engine& game) {
        RoadRaceScreen* race = createRoadRace(game);
        window.GameWindow::show(qobject_cast<ContestRaceScreen*>(race) ? "ContestRaceView" : "RoadRaceView",
                                race);
    });
    window.defineScene(timeTrialScene, "TimeTrialView", timeTrial);
    window.defineScene(editorScene, "EditorView", editorOfWorlds);
    window.defineScene(preRaceScene, "ManagerView", buildPreRaceScene);
}

void WholeGame::begin() {
    engine.loadScene(titleScene);
    window.play();
    window.show();
}
