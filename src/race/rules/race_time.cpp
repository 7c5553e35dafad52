#include "race_time.h"

namespace {

/// Only the hours and minutes that there are; seconds with so many digits at least.
QString timeText(int seconds, int digits) {
    const int hours = seconds / 3600;
    const int minutes = seconds % 3600 / 60;
    QString text;
    if (hours > 0) text += QString::number(hours) + "h ";
    if (minutes > 0) text += QString::number(minutes) + "' ";
    return text + QString::number(seconds % 60).rightJustified(digits, '0') + "''";
}

}  // namespace

QString raceTime(int seconds) { return timeText(seconds, 2); }
QString ReturnTime(int seconds) { return timeText(seconds, 1); }

QString raceGap(int seconds, int above, int first, RaceClock text) {
    return seconds == above ? QString("-") : '+' + text(seconds - first);
}
