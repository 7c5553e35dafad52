/*
 * Presses the last button of each deal while a database table it needs is missing, then with empty
 * books, then with everything in place, and compares the accounts. A row of deskDeals or hubDeals
 * names the table to hide, the accounts that should change and a function that walks the screens
 * up to the final step. That function returns the step as a closure, and expectBothOrNeither
 * presses it as often as it needs. The two fixtures only bring the club to a known state, so both
 * front ends are held to the same rules.
 */
#include "bikes_screen.h"
#include "club_kit_screen.h"
#include "club_screen.h"
#include "exchange_screen.h"
#include "fleets_screen.h"
#include "hire_staff_screen.h"
#include "hiring_screen.h"
#include "hub/riders_case.h"
#include "hub_bikes_screen.h"
#include "hub_hiring.h"
#include "hub_other_rider.h"
#include "merch_screen.h"
#include "new_staff.h"
#include "other_rider_screen.h"
#include "rider_boosts.h"
#include "rider_card_screen.h"
#include "sponsor_offers_screen.h"
#include "staff.h"
#include "staff_screen.h"
#include "team_squad_screen.h"
#include "training/club_case.h"
#include "training_screen.h"
#include "youth_scouting_screen.h"
#include "youth_squad_screen.h"

// Everything that the player pays for, with what is stored refused half-way: neither money nor goods move.

namespace {

using Press = std::function<void()>;

// The result becomes part of the test's name, so each what has to be unique in its table and may
// hold only characters that GoogleTest accepts there, hence no spaces.
template <class Deal>
std::string nameOf(const testing::TestParamInfo<Deal>& info) {
    return info.param.what;
}

/// The accounts, each with its total of the season.
QMap<int, int> booksOf(Connection& connection) {
    QMap<int, int> totals;
    Statement rows = connection.query("SELECT Indice, Temporada FROM Finanzas");
    while (rows.next()) totals[rows.integer(0)] = rows.integer(1);
    return totals;
}

// Presses up to five times: once without each of the two tables, once with empty books, once in
// earnest and, unless hasMore is set, once more. The refusals come first because the successful
// press may use the offer up.
template <class Deal>
void expectBothOrNeither(Desk& club, const Press& press, const Deal& deal) {
    Connection connection(club.db());
    const QMap<int, int> before = booksOf(connection);
    // Changes whenever somebody else has stored something
    const auto version = [&] { return connection.value("PRAGMA data_version").toInt(); };
    // The renames and updates of this function go through its own connection, whose commits leave
    // data_version as it is, so a change between the two readings comes from the press. The panel
    // is closed afterwards, or it would still be open in the next round and hide that nobody was
    // told.
    const auto pressInVain = [&](const std::string& why) {
        const int stored = version();
        press();
        EXPECT_EQ(version(), stored) << "something was stored, " << why;
        EXPECT_TRUE(club.failurePanel()->isOpen()) << "nobody is told, " << why;
        club.failurePanel()->close();
    };
    // Two rounds make the failure independent of the order in which a deal writes. If the money is
    // booked first, the missing goods table strikes with the payment already made, and that
    // payment has to be taken back; if the goods come first, the missing Finanzas does the same to
    // them.
    for (const QString& table : {QString(deal.lost), QString("Finanzas")}) {
        // Renaming keeps the rows, so the table returns complete. It has to get its name back
        // before the next round, which uses Lost again.
        connection.run("ALTER TABLE " + table + " RENAME TO Lost");
        pressInVain("without " + table.toStdString());
        connection.run("ALTER TABLE Lost RENAME TO " + table);
    }
    // What the page shows may be older than the books.
    connection.run("UPDATE Finanzas SET Temporada = iif(Indice = 17, 0, -5000000) WHERE Indice >= 16");
    // Account 17, the tokens, is now 0 and account 16, the balance, is -5000000, but the page was
    // not reloaded and still offers the deal. The press has to go by the stored amounts.
    pressInVain("without money and tokens");
    EXPECT_EQ(club.currentTokens, 0) << "the page still shows what isn't there";
    EXPECT_EQ(club.balance(), -5000000);
    for (const int account : {16, 17})
        connection.run("UPDATE Finanzas SET Temporada = ? WHERE Indice = ?", before[account], account);
    // The refused press left the page at 0 tokens, so it has to read the restored amounts before
    // the deal can succeed.
    club.LoadFinancesHome(true);
    press();
    const QMap<int, int> after = booksOf(connection);
    QStringList changed;
    // QMap hands out its keys in ascending order, so the joined text is sorted by account. A coach
    // hired for cash changes 9 and 16 and gives "9 16"; any further account that moves makes the
    // comparison fail.
    for (const int account : before.keys()) {
        if (after[account] != before[account]) changed += QString::number(account);
    }
    EXPECT_EQ(changed.join(' '), deal.accounts);
    // Where the same can be bought again, a second press rightly changes the books, so the check
    // for double presses would be wrong.
    if (deal.hasMore) return;
    press();
    // The second press has to be ignored quietly: it neither books anything nor opens the failure
    // panel.
    EXPECT_EQ(booksOf(connection), after) << "the second of two quick presses";
    EXPECT_FALSE(club.failurePanel()->isOpen());
}

// At the desk

class DeskDeals;
// One row of the table. The deal runs once as a test of its own, on a fresh fixture, so rows can't
// influence each other.
struct DeskDeal {
    const char* what;
    const char* lost;      ///< a table without which the goods can't be stored
    // Account numbers in ascending order with single spaces, as they are compared as text.
    const char* accounts;  ///< whose totals it changes
    // Prepares the screens and returns the final step. The step is called several times, so it
    // must not rely on anything an earlier call used up, and what it captures by reference has to
    // outlive the offer.
    Press (*offer)(DeskDeals&);
    bool hasMore = false;  ///< the same can be bought again
};

// The using declaration is public because the offers are plain lambdas outside the class and reach
// the fixture only through the reference they are given.
class DeskDeals : public ClubCase, public testing::WithParamInterface<DeskDeal> {
public:
    using ClubCase::career, ClubCase::run, ClubCase::planCamp;

    template <class Screen>
    Screen& at() {
        return career->screen<Screen>();
    }
    // Takes the lowest rider code of team 3, so repeated calls give the same rider as long as he
    // stays in that team.
    int richest() { return value("SELECT min(RiderCode) FROM Rider WHERE TeamCode = 3").toInt(); }
    // Writes fixed values for the rider and his contract, so that the deal doesn't depend on how
    // he was generated. They have to be stored before the pages open, and scouted goes both into
    // his row and to the page, so that the two agree.
    void openStranger(int scouted) {
        run(QString("UPDATE Rider SET Age = 24, Average = 72, Spec = 1, Satisfaction = 80, Scouted = %2,"
                    " Status = 0 WHERE RiderCode = %1;"
                    "UPDATE RiderContract SET Role = 1, Seasons = 2, Salary = 720000, Status = 0"
                    " WHERE RiderCode = %1")
                .arg(richest())
                .arg(scouted));
        at<TeamSquadScreen>().OpenOtherSquad(3);
        at<OtherRiderScreen>().OpenOtherRider(richest(), scouted);
    }
    void findYouths() {
        at<YouthScoutingScreen>().OpenScoutTween();
        at<YouthScoutingScreen>().GenerateYoungRiders();
    }
    // Needs findYouths first, which fills the list that row points into. The code is read from the
    // screen after the choice was made.
    int hopeful(int row) {
        at<YouthScoutingScreen>().PurchaseScout(row);
        return at<YouthScoutingScreen>().rider().code;
    }
    void employ() {
        employCoach(20);
        at<StaffScreen>().OpenStaffPanel();
    }
};

// Deals in tokens alone change just account 17, as ABike does. Those that move money change 16
// together with an account for the purpose, such as 9 for coaches or 14 for a transfer.
const DeskDeal deskDeals[] = {
    {"ACoachForCash", "Trainer", "9 16",
     [](DeskDeals& t) -> Press {
         auto& hiring = t.at<HireStaffScreen>();
         hiring.OpenHireStaff(1);
         // The code is fixed before the first press, so that every press, the repeated one
         // included, asks for the same candidate.
         const int code = hiring.property("candidates").value<QList<StaffMember>>()[0].code;
         return [&hiring, code] { hiring.NormalHire(code); };
     }},
    {"TheBestCoach", "Trainer", "9 16 17",
     [](DeskDeals& t) -> Press {
         auto& hiring = t.at<HireStaffScreen>();
         hiring.OpenHireStaff(1);
         const int code = hiring.property("candidates").value<QList<StaffMember>>()[2].code;
         return [&hiring, code] { hiring.proHire15(code); };
     }},
    {"ARenewal", "Trainer", "9 16 17",
     [](DeskDeals& t) -> Press {
         t.employ();
         t.at<StaffScreen>().OpenRenewStaff(57, 1);
         return [&t] { t.at<StaffScreen>().RenewStaffToken(); };
     }},
    {"ACamp", "StageEnCurso", "12 16",
     [](DeskDeals& t) -> Press {
         t.employ();
         auto& camp = t.planCamp();
         return [&camp] { camp.StartTrainingCamp(); };
     }},
    {"AShorterCamp", "Rider", "17",
     [](DeskDeals& t) -> Press {
         t.employ();
         auto& camp = t.planCamp();
         // Only a running camp can be shortened, so it is started here, as part of the preparation
         // and not of the press.
         camp.StartTrainingCamp();
         return [&camp] { camp.CampAccelToken(); };
     },
     true},
    {"ATrainingsEnd", "Training", "17",
     [](DeskDeals& t) -> Press {
         auto& training = t.at<TrainingScreen>();
         training.OpenTraining();
         training.SwitchRiderToTrain(0);
         training.TrainRider();
         return [&training] { training.FinishTrainTokens(); };
     }},
    {"Shirts", "Merchandising", "13 16",
     [](DeskDeals& t) -> Press {
         auto& shop = t.at<MerchScreen>();
         shop.OpenMerch();
         shop.OpenMerchProduction(0);
         return [&shop] { shop.ProduceMerch(); };
     }},
    {"ASponsor", "Sponsors", "1 16 17",
     [](DeskDeals& t) -> Press {
         // All sponsors get the same sum and term, so it makes no difference which of them comes
         // first in the offers.
         t.run("UPDATE Sponsors SET AportacionInicial = 100, TiempoContrato = 30");
         auto& offers = t.at<SponsorOffersScreen>();
         offers.OpenContractSponsor(4);
         return [&offers] { offers.ContractSponsorToken(offers.offers()[0].code); };
     }},
    {"Vehicles", "Fleet", "17",
     [](DeskDeals& t) -> Press {
         auto& fleets = t.at<FleetsScreen>();
         fleets.OpenFleets();
         fleets.ImproveFleet(0);
         return [&fleets] { fleets.ImproveFleetToken(); };
     }},
    {"ABike", "Bike", "17",
     [](DeskDeals& t) -> Press {
         auto& bikes = t.at<BikesScreen>();
         bikes.OpenMaterial();
         bikes.OpenBikeImprove(2);
         bikes.SwitchImprovingAbilitie(1);
         return [&bikes] { bikes.ImproveBikeToken(); };
     }},
    {"Money", "Finanzas", "6 16 17",
     [](DeskDeals& t) -> Press {
         // Goods and payment are both rows of Finanzas, so the two rounds with a hidden table are
         // the same for this deal.
         t.at<ExchangeScreen>().OpenBuyMoney();
         return [&t] { t.at<ExchangeScreen>().BuyMoney(1); };
     },
     true},
    {"AName", "Team", "17",
     [](DeskDeals& t) -> Press {
         auto& club = t.at<ClubScreen>();
         club.OpenClub();
         club.OpenEditClub();
         club.nameInput()->type("Vela");
         return [&club] { club.SaveClubDataToken(); };
     }},
    {"AKit", "Team", "17",
     [](DeskDeals& t) -> Press {
         auto& tailor = t.at<ClubKitScreen>();
         tailor.OpenOutfitPopUp();
         tailor.kit()->SwitchMaillot();
         return [&tailor] { tailor.SaveOutfitTokens(); };
     }},
    {"AReport", "Rider", "17",
     [](DeskDeals& t) -> Press {
         t.openStranger(0);
         return [&t] { t.at<OtherRiderScreen>().ScoutWithToken(); };
     }},
    {"ATransfer", "RiderContract", "14 16",
     [](DeskDeals& t) -> Press {
         t.openStranger(2);
         t.at<HiringScreen>().OpenHireRider();
         return [&t] { t.at<HiringScreen>().MakeOffer(); };
     }},
    {"ARelease", "RiderContract", "15 16",
     [](DeskDeals& t) -> Press {
         auto& card = t.at<RiderCardScreen>();
         card.OpenRider(t.career->squadList[0].RiderCode);
         // Question and answer both belong to the press, so each round opens the question anew
         // after the last refusal.
         return [&card] {
             card.OpenFireRider();
             card.FireNow();
         };
     },
     true},
    {"AFasterScout", "Juvenil", "17",
     [](DeskDeals& t) -> Press {
         t.findYouths();
         t.at<YouthScoutingScreen>().StartScout(t.hopeful(1));
         return [&t] { t.at<YouthScoutingScreen>().ScoutToken(); };
     }},
    {"AYouth", "Juvenil", "17",
     [](DeskDeals& t) -> Press {
         t.findYouths();
         t.hopeful(1);
         return [&t] { t.at<YouthScoutingScreen>().BuyScoutedRider(); };
     }},
    {"APromotion", "RiderContract", "17",
     [](DeskDeals& t) -> Press {
         // The youth has to be scouted, bought and shown in the youth squad before he can be
         // promoted. Buying him costs tokens as well, but that is booked before the totals are
         // first read.
         t.findYouths();
         t.hopeful(1);
         t.at<YouthScoutingScreen>().BuyScoutedRider();
         t.at<YouthSquadScreen>().OpenSubSquad();
         t.at<YouthSquadScreen>().OpenSubOther(0);
         t.at<YouthSquadScreen>().OpenPromoteFireSub(1);
         return [&t] { t.at<YouthSquadScreen>().PromoteSubToken(); };
     }},
};

TEST_P(DeskDeals, CostNothingUnlessTheyAreMade) {
    go(10, 6);
    // Ample money and tokens, so that a refusal comes from the hidden table or the emptied books
    // and not from a price.
    run("UPDATE Finanzas SET Temporada = 5000000 WHERE Indice = 16");
    setTokens(100);
    // The offer is evaluated as an argument, before the body reads the books for the first time.
    // What the preparation spends, such as the price of the camp in AShorterCamp, therefore
    // doesn't count as a change.
    expectBothOrNeither(*career.manager(), GetParam().offer(*this), GetParam());
}
INSTANTIATE_TEST_SUITE_P(Of, DeskDeals, testing::ValuesIn(deskDeals), nameOf<DeskDeal>);

// At headquarters

class HubDeals;
// Has the same field names as DeskDeal because the shared templates nameOf and expectBothOrNeither
// read them by name.
struct HubDeal {
    const char* what;
    const char* lost;      ///< a table without which the goods can't be stored
    const char* accounts;  ///< whose totals it changes
    Press (*offer)(HubDeals&);
    bool hasMore = false;
};

class HubDeals : public RidersCase, public testing::WithParamInterface<HubDeal> {
public:
    using RidersCase::card, RidersCase::run, RidersCase::value;

    template <class Screen>
    Screen& at() {
        return career->screen<Screen>();
    }
    // Stores known values before the page opens; the press then passes the boost as its plain
    // number, which is what interact takes.
    Press boost(RiderBoost boost) {
        change("Rider", "Satisfaction = 50, Morale = 50, Training = 3");
        auto& rider = card();
        rider.OpenInteract();
        return [&rider, boost] { rider.interact(static_cast<int>(boost)); };
    }
    // Creates the mechanics in one transaction, then gives every row the same values, so that it
    // doesn't matter which one the page shows. Option 0 serves the row for his skill and option 1
    // the one for his speciality.
    Press improveCoach(int option) {
        inTransaction(career->db(),
                      [&](Connection& connection) { makeStaff(connection, StaffKind::mechanic, 60); });
        run("UPDATE Mechanic SET Jugador = 1, Seasons = 1, Media = 67, Spec = 2, SpecAbility = 3");
        at<Staff>().OpenStaff();
        at<Staff>().OpenInteractStaff();
        return [this, option] { at<Staff>().MejorarHabilidades(option); };
    }
};

const HubDeal hubDeals[] = {
    {"Training", "RiderStats", "17", [](HubDeals& t) { return t.boost(RiderBoost::training); }},
    {"Satisfaction", "Rider", "17", [](HubDeals& t) { return t.boost(RiderBoost::satisfaction); }},
    {"Morale", "Rider", "17", [](HubDeals& t) { return t.boost(RiderBoost::morale); }},
    {"AMechanicsSkill", "Mechanic", "17", [](HubDeals& t) { return t.improveCoach(0); }},
    {"HisSpeciality", "Mechanic", "17", [](HubDeals& t) { return t.improveCoach(1); }},
    {"Bikes", "Bike", "10 16",
     [](HubDeals& t) -> Press {
         auto& bikes = t.at<HubBikesScreen>();
         bikes.OpenMaterial();
         bikes.OpenMaterialSponsor();
         bikes.ShowConfirmarCambioSponsor(1);
         bikes.OpenMaterialSponsor();
         return [&bikes] {
             // The sponsor is chosen again in every press, so a refused signature leaves no
             // half-made choice for the next round to depend on.
             bikes.ShowConfirmarCambioSponsor(2);
             bikes.SignSponsorContractMaterial();
         };
     }},
    {"AReport", "Rider", "17",
     [](HubDeals& t) -> Press {
         t.run("INSERT INTO Scout VALUES (NULL, 'Iker', 'Soto', 47, 34, 74, 4, 3, 0, '0', 0, 2, 40000, 1)");
         t.at<OtherRider>().OpenOtherRider(
             t.value("SELECT min(RiderCode) FROM Rider WHERE TeamCode = 3").toInt());
         return [&t] { t.at<OtherRider>().ScoutWithToken(); };
     }},
    {"ARelease", "Rider", "15 16",
     [](HubDeals& t) -> Press {
         auto& card = t.card();
         return [&card] {
             card.OpenFireRider();
             card.FireNow();
         };
     },
     true},
};

TEST_P(HubDeals, CostNothingUnlessTheyAreMade) {
    career.goTo(10, 6);
    tokens(100);
    expectBothOrNeither(*career.hub(), GetParam().offer(*this), GetParam());
}
INSTANTIATE_TEST_SUITE_P(Of, HubDeals, testing::ValuesIn(hubDeals), nameOf<HubDeal>);

}  // namespace
