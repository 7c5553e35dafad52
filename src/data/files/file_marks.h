#pragma once

#include <QtGlobal>

class Connection;

// SQLite keeps a number in a file's first page for the program that writes it (`application_id`). The game
// has divided it into marks:

constexpr quint32 authorsMark = 0x0000'ffff;  ///< what those who make worlds have done to this one
constexpr quint32 rolesMark = 0x0001'0000;    ///< the riders of a player's world have roles that suit them
/// A career's own number, or that of a list of careers, by which its journal is known. Those from before
/// there were such numbers have 0.
constexpr quint32 ownNumberMark = 0xfffe'0000;

quint32 fileMark(Connection& connection, quint32 mark);
void setFileMark(Connection& connection, quint32 mark, quint32 value);  ///< the others stay

/// Gives the file a number of its own unless it has one.
void giveOwnNumber(Connection& connection);
