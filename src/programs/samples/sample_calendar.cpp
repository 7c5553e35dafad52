/*
 * Gives the races of a begun career states that fit a chosen day, goes to that day and opens the
 * calendar; a race's page is opened from there. The samples return the manager, which outlives the
 * local Career that began it.
 */
#include "sample_calendar.h"

#include "begun_career.h"
#include "calendar_screen.h"
#include "day_phase.h"
#include "race_info_screen.h"
#include "sql_connection.h"

namespace {

/// The calendar of a team that rides or has asked for a race in two.
Manager* calendarOn(Engine& engine, int day) {
    const Career career(engine);
    // On day 24 a race that starts by day 24 gets 4 or 5, one that starts on 25 or 26 gets 2 or 3,
    // and a later one 0 or 1; odd race codes get the higher number.
    Connection(career->db())
        .run(
            "UPDATE Races SET Estado = CASE WHEN StartDate <= ?1 THEN 4 + RaceCode % 2"
            " WHEN StartDate <= ?1 + 2 THEN 2 + RaceCode % 2 ELSE RaceCode % 2 END",
            day);
    career.goTo(day, DayPhase::racesOver);
    career->screen<CalendarScreen>().OpenCalendar();
    return career.manager();
}

Manager* raceOf(Engine& engine, int race, int stage) {
    Manager* manager = calendarOn(engine, 24);
    manager->screen<RaceInfoScreen>().OpenRaceInfo(race, stage);
    return manager;
}

}  // namespace

QObject* sampleCalendar(Engine& engine) { return calendarOn(engine, 24); }
QObject* sampleSeasonsEnd(Engine& engine) { return calendarOn(engine, 72); }
QObject* sampleOpenRace(Engine& engine) { return raceOf(engine, 42, 5); }
QObject* sampleRequestedRace(Engine& engine) { return raceOf(engine, 45, 10); }
QObject* sampleOneDayRace(Engine& engine) { return raceOf(engine, 36, 1); }
