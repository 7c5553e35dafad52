/*
 * Leads a player through the entrance of the online league, against a league that runs within the
 * test. Signing in makes a newcomer, registering makes him known, and from there the way goes to
 * the lobby; signing out leads back to the start. Answers take time, so the tests advance the
 * engine before they look at the entrance. Some tests change the preferences that name the
 * league's file and address, to put it out of reach or to lead the entrance to another server.
 */
#include "https_server.h"
#include "league_certificate.h"
#include "lobby_case.h"
#include "preferences.h"
#include "service_addresses.h"
#include "stand_in_service.h"
#include "web.h"

#include <QDirIterator>

using SignIn = LobbyCase;

TEST_F(SignIn, LeadsANewPlayerIntoTheLobby) {
    // Set before signing in, so that the value can be followed through registering into the grid
    // and the league's table.
    career.manager()->sex = 1;
    signIn();
    EXPECT_EQ(entrance().step(), GoogleCheck::New);
    // The name from his career is already filled in; RegisterBtn() is pressed without typing
    // anything.
    EXPECT_EQ(entrance().names()->team()->input()->text(), career->UserData.TeamName);

    entrance().RegisterBtn();
    engine.advance(0.5);
    EXPECT_EQ(entrance().step(), GoogleCheck::Known);
    EXPECT_EQ(entrance().property("posTex").toString() + entrance().property("totalPosText").toString(),
              "1/1");
    ASSERT_EQ(entrance().grid()->size(), 1);
    EXPECT_EQ(entrance().grid()->at(0).user.DBSex, 1);
    EXPECT_EQ(league.number("SELECT DBSex FROM Users"), 1)
        << "friends see his world before he is in the lobby";

    entrance().GoToLobby();
    engine.advance(3);
    EXPECT_EQ(engine.scene(), lobbyScene);
    EXPECT_EQ(lobby->tokens(), 100);
    EXPECT_EQ(lobby->races->nextRaces.size(), league.races().size());

    lobby->GoToManager();
    engine.advance(1);
    EXPECT_EQ(engine.scene(), managementScene);
}

/// Also if the league was out of reach when he came.
TEST_F(SignIn, LastsUntilThePlayerSignsOut) {
    // Loads the career anew and opens the entrance again, so what is still known afterwards must
    // have been kept outside both.
    const auto showAgain = [this] {
        career->ReloadManager();
        engine.advance(1);
        openLeagueEntrance(*career.manager());
        engine.advance(1);
    };
    signIn();
    entrance().RegisterBtn();
    engine.advance(0.5);
    const int code = entrance().userData.UserCode;
    ASSERT_GT(code, 0);

    showAgain();
    EXPECT_EQ(entrance().step(), GoogleCheck::Known);
    EXPECT_EQ(entrance().userData.UserCode, code);

    const QString file = engine.preferences().text(LeagueFile::preference);
    // Points to a file that doesn't exist and empties the address, so the league can't be found by
    // either.
    engine.preferences().set(LeagueFile::preference, saves.filePath("none.json"));
    engine.preferences().set(ServiceAddresses::addressHost.preference, QString());
    showAgain();
    EXPECT_EQ(entrance().step(), GoogleCheck::SignedOut);
    // Only the file comes back, and signIn() is not called again: opening the panel has to be
    // enough to recognise the player.
    engine.preferences().set(LeagueFile::preference, file);
    entrance().OpenPanel();
    engine.advance(1);
    EXPECT_EQ(entrance().step(), GoogleCheck::Known);
    EXPECT_EQ(entrance().property("fault"), "");

    entrance().SignOut();
    showAgain();
    EXPECT_EQ(entrance().step(), GoogleCheck::SignedOut);
}

/// Who has signed out is a stranger until he signs in again, and then finds his team as it was.
TEST_F(SignIn, LetsThePlayerSignOut) {
    signIn();
    entrance().RegisterBtn();
    engine.advance(0.5);
    const int code = entrance().userData.UserCode;
    const QString secret = entrance().ID;
    ASSERT_GT(code, 0);

    entrance().SignOut();
    EXPECT_EQ(entrance().step(), GoogleCheck::SignedOut);
    // Both the entrance and the bridge hold the account, so both must have let go of it.
    EXPECT_TRUE(entrance().ID.isEmpty() && entrance().bridge->account().identifier.isEmpty());
    // Without an account this leads nowhere, which the check of the scene below shows.
    entrance().GoToLobby();
    entrance().ClosePanel();
    engine.advance(1);
    entrance().OpenPanel();
    engine.advance(1);
    EXPECT_EQ(engine.scene(), managementScene);
    EXPECT_EQ(entrance().step(), GoogleCheck::SignedOut);

    entrance().SignIn();
    engine.advance(0.5);
    // The same code and ID as before: signing in again finds the old team and makes no second one.
    EXPECT_EQ(entrance().userData.UserCode, code);
    EXPECT_EQ(entrance().ID, secret);
}

/// Neither the log nor any file that the game writes tells by what the league knows its player.
TEST_F(SignIn, KeepsItsSecrets) {
    enterLobby();
    chooseRiders(5);
    // Joining a race gives the token its Pass, the second of the two texts looked for below.
    lobby->riders->JoinRace();
    engine.advance(2);
    const auto* link = engine.find<OnlineLink>(OnlineLink::objectName);
    const auto* token = engine.find<OnlineToken>(OnlineToken::objectName);
    ASSERT_TRUE(link && token);
    // Makes sure that there is a real ID to look for.
    ASSERT_GT(link->ID.size(), 40);
    for (const QString& secret : {link->ID, token->Pass}) {
        EXPECT_FALSE(log.contains(secret));
        // Looks into every file below the folder of saved games, also in its subfolders. One that
        // can't be opened fails the test, so none is passed over.
        for (QDirIterator files(saves.path(), QDir::Files, QDirIterator::Subdirectories); files.hasNext();) {
            QFile file(files.next());
            ASSERT_TRUE(file.open(QIODevice::ReadOnly));
            EXPECT_FALSE(file.readAll().contains(secret.toUtf8())) << file.fileName().toStdString();
        }
    }
    const auto rights = QFile::permissions(saves.filePath("league-account.json"));
    // On top of its content, the account's file must not be readable for the group or for others.
    EXPECT_FALSE(rights & (QFile::ReadGroup | QFile::ReadOther));
}

TEST_F(SignIn, SendsNothingToAServerWithAnotherKey) {
    StandInService stranger;  // the system trusts its certificate
    stranger.answers["/UserCheck"] = {R"("NU")"};
    const QUrl address("https://" + stranger.host() + "/UserCheck?Pass=secret");
    for (const QString& key : {QString(), QString(796, 'A')}) {
        const auto request = engine.web().getFrom(key, address);
        while (!request->done) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        EXPECT_FALSE(request->succeeded());
    }
    // The requests must end before anything is asked: not even the path, with the Pass in it, may
    // have arrived.
    EXPECT_TRUE(stranger.asked.isEmpty());
}

TEST_F(SignIn, SaysWhyItDoesNotWork) {
    signIn();
    entrance().RegisterBtn();
    engine.advance(0.5);
    // Gives the team's row another owner, so the same account no longer matches it. The doubled
    // quote is how SQL writes one inside a text.
    league.run("UPDATE Users SET IdHash = 'somebody else''s'");
    entrance().log = false;
    signIn();
    EXPECT_EQ(entrance().property("fault"), "txtOtherAccount");

    league.run("DELETE FROM Users");
    signIn();
    // Registers one more account at each call and tells whether the league refused it with E-6.
    const auto isFull = [this](int account) {
        const QString request = "RegisterTeam?Mail=n%1&Pass=x&type=1&userName=Name&teamName=Team&abb=ABC";
        return league.ask(request.arg(account)).contains("E-6");
    };
    // The body is empty because the condition does the work: it fills the league with accounts n0,
    // n1 and so on until one is refused, and only then does the player try.
    for (int account = 0; !isFull(account); ++account) {
    }
    entrance().RegisterBtn();
    engine.advance(0.5);
    EXPECT_EQ(entrance().property("fault"), "txtTooManyAccounts");

    league.run("UPDATE Settings SET Status = 0, Message = 'Back at 18:00'");
    entrance().OpenPanel();
    engine.advance(0.5);
    EXPECT_FALSE(entrance().property("canPlay").toBool());
    EXPECT_EQ(entrance().message(), "Back at 18:00");

    league.close();
    entrance().OpenPanel();
    engine.advance(0.5);
    EXPECT_EQ(entrance().status(), GoogleCheck::silent);
    // A league that is gone must also end the waiting, or the panel would never offer another try.
    EXPECT_FALSE(entrance().isAsking());
}

/// The panel asks to try again, so that has to work.
TEST_F(SignIn, FindsALeagueThatOpensLater) {
    // Forgets the address found earlier; together with the two preferences this leaves nothing by
    // which the league could be reached.
    entrance().onlinePath.clear();
    engine.preferences().set(LeagueFile::preference, saves.filePath("none.json"));
    engine.preferences().set(ServiceAddresses::addressHost.preference, QString());
    signIn();
    EXPECT_EQ(entrance().property("fault"), "txtLeagueSilent");

    league.invite(engine);
    // The same panel tries again without being opened anew.
    entrance().SignIn();
    engine.advance(0.5);
    EXPECT_EQ(entrance().step(), GoogleCheck::New);
    EXPECT_TRUE(entrance().property("canPlay").toBool());
}

/// Nobody gets in whose device lives before the league's certificate begins.
TEST_F(SignIn, TellsWhenTheDevicesClockIsWrong) {
    const QTemporaryDir folder;
    // Starts a server whose certificate began so many days ago, or will begin if the number is
    // negative, and tells how the entrance takes it. The server ends with the call, so the results
    // are returned as copies.
    const auto began = [&](int days) {  // ago
        const QString place = folder.filePath(QString::number(days));
        LeagueFile file = leagueCertificate(place, {}, QDateTime::currentDateTime().addDays(-days));
        HttpsServer server(
            keysOf(file), {.mostFromOneAddress = 10}, [&](const auto& asked, const auto& reply) {
                const bool isForAddress = asked.target.endsWith(".txt");
                reply({isForAddress ? file.host.toUtf8() : R"("[{\"Status\":1,\"MinVer\":\"1.0\"}]")"});
            });
        server.listen(QHostAddress::LocalHost, 0);
        // The port is only known once the server listens. The reply reads the same object by
        // reference, so it gives out the completed address.
        file.host = "localhost:" + QString::number(server.port());
        file.write(place + "/league.json");
        engine.preferences().set(LeagueFile::preference, place + "/league.json");
        entrance().onlinePath.clear();
        entrance().OpenPanel();
        engine.advance(1);
        return std::pair(entrance().status(), entrance().silence());
    };
    // A beginning 28 days ahead is still accepted and 40 days is not; 4000 days back is too long
    // ago and gives the same reason.
    EXPECT_EQ(began(-28).first, 1) << "slow by four weeks";
    EXPECT_EQ(began(-40), std::pair(GoogleCheck::silent, QString("txtClockWrong")));
    EXPECT_EQ(began(4000), std::pair(GoogleCheck::silent, QString("txtClockWrong")));
    league.close();
    // Points the preferences back to the league, which is closed: the reason must now be its
    // silence and no longer the clock of the last try.
    league.invite(engine);
    entrance().OpenPanel();
    engine.advance(1);
    EXPECT_EQ(entrance().silence(), "txtLeagueSilent");
}

TEST_F(SignIn, IsForOriginalWorldsOnly) {
    run("UPDATE UserData SET DataBaseOwner = 'Somebody'");
    // The changed owner only counts once the manager has been loaded again.
    career->ReloadManager();
    engine.advance(1);
    openLeagueEntrance(*career.manager());
    signIn();
    EXPECT_FALSE(entrance().BuiltIn);
    EXPECT_EQ(entrance().step(), GoogleCheck::SignedOut);
}

TEST(LeagueNamesTest, ArePutRightWhileTheyAreTyped) {
    LeagueNames names;
    // becomes is the text left in the field, and isRight whether it is accepted as it then stands.
    // A text can be put right and still be refused: "AB-" loses its dash, but "AB" is too short.
    const struct {
        const char* typed;
        const char* becomes;
        bool isRight;
    } teams[] = {{"josé maría", "José María", true},
                 {"velo club!", "Velo Club", true},
                 {"a b c d", "A B C", true},
                 {"abc", "Abc", false},
                 {" ", "", false}},
      abbreviations[] = {
          {"AbC", "AbC", true}, {"AB-", "AB", false}, {"AB", "AB", false}, {"A B", "AB", false}};
    for (const auto& [typed, becomes, isRight] : teams) {
        names.team()->input()->type(typed);
        EXPECT_EQ(names.team()->input()->text(), becomes);
        EXPECT_NE(names.team()->isWrong(), isRight) << typed;
    }
    for (const auto& [typed, becomes, isRight] : abbreviations) {
        // Three cases in a row end as "AB", so without an empty text in between, one that left the
        // old text standing would pass.
        names.abb()->input()->type({});
        names.abb()->input()->type(typed);
        EXPECT_EQ(names.abb()->input()->text(), becomes);
        EXPECT_NE(names.abb()->isWrong(), isRight) << typed;
    }
}
