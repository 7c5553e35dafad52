/*
 * Reads copies of the shipped worlds through the game's own lookups and plays the sponsors' side
 * of a season on them. The fixture inherits the lookup classes, so the tests call their methods
 * directly, and each test runs once for the men and once for the women. Every test gets a fresh
 * copy in a temporary folder, so signing contracts in one leaves the others alone. The counts and
 * money limits depend on the shipped data and have to move with it.
 */
#include "bike_material.h"
#include "database_copy.h"
#include "finance_ledger.h"
#include "merchandise_sales.h"
#include "milestone_counters.h"
#include "name_lookups.h"
#include "race_calendar.h"
#include "random.h"
#include "rider_readers.h"
#include "sponsor_contracts.h"
#include "team_store.h"
#include "training_camps.h"
#include "vehicle_fleet.h"
#include "world_builder.h"

#include <QSet>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// A copy of a shipped world, read by the game itself.
class ShippedWorld : public testing::TestWithParam<World>,
                     public SponsorContracts,
                     public BikeMaterial,
                     public VehicleFleet,
                     public MerchandiseSales,
                     public TeamStore,
                     public RiderReaders,
                     public RaceCalendar,
                     public TrainingCamps,
                     public FinanceLedger,
                     public MilestoneCounters,
                     public NameLookups {
protected:
    // The members below are ready before this body runs. The copy has to come first, because
    // CreateTableHitos works on the copied database.
    ShippedWorld() {
        copyDatabase(PACKAGE_FOLDER "/" + databaseOf(GetParam()), folder_.filePath("Slot1.DB"));
        paths[0] = db;
        CreateTableHitos(db);
    }

    // Picks the entry by position, the last but one of the 17 that EquipsAClub expects; a new
    // order of entries would break it without an error.
    int balance() { return GetFinancesData(db)[15].Temporada; }

    /// What a club has left after a season without a win, if it takes any sponsor who offers, and pays its
    /// riders, vehicles and bikes.
    int playSeason(const TeamDataItem& team) {
        constexpr int days = 72;
        constexpr int vehiclesAndBikes = 30000;  // a day
        int wages = 0;
        // The division drops fractions rider by rider: a salary of 1000000 gives 13698 a day, and
        // 986256 over the 72 days.
        for (const RiderItem& rider : GetRiderData(db, team.Code, false)) wages += rider.Contract.Salary / 73;
        const int before = balance();
        for (int day = 1; day <= days; ++day) {
            // Filled anew each day, so a place that has come free is taken again before the day's
            // update.
            fillPlaces(static_cast<int>(team.Level));
            ActualizarContratoSponsors(db, day, 1);
        }
        // Wages and running costs are never booked in the database, only subtracted here; vehicles
        // and bikes come to 72 * 30000 = 2160000.
        return balance() - before - days * (wages + vehiclesAndBikes);
    }

    void fillPlaces(int level) {
        QSet<int> taken;
        // TipoPatrocinador is the number of the place, 1 to 5, so a place under contract is
        // skipped below.
        for (const SponsorItem& sponsor : LoadContractedSponsors(db)) taken.insert(sponsor.TipoPatrocinador);
        for (int place = 1; place <= 5; ++place) {
            if (taken.contains(place)) continue;
            // Needs at least one offer for the place, since first() must not be called on an empty
            // list.
            const SponsorItem offer = GetSponsors(db, place).first();
            SignSponsorContract(db, offer.CodigoSponsor, level,
                                sponsorMoney(offer.AportacionInicial, level, place, offer.TiempoContrato));
        }
    }

    QTemporaryDir folder_;
    // Built from folder_, so it must stay below it: members are initialised in the order of
    // declaration.
    const QString db = "URI=file:" + folder_.filePath("Slot1.DB");
    // A fixed seed makes the draws repeatable. scope_ refers to this object and therefore comes
    // after it.
    SeededRandom random_{7};
    RandomScope scope_{random_};
};

}  // namespace

TEST_P(ShippedWorld, HasThreeOffersForEveryPlaceOnTheKit) {
    QSet<int> offered;
    for (int place = 1; place <= 5; ++place) {
        for (const SponsorItem& offer : GetSponsors(db, place)) offered.insert(offer.CodigoSponsor);
    }
    // Five places with three offers each; a sponsor offered for two places counts once and leaves
    // the set short.
    EXPECT_EQ(offered.size(), 15);
}

TEST_P(ShippedWorld, EquipsAClub) {
    EXPECT_EQ(GetMaterials(db, 2, 5, 9).size(), 3);
    EXPECT_TRUE(SignBikeProvider(db, 5));
    EXPECT_EQ(GetBikes(db).size(), 3);
    for (const FleetItem& line : FleetBasicData(db)) {
        EXPECT_EQ(line.Contract, 1);
        EXPECT_GT(line.Recovery, 0);
    }
    EXPECT_EQ(GetTransportesParaContratar(db).size(), 3);
    EXPECT_EQ(GetMerchProductDataList(db).size(), 8);
    for (int camp = 1; camp <= 10; ++camp) EXPECT_FALSE(GetStageData(db, camp).NombreStage.isEmpty());
    EXPECT_EQ(GetFinancesData(db).size(), 17);
}

TEST_P(ShippedWorld, IsReadAsAWhole) {
    EXPECT_EQ(GetRaces(db).size(), 58);
    EXPECT_EQ(GetSimpleCountryData(db).size(), 195);
    const QList<TeamDataItem> teams = GetTeamData(db);
    EXPECT_EQ(teams.size(), 40);
    // The 40 teams and the free riders make 41 groups, with three riders from each.
    EXPECT_EQ(GetBestRiderData(db).size(), 41 * 3);  // with the free ones
    for (const TeamDataItem& team : teams) {
        EXPECT_GE(GetRiderData(db, team.Code, true).size(), 22) << qPrintable(team.Name);
        EXPECT_GE(GetNextSeasonRiderData(db, team.Code).size(), 5) << qPrintable(team.Name);
    }
}

TEST_P(ShippedWorld, LetsASmallClubGrowOnItsSponsors) {
    // Relies on the order of GetTeamData, with the smallest club last and the greatest first.
    const int left = playSeason(GetTeamData(db).last());
    EXPECT_GT(left, 0);
    EXPECT_LT(left, 2500000);  // not enough for a star
}

TEST_P(ShippedWorld, MakesTheGreatestClubWinRaces) {
    const int left = playSeason(GetTeamData(db).first());
    EXPECT_LT(left, 0);
    EXPECT_GT(left, -3500000);  // about what the prizes for a dozen races come to
}

// The empty prefix leaves names such as ShippedWorld.EquipsAClub/men.
INSTANTIATE_TEST_SUITE_P(, ShippedWorld, testing::Values(World::men, World::women),
                         [](const auto& info) { return info.param == World::men ? "men" : "women"; });
