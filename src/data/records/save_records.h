#pragma once

#include <QString>

/// A save slot.
struct GameDataItem {
    int Code = 0;
    int Used = 0;
    QString TeamName;
    QString GameID;
    int Season = 0;
    int Day = 0;
    int Status = 0;  ///< phase of the day
    int MaillotType = 0;
    QString MaillotC1;
    QString MaillotC2;
    int CulotteType = 0;
    QString CulotteC1;
    QString CulotteC2;
    int Country = 0;
    int UsedDB = 0;
    QString LastSave;
    QString ManagerName;
    QString ManagerSurname;

    bool operator==(const GameDataItem&) const = default;
};

/// A database that a game can start from.
struct DBDataItem {
    int Code = 0;
    int Available = 0;
    QString Name;
    QString User;
    QString Filename;
    QString Description;
    int SharedID = 0;   ///< the number of the shared world that it came from; 0 if it is the player's own
    int IsChanged = 0;  ///< the player has changed somebody else's

    bool operator==(const DBDataItem&) const = default;
};

/// The club of a new game.
struct TeamData {
    int teamCode = 0;
    QString teamName;
    QString abb;
    QString managerName;
    QString managerSurname;
    int country = 0;
    int region = 0;
    int mStyle = 0;
    QString mColor1;
    QString mColor2;
    int cStyle = 0;
    QString cColor1;
    QString cColor2;
};

/// The slot and the team in play, as the scenes hand them on.
struct UserTeam {
    int TeamCode = 0;
    QString TeamName;
    QString TeamAbb;
    QString ManagerName;
    QString ManagerSurname;
    int gameID = 0;  ///< the slot's number
};
