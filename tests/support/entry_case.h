#pragma once

#include "career_case.h"
#include "home_screen.h"
#include "line_up_screen.h"
#include "race_bikes_screen.h"
#include "race_staff_screen.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"

/// A career whose team rides a race of category 1, of five stages from day 12 on; the third is a time trial.
class EntryCase : public CareerCase {
protected:
    static constexpr int race = 14;

    EntryCase() {
        run(QString("INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status)"
                    " VALUES (%1, %2, 1, 1, 1); UPDATE Races SET Estado = 5 WHERE RaceCode = %1;"
                    "UPDATE DailyPrize SET Day = 72; UPDATE Finanzas SET Temporada = 7 WHERE Indice = 17")
                .arg(race)
                .arg(career->UserData.TeamCode));
    }
    template <class Screen>
    Screen& on() {
        return career->screen<Screen>();
    }
    /// Goes to the home screen on the day of a stage, and opens the way to its start.
    void open(int stage) {
        go(11 + stage, 4);
        on<HomeScreen>().PlayNext();
    }
    /// As a race's later stages have it: these riders are on their way.
    void send(int riders) {
        run(QString(
                "UPDATE Rider SET Status = 1, StatusType = %1 WHERE RiderCode IN (SELECT RiderCode FROM Rider"
                " WHERE TeamCode = %2 LIMIT %3)")
                .arg(race)
                .arg(career->UserData.TeamCode)
                .arg(riders));
    }
    void next() { on<RaceEntryScreen>().Next(); }
    const StagePlan& plan() { return on<RaceEntryScreen>().plan; }
};
