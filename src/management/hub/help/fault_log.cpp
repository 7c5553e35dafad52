/*
 * Keeps the note of faults of each career from growing without end, and tells the log of a night
 * that stopped half-way. Both functions work on the preferences alone, under keys that end in the
 * slot's number.
 */
#include "fault_log.h"

#include "log.h"
#include "preferences.h"

namespace {

constexpr int careers = 3;
constexpr int longestLog = 2000;  // characters

}  // namespace

void tidyFaultLogs(Preferences& preferences, int slot, const std::array<int, 3>& day) {
    for (int each = 1; each <= careers; ++each) {
        const QString key = "ErrorLog" + QString::number(each);
        if (!preferences.has(key)) {
            // Only the slot in play gets a new note; the others are tidied where they exist.
            if (each == slot) preferences.set(key, "Errors:  ");
            continue;
        }
        // The comparison spares a second write on the same day.
        if (day[0] == 2 && preferences.text(key) != "Errors:  ") preferences.set(key, "Errors:  ");
        if (preferences.text(key).size() > longestLog) preferences.set(key, "Errors Reseted:  ");
    }
}

void logBrokenNight(Preferences& preferences, int slot, const std::array<int, 3>& day) {
    // Without counters there is nothing to judge yet, so all slots start at 0.
    if (!preferences.has("LastAct1")) {
        for (int each = 1; each <= careers; ++each) {
            preferences.set("LastAct" + QString::number(each), 0);
            preferences.set("LastActSeason" + QString::number(each), 0);
        }
        return;
    }
    if (day[1] != 0) return;
    const QString number = QString::number(slot);
    const bool isSeason = day[0] == 1;
    // On day 1 the change of season is looked at, on other days the night.
    const int reached = preferences.integer((isSeason ? "LastActSeason" : "LastAct") + number);
    if (reached == 0) return;
    Log::write(isSeason ? "ERROR IN SEASON CHANGE " + number
                        : "ERROR IN ACT " + number + ' ' + QString::number(reached));
}
