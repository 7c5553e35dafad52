/*
 * Measures the processor time that a league service spends on a lobby of 1,000 players. The
 * service runs as a process of its own, and its time is read from /proc, so the work of the
 * players, who live in this process, isn't counted. Each player connects with encryption,
 * registers, and keeps cookie, code and connection for the questions that follow. In each
 * iteration they ask their round one after another.
 */
#include "failure.h"
#include "league_answer.h"
#include "league_file.h"

#include <QCoreApplication>
#include <QEventLoop>
#include <QFile>
#include <QProcess>
#include <QSslConfiguration>
#include <QSslSocket>
#include <QTemporaryDir>

#include <benchmark/benchmark.h>

#include <unistd.h>

namespace {

constexpr int players = 1000;
constexpr double interval = 20;  // s between a lobby's rounds of questions

/// A league service in a process of its own.
class LeagueProcess {
public:
    LeagueProcess() {
        const QString file = folder_.filePath("league.json");
        // Errors appear with the benchmark's own, while the standard output stays readable for the
        // wait below.
        process_.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        // With port 0 the system picks a free one, which is then known from the league file.
        process_.start(QCoreApplication::applicationDirPath() + "/league_service",
                       {"--port", "0", "--folder", folder_.path(), "--file", file, "--new-accounts",
                        QString::number(players), "--connections", QString::number(2 * players)});
        // The file is read only after the service has written its first output.
        if (!process_.waitForReadyRead()) throw Failure("The league doesn't start.");
        league_ = LeagueFile::read(file);
    }
    ~LeagueProcess() {
        process_.kill();
        // The process has to be over before the members are destroyed, as the folder it works in
        // is deleted with them.
        process_.waitForFinished();
    }

    const LeagueFile& file() const { return league_; }
    /// s of processor time so far
    double processorTime() const {
        QFile file("/proc/" + QString::number(process_.processId()) + "/stat");
        if (!file.open(QIODevice::ReadOnly)) throw Failure("The league has ended.");
        // The process name stands in parentheses and may hold spaces, so counting starts behind
        // the last one. The rest begins with a space, which makes fields[0] empty and fields[1]
        // the third field of the line; 12 and 13 are thus the 14th and 15th, user and system time
        // in ticks. At 100 ticks a second, 250 and 50 make 3 s.
        const QList<QByteArray> fields = file.readAll().split(')').last().split(' ');
        return (fields[12].toDouble() + fields[13].toDouble()) / static_cast<double>(sysconf(_SC_CLK_TCK));
    }

private:
    QTemporaryDir folder_;
    QProcess process_;
    LeagueFile league_;
};

/// A player's connection, which stays open.
class LobbyPlayer {
public:
    LobbyPlayer(const LeagueFile& league, int number)
        : name_("p" + QByteArray::number(number)), port_(league.host.section(':', 1).toUShort()) {
        QSslConfiguration keys = QSslConfiguration::defaultConfiguration();
        // The service's certificate is checked against the authority from the league file alone.
        keys.setCaCertificates(QSslCertificate::fromData(league.authority));
        socket_.setSslConfiguration(keys);
        connect();
        const QByteArray answer = ask("RegisterTeam?Mail=" + name_ + "&Pass=" + name_ +
                                      "&type=1&userName=" + name_ + "&teamName=Team&abb=TEA");
        // From "league=abc; Path=/" this keeps "league=abc", which each later request sends back.
        cookie_ = answer.mid(answer.indexOf("league=")).split(';')[0];
        const auto account = LeagueAnswer(answer.mid(answer.indexOf("\r\n\r\n") + 4)).record<LeagueUser>();
        if (!account) throw Failure("No account: " + answer);
        code_ = QByteArray::number(account->UserCode);
    }

    /// What a lobby asks every 20 s
    void askAll() {
        ask("GetServerData?Server=1");
        ask("UserCheck?Mail=" + name_ + "&Pass=" + name_ + "&Type=1");
        ask("ObtainRegisteredRaceData?UserCode=" + code_);
        ask("GetNextRaces?UserCode=" + code_ + "&Debug=0");
        ask("ActualizarEquipacionYSexo?PlayerCode=" + code_ +
            "&Maillot=1&M1=1B2A6B&M2=F2B632&Culotte=0&C1=1B2A6B&C2=F2B632&DBSex=0");
    }

    /// The service hangs up on whoever is silent for a minute. On a busy machine the others' arrival takes
    /// longer.
    QByteArray ask(const QByteArray& request) {
        try {
            return answerTo(request);
        } catch (const Failure&) {
            // Only a closed connection is worth a second try. Cookie and code stay valid for the
            // new one, so the player doesn't register again; if that try fails too, the failure
            // goes to the caller.
            if (socket_.error() != QAbstractSocket::RemoteHostClosedError) throw;
        }
        connect();
        return answerTo(request);
    }

private:
    void connect() {
        socket_.connectToHostEncrypted("localhost", port_);
        if (!socket_.waitForEncrypted()) throw Failure(socket_.errorString());
    }

    QByteArray answerTo(const QByteArray& request) {
        socket_.write("GET /PNX/PNX-Online/Main.svc/" + request +
                      " HTTP/1.1\r\nHost: localhost\r\nCookie: " + cookie_ + "\r\n\r\n");
        QByteArray answer;
        // The connection stays open after an answer, so its end is known only from Content-Length.
        // Until the head is complete this stays -1. If the head's empty line begins at 120 and the
        // body has 30 bytes, the answer is complete at 120 + 4 + 30 = 154.
        qsizetype length = -1;
        while (length < 0 || answer.size() < length) {
            if (!socket_.waitForReadyRead()) throw Failure(socket_.errorString());
            answer += socket_.readAll();
            const qsizetype head = answer.indexOf("\r\n\r\n");
            if (head < 0) continue;
            length =
                head + 4 + answer.mid(answer.indexOf("Content-Length: ") + 16).split('\r')[0].toLongLong();
        }
        return answer;
    }

    QByteArray name_;
    quint16 port_;
    QByteArray cookie_;
    QByteArray code_;
    QSslSocket socket_;
};

/// The time is what the service's processor spends on a round of questions of 1,000 players in the lobby;
/// "core" is the share of one that they take, asking every 20 s.
void thousandPlayersInTheLobby(benchmark::State& state) {
    // Declared before the players, so it is destroyed after them.
    const LeagueProcess league;
    std::vector<std::unique_ptr<LobbyPlayer>> lobby;
    for (int i = 0; i < players; ++i) lobby.push_back(std::make_unique<LobbyPlayer>(league.file(), i));
    const QByteArray machine = lobby[0]->ask("StartMachine?MachineName=MA-1:2:3");
    if (!machine.contains("7777")) throw Failure("No race host: " + machine);
    lobby[0]->ask("GenerateRaces?Code=1&Port=7777&Pass=aB3dE6gH");

    // Covers all that the service has done since its start: 5 s in all would be 5 ms for each
    // player.
    state.counters["msToArrive"] = league.processorTime() * 1000 / players;

    double all = 0;
    for (auto _ : state) {
        const double before = league.processorTime();
        for (const auto& player : lobby) player->askAll();
        const double spent = league.processorTime() - before;
        state.SetIterationTime(spent);
        all += spent;
    }
    // If a round takes 2 s on average, then with one every 20 s this is 0.1.
    state.counters["core"] = all / static_cast<double>(state.iterations()) / interval;
}
BENCHMARK(thousandPlayersInTheLobby)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(3);

}  // namespace
