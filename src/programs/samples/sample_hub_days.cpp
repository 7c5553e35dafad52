/*
 * Takes a career to its race days and, for some samples, on through the pages before the start.
 * onRaceDay registers the club for one race and moves to its first day, with or without the
 * equipment. atPage goes on from there: it enters the pre-race scene and fills page after page
 * until the wanted one is reached, which it leaves untouched. sampleLongInRed needs no race and
 * builds its career by itself.
 */
#include "sample_hub_days.h"

#include "begun_career.h"
#include "line_up_screen.h"
#include "management_scene.h"
#include "paso_dia.h"
#include "pre_race.h"
#include "race_bikes_screen.h"
#include "race_staff_screen.h"
#include "sqlite_control.h"
#include "stage_strategy_screen.h"

namespace {

constexpr int race = 14;  // category 1, five stages from day 12 on

// In SQL the second "=" of "MejorasRealizadas1 = Gama = 2" compares: a row with Gama 2 gets 1
// there and 0 in MejorasRealizadas2, and one with Gama 3 the reverse.
constexpr auto equippedClub =
    "UPDATE Fleet SET Contract = 1 + FleetCode; UPDATE Transporte SET Transporte1 = 2, Transporte2 = 3;"
    "UPDATE Transporte SET MejorasRealizadas1 = Gama = 2, MejorasRealizadas2 = Gama = 3 WHERE NumeroMejora < "
    "3;"
    "INSERT INTO Physio (Name, Surname, Age, Country, Media, Spec, SpecAbility, Status, StatusType, "
    "StatusDays,"
    " Seasons, Salary, Jugador) VALUES ('Amara', 'Diallo', 36, 61, 81, 1, 2, 0, 0, 0, 2, 90000, 1);";

HubCareer onRaceDay(Engine& engine, bool isEquipped) {
    const HubCareer career(engine);
    SQLiteControl& data = *career->sqLite;
    const QString& db = career->db();
    if (isEquipped) {
        Connection(db).run(equippedClub);
        data.SignSponsorContractMaterial(db, data.GetSponsorsMaterial(db).first().CodigoSponsorMaterial, 2);
    }
    // The club is registered before the career moves to day 12, so that the race is already its
    // own when that day comes.
    data.PreRegisterInRace(db, career->UserData.TeamCode, 1, 1, race);
    career.goTo(12, 4);
    return career;
}

/// The page on the way to the start, as it is before anything is chosen there.
QObject* atPage(Engine& engine, RaceEntryScreen::Window page) {
    PreRace* way = nullptr;
    // way stays null until the engine builds the scene, so the definition has to come before
    // siguienteEstado, and advance before way is first used.
    engine.defineScene(preRaceScene, [&](Engine& game) { way = buildPreRaceScene(game); });
    onRaceDay(engine, true)->screen<PasoDia>().siguienteEstado();
    engine.advance(2);
    auto& entry = way->screen<RaceEntryScreen>();
    // Next is the only way forward, so each page passed must be filled well enough for it to move
    // on; otherwise the loop would not end.
    while (way->currentWindow != page) {
        if (way->currentWindow == RaceEntryScreen::riderWindow) way->screen<LineUpScreen>().Suggest();
        if (way->currentWindow == RaceEntryScreen::staffWindow) way->screen<RaceStaffScreen>().SelectFleet(2);
        if (way->currentWindow == RaceEntryScreen::bikeWindow) way->screen<RaceBikesScreen>().ChangeBike(1);
        auto& strategy = way->screen<StageStrategyScreen>();
        // The window is part of the condition, so on other pages the loop does nothing. Rows 0 to
        // 7 get the roles 1, 2, 3, 4, 4, 4, 4, 4.
        for (int row = 0; way->currentWindow == RaceEntryScreen::strategyWindow && row < 8; ++row) {
            strategy.OpenRolePopUp(row);
            strategy.SelectRole(std::min(row + 1, 4));
        }
        entry.Next();
    }
    return way;
}

}  // namespace

QObject* sampleHubRaceDay(Engine& engine) { return onRaceDay(engine, true).hub(); }

QObject* sampleRaceBlock(Engine& engine) {
    const HubCareer career = onRaceDay(engine, false);
    // The remainder counts as true unless it is 0, so four riders in five change and codes such as
    // 5 and 10 keep their status. The same day is then entered again with the changed riders.
    Connection(career->db()).run("UPDATE Rider SET Status = 3 WHERE RiderCode % 5");
    career.goTo(12, 4);
    career->screen<PasoDia>().siguienteEstado();
    return career.hub();
}

QObject* sampleLongInRed(Engine& engine) {
    const HubCareer career(engine);
    Connection(career->db()).run("UPDATE Finanzas SET Temporada = -384000, Semana = 11 WHERE Indice = 16");
    career.goTo(33, 6);
    career->screen<PasoDia>().NextDay();
    return career.hub();
}

QObject* sampleHubRaceStaff(Engine& engine) { return atPage(engine, RaceEntryScreen::staffWindow); }
QObject* sampleHubRaceBikes(Engine& engine) { return atPage(engine, RaceEntryScreen::bikeWindow); }
QObject* sampleHubStrategy(Engine& engine) { return atPage(engine, RaceEntryScreen::strategyWindow); }
QObject* sampleHubBonus(Engine& engine) { return atPage(engine, RaceEntryScreen::bonusWindow); }
