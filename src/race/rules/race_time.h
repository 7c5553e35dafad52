#pragma once

#include <QString>

/// A time as results and the wild race write it: "4h 21' 07''", "1h 05''", "08''".
QString raceTime(int seconds);
/// The same in all other races that are watched, without leading zeros: "4h 21' 7''", "1h 5''".
QString ReturnTime(int seconds);
/// How a race writes its times: one of the two above.
using RaceClock = QString (*)(int);
/// How far behind: "+1' 05''", or "-" with the same time as the rider above.
QString raceGap(int seconds, int above, int first, RaceClock text = raceTime);
