// The game: dossard [--saves FOLDER] [--picture FILE]

#include "chosen_road_race.h"
#include "device.h"
#include "editor_control.h"
#include "folder_lock.h"
#include "game_selection.h"
#include "game_window.h"
#include "hand_over.h"
#include "initialization.h"
#include "languages.h"
#include "league_clock.h"
#include "league_entrance.h"
#include "league_file.h"
#include "lobby_control.h"
#include "localization_controller.h"
#include "localization_manager.h"
#include "management_scene.h"
#include "manager.h"
#include "music.h"
#include "older_live_race.h"
#include "online_scenes.h"
#include "package_folder.h"
#include "podium_scene.h"
#include "pre_race.h"
#include "preferences.h"
#include "race_client.h"
#include "ridden_stage.h"
#include "settled_picture.h"
#include "time_trial_controller.h"

#include <QCommandLineParser>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDir>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QStandardPaths>
#include <QtPlugin>

Q_IMPORT_PLUGIN(DossardPlugin)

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

/// Who watches a race touches nothing for minutes; the display must not go dark meanwhile. The desktop
/// forgets the wish when the program ends.
void keepDisplayOn() {
    QDBusMessage wish =
        QDBusMessage::createMethodCall("org.freedesktop.ScreenSaver", "/org/freedesktop/ScreenSaver",
                                       "org.freedesktop.ScreenSaver", "Inhibit");
    wish.setArguments({QString("Dossard"), QString("A game is running")});
    QDBusConnection::sessionBus().send(wish);
}

/// The game for who has started it twice: it says so and touches no saves, not even the settings.
int sayThatItIsOpen(const QString& saves, const QString& picture) {
    Engine engine({}, packageFolder());
    const Preferences settings(saves + "/preferences.json");
    engine.preferences().set("SLanguageL",
                             settings.text("SLanguageL", Languages::at(Languages::ofDevice(0)).tag));
    engine.create<LocalizationManager>();
    GameWindow window(engine);
    QObject::connect(static_cast<QQuickView&>(window).engine(), &QQmlEngine::quit, qApp,
                     &QCoreApplication::quit);
    window.GameWindow::show("AlreadyOpenPage", nullptr);
    window.play();
    window.show();
    if (picture.isEmpty()) return QCoreApplication::exec();
    return settledPicture(window).save(picture) ? 0 : 1;
}

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    app.setApplicationName("Dossard");
    app.setApplicationVersion(DOSSARD_VERSION);
    QCommandLineParser options;
    options.addOption({"saves", "where saved games and settings are kept", "FOLDER",
                       QStandardPaths::writableLocation(QStandardPaths::AppDataLocation)});
    options.addOption({"picture", "saves a picture of the first screen and ends", "FILE"});
    options.addOption(
        {"clock", "the time by which an online league lives that was started with it", "START,FACTOR"});
    options.addHelpOption();
    options.addVersionOption();
    options.process(app);
    const QString saves = options.value("saves");
    QDir().mkpath(saves);
    QLockFile inUse(saves + "/in-use.lock");
    if (!takeFolder(inUse) && inUse.error() == QLockFile::LockFailedError) {
        return sayThatItIsOpen(saves, options.value("picture"));
    }

    Engine engine(saves, packageFolder());
    guarded([] { return QString("Looking for a league"); },
            [&] {
                LeagueFile::enter(engine.preferences());
                if (!options.isSet("clock")) return;
                engine.setDeviceTime([clock = LeagueClock(options.value("clock"))] { return clock.now(); });
            });
    GameWindow window(engine);
    DesktopDevice device(window);
    window.defineScene(0, "StartView", startScene);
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
        LiveRoadRace* race = createRoadRace(game);
        window.GameWindow::show(qobject_cast<OlderLiveRace*>(race) ? "OlderRaceView" : "RoadRaceView", race);
    });
    window.defineScene(timeTrialScene, "TimeTrialView", timeTrial);
    window.defineScene(editorScene, "EditorView", editorOfWorlds);
    window.defineScene(preRaceScene, "ManagerView", buildPreRaceScene);
    engine.loadScene(0);
    window.play();
    window.show();  // fills the screen on a phone
    if (!options.isSet("picture")) {
        keepDisplayOn();
        return app.exec();
    }
    return settledPicture(window).save(options.value("picture")) ? 0 : 1;
}
