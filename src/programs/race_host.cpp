// Hosts the races of an online league. ./league starts it, and starts it again if it ends.

#include "game_server.h"
#include "league_certificate.h"
#include "league_limits.h"
#include "log.h"
#include "own_folder.h"
#include "whole_file.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QTimer>

#include <sys/stat.h>
#include <unistd.h>

namespace {

/// Every caller adds to the log, and nobody looks after the file.
void keepLogShort() {
    constexpr off_t longest = 50'000'000;  // bytes
    struct stat log {};
    // Only a regular file can be cut. If standard error is a terminal or a pipe, S_ISREG is false
    // and nothing happens.
    const bool isFile = fstat(STDERR_FILENO, &log) == 0 && S_ISREG(log.st_mode);
    // The file is emptied altogether, not shortened to its newest lines. At exactly 50,000,000
    // bytes it still stays as it is.
    if (isFile && log.st_size > longest && ftruncate(STDERR_FILENO, 0) != 0) Log::error("The log stays long");
}

RaceHostSettings readSettings(const QCoreApplication& application, QString& portFile) {
    QCommandLineParser parser;
    parser.setApplicationDescription(
        "A race host of Dossard's online league\n\n"
        "./league runs one. Others may run on the same machine, each with a --folder of its own, or on "
        "other\n"
        "ones. Such a machine gets copies of two files, in one folder: league.json, and the league's "
        "keys.pem,\n"
        "by which players know that they may trust it; only the host's user may read that. The service is\n"
        "started before, with --race-hosts and the machine's name. If a host is gone for a minute, another "
        "one\n"
        "takes its races over.\n\n"
        "Players reach a host at port 7777, or the next one that is free: the log tells which. It has to be\n"
        "open to them.");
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
    // showHelp ends the program with code 1, so exactly one positional argument is there when it
    // is read below.
    if (parser.positionalArguments().size() != 1) parser.showHelp(1);

    portFile = parser.value("port-file");
    const QString file = parser.positionalArguments()[0];
    RaceHostSettings settings{.league = LeagueFile::read(file)};
    const QString copy = QFileInfo(file).absolutePath() + "/keys.pem";
    // At the usual place, this machine may have those of a league of its own.
    if (QFile::exists(copy)) settings.league.keys = copy;
    if (parser.isSet("clock")) settings.clock = LeagueClock(parser.value("clock"));
    // This builds on settings.league.keys, so it has to come after the copy has replaced that
    // path. With a copy at /srv/host/keys.pem, the races go to /srv/host/races.
    settings.folder = parser.isSet("folder") ? parser.value("folder")
                                             : QFileInfo(settings.league.keys).absolutePath() + "/races";
    // Whoever loses his connection has two for a while.
    settings.limits.mostFromOneAddress = 2 * readLimit("players", parser.value("players")) + 4;
    return settings;
}

}  // namespace

int main(int argc, char** argv) {
    const QCoreApplication application(argc, argv);
    Log::showTimes();
    try {
        QString portFile;
        const RaceHostSettings settings = readSettings(application, portFile);
        // The result is dropped: the call is there for what it does on the way. If it throws, the
        // catch below ends the program before a folder has been made.
        keysOf(settings.league);  // before anything else
        makeOwnFolder(settings.folder);
        Web::trust(settings.league.authority);
        const GameServer server(settings);
        // Queued, so that the lambda runs from the event loop. A direct call before exec() would
        // have no loop to end, and exit(1) would be lost.
        QObject::connect(
            &server, &GameServer::failed, &application,
            [](const QString& why) {
                Log::error(why);
                QCoreApplication::exit(1);
            },
            Qt::QueuedConnection);
        // The lambda holds portFile by reference. That works because exec() runs inside the same
        // block, so the string outlives every call.
        QObject::connect(&server, &GameServer::opened, &application, [&](int port) {
            if (!portFile.isEmpty()) replaceFile(portFile, QByteArray::number(port));
        });
        // The size is looked at once a minute, first after a full minute, so the log may pass its
        // limit by what a minute adds.
        QTimer minutes;
        QObject::connect(&minutes, &QTimer::timeout, &application, keepLogShort);
        minutes.start(60'000);
        return QCoreApplication::exec();
    } catch (const std::exception& error) {
        Log::error(error.what());
        return 1;
    }
}
