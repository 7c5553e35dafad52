// Rides races of the online league as its players do, over the network, and looks whether all fits together.
//
//     ride_online --players 10 --races 20       a league of its own, on a fast clock
//     ride_online --players 9 --attacked        while somebody attacks their league
//     ride_online --players 10 --join           the league of ./league --players 10 --new-accounts 100
//
// League, race host and players are processes. Some players drop out and come back, send garbage or fall
// silent, and in a league of its own the host is killed now and then. Ends with 1 if anything doesn't fit.

#include "failure.h"
#include "league_attacker.h"
#include "league_file.h"
#include "log.h"
#include "online_player.h"
#include "service_addresses.h"

#include <QCommandLineParser>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QProcess>
#include <QTemporaryDir>
#include <QTextStream>

#include <optional>

#include <sys/prctl.h>
#include <csignal>

namespace {

struct Options {
    int players = 10;
    int races = 20;  ///< of each player
    int factor = 500;
    QString join;     ///< the league's file; empty for a league of its own
    int player = -1;  ///< this process is one of the players
    bool isAttacked = false;
    bool isAttacker = false;  ///< this process is
};

Options readOptions(const QCoreApplication& application) {
    QCommandLineParser parser;
    parser.addHelpOption();
    parser.addOptions({{"players", "How many.", "number", "10"},
                       {"races", "How many each of them rides.", "number", "20"},
                       {"clock", "How many times as fast as real time the league lives.", "factor", "500"},
                       {"join", "Ride in a league that runs."},
                       {"file", "That league's file.", "path", LeagueFile::usualPlace()},
                       {"player", "Be this one of the players.", "number", "-1"},
                       {"attacked", "Somebody attacks the league meanwhile."},
                       {"attacker", "Be that one."}});
    parser.process(application);
    return {.players = parser.value("players").toInt(),
            .races = parser.value("races").toInt(),
            .factor = parser.value("clock").toInt(),
            .join = parser.isSet("join") ? parser.value("file") : QString(),
            .player = parser.value("player").toInt(),
            .isAttacked = parser.isSet("attacked"),
            .isAttacker = parser.isSet("attacker")};
}

QTextStream& out() {
    static QTextStream stream(stdout);
    return stream;
}

/// One player, who tells his parent about each race and each fault in a line.
int play(const Options& options) {
    const LeagueFile league = LeagueFile::read(options.join);
    Web::trust(league.authority);
    const LogCapture quiet;
    // Out of ten, the last four disturb the others.
    const int habit = std::max(0, options.player % 10 - 5);
    const OnlinePlayer player(ServiceAddresses::servicePath(league.host.toUtf8()), options.player,
                              options.races, static_cast<OnlinePlayer::Habit>(habit));
    QObject::connect(&player, &OnlinePlayer::raced,
                     [](int race, const QByteArray& classification, const QString& description) {
                         out() << "race " << race << ' ' << classification << ' ' << description << Qt::endl;
                     });
    QObject::connect(&player, &OnlinePlayer::found,
                     [](const QString& fault) { out() << "fault " << fault << Qt::endl; });
    QObject::connect(&player, &OnlinePlayer::finished, [] { QCoreApplication::exit(0); });
    return QCoreApplication::exec();
}

int attack(const Options& options) {
    const LogCapture quiet;
    const LeagueAttacker attacker(LeagueFile::read(options.join));
    QTimer seconds;
    QObject::connect(&seconds, &QTimer::timeout, [&] { out() << attacker.booty() << Qt::endl; });
    seconds.start(1000);
    return QCoreApplication::exec();
}

/// A program of this build. It ends with this one.
void start(QProcess& process, const QString& program, const QStringList& arguments) {
    process.setChildProcessModifier([] { prctl(PR_SET_PDEATHSIG, SIGTERM); });
    process.start(QCoreApplication::applicationDirPath() + '/' + program, arguments);
}

/// A service and a race host for this run, with a clock that begins on the same day each time.
class OwnLeague {
public:
    explicit OwnLeague(const Options& options) {
        if (options.factor < 2) throw Failure("A league of its own needs a fast clock.");
        const qint64 now = QDateTime::currentMSecsSinceEpoch();
        const qint64 firstDay = QDateTime({2026, 5, 4}, {11, 50}, Qt::UTC).toMSecsSinceEpoch();
        const qint64 zero = now + (now - firstDay) / (options.factor - 1);
        const QString clock = QDateTime::fromMSecsSinceEpoch(zero).toString(Qt::ISODateWithMs) + ',' +
                              QString::number(options.factor);
        const QString players = QString::number(options.players);
        hostsArguments_ = {file(), "--clock", clock, "--players", players};
        service_.setStandardOutputFile(QProcess::nullDevice());
        start(service_, "league_service",
              {"--port", "0", "--folder", folder_.filePath("league"), "--file", file(), "--clock", clock,
               "--players", players, "--new-accounts", QString::number(options.players * options.races),
               "--connections", QString::number(10 * options.players)});
        while (!QFile::exists(file())) {
            service_.waitForFinished(10);
            if (service_.state() == QProcess::NotRunning) throw Failure("The service doesn't start.");
        }
        startHost();
        constexpr int pause = 100;  // ms
        QObject::connect(&host_, &QProcess::finished, &host_,
                         [this] { QTimer::singleShot(pause, &host_, [this] { startHost(); }); });
        // ms that it lives; the more players, and the busier the machine, the longer it takes until all are
        // back
        const qint64 shortest = 7000 + 150 * options.players;
        constexpr int timesItsStart = 30;
        QObject::connect(&host_, &QProcess::readyReadStandardError, &host_, [this, shortest] {
            if (!host_.readAllStandardError().contains("-Generated") || death_.isActive()) return;
            death_.start(static_cast<int>(std::max(shortest, timesItsStart * sinceStart_.elapsed())));
        });
        death_.setSingleShot(true);
        QObject::connect(&death_, &QTimer::timeout, &host_, &QProcess::kill);
    }
    ~OwnLeague() {
        host_.disconnect();
        for (QProcess* process : {&host_, &service_}) {
            process->kill();
            process->waitForFinished();
        }
    }

    QString file() const { return folder_.filePath("league.json"); }

private:
    void startHost() {
        sinceStart_.start();
        start(host_, "race_host", hostsArguments_);
    }

    QTemporaryDir folder_;
    QStringList hostsArguments_;
    QProcess service_, host_;
    QElapsedTimer sinceStart_;
    QTimer death_;  // of the host
};

/// Hears what the players say.
class Referee {
public:
    void hear(const QByteArray& line) {
        const QList<QByteArray> words = line.trimmed().split(' ');
        if (words[0] == "fault") return complain(line.trimmed().mid(6));
        if (words[0] != "race") return;
        const auto known = results_.find(words[1]);
        if (known == results_.end()) {
            results_.insert(words[1], words[2]);
            out() << words.mid(3).join(' ') << Qt::endl;
        } else if (*known != words[2]) {
            complain("The players of race " + words[1] + " hear of different results");
        }
    }
    void complain(const QString& fault) {
        ++faults_;
        out() << "FAULT: " << fault << Qt::endl;
    }
    qsizetype races() const { return results_.size(); }
    int faults() const { return faults_; }

private:
    QHash<QByteArray, QByteArray> results_;  // by race
    int faults_ = 0;
};

int watch(Options options) {
    std::optional<OwnLeague> own;
    if (options.join.isEmpty()) {
        own.emplace(options);
        options.join = own->file();
    }
    Referee referee;
    std::vector<std::unique_ptr<QProcess>> players;
    int riding = options.players;
    for (int number = 0; number < options.players; ++number) {
        QProcess* player = players.emplace_back(std::make_unique<QProcess>()).get();
        QObject::connect(player, &QProcess::readyReadStandardOutput, [&referee, player] {
            while (player->canReadLine()) referee.hear(player->readLine());
        });
        QObject::connect(player, &QProcess::finished, [&referee, &riding, number](int code) {
            if (code != 0) referee.complain(QString("Player %1 has crashed").arg(number));
            if (--riding == 0) QCoreApplication::quit();
        });
        player->setProcessChannelMode(QProcess::ForwardedErrorChannel);
        start(*player, "ride_online",
              {"--player", QString::number(number), "--races", QString::number(options.races), "--join",
               "--file", options.join});
    }
    QProcess attacker;
    if (options.isAttacked) {
        attacker.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        start(attacker, "ride_online", {"--attacker", "--join", "--file", options.join});
    }
    constexpr int longestRace = 3 * 3600;  // s, with the time until it starts
    constexpr int patience = 1200;         // s; busy machines need it
    const int factor = own ? options.factor : 1;
    QTimer::singleShot(std::chrono::seconds(patience + options.races * longestRace / factor), [&] {
        referee.complain(QString("%1 players don't come to an end").arg(riding));
        QCoreApplication::quit();
    });
    QCoreApplication::exec();
    for (const auto& player : players) {
        player->disconnect();
        player->kill();
        player->waitForFinished();
    }
    if (options.isAttacked) {
        if (attacker.state() != QProcess::Running) referee.complain("The attacker has given up");
        attacker.kill();
        attacker.waitForFinished();
        out() << "The attacker got " << attacker.readAllStandardOutput().trimmed().split('\n').last()
              << Qt::endl;
    }
    out() << referee.races() << " races with users, " << referee.faults() << " faults" << Qt::endl;
    return referee.faults() == 0 && referee.races() > 0 ? 0 : 1;
}

}  // namespace

int main(int argc, char** argv) {
    const QCoreApplication application(argc, argv);
    try {
        const Options options = readOptions(application);
        if (options.isAttacker) return attack(options);
        return options.player >= 0 ? play(options) : watch(options);
    } catch (const std::exception& error) {
        QTextStream(stderr) << error.what() << '\n';
        return 1;
    }
}
