// Hosts the races of an online league. ./league starts it, and starts it again if it ends.

#include "failure.h"
#include "game_server.h"
#include "league_limits.h"
#include "log.h"
#include "whole_file.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDir>
#include <QTextStream>

#include <sys/stat.h>
#include <unistd.h>

namespace {

/// Every caller adds to the log, and nobody looks after the file.
void keepLogShort() {
    constexpr off_t longest = 50'000'000;  // bytes
    struct stat log {};
    const bool isFile = fstat(STDERR_FILENO, &log) == 0 && S_ISREG(log.st_mode);
    if (isFile && log.st_size > longest && ftruncate(STDERR_FILENO, 0) != 0) Log::error("The log stays long");
}

RaceHostSettings readSettings(const QCoreApplication& application, QString& portFile) {
    QCommandLineParser parser;
    parser.setApplicationDescription("A race host of Dossard's online league");
    parser.addHelpOption();
    parser.addPositionalArgument("league", "The file that the league's service has written.");
    parser.addOptions({
        {"clock", "The league's, if it has one of its own.", "START,FACTOR"},
        {"folder", "Where the host keeps its races. Usually beside the league's keys.", "FOLDER"},
        {"port-file", "Where to write at which port players come in, once they can.", "FILE"},
        {"players", "How many may ride from one address; the service's number.", "NUMBER",
         QString::number(LeagueLimits().players)},
    });
    parser.process(application);
    if (parser.positionalArguments().size() != 1) throw Failure(parser.helpText());

    portFile = parser.value("port-file");
    RaceHostSettings settings{.league = LeagueFile::read(parser.positionalArguments()[0])};
    if (parser.isSet("clock")) settings.clock = LeagueClock(parser.value("clock"));
    settings.folder = parser.isSet("folder") ? parser.value("folder")
                                             : QFileInfo(settings.league.keys).absolutePath() + "/races";
    // Whoever loses his connection has two for a while.
    settings.limits.mostFromOneAddress = 2 * readLimit("players", parser.value("players")) + 4;
    return settings;
}

}  // namespace

int main(int argc, char** argv) {
    const QCoreApplication application(argc, argv);
    try {
        QString portFile;
        const RaceHostSettings settings = readSettings(application, portFile);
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
        QObject::connect(&server, &GameServer::opened, &application, [&](int port) {
            if (!portFile.isEmpty()) replaceFile(portFile, QByteArray::number(port));
        });
        QTimer minutes;
        QObject::connect(&minutes, &QTimer::timeout, &application, keepLogShort);
        minutes.start(60'000);
        return QCoreApplication::exec();
    } catch (const std::exception& error) {
        QTextStream(stderr) << error.what() << '\n';
        return 1;
    }
}
