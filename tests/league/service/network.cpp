/*
 * Talks to a running service over TLS, on a port that the system picks. Web plays the game, with
 * cookies and addresses read from the league file, while bare sockets send what a game wouldn't:
 * broken, unfinished or bundled requests. The service and the sockets share the test's thread of
 * control, so each step waits with eventually() for its result before the next one relies on it.
 */
#include "league_case.h"
#include "patience.h"
#include "preferences.h"
#include "service_addresses.h"
#include "web.h"

#include <QSslSocket>

#include <gtest/gtest.h>

/// The service as games reach it.
class LeagueNetwork : public testing::Test {
protected:
    // service_ is a member, so it already has its certificate here, and no request goes out before
    // Web trusts it.
    LeagueNetwork() { Web::trust(service_.file().authority); }

    std::shared_ptr<WebRequest> get(const QString& address) {
        const auto request = web_->get(QUrl(address));
        // Running out of time fails the test but doesn't end it; the caller still gets the
        // request, perhaps unfinished.
        EXPECT_TRUE(eventually([&] { return request->done; }));
        return request;
    }
    std::unique_ptr<QSslSocket> connected() {
        auto socket = std::make_unique<QSslSocket>();
        // host has the form name:port, and the part after the colon is the port that the service
        // really got.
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
            // Counts the beginnings of answers, so the last one may still lack its end. A closed
            // connection ends the wait too, which suits requests that are refused.
            return received.count("HTTP/1.1 ") >= answers ||
                   socket.state() != QAbstractSocket::ConnectedState;
        }));
        return received;
    }

    // Must stay above service_, which needs the path when it is built and is destroyed before the
    // folder goes.
    QTemporaryDir folder_;
    LeagueService service_{{.folder = folder_.path(), .worlds = PACKAGE_FOLDER, .port = 0}};
    // Held by pointer so that a test can put a new Web, without cookies, in its place.
    std::unique_ptr<Web> web_ = std::make_unique<Web>();
};

TEST_F(LeagueNetwork, LetsAGameFindItSignInAndStaySignedIn) {
    const LeagueFile& file = service_.file();
    EXPECT_EQ(file.pinnedKey.size(), 796);
    Preferences preferences;
    preferences.set(LeagueFile::preference, folder_.filePath("league.json"));
    // enter() is given nothing but the preferences, so the file has to be at the path named there
    // before the call.
    file.write(folder_.filePath("league.json"));
    LeagueFile::enter(preferences);
    const auto address = get(ServiceAddresses::addressFile(preferences).toString());
    ASSERT_TRUE(address->succeeded()) << address->error.toStdString();
    const QString path = ServiceAddresses::servicePath(address->body);

    // %2B1 stands for "+1", a password that would change if the plus sign were read as a space.
    // Nobody has registered yet, hence "NU".
    EXPECT_EQ(get(path + "UserCheck?Mail=a%40b.c&Pass=%2B1&Type=1")->body, R"("NU")");
    const auto user =
        LeagueAnswer(get(path + "RegisterTeam?Mail=a%40b.c&Pass=%2B1&type=1&userName=Ana&teamName="
                                "Team&abb=TEA")
                         ->body)
            .record<LeagueUser>();
    ASSERT_TRUE(user);
    EXPECT_EQ(get(path + "GetTokens?UserCode=101")->body, R"("100")") << "the cookie comes back by itself";
    web_ = std::make_unique<Web>();
    EXPECT_EQ(get(path + "GetTokens?UserCode=101")->body, R"("0")") << "another game has no such cookie";
    // The address of a failed request holds the password, so the error text must say something
    // without repeating it.
    const auto wrong = get(path + "NoSuchThing?Pass=a secret");
    EXPECT_EQ(wrong->status, 404);
    EXPECT_FALSE(wrong->error.isEmpty() || wrong->error.contains("secret")) << wrong->error.toStdString();
}

TEST_F(LeagueNetwork, HangsUpOnWhatIsNoRequest) {
    // Besides broken lines there are requests that must be refused before they are complete:
    // 40,000 characters without a line end, and a length of 99,999,999,999, which doesn't fit into
    // 32 bits. The first and last cases are good requests, to show that the service doesn't refuse
    // everything.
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
        // A connection for each case, as the service may have closed the one before.
        const auto socket = connected();
        EXPECT_TRUE(talk(*socket, sent).startsWith(answer)) << sent.left(60).constData();
    }
}

TEST_F(LeagueNetwork, AnswersRequestsOfOneConnectionInTurnWhateverOthersDo) {
    // Stays open with half a request until the test ends, so the answers below have to come in
    // spite of it.
    const auto slow = connected();
    slow->write("GET /ConnPNX");  // and no more
    std::vector<std::unique_ptr<QTcpSocket>> silent(60);
    for (auto& socket : silent) {
        socket = std::make_unique<QTcpSocket>();  // never begins to encrypt
        socket->connectToHost("localhost", service_.file().host.section(':', 1).toUShort());
    }
    const auto socket = connected();
    const QByteArray base = "/PNX/PNX-Online/Main.svc/";
    // Three requests go out in one piece, before any answer. Each answer has a mark of its own:
    // "0", clans and localhost.
    const QByteArray received =
        talk(*socket,
             "GET " + base + "GetTokens?UserCode=1 HTTP/1.1\r\n\r\nGET " + base +
                 "ListTopClan?count=25 HTTP/1.1\r\n\r\nGET /ConnPNX.txt HTTP/1.1\r\n\r\n",
             3);
    EXPECT_LT(received.indexOf(R"("0")"), received.indexOf("clans"));
    EXPECT_LT(received.indexOf("clans"), received.indexOf("localhost"));
    // indexOf() gives -1 for a missing text, which would pass as the smaller number above. With
    // this check all three marks must be there.
    EXPECT_GT(received.indexOf(R"("0")"), 0);
}
