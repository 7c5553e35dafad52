// For those who make game worlds: author COMMAND… --world FILE. Its --help tells what there is.

#include "circuit_editor.h"
#include "circuitificator.h"
#include "game_window.h"
#include "godness.h"
#include "localization_manager.h"
#include "package_folder.h"
#include "preferences.h"
#include "rider_import.h"
#include "world_batches.h"

#include <QCommandLineParser>
#include <QFileInfo>
#include <QGuiApplication>
#include <QStandardPaths>
#include <QtPlugin>

#include <cstdio>

// A plugin that is linked in statically is known to Qt only once it is imported. The macro
// declares a function of the plugin, so it has to stand outside the unnamed namespace.
Q_IMPORT_PLUGIN(DossardPlugin)

namespace {

QString describe() {
    QString text = R"(Changes a game world. Commands run in the order given, on a copy of it, which takes the
world's place when all went well.

Commands, and what they write:
)";
    // The negative width pads the name to 14 columns on the right. An empty name therefore carries
    // on the text of the line above, in the same column.
    const auto tell = [&text](const char* name, const QString& help) {
        text += QString("  %1 %2\n").arg(QString(name), -14).arg(help);
    };
    // The batches bring their own help, so a new one appears here by itself. The tools below are
    // listed by hand.
    for (const WorldBatch& batch : worldBatches()) tell(batch.name, batch.help);
    text += "\nEach of these opens a window, and comes alone:\n";
    tell("circuit", "a stage's road, tile by tile: Extra2 and Environment of its route, when it is saved;");
    tell("", "races show that ground, but lay tiles of their own");
    tell("preview", "nothing: it tries out a stage's road");
    tell("sheet", QString("riders from a spreadsheet; the world's file is called ") + Godness::importWorld);
    tell("", "It wants codes for teams and countries: those in the tables Team and Countries");
    text += QString(R"(
How a world gets into the game: make a new one under "Game worlds" there, save it and close the game. The world is
now in one of these files, by its place on that page:
  %1/Custom3.DB
  %1/Custom4.DB
Work on that file, or put yours in its place. New careers can be ridden in it from then on, and "Share" gives it to
others. Careers that have begun keep the world that they have.)")
                .arg(QStandardPaths::writableLocation(QStandardPaths::GenericDataLocation) + "/Dossard");
    return text;
}

// A new tool needs its name here, a branch in main() and a line in describe(). Without the name
// here it would get an application that can't open windows.
bool isTool(const QString& command) { return QStringList{"circuit", "preview", "sheet"}.contains(command); }

/// It can be read without a display.
bool isHelp(const QString& word) { return QStringList{"-h", "--help", "--help-all"}.contains(word); }

/// "import" and what to import are two words, but one command.
QStringList commandsIn(QStringList words) {
    // Turns "import", "x", "y" into "import x", "y". An "import" at the very end has nothing to
    // take and stays one word.
    for (qsizetype i = 0; i + 1 < words.size(); ++i) {
        if (words[i] == "import") words[i] += ' ' + words.takeAt(i + 1);
    }
    return words;
}

/// `open` gives the tool its world.
template <class Tool>
int showTool(const QString& view, const std::function<void(Tool&)>& open) {
    // Declared before the window, so that it outlives the window, which refers to it.
    Engine engine({}, packageFolder());
    engine.preferences().set("SLanguageL", "EN");  // the tools have no other
    engine.create<LocalizationManager>();
    GameWindow window(engine);
    window.setMinimumSize({1180, 680});
    window.GameWindow::show(view, engine.create<Tool>(open));
    window.play();
    window.show();
    return QCoreApplication::exec();
}

template <class Tool>
int showRoadTool(const QString& view, const QString& world) {
    // The lambda holds `world` by reference, which works because showTool() returns only after the
    // event loop has ended. canonicalFilePath() resolves links and relative paths, but gives an
    // empty text if the file isn't there.
    return showTool<Tool>(
        view, [&](Tool& tool) { tool.sqLite.paths[0] = "URI=file:" + QFileInfo(world).canonicalFilePath(); });
}

int showRiderImport(const QString& world) {
    // Compares the file's name alone, in whichever folder it lies. The Failure ends up in main(),
    // which prints it and returns 1.
    if (QFileInfo(world).fileName() != Godness::importWorld)
        throw Failure(QString("Riders from a sheet go into a world called ") + Godness::importWorld);
    return showTool<RiderImport>("RiderImportView", [&](RiderImport& tool) { tool.world = world; });
}

void say(std::FILE* to, const QString& line) { std::fprintf(to, "%s\n", qPrintable(line)); }

}  // namespace

int main(int argc, char** argv) {
    // The parser needs an application, and its kind depends on the command, so the raw words are
    // searched before anything is parsed. A help word wins: "circuit --help" works without a
    // display.
    const bool hasWindow = std::any_of(argv, argv + argc, [](const char* word) { return isTool(word); }) &&
                           std::none_of(argv, argv + argc, [](const char* word) { return isHelp(word); });
    const std::unique_ptr<QCoreApplication> app(hasWindow ? new QGuiApplication(argc, argv)
                                                          : new QCoreApplication(argc, argv));
    QCommandLineParser options;
    options.setApplicationDescription(describe());
    options.addPositionalArgument("COMMAND…", "one or more of the above");
    options.addOptions({{"world", "the database to work on", "FILE"},
                        {"from", "address of the old data service, for imports", "URL"},
                        {"package", "works on the game's own worlds too"},
                        {"log", "tells each step"}});
    options.addHelpOption();
    // Ends the program by itself on --help or an unknown option.
    options.process(*app);
    const QStringList commands = commandsIn(options.positionalArguments());
    // showHelp() doesn't return, so commands.first() below has something to give.
    if (commands.isEmpty()) options.showHelp(1);
    if (!options.isSet("world") || (hasWindow && commands.size() > 1)) {
        say(stderr, options.isSet("world") ? "A command that opens a window comes alone"
                                           : "Say which world it is about, with --world FILE");
        return 1;
    }

    const bool showsLog = hasWindow || options.isSet("log");
    // Stands outside the try block because the catch block still reads its errors.
    const LogCapture log(showsLog ? LogCapture::Quiet::no : LogCapture::Quiet::yes);
    try {
        const QString world = options.value("world");
        // A preview writes nothing, so it may open the game's own worlds without --package.
        checkWorld(world, packageFolder(), options.isSet("package") || commands.first() == "preview");
        // A tool is the only command by now, so looking at the first one is enough.
        if (commands.first() == "circuit") return showRoadTool<CircuitEditor>("CircuitView", world);
        if (commands.first() == "preview") return showRoadTool<Circuitificator>("RoutePreviewView", world);
        if (commands.first() == "sheet") return showRiderImport(world);
        for (const QString& report : runBatches({commands, world, QUrl(options.value("from"))}))
            say(stdout, report);
        return 0;
    } catch (const Failure& failure) {
        // With the log shown these errors have been seen already. Otherwise the first ten, at
        // most, explain the failure.
        if (!showsLog)
            for (const QString& error : log.errors().mid(0, 10)) say(stderr, error);
        say(stderr, failure.text());
        say(stderr, "The world is as it was.");
        return 1;
    }
}
