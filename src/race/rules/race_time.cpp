#include "race_time.h"

QString raceTime(int seconds) {
    const int hours = seconds / 3600;
    const int minutes = seconds % 3600 / 60;
    QString text;
    if (hours > 0) text += QString::number(hours) + "h ";
    if (minutes > 0) text += QString::number(minutes) + "' ";
    return text + QString::number(seconds % 60).rightJustified(2, '0') + "''";
}

QString raceGap(int seconds, int above, int first) {
    return seconds == above ? QString("-") : '+' + raceTime(seconds - first);
}
