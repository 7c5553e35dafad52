// The game: dossard [--saves FOLDER] [--picture FILE]

#include "folder_lock.h"
#include "game_window.h"
#include "languages.h"
#include "league_clock.h"
#include "league_file.h"
#include "localization_manager.h"
#include "package_folder.h"
#include "preferences.h"
#include "press_pipe.h"
#include "settled_picture.h"
#include "whole_file.h"
#include "whole_game.h"

#include <QCommandLineParser>
#include <QDBusConnection>
#include <QDBusMessage>
#include <QDir>
#include <QGuiApplication>
#include <QQmlEngine>
#include <QStandardPaths>
#include <QtPlugin>

#include <optional>

Q_IMPORT_PLUGIN(DossardPlugin)

namespace {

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
    options.addOption({"presses", "for developers: presses what is written into this pipe", "PIPE"});
    options.addHelpOption();
    options.addVersionOption();
    options.process(app);
    const QString saves = options.value("saves");
    QDir().mkpath(saves);
    QLockFile inUse(saves + "/in-use.lock");
    if (!takeFolder(inUse) && inUse.error() == QLockFile::LockFailedError) {
        return sayThatItIsOpen(saves, options.value("picture"));
    }

    removeUnfinished(saves);
    WholeGame game(saves);
    guarded(
        [] { return QString("Looking for a league"); },
        [&] {
            LeagueFile::enter(game.engine.preferences());
            if (!options.isSet("clock")) return;
            game.engine.setDeviceTime([clock = LeagueClock(options.value("clock"))] { return clock.now(); });
        });
    game.begin();
    std::optional<PressPipe> presses;
    if (options.isSet("presses")) presses.emplace(game.window, options.value("presses"));
    if (!options.isSet("picture")) {
        keepDisplayOn();
        return app.exec();
    }
    return settledPicture(game.window).save(options.value("picture")) ? 0 : 1;
}
