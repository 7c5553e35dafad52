/*
 * Opens one business room of headquarters, chosen by name, in a career that already has something
 * to show there. sampleHubBusiness only wraps the name in a function; the work happens when that
 * function is called with an engine. Then clubAtWork builds the career and writes staff, bikes,
 * fleets, sponsors and accounts to its database, and the entry found in the ways map calls the
 * same methods on the screens as a player's presses would. A new room needs an entry in that map
 * and, if its data is missing, a step in clubAtWork.
 */
#include "sample_hub_business.h"

#include "begun_career.h"
#include "bike_material.h"
#include "club_costs.h"
#include "club_deals.h"
#include "day_phase.h"
#include "finance_ledger.h"
#include "finances.h"
#include "hub_bikes_screen.h"
#include "merch_screen.h"
#include "new_staff.h"
#include "sponsors.h"
#include "sqlite_control.h"
#include "staff.h"
#include "staff_candidates_screen.h"
#include "staff_hiring.h"
#include "stage.h"
#include "transportes.h"

#include <map>

namespace {

/// Day 24 of a career with staff, a maker, two fleets, four sponsors and tokens.
ManagerControl* clubAtWork(Engine& engine) {
    const HubCareer career(engine);
    SQLiteControl& data = *career->sqLite;
    const QString& db = career->db();
    // first() needs a list that is not empty, so the career must come with at least one maker.
    const int maker = data.GetSponsorsMaterial(db).first().CodigoSponsorMaterial;
    inTransaction(db, [&](Connection& connection) {
        for (const auto& [kind, number] : {std::pair{StaffKind::trainer, 2},
                                           {StaffKind::mechanic, 3},
                                           {StaffKind::physio, 1},
                                           {StaffKind::scout, 1}}) {
            for (int code = 1; code <= number; ++code) {
                // The quality falls with each person of a kind: 84 - 5 * 1 = 79 for the first,
                // then 74, then 69 for the third mechanic.
                makeStaff(connection, kind, 84 - 5 * code);
                // The counter is also passed as the code of the person just made, which fits only
                // while each kind is numbered from 1 in the order of making.
                hireForSeasons(connection, kind, code, career->UserData.TeamCode, 38'000, code);
            }
        }
        // Signing comes first, because the update below touches only makers whose Seleccionado is
        // above 0.
        signBikeMaker(connection, maker, 2);
        connection.run(
            "UPDATE SponsorsMaterial SET CuadroEstandar = 2, CambiosEstandar = 1, RuedasEstandar = 3,"
            " CuadroMontana = 4, RuedasMontana = 1 WHERE Seleccionado > 0;"
            "UPDATE Bike SET Paves = Paves + 2, Sprint = Sprint + 1, Llano = Llano + 3 WHERE BikeCode = 1;"
            "UPDATE Bike SET AltaMontana = AltaMontana + 4, MediaMontana = MediaMontana + 1 WHERE BikeCode = "
            "2;"
            "UPDATE Finanzas SET Temporada = 64, Dia = 0 WHERE Indice = 17");
        startResearch(connection, 2, 2, 4, 1);
    });
    // These calls take the path of the database, not the connection of the transaction above, and
    // run once that has ended.
    data.CerrarTratoTransporte(db, 1, 3);
    for (int level = 1; level <= 3; ++level) data.MejorarTransporte(db, 1);
    data.CerrarTratoTransporte(db, 2, 2);
    data.MejorarTransporte(db, 2);
    // Place 3 is left without a contract; it is the number that "sponsors-offers" passes to
    // SwitchSponsor.
    for (const int place : {1, 2, 4}) {
        const int sponsor = data.GetSponsors(db, place).first().CodigoSponsor;
        data.ActualizarSponsorsTokens(db, sponsor, 3, 1);
        data.SignSponsorContract(db, sponsor, career->clubItem.Level, 250'000);
    }
    QList<int> season = {1'916'000, 77'400,   246'000,  118'300, 30'000,  0,        -736'800, -149'400,
                         -235'000,  -948'000, -182'000, -90'000, -64'200, -310'000, -45'000};
    // Accounts count from 1 and the list from 0. The week is a sixth of the season in integer
    // division: account 7 gets -736,800 and -122,800. Coming after the deals, these figures
    // replace whatever was in accounts 1 to 15, while account 17 keeps the 64 set above.
    for (int account = 1; account <= season.size(); ++account) {
        Connection(db).run("UPDATE Finanzas SET Temporada = ?1, Semana = ?1 / 6 WHERE Indice = ?2",
                           season[account - 1], account);
    }
    // Runs after the loop over the places, so that all the new contracts are there to be counted.
    inTransaction(db, UpdateSponsorShare);
    career.goTo(24, DayPhase::racesOver);
    return career.hub();
}

/// What the player presses to get there.
const std::map<QString, void (*)(ManagerControl&)> ways = {
    {"staff", [](ManagerControl& hub) { hub.screen<Staff>().OpenStaff(); }},
    {"staff-renewal",
     [](ManagerControl& hub) {
         // The room is opened before the view inside it, an order that the other entries with
         // several steps keep too.
         hub.screen<Staff>().OpenStaff();
         hub.screen<Staff>().OpenRenewStaff();
     }},
    {"staff-improve",
     [](ManagerControl& hub) {
         hub.screen<Staff>().OpenStaff();
         hub.screen<Staff>().OpenInteractStaff();
     }},
    {"staff-hire", [](ManagerControl& hub) { hub.screen<StaffCandidatesScreen>().ShowStaffToHire(1); }},
    {"bikes", [](ManagerControl& hub) { hub.screen<HubBikesScreen>().OpenMaterial(); }},
    {"bikes-makers",
     [](ManagerControl& hub) {
         hub.screen<HubBikesScreen>().OpenMaterial();
         hub.screen<HubBikesScreen>().OpenMaterialSponsor();
     }},
    {"bikes-research",
     [](ManagerControl& hub) {
         hub.screen<HubBikesScreen>().OpenMaterial();
         hub.screen<HubBikesScreen>().OpenMaterialInvestigation(2);
     }},
    {"bikes-mechanics",
     [](ManagerControl& hub) {
         hub.screen<HubBikesScreen>().OpenMaterial();
         hub.screen<HubBikesScreen>().OpenMaterialInvestigation(1);
         hub.screen<HubBikesScreen>().OpenMechanicSelection(1);
     }},
    {"fleets", [](ManagerControl& hub) { hub.screen<Transportes>().OpenTransportes(); }},
    {"fleets-ranges",
     [](ManagerControl& hub) {
         hub.screen<Transportes>().OpenTransportes();
         hub.screen<Transportes>().OpenContratarTransportes(2);
     }},
    {"sponsors", [](ManagerControl& hub) { hub.screen<Sponsors>().OpenSponsor(); }},
    {"sponsors-offers",
     [](ManagerControl& hub) {
         hub.screen<Sponsors>().OpenSponsor();
         hub.screen<Sponsors>().SwitchSponsor(3);
     }},
    {"shop", [](ManagerControl& hub) { hub.screen<MerchScreen>().OpenMerch(); }},
    {"finances", [](ManagerControl& hub) { hub.screen<Finances>().OpenFinanzas(); }},
    {"camp", [](ManagerControl& hub) { hub.screen<Stage>().OpenStage(); }},
    {"camp-riders",
     [](ManagerControl& hub) {
         hub.screen<Stage>().OpenStage();
         hub.screen<Stage>().OpenTrainingCampSquad();
     }},
    {"camp-running",
     [](ManagerControl& hub) {
         auto& camp = hub.screen<Stage>();
         camp.OpenStage();
         camp.LoadSelectedCamp(3);
         // first() relies on clubAtWork having hired trainers; with an empty list there would be
         // nobody to name.
         camp.SelectTrainerForCamp(hub.trainerList.first().CodigoEntrenador);
         camp.OpenTrainingCampSquad();
         // Riders are picked between opening the squad and accepting it, and the camp starts last.
         // Rows 3 and 6 are passed over, so the choice has gaps.
         for (const int row : {1, 2, 4, 5, 7}) camp.SelectCampRider(row);
         camp.AcceptRidersForCamp();
         camp.StartTrainingCamp();
     }},
};

}  // namespace

std::function<QObject*(Engine&)> sampleHubBusiness(const QString& state) {
    // The name is captured by value, since the returned function may outlive the string that the
    // reference stands for.
    return [state](Engine& engine) {
        ManagerControl* hub = clubAtWork(engine);
        // An unknown name makes at() throw std::out_of_range, and does so only here, after the
        // whole career has been built.
        ways.at(state)(*hub);
        return hub;
    };
}
