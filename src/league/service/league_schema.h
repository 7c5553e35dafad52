#pragma once

/// The league's tables, in statements that SQLite and PostgreSQL both understand. Moments are seconds since
/// 1970. Names are kept a second time as `comparedName` has them, to be searched and compared.
inline constexpr const char* leagueSchema[] = {
    "CREATE TABLE IF NOT EXISTS Users (UserCode INTEGER PRIMARY KEY, Mail TEXT NOT NULL UNIQUE,"
    " LoginType INTEGER NOT NULL, IdHash TEXT NOT NULL, UserName TEXT NOT NULL, TeamName TEXT NOT NULL,"
    " Abb TEXT NOT NULL, SoughtUser TEXT NOT NULL, SoughtTeam TEXT NOT NULL, Clan INTEGER NOT NULL DEFAULT "
    "-1,"
    // The clan that he was in last, so that leaving twice is no error
    " LeftClan INTEGER NOT NULL DEFAULT -1,"
    // A Julian day; DailyPoints and WeeklyPoints are those of that day and its week
    " PointsDay INTEGER NOT NULL DEFAULT 0,"
    " Points INTEGER NOT NULL DEFAULT 0, DailyPoints INTEGER NOT NULL DEFAULT 0,"
    " WeeklyPoints INTEGER NOT NULL DEFAULT 0, Maillot INTEGER NOT NULL DEFAULT 0, M1 TEXT NOT NULL DEFAULT "
    "'',"
    " M2 TEXT NOT NULL DEFAULT '', Culotte INTEGER NOT NULL DEFAULT 0, C1 TEXT NOT NULL DEFAULT '',"
    " C2 TEXT NOT NULL DEFAULT '', DBSex INTEGER NOT NULL DEFAULT 0, OnlineTokens INTEGER NOT NULL,"
    // Videos watched on the day of the last one, VideoTime
    " Videos INTEGER NOT NULL DEFAULT 0, VideoTime BIGINT NOT NULL DEFAULT 0,"
    " Races INTEGER NOT NULL DEFAULT 0, RacesWon INTEGER NOT NULL DEFAULT 0,"
    // Of his best rider in his last race: it parts those who are level on points
    " LastPlace INTEGER NOT NULL DEFAULT 1000000)",
    "CREATE INDEX IF NOT EXISTS UsersOfClan ON Users (Clan, Points)",

    "CREATE TABLE IF NOT EXISTS Clans (ClanCode INTEGER PRIMARY KEY, ClanName TEXT NOT NULL,"
    " Sought TEXT NOT NULL UNIQUE, Description TEXT NOT NULL, Admin INTEGER NOT NULL)",

    // Host is empty for the service's own machine, whatever its name is today
    "CREATE TABLE IF NOT EXISTS Machines (Code INTEGER PRIMARY KEY, MachineName TEXT NOT NULL,"
    " Host TEXT NOT NULL, Port INTEGER NOT NULL, Pass TEXT NOT NULL DEFAULT '', UNIQUE (MachineName, Host))",

    // Division: 1 men, 2 women
    "CREATE TABLE IF NOT EXISTS Races (Code INTEGER PRIMARY KEY, Machine INTEGER NOT NULL,"
    " Division INTEGER NOT NULL, RaceCode INTEGER NOT NULL, StageCode INTEGER NOT NULL, Start BIGINT NOT "
    "NULL,"
    " Status INTEGER NOT NULL DEFAULT 0, Clasificacion TEXT NOT NULL DEFAULT '', UNIQUE (Start, Division))",
    "CREATE INDEX IF NOT EXISTS RacesByStatus ON Races (Status, Start)",

    // HeldUntil is NULL once the seat is paid
    "CREATE TABLE IF NOT EXISTS Seats (Race INTEGER NOT NULL, UserCode INTEGER NOT NULL, HeldUntil BIGINT,"
    " PRIMARY KEY (Race, UserCode))",
    "CREATE INDEX IF NOT EXISTS SeatsOfUser ON Seats (UserCode)",

    "CREATE TABLE IF NOT EXISTS Riders (RiderCode INTEGER PRIMARY KEY, Race INTEGER NOT NULL,"
    " UserCode INTEGER NOT NULL, LocalRiderCode INTEGER NOT NULL, Name TEXT NOT NULL, Surname TEXT NOT NULL,"
    " Mult0 INTEGER NOT NULL, Mult1 INTEGER NOT NULL, Mult2 INTEGER NOT NULL, Mult3 INTEGER NOT NULL,"
    " Mult4 INTEGER NOT NULL, Mult5 INTEGER NOT NULL, Sprint INTEGER NOT NULL, Mountain INTEGER NOT NULL,"
    " Launcher INTEGER NOT NULL, Explosiveness INTEGER NOT NULL, Average INTEGER NOT NULL,"
    " Spec INTEGER NOT NULL, Country INTEGER NOT NULL)",
    "CREATE INDEX IF NOT EXISTS RidersOfRace ON Riders (Race)",

    "CREATE TABLE IF NOT EXISTS Accounts (UserID INTEGER PRIMARY KEY, UserName TEXT NOT NULL UNIQUE)",
    "CREATE TABLE IF NOT EXISTS Databases (ID INTEGER PRIMARY KEY, UserID INTEGER NOT NULL, BDName TEXT NOT "
    "NULL,"
    " DBDescripcion TEXT NOT NULL, FechaSubida TEXT NOT NULL, NumeroDescargas INTEGER NOT NULL DEFAULT 0,"
    " File BYTEA NOT NULL, UNIQUE (UserID, BDName))",
    "CREATE TABLE IF NOT EXISTS Votes (ID INTEGER NOT NULL, Caller TEXT NOT NULL, Stars INTEGER NOT NULL,"
    " PRIMARY KEY (ID, Caller))",

    // Whoever runs the league writes these two: patches for broken careers, and whether the league is open.
    "CREATE TABLE IF NOT EXISTS Patches (Code INTEGER PRIMARY KEY, UserCode TEXT NOT NULL, FixSQL TEXT NOT "
    "NULL,"
    " Additional TEXT NOT NULL, AdditionalValue INTEGER NOT NULL)",
    "CREATE TABLE IF NOT EXISTS Settings (Status INTEGER NOT NULL, Message TEXT NOT NULL, MinVer TEXT NOT "
    "NULL)",
    "INSERT INTO Settings (Status, Message, MinVer) SELECT 1, '', '1.0' WHERE NOT EXISTS (SELECT * FROM "
    "Settings)",

    // The last code given to each kind of row. Users and their riders lie above the computer's.
    "CREATE TABLE IF NOT EXISTS Codes (Kind TEXT PRIMARY KEY, Last INTEGER NOT NULL)",
    "INSERT INTO Codes (Kind, Last) VALUES ('Users', 100), ('Clans', 0), ('Machines', 0), ('Races', 0),"
    " ('Riders', 1000), ('Databases', 0) ON CONFLICT DO NOTHING",
};

/// Columns that tables have got since the first leagues.
struct LeagueColumn {
    const char* table;
    const char* name;
    const char* declaration;
};
inline constexpr LeagueColumn laterColumns[] = {
    {"Databases", "DBSex", "INTEGER NOT NULL DEFAULT -1"},  // 0 men's, 1 women's; −1 if nobody has looked yet
    {"Users", "LastPlace", "INTEGER NOT NULL DEFAULT 1000000"},  // as for new users
    {"Machines", "AsksEvery", "INTEGER NOT NULL DEFAULT 600"},   // s, for its races; older hosts don't tell
};

/// What stands on later columns.
inline constexpr const char* laterIndexes[] = {
    "DROP INDEX IF EXISTS UsersByPoints",
    "CREATE INDEX IF NOT EXISTS UsersByRank ON Users (Points DESC, LastPlace, UserCode)",
};
