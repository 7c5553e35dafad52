/*
 * Tests the network side of the league: first the whole service, as a game and as ill-behaved
 * callers meet it, then LeagueDoor, HttpsServer and the certificates by themselves. Callers get
 * different loopback addresses, so one machine can play a crowd at one address and a player at
 * another. Most tests first use up some limit (memory, unfinished requests, connections or time)
 * and then check that somebody else is still answered. What comes from the network is awaited with
 * eventually(); rest() is for giving things time to happen that should not, or that can't be
 * observed.
 */
#include "league_case.h"
#include "league_certificate.h"
#include "patience.h"
#include "preferences.h"
#include "service_addresses.h"
#include "web.h"

#include <QSslSocket>

#include <gtest/gtest.h>

/// The service as games reach it.
class LeagueNetwork : public testing::Test {
protected:
    // The service makes its certificate while the members are built, before this body, so there is
    // something to trust.
    LeagueNetwork() { Web::trust(service_.file().authority); }

    std::shared_ptr<WebRequest> get(const QString& address) {
        const auto request = web_->get(QUrl(address));
        EXPECT_TRUE(eventually([&] { return request->done; }));
        return request;
    }
    std::unique_ptr<QSslSocket> connected(const char* caller = "127.0.0.1") {
        auto socket = std::make_unique<QSslSocket>();
        socket->bind(QHostAddress(caller));
        socket->connectToHostEncrypted("localhost", service_.file().host.section(':', 1).toUShort());
        EXPECT_TRUE(eventually([&] { return socket->isEncrypted(); })) << "no connection";
        return socket;
    }
    /// What comes back until the service hangs up, or so many answers.
    static QByteArray talk(QSslSocket& socket, const QByteArray& sent, int answers = 1) {
        socket.write(sent);
        QByteArray received;
        EXPECT_TRUE(eventually([&] {
            received += socket.readAll();
            // Stops at the start of the last expected answer, not at its end, so callers should
            // look only at what surely has arrived.
            return received.count("HTTP/1.1 ") >= answers ||
                   socket.state() != QAbstractSocket::ConnectedState;
        }));
        return received;
    }

    QTemporaryDir folder_;
    // Built after folder_, whose path it takes, and destroyed before it.
    LeagueService service_{{.folder = folder_.path(), .worlds = PACKAGE_FOLDER, .port = 0}};
    std::unique_ptr<Web> web_ = std::make_unique<Web>();
};

TEST_F(LeagueNetwork, LetsAGameFindItSignInAndStaySignedIn) {
    const LeagueFile& file = service_.file();
    EXPECT_EQ(file.pinnedKey.size(), 796);
    Preferences preferences;
    preferences.set(LeagueFile::preference, folder_.filePath("league.json"));
    // The file must be written before enter(), which learns of it through the path in the
    // preferences.
    file.write(folder_.filePath("league.json"));
    LeagueFile::enter(preferences);
    const auto address = get(ServiceAddresses::addressFile(preferences).toString());
    ASSERT_TRUE(address->succeeded()) << address->error.toStdString();
    const QString path = ServiceAddresses::servicePath(address->body);

    EXPECT_EQ(get(path + "UserCheck?Mail=a%40b.c&Pass=%2B1&Type=1")->body, R"("NU")");
    const auto user =
        LeagueAnswer(get(path + "RegisterTeam?Mail=a%40b.c&Pass=%2B1&type=1&userName=Ana&teamName="
                                "Team&abb=TEA")
                         ->body)
            .record<LeagueUser>();
    ASSERT_TRUE(user);
    EXPECT_EQ(get(path + "GetTokens?UserCode=101")->body, R"("100")") << "the cookie comes back by itself";
    // A new Web starts without cookies, as another game would, so the same question now gets no
    // tokens.
    web_ = std::make_unique<Web>();
    EXPECT_EQ(get(path + "GetTokens?UserCode=101")->body, R"("0")") << "another game has no such cookie";
    const auto wrong = get(path + "NoSuchThing?Pass=a secret");
    EXPECT_EQ(wrong->status, 404);
    // Checks for a message that exists and yet leaves out the password in the address.
    EXPECT_FALSE(wrong->error.isEmpty() || wrong->error.contains("secret")) << wrong->error.toStdString();
}

TEST_F(LeagueNetwork, HangsUpOnWhatIsNoRequest) {
    // Each entry pairs the bytes sent with the start of the expected answer. Two different lengths
    // are refused, as it would be unclear where the request ends. A GET with a body gets 413, like
    // a body or header that is too long.
    const struct {
        QByteArray sent;
        QByteArray answer;
    } cases[] = {
        {"GET /ConnPNX.txt HTTP/1.1\r\nHost: x\r\n\r\n", "HTTP/1.1 200"},
        {"\x16\x03\x01 nonsense\r\n\r\n", "HTTP/1.1 400"},
        {"DELETE / HTTP/1.1\r\n\r\n", "HTTP/1.1 400"},
        {"GET / HTTP/1.1\r\nno colon\r\n\r\n", "HTTP/1.1 400"},
        {"GET /" + QByteArray(40'000, 'x'), "HTTP/1.1 413"},
        {"GET / HTTP/1.1\r\nContent-Length: 5\r\n\r\nabcde", "HTTP/1.1 413"},
        {"POST / HTTP/1.1\r\nContent-Length: -5\r\n\r\n", "HTTP/1.1 400"},
        {"POST / HTTP/1.1\r\nContent-Length: 5\r\nContent-Length: 6\r\n\r\n", "HTTP/1.1 400"},
        {"POST / HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\n", "HTTP/1.1 413"},
        {"POST / HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n5\r\nabcde\r\n0\r\n\r\n", "HTTP/1.1 400"},
        {"POST /PNX/PNX-Online/Main.svc/UD?data= HTTP/1.1\r\nContent-Length: 2\r\n\r\n{}", "HTTP/1.1 200"},
    };
    for (const auto& [sent, answer] : cases) {
        const auto socket = connected();
        EXPECT_TRUE(talk(*socket, sent).startsWith(answer)) << sent.left(60).constData();
    }
}

TEST_F(LeagueNetwork, AnswersRequestsOfOneConnectionInTurnWhateverOthersDo) {
    // An unfinished request and 60 connections without a handshake stay open during the exchange
    // below, so a service that dealt with callers one after another would get stuck.
    const auto slow = connected();
    slow->write("GET /ConnPNX");  // and no more
    std::vector<std::unique_ptr<QTcpSocket>> silent(60);
    for (auto& socket : silent) {
        socket = std::make_unique<QTcpSocket>();  // never begins to encrypt
        socket->connectToHost("localhost", service_.file().host.section(':', 1).toUShort());
    }
    const auto socket = connected();
    const QByteArray base = "/PNX/PNX-Online/Main.svc/";
    const QByteArray received =
        talk(*socket,
             "GET " + base + "GetTokens?UserCode=1 HTTP/1.1\r\n\r\nGET " + base +
                 "ListTopClan?count=25 HTTP/1.1\r\n\r\nGET /ConnPNX.txt HTTP/1.1\r\n\r\n",
             3);
    EXPECT_LT(received.indexOf(R"("0")"), received.indexOf("clans"));
    EXPECT_LT(received.indexOf("clans"), received.indexOf("localhost"));
    // Makes sure that the first mark was found at all; -1 would satisfy the comparisons above.
    EXPECT_GT(received.indexOf(R"("0")"), 0);
}

TEST_F(LeagueNetwork, KeepsNoAnswersForWhoeverDoesntReadThem) {
    const QByteArray world(25'000'000, 'x');  // more than the system takes for a connection
    LeagueTables& tables = service_.league().tables;
    tables.run(
        "INSERT INTO Databases (ID, UserID, BDName, DBDescripcion, FechaSubida, File) VALUES (1, 1, '', '', "
        "'', ?)",
        world);
    // Uses an address of its own, so that what it ties up isn't charged to the callers at
    // 127.0.0.1.
    const auto silent = connected("127.0.0.2");
    // With room for one byte the socket stops reading, the system's buffers fill up, and the
    // service can't get rid of its answer.
    silent->setReadBufferSize(1);
    QByteArray requests;
    constexpr int sent = 1000;
    for (int i = 0; i < sent; ++i) {
        requests += "GET /PNX/PNX-Online/Main.svc/GetFileInBiteArray21?Code=1 HTTP/1.1\r\n\r\n";
    }
    silent->write(requests);
    // The download counter goes up as files are handed out, so it tells how many answers the
    // service has made, though none has been read.
    const auto answered = [&] { return tables.number("SELECT NumeroDescargas FROM Databases"); };
    ASSERT_TRUE(eventually([&] { return answered() > 0; }));
    // Gives the service time to make a second answer, if it were going to. The count stays at 1
    // although 1,000 requests are waiting, so at most one 25 MB answer is held for this
    // connection.
    rest(500);
    EXPECT_EQ(answered(), 1);

    // Somebody who asks for them all at once
    std::vector<std::unique_ptr<QSslSocket>> crowd;
    for (int i = 0; i < 5; ++i) {
        crowd.push_back(connected("127.0.0.2"));
        crowd.back()->setReadBufferSize(1);
        // All the requests are alike, so a thousandth of the text is exactly one of them.
        crowd.back()->write(requests.left(requests.size() / sent));
    }
    const auto other = connected();
    EXPECT_TRUE(talk(*other, "GET /ConnPNX.txt HTTP/1.1\r\n\r\n").startsWith("HTTP/1.1 200"));
    EXPECT_EQ(get("https://" + service_.file().host + "/PNX/PNX-Online/Main.svc/GetFileInBiteArray21?Code=1")
                  ->status,
              200);
    int refused = 0;
    for (auto& socket : crowd) {
        // 0 lifts the limit on the buffer, so the answers can come in at last.
        socket->setReadBufferSize(0);
        EXPECT_TRUE(eventually([&] { return socket->bytesAvailable() > 12; }));
        // "HTTP/1.1 503" has 12 characters, and peek() leaves them in the socket.
        refused += socket->peek(12) == "HTTP/1.1 503";
    }
    // silent still holds one answer. One of the five gets the file as well, which makes two for
    // the address, and the other four are refused.
    EXPECT_EQ(refused, 4) << "there is only so much memory for one address";
}

TEST_F(LeagueNetwork, LetsOthersInHoweverManyCallFromOneAddress) {
    const QByteArray upload = "POST /PNX/PNX-Online/Main.svc/UD?data= HTTP/1.1\r\nContent-Length: 2\r\n\r\n";
    std::vector<std::unique_ptr<QSslSocket>> slow;
    for (int i = 0; i < 5; ++i) {
        slow.push_back(connected("127.0.0.2"));
        // Announces two bytes but sends one, so the service has to keep the request open.
        slow.back()->write(upload + '{');
    }
    const auto refused = [&] {
        // An unfinished upload gets no normal answer, so bytes that arrive here mean a refusal.
        // Two refusals out of five leave three uploads waiting.
        return std::ranges::count_if(slow, [](auto& socket) { return socket->bytesAvailable() > 0; });
    };
    EXPECT_TRUE(eventually([&] { return refused() == 2; }));
    EXPECT_TRUE(talk(*connected(), upload + "{}").startsWith("HTTP/1.1 200"));

    std::vector<std::unique_ptr<QTcpSocket>> crowd(150);
    for (auto& socket : crowd) {
        socket = std::make_unique<QTcpSocket>();
        socket->bind(QHostAddress("127.0.0.2"));
        socket->connectToHost("localhost", service_.file().host.section(':', 1).toUShort());
    }
    // At least 55 of the 150 must be turned away, so no more than 95 connections stay with this
    // address. The sockets left the unconnected state in connectToHost(), so those counted here
    // have been closed since.
    EXPECT_TRUE(eventually([&] {
        return std::ranges::count(crowd, QTcpSocket::UnconnectedState,
                                  [](auto& socket) { return socket->state(); }) >= 55;
    }));
    EXPECT_TRUE(talk(*connected(), "GET /ConnPNX.txt HTTP/1.1\r\n\r\n").startsWith("HTTP/1.1 200"));
}

// Those who make room for others still count as waiting for a moment.
TEST(LeagueDoors, StayOpenWhateverSilentCallersCome) {
    const QTemporaryDir folder;
    const LeagueFile file = leagueCertificate(folder.path(), {});
    Web::trust(file.authority);
    // 21 addresses with 47 callers each make 987, far over both limits. Even at 20 for each
    // address there would be 420, more than the 400 allowed in all, so the door must also make
    // room among addresses that keep to their share.
    LeagueDoor door(keysOf(file), {.mostCallers = 400, .mostFromOneAddress = 20});
    // With an hour to shake hands, nobody leaves in time for the player; room comes only from the
    // door closing others.
    door.setHandshakeTimeout(3'600'000);  // ms: nobody goes by himself
    ASSERT_TRUE(door.listen(QHostAddress::LocalHost, 0));
    std::vector<std::unique_ptr<QTcpSocket>> crowd;
    for (int address = 1; address <= 21; ++address) {
        for (int i = 0; i < 47; ++i) {
            crowd.push_back(std::make_unique<QTcpSocket>());
            crowd.back()->bind(QHostAddress(QString("127.0.1.%1").arg(address)));
            crowd.back()->connectToHost(QHostAddress::LocalHost, door.serverPort());
        }
        // Lets the door take in one address's callers before the next address begins.
        rest(50);
    }
    QSslSocket player;
    // Comes from an address that isn't in the crowd, when the door is already full.
    player.connectToHostEncrypted("localhost", door.serverPort());
    EXPECT_TRUE(eventually([&] { return player.isEncrypted(); }));
}

// A byte now and then is no news.
TEST(HttpsRequests, EndAtTheirDeadlineHoweverMuchIsMissing) {
    const QTemporaryDir folder;
    const LeagueFile file = leagueCertificate(folder.path(), {});
    Web::trust(file.authority);
    // The silence allowed is 400 ms, short enough to wait for.
    HttpsServer server(
        keysOf(file), {.mostFromOneAddress = 10, .longestSilence = 400},
        [](const HttpRequest& request, const HttpsServer::Reply& reply) { reply({request.body}); });
    server.listen(QHostAddress::LocalHost, 0);
    // One request never ends its header, the other never gets its whole body; the deadline has to
    // hold in both states.
    for (const char* sent : {"GET /", "POST / HTTP/1.1\r\nContent-Length: 20000\r\n\r\n"}) {
        QSslSocket socket;
        socket.connectToHostEncrypted("localhost", server.port());
        ASSERT_TRUE(eventually([&] { return socket.isEncrypted(); }));
        socket.write(sent);
        EXPECT_TRUE(eventually([&] {
            // Sends another byte at each look while the connection lasts. If a byte began the wait
            // anew, the connection would outlive the 400 ms again and again.
            if (socket.state() == QSslSocket::ConnectedState) socket.write("x");
            return socket.state() == QSslSocket::UnconnectedState;
        }));
    }
}

/// Games elsewhere know the first one.
TEST(LeagueCertificates, ComeBackWithTheRightClock) {
    const QTemporaryDir folder;
    // Taken once, so that all calls count their years from the same moment.
    const QDateTime today = QDateTime::currentDateTime();
    // Each call uses the same folder, so it can find what earlier calls left there. The order of
    // the calls below is therefore part of the test.
    const auto startedAt = [&](int years, const QStringList& names = {}) {
        return leagueCertificate(folder.path(), names, today.addYears(years));
    };
    const LeagueFile first = startedAt(0);
    const LeagueFile later = startedAt(11);
    EXPECT_NE(later.authority, first.authority);
    // The certificate is new after eleven years but the key is the same, so a game that has pinned
    // the key still knows the league.
    EXPECT_EQ(later.pinnedKey, first.pinnedKey);
    EXPECT_EQ(keysOf(later).localCertificate().toPem(), later.authority);
    // Other host names need another certificate, even on the same day.
    EXPECT_NE(startedAt(0, {"example.org"}).authority, first.authority);
    // With the clock and names of the first call, the first certificate comes back unchanged,
    // although two others were made in between.
    EXPECT_EQ(startedAt(0).authority, first.authority);
    EXPECT_EQ(keysOf(first).localCertificate().toPem(), first.authority);
    // Going back in time hasn't replaced the later certificate either.
    EXPECT_EQ(startedAt(11).authority, later.authority);
}
