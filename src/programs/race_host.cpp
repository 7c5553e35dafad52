// Hosts the races of an online league. ./league starts it, and starts it again if it ends.

#include "failure.h"
#include "game_server.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDir>
#include <QTextStream>

namespace {

RaceHostSettings readSettings(const QCoreApplication& application) {
    QCommandLineParser parser;
    parser.setApplicationDescription("A race host of Dossard's online league");
    parser.addHelpOption();
    parser.addPositionalArgument("league", "The file that the league's service has written.");
    parser.addOptions({
        {"clock", "The league's, if it has one of its own.", "START,FACTOR"},
        {"folder", "Where the host keeps its races. Usually beside the league's keys.", "FOLDER"},
        {"players", "How many may connect from one address.", "NUMBER", "20"},
    });
    parser.process(application);
    if (parser.positionalArguments().size() != 1) throw Failure(parser.helpText());

    RaceHostSettings settings{.league = LeagueFile::read(parser.positionalArguments()[0])};
    if (parser.isSet("clock")) settings.clock = LeagueClock(parser.value("clock"));
    settings.folder = parser.isSet("folder") ? parser.value("folder")
                                             : QFileInfo(settings.league.keys).absolutePath() + "/races";
    settings.limits.mostFromOneAddress = parser.value("players").toInt();
    return settings;
}

}  // namespace

int main(int argc, char** argv) {
    const QCoreApplication application(argc, argv);
    try {
        const RaceHostSettings settings = readSettings(application);
        QDir().mkpath(settings.folder);
        QFile::setPermissions(settings.folder, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);
        Web::trust(settings.league.authority);
        const GameServer server(settings);
        QObject::connect(
            &server, &GameServer::failed, &application,
            [](const QString& why) {
                QTextStream(stderr) << why << '\n';
                QCoreApplication::exit(1);
            },
            Qt::QueuedConnection);
        return QCoreApplication::exec();
    } catch (const std::exception& error) {
        QTextStream(stderr) << error.what() << '\n';
        return 1;
    }
}
