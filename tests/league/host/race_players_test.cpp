// Players and their race host, over the network.

#include "game_server.h"
#include "league_certificate.h"
#include "league_races.h"
#include "log.h"
#include "patience.h"
#include "race_link.h"
#include "service/busy_tables.h"
#include "service/league_case.h"

#include <QEventLoop>
#include <QTimer>

namespace {

// Counts what the host says, so that tests can wait for it and also see that it came only once. A
// kick of -1 means that there was none.
struct Watcher : RaceListener {
    void InitializeFromServer() override { ++welcomes; }
    void SpecialReceived(int, int) override { ++specials; }
    void ClasReceived(const QByteArray& Clas, const QByteArray&, int, int) override { result = Clas; }
    void KickMe(int reason) override { kick = reason; }
    void ConnectionChanged(bool) override {}

    int welcomes = 0;
    int specials = 0;
    int kick = -1;
    QByteArray result;
};

/// A player at his screen.
struct Rider : Watcher {
    explicit Rider(const LeagueSeat& seat) : link(std::make_unique<RaceLink>(seat, *this)) {}

    /// What the host says about a rider.
    int field(int rider, int number) const {
        // Records are split at '!' and their fields at '-', with the rider's code first: in
        // "101-7-2500!102-7-2400", field(101, 2) is 2500. An unknown rider gives -1, a field that
        // his record lacks gives 0.
        for (const QByteArray& record : link->race().raceString.split('!')) {
            const QList<QByteArray> fields = record.split('-');
            if (fields[0].toInt() == rider) return fields.value(number).toInt();
        }
        return -1;
    }

    std::unique_ptr<RaceLink> link;
};
constexpr int highestEffort = 11;  // field of a rider

class RacePlayers : public LeagueCase {
protected:
    void SetUp() override {
        LeagueCase::SetUp();
        // The authority has to be known before the first encrypted connection, else the
        // certificate would be refused.
        Web::trust(service_->file().authority);
        startRaceHost();
        ASSERT_TRUE(waitFor([this] { return !openRaces().isEmpty(); }));
        // A road race that leaves time to join
        const QList<HostedRace> open = openRaces();
        // The league's clock runs in milliseconds and a race's start is in seconds, hence the
        // division. Half an hour is left because each turn of waitFor costs a second of it. Stage
        // codes count from 1, positions in the profiles from 0.
        race_ = *std::ranges::find_if(open, [this](const HostedRace& race) {
            const QString profiles =
                service_->league().worlds.of(race.division).race(race.raceCode).StageProfiles;
            return race.division == 1 && race.start > now_ / 1000 + 1800 &&
                   profiles[race.stageCode - 1] != '5';
        });
        QSslSocket first;
        first.connectToHostEncrypted("localhost", static_cast<quint16>(race_.port));
        // An encrypted connection shows that the host takes callers before the players are given
        // their places.
        ASSERT_TRUE(waitFor([&] { return first.isEncrypted(); }));
        for (const char* name : {"u1", "u2"}) {
            users_.append(newUser(name));
            join(publicRecord(service_->league(), race_), users_.last());
        }
    }
    void startRaceHost() {
        // The old host has to be gone before the new one is made, as both use the same folder.
        // What the old one kept there is what the new one goes on from, so a second call stands
        // for a host that was killed and started again.
        host_.reset();
        host_ = std::make_unique<GameServer>(
            RaceHostSettings{.league = service_->file(),
                             .clock = LeagueClock([this] { return now_; }),
                             .folder = folder_.path(),
                             .limits = {.mostCallers = 60, .mostFromOneAddress = 6}});
    }
    QList<HostedRace> openRaces() { return readRaces(service_->league(), "WHERE Status = 0 ORDER BY Start"); }
    LeagueSeat seatOf(int user) {
        return *read("ObtainRegisteredRaceData?UserCode=" + QString::number(user), user).record<LeagueSeat>();
    }
    QList<int> ridersOfUser(int user) {
        QList<int> codes;
        for (const LeagueRider& rider : ridersOf(service_->league(), race_)) {
            if (rider.TeamCode == user) codes.append(rider.RiderCode);
        }
        return codes;
    }
    // The league's time moves first, then the host catches up with it. Time in these tests passes
    // only through such turns, or where now_ is set.
    void liveOn() {
        pass(1);
        host_->follow();
    }
    /// For what goes over the network: the league has a second in each turn.
    template <class Condition>
    bool waitFor(Condition&& isReached) {
        // The turn comes before the check, so a condition is judged after the host has followed.
        // Waiting therefore uses up race time: fifty checks are fifty seconds of the league.
        return eventually([&] {
            liveOn();
            return isReached();
        });
    }
    /// The seconds before are left out: a host that says thousands of things at once is hung up on.
    bool comeToStart(const Rider& rider) {
        // One second before the start, in milliseconds; the first turn of the wait below then
        // reaches it.
        now_ = race_.start * 1000 - 1000;
        return waitFor([&] { return rider.link->race().raceStatus == PublishedRace::running; });
    }
    /// As fast as this machine can.
    template <class Condition>
    bool rideUntil(Condition&& isReached) {
        constexpr int longestRace = 7000;  // s
        // The limit ends a race that never reaches the condition. Waiting 0 ms handles the network
        // events that are due without slowing the ride.
        for (int second = 0; second < longestRace && !isReached(); ++second) {
            liveOn();
            QTest::qWait(0);
        }
        // Asked once more, because the last turn may have been the one that reached it.
        return isReached();
    }

    LogCapture quiet_;
    std::unique_ptr<GameServer> host_;
    HostedRace race_;
    QList<int> users_;
};

TEST_P(RacePlayers, SeeTheirRaceCommandTheirRidersAndGetTheResult) {
    // Taken before the race and used again after its end: the seat must still be good then.
    const LeagueSeat seat = seatOf(users_[1]);
    Rider first(seatOf(users_[0]));
    Rider second(seat);
    // Each is welcomed once. Two welcomes for one of them would also make 2, but the steps below
    // need both to be there.
    ASSERT_TRUE(waitFor([&] { return first.welcomes + second.welcomes == 2; }));
    EXPECT_EQ(first.link->race().raceStatus, PublishedRace::waiting);
    EXPECT_GT(first.link->race().CountDown, 0);
    EXPECT_EQ(first.link->race().raceString, "");
    ASSERT_TRUE(comeToStart(first));
    // Separators stand only between riders, so 160 riders have 159 of them.
    EXPECT_EQ(first.link->race().raceString.count('!') + 1, 160);
    // For users 101 and 102 this is "101-10-1!102-10-1". The last figure is 1 while the player is
    // connected and turns to 0 when he leaves, which is what the test waits for further down.
    EXPECT_EQ(first.link->race().playerString,
              QString("%1-10-1!%2-10-1").arg(users_[0]).arg(users_[1]).toUtf8());

    const int own = ridersOfUser(users_[0])[0];
    const int other = ridersOfUser(users_[1])[0];
    // Of the three orders, the first is for his own rider. The second names the sender truly but a
    // foreign rider, the third also claims to come from that rider's own user. A host that
    // believed the user named in the message would obey the third.
    first.link->player().CmdChangeMax(users_[0], own, 80);
    first.link->player().CmdChangeMax(users_[0], other, 80);
    first.link->player().CmdChangeMax(users_[1], other, 80);
    ASSERT_TRUE(waitFor([&] { return first.field(own, highestEffort) == 80; }));
    EXPECT_EQ(first.field(other, highestEffort), 100) << "nobody commands another team";

    // Whoever comes back is at home at once, even if he misses the finish.
    second.link.reset();
    // The second player is last in the string, so its end tells that the host has noticed his
    // absence.
    ASSERT_TRUE(waitFor([&] { return first.link->race().playerString.endsWith("-0"); }));
    ASSERT_TRUE(rideUntil([&] { return !first.result.isEmpty(); }));
    EXPECT_GT(first.specials, 0);
    EXPECT_EQ(first.link->race().raceStatus, PublishedRace::finished);
    // A new screen with nothing on it: it has to get the same result as the one that saw the
    // finish, though the race is over when it connects.
    Rider again(seat);
    ASSERT_TRUE(waitFor([&] { return !again.result.isEmpty(); }));
    EXPECT_EQ(again.result, first.result);
}

TEST_P(RacePlayers, StayWhenTheHostIsKilled) {
    Rider player(seatOf(users_[0]));
    const int own = ridersOfUser(users_[0])[0];
    ASSERT_TRUE(comeToStart(player));
    // An order given before the host goes, so that its survival can be seen afterwards.
    player.link->player().CmdChangeMax(users_[0], own, 70);
    ASSERT_TRUE(rideUntil([&] { return player.field(own, 2) > 10'000; }));
    // Noted so that the race after the restart can be compared with it: had it begun anew, he
    // would be back near 0.
    const int metres = player.field(own, 2);
    startRaceHost();
    // The break has to be seen first. Without this wait the next one could be met by the old
    // connection and would prove nothing.
    ASSERT_TRUE(waitFor([&] { return !player.link->isConnected(); }));
    ASSERT_TRUE(waitFor([&] { return player.link->isConnected() && player.field(own, 2) > metres; }));
    EXPECT_EQ(player.field(own, highestEffort), 70);
    EXPECT_EQ(player.welcomes, 1) << "his screen just goes on";
}

/// Pages that let the game go on while they work delay whatever is to be deleted. The connection that has
/// ended is in nobody's hands then.
TEST_P(RacePlayers, ComeBackFromAPageThatIsBusyWhenTheHostIsKilled) {
    // Stays inside the call that reports the break and runs an event loop of its own there. Qt
    // puts off deleteLater() until control is back in the outer loop, so the old connection still
    // exists all that time. The test's own turns stand still too, as they run in the same thread.
    struct BusyRider : Rider {
        using Rider::Rider;
        void ConnectionChanged(bool isConnected) override {
            // Only the break keeps him busy; the new connection is taken up at once.
            if (isConnected) return;
            constexpr int longerThanAnyConnectionTakes = 10'500;  // ms
            QEventLoop work;
            QTimer::singleShot(longerThanAnyConnectionTakes, &work, &QEventLoop::quit);
            work.exec();
        }
    } player(seatOf(users_[0]));
    ASSERT_TRUE(waitFor([&] { return player.welcomes == 1; }));
    startRaceHost();
    ASSERT_TRUE(waitFor([&] { return !player.link->isConnected(); }));
    // The wait above ends only after the busy page has returned, so the log would show an attempt
    // made in the meantime.
    EXPECT_FALSE(quiet_.contains("can't be reached")) << "nobody has tried it yet";
    EXPECT_TRUE(waitFor([&] { return player.link->isConnected(); }));
}

TEST_P(RacePlayers, GetInOnlyWithASeatAndOnlyOnce) {
    const LeagueSeat seat = seatOf(users_[0]);
    // Each case puts one value into a seat that is otherwise right, together with a password. The
    // fourth leaves the user as he was and spoils only the password; the last has a good password,
    // but that of another user.
    const struct {
        int LeagueSeat::*field;
        int value;
        QString password;
        int reason;
    } cases[] = {{&LeagueSeat::UserCode, 999, seat.Pass, RaceKick::notRegistered},
                 {&LeagueSeat::Code, 999, seat.Pass, RaceKick::noSuchRace},
                 {&LeagueSeat::StageCode, 99, seat.Pass, RaceKick::noSuchRace},
                 {&LeagueSeat::UserCode, users_[0], seat.Pass + '!', RaceKick::notRegistered},
                 {&LeagueSeat::UserCode, users_[1], seat.Pass, RaceKick::notRegistered}};
    for (const auto& [field, value, password, reason] : cases) {
        LeagueSeat wrong = seat;
        wrong.*field = value;
        wrong.Pass = password;
        Rider stranger(wrong);
        EXPECT_TRUE(waitFor([&] { return stranger.kick == reason; })) << value;
        EXPECT_EQ(stranger.welcomes, 0);
    }
    Rider player(seat);
    ASSERT_TRUE(waitFor([&] { return player.welcomes == 1; }));
    // From the same address the newcomer wins: he is welcomed and the earlier connection is told
    // to go. From another address it is the other way round, as the next test shows.
    Rider again(seat);
    ASSERT_TRUE(waitFor([&] { return again.welcomes == 1; }));
    EXPECT_TRUE(waitFor([&] { return player.kick == RaceKick::connectedElsewhere; }));
}

/// Whoever has learnt a player's password doesn't get his riders while he is there.
TEST_P(RacePlayers, AreNotPushedOutFromElsewhere) {
    const LeagueSeat seat = seatOf(users_[0]);
    const Rider player(seat);
    ASSERT_TRUE(waitFor([&] { return player.welcomes == 1; }));
    Watcher thief;
    auto* socket = new QSslSocket;
    socket->bind(QHostAddress("127.0.0.2"));
    socket->connectToHostEncrypted("localhost", static_cast<quint16>(seat.Port));
    ASSERT_TRUE(waitFor([&] { return socket->isEncrypted(); }));
    // The link is put together by hand from a wire and a player, because the socket needs its own
    // sender address.
    RaceWire wire(socket, limitsOfHosts);
    Player there(static_cast<RaceListener&>(thief), [&](const QByteArray& said) { wire.send(said); });
    QObject::connect(&wire, &RaceWire::received, &wire,
                     [&](const QByteArray& message) { there.receive(message); });
    // Asks for the seat only after the answers have somewhere to go. The password is right, so
    // only the address speaks against him.
    there.OnStartLocalPlayer(seat);
    EXPECT_TRUE(waitFor([&] { return thief.kick == RaceKick::connectedElsewhere; }));
    EXPECT_EQ(thief.welcomes, 0);
    EXPECT_EQ(player.kick, -1);
}

TEST_P(RacePlayers, AreHungUpOnForWhatNobodySays) {
    const LeagueSeat seat = seatOf(users_[0]);
    // A message is its length in four bytes, highest first, and then its content. One byte is
    // enough for these short ones: message("\x63") gives 00 00 00 01 63.
    const auto message = [](const QByteArray& content) {
        return QByteArray(3, 0) + static_cast<char>(content.size()) + content;
    };
    const QByteArray sent[] = {
        "GET / HTTP/1.1\r\n\r\n",
        QByteArray("\x00\x00\x03\xe9", 4),                  // 1001 bytes are to come
        message("\x63"),                                    // unknown
        message("\x07"),                                    // an attack without a rider
        message(QByteArray("\x07", 1) + QByteArray(9, 1)),  // one byte too many
        message(QByteArray("\x06", 1) + QByteArray(16, 1) + "\x7f\xff\xff\xff password"),
        message(QByteArray(1, '\0')),  // only the host says this
        QByteArray(4 * 600, '\0'),     // too much, even of nothing
    };
    // Each gets a connection of its own, which is gone again at the end of its turn; so these
    // don't add up to the limit for one address.
    for (const QByteArray& words : sent) {
        QSslSocket socket;
        socket.connectToHostEncrypted(seat.IP, static_cast<quint16>(seat.Port));
        ASSERT_TRUE(waitFor([&] { return socket.isEncrypted(); })) << socket.errorString().toStdString();
        socket.write(words);
        EXPECT_TRUE(waitFor([&] { return socket.state() == QAbstractSocket::UnconnectedState; }))
            << words.toHex().constData();
    }
    std::vector<std::unique_ptr<QSslSocket>> crowd(10);
    for (auto& socket : crowd) {
        socket = std::make_unique<QSslSocket>();
        socket->connectToHostEncrypted(seat.IP, static_cast<quint16>(seat.Port));
    }
    const auto count = [&](auto isSo) {
        return std::ranges::count_if(crowd, [&](const auto& socket) { return isSo(*socket); });
    };
    const auto areIn = [&] { return count([](const QSslSocket& socket) { return socket.isEncrypted(); }); };
    const auto areOut = [&] {
        return count([](const QSslSocket& socket) { return socket.state() == QSslSocket::UnconnectedState; });
    };
    // Counts only once all ten are settled, either let in or hung up on; before that, few
    // encrypted ones could just mean slow ones.
    EXPECT_TRUE(waitFor([&] { return areIn() + areOut() == std::ssize(crowd); }));
    EXPECT_GT(areIn(), 0);
    EXPECT_LE(areIn(), 6) << "no more may call from one address";
}

TEST_P(RacePlayers, NoticeWhenTheOtherSideFallsSilent) {
    auto* socket = new QSslSocket;
    const LeagueSeat seat = seatOf(users_[0]);
    socket->connectToHostEncrypted(seat.IP, static_cast<quint16>(seat.Port));
    ASSERT_TRUE(waitFor([&] { return socket->isEncrypted(); }));
    // The shortest silence is chosen here so that a sleep of 600 ms goes beyond it.
    RaceWire wire(socket, {.longestMessage = 1000, .mostMessages = 10, .longestSilence = 400});
    bool hasEnded = false;
    QObject::connect(&wire, &RaceWire::ended, &wire, [&] { hasEnded = true; });
    // Blocks the whole thread, event loop included. When it wakes, more than 400 ms have passed
    // without a word, but whatever came meanwhile is still unread. The two turns let the wire's
    // timer and the socket catch up, and the wire must not blame the other side.
    QThread::msleep(600);
    for (int turn = 0; turn < 2; ++turn) QTest::qWait(0);
    EXPECT_FALSE(hasEnded) << "it was this side that slept";
    // Now the loop keeps running while the other side says nothing, so the silence counts.
    EXPECT_TRUE(waitFor([&] { return hasEnded; }));
}

// Else what is sent to them would fill the host's memory.
TEST_P(RacePlayers, AreHungUpOnIfTheyDontTakeWhatTheyAreSent) {
    // The test plays the host's side itself, to hold the wire that sends.
    QSslServer server;
    server.setSslConfiguration(keysOf(service_->file()));
    ASSERT_TRUE(server.listen(QHostAddress::LocalHost));
    QSslSocket player;
    // A socket with a full read buffer stops taking data from the system. The system's buffers
    // fill up next, and then what is sent piles up in the wire.
    player.setReadBufferSize(1);
    player.connectToHostEncrypted("localhost", server.serverPort());
    ASSERT_TRUE(waitFor([&] { return server.hasPendingConnections(); }));
    RaceWire wire(qobject_cast<QSslSocket*>(server.nextPendingConnection()), limitsOfPlayers);
    bool hasEnded = false;
    QObject::connect(&wire, &RaceWire::ended, &wire, [&] { hasEnded = true; });
    const QByteArray state(100'000, 'x');
    // At most 300 times 100,000 bytes, 30 MB, may be sent before the wire has to give up. The
    // short wait lets the socket write and the end be reported.
    for (int sent = 0; sent < 300 && !hasEnded; ++sent) {
        wire.send(state);
        QTest::qWait(1);
    }
    EXPECT_TRUE(hasEnded);
}

TEST_P(RacePlayers, FindTheirRaceAlthoughItsHostStartedWhileTheTablesWereBusy) {
    auto busy = std::make_unique<BusyTables>(folder_);
    startRaceHost();
    bool hasFailed = false;
    QObject::connect(host_.get(), &GameServer::failed, host_.get(), [&] { hasFailed = true; });
    const auto refusals = [this] { return quiet_.errors().filter("Service Unavailable").size(); };
    // The tables are freed only after the host has met a refusal, else it might never have noticed
    // that they were busy.
    ASSERT_TRUE(waitFor([&] { return refusals() > 0; })) << "the service says that it can't";
    busy.reset();
    // The seat is read from the same tables, so this has to come after they are free.
    Rider player(seatOf(users_[0]));
    EXPECT_TRUE(waitFor([&] { return player.welcomes == 1; }));
    EXPECT_FALSE(hasFailed);
}

// From one address come no more than six; these come from many.
TEST_P(RacePlayers, GetInHoweverManyOthersHoldTheDoor) {
    const LeagueSeat seat = seatOf(users_[0]);
    // Twice as many as the 60 callers the host takes in all, so they could fill every place.
    std::vector<std::unique_ptr<QSslSocket>> crowd(120);
    for (std::size_t i = 0; i < crowd.size(); ++i) {
        crowd[i] = std::make_unique<QSslSocket>();
        crowd[i]->bind(QHostAddress(QString("127.0.1.%1").arg(i / 6 + 1)));
        crowd[i]->connectToHost("localhost", static_cast<quint16>(seat.Port));  // and never say a word
    }
    // Called after the whole crowd: he gets in only if the host doesn't let silent callers keep
    // the places.
    Rider player(seat);
    EXPECT_TRUE(waitFor([&] { return player.welcomes == 1; }));
}

// A test added above runs once, on these tables.
INSTANTIATE_TEST_SUITE_P(On, RacePlayers, testing::Values(Tables::sqlite), leagueTables);

}  // namespace
