#pragma once

#include <QStringList>

/// The names of the functions that are running, from the caller of this one outwards: "ChangeDay" for
/// "GameDate::ChangeDay(int)". For the log: functions that the compiler has put into others are missing, and
/// on some systems all.
QStringList callerNames();
