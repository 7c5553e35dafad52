/*
 * Hosts races of the league: it registers with the service, opens a port, fetches races and brings
 * the players' connections to them. Three things drive it: the task `StartMachine`, which calls
 * `GenerateRaces` again and again; the timer, whose `follow` hands the seconds of the league's
 * clock to tasks and races; and the sockets, whose messages go to a `Player`. `guests_` owns the
 * players and the races merely point to them, so the races must forget a player before he is
 * erased.
 */
#include "game_server.h"

#include "failure.h"
#include "folder_lock.h"
#include "guard.h"
#include "league_answer.h"
#include "league_certificate.h"
#include "log.h"
#include "player_pass.h"
#include "service_addresses.h"
#include "whole_file.h"

#include <QDir>
#include <QRandomGenerator>

namespace {

constexpr int identifyWithin = 10'000;  // ms
constexpr int lastWords = 100;          // ms between what a player is told and the end of his connection

}  // namespace

// Callers

void GameServer::welcome() {
    while (auto* socket = qobject_cast<QSslSocket*>(door_.nextPendingConnection())) take(socket);
}

void GameServer::take(QSslSocket* socket) {
    const QHostAddress address = socket->peerAddress();
    Guest& guest = guests_.emplace_back();
    guest.wire = std::make_unique<RaceWire>(socket, limitsOfPlayers);
    // A `Guest` moves when the vector grows or shrinks, but its wire and player stay where they
    // are on the heap. So the handlers below capture these two pointers and not `guest`.
    RaceWire* wire = guest.wire.get();
    guest.player =
        std::make_unique<Player>(*this, [wire](const QByteArray& message) { wire->send(message); });
    Player* player = guest.player.get();
    player->address = address;
    Log::write("Connected");
    connect(wire, &RaceWire::received, this, [wire, player](const QByteArray& message) {
        if (!player->receive(message)) wire->end();
    });
    // The wire is the timer's context: once it is deleted, this no longer fires. A `UserCode` that
    // is still 0 means that he hasn't said who he is.
    QTimer::singleShot(identifyWithin, wire, [wire, player] {
        if (player->UserCode == 0) wire->end();
    });
    connect(wire, &RaceWire::ended, this, [this, wire, player] {
        // Before the player is destroyed below, since races keep plain pointers to him.
        for (const auto& race : races_) race->forget(*player);
        const auto gone = guestOf(*player);
        if (gone == guests_.end()) return;
        // The wire is in the middle of emitting this signal, so it mustn't be deleted here; the
        // event loop does it later. The player goes at once, with the guest.
        gone->wire.release()->deleteLater();
        guests_.erase(gone);
    });
}

std::vector<GameServer::Guest>::iterator GameServer::guestOf(const Player& player) {
    return std::ranges::find(guests_, &player, [](const Guest& guest) { return guest.player.get(); });
}

void GameServer::identify(Player& player, int Code, const QByteArray& password) {
    Log::write(QString("Received ID %1").arg(player.UserCode));
    const auto race = std::ranges::find(races_, Code, &OnlineRace::Code);
    // A player's password is computed from `Pass` and his code, so none has to be stored. They
    // stay valid after a restart because `remember` brings `Pass` back.
    if (password != passOfPlayer(Pass, player.UserCode).toUtf8()) {
        Log::error("Wrong password");
        player.RpcKick(RaceKick::notRegistered);
        dismiss(player);
    } else if (race == races_.end() || (*race)->RaceCode() != player.RaceCode ||
               (*race)->StageCode() != player.StageCode) {
        Log::error("Can`t link to race... Kick!");
        player.RpcKick(RaceKick::noSuchRace);
        dismiss(player);
    } else {
        (*race)->admit(player);
    }
}

void GameServer::dismiss(const Player& player) {
    const auto guest = guestOf(player);
    // He may have gone already. If he goes during the wait, the timer falls away with his wire.
    if (guest != guests_.end()) QTimer::singleShot(lastWords, guest->wire.get(), &RaceWire::end);
}

// Races

GameServer::GameServer(const RaceHostSettings& settings)
    : settings_(settings),
      surroundings_{
          .mainPath = ServiceAddresses::servicePath(settings.league.host.toUtf8()),
          .folder = settings.folder,
          .now = [this] { return settings_.clock.seconds(); },
          .closesAfter = raceClosesAfter(settings.clock),
          .fetch = [this](const QString& address) { return web_.get(QUrl(address)); },
          .dismiss = [this](const Player& player) { dismiss(player); },
      },
      lock_(settings.folder + "/lock"),
      door_(keysOf(settings.league), settings.limits),
      followed_(settings.clock.seconds()) {
    // Comes before anything in the folder is read or written: two hosts in one folder would share
    // their name, password and race files.
    if (!takeFolder(lock_)) {
        throw Failure((lock_.error() == QLockFile::LockFailedError ? "Another race host keeps its races in "
                                                                   : "Nothing can be written in ") +
                      settings.folder);
    }
    remember();
    connect(&door_, &QTcpServer::pendingConnectionAvailable, this, &GameServer::welcome);
    connect(&timer_, &QTimer::timeout, this, &GameServer::follow);
    // At factor 1 the 1000 ms are cut to 250, so a new second is noticed soon after it begins.
    // Factor 10 gives 100 ms. Factor 100 would give 10 ms and is raised to 20; `follow` then runs
    // several seconds in one call.
    timer_.start(std::clamp(1000 / settings_.clock.factor(), 20, 250));
    Log::write("-Reading server info from " + surroundings_.mainPath);
    tasks_.run(StartMachine());
}

// Members are destroyed in reverse order of declaration, so `races_` goes before `guests_`. It has
// to: the destructor of a race still writes to its players and calls `dismiss`.
GameServer::~GameServer() = default;

QString GameServer::GenerateString(int size) {
    static const QString Alphabet = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";
    QString text;
    for (int i = 0; i < size; ++i) {
        // `bounded` excludes its upper limit, so the index runs from 0 to 61. The system's
        // generator can't be predicted from earlier output, which a password needs.
        text += Alphabet[QRandomGenerator::system()->bounded(static_cast<int>(Alphabet.size()))];
    }
    return text;
}

/// A host that starts again is the same one to the service and to its players.
void GameServer::remember() {
    constexpr int passwordLength = 22;  // players see what is made from it, and may try all shorter ones
    const QString path = settings_.folder + "/machine";
    QFile known(path);
    if (known.open(QIODevice::ReadOnly)) {
        const QStringList words = QString::fromUtf8(known.readAll()).split(' ');
        MachineID = words.value(0);
        Pass = words.value(1);
        // `value` gives an empty string for a word that isn't there, so an empty or cut-off file
        // fails this test and gets replaced by a new identity.
        if (Pass.size() == passwordLength) return;
    }
    const QTime now = settings_.clock.now().time();
    // At 09:05:30 this gives "MA-9:5:30". It holds no space, so the space in the file can separate
    // it from the password.
    MachineID = QString("MA-%1:%2:%3").arg(now.hour()).arg(now.minute()).arg(now.second());
    Pass = GenerateString(passwordLength);
    replaceFile(path, (MachineID + ' ' + Pass).toUtf8(), FileReaders::owner);
}

Task GameServer::StartMachine() {
    Log::write("-Starting Machine");
    const QString address =
        surroundings_.mainPath + "StartMachine?MachineName=" + MachineID + "&Pass=" + Pass;
    std::shared_ptr<WebRequest> request;
    // A service that was killed together with this host is back in a moment.
    const int longestPause = hostsAskEvery(settings_.clock);  // s; who is silent for longer loses his races
    int pause = 0;
    for (;;) {
        request = surroundings_.fetch(address);
        co_await answer(request);
        if (request->succeeded()) break;
        Log::error("The league's service can't be reached: " + request->error);
        co_await ::seconds(pause);
        // The pauses are 0, 1, 3, 7, 15 s and so on, up to `longestPause`.
        pause = std::min(2 * pause + 1, longestPause);
    }
    const LeagueAnswer answered(request->body);
    const auto machine = answered.record<RaceMachine>();
    // Without a usable port this task ends, and with it the asking for races. A port of 0 or
    // 70,000 counts as no machine.
    if (!machine || machine->Port < 1 || machine->Port > 65'535) {
        emit failed(answered.is("NF") ? "-Machine not found and inserted"
                                      : "-DATA ERROR: the league's service knows no race host here. Start it"
                                        " with --race-hosts and this machine's name.");
        co_return;
    }
    Log::write(QString("-MACHINE  %1 STARTED : Code: %2 Port: %3")
                   .arg(MachineID)
                   .arg(machine->Code)
                   .arg(machine->Port));
    // This may be a higher port than the service named; `GenerateRaces` reports the real one. 0
    // means that `open` has already emitted `failed`, and the loop below is skipped.
    const int port = open(machine->Port);
    Log::write("-Generating Races");
    pause = 0;
    while (port > 0) {
        // Cleared before each round, because `GenerateRaces` returns early in several cases and
        // sets it at its end.
        hasRaces_ = false;
        co_await GenerateRaces(machine->Code, port);
        // After a round with races the next question comes `longestPause` later. Otherwise the
        // pauses grow from 0 as above, so that new races are found soon after the old ones ran
        // out.
        co_await ::seconds(hasRaces_ ? longestPause : pause);
        pause = hasRaces_ ? 0 : std::min(2 * pause + 1, longestPause);
    }
}

/// Gives those of this host that aren't closed yet, and new ones. The log tells only what is new.
Task GameServer::GenerateRaces(int code, int Port) {
    const auto request = surroundings_.fetch(QString("%1GenerateRaces?Code=%2&Port=%3&Pass=%4&Every=%5")
                                                 .arg(surroundings_.mainPath)
                                                 .arg(code)
                                                 .arg(Port)
                                                 .arg(Pass)
                                                 .arg(hostsAskEvery(settings_.clock)));
    co_await answer(request);
    if (!request->succeeded()) {
        Log::error("The league's service gives no races: " + request->error);
        co_return;
    }
    const LeagueAnswer answered(request->body);
    if (answered.is("NR")) {
        keepOnly({});
        // The first such answer in a row is logged and followed by the question for the next race;
        // repeated ones end here. A list with races resets the flag.
        if (std::exchange(isIdle_, true)) co_return;
        Log::write("-NOT RACES");
        co_await GetNextRace();
        co_return;
    }
    if (answered.is("NF") || answered.is("M-1")) {
        emit failed(answered.is("NF") ? "-NOT FOUND" : "-MACHINE ERROR");
        co_return;
    }
    const QList<LeagueRace> races = answered.list<LeagueRace>("races").value_or(QList<LeagueRace>());
    // An answer without a readable list says nothing about the known races, so they stay, unlike
    // after "NR".
    if (races.isEmpty()) co_return;
    isIdle_ = false;
    keepOnly(races);
    // Counted after `keepOnly`, or a lost race could hide a new one in the comparison below.
    const auto known = races_.size();
    for (const LeagueRace& race : races) {
        // A race that is known, be it from an earlier answer or from its file, keeps its state and
        // has just its countdown corrected.
        const auto it = std::ranges::find(races_, race.Code, &OnlineRace::Code);
        if (it != races_.end()) {
            (*it)->setTimeLeft(race.TimeLeft);
            continue;
        }
        Log::write(QString("-Creating race %1-%2").arg(race.RaceCode).arg(race.StageCode));
        races_.push_back(std::make_unique<OnlineRace>(race, surroundings_));
    }
    if (races_.size() > known || !isOpen_) Log::write(QString("-Generated %1 races").arg(races.size()));
    hasRaces_ = true;
    // Ends the pause that `open` began: from here on `identify` can find a race for those who
    // come.
    door_.resumeAccepting();
    if (!std::exchange(isOpen_, true)) emit opened(Port);
}

/// Races that this host hasn't begun, and that the service doesn't name any more, have another host or are
/// off: it didn't hear of this one for too long. Their players are let go, and find out by themselves.
void GameServer::keepOnly(const QList<LeagueRace>& races) {
    // Erasing runs the destructor of the race, which clears `myRace` of its players and dismisses
    // them.
    std::erase_if(races_, [&](const auto& race) {
        const bool isLost =
            race->isOpen() && std::ranges::find(races, race->Code(), &LeagueRace::Code) == races.end();
        if (isLost) Log::write(QString("-Lost race %1-%2").arg(race->RaceCode()).arg(race->StageCode()));
        return isLost;
    });
}

/// Tells which race another host has next.
Task GameServer::GetNextRace() {
    Log::write("-Get Race ");
    const auto request = surroundings_.fetch(surroundings_.mainPath + "GetRace");
    co_await answer(request);
    const LeagueAnswer answered(request->body);
    const auto race = answered.record<LeagueRace>();
    if (race) {
        Log::write(QString("-FOUND RACE : Code: %1 Race: %2 Stage : %3")
                       .arg(race->Code)
                       .arg(race->RaceCode)
                       .arg(race->StageCode));
    } else {
        Log::write(answered.is("NF") ? "-NOT FOUND" : "-DATA ERROR");
    }
}

/// Lets players in, at this port or the next one that is free, and takes up what was ridden when this host
/// ended.
int GameServer::open(int port) {
    constexpr int attempts = 100;
    // If the service is named as localhost, with or without a port behind it, the host listens on
    // the loopback address alone.
    const bool isForThisMachine = settings_.league.host.section(':', 0, 0) == "localhost";
    const QHostAddress address(isForThisMachine ? QHostAddress::LocalHost : QHostAddress::Any);
    // For port 7000 the last try is 7100, for 65,500 it is 65,535. Errors other than a port in use
    // end the search at once.
    const int last = std::min(port + attempts, 65'535);
    while (!door_.listen(address, static_cast<quint16>(port))) {
        if (door_.serverError() == QAbstractSocket::AddressInUseError && port < last) {
            ++port;
            continue;
        }
        emit failed(QString("Port %1: %2").arg(port).arg(door_.errorString()));
        return 0;
    }
    door_.pauseAccepting();  // until it is known for which races players can come
    // This comes before the first `GenerateRaces`, which then finds these races by their `Code`
    // instead of creating them a second time.
    const QDir folder(settings_.folder);
    for (const QString& name : folder.entryList({"*.race"}, QDir::Files)) {
        guarded([&] { return "Taking up " + name; },
                [&] {
                    const auto race = RaceFile::read(folder.filePath(name));
                    if (race) races_.push_back(std::make_unique<OnlineRace>(*race, surroundings_));
                });
    }
    Log::write(QString("-Server Started in %1").arg(port));
    return port;
}

void GameServer::follow() {
    constexpr int longestStall = 5;  // s; what this machine sleeps longer, the races sleep too
    const qint64 now = settings_.clock.seconds();
    // `followed_` moves even if the clock was set back, so counting goes on from the new time
    // instead of standing still until the old one is reached.
    const qint64 passed = now - std::exchange(followed_, now);
    if (passed <= 0) return;
    const auto guardedly = [](OnlineRace& race, void (OnlineRace::*work)()) {
        guarded([&] { return QString("Race %1-%2").arg(race.RaceCode()).arg(race.StageCode()); },
                [&] { (race.*work)(); });
    };
    // After a sleep of 60 s at factor 1, five seconds are run and the others dropped. At factor 10
    // up to 50 are run, which are again 5 s of real time.
    for (qint64 left = std::min<qint64>(passed, longestStall * settings_.clock.factor()); left > 0; --left) {
        // Tasks can add and drop races, so they get their second before the loop over `races_` and
        // not within it.
        tasks_.second();
        for (const auto& race : races_) guardedly(*race, &OnlineRace::second);
    }
    // Once a call, after its last second: players get the newest state instead of one for each
    // second that is made up for.
    for (const auto& race : races_) guardedly(*race, &OnlineRace::publish);
    // A race can't delete itself from within its own `second`; it sets a flag, and is erased here
    // when no loop uses it.
    std::erase_if(races_, [](const auto& race) { return race->isClosed(); });
}
