#pragma once

#include "league_answer.h"
#include "league_service.h"
#include "own_port.h"

#include <QProcess>
#include <QTemporaryDir>

#include <gtest/gtest.h>

/// A PostgreSQL server of the test's own, which only this machine can reach, through a file.
class PostgresServer {
public:
    PostgresServer();
    ~PostgresServer();

private:
    static QString programs();  ///< the folder that they are in
    void run(const QString& program, const QStringList& arguments, QProcess& process) const;

    QTemporaryDir folder_;
    QProcess server_;
};

enum class Tables { sqlite, postgres };

/// A league for a test, with a clock that the test sets. Every such test runs on both kinds of tables.
class LeagueCase : public testing::TestWithParam<Tables> {
protected:
    void SetUp() override;
    void restart();  ///< the service; users stay signed in

    /// The answer to a request such as "GetTokens?UserCode=101", by a user who has signed in, or by anybody.
    HttpAnswer send(const QString& request, int user = 0, const char* caller = nullptr);
    QString ask(const QString& request, int user = 0) { return QString::fromUtf8(send(request, user).body); }
    LeagueAnswer read(const QString& request, int user = 0) { return LeagueAnswer(send(request, user).body); }
    /// The answer to a request that needs no cookie, but mail and identifier.
    QString askAs(int user, const QString& request);

    /// Registers "u1", "u2" …, whose mail and identifier are the same, and gives the user's code.
    int newUser(const QString& name);
    int tokensOf(int user) {
        return ask("GetTokens?UserCode=" + QString::number(user), user).remove('"').toInt();
    }
    int clanOf(int user);
    void give(int user, const QString& column, int value);
    void pass(int seconds) { now_ += seconds * 1000LL; }
    virtual qint64 now() const { return now_; }  ///< as the league's clock shows it, ms since 1970

    /// A race host that gets its races.
    QList<LeagueRace> startHost();
    /// The values of eight riders, as the lobby sends them.
    static QString ridersFor(const LeagueRace& race, int user, int count = 8, int rating = 70);
    void join(const LeagueRace& race, int user);

    /// All players of a test are on this machine.
    LeagueLimits limits_{.players = 100, .newAccounts = 1000};
    QTemporaryDir folder_;
    std::unique_ptr<PostgresServer> postgres_;
    qint64 now_ = QDateTime({2027, 5, 5}, {12, 1}).toMSecsSinceEpoch();  // a Wednesday
    std::unique_ptr<LeagueService> service_;

private:
    const OwnPort racePort_;
    QHash<int, QByteArray> cookies_;
    QHash<int, QString> names_;
};

inline constexpr auto leagueTables = [](const auto& info) {
    return std::string(info.param == Tables::sqlite ? "SQLite" : "PostgreSQL");
};
#define ON_BOTH_TABLES(suite) \
    INSTANTIATE_TEST_SUITE_P(On, suite, testing::Values(Tables::sqlite, Tables::postgres), leagueTables)
