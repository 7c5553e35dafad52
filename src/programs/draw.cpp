// Draws screens to pictures, without a display: draw SCREEN… [--lang TAG] [--size 1280x720] [--to FOLDER]

#include "drawings.h"
#include "game_window.h"
#include "localization_manager.h"
#include "preferences.h"
#include "settled_picture.h"

#include <QCommandLineParser>
#include <QDir>
#include <QGuiApplication>
#include <QQuickItem>
#include <QTemporaryDir>
#include <QtPlugin>

#include <algorithm>
#include <cstdio>

Q_IMPORT_PLUGIN(DossardPlugin)

namespace {

/// Whether a picture below `item` is still on its way.
bool isLoading(const QQuickItem& item) {
    constexpr int loading = 2;  // Image.Loading
    if (item.inherits("QQuickImageBase") && item.property("status").toInt() == loading) return true;
    const QList<QQuickItem*> children = item.childItems();
    return std::any_of(children.begin(), children.end(),
                       [](const QQuickItem* child) { return isLoading(*child); });
}

void say(const QString& line) { std::printf("%s\n", qPrintable(line)); }

bool draw(const Drawing& drawing, const QString& language, QSize size, const QString& file) {
    const QTemporaryDir saves;
    Engine engine(saves.path(), QCoreApplication::applicationDirPath() + "/../package");
    engine.preferences().set("SLanguageL", language);
    engine.create<LocalizationManager>();
    GameWindow window(engine);
    window.resize(size);
    window.GameWindow::show(drawing.view, drawing.screen ? drawing.screen(engine) : nullptr);
    window.show();
    window.play();
    return settledPicture(window).save(file);
}

}  // namespace

int main(int argc, char** argv) {
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM")) qputenv("QT_QPA_PLATFORM", "offscreen");
    QGuiApplication app(argc, argv);
    QCommandLineParser options;
    options.addPositionalArgument("SCREEN", "the screens to draw");
    options.addOption({"lang", "language tag, such as ES or AR", "TAG", "EN"});
    options.addOption({"size", "size of the picture", "WxH", "1280x720"});
    options.addOption({"to", "folder for the pictures", "FOLDER", "pictures"});
    options.addHelpOption();
    options.process(app);

    if (options.positionalArguments().isEmpty()) {
        say("Screens that can be drawn:");
        for (const Drawing& drawing : drawings()) say("  " + drawing.name);
        return 0;
    }
    const QString language = options.value("lang");
    const QStringList size = options.value("size").split('x');
    const QDir folder(options.value("to"));
    folder.mkpath(".");
    int missing = 0;
    for (const QString& name : options.positionalArguments()) {
        const auto found = std::find_if(drawings().begin(), drawings().end(),
                                        [&](const Drawing& drawing) { return drawing.name == name; });
        const QString file = folder.filePath(name + '-' + language + ".png");
        if (found != drawings().end() &&
            draw(*found, language, {size.value(0).toInt(), size.value(1).toInt()}, file)) {
            say(file);
        } else {
            say("There is no screen " + name);
            ++missing;
        }
    }
    return missing == 0 ? 0 : 1;
}
