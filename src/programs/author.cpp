// For those who make game worlds: author COMMAND… --world FILE. Its --help tells what there is.

#include "failure.h"
#include "log.h"
#include "package_folder.h"
#include "world_batches.h"

#include <QCommandLineParser>
#include <QGuiApplication>

#include <cstdio>

namespace {

QString describe() {
    QString text =
        "Changes a game world. Commands run in the order given, on a copy; it takes the world's place when "
        "all"
        " went well.\n\nCommands, and what they write:\n";
    for (const WorldBatch& batch : worldBatches())
        text += QString("  %1 %2\n").arg(QString(batch.name), -14).arg(QString(batch.help));
    return text;
}

/// "import" and what to import are two words, but one command.
QStringList commandsIn(QStringList words) {
    for (qsizetype i = 0; i + 1 < words.size(); ++i) {
        if (words[i] == "import") words[i] += ' ' + words.takeAt(i + 1);
    }
    return words;
}

void say(std::FILE* to, const QString& line) { std::fprintf(to, "%s\n", qPrintable(line)); }

}  // namespace

int main(int argc, char** argv) {
    const QCoreApplication app(argc, argv);
    QCommandLineParser options;
    options.setApplicationDescription(describe());
    options.addPositionalArgument("COMMAND…", "one or more of the above");
    options.addOptions({{"world", "the database to work on", "FILE"},
                        {"from", "address of the old data service, for imports", "URL"},
                        {"package", "works on the game's own worlds too"},
                        {"log", "tells each step"}});
    options.addHelpOption();
    options.process(app);
    const QStringList commands = commandsIn(options.positionalArguments());
    if (commands.isEmpty() || !options.isSet("world")) options.showHelp(1);

    const LogCapture log(options.isSet("log") ? LogCapture::Quiet::no : LogCapture::Quiet::yes);
    try {
        const QString world = options.value("world");
        checkWorld(world, packageFolder(), options.isSet("package"));
        for (const QString& report : runBatches({commands, world, QUrl(options.value("from"))}))
            say(stdout, report);
        return 0;
    } catch (const Failure& failure) {
        if (!options.isSet("log"))
            for (const QString& error : log.errors().mid(0, 10)) say(stderr, error);
        say(stderr, failure.text());
        say(stderr, "The world is as it was.");
        return 1;
    }
}
