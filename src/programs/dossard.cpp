// The game: dossard [--saves FOLDER] [--picture FILE]

#include "game_window.h"
#include "localization_controller.h"
#include "localization_manager.h"
#include "settled_picture.h"

#include <QCommandLineParser>
#include <QDir>
#include <QGuiApplication>
#include <QStandardPaths>
#include <QtPlugin>

Q_IMPORT_PLUGIN(DossardPlugin)

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    app.setApplicationName("Dossard");
    app.setApplicationVersion(DOSSARD_VERSION);
    QCommandLineParser options;
    options.addOption({"saves", "where saved games and settings are kept", "FOLDER",
                       QStandardPaths::writableLocation(QStandardPaths::AppDataLocation)});
    options.addOption({"picture", "saves a picture of the first screen and ends", "FILE"});
    options.addHelpOption();
    options.addVersionOption();
    options.process(app);
    const QString saves = options.value("saves");
    QDir().mkpath(saves);

    Engine engine(saves, QDir(app.applicationDirPath()).filePath("../package"));
    GameWindow window(engine);
    window.defineScene(0, "KitListPage", [](Engine& engine) {
        engine.create<LocalizationManager>();
        engine.create<LocalizationController>();
        return nullptr;
    });
    engine.loadScene(0);
    window.play();
    window.show();  // fills the screen on a phone
    if (!options.isSet("picture")) return app.exec();
    return settledPicture(window).save(options.value("picture")) ? 0 : 1;
}
