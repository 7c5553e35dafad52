// Callers who would take the league from the others

#include "full_disk.h"
#include "league_case.h"
#include "log.h"

// Runs the league under its own default limits on how much one address may take. Callers are told
// apart by the address given to send(), so a test can play several homes without a network, and
// "E-6" is the answer that counts as a refusal.
class LeagueCrowds : public LeagueCase {
protected:
    // This runs before SetUp() builds the service, so the service gets the default limits instead
    // of the roomy ones that LeagueCase sets.
    LeagueCrowds() { limits_ = {}; }

    QString open(const QString& name, const char* caller) {
        const QString request = "RegisterTeam?Mail=%1&Pass=%1&type=1&userName=%1&teamName=%1&abb=ABC";
        return QString::fromUtf8(send(request.arg(name), 0, caller).body);
    }
    LeagueAnswer askForSeat(int user, int race, const char* caller) {
        const QString request = QString("ConnectPlayer?PlayerCode=%1&Clan=-1&Code=%2").arg(user).arg(race);
        return LeagueAnswer(send(request, user, caller).body);
    }
    bool takesSeat(int user, int race, const char* caller) {
        return askForSeat(user, race, caller).record<LeagueRace>().has_value();
    }
};
ON_BOTH_TABLES(LeagueCrowds);

TEST_P(LeagueCrowds, GetNoMoreAccountsThanAFewFamilies) {
    int name = 0;
    // Counts the attempts that aren't refused. The number in the name goes on from call to call
    // (n1 to n60, then n61 and so on), so no attempt signs in to an older account.
    const auto opened = [&](int attempts, auto&& callerOf) {
        int done = 0;
        for (int i = 0; i < attempts; ++i) {
            done += !open("n" + QString::number(++name), callerOf(i)).contains("E-6");
        }
        return done;
    };
    EXPECT_EQ(opened(60, [](int) { return "192.0.2.7"; }), 20);
    // Both addresses begin with the same 64 bits, so their 30 attempts each share one allowance of
    // 20.
    EXPECT_EQ(opened(60, [](int i) { return i % 2 ? "2001:db8:0:7::1" : "2001:db8:0:7:1234::9"; }), 20)
        << "one home has endless addresses";
    EXPECT_EQ(opened(2, [](int i) { return i ? "192.0.2.8" : "2001:db8:0:8::1"; }), 2);
    EXPECT_FALSE(open("n1", "192.0.2.7").contains("E-6")) << "who has an account signs in";
    pass(86'400);
    EXPECT_EQ(opened(1, [](int) { return "192.0.2.7"; }), 1);
    EXPECT_EQ(open(QString(3000, 'x') + "@b.c", "192.0.2.9"), R"("E-4")");
}

TEST_P(LeagueCrowds, LeaveSeatsForOthers) {
    const QList<LeagueRace> races = startHost();
    QList<int> users;
    for (int i = 0; i < 15; ++i) users.append(newUser("u" + QString::number(i)));
    int seats = 0;
    // i % 4 / 2 * 2 gives 0, 0, 2, 2, 0, 0 and so on, so eight users try races[0] and six try
    // races[2].
    for (int i = 0; i < 14; ++i) seats += takesSeat(users[i], races[i % 4 / 2 * 2].Code, "192.0.2.7");
    EXPECT_EQ(seats, 8);
    EXPECT_TRUE(askForSeat(users[13], races[0].Code, "192.0.2.7").is("E-6")) << "the race isn't full";
    EXPECT_TRUE(takesSeat(users[0], races[0].Code, "192.0.2.7")) << "he has one already";
    EXPECT_TRUE(takesSeat(users[14], races[0].Code, "192.0.2.8"));
    // After 61 seconds without registered riders the address has room again, and user 13, refused
    // above, gets in.
    pass(61);  // nobody has paid
    EXPECT_TRUE(takesSeat(users[13], races[2].Code, "192.0.2.7"));
}

// A suite of its own, so that its test runs on SQLite alone; the tests of LeagueCrowds aren't
// repeated here.
class LeagueOnAFullDisk : public LeagueCrowds {};
INSTANTIATE_TEST_SUITE_P(On, LeagueOnAFullDisk, testing::Values(Tables::sqlite), leagueTables);

TEST_P(LeagueOnAFullDisk, CountsOnlyAccountsThatItHasStored) {
    {
        // The block ends the full disk before the last attempt. The 20 failures equal the
        // allowance of one address, so that attempt would get "E-6" if failures counted.
        const LogCapture log;
        const FullDisk disk;
        for (int i = 0; i < 20; ++i) EXPECT_EQ(open("Ana", "192.0.2.7"), "");
    }
    EXPECT_FALSE(open("Ana", "192.0.2.7").contains("E-6"));
}
