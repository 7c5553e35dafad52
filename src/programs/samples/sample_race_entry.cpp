/*
 * Brings a career to the day of a stage and walks through the pages that lead to its start.
 * beforeStage() fills the club with staff, vehicles, bikes and riders in varied shape, enters it
 * in the race and begins the day. atPage() then presses on to the wanted page and accepts the
 * suggested riders and staff on the way. The samples differ in the page, the stage and what they
 * change once they are there.
 */
#include "sample_race_entry.h"

#include "begun_career.h"
#include "home_screen.h"
#include "line_up_screen.h"
#include "race_staff_screen.h"
#include "sqlite_control.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"

namespace {

constexpr int race = 14;  // five stages from day 12 on; the third one is a time trial

// ?1 is the team and ?2 the race throughout. Morale stays within 40 to 99 and Condition within 45
// to 99: rider 5 gets 40 + 185 % 60 = 45 and 45 + 265 % 55 = 90. The second Tiredness statement
// must follow the first, as it overwrites every rider whose code isn't a multiple of 3. Riders
// with a multiple of 7 get Status 3.
constexpr auto club = R"(
    INSERT INTO Trainer (Nombre, Apellido, Edad, Nacionalidad, Media, Spec, SpecAbility, Status, StatusType,
                         StatusDays, Equipo, Seasons, Salary, Jugador) VALUES
        ('Beatriz', 'Ferrão', 51, 141, 78, 2, 3, 0, 0, 0, ?1, 42, 2100, 1),
        ('Koen', 'Maas', 44, 123, 66, 1, 1, 0, 0, 0, ?1, 3, 1600, 1),
        ('Ugo', 'Testa', 58, 83, 58, 3, 0, 0, 0, 0, ?1, 27, 1200, 1);
    INSERT INTO Mechanic (Name, Surname, Age, Country, Media, Spec, SpecAbility, Status, StatusType, StatusDays,
                          Seasons, Salary, Jugador) VALUES
        ('Anders', 'Holm', 39, 45, 74, 2, 2, 0, 0, 0, 31, 1500, 1),
        ('Lena', 'Brandt', 33, 65, 69, 1, 1, 0, 0, 0, 18, 1400, 1),
        ('Paul', 'Renard', 47, 61, 55, 2, 0, 0, 0, 0, 2, 800, 1);
    INSERT INTO Physio (Name, Surname, Age, Country, Media, Spec, SpecAbility, Status, StatusType, StatusDays,
                        Seasons, Salary, Jugador) VALUES
        ('Amara', 'Diallo', 36, 61, 81, 1, 2, 0, 0, 0, 55, 2400, 1),
        ('Marta', 'Wilk', 29, 140, 63, 1, 1, 0, 0, 0, 12, 1100, 1);
    UPDATE Fleet SET Contract = 9 - 3 * FleetCode;
    UPDATE Bike SET Contract = 1, ImageCode = 3, Model = 'Rival ' || BikeCode, Montana = 7 - BikeCode,
                    Llano = 4, Contra = BikeCode + 2, Paves = 3, Sprint = 2;
    UPDATE Finanzas SET Temporada = 14 WHERE Indice = 17;
    UPDATE Rider SET Morale = 40 + RiderCode * 37 % 60, Condition = 45 + RiderCode * 53 % 55,
                     Tiredness = '52!60!88!75!64!50!0!0!0!0!0!0!0!0' WHERE TeamCode = ?1;
    UPDATE Rider SET Tiredness = '52!50!50!0!0!0!0!0!0!0!0!0!0!0' WHERE TeamCode = ?1 AND RiderCode % 3;
    UPDATE Rider SET Status = 3 WHERE TeamCode = ?1 AND RiderCode % 7 = 0;
    INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status) VALUES (?2, ?1, 1, 1, 1);
    UPDATE Races SET Estado = 5 WHERE RaceCode = ?2;
)";

/// A career on the day of a stage, on the first page to its start.
Manager* beforeStage(Engine& engine, int stage) {
    const Career career(engine);
    const int team = career->UserData.TeamCode;
    Connection connection(career->db());
    connection.run(club, team, race);
    // From the second stage on the line-up is already settled, so the eight best riders by Average
    // are marked as being in this race. Those with a Status other than 0, such as the 3 given
    // above, are passed over.
    if (stage > 1) {
        connection.run(
            "UPDATE Rider SET Status = 1, StatusType = ?2 WHERE RiderCode IN"
            " (SELECT RiderCode FROM Rider WHERE TeamCode = ?1 AND Status = 0 ORDER BY Average DESC LIMIT 8)",
            team, race);
    }
    constexpr int beforeRacesOfCategory1 = 4;
    // Stage 1 falls on day 12, stage 3 on day 14 and stage 4 on day 15.
    career.goTo(11 + stage, beforeRacesOfCategory1);
    career->screen<HomeScreen>().PlayNext();
    return career.manager();
}

/// Goes on to a page, with what is suggested on the way.
Manager* atPage(Engine& engine, RaceEntryScreen::Window page, int stage = 1) {
    Manager* manager = beforeStage(engine, stage);
    // The suggestion is made on arrival, before the condition is tested again, so a rider or staff
    // page that is itself the goal is filled too. The page must be one that Next() reaches at this
    // stage, because nothing else ends the loop.
    while (manager->currentWindow != page) {
        manager->screen<RaceEntryScreen>().Next();
        if (manager->currentWindow == RaceEntryScreen::riderWindow) manager->screen<LineUpScreen>().Suggest();
        if (manager->currentWindow == RaceEntryScreen::staffWindow)
            manager->screen<RaceStaffScreen>().Suggest();
    }
    return manager;
}

}  // namespace

QObject* sampleRaceStage(Engine& engine) { return atPage(engine, RaceEntryScreen::stageWindow); }
QObject* sampleLineUp(Engine& engine) { return atPage(engine, RaceEntryScreen::riderWindow); }

QObject* sampleLineUpShort(Engine& engine) {
    Manager* manager = atPage(engine, RaceEntryScreen::riderWindow);
    auto& lineUp = manager->screen<LineUpScreen>();
    // atPage() has already made its suggestion here. The squad is filled again before the three
    // rows are selected.
    lineUp.FillPreRaceSquad();
    for (const int row : {0, 2, 3}) lineUp.SelectRider(row);
    return manager;
}

QObject* sampleRaceStaff(Engine& engine) { return atPage(engine, RaceEntryScreen::staffWindow); }

QObject* sampleRaceStaffRenewal(Engine& engine) {
    Manager* manager = atPage(engine, RaceEntryScreen::staffWindow);
    auto& staff = manager->screen<RaceStaffScreen>();
    // Index 1 exists because the club is given three trainers.
    staff.SelectTrainer(staff.trainers()[1].code);
    return manager;
}

QObject* sampleVehicleAway(Engine& engine) {
    Manager* manager = atPage(engine, RaceEntryScreen::staffWindow);
    Connection(manager->db()).run("UPDATE Fleet SET Status = 1, StatusType = 12 WHERE FleetCode = 1");
    // The page was filled before the vehicle's row changed, so its list is filled again.
    manager->screen<RaceStaffScreen>().FillPreRaceFleets();
    return manager;
}

QObject* sampleRaceBikes(Engine& engine) { return atPage(engine, RaceEntryScreen::bikeWindow); }

QObject* sampleStrategy(Engine& engine) {
    Manager* manager = atPage(engine, RaceEntryScreen::strategyWindow);
    auto& strategy = manager->screen<StageStrategyScreen>();
    // Index 0 is used for both the mountains and the attack.
    strategy.ActivateMountain(0);
    strategy.ActivatePoints(2);
    strategy.ActivateAttack(0);
    strategy.ActivateJoinAttacks(5);
    return manager;
}

QObject* sampleStageRole(Engine& engine) {
    Manager* manager = atPage(engine, RaceEntryScreen::strategyWindow);
    manager->screen<StageStrategyScreen>().OpenRolePopUp(1);
    return manager;
}

QObject* sampleStageBonus(Engine& engine) { return atPage(engine, RaceEntryScreen::bonusWindow); }

QObject* sampleBonusLocked(Engine& engine) {
    Manager* manager = atPage(engine, RaceEntryScreen::bonusWindow);
    // Lowers row 17 from the 14 set in the club to 4. The page is already open, so the finances
    // have to be loaded again.
    Connection(manager->db()).run("UPDATE Finanzas SET Temporada = 4 WHERE Indice = 17");
    manager->LoadFinancesHome(true);
    return manager;
}

// Stage 3 is the time trial, and as a later stage it has its eight riders set beforehand.
QObject* sampleTimeTrialStrategy(Engine& engine) {
    return atPage(engine, RaceEntryScreen::strategyWindow, 3);
}

// The first page, on day 15, with the line-up already in the race.
QObject* sampleLaterStage(Engine& engine) { return atPage(engine, RaceEntryScreen::stageWindow, 4); }
