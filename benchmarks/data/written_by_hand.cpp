/*
 * Reads a squad, searches the market and draws the fields of races with prepared statements. The
 * two readers copy each row into a plain structure, so that the values are really fetched and
 * stored, and return how many they got. The draw writes within one transaction and returns the
 * number of changed rows. A statement that can't be compiled throws with SQLite's message.
 */
#include "written_by_hand.h"

#include <sqlite3.h>

#include <array>
#include <cstdlib>
#include <stdexcept>
#include <string>
#include <vector>

namespace {

// One row of the joined tables, sorted by type. Facts, ratings, names and plans together take
// columns 0 to 34 (24 + 5 + 4 + 2), each of them once.
struct SquadRider {
    std::array<int, 24> facts;  // whole numbers of the table, in its order
    std::array<double, 5> ratings;
    std::array<std::string, 4> names;
    std::array<std::vector<int>, 2> plans;
    std::array<double, 20> skills;
    std::array<int, 9> traits;
    std::array<int, 9> contract;
};

// The first three names are read from the row, the fourth is put together from two of them.
struct MarketRider {
    std::array<int, 5> facts;
    double average;
    std::array<std::string, 4> names;
};

// The caller owns the statement and has to finalize it.
sqlite3_stmt* prepare(sqlite3* database, const char* sql) {
    sqlite3_stmt* statement = nullptr;
    if (sqlite3_prepare_v2(database, sql, -1, &statement, nullptr) != SQLITE_OK) {
        throw std::runtime_error(sqlite3_errmsg(database));
    }
    return statement;
}

// Takes several statements at once, separated by semicolons, as the last update of the draw needs.
void run(sqlite3* database, const char* sql) {
    if (sqlite3_exec(database, sql, nullptr, nullptr, nullptr) != SQLITE_OK) {
        throw std::runtime_error(sqlite3_errmsg(database));
    }
}

// The column must hold a value: for NULL SQLite gives a null pointer, from which no string can be
// made.
std::string text(sqlite3_stmt* row, int column) {
    return reinterpret_cast<const char*>(sqlite3_column_text(row, column));
}

/// "60!60!…"
std::vector<int> numbers(sqlite3_stmt* row, int column) {
    // In "60!60!" strtol stops at each mark and the loop goes on behind it, which gives two
    // numbers. An empty text gives none, and the last mark may be missing.
    std::vector<int> list;
    const char* at = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
    for (char* end = nullptr; *at; at = *end ? end + 1 : end)
        list.push_back(static_cast<int>(std::strtol(at, &end, 10)));
    return list;
}

}  // namespace

int readSquadByHand(sqlite3* database, int team) {
    // These are places in the result of SELECT *, in which USING keeps a single RiderCode. A
    // column added to or moved within the tables shifts them.
    constexpr std::array factColumns = {0,  4,  5,  6,  7,  8,  9,  11, 14, 15, 16, 22,
                                        23, 24, 25, 26, 27, 28, 29, 30, 31, 32, 33, 34};
    constexpr std::array ratingColumns = {12, 13, 17, 18, 19};
    constexpr std::array nameColumns = {1, 2, 3, 10};
    sqlite3_stmt* row = prepare(database,
                                "SELECT * FROM Rider JOIN RiderStats USING (RiderCode)"
                                " JOIN RiderContract USING (RiderCode) WHERE TeamCode = ?");
    sqlite3_bind_int(row, 1, team);
    std::vector<SquadRider> squad;
    while (sqlite3_step(row) == SQLITE_ROW) {
        SquadRider& rider = squad.emplace_back();
        for (std::size_t i = 0; i < factColumns.size(); ++i)
            rider.facts[i] = sqlite3_column_int(row, factColumns[i]);
        for (std::size_t i = 0; i < ratingColumns.size(); ++i) {
            rider.ratings[i] = sqlite3_column_double(row, ratingColumns[i]);
        }
        for (std::size_t i = 0; i < nameColumns.size(); ++i) rider.names[i] = text(row, nameColumns[i]);
        rider.plans = {numbers(row, 20), numbers(row, 21)};
        // Three blocks follow without a gap: 35 to 54, 55 to 63 and 64 to 72.
        for (int i = 0; i < 20; ++i) rider.skills[i] = sqlite3_column_double(row, 35 + i);
        for (int i = 0; i < 9; ++i) rider.traits[i] = sqlite3_column_int(row, 55 + i);
        for (int i = 0; i < 9; ++i) rider.contract[i] = sqlite3_column_int(row, 64 + i);
    }
    sqlite3_finalize(row);
    return static_cast<int>(squad.size());
}

int searchMarketByHand(sqlite3* database, int team) {
    sqlite3_stmt* row = prepare(
        database,
        "SELECT Rider.RiderCode, Spec, Age, Salary, Rider.Country, Average, Rider.Name, Surname, Abb FROM "
        "Rider"
        " JOIN RiderContract USING (RiderCode) JOIN Team USING (TeamCode)"
        " WHERE Age BETWEEN 22 AND 30 AND Average BETWEEN 50 AND 80 AND TeamCode <> ?"
        " AND NOT EXISTS (SELECT * FROM RiderFutureContract AS next WHERE next.RiderCode = Rider.RiderCode)"
        " ORDER BY Average DESC");
    // Parameters are counted from 1, columns from 0.
    sqlite3_bind_int(row, 1, team);
    std::vector<MarketRider> market;
    while (sqlite3_step(row) == SQLITE_ROW) {
        MarketRider& rider = market.emplace_back();
        for (int i = 0; i < 5; ++i) rider.facts[i] = sqlite3_column_int(row, i);
        rider.average = sqlite3_column_double(row, 5);
        for (int i = 0; i < 3; ++i) rider.names[i] = text(row, 6 + i);
        // "Ana" and "Ruiz" give "A. Ruiz", which the game's query lets SQLite build.
        rider.names[3] = rider.names[0].substr(0, 1) + ". " + rider.names[1];
    }
    sqlite3_finalize(row);
    return static_cast<int>(market.size());
}

int drawFieldsByHand(sqlite3* database, int today) {
    // SQLite counts changes from the opening of the connection, so only the difference belongs to
    // this draw.
    const int before = sqlite3_total_changes(database);
    // Takes the write lock at once instead of at the first INSERT.
    run(database, "BEGIN IMMEDIATE");
    sqlite3_stmt* race = prepare(database, "SELECT RaceCode, Category, Name FROM Races WHERE StartDate = ?");
    sqlite3_stmt* enter = prepare(database,
                                  "INSERT INTO RaceRegister (TeamCode, Category, Season, RaceCode, Status) "
                                  "SELECT TeamCode, Category, 1, ?, 4"
                                  " FROM Team WHERE Category >= ? ORDER BY Points DESC, RaceWins DESC, "
                                  "StageWins DESC, Level DESC, TeamCode DESC"
                                  " LIMIT 16");
    sqlite3_stmt* tell =
        prepare(database,
                "INSERT INTO Mensajes (Leido, TitleStringCode, DescriptionStringCode, Sender, Date,"
                " valor1, valor2, valor3, valor4, valor5)"
                " VALUES (0, 'msgTAceptadoEnCarrera', 'msgCAceptadoEnCarrera', 'Manager', ?, ?, '6000',"
                " '', '', '')");
    sqlite3_bind_int(race, 1, today + 1);
    const std::string date = std::to_string(today) + "/1";
    while (sqlite3_step(race) == SQLITE_ROW) {
        sqlite3_bind_int(enter, 1, sqlite3_column_int(race, 0));
        // A race of category 1 is open to teams from category 1 up, each other race to those from
        // 2 up.
        sqlite3_bind_int(enter, 2, sqlite3_column_int(race, 1) == 1 ? 1 : 2);
        sqlite3_step(enter);
        // Before a statement has been reset it can't be bound anew for the next race.
        sqlite3_reset(enter);
        const std::string name = text(race, 2);
        sqlite3_bind_text(tell, 1, date.c_str(), -1, SQLITE_STATIC);
        // SQLite doesn't copy the name; it lives until the end of this turn, and the next one
        // binds its own before stepping.
        sqlite3_bind_text(tell, 2, name.c_str(), -1, SQLITE_STATIC);
        sqlite3_step(tell);
        sqlite3_reset(tell);
        run(database, "UPDATE Finanzas SET Temporada = Temporada - 6000 WHERE Indice IN (11, 16)");
    }
    for (sqlite3_stmt* statement : {race, enter, tell}) sqlite3_finalize(statement);
    // Races are updated only after the loop that reads them. One that starts on day 30 in state 1
    // goes to 2 when today is 29, and to 5 when today is 30. From state 0 it goes to 3, then to 4.
    // The two dates exclude each other, so no race takes both steps in one call.
    const std::string next = std::to_string(today + 1);
    run(database,
        ("UPDATE Races SET Estado = iif(Estado = 1, 2, 3) WHERE Estado IN (0, 1) AND StartDate = " + next +
         "; UPDATE Races SET Estado = iif(Estado = 2, 5, 4) WHERE Estado IN (0, 2, 3) AND StartDate < " +
         next)
            .c_str());
    run(database, "COMMIT");
    return sqlite3_total_changes(database) - before;
}
