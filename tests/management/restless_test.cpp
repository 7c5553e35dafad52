/*
 * Presses at random through the pages of a career and checks after each press that the desk still
 * shows what is stored and that the accounts explain the balance. The table says which numbers
 * make sense for operations that take one; the player draws from it. The part of the balance that
 * the accounts do not explain is measured once before the first press and must stay the same to
 * the end.
 */
#include "career_case.h"
#include "club_costs.h"
#include "restless_player.h"

namespace {

// Entries are found by the operation's name alone, whatever page it belongs to. Queries run anew
// at each press, so a trainer who has been hired is no longer offered.
constexpr RestlessPlayer::Choice choices[] = {
    // clang-format off
    {"SwitchSponsor",           1, 5},
    {"ContractSponsorToken",    0, 0, "SELECT SponsorCode FROM Sponsors WHERE ApareceComoPatrocinador > 0 AND Seleccionado = 0"},
    {"ImproveFleet",            0, 1},
    {"OpenBikeImprove",         1, 3},
    {"SwitchImprovingAbilitie", 0, 2},
    {"OpenMerchProduction",     0, 7},
    {"OpenHireStaff",           1, 1},
    {"NormalHireToken",         0, 0, "SELECT TrainerCode FROM Trainer WHERE Jugador = 0 AND Equipo = 0"},
    {"SelectTrainerForCamp",    0, 0, "SELECT TrainerCode FROM Trainer WHERE Jugador = 1"},
    {"LoadSelectedCamp",        1, 10},
    {"SwitchTrainingData",      1, 2},
    {"SwitchTraining",          1, 6},
    {"StartScout",              0, 0, "SELECT RiderCode FROM Juvenil WHERE Contratado <> 1"},
    {"OpenPromoteFireSub",      0, 1},
    {"SwitchSquadTab",          0, 2},
    {"SelectStatus",            0, 3},
    {"ChangeRole",              0, 5},
    {"ChangeTransferType",      0, 1},
    {"ChangeHireSeasons",       0, 2},
    // clang-format on
};

class RestlessTest : public CareerCase {
protected:
    /// With the rider whose card is open: one of the squad, or of another team.
    void openTalks() {
        constexpr int ownRider = 2;  // a window
        // Opened through the player, so that the talks appear among the recorded steps.
        player_.open(*career.manager(), career->currentWindow == ownRider ? "OpenRenew" : "OpenHireRider");
    }
    void expectShownAsStored() {
        SCOPED_TRACE(player_.steps());
        RestlessPlayer::expectBooksToHold(*career.manager(), notInAccounts_);
        Connection db(career->db());
        ASSERT_EQ(
            career->subSquadList.size(),
            db.value("SELECT count(*) FROM Juvenil WHERE TeamCode = ?", career->UserData.TeamCode).toInt());
        // Fleet and material are booked in one account, so their costs are compared as a sum.
        ASSERT_EQ(RestlessPlayer::paidToday(db, Account::fleetAndMaterial),
                  CalculateFleetCost(db) + CalculateMaterialCost(db));
    }

    int notInAccounts_ = 0;  // of the balance
    RestlessPlayer player_{choices};
};

}  // namespace

TEST_F(RestlessTest, WhateverIsPressedTheClubsBooksHold) {
    // A fixed seed makes a failure repeatable: the same doors and presses come in the same order.
    SeededRandom random(11);
    const RandomScope scope(random);
    run("UPDATE Finanzas SET Temporada = 300 WHERE Indice = 17; UPDATE Rider SET Scouted = 1");
    // The rows were written past the desk, which has to read them again before it is compared with
    // them.
    career->LoadFinancesHome(true);
    notInAccounts_ = balance() - value("SELECT sum(Temporada) FROM Finanzas WHERE Indice < 16").toInt();
    for (const char* door :
         {"OpenSquad", "OpenSubSquad", "OpenTraining", "OpenTrainingCamp", "OpenStaffPanel", "OpenSponsors",
          "OpenMerch", "OpenFleets", "OpenMaterial", "OpenScoutTween", "OpenMarketPlace", "OpenPortfolio",
          "OpenClassification", "OpenClub"}) {
        // Fourteen doors, three visits and at most 25 presses make up to 1050 checks.
        for (int visit = 0; visit < 3; ++visit) {
            player_.open(*career.manager(), door);
            // A press may lead back to the home page, which ends the visit early.
            for (int i = 0; i < 25 && career->currentWindow != 0; ++i) {
                RestlessPlayer::below(8) == 0 ? openTalks() : player_.press(*career.manager());
                // Without the macro a failed check would leave only the helper, and the presses
                // would go on over books already wrong.
                ASSERT_NO_FATAL_FAILURE(expectShownAsStored());
            }
            while (career->currentWindow != 0) career->Back();
            engine.advance(1);
        }
    }
}
