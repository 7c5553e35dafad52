/*
 * Holds the steps by which `CareerChange` leads out of a day in a game led from headquarters: one
 * list for a night, one for the season change. They run in list order, and the lambdas fit other
 * functions to a step's signature. Progress is stored as a position in the list, so moving a step
 * changes what a half-finished save goes on with. In the season list, history is written before
 * the standings restart, and squads are filled before roles, forms and averages are set.
 * `repeatSeasonSteps` runs the season list again from a given step.
 */
#include "hub_steps.h"

#include "bike_material.h"
#include "club_costs.h"
#include "computer_entries.h"
#include "daily_upkeep.h"
#include "entry_decisions.h"
#include "finance_ledger.h"
#include "hub_season.h"
#include "league_setup.h"
#include "log.h"
#include "merchandise_sales.h"
#include "milestone_counters.h"
#include "new_season.h"
#include "next_season_market.h"
#include "race_recovery.h"
#include "race_roles.h"
#include "rider_days.h"
#include "salary_rules.h"
#include "scout_journey.h"
#include "season_resets.h"
#include "sponsor_contracts.h"
#include "squad_training.h"
#include "staff_contracts.h"
#include "team_store.h"
#include "vehicle_fleet.h"
#include "waiting_work.h"

namespace {

// Used by the season change only. The last two curves are those of the first season, so a change
// there carries over to here.
constexpr FormCurves laterSeasonForms = {
    "90!100!100!100!90!80!70!60!70!80!90!100!100!100",
    "90!100!100!90!80!70!80!90!100!90!80!70!80!90",
    "90!100!90!80!70!70!80!90!100!90!80!90!100!100",
    firstSeasonForms.d,
    firstSeasonForms.e,
};

// Both lists use this. The sum is worked out anew when it is paid, so in the season change it has
// to come after `changeSquads`, which ends and begins contracts.
void payRiders(Connection& db, const CareerDay&) {
    payForToday(db, Account::riderWages, RecalculateSquadSalary(db));
}
// Worked out and booked apart from the riders' wages, on an account of its own.
void payYouths(Connection& db, const CareerDay&) {
    payForToday(db, Account::youthWages, RecalculateSubSalary(db));
}

/// The day's figure is without those that have ended: it tells what the next nights bring.
void paySponsors(Connection& db, const CareerDay& today) {
    // The countdown has to come before the share is updated. The day passed is the coming one: on
    // day 10 it is 11. Day 73 never comes up, because the last day uses the season list, which
    // passes day 1 of the next season instead.
    countDownSponsors(db, today.day + 1, today.season);
    UpdateSponsorShare(db);
}

}  // namespace

using Db = Connection&;
using Day = const CareerDay&;

// clang-format off
const QList<CareerChange::Step> hubNightSteps = {
    {ActualizarOjeos, "ActualizarOjeos"},
    {[](Db db, Day today) { tireRiders(db, today.team, today.day); }, "Error en ActualizarCansancio"},
    {[](Db db, Day) { countDownStaff(db); }, "DesbloquearStaff"},
    {[](Db db, Day) { db.run("UPDATE Rider SET Scouted = iif(Scouted = 2, 3, 1) WHERE Scouted > 1"); }, "Ojear"},
    {[](Db db, Day today) { researchBikes(db, today.day + 1, today.season); }, "ActualizarInvest"},
    {EntrenarCiclistasPasoDia, "EntrenarCicl"},
    {ActualizarStages, "ActStages"},
    {[](Db db, Day today) { beginBookDay(db, today.day + 1); }, "Actfinanzas"},
    {paySponsors, "ActSponsors"},
    {[](Db db, Day today) { sellMerchandise(db, today.day + 1); }, "ActMerch"},
    {[](Db db, Day today) { decideEntries(db, today.team, today.day + 1, today.season); }, "ActInscipciones"},
    {[](Db db, Day today) { db.run(nextStageOrdersSql(today.team)); }, "ActRoles"},
    {[](Db db, Day) { payBikeMaker(db); }, "PagaMaterial"},
    {[](Db db, Day) { payFleets(db); }, "PagaFentes"},
    {[](Db db, Day) { payStaff(db); }, "PagaStaff"},
    {payRiders, "PagaCiclistas"},
    {payYouths, "PagaJuveniles"},
    {[](Db db, Day today) { countDownStaffContracts(db, today.day + 1, today.season); }, "BorraStaff"},
    {[](Db db, Day) { enjoyVehicles(db); }, "Vehiculos"},
    {[](Db db, Day) { countDownRiders(db); }, "DesbloquearCiclistas"},
    {[](Db db, Day today) { RegisterTeams(db, today.day + 1, today.season, today.team); }, "InscribirEquipos"},
    {storeWhatWaits, "SuperShitty"},
    {[](Db db, Day) { countDownFleets(db); }, "ActFrentes"},
    {UpdateCondition, "RecCondicion"},
    {RecuperarCondicionCiclistasCarrera, "RecCondicionCarrera"},
    {FichajesOtrosEquipos, "FichajesOtros"},
    {[](Db db, Day today) { countDaysInTheRed(db, today.day + 1, today.season); }, "Tiempo negativo"},
    {[](Db db, Day today) { injureRiders(db, today.day + 1, today.season); }, "Lesiones"},
};

// Repairs name a step by its number, from 1 on.
const QList<CareerChange::Step> hubSeasonSteps = {
    {[](Db db, Day) { countSeasonMilestones(db); }, "Hitos"},
    {closeSeason, "CrearHistorico"},
    {changeSquads, "ActualizarEdades"},
    {[](Db db, Day) { db.run(restartRacesSql); }, "ReiniciarInscripciones"},
    {[](Db db, Day) { db.run(changeDivisionsSql()); }, "AscensosYDescensos"},
    {[](Db db, Day) { db.run(restartStandingsSql()); }, "ReiniciarClasificaciones"},
    {completeWorld, "ReequilibrarEquipos"},
    {[](Db db, Day) { assignRolesAndForms(db, laterSeasonForms); UpdateAverages(db); }, "AsgnarRolesYFormas"},
    {[](Db db, Day today) { countDownSponsors(db, 1, today.season + 1); UpdateSponsorShare(db); }, "ActualizarContratoSponsors"},
    {[](Db db, Day) { payStaff(db); }, "PagarStaff"},
    {payRiders, "PagarCiclistas"},
    {payYouths, "PagarJuveniles"},
};
// clang-format on

void repeatSeasonSteps(SQLiteControl& database, int slot, int from) {
    // The save must already be in the new season, while the steps expect the old one and add one
    // themselves: a save in season 3 repeats them with season 2.
    const int season = database.GetDay(slot)[2] - 1;
    // One transaction holds all repeated steps, so they are stored together at its end or not at
    // all.
    inTransaction(database.paths[0], [&](Connection& connection) {
        const CareerDay lastDay = {database, CareerChange::lastDay, season, playerTeam(connection)};
        // `from` counts from 1: with 3 the list begins at `changeSquads`, and with 0 or less it
        // runs whole. A number beyond the end runs nothing.
        for (const CareerChange::Step& step : hubSeasonSteps.mid(std::max(0, from - 1))) {
            // Lets a failed step be undone alone, while the work of the steps before it stays in
            // the transaction.
            connection.run("SAVEPOINT step");
            // A failure is only logged and the next step still runs; the caller isn't told, unlike
            // with `doNextStep`.
            if (const auto failure = failureOf([&] { step.work(connection, lastDay); })) {
                Log::error(step.name + QString(": ") + *failure);
                connection.run("ROLLBACK TO step");
            }
            // Needed after a failure too: in SQLite, ROLLBACK TO undoes the changes but leaves the
            // savepoint open, and the next step would open another inside it.
            connection.run("RELEASE step");
        }
    });
}
