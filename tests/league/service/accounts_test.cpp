/*
 * Checks registration, login, names, kit, tokens, points and support patches by the texts that the
 * service answers. Tests send requests with ask(), or with askAs() in the name of a user, and
 * read() turns an answer into records. give() sets values of a user, and pass() moves the league's
 * clock, also backwards, so that days and waiting times need no real time. Users get codes from
 * 101 on in the order they register, which the requests written out here rely on.
 */
#include "failure.h"
#include "league_case.h"

class LeagueAccounts : public LeagueCase {};
ON_BOTH_TABLES(LeagueAccounts);

TEST_P(LeagueAccounts, OpenToWhoeverProvesToBeTheirUser) {
    EXPECT_EQ(ask("UserCheck?Mail=ana&Pass=ana&Type=1"), R"("NU")");
    const int ana = newUser("ana");
    EXPECT_EQ(ana, 101);
    EXPECT_EQ(newUser("ana"), ana) << "registered twice";
    const int bea = newUser("bea");

    // A login has to belong to the account it is used for: with bea's own password account 101
    // still answers E3, while an unknown mail gives NU. An empty user name or a type that isn't a
    // number stops a registration with E-4.
    const struct {
        const char* request;
        const char* answer;
    } refused[] = {
        {"UserCheck?Mail=ana&Pass=bea&Type=1", R"("E3")"},
        {"UserCheck?Mail=ana&Pass=ana&Type=2", R"("E3")"},
        {"UserCheck?Mail=ana", R"("E3")"},
        {"RegisterTeam?Mail=ana&Pass=bea&type=1&userName=Eva&teamName=Eva&abb=EVA", R"("E-5")"},
        {"RegisterTeam?Mail=eva&Pass=eva&type=1&userName=&teamName=Eva&abb=EVA", R"("E-4")"},
        {"RegisterTeam?Mail=eva&Pass=eva&type=x&userName=Eva&teamName=Eva&abb=EVA", R"("E-4")"},
        {"EditBasicData?userCode=101&user=bea&Password=bea&loginType=1&userName=Evil&teamName=Evil&abb=EVI",
         R"("E3")"},
        {"EditBasicData?userCode=101&user=eva&Password=eva&loginType=1&userName=Evil&teamName=Evil&abb=EVI",
         R"("NU")"},
        {"EditBasicData?userCode=101&user=ana&Password=ana&loginType=1&userName=Ana&teamName=Evil&abb=EVI",
         R"("E8")"},
    };
    for (const auto& [request, answer] : refused) EXPECT_EQ(ask(request), answer) << request;

    const auto edited =
        LeagueAnswer(
            askAs(ana, "EditBasicData?userName=\u202eAna\u200f \"[1]\"&teamName=Ávila&abb=AVI").toUtf8())
            .record<LeagueUser>();
    ASSERT_TRUE(edited);
    EXPECT_EQ(edited->UserName, "Ana 1")
        << "quotes and brackets would break others' lists, marks of direction turn them around";
    EXPECT_EQ(edited->OnlineTokens, 100);
    EXPECT_EQ(read("otherUserBasicData?userCode=101", bea).record<LeagueUser>()->OnlineTokens, 0)
        << "others' tokens are none of her business";
    EXPECT_EQ(read("FindUser?query=áVI&user=False").list<LeagueUser>("teams")->size(), 1);
    // %25 is an encoded percent sign. As part of an SQL pattern it would match everybody, so it
    // must be searched for as a plain character.
    EXPECT_EQ(read("FindUser?query=%25&user=True").list<LeagueUser>("teams")->size(), 0);
    EXPECT_EQ(ask("otherUserBasicData?userCode=9"), R"("NU")");
    EXPECT_EQ(read("GetServerData?Server=1").record<LeagueState>()->Total, 2);
}

TEST_P(LeagueAccounts, HaveNamesThatOthersCanRead) {
    // Here isTaken means that the service accepts the name. Invisible marks may stand beside
    // letters, but a name made only of them, of fillers or of accents is refused, and so is one
    // letter carrying ten accents.
    const struct {
        const char16_t* name;
        bool isTaken;
    } names[] = {
        {u"Ana", true},
        {u"Ana\u200b\u200b", true},
        {u"विवि", true},
        {u"เจ้าหญิง", true},
        {u"نام‌من", true},
        {u"\u3164\u3164\u3164\u3164", false},
        {u"\u200b\u200d\u2060\u00ad", false},
        {u"\u2800\ufe0f\u034f\u115f", false},
        {u"\u0301\u0301", false},
        {u"A\u0301\u0302\u0303\u0304\u0305\u0306\u0307\u0308\u0309\u030a", false},
    };
    int number = 0;
    for (const auto& [name, isTaken] : names) {
        const QString text = QString::fromUtf16(name);
        const QString request = "RegisterTeam?Mail=m%1&Pass=p&type=1&userName=Ana&teamName=%2&abb=ABC";
        // Each name gets a mail of its own, as registering a known one again only returns its
        // user. The name goes in last, because its encoded bytes contain percent signs with
        // digits, which a later arg() could take for a place to fill.
        const QString answer =
            ask(request.arg(++number).arg(QString::fromLatin1(QUrl::toPercentEncoding(text))));
        EXPECT_EQ(answer != R"("E-4")", isTaken) << text.toStdString();
    }
}

TEST_P(LeagueAccounts, KeepKitAndTokensFromOthers) {
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    const QString kit =
        "ActualizarEquipacionYSexo?PlayerCode=101&Maillot=3&M1=#1B2A6B&M2=0xF2B632&Culotte=1&C1=FFFFFF"
        "&C2=000000&DBSex=1";
    // A plain # would start the fragment of a URL, and the rest of the request would no longer
    // belong to the query.
    const QString encoded = QString(kit).replace('#', "%23");
    for (const int stranger : {0, bea}) {
        ask(encoded, stranger);
        EXPECT_EQ(ask("GetTokens?UserCode=101", stranger), R"("0")");
        EXPECT_EQ(ask("SumarTokenOnline?UserCode=101", stranger), R"("0")");
    }
    EXPECT_EQ(tokensOf(ana), 100);
    EXPECT_EQ(read("otherUserBasicData?userCode=101").record<LeagueUser>()->M1, "");
    ask(encoded, ana);
    EXPECT_EQ(read("otherUserBasicData?userCode=101").record<LeagueUser>()->M1, "1B2A6B");
    EXPECT_EQ(read("otherUserBasicData?userCode=101").record<LeagueUser>()->M2, "F2B632");
    EXPECT_EQ(read("otherUserBasicData?userCode=101").record<LeagueUser>()->DBSex, 1);

    // Ten videos a day pay, if nobody watches them at once
    EXPECT_EQ(ask("SumarTokenOnline?UserCode=101", ana), R"("105")");
    EXPECT_EQ(ask("SumarTokenOnline?UserCode=101", ana), R"("105")");
    // Of these 15 only 9 pay, since one of the day's ten is used already: 105 + 9 * 5 = 150.
    for (int i = 0; i < 15; ++i) {
        pass(3);
        ask("SumarTokenOnline?UserCode=101", ana);
    }
    EXPECT_EQ(tokensOf(ana), 150);
    pass(86'400);
    EXPECT_EQ(ask("SumarTokenOnline?UserCode=101", ana), R"("155")");
}

/// A league whose clock was ahead, and is right again, gives what it gave before.
TEST_P(LeagueAccounts, LoseNothingWhenTheClockIsSetBack) {
    constexpr int month = 30 * 86'400;
    const int ana = newUser("ana");
    const auto video = [&] { return ask("SumarTokenOnline?UserCode=101", ana); };
    const auto left = [&] {
        return read("UserCheck?Mail=ana&Pass=ana&Type=1").record<LeagueUser>()->VideosLeft;
    };
    pass(month);
    // Ten videos with 3 seconds between them use up the day and bring the tokens from 100 to 150,
    // on which the checks of 155 and 160 build.
    for (int i = 0; i < 10; ++i, pass(3)) video();
    EXPECT_EQ(left(), 0);
    give(ana, "DailyPoints", 12);
    give(ana, "WeeklyPoints", 20);
    give(ana, "PointsDay", service_->league().today());
    EXPECT_EQ(read("ListClasWeek?Usercode=101").list<LeagueUser>("teams")->size(), 1);
    // From here PointsDay, the last video and the finished ranking lie a month in the future. The
    // ranking must be made again all the same, and the points must survive the restart.
    pass(-month);
    newUser("bea");
    EXPECT_EQ(read("ListClasWeek?Usercode=101").list<LeagueUser>("teams")->size(), 2) << "not last month's";
    restart();
    EXPECT_EQ(read("otherUserBasicData?userCode=101").record<LeagueUser>()->DailyPoints, 12);
    pass(86'400);
    EXPECT_EQ(left(), 10);
    EXPECT_EQ(video(), R"("155")");
    EXPECT_EQ(read("otherUserBasicData?userCode=101").record<LeagueUser>()->DailyPoints, 0);
    pass(-3600);
    EXPECT_EQ(video(), R"("160")") << "at once, also before anything is tidied";
}

TEST_P(LeagueAccounts, AreRankedByPointsAndByThoseOfTheWeek) {
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    const int eva = newUser("eva");
    // A Wednesday, which puts today - 3 in last week and today - 2 in this one.
    const int today = static_cast<int>(QDate(2027, 5, 5).toJulianDay());
    give(ana, "Points", 50);
    give(bea, "Points", 80);
    give(bea, "WeeklyPoints", 20);
    give(bea, "DailyPoints", 20);
    give(bea, "PointsDay", today - 3);  // last Sunday
    give(eva, "Points", 50);
    give(eva, "WeeklyPoints", 10);
    give(eva, "DailyPoints", 10);
    give(eva, "PointsDay", today - 2);  // Monday

    const auto codes = [&](const char* request) {
        QList<int> found;
        const auto users = read(request).list<LeagueUser>("teams");
        for (const LeagueUser& user : users.value()) found.append(user.UserCode);
        return found;
    };
    EXPECT_EQ(codes("GetServerTop10"), (QList{bea, ana, eva}));
    EXPECT_EQ(codes("ListClas?Usercode=101"), (QList{bea, ana, eva}));
    // Bea's 20 points are last week's and count as none, so eva leads with 10; bea and ana follow
    // by their totals of 80 and 50.
    EXPECT_EQ(codes("ListClasWeek?Usercode=101"), (QList{eva, bea, ana}));
    give(ana, "WeeklyPoints", 30);
    give(ana, "PointsDay", today);
    EXPECT_EQ(codes("ListClasWeek?Usercode=101"), (QList{eva, bea, ana})) << "it takes long to make";
    pass(10);
    EXPECT_EQ(codes("ListClasWeek?Usercode=101"), (QList{ana, eva, bea}));
    EXPECT_EQ(ask("PositionAndTotalUsers?UserCode=103"), R"("3,3")");
    EXPECT_EQ(ask("PositionAndTotalUsers?UserCode=104"), R"("E6")");
    const auto shown = read("otherUserBasicData?userCode=103").record<LeagueUser>();
    EXPECT_EQ(shown->WeeklyPoints, 10);
    EXPECT_EQ(shown->DailyPoints, 0) << "Monday is over";
}

TEST_P(LeagueAccounts, GetThePatchThatSupportLeftForThem) {
    EXPECT_EQ(
        ask("GetPatch?UserCode=Abc"),
        R"("{\"Code\":0,\"UserCode\":\"Abc\",\"FixSQL\":\"\",\"Additional\":\"NO\",\"AdditionalValue\":0}")");
    service_->league().tables.run(
        "INSERT INTO Patches (Code, UserCode, FixSQL, Additional, AdditionalValue)"
        " VALUES (1, 'aBc', 'UPDATE Team SET Level = 1;', '30-6', 9999)");
    for (const char* code : {"Abc", "Abc "}) {  // phones put a blank behind each word
        EXPECT_TRUE(ask(QString("GetPatch?UserCode=") + code).contains("UPDATE Team")) << code;
    }
}

// A suite of its own, because pg_terminate_backend exists only on PostgreSQL.
class LeagueOnPostgres : public LeagueCase {};
INSTANTIATE_TEST_SUITE_P(On, LeagueOnPostgres, testing::Values(Tables::postgres), leagueTables);

TEST_P(LeagueOnPostgres, OutlivesARestartOfItsServer) {
    const int ana = newUser("ana");
    // The session ends itself, so the statement that does it has to fail. The next request must
    // get a new connection and find ana's tokens as they were.
    EXPECT_THROW(service_->league().tables.run("SELECT pg_terminate_backend(pg_backend_pid())"), Failure);
    EXPECT_EQ(tokensOf(ana), 100);
}
