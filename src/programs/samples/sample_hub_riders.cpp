/*
 * Shows the riders' side of headquarters: squad, market, hiring, youths, scouting and club. Every
 * sample starts from hubClub, which fills a career with results, contracts and staff and moves it
 * to day 23. Small helpers then add what several samples share: bestRider opens a rider of the
 * squad, findYouths creates youths, and club writes the team's history. Data changed after hubClub
 * must be written before the screen that shows it is opened, and what the hub already holds in
 * memory must be loaded again.
 */
#include "sample_hub_riders.h"

#include "begun_career.h"
#include "finance_ledger.h"
#include "hub_club.h"
#include "hub_hiring.h"
#include "hub_market.h"
#include "hub_other_rider.h"
#include "hub_renewal.h"
#include "hub_rider.h"
#include "hub_scouting.h"
#include "hub_squad.h"
#include "hub_youths.h"
#include "random.h"
#include "scout_journey.h"
#include "sqlite_control.h"

namespace {

/// A club in its fourth season, on day 23, whose riders train and have won something.
ManagerControl* hubClub(Engine& engine) {
    HubCareer career(engine);
    // The season is kept in the main database, apart from the career's own tables, which are
    // filled through db() below.
    Connection(career->sqLite->mainDBPath).run("UPDATE GameData SET Season = 4");
    // Values come from the rider's code, so they vary but are the same in each run. Rider 120 gets
    // Training 120 % 11 = 10, 214 - 20 = 194 points, Morale 20 + 4440 % 80 = 60 and Condition 30 +
    // 6360 % 70 = 90. The join with json_each gives each rider three past seasons, which fits the
    // current season 4. The rows for Psycho and Scout are filled by position, so their values must
    // match the tables' columns in number and order.
    Connection(career->db()).run(R"(
        UPDATE Rider SET Training = RiderCode % 11, Races = 31, StageWins = RiderCode % 5, RaceWins = RiderCode % 2,
            Points = 214 - RiderCode % 100, Morale = 20 + RiderCode * 37 % 80, Condition = 30 + RiderCode * 53 % 70;
        UPDATE RiderContract SET Seasons = 1 + RiderCode % 3, (Objetivo1, Objetivo2, Objetivo3) = (42, 12, 51);
        INSERT INTO RiderHistorico (Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, Puntos, RiderCode, Team)
            SELECT value, 40 + value * 7, value, value - 1, 60 * value, RiderCode, 'OND' FROM Rider, json_each('[1, 2, 3]');
        INSERT INTO Psycho VALUES (NULL, 'Eva', 'Prat', 41, 34, 58, 0, 0, 0, 0, 0, 2, 40000, 1);
        INSERT INTO Scout VALUES (NULL, 'Iker', 'Soto', 47, 34, 74, 4, 3, 0, '0', 0, 2, 40000, 1);
        UPDATE Finanzas SET Temporada = 42 WHERE Indice = 17;
        UPDATE Finanzas SET Temporada = 3400000 WHERE Indice = 16;)");
    career.goTo(23, 0);
    return career.hub();
}

// Opens the rider who comes first when the squad is sorted by average. The sorting must come
// before squadList[0] is read, and the squad must not be empty. His contract is cut to one season
// before his page opens, which is the state sampleHubRenewal goes on from.
Rider& bestRider(ManagerControl& hub) {
    hub.screen<Squad>().OpenSquad();
    hub.screen<Squad>().ReorderSquad(RiderSort::Average);
    Connection(hub.db()).run("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode = ?",
                             hub.squadList[0].RiderCode);
    hub.screen<Squad>().OpenRow(0);
    return hub.screen<Rider>();
}

/// Youths from a few countries, waiting to be signed.
void findYouths(ManagerControl& hub, int journeys) {
    SeededRandom chance(7);
    // The seeded numbers are in force as long as this object lives, so it has to stay in place
    // until the youths are made; the fixed seed gives the same ones in each run.
    const RandomScope scope(chance);
    inTransaction(hub.db(), [&](Connection& connection) {
        for (int i = 0; i < journeys; ++i) {
            // Categories alternate between 1 and 2 while the country moves on by 11: four journeys
            // use 37, 48, 59 and 70.
            GenerarOjeo(connection, {}, {.Categoria = 1 + i % 2, .Nacion = 37 + 11 * i});
        }
    });
}

// Gives all teams, not just the player's, three past seasons and the same current results, so that
// sampleHubOtherClub has a history to show as well. Season 2 gets 54 races, 6 stage wins, 2 race
// wins and 1200 points. Each call inserts the history again, so call it once per sample and keep
// the reference.
Club& club(ManagerControl& hub) {
    Connection(hub.db()).run(R"(
        INSERT INTO TeamHistorico (Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, Puntos, TeamCode)
            SELECT value, 40 + value * 7, 3 * value, value, 600 * value, TeamCode FROM Team, json_each('[1, 2, 3]');
        UPDATE Team SET Races = 31, StageWins = 5, RaceWins = 1, Points = 914)");
    // The hub still holds the club as it was before the update, so the record is read again.
    hub.clubItem = hub.sqLite->GetClubData(hub.db(), hub.UserData.TeamCode);
    return hub.screen<Club>();
}

}  // namespace

QObject* sampleHubSquad(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    hub->screen<Squad>().OpenSquad();
    return hub;
}

QObject* sampleHubTraining(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    auto& squad = hub->screen<Squad>();
    squad.OpenTrainingPlans();
    // Needs at least four riders. Places 0, 2 and 3 get the plans 1, 3 and 4, and the second rider
    // keeps what he had.
    for (const int place : {0, 2, 3}) squad.TrainRider(hub->squadList[place].RiderCode, place + 1);
    return hub;
}

QObject* sampleHubNextSeason(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    hub->screen<Squad>().OpenNextSeason();
    return hub;
}

QObject* sampleHubRider(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    bestRider(*hub);
    return hub;
}

QObject* sampleInjuredRider(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    // The whole team is injured, so whoever comes first in bestRider's order is too. The reload
    // must come before that, as the squad was loaded with the old status.
    Connection(hub->db()).run("UPDATE Rider SET Status = 3, StatusDays = 12 WHERE TeamCode = ?",
                              hub->UserData.TeamCode);
    hub->screen<Squad>().reload();
    bestRider(*hub);
    return hub;
}

QObject* sampleBoosts(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    bestRider(*hub).OpenInteract();
    return hub;
}

QObject* sampleHubRenewal(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    bestRider(*hub);
    hub->screen<HubRenewal>().OpenRenew();
    return hub;
}

QObject* sampleHubMarket(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    hub->screen<Mercado>().OpenMercado();
    return hub;
}

QObject* sampleUnknownRider(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    hub->screen<Mercado>().OpenMercado();
    hub->screen<Mercado>().OpenRiderFromSearch(2);
    return hub;
}

QObject* sampleHubShortlist(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    // The riders are added before the list is opened, so that it finds them in the database.
    for (const int rider : {120, 203, 288, 391, 447}) hub->sqLite->AnadirACartera(hub->db(), rider);
    hub->screen<Cartera>().OpenPortfolio();
    return hub;
}

QObject* sampleReserve(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    for (const int rider : {120, 288, 391}) {
        Connection db(hub->db());
        // The rider leaves his present team and gets a contract for later with the player's team,
        // whose code is the last value. The ten values go in by position and must match the
        // table's columns.
        db.run("UPDATE Rider SET TeamCode = 0 WHERE RiderCode = ?", rider);
        db.run("INSERT INTO RiderFutureContract VALUES (?, 1, 2, 5, 480000, 9000, 0, 0, 0, ?)", rider,
               hub->UserData.TeamCode);
    }
    hub->screen<Reserva>().OpenReserve();
    return hub;
}

QObject* sampleHubTeamSquad(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    hub->screen<OtherSquad>().OpenOtherSquad(3);
    return hub;
}

QObject* sampleHubOtherRider(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    // Without a WHERE the update covers rider 120 whatever his team; sampleHubHiring opens the
    // same rider without this step.
    Connection(hub->db()).run("UPDATE Rider SET Scouted = 1");
    hub->screen<OtherRider>().OpenOtherRider(120);
    return hub;
}

QObject* sampleHubHiring(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    hub->screen<OtherRider>().OpenOtherRider(120);
    hub->screen<HubHiring>().OpenHireRider();
    return hub;
}

/// A squad without a free place this season, no money, no tokens, and a rider with a long name.
QObject* sampleHubHiringLocked(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    // Fills the squad up to 30 from team 1000: with 22 riders, the LIMIT is 30 - 22 = 8. The squad
    // must not be larger than 30, because SQLite takes a negative LIMIT as no limit.
    const QString fill =
        "UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN"
        " (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT 30 - %2);"
        "UPDATE Rider SET Name = 'Maximiliano Alejandro', Surname = 'Van der Westhuizen-Echeverría'"
        " WHERE RiderCode = 120;"
        "UPDATE Finanzas SET Temporada = 0 WHERE Indice IN (16, 17)";
    Connection(hub->db()).run(fill.arg(hub->UserData.TeamCode).arg(hub->squadList.size()));
    // The accounts were emptied behind the hub's back, so it has to load its finances again before
    // the talks open.
    hub->LoadFinancesHome(true);
    hub->screen<OtherRider>().OpenOtherRider(120);
    hub->screen<HubHiring>().OpenHireRider();
    return hub;
}

QObject* sampleHubYouth(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    findYouths(*hub, 4);
    // Signs all the youths just found; run any earlier, it would have no rows to change.
    Connection(hub->db()).run("UPDATE Juvenil SET Contratado = 1, Training = 5, TeamCode = ?",
                              hub->UserData.TeamCode);
    hub->screen<Juveniles>().OpenSubSquad();
    hub->screen<Juveniles>().OpenSubOther(1);
    return hub;
}

QObject* sampleHubScouting(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    findYouths(*hub, 1);
    hub->screen<Scout>().OpenScout();
    hub->screen<Scout>().SwitchSpec(4);
    return hub;
}

QObject* sampleHubNoScout(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    Connection(hub->db()).run("DELETE FROM Scout");
    // Youths can be made although the table of scouts is now empty, because findYouths passes an
    // empty scout and reads none from the database.
    findYouths(*hub, 1);
    hub->screen<Scout>().OpenScout();
    return hub;
}

QObject* sampleScoutAway(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    Connection(hub->db()).run("UPDATE Scout SET Status = 1, StatusType = '1-4-37-0', StatusDays = 4");
    hub->screen<Scout>().OpenScout();
    return hub;
}

QObject* sampleHubClub(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    club(*hub).OpenClub();
    return hub;
}

QObject* sampleHubOtherClub(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    club(*hub).OpenOtherClub(3);
    return hub;
}

QObject* sampleHubNames(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    // The reference is kept for both calls, since asking club() again would insert the history a
    // second time.
    Club& own = club(*hub);
    own.OpenClub();
    own.ManagerName();
    return hub;
}
