// The league's tables in PostgreSQL, beside others who use the server.

#include "league_case.h"
#include "log.h"
#include "tables_address.h"

#include <QElapsedTimer>

TEST(TablesAddresses, ReachTheServerWhole) {
    const struct {
        const char* place;
        QStringList parts;  // hosts, user, password, database, options; none: it is refused
    } cases[] = {
        {"postgresql:///league", {"", "", "", "league", ""}},
        {"postgres://ana:p%40ss%2Fword@db.example.org:5433/league?sslmode=require",
         {"db.example.org", "ana", "p@ss/word", "league", " port='5433' sslmode='require'"}},
        {"postgresql://a,[::1]:5433/x", {"a,::1", "", "", "x", " port=',5433'"}},
        {"postgresql://%2Ftmp%2Fserver/x?options=-csearch_path%3Dl%27s",
         {"/tmp/server", "", "", "x", " options='-csearch_path=l\\'s'"}},
        {"postgresql://ana:50%@host/x", {}},
        {"postgresql://host/x?options=a;b", {}},
        {"postgresql://host/x?sslmode", {}},
        {"postgresql:league", {}},
        {"mysql://host/x", {}},
        {"host=localhost dbname=league", {}},
    };
    for (const auto& [place, parts] : cases) {
        ASSERT_FALSE(TablesAddress::isFile(place)) << place;
        if (parts.isEmpty()) {
            EXPECT_THROW(TablesAddress::read(place), Failure) << place;
            continue;
        }
        const TablesAddress address = TablesAddress::read(place);
        EXPECT_EQ(
            QStringList({address.hosts, address.user, address.password, address.database, address.options}),
            parts)
            << place;
    }
    for (const char* file : {"/srv/a=b/league.db", "league.db"}) EXPECT_TRUE(TablesAddress::isFile(file));
}

namespace {

class SharedServer : public LeagueCase {
protected:
    void SetUp() override {
        LeagueCase::SetUp();
        other_ = QSqlDatabase::addDatabase("QPSQL", "psql");
        other_.setDatabaseName("postgres");
        other_.setConnectOptions("application_name=psql");
        ASSERT_TRUE(other_.open());
    }
    void TearDown() override {
        other_ = {};
        QSqlDatabase::removeDatabase("psql");
    }
    void inPsql(const QString& sql) { EXPECT_TRUE(QSqlQuery(other_).exec(sql)) << sql.toStdString(); }
    HttpAnswer rename(int user, const QString& name) {
        return send(
            QString("EditBasicData?userCode=%1&user=%2&Password=%2&LoginType=1&userName=Anabel&teamName=%3"
                    "&abb=ANA")
                .arg(user)
                .arg(user == 101 ? "ana" : "bea", name));
    }

    /// Besides what the test lets pass, the league lives so many times as fast as the others who use the
    /// server.
    void live(int speed) {
        real_.start();
        speed_ = speed;
    }
    qint64 now() const override { return speed_ == 0 ? now_ : now_ + speed_ * real_.elapsed(); }

    QSqlDatabase other_;

private:
    QElapsedTimer real_;
    int speed_ = 0;
};
INSTANTIATE_TEST_SUITE_P(On, SharedServer, testing::Values(Tables::postgres), leagueTables);

}  // namespace

TEST_P(SharedServer, StopsOnlyWhomAnOpenTransactionHolds) {
    const int ana = newUser("ana"), bea = newUser("bea");
    inPsql("BEGIN");
    inPsql("UPDATE Users SET OnlineTokens = 1000 WHERE UserCode = 101");
    const LogCapture log;
    EXPECT_EQ(rename(ana, "Later").status, 503);
    EXPECT_TRUE(log.contains("users is locked by process")) << log.lines().join('\n').toStdString();
    EXPECT_TRUE(log.contains("psql"));
    EXPECT_EQ(rename(bea, "Now").status, 200);
    restart();
    EXPECT_EQ(rename(bea, "Again").status, 200) << "the service starts again all the same";
    inPsql("ROLLBACK");
    EXPECT_EQ(rename(ana, "Later").status, 200);
    EXPECT_EQ(tokensOf(ana), 100);
}

/// Its hosts wait with everybody else, and are still there.
TEST_P(SharedServer, LeavesRacesToTheirHostsWhileItIsHeldUp) {
    const LeagueRace race = startHost()[0];
    ask(QString("GenerateRaces?Code=%1&Port=%2&Pass=aB3dE6gH&Every=20").arg(race.ServerID).arg(race.Port));
    const int ana = newUser("ana");
    inPsql("BEGIN");
    inPsql("LOCK TABLE Users");
    const LogCapture quiet;
    live(18);
    for (int lobby = 0; lobby < 4; ++lobby) EXPECT_EQ(send("GetTokens?UserCode=101", ana).status, 503);
    inPsql("ROLLBACK");
    EXPECT_NE(ask("GetNextRaces?UserCode=101"), R"("NF")");
}

/// Who only reads stops it too when an older league gets new columns.
TEST_P(SharedServer, TellsWhoKeepsALeagueFromStarting) {
    service_.reset();
    inPsql("ALTER TABLE Users DROP COLUMN LastPlace");
    for (const char* use : {"LOCK TABLE Users", "SELECT * FROM Users"}) {
        inPsql("BEGIN");
        inPsql(use);
        try {
            LeagueTables("postgresql:///postgres");
            ADD_FAILURE() << use;
        } catch (const Failure& failure) {
            EXPECT_TRUE(failure.text().contains("users is locked by process")) << failure.what();
        }
        inPsql("ROLLBACK");
    }
}

TEST_P(SharedServer, HasToKnowTheLettersOfAllNames) {
    inPsql("CREATE DATABASE latin TEMPLATE template0 ENCODING 'LATIN1' LC_COLLATE 'C' LC_CTYPE 'C'");
    try {
        LeagueTables("postgresql:///latin");
        FAIL() << "nobody could register as Łukasz";
    } catch (const Failure& failure) {
        EXPECT_TRUE(failure.text().contains("LATIN1")) << failure.what();
    }
}

TEST_P(SharedServer, GetsAllThatTheAddressSays) {
    service_.reset();
    LeagueTables tables("postgres://league:secret@/postgres?application_name=our%20league");
    EXPECT_EQ(tables.rows("SELECT current_setting('application_name')")[0].text(0), "our league");
}

TEST_P(SharedServer, TellsWhenItIsAwayAndWhenItIsBack) {
    const int ana = newUser("ana");
    const LogCapture log;
    inPsql("SELECT pg_terminate_backend(pid) FROM pg_stat_activity WHERE pid <> pg_backend_pid()");
    EXPECT_EQ(tokensOf(ana), 100);
    ASSERT_EQ(log.lines().size(), 2) << log.lines().join('\n').toStdString();
    EXPECT_TRUE(log.lines()[1].contains("are back"));
}

/// Who has lost the connection mustn't go on beside another service.
TEST_P(SharedServer, BelongsToOneServiceAlsoWhenItWasAway) {
    newUser("ana");
    const LogCapture log;
    inPsql("SELECT pg_terminate_backend(pid) FROM pg_stat_activity WHERE pid <> pg_backend_pid()");
    LeagueTables others("postgresql:///postgres");
    EXPECT_EQ(send("GetServerData?Server=1").status, 503);
}
