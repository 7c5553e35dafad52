#pragma once

#include <QString>

class SQLiteControl;

/// The game's own world in which a race of the league is ridden: the same road, teams and faces for
/// everybody, whichever career is open.
struct OriginalWorld {
    QString db;
    int sex = 0;  ///< 1: the women's
};

/// `division` as the league tells it: 1 men's, 2 women's. Older leagues don't always: with 0, it is the one
/// like the career's.
OriginalWorld originalWorld(const SQLiteControl& data, int division);
