/*
 * Checks the tables of the game's database: the widths and places of columns, the way
 * bringUpToDate treats older and newer files, and the keys that keep codes and stages unique. The
 * tests start from the database of a SmallWorld and, where they need another state, age or empty
 * it by SQL first.
 */
#include "schema.h"

#include "small_world.h"

#include <gtest/gtest.h>

namespace {

/// Readers take these rows by position, so a column that moves breaks them.
TEST(Schema, KeepsTheWidthsAndPlacesThatReadersCountOn) {
    const SmallWorld world;
    Connection connection(world.db);
    struct Place {
        const char* table;
        int columns;
        int position;
        const char* column;
    };
    // Places count from 0 and widths from 1, so {"Rider", 35, 34, "Scouted"} names the last
    // column. A column added at the end keeps all places but still fails on the width.
    for (const auto& [table, columns, position, column] : std::initializer_list<Place>{
             {"Rider", 35, 22, "Training"},
             {"Rider", 35, 34, "Scouted"},
             {"RiderStats", 30, 20, "ExplosividadPot"},
             {"RiderContract", 10, 6, "Status"},
             {"RiderFutureContract", 10, 9, "NewTeam"},
             {"RiderHistorico", 8, 7, "Team"},
             {"Cartera", 8, 7, "Pais"},
             {"Races", 16, 14, "StageProfiles"},
             {"RaceRegister", 12, 1, "TeamCode"},
             {"RaceRegister", 12, 7, "Fleet"},
             {"RaceRegister", 12, 11, "Exterminated"},
             {"StageStrategy", 14, 11, "Bike"},
             {"Team", 27, 18, "Vuelta"},
             {"Team", 27, 24, "C2"},
             {"Juvenil", 35, 34, "Contratado"},
             {"JuvenilStats", 30, 29, "Frio"},
             {"Trainer", 15, 14, "Jugador"},
             {"Scout", 14, 13, "Jugador"},
             {"Training", 11, 10, "Status"},
             {"Sponsors", 14, 13, "DiaFinContrato"},
             {"SponsorsMaterial", 25, 24, "CodigoInvestigadorContra"},
             {"Bike", 14, 10, "Sprint"},
             {"Transporte", 11, 10, "Satisfaccion"},
             {"Merchandising", 13, 12, "Ventas5"},
             {"Mensajes", 11, 6, "valor1"},
         }) {
        SCOPED_TRACE(table);
        EXPECT_EQ(connection.value("SELECT count(*) FROM pragma_table_info(?)", table).toInt(), columns);
        EXPECT_EQ(
            connection.value("SELECT name FROM pragma_table_info(?) WHERE cid = ?", table, position).toText(),
            column);
    }
}

TEST(Schema, AnOlderFileGetsWhatItLacksAndKeepsItsRows) {
    SmallWorld world;
    const int team = world.addTeam({.riders = 1});
    // Makes an older file out of a current one. The version has to go back to 0 as well, since it
    // is what tells bringUpToDate the age of a file.
    world.run(
        "DROP TABLE Fleet; ALTER TABLE Team DROP COLUMN ManagerSurname;"
        "ALTER TABLE Mensajes DROP COLUMN valor5; PRAGMA user_version = 0");
    // The ten values go in by position. They fit because Mensajes, with 11 columns, has just lost
    // one.
    world.run("INSERT INTO Mensajes VALUES (1, 0, 'T', 'D', 'S', '1/1', '', '', '', '')");

    Connection connection(world.db);
    bringUpToDate(connection, gameSchema);
    // The new column has to hold an empty text in old rows. A NULL would make a strict text read
    // fail, and would not match the comparison with '' below.
    EXPECT_EQ(world.text("SELECT valor5 FROM Mensajes"), "");
    EXPECT_EQ(world.value("SELECT TeamCode FROM Team WHERE ManagerSurname = ''"), team);
    EXPECT_EQ(world.value("SELECT count(*) FROM Fleet"), 0);
}

TEST(Schema, ANewerFileIsRefused) {
    SmallWorld world;
    // Stands for a version above any that this code knows; such a file must be refused, not
    // altered.
    world.run("PRAGMA user_version = 1000");
    Connection connection(world.db);
    EXPECT_THROW(bringUpToDate(connection, gameSchema), Failure);
}

TEST(Schema, ACodeIsNeverGivenTwice) {
    SmallWorld world;
    const int first = world.addRider({});
    // With all rows gone, a plain SQLite key would begin again at 1. The next code is first + 1
    // only if the highest one ever given is remembered.
    world.run("DELETE FROM Rider; DELETE FROM RiderStats; DELETE FROM RiderContract");
    EXPECT_EQ(world.addRider({}), first + 1);
}

TEST(Schema, AStageIsStoredOnce) {
    SmallWorld world;
    const QString stage = "INSERT INTO RaceStageResults (Season, Category, Race, Stage, Result) VALUES ";
    // The same stage in seasons 1 and 2 makes two rows, so the season belongs to the key.
    // Repeating (2, 1, 12, 3) is what has to fail.
    world.run(stage + "(1, 1, 12, 3, ''), (2, 1, 12, 3, '')");
    EXPECT_THROW(world.run(stage + "(2, 1, 12, 3, '')"), Failure);
}

}  // namespace
