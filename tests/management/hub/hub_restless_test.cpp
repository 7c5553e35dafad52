/*
 * Presses at random through the rooms of headquarters and checks after each step that what the hub
 * shows agrees with the database. The table of choices gives the player arguments for methods that
 * need some, while the fixture adds contract talks, the way home and the comparison. The gap
 * between balance and accounts is measured once before the first press and handed to each check,
 * so money that moves on one side only is noticed at the step that moved it.
 */
#include "club_costs.h"
#include "hub_case.h"
#include "restless_player.h"
#include "staff_contracts.h"

namespace {

// A row pairs a method's name with the bounds of its argument, or with 0, 0 and a query that reads
// the candidates from the database. A query with two columns serves a method with two arguments:
// HireStaff takes a code and a number of seasons, so its query adds a constant 1.
constexpr RestlessPlayer::Choice choices[] = {
    // clang-format off
    {"SwitchSponsor",              1, 5},
    {"SignSponsorContract",        0, 0, "SELECT SponsorCode FROM Sponsors WHERE ApareceComoPatrocinador > 0 AND Seleccionado = 0"},
    {"ShowConfirmarCambioSponsor", 1, 3},
    {"ShowConfirmarCambioFlota",   1, 3},
    {"MejorarTransportes",         1, 2},
    {"OpenContratarTransportes",   1, 2},
    {"OpenMaterialInvestigation",  1, 3},
    {"OpenMechanicSelection",      1, 3},
    {"InvestigarComponente",       0, 0, "SELECT MechanicCode FROM Mechanic WHERE Jugador = 1"},
    {"OpenMerchProduction",        0, 7},
    {"ShowStaffToHire",            1, 6},
    {"HireStaff",                  0, 0, "SELECT TrainerCode, 1 FROM Trainer WHERE Jugador = 0"},
    {"OpenStaff",                  0, 0, "SELECT 1, TrainerCode FROM Trainer WHERE Jugador = 1 UNION ALL SELECT 2, MechanicCode FROM Mechanic WHERE Jugador = 1"},
    {"ChangetemporadasContrato",   1, 3},
    {"MejorarHabilidades",         0, 1},
    {"LoadSelectedCamp",           1, 10},
    {"SelectTrainerForCamp",       0, 0, "SELECT TrainerCode FROM Trainer WHERE Jugador = 1"},
    {"TrainRider",                 0, 0, "SELECT RiderCode, RiderCode % 10 FROM Rider"},
    {"ChangeTraining",             0, 9},
    {"SwitchSpec",                 0, 9},
    {"SwitchSquadTab",             0, 2},
    {"SelectStatus",               0, 3},
    {"ChangeRole",                 0, 5},
    {"ChangeTransferType",         0, 1},
    {"ChangeHireSeasons",          0, 2},
    {"ChangeRenewSeasons",         0, 2},
    {"FicharJuvenil",              0, 0, "SELECT RiderCode FROM Juvenil WHERE Contratado = 0"},
    {"OpenPromoteFireSub",         0, 1},
    {"DespedirDeReserva",          0, 0, "SELECT RiderCode FROM Rider WHERE TeamCode = 0"},
    {"OpenOtherRider",             0, 0, "SELECT RiderCode FROM Rider"},
    {"OpenOtherSquad",             1, 40},
    {"OpenOtherClub",              1, 40},
    {"RecogerPremio",              1, 43},
    {"GetMessageBody",             0, 0, "SELECT MessageCode FROM Mensajes"},
    // clang-format on
};

class RestlessAtHeadquartersTest : public HubCase {
protected:
    Desk& desk() { return *hub.hub(); }
    // The part of the balance that the rows below 16 don't explain. A payment booked on both sides
    // leaves it alone: a balance of 5,000 with rows of 3,000 gives 2,000, and after spending 500
    // it is 4,500 − 2,500, again 2,000.
    int notInAccounts() {
        return hub->balance() - value("SELECT sum(Temporada) FROM Finanzas WHERE Indice < 16").toInt();
    }
    /// With the rider whose card is open: one of the squad, or any other.
    void openTalks() {
        constexpr int ownRider = 11;  // windows
        const QList others = {94, 931, 1145, 11311, 11331};
        if (hub->currentWindow == ownRider) player_.open(desk(), "OpenRenew");
        if (others.contains(hub->currentWindow)) player_.open(desk(), "OpenHireRider");
    }
    // Twenty steps are the limit, so windows that lead back to each other fail here instead of
    // hanging the test. The assertion leaves only this method, which is why the caller has to wrap
    // it.
    void leaveTheRoom() {
        for (int i = 0; i < 20 && hub->currentWindow != 0; ++i) {
            hub->Back();
            engine.advance(1);
        }
        ASSERT_EQ(hub->currentWindow, 0) << player_.steps();
    }
    void expectShownAsStored(int notInAccountsBefore) {
        SCOPED_TRACE(player_.steps());
        RestlessPlayer::expectBooksToHold(desk(), notInAccountsBefore);
        Connection db(hub->db());
        ASSERT_EQ(hub->subSquadList.size(),
                  db.value("SELECT count(*) FROM Juvenil WHERE TeamCode = ? AND Contratado = 1",
                           hub->UserData.TeamCode)
                      .toInt());
        ASSERT_EQ(RestlessPlayer::paidToday(db, Account::staff), dailyStaffPay(db));
        ASSERT_EQ(RestlessPlayer::paidToday(db, Account::fleetAndMaterial),
                  dailyBikeCost(db) + dailyFleetCost(db));
    }

    RestlessPlayer player_{choices};
};

}  // namespace

TEST_F(RestlessAtHeadquartersTest, WhateverIsPressedTheBooksHoldAndBackLeadsHome) {
    SeededRandom random(11);
    const RandomScope scope(random);
    run("UPDATE Finanzas SET Temporada = 300 WHERE Indice = 17; UPDATE Rider SET Scouted = 1");
    hub->ActualizarBarraSuperior();
    // Taken after the direct update of the table and before the first press; measured later, it
    // would hide an error already made.
    const int notInAccountsBefore = notInAccounts();
    for (const char* door : {"OpenSquad", "OpenSubSquad", "OpenTrainingPlans", "OpenStage", "OpenStaff",
                             "OpenScout", "OpenMercado", "OpenReserve", "OpenPortfolio", "OpenMaterial",
                             "OpenTransportes", "OpenSponsors", "OpenMerch", "OpenFinanzas", "OpenClub",
                             "OpenCalendar", "OpenClassification", "OpenMessages", "OpenHitos"}) {
        for (int visit = 0; visit < 3; ++visit) {
            player_.open(desk(), door);
            for (int i = 0; i < 25 && hub->currentWindow != 0; ++i) {
                // On windows other than the riders' cards openTalks does nothing, so such a turn
                // only repeats the check.
                RestlessPlayer::below(8) == 0 ? openTalks() : player_.press(desk());
                if (RestlessPlayer::below(3) == 0) engine.advance(0.6);
                ASSERT_NO_FATAL_FAILURE(expectShownAsStored(notInAccountsBefore));
            }
            ASSERT_NO_FATAL_FAILURE(leaveTheRoom());
        }
    }
}
