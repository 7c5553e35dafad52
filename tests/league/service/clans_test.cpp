/*
 * Follows clans from their founding to the departure of the last member, with their names,
 * ranking, fees and limits. Each request is answered by a short code, and the tests then read
 * clans and tokens back to see what it really changed. Founding costs 50 tokens and joining 25,
 * out of the 100 a new user has, and a request sent twice is answered alike but paid once. Clan
 * codes count up in the order of founding, which clan + 1 and clan + 2 rely on.
 */
#include "league_case.h"

class LeagueClans : public LeagueCase {
protected:
    // Returns the code of the new clan. give() sets the tokens and doesn't add to them, so the
    // founder is left with 50 whatever he had before.
    int found(int user, const QString& name) {
        give(user, "OnlineTokens", 100);
        EXPECT_EQ(askAs(user, "CreateClan?clanName=" + name + "&description=We ride"), R"("CC")");
        return clanOf(user);
    }
};
ON_BOTH_TABLES(LeagueClans);

TEST_P(LeagueClans, AreFoundedJoinedAndLeft) {
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    const int eva = newUser("eva");
    const int clan = found(ana, "Los Rápidos");
    EXPECT_EQ(askAs(ana, "CreateClan?clanName=Los Rápidos&description=We ride"), R"("CC")");
    EXPECT_EQ(tokensOf(ana), 50) << "the same request twice costs once";
    const QString code = QString::number(clan);

    // The rows run in this order and build on each other: bea pays 25 to join, is thrown out and
    // pays 25 again, so her tokens go from 100 to 75 to 50. Clan and tokens are those of the user
    // who asks, so the rows in which ana removes bea show ana's. A clan of -1 means none.
    const struct {
        int user;
        QString request;
        const char* answer;
        int clan;  // of the user, afterwards
        int tokens;
    } steps[] = {
        {bea, "CreateClan?clanName=LOS RÁPIDOS&description=Others", R"("E13")", -1, 100},
        {bea, "CreateClan?clanName=Lo&description=Others", R"("E13")", -1, 100},
        {bea, "JoinClan?clanCode=99", R"("E20")", -1, 100},
        {bea, "JoinClan?clanCode=x", R"("E20")", -1, 100},
        {bea, "JoinClan?clanCode=" + code, R"("CJ")", clan, 75},
        {bea, "JoinClan?clanCode=" + code, R"("CJ")", clan, 75},
        {bea, "CreateClan?clanName=Mine&description=Others", R"("E13")", clan, 75},
        {eva, "LeaveClan?clan=" + code, R"("E17")", -1, 100},
        {bea, "KickFromClan?userTokick=101&clan=" + code, R"("E14")", clan, 75},
        {ana, "KickFromClan?userTokick=101&clan=" + code, R"("E15")", clan, 50},
        {ana, "KickFromClan?userTokick=103&clan=" + code, R"("E15")", clan, 50},
        {ana, "KickFromClan?userTokick=102&clan=" + code, R"("KS")", clan, 50},
        {ana, "KickFromClan?userTokick=102&clan=" + code, R"("KS")", clan, 50},
        {bea, "JoinClan?clanCode=" + code, R"("CJ")", clan, 50},
        {eva, "JoinClan?clanCode=" + code, R"("CJ")", clan, 75},
    };
    for (const auto& [user, request, answer, hisClan, tokens] : steps) {
        EXPECT_EQ(askAs(user, request), answer) << request.toStdString();
        EXPECT_EQ(clanOf(user), hisClan) << request.toStdString();
        EXPECT_EQ(tokensOf(user), tokens) << request.toStdString();
    }

    // Who leads it hands it over to the best; the last one takes it away.
    give(eva, "Points", 10);
    EXPECT_EQ(read("OpenClan?Clan=" + code).record<LeagueClan>()->Admin, ana);
    for (int times = 0; times < 2; ++times) EXPECT_EQ(askAs(ana, "LeaveClan?clan=" + code), R"("CL")");
    const auto left = read("GetClanBasic?clanCode=" + code).record<LeagueClan>();
    EXPECT_EQ(left->Admin, eva);
    EXPECT_EQ(left->Members, 2);
    // The clan's points are those of its remaining members, eva's 10 and bea's 0.
    EXPECT_EQ(left->Points, 10);
    askAs(bea, "LeaveClan?clan=" + code);
    askAs(eva, "LeaveClan?clan=" + code);
    EXPECT_EQ(ask("OpenClan?Clan=" + code), R"("E18")");
    EXPECT_EQ(ask("GetClanBasic?clanCode=" + code), R"("E10")");
    EXPECT_EQ(ask("ListTopClan?count=25"), R"("{\"clans\":[]}")");
}

TEST_P(LeagueClans, ChangeOnlyForWhoIsKnown) {
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    const int clan = found(ana, "First");
    // Names ana's account but carries bea's login, so each request with it is refused and ana
    // stays in her clan.
    const QString foreign =
        QString("&userCode=%1&user=bea&Password=bea&LoginType=1&clan=%2").arg(ana).arg(clan);
    EXPECT_EQ(ask("LeaveClan?x=" + foreign), R"("E16")");
    EXPECT_EQ(ask("KickFromClan?userTokick=102" + foreign), R"("E14")");
    EXPECT_EQ(ask("JoinClan?clanCode=1" + foreign), R"("E20")");
    EXPECT_EQ(clanOf(ana), clan);

    EXPECT_EQ(askAs(bea, "CreateClan?clanName=Second&description=Others"), R"("CC")");
    EXPECT_EQ(askAs(bea, "JoinClan?clanCode=1"), R"("HC")");
}

TEST_P(LeagueClans, TakeTenMembersWhoCanPay) {
    const int clan = found(newUser("u0"), "Full");
    const QString join = "JoinClan?clanCode=" + QString::number(clan);
    const int poor = newUser("poor");
    // One token less than joining costs.
    give(poor, "OnlineTokens", 24);
    EXPECT_EQ(askAs(poor, join), R"("NT")");
    EXPECT_EQ(askAs(poor, "CreateClan?clanName=Poor&description=Others"), R"("E12")");
    // The founder counts as a member, so nine more make ten and the next one gets CF.
    for (int i = 1; i < 10; ++i) EXPECT_EQ(askAs(newUser("u" + QString::number(i)), join), R"("CJ")");
    const int late = newUser("late");
    EXPECT_EQ(askAs(late, join), R"("CF")");
    EXPECT_EQ(tokensOf(late), 100);

    found(newUser("other"), "Better");
    const auto position = [&](int code) {
        return read("OpenClan?Clan=" + QString::number(code)).record<LeagueClan>()->Position;
    };
    // Both clans have 0 points, and the older one wins the tie until late brings 5 points to the
    // second.
    EXPECT_EQ(std::pair(position(clan), position(clan + 1)), std::pair(1, 2)) << "who came first is ahead";
    give(late, "Points", 5);
    EXPECT_EQ(askAs(late, "JoinClan?clanCode=" + QString::number(clan + 1)), R"("CJ")");
    const auto top = *read("ListTopClan?count=25").list<LeagueClan>("clans");
    ASSERT_EQ(top.size(), 2);
    EXPECT_EQ(top[0].ClanName, "Better");
    EXPECT_EQ(top[1].Members, 10);
    EXPECT_EQ(read("OpenClan?Clan=" + QString::number(clan)).record<LeagueClan>()->Position, 2);
    EXPECT_EQ(read("GetClanStats?clanCode=" + QString::number(clan)).list<LeagueUser>("teams")->size(), 10);
    for (const char* query : {"ULL", "full "}) {  // phones put a blank behind each word
        EXPECT_EQ(read(QString("FindClan?query=") + query).list<LeagueClan>("clans")->size(), 1) << query;
    }
}

TEST_P(LeagueClans, HaveNamesThatNobodyTakesForAnothers) {
    const int ana = newUser("ana");
    const int bea = newUser("bea");
    const int clan = found(ana, "Große Straße");
    found(newUser("eva"), "Los Tigres");
    // Each of these matches an existing name once case, blanks and invisible characters are put
    // aside: ß counts as SS, and wide letters count as plain ones. Las Tigresas below differs in
    // real letters and is accepted.
    for (const char* name : {"GROSSE STRASSE", "Große\u2060 Straße", "Los  Tigres\u3164", "Los\u2800Tigres",
                             "\uff2c\uff4f\uff53 \uff34\uff49\uff47\uff52\uff45\uff53", "Los T\u00adigres"}) {
        EXPECT_EQ(askAs(bea, QString("CreateClan?description=Others&clanName=") + name), R"("E13")") << name;
    }
    EXPECT_EQ(askAs(bea, "CreateClan?clanName=Las Tigresas&description=Others"), R"("CC")");
    EXPECT_EQ(read("FindClan?query=GROSSE").list<LeagueClan>("clans")->first().ClanName, "Große Straße");

    ASSERT_EQ(askAs(newUser("ece"), "CreateClan?clanName=İstanbul Işık&description=Others"), R"("CC")");
    // Turkish has an i with and one without a dot, in both cases; the search treats them as one
    // letter, so each spelling finds the clan.
    for (const char* query : {"istanbul", "ISTANBUL", "ıstanbul ışık", "İSTANBUL IŞIK"}) {
        EXPECT_EQ(read(QString("FindClan?query=") + query).list<LeagueClan>("clans")->size(), 1) << query;
    }

    // A league of an older game has clans that look the same, and kept their names in another form.
    LeagueTables& tables = service_->league().tables;
    // clan + 2 is Las Tigresas, the third clan founded. It now has a name that CreateClan would
    // refuse beside the first one, and a search key that fits no query below.
    tables.run("UPDATE Clans SET ClanName = ?, Sought = 'old' WHERE ClanCode = ?",
               QString("GROSSE STRASSE\u2060"), clan + 2);
    tables.run("UPDATE Users SET SoughtUser = 'old'");
    // With this set back, restart() has to build the search keys anew; while they are 'old',
    // neither search below could find its names.
    tables.run("UPDATE Codes SET Last = 1 WHERE Kind = 'Names'");
    restart();
    const auto both = *read("FindClan?query=grosse strasse").list<LeagueClan>("clans");
    EXPECT_EQ(both.size(), 2);
    EXPECT_EQ(both.last().ClanName, "GROSSE STRASSE\u2060") << "names stored already stay";
    EXPECT_EQ(read("FindUser?query=BEA&user=True").list<LeagueUser>("teams")->size(), 1);
}
