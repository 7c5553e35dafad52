#include "failure.h"
#include "league_answer.h"
#include "league_clock.h"
#include "league_file.h"
#include "league_secrets.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

// The bytes are those that the game and the race runners were built for.
TEST(LeagueAnswers, HaveTheFormsThatTheirReadersTakeApart) {
    const AnswerRecord user =
        AnswerRecord().add("UserCode", 101).add("TeamName", QString("Équipe \"[A]\"\n"));
    EXPECT_EQ(LeagueAnswer::listOfOne(user), R"("[{\"UserCode\":101,\"TeamName\":\"Équipe A\"}]")");
    EXPECT_EQ(LeagueAnswer::record(AnswerRecord().add("Online", true)), R"("{\"Online\":true}")");
    EXPECT_EQ(LeagueAnswer::list("teams", {}), R"("{\"teams\":[]}")");
    EXPECT_EQ(LeagueAnswer::runnerList({AnswerRecord().add("KM", 0.5), AnswerRecord().add("KM", 1.0)}),
              R"({"d":"[{\"KM\":0.5},{\"KM\":1}]"})");
    EXPECT_EQ(LeagueAnswer::pieces({{"1", "1", "0"}, {"2", "1", "0"}}), R"({"d":"1!1!0$2!1!0$"})");
    EXPECT_EQ(LeagueAnswer::text("NU"), R"("NU")");
}

TEST(LeagueAnswers, AreReadInEveryForm) {
    const LeagueClan clan{.ClanCode = 12, .ClanName = "Los Rápidos", .Members = 3};
    for (const QByteArray& body :
         {LeagueAnswer::listOfOne(AnswerRecord::of(clan)), LeagueAnswer::record(AnswerRecord::of(clan))}) {
        const auto read = LeagueAnswer(body).record<LeagueClan>();
        ASSERT_TRUE(read) << body.constData();
        EXPECT_EQ(read->ClanCode, 12);
        EXPECT_EQ(read->ClanName, "Los Rápidos");
        EXPECT_EQ(read->Members, 3);
    }
    const QList records = {AnswerRecord::of(clan), AnswerRecord::of(clan, {"ClanName"})};
    EXPECT_EQ(LeagueAnswer(LeagueAnswer::list("clans", records)).list<LeagueClan>("clans")->size(), 2);
    EXPECT_EQ(LeagueAnswer(LeagueAnswer::runnerList(records)).list<LeagueClan>("d")->at(1).ClanName, "");
    EXPECT_EQ(LeagueAnswer(R"({"d":"7!0,5! 1$"})").pieces(), (QList<QStringList>{{"7", "0.5", "1"}}));

    const LeagueAnswer code(R"("NF")");
    EXPECT_TRUE(code.is("NF"));
    EXPECT_FALSE(code.record<LeagueClan>());
    EXPECT_FALSE(code.list<LeagueClan>("clans"));
    EXPECT_FALSE(LeagueAnswer("<html>").record<LeagueClan>());
}

TEST(LeagueSecrets, StayOutOfLogs) {
    const struct {
        const char* text;
        const char* shown;
    } cases[] = {
        {"UserCheck?Mail=a%40b.c&Pass=12&Type=1", "UserCheck?Mail=…&Pass=…&Type=1"},
        {"JoinClan?userCode=101&user=a&Password=12&clanCode=3",
         "JoinClan?userCode=101&user=…&Password=…&clanCode=3"},
        {R"("{\"Code\":7,\"Pass\":\"aB3\",\"Port\":7777}")",
         R"("{\"Code\":7,\"Pass\":\"…\",\"Port\":7777}")"},
        {R"({"Pass":"aB3"})", R"({"Pass":"…"})"},
        {R"("{\"UserID\":123456,\"DatabaseCount\":1}")", R"("{\"UserID\":…,\"DatabaseCount\":1}")"},
        {"GetMyDBs?UserCode=123456", "GetMyDBs?UserCode=…"},
        {"Cookie: league=12; a=b\r\nHost: x", "Cookie: …\r\nHost: x"},
    };
    for (const auto& [text, shown] : cases) EXPECT_EQ(withoutSecrets(text), shown);
}

TEST(LeagueClock, IsTheSameForAllWhoAreGivenTheSameWords) {
    const QString moment = QDateTime::currentDateTime().addSecs(-60).toString(Qt::ISODate);
    const QDateTime start = QDateTime::fromString(moment, Qt::ISODate);
    const auto realTime = [&] { return start.msecsTo(QDateTime::currentDateTime()); };
    const LeagueClock clock(moment + ",60");
    const qint64 before = 60 * realTime();
    const qint64 first = start.msecsTo(clock.now());
    const qint64 second = start.msecsTo(LeagueClock(moment + ",60").now());
    EXPECT_LE(before, first);
    EXPECT_LE(first, second);
    EXPECT_LE(second, 60 * realTime());
    for (const char* wrong : {"", "60", "2027-05-01T08:00:00", "2027-05-01T08:00:00,0", "now,x"}) {
        EXPECT_THROW(LeagueClock{QString(wrong)}, Failure) << wrong;
    }
}

/// A busy machine rides a race no faster because its league is in a hurry.
TEST(LeagueClock, LeavesRaceHostsTheirTimeHoweverFastItRuns) {
    EXPECT_EQ(raceClosesAfter({}), 2 * 3600);
    const LeagueClock fast("2027-05-01T08:00:00,100");
    EXPECT_GE(raceClosesAfter(fast) / fast.factor(), 300);
}

TEST(LeagueFiles, AreFoundWhereTheyWereWritten) {
    const QTemporaryDir folder;
    const QString path = folder.filePath("dossard/league.json");
    LeagueFile{"localhost:8443", "-----BEGIN", "30", "/keys.pem"}.write(path);
    const LeagueFile read = LeagueFile::read(path);
    EXPECT_EQ(read.host, "localhost:8443");
    EXPECT_EQ(read.authority, "-----BEGIN");
    EXPECT_EQ(read.keys, "/keys.pem");
    EXPECT_THROW(LeagueFile::read(folder.filePath("none")), Failure);
}
