/*
 * Shares worlds through the league service as a game does: it uploads database files, lists, rates
 * and downloads them, and checks who may replace what. Requests go through upload, which posts a
 * file and waits for the answer, or through ask, read and send. An account's number, given at the
 * first upload, is what proves ownership later, so cases keep it and hand it back. The cases also
 * cover guessed numbers, lost answers, limits on space, and what a restart mends or clears away.
 */
#include "league_case.h"
#include "log.h"
#include "patience.h"
#include "sql_connection.h"

#include <QJsonDocument>

class LeagueSharing : public LeagueCase {
protected:
    // A real database from the package, because the service refuses content that isn't a playable
    // world.
    static QByteArray shippedWorld() {
        QFile file(PACKAGE_FOLDER "/Default.DB");
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        return file.readAll();
    }
    // A user of 0 asks for a new account and a database of 0 for a new entry; other numbers name
    // those that exist. The claim lets a first upload be repeated when its answer was lost.
    LeagueAnswer upload(const QString& name, const QString& owner, int user, int database,
                        const QByteArray& file, const QString& claim = {}) {
        // Numbers travel as strings, and the file as Base64, since JSON can't carry raw bytes.
        const QJsonObject body{{"DBName", name},
                               {"DBDescription", "Many hills"},
                               {"Owner", owner},
                               {"UserID", QString::number(user)},
                               {"DBID", QString::number(database)},
                               {"Claim", claim},
                               {"file", QString::fromLatin1(file.toBase64())}};
        QByteArray answer;
        service_->answer({.isPost = true,
                          .target = "/PNX/PNX-Online/Main.svc/UD?data=",
                          .body = QJsonDocument(body).toJson(QJsonDocument::Compact),
                          .caller = QHostAddress("127.0.0.1")},
                         [&](const HttpAnswer& given) { answer = given.body; });
        // The answer must not be there when the call returns: the file is handled aside from the
        // caller. The callback writes to a local variable, which is why this method waits for it
        // before it returns.
        EXPECT_TRUE(answer.isEmpty()) << "the service goes on meanwhile";
        EXPECT_TRUE(eventually([&] { return !answer.isEmpty(); }));
        return LeagueAnswer(answer);
    }
};
ON_BOTH_TABLES(LeagueSharing);

TEST_P(LeagueSharing, PassesPlayableWorldsOnAndLetsOnlyTheirOwnersReplaceThem) {
    const LogCapture log;
    const QByteArray world = shippedWorld();
    // The content is checked before the name, and a refused file leaves no account behind: the
    // same owner is accepted in the next step.
    EXPECT_TRUE(upload("Hills", "Ana", 0, 0, "no database").is("EI")) << "it isn't her name that is wrong";
    const auto ana = upload("Hills", "Ana", 0, 0, world).record<SharingAccount>();
    ASSERT_TRUE(ana);
    EXPECT_EQ(ana->DatabaseCount, 1);
    // Capitals and U+2060, a character that can't be seen, don't make another name. Otherwise
    // somebody could appear in the list as Ana.
    for (const char* owner : {"Ana", "ANA", "Ana\u2060"})
        EXPECT_TRUE(upload("Hills", owner, 0, 0, world).is("EIN")) << "the owner's name is taken";
    const auto bea = upload("Flats", "Bea", 0, 0, world).record<SharingAccount>();
    ASSERT_TRUE(bea);
    // Hills was uploaded first and is listed first. Its number is known to everyone who reads the
    // list, so it must not be enough to replace the world.
    const int hills = read("DBforDownload21").list<SharedWorld>("Bases")->first().ID;
    EXPECT_TRUE(upload("Evil", "Bea", bea->UserID, hills, world).is("UP")) << "Ana's world";
    EXPECT_TRUE(upload("Evil", "Bea", 7, 0, world).is("NU")) << "nobody's account";
    EXPECT_TRUE(upload("Evil", "Eva", 0, hills, world).is("UP"));
    // Ana and Bea. Eva's upload failed on the world's number, and her account must not outlive the
    // failure.
    EXPECT_EQ(service_->league().tables.number("SELECT COUNT(*) FROM Accounts"), 2) << "Eva got no account";
    EXPECT_EQ(upload("Hills", "Ana", ana->UserID, 0, world).record<SharingAccount>()->DatabaseCount, 1)
        << "the same world again, as if the answer had been lost";

    // Without a number, a world is named by its name, owner and description, the last with a date
    // behind it. Stars go up to 5; 6 is refused.
    const QString rate = "Rate21?Name=Hills&User=Ana&Desc=Many hills 01/01/2027 12:00&Stars=";
    EXPECT_EQ(ask(rate + "3"), R"("OK")");
    EXPECT_EQ(ask(rate + "5"), R"("OK")");
    EXPECT_EQ(ask(rate + "6"), R"("NF")");
    EXPECT_EQ(ask("Rate21?Name=Hills&User=Ana&Desc=Many hills&Stars=1"), R"("NF")") << "without its date";
    // With a number, the name and description may be out of date, but the owner still has to fit.
    const QString byNumber = QString("Rate21?Name=Old name&Desc=Old&Stars=5&Code=%1&User=").arg(hills);
    EXPECT_EQ(ask(byNumber + "Ana"), R"("OK")") << "she may have given it another name";
    EXPECT_EQ(ask(byNumber + "Bea"), R"("NF")") << "the number is another league's";
    // Counts as the one download that is checked below; the request for 9 finds nothing.
    const QByteArray file = send("GetFileInBiteArray21?Code=" + QString::number(hills)).body;
    EXPECT_EQ(send("GetFileInBiteArray21?Code=9").status, 404);

    const QString today = read("DBforDownload21").list<SharedWorld>("Bases")->first().FechaSubida;
    // The upload now lies three days ahead of the clock. Its date is shown as the clock's own day,
    // 02/05/2027, instead of 05/05/2027.
    pass(-3 * 86'400);
    const auto all = read("DBforDownload21").list<SharedWorld>("Bases");
    ASSERT_TRUE(all);
    EXPECT_EQ(std::pair(today, all->first().FechaSubida),
              std::pair(QString("05/05/2027"), QString("02/05/2027")))
        << "nothing comes from the future, also after the clock was set back";
    ASSERT_EQ(all->size(), 2);
    EXPECT_EQ(all->first().BDName, "Hills");
    // The votes were 3, 5 and again 5, from one caller. The last replaces the others: a sum would
    // be 13 and the count 3.
    EXPECT_EQ(all->first().PuntuacionAcumulada, 5) << "one caller has one vote";
    EXPECT_EQ(all->first().NumeroVotos, 1);
    EXPECT_EQ(all->first().NumeroDescargas, 1);
    EXPECT_EQ(all->first().DBUserID, 0) << "who knows it owns her worlds";
    EXPECT_EQ(read(QString("GetMyDBs?UserCode=%1").arg(bea->UserID)).list<SharedWorld>("Bases")->size(), 1);
    EXPECT_EQ(read(QString("MyUser?UserCode=%1").arg(bea->UserID)).record<SharingAccount>()->UserName, "Bea");
    EXPECT_EQ(ask("MyUser?UserCode=0"), R"("NU")");

    const QString path = folder_.filePath("downloaded.db");
    QFile stored(path);
    ASSERT_TRUE(stored.open(QIODevice::WriteOnly));
    // The bytes must have reached the disk before the connection opens the file, hence the close.
    // 58 races show that the world came back whole.
    stored.write(file);
    stored.close();
    EXPECT_EQ(Connection("URI=file:" + path).value("SELECT COUNT(*) FROM Races").toInt(), 58);
}

TEST_P(LeagueSharing, RightNumbersWorkHoweverManyWrongOnesCome) {
    const auto ana = upload("Hills", "Ana", 0, 0, shippedWorld()).record<SharingAccount>();
    ASSERT_TRUE(ana);
    const QString own = QString("MyUser?UserCode=%1").arg(ana->UserID);
    const char* elsewhere = "192.0.2.7";
    // More than the 20 tries that are allowed below, but with the same number, which doesn't count
    // as guessing.
    for (int visit = 0; visit < 30; ++visit) {
        EXPECT_EQ(ask("MyUser?UserCode=1&Owner=Old"), R"("NU")") << "a game brings another league's number";
    }
    // Goes through both the usual caller and one elsewhere. 20 different numbers get a plain "NU";
    // the 21st is answered with "GU", whatever it is.
    for (const char* caller : {static_cast<const char*>(nullptr), elsewhere}) {
        for (int guess = 1; guess <= 20; ++guess) {
            EXPECT_EQ(send(QString("MyUser?UserCode=%1").arg(guess), 0, caller).body, R"("NU")");
        }
        EXPECT_EQ(send("GetMyDBs?UserCode=21", 0, caller).body, R"("GU")") << "who guesses reads that";
    }
    // The usual caller has guessed too much as well, but Ana's upload came from there, so her own
    // number still works.
    EXPECT_TRUE(read(own).record<SharingAccount>()) << "she has shared from there";
    EXPECT_TRUE(upload("Flats", "Ana", ana->UserID, 0, shippedWorld()).record<SharingAccount>());
    EXPECT_TRUE(upload("Flats", "Bea", 0, 0, shippedWorld()).record<SharingAccount>()) << "so can others";
    // Elsewhere even the right number gets "GU", so that a hit can't be told from a miss. Number
    // and name together are let in, and from then on the number alone is enough there.
    EXPECT_EQ(send(own, 0, elsewhere).body, R"("GU")") << "who guesses right at last learns nothing";
    EXPECT_NE(send(own + "&Owner=Ana", 0, elsewhere).body, R"("GU")") << "her game knows her name, too";
    EXPECT_NE(send(own, 0, elsewhere).body, R"("GU")");
    // An hour later the guesses are forgotten, and a wrong number gets "NU" again.
    pass(3600);
    EXPECT_EQ(send("MyUser?UserCode=1", 0, elsewhere).body, R"("NU")");
}

TEST_P(LeagueSharing, LoseNeitherAWorldNorANumber) {
    const QByteArray world = shippedWorld();
    QFile other(PACKAGE_FOLDER "/DefaultF.DB");
    ASSERT_TRUE(other.open(QIODevice::ReadOnly));
    const QByteArray womens = other.readAll();
    const auto ana = upload("Hills", "Ana", 0, 0, world, "secret").record<SharingAccount>();
    ASSERT_TRUE(ana);
    // The same claim brings back the same account and doesn't open a second one. With another
    // claim, the name counts as taken.
    EXPECT_EQ(upload("Hills", "Ana", 0, 0, world, "secret").record<SharingAccount>()->UserID, ana->UserID)
        << "the answer with her number was lost";
    EXPECT_TRUE(upload("Hills", "Ana", 0, 0, world, "guess").is("EIN"));

    // The name differs in capitals alone and the file is another one, so this isn't a repeated
    // upload. It needs the world's number, as below, to count as a replacement.
    EXPECT_TRUE(upload("HILLS", "Ana", ana->UserID, 0, womens).is("SN")) << "there is one of that name";
    const auto listed = [&] { return *read("DBforDownload21").list<SharedWorld>("Bases"); };
    const int hills = listed().first().ID;
    EXPECT_EQ(listed().first().DBSex, 0);
    EXPECT_TRUE(upload("HILLS", "Ana", ana->UserID, hills, womens).record<SharingAccount>());
    EXPECT_TRUE(upload("Flats", "Ana", ana->UserID, 0, world).record<SharingAccount>());
    // Replacing a world may rename it, but not to the name of another world of hers. Both stay as
    // they were, so there are still two.
    EXPECT_TRUE(upload("Flats", "Ana", ana->UserID, hills, womens).is("SN"));
    EXPECT_EQ(listed().size(), 2);

    // Takes away what the service knew of the worlds' DBSex. After the restart it has to be found
    // again from the stored files: HILLS holds the women's world and gets 1.
    service_->league().tables.run("UPDATE Databases SET DBSex = -1");  // as leagues had them
    restart();
    EXPECT_EQ(listed().first().BDName, "HILLS");
    EXPECT_EQ(listed().first().DBSex, 1);
}

class LeagueWithLittleRoom : public LeagueSharing {
protected:
    // GoogleTest constructs the fixture before it calls SetUp, so the limits can be in place
    // before anything is set up there.
    LeagueWithLittleRoom() {
        limits_.sharedADay = 7;  // MB; a world has three
        limits_.sharedInAll = 11;
    }
};
ON_BOTH_TABLES(LeagueWithLittleRoom);

TEST_P(LeagueWithLittleRoom, KeepsTheDiskFromFillingUpWithWorlds) {
    const QByteArray world = shippedWorld();
    const auto ana = upload("One", "Ana", 0, 0, world).record<SharingAccount>();
    ASSERT_TRUE(ana);
    EXPECT_TRUE(upload("Two", "Ana", ana->UserID, 0, world).record<SharingAccount>());
    // 3 + 3 = 6 MB fit into the day's 7, a third world would make 9.
    EXPECT_TRUE(upload("Three", "Ana", ana->UserID, 0, world).is("FU")) << "enough for today";
    pass(86'400);
    EXPECT_TRUE(upload("Three", "Ana", ana->UserID, 0, world).record<SharingAccount>());
    // On the second day just 3 MB have come, so the daily limit isn't reached. But 9 MB are
    // stored, and 12 would exceed the 11 in all.
    EXPECT_TRUE(upload("Four", "Ana", ana->UserID, 0, world).is("FU")) << "no room";
    // Replacing Three leaves 9 MB stored, and brings the day to 6 of its 7.
    EXPECT_TRUE(upload("Three", "Ana", ana->UserID, 0, world).record<SharingAccount>())
        << "in the place of the old one";
    EXPECT_EQ(service_->league().tables.number("SELECT COUNT(*) FROM Databases"), 3);
}

TEST_P(LeagueSharing, ThrowsAwayWhatArrivedWhileItWasKilled) {
    // Stands for an upload that was cut off: a file in a folder of its own under arrivals, which
    // no request will come back for.
    const QString left = folder_.filePath("arrivals/abcdef/world.db");
    ASSERT_TRUE(QDir().mkpath(QFileInfo(left).path()));
    // The temporary QFile creates the file and closes it at the end of the statement, so nothing
    // holds it open when the service starts.
    ASSERT_TRUE(QFile(left).open(QIODevice::WriteOnly));
    restart();
    EXPECT_FALSE(QFile::exists(left));
    EXPECT_TRUE(upload("Hills", "Ana", 0, 0, shippedWorld()).record<SharingAccount>());
    // An upload that succeeds must clear up after itself too, and leave nothing for the next
    // start.
    EXPECT_TRUE(QDir(folder_.filePath("arrivals")).isEmpty());
}
