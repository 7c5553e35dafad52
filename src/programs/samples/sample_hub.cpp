/*
 * Brings headquarters into states to look at: a career is made, its database is filled by plain
 * SQL, and a screen is opened on it. Apart from the unfilled career of sampleNewHeadquarters, the
 * samples start from busy(), which writes the club, then the staff, then moves to the day.
 * Whatever a sample changes after that is written behind a hub that is already up, so it comes
 * before the screen is opened or the home refreshed.
 */
#include "sample_hub.h"

#include "begun_career.h"
#include "fault_report.h"
#include "help_screen.h"
#include "hitos.h"
#include "messages_screen.h"
#include "scout_journey.h"
#include "season_end.h"
#include "sqlite_control.h"
#include "staff_records.h"
#include "staff_search.h"

namespace {

/// A club in the middle of the season: much is under way, and something of each kind is missing.
constexpr auto busyClub =
    "UPDATE Team SET Points = 37 * (41 - TeamCode);"
    "UPDATE Races SET Estado = CASE WHEN RaceCode % 3 THEN 5 ELSE 3 END;"
    "UPDATE Transporte SET Transporte1 = 1;"
    "UPDATE Hitos SET VecesConseguido = CASE WHEN Hito > 35 THEN Hito % 2 ELSE 97 / (Hito * Hito) END;"
    "UPDATE Hitos SET PremiosPorRecoger = 3 - Hito / 7 WHERE Hito IN (2, 7, 30);"
    "UPDATE Merchandising SET Ventas1 = 9, Stock = 12 WHERE CodigoProducto = 2;"
    "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = SponsorCode - 30, AportacionDiaria = 90,"
    " Nivel = 70, DiaFinContrato = 50 WHERE SponsorCode IN (31, 32);"
    "UPDATE SponsorsMaterial SET Seleccionado = 3, InvestigandoEstandar = 1, TiempoRestanteEstandar = 4,"
    " CuadroContra = 5, CambiosContra = 5, RuedasContra = 5 WHERE CodigoSponsorMaterial ="
    " (SELECT min(CodigoSponsorMaterial) FROM SponsorsMaterial WHERE TipoMaterial = 1);";

// Without ORDER BY, LIMIT leaves it to SQLite which trainers, mechanics and physios are taken; the
// scout is the one with the lowest code.
constexpr auto busyStaff =
    "UPDATE Trainer SET Jugador = 1 WHERE TrainerCode IN (SELECT TrainerCode FROM Trainer LIMIT 3);"
    "UPDATE Mechanic SET Jugador = 1 WHERE MechanicCode IN (SELECT MechanicCode FROM Mechanic LIMIT 2);"
    "UPDATE Physio SET Jugador = 1 WHERE PhysioCode IN (SELECT PhysioCode FROM Physio LIMIT 2);"
    "UPDATE Scout SET Jugador = 1, Status = 1, StatusDays = 4 WHERE ScoutCode = (SELECT min(ScoutCode) FROM "
    "Scout);";

ManagerControl* busy(Engine& engine, int day = 30) {
    const HubCareer career(engine);
    // Numbers follow from the codes by integer arithmetic: team 1 gets 37 * 40 = 1480 points and
    // team 2 gets 1443; milestone 1 counts 97 times, milestone 2 counts 97 / 4 = 24 and milestone
    // 10 counts 0.
    Connection(career->db()).run(busyClub);
    inTransaction(career->db(), findStaff);
    // An UPDATE marks only rows that exist, so this has to follow findStaff.
    Connection(career->db()).run(busyStaff);
    career.goTo(day, 6);
    return career.hub();
}

}  // namespace

QObject* sampleHubMessages(Engine& engine) {
    ManagerControl* hub = busy(engine);
    hub->screen<MessagesScreen>().OpenMessages();
    return hub;
}

QObject* sampleNewHeadquarters(Engine& engine) {
    ManagerControl* hub = HubCareer(engine).hub();
    hub->ChangeWindow(0);
    return hub;
}

QObject* sampleHeadquarters(Engine& engine) {
    ManagerControl* hub = busy(engine);
    // Takes the longest full name among the teams above 1. The write goes past the hub, so
    // refreshHome has to follow it.
    Connection(hub->db()).run(
        "UPDATE Rider SET Scouted = 3 WHERE RiderCode = (SELECT RiderCode FROM Rider WHERE TeamCode > 1"
        " ORDER BY length(Name || Surname) DESC LIMIT 1)");
    hub->refreshHome();
    return hub;
}

QObject* sampleHubSeasonEnd(Engine& engine) {
    constexpr int last = 72;
    ManagerControl* hub = busy(engine, last);
    inTransaction(hub->db(), [](Connection& connection) {
        GenerarOjeo(connection, ScoutItem(), {.Categoria = 2, .Nacion = 34});
        // The youth must be there before he can be signed: on an empty table min() is NULL and the
        // UPDATE matches no row. Sponsors 26 and 27 come on top of 31 and 32 from busyClub.
        connection.run(
            "UPDATE Juvenil SET Contratado = 1, Age = 22 WHERE RiderCode = (SELECT min(RiderCode) FROM "
            "Juvenil);"
            "UPDATE Trainer SET Seasons = 1 WHERE Jugador = 1;"
            "UPDATE Sponsors SET Seleccionado = 1, DiaFinContrato = 0 WHERE SponsorCode IN (26, 27)");
    });
    for (const int rider : {120, 203, 288}) hub->sqLite->AnadirACartera(hub->db(), rider);
    hub->screen<SeasonEnd>().AskSeason();
    return hub;
}

QObject* sampleMilestones(Engine& engine) {
    ManagerControl* hub = busy(engine);
    hub->screen<Hitos>().OpenHitos();
    return hub;
}

QObject* sampleMilestonePrize(Engine& engine) {
    ManagerControl* hub = busy(engine);
    hub->screen<Hitos>().OpenHitos();
    // Milestone 2 has something to collect, as busyClub leaves it 3 - 2 / 7 = 3 prizes.
    hub->screen<Hitos>().RecogerPremio(2);
    return hub;
}

QObject* sampleHelp(Engine& engine) {
    ManagerControl* hub = busy(engine);
    hub->screen<HelpScreen>().OpenHelp(0);
    return hub;
}

QObject* sampleSpecialityHelp(Engine& engine) {
    ManagerControl* hub = busy(engine);
    hub->screen<HelpScreen>().OpenHelp(2);
    hub->screen<HelpScreen>().SwitchSpec(4);
    return hub;
}

QObject* sampleHubDebug(Engine& engine) {
    ManagerControl* hub = busy(engine);
    // The hub is handed over in the callback given to create. This sample returns the object made
    // here, not the hub.
    auto* debug = engine.create<OnScreenDebug>([hub](OnScreenDebug& made) { made.manager = hub; });
    engine.advance(0.1);
    return debug;
}

QObject* sampleFaultReport(Engine& engine) {
    ManagerControl* hub = busy(engine);
    auto& report = hub->screen<FaultReport>();
    report.OpenBuggy();
    report.mailText()->type("ana@example.org");
    report.descriptionText()->type("The calendar was empty after I opened it for the second time.");
    report.OpenSending();
    return hub;
}
