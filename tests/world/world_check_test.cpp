/*
 * Holds checkWorld and importWorld against the shipped databases. Both worlds must survive an
 * import with their rows unchanged and pass the check without a message. Then a copy of the men's
 * world is harmed by one SQL statement at a time, and the check has to name the fault. The shipped
 * files serve as the measure throughout, so harm is done only to the copy.
 */
#include "world_check.h"

#include "database_copy.h"
#include "foreign_world.h"
#include "sql_connection.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

QString shipped(World world) { return PACKAGE_FOLDER "/" + databaseOf(world); }

/// Everything in a database but what belongs to the player, in the tables' order.
QStringList rowsOf(const QString& path) {
    QStringList content;
    Connection connection(path);
    // Sorting by name makes the table order independent of the order in which the tables were
    // created. The rows below are not sorted, so a change in their order counts as a difference
    // too.
    Statement tables = connection.query(
        "SELECT name FROM sqlite_master WHERE type = 'table' AND name <> 'UserData' ORDER BY name");
    while (tables.next()) {
        // The name goes in as an entry of its own, so even an empty table leaves a trace and a
        // lost one is noticed.
        content.append(tables.text(0));
        Statement rows = connection.query("SELECT * FROM " + tables.text(0));
        while (rows.next()) {
            QString row;
            // The bar after each value keeps neighbours apart: without it, 1 and 23 would read the
            // same as 12 and 3.
            for (int column = 0; column < rows.columns(); ++column) row += rows.value(column).toText() + '|';
            content.append(row);
        }
    }
    return content;
}

}  // namespace

TEST(WorldCheck, AShippedWorldIsTakenInAsItIs) {
    const QTemporaryDir folder;
    const QString copy = folder.filePath("Custom3.DB");
    for (const World world : {World::men, World::women}) {
        // Both worlds go to the same path, so the second import must replace all that the first
        // one left there.
        importWorld(shipped(world), copy);
        // Compared inside EXPECT_TRUE, so that a failure doesn't print every row of both worlds.
        EXPECT_TRUE(rowsOf(copy) == rowsOf(shipped(world)));
    }
}

TEST(WorldCheck, TheShippedWorldsHaveNoFault) {
    for (const World world : {World::men, World::women}) {
        Connection connection(shipped(world));
        EXPECT_EQ(checkWorld(connection, world), QStringList());
    }
}

TEST(WorldCheck, FindsEveryFault) {
    const struct {
        // A part of the expected message, not the whole of it.
        const char* fault;
        // Written against the shipped men's world, so the codes must exist there. Free riders have
        // team code 1000, for example; moving them all to team 1 leaves none free. The road of a
        // race lies in a table named X and its code, such as X12.
        const char* harm;
    } cases[] = {
        {"region is not in its country", "UPDATE Team SET Country = 1 WHERE TeamCode = 3"},
        {"region is not in his country", "UPDATE Rider SET Region = 0 WHERE RiderCode = 5"},
        {"rider of no team", "UPDATE Rider SET TeamCode = 41 WHERE RiderCode = 5"},
        {"without skills or contract", "DELETE FROM RiderContract WHERE RiderCode = 5"},
        {"skills or contract of nobody", "DELETE FROM Rider WHERE RiderCode = 5"},
        {"people without names", "DELETE FROM Apellidos WHERE Cultura = 7"},
        {"race in no country", "UPDATE Races SET Country = 0 WHERE RaceCode = 1"},
        {"other than 18 and 22", "UPDATE Team SET Category = 2 WHERE TeamCode = 1"},
        {"big team in a small one's place", "UPDATE Team SET Level = 75 WHERE TeamCode = 39"},
        {"kits too much alike",
         "UPDATE Team SET (M1, M2) = (SELECT M1, M2 FROM Team WHERE TeamCode = 1)"
         " WHERE TeamCode = 2"},
        {"kit that nobody can sew", "UPDATE Team SET M1 = '1122' WHERE TeamCode = 2"},
        {"without 22 to 28 riders", "UPDATE Rider SET TeamCode = 1 WHERE TeamCode = 2"},
        {"without a speciality", "UPDATE Rider SET Spec = 9 WHERE TeamCode = 2 AND Spec = 1"},
        {"name that two riders have",
         "UPDATE Rider SET (Name, Surname) = (SELECT Name, Surname FROM Rider WHERE RiderCode = 1)"
         " WHERE RiderCode = 2"},
        {"fewer than 150 free riders", "UPDATE Rider SET TeamCode = 1 WHERE TeamCode = 1000"},
        {"wrong rating", "UPDATE Rider SET Average = 99 WHERE RiderCode = 5"},
        {"wrong salary", "UPDATE RiderContract SET Salary = 1 WHERE RiderCode = 5"},
        {"nobody stands out: Sprint", "UPDATE RiderStats SET Sprint = 98 WHERE Sprint > 93"},
        {"lose too much in a time trial", "UPDATE RiderStats SET Contra = 60 WHERE RiderCode = 5"},
        {"good at everything",
         "UPDATE Rider SET Average = 88 WHERE RiderCode IN"
         " (SELECT RiderCode FROM Rider WHERE Spec = 5 LIMIT 1)"},
        {"who will soon make room", "UPDATE Rider SET Age = 30 WHERE Age >= 34"},
        {"no young leaders", "UPDATE Rider SET Age = 24 WHERE Age < 24"},
        {"specialists whom others beat: Contra",
         "UPDATE RiderStats SET Contra = 70"
         " WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE Spec = 1)"},
        {"riders of 16", "UPDATE Rider SET Height = Height - 12"},
        {"swims in money", "UPDATE RiderContract SET Salary = 1000"},
        {"can't pay its way", "UPDATE RiderContract SET Salary = 6000000 WHERE RiderCode < 5"},
        {"too few sponsors", "DELETE FROM Sponsors WHERE SponsorCode > 60"},
        {"maker missing", "DELETE FROM SponsorsMaterial WHERE CodigoSponsorMaterial = 9"},
        {"upgrade of the vehicles", "DELETE FROM Transporte WHERE Gama = 2 AND NumeroMejora = 3"},
        {"slot for training", "DELETE FROM Training WHERE Code = 2"},
        {"taken for the other sex's world", "INSERT INTO Nombres VALUES (1, 'Aitana', 1)"},
        {"road of race 12", "DROP TABLE X12"},
        {"road of race 32", "DELETE FROM X32 WHERE Stage = 12"},
    };
    // Declared before the connection and so destroyed after it: the database is closed by the time
    // its folder is deleted.
    const QTemporaryDir folder;
    const QString copy = folder.filePath("World.DB");
    copyDatabase(shipped(World::men), copy);
    Connection connection(copy);
    for (const auto& [fault, harm] : cases) {
        // Nothing commits this transaction, so the harm lasts for one round only. The cases rely
        // on that: one deletes rider 5, and later ones change his rating, salary and skills.
        // SQLite takes back a dropped table in the same way.
        Transaction undone(connection);
        connection.run(harm);
        // The check has to use this same connection, since another one wouldn't see changes that
        // are not committed. A harm may break several rules at once: giving team 2's riders to
        // team 1 empties one team and overfills the other.
        EXPECT_TRUE(checkWorld(connection, World::men).join('\n').contains(fault)) << fault;
    }
}
