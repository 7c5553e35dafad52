#include "sample_hub_riders.h"

#include "begun_career.h"
#include "finance_ledger.h"
#include "hub_hiring.h"
#include "hub_market.h"
#include "hub_other_rider.h"
#include "hub_renewal.h"
#include "hub_rider.h"
#include "hub_squad.h"
#include "sqlite_control.h"

namespace {

/// A club in its fourth season, on day 23, whose riders train and have won something.
ManagerControl* hubClub(Engine& engine) {
    HubCareer career(engine);
    Connection(career->db()).run(R"(
        UPDATE Rider SET Training = RiderCode % 11, Races = 31, StageWins = RiderCode % 5, RaceWins = RiderCode % 2,
            Points = 214 - RiderCode % 100, Morale = 20 + RiderCode * 37 % 80, Condition = 30 + RiderCode * 53 % 70;
        UPDATE RiderContract SET Seasons = 1 + RiderCode % 3;
        INSERT INTO RiderHistorico (Season, CarrerasDisputadas, VictoriasEtapa, VictoriasCarrera, Puntos, RiderCode, Team)
            SELECT value, 40 + value * 7, value, value - 1, 60 * value, RiderCode, 'OND' FROM Rider, json_each('[1, 2, 3]');
        INSERT INTO Psycho VALUES (NULL, 'Eva', 'Prat', 41, 34, 58, 0, 0, 0, 0, 0, 2, 40000, 1);
        INSERT INTO Scout VALUES (NULL, 'Iker', 'Soto', 47, 34, 74, 4, 3, 0, '0', 0, 2, 40000, 1);
        UPDATE Finanzas SET Temporada = 42 WHERE Indice = 17;
        UPDATE Finanzas SET Temporada = 3400000 WHERE Indice = 16;)");
    career.goTo(23, 0);
    return career.hub();
}

Rider& bestRider(ManagerControl& hub) {
    hub.screen<Squad>().OpenSquad();
    hub.screen<Squad>().ReorderSquad(static_cast<int>(RiderOrder::average));
    Connection(hub.db()).run("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode = ?",
                             hub.squadList[0].RiderCode);
    hub.screen<Squad>().OpenRow(0);
    return hub.screen<Rider>();
}

}  // namespace

QObject* sampleHubSquad(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
    hub->screen<Squad>().OpenSquad();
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
    for (const int rider : {120, 203, 288, 391, 447}) hub->sqLite->AnadirACartera(hub->db(), rider);
    hub->screen<Cartera>().OpenPortfolio();
    return hub;
}

QObject* sampleReserve(Engine& engine) {
    ManagerControl* hub = hubClub(engine);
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
