#include "league_case.h"
#include "log.h"
#include "patience.h"
#include "sql_connection.h"

#include <QJsonDocument>

class LeagueSharing : public LeagueCase {
protected:
    static QByteArray shippedWorld() {
        QFile file(PACKAGE_FOLDER "/Default.DB");
        EXPECT_TRUE(file.open(QIODevice::ReadOnly));
        return file.readAll();
    }
    LeagueAnswer upload(const QString& name, const QString& owner, int user, int database,
                        const QByteArray& file) {
        const QJsonObject body{{"DBName", name},
                               {"DBDescription", "Many hills"},
                               {"Owner", owner},
                               {"UserID", QString::number(user)},
                               {"DBID", QString::number(database)},
                               {"file", QString::fromLatin1(file.toBase64())}};
        QByteArray answer;
        service_->answer({.isPost = true,
                          .target = "/PNX/PNX-Online/Main.svc/UD?data=",
                          .body = QJsonDocument(body).toJson(QJsonDocument::Compact)},
                         [&](const HttpAnswer& given) { answer = given.body; });
        EXPECT_TRUE(answer.isEmpty()) << "the service goes on meanwhile";
        EXPECT_TRUE(eventually([&] { return !answer.isEmpty(); }));
        return LeagueAnswer(answer);
    }
};
ON_BOTH_TABLES(LeagueSharing);

TEST_P(LeagueSharing, PassesPlayableWorldsOnAndLetsOnlyTheirOwnersReplaceThem) {
    const LogCapture log;
    const QByteArray world = shippedWorld();
    EXPECT_TRUE(upload("Hills", "Ana", 0, 0, "no database").is("EIN"));
    const auto ana = upload("Hills", "Ana", 0, 0, world).record<SharingAccount>();
    ASSERT_TRUE(ana);
    EXPECT_EQ(ana->DatabaseCount, 1);
    for (const char* owner : {"Ana", "ANA", "Ana\u2060"})
        EXPECT_TRUE(upload("Hills", owner, 0, 0, world).is("EIN")) << "the owner's name is taken";
    const auto bea = upload("Flats", "Bea", 0, 0, world).record<SharingAccount>();
    ASSERT_TRUE(bea);
    EXPECT_TRUE(upload("Evil", "Bea", bea->UserID, 1, world).is("UP")) << "Ana's world";
    EXPECT_TRUE(upload("Evil", "Bea", 7, 0, world).is("EI")) << "nobody's account";
    EXPECT_TRUE(upload("Evil", "Eva", 0, 1, world).is("EIN"));
    EXPECT_EQ(service_->league().tables.number("SELECT COUNT(*) FROM Accounts"), 2) << "Eva got no account";
    EXPECT_EQ(upload("Hills", "Ana", ana->UserID, 0, world).record<SharingAccount>()->DatabaseCount, 1)
        << "one of that name is hers already";

    const QString rate = "Rate21?Name=Hills&User=Ana&Desc=Many hills 01/01/2027 12:00&Stars=";
    EXPECT_EQ(ask(rate + "3"), R"("OK")");
    EXPECT_EQ(ask(rate + "5"), R"("OK")");
    EXPECT_EQ(ask(rate + "6"), R"("NF")");
    EXPECT_EQ(ask("Rate21?Name=Hills&User=Ana&Desc=Many hills&Stars=1"), R"("NF")") << "without its date";
    EXPECT_EQ(ask("Rate21?Name=Old name&User=Ana&Desc=Old&Stars=5&Code=1"), R"("OK")")
        << "whoever knows its number needs no more";
    const QByteArray file = send("GetFileInBiteArray21?Code=1").body;
    EXPECT_EQ(send("GetFileInBiteArray21?Code=9").status, 404);

    const QString today = read("DBforDownload21").list<SharedWorld>("Bases")->first().FechaSubida;
    pass(-3 * 86'400);
    const auto all = read("DBforDownload21").list<SharedWorld>("Bases");
    ASSERT_TRUE(all);
    EXPECT_EQ(std::pair(today, all->first().FechaSubida),
              std::pair(QString("05/05/2027"), QString("02/05/2027")))
        << "nothing comes from the future, also after the clock was set back";
    ASSERT_EQ(all->size(), 2);
    EXPECT_EQ(all->first().BDName, "Hills");
    EXPECT_EQ(all->first().PuntuacionAcumulada, 5) << "one caller has one vote";
    EXPECT_EQ(all->first().NumeroVotos, 1);
    EXPECT_EQ(all->first().NumeroDescargas, 1);
    EXPECT_EQ(all->first().DBUserID, 0) << "who knows it owns her worlds";
    EXPECT_EQ(read(QString("GetMyDBs?UserCode=%1").arg(bea->UserID)).list<SharedWorld>("Bases")->size(), 1);
    EXPECT_EQ(read(QString("MyUser?UserCode=%1").arg(bea->UserID)).record<SharingAccount>()->UserName, "Bea");
    EXPECT_EQ(ask("MyUser?UserCode=0"), R"("NU")");

    const QString own = QString("MyUser?UserCode=%1").arg(ana->UserID);
    for (int guess = 1; guess <= 20; ++guess) send(QString("MyUser?UserCode=%1").arg(guess), 0, "192.0.2.7");
    EXPECT_EQ(send(own, 0, "192.0.2.7").body, R"("NU")") << "who has tried so many must wait";
    EXPECT_TRUE(read(own).record<SharingAccount>()) << "she calls from elsewhere";
    pass(3600);
    EXPECT_NE(send(own, 0, "192.0.2.7").body, R"("NU")");

    const QString path = folder_.filePath("downloaded.db");
    QFile stored(path);
    ASSERT_TRUE(stored.open(QIODevice::WriteOnly));
    stored.write(file);
    stored.close();
    EXPECT_EQ(Connection("URI=file:" + path).value("SELECT COUNT(*) FROM Races").toInt(), 58);
}

class LeagueWithLittleRoom : public LeagueSharing {
protected:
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
    EXPECT_TRUE(upload("Three", "Ana", ana->UserID, 0, world).is("FU")) << "enough for today";
    pass(86'400);
    EXPECT_TRUE(upload("Three", "Ana", ana->UserID, 0, world).record<SharingAccount>());
    EXPECT_TRUE(upload("Four", "Ana", ana->UserID, 0, world).is("FU")) << "no room";
    EXPECT_TRUE(upload("Three", "Ana", ana->UserID, 0, world).record<SharingAccount>())
        << "in the place of the old one";
    EXPECT_EQ(service_->league().tables.number("SELECT COUNT(*) FROM Databases"), 3);
}
