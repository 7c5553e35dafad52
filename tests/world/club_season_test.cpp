/*
 * Plays the same season of 72 days twice, from the same random seed, and compares the balances at
 * the end. One club hires only when it has no mechanic left, the other takes every candidate every
 * day. Each day the club first signs sponsors, hires and starts production, and then the rules in
 * ClubRules book the costs, pay the riders and bring contracts and sales up to date. All of it
 * works on one database file, in which the chosen team is marked as the player's.
 */
#include "daily_upkeep.h"
#include "finance_ledger.h"
#include "merchandise_sales.h"
#include "milestone_counters.h"
#include "new_staff.h"
#include "random.h"
#include "small_world.h"
#include "sponsor_contracts.h"
#include "staff_contracts.h"
#include "staff_readers.h"
#include "world_builder.h"

#include <gtest/gtest.h>

#include <iostream>

namespace {

// Joins the rules by inheritance, so that a single object in the world offers all the calls a day
// needs.
struct ClubRules : DailyUpkeep,
                   FinanceLedger,
                   MerchandiseSales,
                   MilestoneCounters,
                   SponsorContracts,
                   StaffContracts,
                   StaffReaders {};

// The careful club makes and hires one person of each of three kinds at a time; the other makes
// three of each, nine a day.
enum class Hiring { whoIsNeeded, everybody };

/// A season of a middling club that wins nothing.
class ClubSeason {
public:
    explicit ClubSeason(Hiring hiring) : hiring_(hiring) {
        // The databases must exist before the query for the team can run.
        buildDatabases("world-data", world_.folder);
        // Sorts the teams up to code 40 by what their riders earn, least first, and skips 20,
        // which leaves the 21st.
        team_ = value(
            "SELECT TeamCode FROM Rider JOIN RiderContract USING (RiderCode) WHERE TeamCode <= 40"
            " GROUP BY TeamCode ORDER BY sum(Salary) LIMIT 1 OFFSET 20");
        // SQLite reads this as Player = (TeamCode = ?): 1 for the chosen team and 0 for the
        // others. signSponsor() relies on there being exactly one.
        Connection(db_).run("UPDATE Team SET Player = TeamCode = ?", team_);
        club_.CreateTableHitos(db_);
    }

    /// Gives the balance at its end.
    int play() {
        constexpr int days = 72;
        // Over 72 days this alone comes to 2,160,000.
        constexpr int vehiclesAndBikes = 30000;  // a day, before any improvement
        for (int day = 1; day <= days; ++day) {
            // Set before any of the day's calls, so that they all run with the same next day.
            club_.nextDay = day + 1;
            for (int place = 1; place <= 5; ++place) signSponsor(place);
            hireStaff();
            for (int product = 0; product < 8; ++product) produce(product, day);

            club_.ModifyFinances(db_, -vehiclesAndBikes, 10, false, true);
            club_.PagarCiclistas(db_, team_);
            club_.ActualizarContratoSponsors(db_, day + 1, 1);
            club_.ActualizarMerchandising(db_);
            club_.UpdateStaffContracts(db_);
        }
        return club_.GetFinancesData(db_).at(15).Temporada;
    }

private:
    int value(const QString& sql) { return Connection(db_).value(sql).toInt(); }

    /// Takes the best of the three offers where nobody pays for the place.
    void signSponsor(int place) {
        // A place holds one sponsor at most; a new one is signed only after the old contract has
        // gone from this list.
        for (const SponsorItem& sponsor : club_.LoadContractedSponsors(db_)) {
            if (sponsor.TipoPatrocinador == place) return;
        }
        // Starts from an item with default values. Only a strictly higher sum replaces it, so the
        // earlier of two equal offers stays.
        SponsorItem best;
        for (const SponsorItem& offer : club_.GetSponsors(db_, place)) {
            // Adds the payment at the start to that of one day; the length of the contract does
            // not count.
            const bool isBetter = offer.AportacionInicial + offer.AportacionDiaria >
                                  best.AportacionInicial + best.AportacionDiaria;
            if (isBetter) best = offer;
        }
        const int level = value("SELECT Level FROM Team WHERE Player = 1");
        club_.SignSponsorContract(db_, best.CodigoSponsor, level,
                                  sponsorMoney(best.AportacionInicial, level, place, best.TiempoContrato));
    }

    /// Each day there are three candidates of each kind. Contracts are for ten days.
    void hireStaff() {
        constexpr int contract = 10;
        // Mechanics stand for the whole staff, since all three kinds are hired on the same day for
        // the same ten days and so run out together.
        if (hiring_ == Hiring::whoIsNeeded && !club_.GetMechanics(false, db_).isEmpty()) return;
        const int candidates = hiring_ == Hiring::everybody ? 3 : 1;
        {
            // The inner block ends this connection before the club's own methods turn to the same
            // file.
            Connection connection(db_);
            for (const StaffKind kind : {StaffKind::trainer, StaffKind::mechanic, StaffKind::physio}) {
                for (int i = 0; i < candidates; ++i) makeStaff(connection, kind, 80);
                // Touches only people who are still free, so hired staff keep their pay. A Media
                // of 70 gives 357 + 10 * 20 = 557, and anything up to 50 gives 357.
                connection.run(QString("UPDATE %1 SET Salary = 357 + 10 * (max(Media, 50) - 50)"
                                       " WHERE Jugador = 0")
                                   .arg(staffTable(kind)->table));
            }
        }
        for (const auto& trainer : club_.GetFreeTrainersToHire(db_)) {
            club_.HireTrainer(db_, trainer.CodigoEntrenador, contract, team_);
        }
        for (const auto& mechanic : club_.GetFreeMechanicsToHire(db_)) {
            club_.HireMechanic(db_, mechanic.MechanicCode, contract);
        }
        for (const auto& physio : club_.GetFreePhysiosToHire(db_)) {
            club_.HirePhysio(db_, physio.PhysioCode, contract);
        }
    }

    /// Makes what the next days will sell, in time.
    void produce(int code, int day) {
        const ProductItem product = club_.GetMerchProductData(db_, code);
        // What is sold while a batch is being made: 3 days at 40 a day need 120. No batch starts
        // while another is running or the stock already covers that.
        const int needed = product.TiempoProduccion * product.Ventas1;
        if (product.Produciendo || product.Stock >= needed) return;
        club_.StartMerchProduction(db_, code, needed, needed * product.CosteUnidad, day);
    }

    // Members are made in this order: world_ has to come before club_ and db_, which are built
    // from it.
    Hiring hiring_;
    SmallWorld world_;
    InWorld<ClubRules> club_{world_};
    QString db_ = "URI=file:" + world_.folder + '/' + databaseOf(World::men);
    int team_ = 0;
};

int balanceAfterSeason(Hiring hiring) {
    // The seed is the same for both clubs and in force before the world is built, so that only the
    // hiring sets them apart.
    SeededRandom random(7);
    const RandomScope scope(random);
    return ClubSeason(hiring).play();
}

}  // namespace

TEST(ClubSeason, WhoeverHiresEverybodyGoesBroke) {
    const int careful = balanceAfterSeason(Hiring::whoIsNeeded);
    const int careless = balanceAfterSeason(Hiring::everybody);
    std::cout << "After a season: " << careful << ", having hired everybody: " << careless << '\n';
    EXPECT_GT(careful, 0);
    EXPECT_LT(careless, 0);
}
