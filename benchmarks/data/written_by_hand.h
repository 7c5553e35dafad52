#pragma once

struct sqlite3;

// What the game's data layer does, written by hand with SQLite's C interface and nothing else: the measure
// for it. Each gives the number of rows that it read or wrote.

int readSquadByHand(sqlite3* database, int team);
/// Riders of other teams from 22 to 30, rated from 50 to 80, best first.
int searchMarketByHand(sqlite3* database, int team);
/// Draws the teams for the races that begin on the next day, each of which the player has asked for.
int drawFieldsByHand(sqlite3* database, int today);
