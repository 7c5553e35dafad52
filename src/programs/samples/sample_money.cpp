/*
 * Sets up a career's database so that the screens about money have something to show, then opens
 * one screen for each sample. Most samples go through careerWithMoney(), which signs contracts,
 * overwrites the finance, bike, vehicle and shop rows, and then moves the career to day 24.
 * Samples that need an untouched club start from a bare Career instead. A sample that changes a
 * row after its screen is open calls LoadFinancesHome(true) before it goes on.
 */
#include "sample_money.h"

#include "begun_career.h"
#include "bike_makers_screen.h"
#include "bikes_screen.h"
#include "club_costs.h"
#include "day_phase.h"
#include "finances_screen.h"
#include "fleets_screen.h"
#include "merch_screen.h"
#include "sponsor_offers_screen.h"
#include "sponsors_screen.h"
#include "sqlite_control.h"

namespace {

/// Day 24 of a career with bikes, tokens and sponsors for four of the five places on the jersey.
Manager* careerWithMoney(Engine& engine) {
    // A local handle: the Manager that is returned stays in use after the handle is gone.
    const Career career(engine);
    SQLiteControl& data = *career->sqLite;
    const QString& db = career->db();
    data.SignBikeProvider(db, 5);
    // Place 3 is left out on purpose, since sampleSponsorOffers() opens the offers for it. Taking
    // first() needs at least one sponsor listed for each of these places.
    for (const int place : {1, 2, 4, 5}) {
        const int sponsor = data.GetSponsors(db, place).first().CodigoSponsor;
        data.SignSponsorContract(db, sponsor, career->clubItem.Level, 250'000);
    }
    // The order counts: Stock is filled for every article first, and then article 4 is emptied,
    // which is also put into production. In SQLite * and % bind equally from the left, so article
    // 6 gets 35 + (17 * 6) % 90 = 35 + 12 = 47. A sponsor's last day moves 22 days nearer but not
    // below 3: 40 becomes 18, 20 becomes 3.
    Connection(db).run(
        "UPDATE Finanzas SET Temporada = 14 WHERE Indice = 17;"
        "UPDATE Sponsors SET DiaFinContrato = max(3, DiaFinContrato - 22) WHERE Seleccionado = 1;"
        "UPDATE Fleet SET Contract = 10 - 4 * FleetCode;"
        "UPDATE Bike SET Gama = 3, Llano = 12, Sprint = 2 WHERE BikeCode = 1;"
        "UPDATE Bike SET Gama = 6, Montana = 20, Sprint = 2 WHERE BikeCode = 2;"
        "UPDATE Merchandising SET Ventas1 = 9 + 13 * CodigoProducto % 40, Ventas2 = 12 + 7 * CodigoProducto "
        "% 31,"
        " Ventas3 = 21, Ventas4 = 15, Ventas5 = 18, Stock = 35 + 17 * CodigoProducto % 90;"
        "UPDATE Merchandising SET Stock = 0 WHERE CodigoProducto = 4;"
        "UPDATE Merchandising SET Produciendo = 1, Produccion = 300,"
        " FechaFinalizacion = 22 + TiempoProduccion WHERE CodigoProducto IN (2, 4);");
    // Five incomes, a zero and nine expenses, in the order of Indice 1 to 15. They add up to
    // 627,300.
    QList<int> season = {2'916'000, 77'400,   246'000,  118'300, 30'000,  0,        -736'800, -149'400,
                         -235'000,  -948'000, -182'000, -90'000, -64'200, -310'000, -45'000};
    // Indice counts from 1 and the list from 0. The loop ends at 15, so row 17, set to 14 above,
    // keeps its value.
    for (int account = 1; account <= season.size(); ++account) {
        Connection(db).run("UPDATE Finanzas SET Temporada = ? WHERE Indice = ?", season[account - 1],
                           account);
    }
    // Comes after the contracts and their shortened days are in the database.
    inTransaction(db, UpdateSponsorShare);
    career.goTo(24, DayPhase::racesOver);
    return career.manager();
}

}  // namespace

// Shows the contracts that careerWithMoney() has signed.
QObject* sampleClubSponsors(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    manager->screen<SponsorsScreen>().OpenSponsors();
    return manager;
}

// A bare Career, because careerWithMoney() would sign four sponsors.
QObject* sampleNoSponsors(Engine& engine) {
    const Career career(engine);
    career.goTo(2, 6);
    career->screen<SponsorsScreen>().OpenSponsors();
    return career.manager();
}

QObject* sampleSponsorOffers(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    manager->screen<SponsorsScreen>().OpenSponsors();
    // 3 is the place without a contract.
    manager->screen<SponsorsScreen>().SwitchSponsor(3);
    return manager;
}

// Uses a bare Career too, since careerWithMoney() has already signed provider 5.
QObject* sampleBikeMakers(Engine& engine) {
    Manager* manager = Career(engine).manager();
    auto& makers = manager->screen<BikeMakersScreen>();
    makers.OpenHireBike();
    makers.SwitchProviderToHire(1);
    return manager;
}

QObject* sampleBikes(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    manager->screen<BikesScreen>().OpenMaterial();
    return manager;
}

// Works from the outside in: the page, then one bike, then one of its abilities.
QObject* sampleBikeImprovement(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    auto& bikes = manager->screen<BikesScreen>();
    bikes.OpenMaterial();
    bikes.OpenBikeImprove(1);
    bikes.SwitchImprovingAbilitie(1);
    return manager;
}

QObject* sampleFinances(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    manager->screen<FinancesScreen>().OpenFinances();
    return manager;
}

QObject* sampleFanShop(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    manager->screen<MerchScreen>().OpenMerch();
    return manager;
}

// Also the starting point of the two debt samples, which need the production panel open.
QObject* sampleArticle(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    auto& shop = manager->screen<MerchScreen>();
    shop.OpenMerch();
    shop.OpenMerchProduction(0);
    shop.priceSlider()->drag(84);
    return manager;
}

QObject* sampleRunIntoDebt(Engine& engine) {
    // The cast holds as long as sampleArticle() returns a Manager.
    auto* manager = static_cast<Manager*>(sampleArticle(engine));
    Connection(manager->db()).run("UPDATE Finanzas SET Temporada = 9000 WHERE Indice = 16");
    // The row was changed behind the running career, so the finances are loaded again before
    // anything is ordered.
    manager->LoadFinancesHome(true);
    manager->screen<MerchScreen>().productionSlider()->drag(800);
    manager->screen<MerchScreen>().ProduceMerch();
    return manager;
}

// Same steps as sampleRunIntoDebt(). The one difference is row 16, which starts at -214000 instead
// of 9000.
QObject* sampleRefusedDebt(Engine& engine) {
    auto* manager = static_cast<Manager*>(sampleArticle(engine));
    Connection(manager->db()).run("UPDATE Finanzas SET Temporada = -214000 WHERE Indice = 16");
    manager->LoadFinancesHome(true);
    manager->screen<MerchScreen>().productionSlider()->drag(800);
    manager->screen<MerchScreen>().ProduceMerch();
    return manager;
}

QObject* sampleArticleInProduction(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    auto& shop = manager->screen<MerchScreen>();
    shop.OpenMerch();
    shop.OpenMerchProduction(2);
    return manager;
}

QObject* sampleVehicles(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    manager->screen<FleetsScreen>().OpenFleets();
    return manager;
}

QObject* sampleVehicleImprovement(Engine& engine) {
    Manager* manager = careerWithMoney(engine);
    auto& fleets = manager->screen<FleetsScreen>();
    fleets.OpenFleets();
    fleets.ImproveFleet(1);
    return manager;
}
