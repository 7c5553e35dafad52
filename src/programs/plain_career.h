#pragma once

#include "save_records.h"

class Engine;
class SQLiteControl;

/// A career that has just begun, without a screen: all that races need of it.
class PlainCareer {
public:
    explicit PlainCareer(Engine& engine, int team = 3);

    SQLiteControl* sqLite;
    UserTeam UserData;

    const QString& db() const;
    int season() const;
    void enter(int race);
};

/// Sixteen teams enter the race with eight riders each, the player's team first; no other race goes on.
void enterRace(SQLiteControl& sqLite, int playerTeam, int season, int race);
