/*
 * Rebuilds a database from outside the game as a new one with the game's own tables, taking over
 * only values. `importWorld` has a draft created with the game's schema, copies the tables row by
 * row through `ValueLimits`, and tests the result with `checkPlayable` before it sets the owner
 * and marks. Only then does the draft replace the target, so a throw at any step leaves the
 * earlier file. Column types, indexes and triggers of the source are not carried over.
 */
#include "foreign_world.h"

#include "database_copy.h"
#include "file_marks.h"
#include "open_database.h"
#include "save_slots.h"
#include "schema.h"
#include "sql_connection.h"
#include "value_limits.h"

#include <QFileInfo>

#include <vector>

namespace {

/// The other tables are empty until a career fills them, or belong to the player.
const QStringList worldTables = {
    "Rider",    "RiderStats", "RiderContract", "Races",         "Team",      "Finanzas",
    "Training", "Scouting",   "DailyPrize",    "Stage",         "Sponsors",  "SponsorsMaterial",
    "Bike",     "Fleet",      "Transporte",    "Merchandising", "Countries", "Regiones",
    "Region",   "Nombres",    "Apellidos",
};

/// The columns that a table has in the file. One that is computed would run when it is read.
QStringList storedColumns(Connection& foreign, const QString& table) {
    QStringList names;
    // `table_xinfo` also lists generated columns, which `table_info` leaves out, and marks them
    // with a nonzero column 6. A table that doesn't exist gives no rows, and so an empty list.
    Statement columns = foreign.query("PRAGMA table_xinfo(" + table + ")");
    while (columns.next()) {
        if (columns.integer(6)) throw Failure(table + '.' + columns.text(1) + " is computed");
        // SQLite compares column names without regard to case, so both sides are compared in lower
        // case.
        names.append(columns.text(1).toLower());
    }
    return names;
}

/// `limitsOf` names the table for the limits of its values.
void copyRows(Connection& foreign, Connection& world, const QString& table, const QString& limitsOf) {
    const QStringList stored = storedColumns(foreign, table);
    if (stored.isEmpty()) throw Failure("The database lacks the table " + table);
    QStringList names;
    QStringList sources;
    QStringList places;
    std::vector<ValueLimits> limits;
    // The new world's columns lead: what only the file has is ignored. Names, sources, places and
    // limits grow together, so index i means the same column in all of them.
    Statement columns = world.query("SELECT name, type FROM pragma_table_info(?)", table);
    while (columns.next()) {
        names.append(columns.text(0));
        limits.emplace_back(limitsOf, names.last(), columns.text(1));
        // What an older file lacks
        const QString usual = limits.back().usual().is<QString>() ? "''" : "0";
        // If the world has Code, Name and Wage and the file only CODE and Name, the query reads
        // Code, Name and 0.
        sources.append(stored.contains(names.last().toLower()) ? names.last() : usual);
        places.append("?");
    }
    // NOT INDEXED makes SQLite read the table itself. Otherwise it might answer from an index of
    // the file, whose content need not agree with the rows.
    Statement rows = foreign.query("SELECT " + sources.join(", ") + " FROM " + table + " NOT INDEXED");
    Statement add = world.prepare("INSERT INTO " + table + " (" + names.join(", ") + ") VALUES (" +
                                  places.join(", ") + ")");
    QList<SqlValue> values(names.size());
    while (rows.next()) {
        // Each value passes its column's limits before it is bound, so the statement, prepared
        // once for all rows, only receives fitted ones.
        for (int i = 0; i < values.size(); ++i) values[i] = limits[i].fit(rows.value(i));
        add.runAll(values);
    }
}

void copyWorld(Connection& foreign, Connection& world) {
    // Comes before the first row is read: a file whose declarations are refused gives no values at
    // all.
    checkDeclarations(foreign, gameSchema);
    for (const QString& table : worldTables) copyRows(foreign, world, table, table);
    // Reads the codes from the new world, where they have passed their limits, so `Races` must
    // have been copied by now. Race 12 gets the table X12, whose values follow the limits listed
    // under "X".
    Statement races = world.query("SELECT RaceCode FROM Races");
    while (races.next()) {
        createRouteTable(world, races.integer(0));
        copyRows(foreign, world, "X" + QString::number(races.integer(0)), "X");
    }
}

/// `offenders` counts what breaks the rule.
struct Rule {
    // The text of the failure that the player's file gets when the query gives anything but 0.
    const char* fault;
    const char* offenders;
};

// Each query gives one number, a count or the 0 or 1 of a comparison, and 0 means that the rule is
// kept. With 16 teams in the first division `count(*) < 17` gives 1 and the world is refused; with
// 17 it gives 0. A race from day 10 to 12 needs 3 stages and a profile text of 3 characters. The
// first broken rule ends the check.
constexpr Rule rules[] = {
    {"no teams", "SELECT NOT EXISTS (SELECT * FROM Team)"},
    // Each race takes 16 teams besides the player's, and the last ones are drawn without the very last.
    {"fewer than 17 teams in the first division", "SELECT count(*) < 17 FROM Team WHERE Category = 1"},
    {"fewer than 18 teams in the second division", "SELECT count(*) < 18 FROM Team WHERE Category = 2"},
    {"no races", "SELECT NOT EXISTS (SELECT * FROM Races)"},
    {"team without riders", "SELECT count(*) FROM Team WHERE TeamCode NOT IN (SELECT TeamCode FROM Rider)"},
    {"team with more than 30 riders",
     "SELECT count(*) FROM (SELECT TeamCode FROM Rider WHERE TeamCode IN (SELECT TeamCode FROM Team)"
     " GROUP BY TeamCode HAVING count(*) > 30)"},
    {"rider without skills or contract",
     "SELECT count(*) FROM Rider WHERE RiderCode NOT IN (SELECT RiderCode FROM RiderStats)"
     " OR RiderCode NOT IN (SELECT RiderCode FROM RiderContract)"},
    {"race with another number of days than stages",
     "SELECT count(*) FROM Races WHERE EndDate - StartDate + 1 <> Stages OR length(StageProfiles) <> Stages"},
    // Its teams are drawn the day before, and no night comes before day 2.
    {"race that starts before day 3", "SELECT count(*) FROM Races WHERE StartDate < 3"},
    {"account missing", "SELECT count(*) <> 17 FROM Finanzas WHERE Indice BETWEEN 1 AND 17"},
    {"slot for training, scouting or the daily prize missing",
     "SELECT (SELECT count(*) FROM Training) <> 2 OR (SELECT count(*) FROM Scouting) <> 1"
     " OR (SELECT count(*) FROM DailyPrize WHERE Code = 1) <> 1"},
    {"people without names",
     "SELECT count(*) FROM (SELECT Culture1 AS Culture FROM Countries UNION SELECT Cultura2 FROM Regiones)"
     " WHERE Culture NOT IN (SELECT Cultura FROM Nombres) OR Culture NOT IN (SELECT Cultura FROM Apellidos)"},
};

}  // namespace

void checkPlayable(Connection& connection) {
    for (const Rule& rule : rules) {
        if (connection.value(rule.offenders).toInt()) throw Failure(rule.fault);
    }
    // A road a stage, each from a start to a finish
    Statement races = connection.query("SELECT RaceCode, Stages FROM Races");
    while (races.next()) {
        const QString race = QString::number(races.integer(0));
        // Counts the stages that have exactly one row of type 1, exactly one of type 2 or above
        // 20, and at least 11 rows in all.
        const QString roads =
            "SELECT count(*) FROM (SELECT Stage FROM X" + race +
            " GROUP BY Stage HAVING sum(Type = 1) = 1 AND sum(Type = 2 OR Type > 20) = 1 AND count(*) > 10)";
        int ridden = 0;
        attempt([&] { ridden = connection.value(roads).toInt(); });  // there may be no such table
        // A race of 3 stages, one of them with only 10 rows, has 2 usable roads and is refused.
        // Too many roads are refused as well.
        if (ridden != races.integer(1)) throw Failure("road of race " + race + " without start or finish");
    }
}

void importWorld(const QString& from, const QString& to) {
    constexpr qint64 largest = 30'000'000;  // bytes; the shipped worlds have 3 million
    if (!isDatabaseThere(from)) throw Failure("There is no database " + from);
    // Measured before the file is opened, so a huge one costs no reading.
    if (QFileInfo(from).size() > largest) throw Failure(from + " is too large for a world");
    const auto failure = failureOf([&] {
        writeDatabase(to, [&](Connection& world) {
            Connection foreign(OpenDatabase::openForeign(from));
            bringUpToDate(world, gameSchema);
            Transaction transaction(world);
            copyWorld(foreign, world);
            // Tests the copy, not the source: fitting and filling in may have changed values, and
            // this is what will be played.
            checkPlayable(world);
            setOwner(world, otherOwner);
            constexpr quint32 ofWorlds = authorsMark | rolesMark;
            // Both marks are taken over in place, and the file's own number is left behind:
            // 0x00030005 in the source gives 0x00010005 here.
            setFileMark(world, ofWorlds, fileMark(foreign, ofWorlds));
            transaction.commit();
        });
    });
    // Puts the source's path before the message, since rules such as "no teams" don't say which
    // file they speak of.
    if (failure) throw Failure(from + ": " + *failure);
}
