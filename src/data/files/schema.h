#pragma once

#include <QString>

#include <vector>

class Connection;

/// Columns that are declared alike, in table order. Many readers go by position, so new columns come last.
struct ColumnGroup {
    const char* declaration;
    const char* names;  ///< separated by blanks
};

struct TableDefinition {
    const char* name;
    std::vector<ColumnGroup> columns;
};

/// The tables of one kind of database file. Each file carries the number of the schema it was made with.
struct Schema {
    int number;
    std::vector<TableDefinition> tables;
    std::vector<const char*> indexes;
    void (*addRows)(Connection&) = nullptr;  ///< those that every such file has
};

/// A save slot, a template or a custom database.
extern const Schema gameSchema;
/// The catalogue Main.DB.
extern const Schema catalogueSchema;

/// Whether the file was last written by a newer game, which may keep there what this one doesn't know.
bool isFromNewerGame(Connection& connection, const Schema& schema);

/// Creates what the file lacks: all tables in an empty one, new tables and columns in an older one. Throws
/// if the file was made by a newer game. Costs next to nothing when the file is up to date.
void bringUpToDate(Connection& connection, const Schema& schema);

/// Gives tables and columns back the names that damage has taken from them, as far as their places tell: most
/// readers go by position, so such a file looks whole until it is written to. Throws if one is still missing.
void mendNames(Connection& connection, const Schema& schema);

/// Gives values that no reader takes, as other programs may have left them, their column's type: 2.4 races
/// are 2, and a missing text is an empty one.
void mendValues(Connection& connection, const Schema& schema);

/// Throws if a file holds more than tables and their indexes, or was made by a newer game.
void checkDeclarations(Connection& connection, const Schema& schema);

/// Throws unless a file of the game's own is as the game has written it: whole, and without declarations that
/// could run by themselves, which keep a game busy for ever if somebody means harm.
void checkOwnFile(Connection& connection, const Schema& schema);

/// Creates the table for the roads of a race ("X12"). They belong to the game world, not to the schema.
void createRouteTable(Connection& connection, int raceCode);
