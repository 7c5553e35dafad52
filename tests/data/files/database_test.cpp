/*
 * Runs the calls of Database against a small world with three riders and checks what they return,
 * what they log and what remains in the tables after a failure. The calls fail in different ways:
 * a text of changes is undone as a whole and throws, a patch keeps what came before, a scalar
 * fails when it is converted, and a reader returns what it had. The free functions at the top give
 * the log a known chain of callers.
 */
#include "database.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

// The compiler must leave these functions and their calls as they are.

[[gnu::noinline]] int PayRiders(Database& database, const QString& db, const QString& sql) {
    // Adding 1 leaves work to do after the call, so it can't become a tail call that drops this
    // frame from the chain of callers.
    return database.EjecutarNonQuery(db, sql) + 1;
}

[[gnu::noinline]] int NextDay(Database& database, const QString& db, const QString& sql) {
    return PayRiders(database, db, sql) + 1;
}

[[gnu::noinline]] QStringList LoadRider(Database& database) {
    return {database.GetCallerName(1), database.GetCallerName(99)};
}

namespace {

class DatabaseTest : public testing::Test {
protected:
    SmallWorld world;
    Database database;
    const QString db = world.db;

    void SetUp() override {
        for (const int code : {1, 2, 3}) world.addRider({.code = code, .team = 7});
    }
};

TEST_F(DatabaseTest, CountsTheRowsThatAWholeTextChanges) {
    // Riders 1 and 2 count, the SELECT adds nothing and no rider has code 99, so the sum is 2.
    EXPECT_EQ(database.EjecutarNonQuery(db,
                                        "UPDATE Rider SET Age = 30 WHERE RiderCode < 3; SELECT 1;"
                                        "UPDATE Rider SET Age = 31 WHERE RiderCode = 99;"),
              2);
    EXPECT_EQ(database.EjecutarNonQuery(db, "SELECT * FROM Rider"), 0);
}

TEST_F(DatabaseTest, AnEmptyTextDoesNothing) {
    const LogCapture log;
    EXPECT_EQ(database.EjecutarNonQuery(db, ""), -1);
    EXPECT_EQ(database.EjecutarNonQueryParametrizado(db, "", {"1"}), -1);
    EXPECT_TRUE(log.lines().isEmpty());
}

// The first two statements change all riders before the third fails, so what remains tells a
// rollback from a patch that keeps its part.
const QString thirdFails =
    "UPDATE Rider SET Age = 1; UPDATE Rider SET Height = 1; UPDATE Nowhere SET Age = 1";

TEST_F(DatabaseTest, AFailingTextLeavesNoTrace) {
    const LogCapture log;
    EXPECT_THROW(database.EjecutarNonQuery(db, thirdFails), Failure);
    EXPECT_THROW(database.EjecutarNonQueryParametrizado(db, thirdFails, {}), Failure);
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Age = 1 OR Height = 1"), 0);
}

TEST_F(DatabaseTest, APatchStopsAtItsFailureAndKeepsTheRest) {
    const LogCapture log;
    EXPECT_FALSE(database.ApplyPatch(db, thirdFails));
    EXPECT_EQ(log.errors(), QStringList("Error no such table: Nowhere"));
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Age = 1 AND Height = 1"), 3);
}

TEST_F(DatabaseTest, LogsWhoCalledAndTheTextInPieces) {
    const LogCapture log;
    // The statement has 25 characters and the blanks fill it up to 40000. The log then has three
    // lines of heading and three pieces; the last holds 7740, so the two before it hold 32260.
    EXPECT_THROW(NextDay(database, db, "UPDATE Nowhere SET a = 1;" + QString(40000 - 25, ' ')), Failure);
    const QStringList lines = log.errors();
    ASSERT_EQ(lines.size(), 6);
    EXPECT_TRUE(lines[1].startsWith("LLamado desde: PayRiders -> NextDay -> ")) << lines[1].toStdString();
    EXPECT_EQ(lines[2], "sql.Length 40000");
    EXPECT_EQ(lines[5].size() - QString("Error fin sql: ").size(), 7740);
}

TEST_F(DatabaseTest, LogsTheStatementThatEndedALongerWork) {
    const LogCapture log;
    EXPECT_THROW(database.writeLogged(db,
                                      [](Connection& connection) {
                                          connection.run("UPDATE Rider SET Age = 1");
                                          connection.run("UPDATE Nowhere SET Age = 1");
                                      }),
                 Failure);
    EXPECT_EQ(log.errors().last(), "Error fin sql: UPDATE Nowhere SET Age = 1");
    EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Age = 1"), 0);
}

TEST_F(DatabaseTest, ParametersAreBoundAsTexts) {
    const QString name = "O'Grady\"; DROP TABLE Rider; --";
    database.EjecutarNonQueryParametrizado(
        db, "UPDATE Rider SET Surname = @param0, Age = @param1 WHERE RiderCode = @param2", {name, "33", "2"});
    EXPECT_EQ(world.text("SELECT Surname FROM Rider WHERE RiderCode = 2"), name);
    // The value was bound as the text 33; the column's affinity turned it into an integer.
    EXPECT_EQ(world.text("SELECT typeof(Age) FROM Rider WHERE RiderCode = 2"), "integer");

    const LogCapture log;
    // Names are numbered from @param0, so a single value leaves @param1 without one and the call
    // fails.
    EXPECT_THROW(database.EjecutarNonQueryParametrizado(db, "UPDATE Rider SET Age = @param1", {"33"}),
                 Failure);
}

TEST_F(DatabaseTest, AScalarConvertsOnlyWhatIsANumber) {
    struct Case {
        const char* sql;
        std::optional<int> number;
    };
    const LogCapture log;
    // An empty number means that toInt must throw. Halves go to the even neighbour, 2.5 to 2 and
    // 3.5 to 4. Blanks around the digits are let through, but not a word after them, nor a blob
    // that spells 1, nor 3000000000, which exceeds an int's 2147483647. A missing row gives 0,
    // while a row with NULL fails.
    for (const auto& [sql, number] : std::initializer_list<Case>{
             {"SELECT count(*) FROM Cartera", 0},
             {"SELECT Age FROM Rider WHERE RiderCode = 99", 0},  // no row
             {"SELECT 2.5", 2},
             {"SELECT 3.5", 4},
             {"SELECT ' -12 '", -12},
             {"UPDATE Rider SET Training = Training + 1; SELECT max(Training) FROM Rider", 1},
             {"SELECT NULL", {}},
             {"SELECT x'31'", {}},
             {"SELECT '1 day'", {}},
             {"SELECT 3000000000", {}},
             {"SELECT 1 FROM Nowhere", {}},
         }) {
        SCOPED_TRACE(sql);
        // Even the query on a missing table returns here; its failure shows when the value is
        // converted.
        const SqlValue value = database.EjecutarScalar(db, sql);
        if (number) {
            EXPECT_EQ(value.toInt(), *number);
        } else {
            EXPECT_THROW(value.toInt(), Failure);
        }
    }
    EXPECT_EQ(log.errors().size(), 1);  // only the query that could not run
}

TEST_F(DatabaseTest, ReadersGiveWhatCameBeforeAWrongValue) {
    const QString rows = "SELECT 1, 2, 3 UNION ALL SELECT 4, 5, 6 UNION ALL SELECT ";
    EXPECT_EQ(database.Obtener3int(db, rows + "7, 8, 9"), (std::array{7, 8, 9}));
    // The last row that reads well wins. The NULL ends the reading, so 4, 5, 6 stay.
    EXPECT_EQ(database.Obtener3int(db, rows + "NULL, 8, 9"), (std::array{4, 5, 6}));
    EXPECT_EQ(database.EjecutarSQL(db, "SELECT 1, 2 WHERE 0"), (std::array{0, 0}));

    const LogCapture log;
    // Text is refused even where it looks like a number, so the third row is left out and logged.
    EXPECT_EQ(database.Obtener2EnterosPorLineas(db, rows + "'7', 8, 9").size(), 2);
    EXPECT_EQ(log.errors().size(), 1);
    EXPECT_EQ(database.ObtenerNombresJuvilados(db, "SELECT Name, Surname FROM Rider LIMIT 2"),
              "Ana Ruiz, Ana Ruiz, ");
    EXPECT_EQ(database.GetRiderDatabySQL(db, "SELECT 1, 2.5 UNION ALL SELECT 3, 4"),
              (QList<std::array<float, 2>>{{1, 2.5F}, {3, 4}}));
}

TEST_F(DatabaseTest, KnowsWhoCalled) {
    EXPECT_EQ(LoadRider(database), QStringList({"LoadRider", "Nobody called from so far out"}));
}

}  // namespace
