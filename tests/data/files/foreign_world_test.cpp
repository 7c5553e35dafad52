/*
 * Imports worlds that somebody else made and checks what is kept, trimmed or refused. Each test
 * changes the sound world from the constructor and calls takeIn, which runs importWorld on a
 * target that already holds a database. A table named Mark in that target shows whether it was
 * replaced, so the tests also check that a refused world leaves the old database in place.
 */
#include "foreign_world.h"

#include "database_copy.h"
#include "database_files.h"
#include "small_world.h"

#include <QFile>

#include <gtest/gtest.h>

namespace {

/// A world that somebody made, to be changed by each test before it is taken in.
class ForeignWorldTest : public testing::Test {
protected:
    ForeignWorldTest() {
        world.addTeam({.code = 1, .riders = 3});
        world.fillDivisions();
        world.addRoads(world.addRace({.code = 1, .stages = 2}));
    }

    /// Why the world can't be taken in; the database that is there must then be as it was.
    std::optional<QString> takeIn() {
        if (!isDatabaseThere(taken)) copyDatabase(world.folder + "/Slot1.DB", taken);
        // The mark is in the old database alone: gone after a success, still there after a
        // refusal. IF NOT EXISTS is for a test that calls this again after a refusal, when the
        // table has stayed.
        Connection("URI=file:" + taken).run("PRAGMA user_version = 2; CREATE TABLE IF NOT EXISTS Mark (a)");
        const auto failure = failureOf([&] { importWorld(world.folder + "/Slot1.DB", taken); });
        EXPECT_EQ(text("SELECT count(*) FROM sqlite_master WHERE name = 'Mark'"), failure ? "1" : "0");
        return failure;
    }
    QString text(const QString& sql) const { return Connection("URI=file:" + taken).value(sql).toText(); }

    SmallWorld world;
    const QString taken = world.folder + "/CustomTemp.DB";
};

TEST_F(ForeignWorldTest, ColumnsInAnotherOrderKeepTheirValues) {
    // Descenso comes first in the turned table and BikeCode last. Copied by position, the 18 of
    // Descenso would land in BikeCode; copied by name, 11, 12, 13 and 18 come out where they
    // belong.
    world.run(
        "INSERT INTO Bike VALUES (1, 0, 3, 1, 'Name', 'Model', 11, 12, 13, 14, 15, 16, 17, 18);"
        "CREATE TABLE Turned AS SELECT Descenso, Sprint, Model, Name, Contra, Llano, Paves, Montana, "
        "AltaMontana,"
        " MediaMontana, Gama, ImageCode, Contract, BikeCode FROM Bike;"
        "DROP TABLE Bike; ALTER TABLE Turned RENAME TO Bike");
    ASSERT_FALSE(takeIn());
    EXPECT_EQ(text("SELECT group_concat(name) FROM pragma_table_info('Bike')"),
              "BikeCode,Contract,ImageCode,Gama,Name,Model,Montana,Llano,Contra,Paves,Sprint,MediaMontana,"
              "AltaMontana,"
              "Descenso");
    EXPECT_EQ(text("SELECT Name || Model || Montana || Llano || Contra || Descenso FROM Bike"),
              "NameModel11121318");
}

TEST_F(ForeignWorldTest, NothingThatTheFileDeclaresGetsIn) {
    // CREATE TABLE AS keeps no primary key, and the CHECK would build a blob of 400 MB if it were
    // run. The import has to fill tables of the game's own design, where RiderCode is the key
    // again.
    world.run(
        "CREATE TABLE Free AS SELECT * FROM Rider; DROP TABLE Rider; ALTER TABLE Free RENAME TO Rider;"
        "CREATE TABLE More (a CHECK (length(hex(zeroblob(400000000))) > 0)); CREATE INDEX i ON Team (Name)");
    ASSERT_FALSE(takeIn());
    EXPECT_EQ(text("SELECT count(*) FROM sqlite_master WHERE name IN ('More', 'i')"), "0");
    EXPECT_EQ(text("SELECT pk FROM pragma_table_info('Rider') WHERE name = 'RiderCode'"), "1");

    world.run("INSERT INTO Rider SELECT * FROM Rider");  // without a key each rider can be there twice
    EXPECT_TRUE(takeIn());
}

TEST_F(ForeignWorldTest, NamesAreCutToWhatFieldsTake) {
    // The script letter takes two UTF-16 units, the 30th and 31st, so a cut after 30 would leave
    // half of it and the name ends at 29.
    world.run("UPDATE Team SET Name = '" + QString(29, 'x') +
              "𝒜y', Abb = 'ABCDE'; UPDATE Rider SET Surname = ' a\\n\\tb '");
    // char(10, 9) gives a real line feed and tab. Blanks at the ends go, and the run in the middle
    // becomes one space.
    world.run("UPDATE Rider SET Surname = ' a' || char(10, 9) || 'b '");
    ASSERT_FALSE(takeIn());
    EXPECT_EQ(text("SELECT Name FROM Team"), QString(29, 'x'));  // no half of a character
    EXPECT_EQ(text("SELECT Abb FROM Team"), "ABC");
    EXPECT_EQ(text("SELECT DISTINCT Surname FROM Rider"), "a b");
}

TEST_F(ForeignWorldTest, WhatNoRuleExpectsIsRefused) {
    // Several of these are sound SQL and break just a rule of the game. 1e999 is infinity to
    // SQLite; a dropped Stages column counts as 0, which is refused; moving team 1 away leaves 16
    // of the 17 teams required; and the 1500000 rows take so long that the import is interrupted.
    const struct {
        const char* harm;
        const char* reason;
    } cases[] = {
        {"UPDATE Rider SET Age = 'old'", "Rider.Age can't be old"},
        {"UPDATE Rider SET Average = 1e999", "Rider.Average"},
        {"UPDATE Rider SET Form = '60!60'", "Rider.Form"},
        {"UPDATE Rider SET Spec = 10", "Rider.Spec can't be 10"},
        {"UPDATE Rider SET Name = x'00'", "Rider.Name"},
        {"UPDATE Team SET M1 = 'red'", "Team.M1"},
        {"UPDATE Races SET Stages = 2000000000", "Races.Stages"},
        {"UPDATE Team SET Category = 2 WHERE TeamCode = 1", "fewer than 17 teams in the first division"},
        {"UPDATE Team SET Category = 1 WHERE TeamCode = 35", "fewer than 18 teams in the second division"},
        {"UPDATE Races SET StartDate = 2, EndDate = 3", "race that starts before day 3"},
        {"UPDATE Races SET StageProfiles = '1'", "days than stages"},
        {"DELETE FROM X1 WHERE Stage = 2", "road of race 1"},
        {"DELETE FROM RiderContract", "without skills or contract"},
        {"ALTER TABLE Races DROP COLUMN Stages", "Races.Stages can't be 0"},
        {"DROP TABLE Finanzas", "lacks the table Finanzas"},
        {"ALTER TABLE Team ADD COLUMN Slow AS (length(hex(zeroblob(400000000))))", "Team.Slow is computed"},
        {"CREATE TRIGGER t AFTER UPDATE ON Team BEGIN DELETE FROM Rider; END", "more than tables"},
        {"CREATE TABLE t AS SELECT * FROM Team; DROP TABLE Team; CREATE VIEW Team AS SELECT * FROM t",
         "more than tables"},
        {"PRAGMA user_version = 99", "newer version"},
        {"WITH RECURSIVE n (i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n LIMIT 1500000)"
         " INSERT INTO Apellidos SELECT '', 1 FROM n",
         "interrupted"},
    };
    // Kept apart so that each case starts from a sound world and its harm doesn't add to that of
    // the case before.
    const QString sound = world.folder + "/sound";
    copyDatabase(world.folder + "/Slot1.DB", sound);
    for (const auto& [harm, reason] : cases) {
        SCOPED_TRACE(harm);
        copyDatabase(sound, world.folder + "/Slot1.DB");
        world.run(harm);
        const auto failure = takeIn();
        EXPECT_TRUE(failure && failure->contains(reason)) << failure.value_or("nothing").toStdString();
    }
}

/// With an old file's columns the game makes do.
TEST_F(ForeignWorldTest, AnOlderFileGetsWhatItLacks) {
    // A missing column is filled with a default, here an empty text, and the import goes on.
    // Stages above is refused because its default breaks a rule, not because the column is
    // missing.
    world.run("ALTER TABLE Rider DROP COLUMN Alias; PRAGMA user_version = 1");
    EXPECT_FALSE(takeIn());
    EXPECT_EQ(text("SELECT DISTINCT Alias FROM Rider"), "");
}

}  // namespace
