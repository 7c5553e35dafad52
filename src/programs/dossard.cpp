// The game.

#include "game_window.h"
#include "localization_controller.h"
#include "localization_manager.h"

#include <QDir>
#include <QGuiApplication>
#include <QStandardPaths>
#include <QtPlugin>

Q_IMPORT_PLUGIN(DossardPlugin)

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    app.setApplicationName("Dossard");
    app.setApplicationVersion(DOSSARD_VERSION);
    const QString saves = QStandardPaths::writableLocation(QStandardPaths::AppDataLocation);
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
    window.show();
    return app.exec();
}
