/*
 * Checks what the hub tells the player to do and whether the advice leads to the right place. The
 * first tests give plain counts to the functions that make single notices. The HeadquartersTest
 * cases change the career's tables, call MyUpdate() or open a page, and then read decisions(), the
 * current window or the tables again. They also cover what the club does by itself when AutoMerch
 * or AutoStaff is set. The last tests deal with milestones and with the notes kept about errors.
 */
#include "exchange_screen.h"
#include "fault_log.h"
#include "help_screen.h"
#include "hitos.h"
#include "home_control.h"
#include "hub_bikes_screen.h"
#include "hub_case.h"
#include "hub_other_rider.h"
#include "hub_standings.h"
#include "merch_need.h"
#include "paso_dia.h"
#include "preferences.h"
#include "staff_search.h"
#include "transportes.h"

namespace {

QStringList textsOf(const QList<HomeNotice>& notices) {
    QStringList texts;
    for (const HomeNotice& notice : notices) texts.append(notice.text);
    return texts;
}

/// From trainers to psychologists. Who has nobody for a job looks for that first.
TEST(HomeNoticeTest, StaffThatIsMissingMostComesFirst) {
    // The first three jobs are full with three people and the last three with one, so {3, 3, 3, 1,
    // 1, 1} gives no notice. In {2, 1, 1, 0, 1, 1} the job with nobody goes before those that lack
    // two. In {2, 2, 3, 1, 1, 1} two jobs lack one each, and the trainer, being first, wins.
    const struct {
        StaffCounts counts;
        QString text;
    } cases[] = {
        {{0, 0, 0, 0, 0, 0}, "txtHireTrainer"},      {{2, 1, 1, 0, 1, 1}, "txtHireScout"},
        {{3, 2, 1, 1, 1, 1}, "txtHirePhysio"},       {{2, 2, 3, 1, 1, 1}, "txtHireTrainer"},
        {{3, 3, 3, 1, 1, 0}, "txtHirePsychologist"}, {{3, 3, 3, 1, 1, 1}, ""},
    };
    for (const auto& [counts, text] : cases) {
        // No notice becomes an empty text here, so the last case can be compared like the others.
        EXPECT_EQ(staffNotice(counts).value_or(HomeNotice{}).text, text);
    }
}

TEST(HomeNoticeTest, NoticesEndWhenThereIsEnough) {
    // The count is in days out of ten, the same limit that holds the change of day.
    EXPECT_EQ(debtNotice(-1, 3)->count, "3/10");
    EXPECT_FALSE(debtNotice(0, 3));
    // The notice counts towards 30 but ends at 20, so a squad of 20 is left in peace.
    EXPECT_EQ(squadNotice(19)->count, "19/30");
    EXPECT_FALSE(squadNotice(20));
    EXPECT_TRUE(nextSeasonNotice(19)->isUrgent);
    // Of five places three are taken: 5 - 3 = 2.
    EXPECT_EQ(sponsorNotice(3)->count, "2") << "the free spots, not those that are taken";
    EXPECT_FALSE(sponsorNotice(5));
    EXPECT_EQ(fleetNotice({.Transporte1 = 2})->text, "txtHireSecondFleet");
    EXPECT_FALSE(fleetNotice({.Transporte1 = 2, .Transporte2 = 1}));
}

/// A cheap contract comes without a time-trial bike. Bikes are at their best one by one, whatever the
/// contract.
TEST(HomeNoticeTest, BikesTellWhatCanBeImproved) {
    // Three parts at 5 make 15, the most one bike can have. This contract has two bikes and the
    // second is still at 0, hence 15/30 below.
    PatrocinadorMaterialItem maker{
        .CuadroEstandar = 5, .CambiosEstandar = 5, .RuedasEstandar = 5, .Seleccionado = 1};
    EXPECT_EQ(bikeNotice(bikeWork({}, {}, {}))->text, "txtWhoBuildsBikes");
    QList<BikeWork> bikes = bikeWork(maker, {}, {});
    ASSERT_EQ(bikes.size(), 2);
    EXPECT_TRUE(bikes[0].isBest);
    EXPECT_FALSE(bikes[0].isFree());
    EXPECT_TRUE(bikes[1].isFree());
    EXPECT_EQ(bikeNotice(bikes)->count, "15/30");
    // The text says why no research can start, and then there is no point in a notice, though the
    // second bike could be better.
    EXPECT_FALSE(bikeNotice(bikeWork(maker, {}, "txtNoFreeMechanic")));

    maker.Seleccionado = 2;
    maker.InvestigandoContra = 1;
    maker.DiasRestantesContra = 4;
    bikes = bikeWork(maker, {}, {});
    ASSERT_EQ(bikes.size(), 3);
    // Research is already running on the third bike, so it can't begin there again.
    EXPECT_FALSE(bikes[2].isFree());
    MechanicItem mechanic;
    // The same code on both sides ties the mechanic to the research, as the length of the work
    // depends on who does it.
    mechanic.MechanicCode = maker.CodigoInvestigadorContra = 7;
    mechanic.Media = 80;  // needs four days
    EXPECT_DOUBLE_EQ(bikeWork(maker, {mechanic}, {})[2].progress, 0) << "it has just begun";
    maker.DiasRestantesContra = 1;
    // One of four days is left: (4 - 1) / 4 = 0.75.
    EXPECT_DOUBLE_EQ(bikeWork(maker, {mechanic}, {})[2].progress, 0.75);
}

class HeadquartersTest : public HubCase {
protected:
    HomeControl& home() { return hub->screen<HomeControl>(); }
};

TEST_F(HeadquartersTest, EveryDecisionLeadsToARoom) {
    // Sets up several lacks at once: no vehicles, one product sold out and ten riders fewer. The
    // list below also fixes the order in which the notices come.
    run("UPDATE Transporte SET Transporte1 = 0, Transporte2 = 0;"
        "UPDATE Merchandising SET Stock = 0 WHERE CodigoProducto = 2;"
        "UPDATE Rider SET TeamCode = 0 WHERE RiderCode IN (SELECT RiderCode FROM Rider WHERE TeamCode ="
        " (SELECT TeamCode FROM Team WHERE Player = 1) LIMIT 10)");
    home().MyUpdate();
    EXPECT_EQ(textsOf(home().decisions()),
              (QStringList{"txtWhoBuildsBikes", "txtHireFleet", "txtKitPlacesFree", "txtSignForNextSeason",
                           "txtEnterRaces", "txtPlanRidersForm", "txtSignMoreRiders", "txtTrainRiders",
                           "txtHireTrainer", "txtSoldOut"}));
    for (const HomeNotice& notice : home().decisions()) {
        // `opens` is the name of an operation, and some screen has to offer it, or the notice
        // would lead nowhere.
        EXPECT_TRUE(hub->screenWith(notice.opens)) << qPrintable(notice.opens);
    }
}

TEST_F(HeadquartersTest, ASeasonBeginsWithBikesAndVehicles) {
    run("UPDATE Transporte SET Transporte1 = 0, Transporte2 = 0; UPDATE Fleet SET Contract = 0");
    hub.goTo(1, 6);
    auto& bikes = hub->screen<HubBikesScreen>();
    // What is missing is asked for in turn: window 41 for the bikes, and window 51 for the
    // vehicles once a maker is chosen.
    ASSERT_EQ(hub->currentWindow, 41);
    bikes.ShowConfirmarCambioSponsor(1);
    engine.advance(1);
    ASSERT_EQ(hub->currentWindow, 51);
    hub->screen<Transportes>().ShowConfirmarCambioFlota(1);
    engine.advance(1);
    EXPECT_EQ(value("SELECT count(*) FROM Fleet WHERE Contract = 1").toInt(), 1);
    hub.goTo(1, 6);
    EXPECT_EQ(hub->currentWindow, 0) << "nothing is missing any more";
}

/// Whatever the player has done in another room shows when he comes back.
TEST_F(HeadquartersTest, TheHomePageLooksAgainWhenItIsShown) {
    hub->screen<Transportes>().OpenTransportes();
    run("UPDATE Merchandising SET Stock = 0 WHERE CodigoProducto = 2");
    // The table has changed, but the list is still the old one until Back() shows the home page.
    EXPECT_FALSE(textsOf(home().decisions()).contains("txtSoldOut"));
    hub->Back();
    EXPECT_TRUE(textsOf(home().decisions()).contains("txtSoldOut"));
}

/// Nobody is free, or nobody is there: research leads to who would come.
TEST_F(HeadquartersTest, WithoutAMechanicResearchLeadsToNewOnes) {
    auto& bikes = hub->screen<HubBikesScreen>();
    bikes.OpenMechanicSelection(1);
    // Instead of an empty list of mechanics, the panel offers the way to hire one.
    EXPECT_TRUE(bikes.property("canHireMechanic").toBool());
    bikes.HireMechanic();
    EXPECT_FALSE(bikes.mechanicPanel()->isOpen());
    EXPECT_EQ(hub->currentWindow, 22);
}

TEST_F(HeadquartersTest, MoneyAndTokensAreHadOverAnyPage) {
    auto& exchange = hub->screen<ExchangeScreen>();
    hub->screen<Transportes>().OpenTransportes();
    const int page = hub->currentWindow;
    exchange.OpenBuyMoney();
    hub->Back();
    // Back() closes what lies over the page, not the page itself. It takes one more Back() to get
    // home.
    EXPECT_EQ(hub->currentWindow, page);
    exchange.OpenGetTokens();
    hub->Back();
    EXPECT_EQ(hub->currentWindow, page);
    hub->Back();
    EXPECT_EQ(hub->currentWindow, 0);
}

TEST_F(HeadquartersTest, ARidersCardLeadsBackAfterTheMoneyPanelToo) {
    hub->screen<Clasification>().OpenClassification();
    const int standings = hub->currentWindow;
    hub->screen<OtherRider>().OpenOtherRider(value("SELECT min(RiderCode) FROM Rider WHERE TeamCode NOT IN "
                                                   "(SELECT TeamCode FROM Team WHERE Player = 1)")
                                                 .toInt());
    hub->screen<ExchangeScreen>().OpenBuyMoney();
    // The first Back() closes the money panel and the second the rider's card, which leaves the
    // standings.
    hub->Back();
    hub->Back();
    EXPECT_EQ(hub->currentWindow, standings);
}

TEST_F(HeadquartersTest, DebtsLeadToAllThatBringsMoney) {
    run("UPDATE Finanzas SET Temporada = -1 WHERE Indice = 16");
    hub.goTo(20, 6);
    const HomeNotice first = home().decisions().first();
    ASSERT_EQ(first.text, "msgTDiasNegativo");
    // Calls the operation by its name on the screen that has it, just as a notice names it. The
    // debt notice stands first in the list.
    QMetaObject::invokeMethod(hub->screenWith(first.opens), qPrintable(first.opens));
    EXPECT_TRUE(hub->screen<PasoDia>().negativeBlockPanel()->isOpen());
}

TEST_F(HeadquartersTest, OneBrokenTableSparesTheOtherNotices) {
    // The query for the vehicles now fails. The failure is logged, and the notice about bikes
    // still comes.
    run("ALTER TABLE Transporte RENAME TO Lost");
    home().MyUpdate();
    EXPECT_TRUE(log.contains("Fallo en Avisos: TransportesContratados"));
    EXPECT_TRUE(textsOf(home().decisions()).contains("txtWhoBuildsBikes"));
    run("ALTER TABLE Lost RENAME TO Transporte");
}

TEST_F(HeadquartersTest, TheShopOrdersAllThatIsMissingOnce) {
    run("UPDATE Merchandising SET Stock = 0, Ventas1 = 0 WHERE CodigoProducto IN (1, 2)");
    engine.preferences().set("AutoMerch", 1);
    const int before = value("SELECT Temporada FROM Finanzas WHERE Indice = 16").toInt();
    home().MyUpdate();
    // The second update finds both products in production and must not order or pay again.
    home().MyUpdate();
    EXPECT_EQ(value("SELECT group_concat(CodigoProducto || ':' || Produccion) FROM Merchandising WHERE "
                    "Produciendo = 1")
                  .toText(),
              "1:100,2:100");
    // The balance falls by the two orders together, 5802 + 483 = 6285.
    EXPECT_EQ(before - value("SELECT Temporada FROM Finanzas WHERE Indice = 16").toInt(), 5802 + 483);
    // The stock is still 0, but what has been ordered no longer needs a decision.
    EXPECT_FALSE(textsOf(home().decisions()).contains("txtSoldOut"));
}

TEST_F(HeadquartersTest, TheShopsNoticeNamesTheScarcestProductAndCountsTheOthers) {
    const struct {
        const char* state;
        const char* product;
        int others;
    } cases[] = {{"Stock = 12, Ventas1 = 1 WHERE CodigoProducto = 1", "txtShorts", 1},
                 {"Stock = 0 WHERE CodigoProducto = 4", "txtSocks", 0},
                 {"Stock = 0 WHERE CodigoProducto IN (0, 7)", "txtGlasses", 2}};
    run("UPDATE Merchandising SET Stock = 900, Ventas1 = 1;"
        "UPDATE Merchandising SET Stock = 5, Ventas1 = 10 WHERE CodigoProducto = 5");
    // The changes add up from case to case, as none is taken back. In the second case the two
    // products that run low aren't counted beside the one that is sold out. In the third, 0, 4 and
    // 7 are sold out, so one is named and two are counted.
    for (const auto& [state, product, others] : cases) {
        run(QString("UPDATE Merchandising SET ") + state);
        home().MyUpdate();
        EXPECT_EQ(home().decisions().last().subject, product);
        EXPECT_EQ(home().decisions().last().others, others);
    }
}

TEST_F(HeadquartersTest, OpenJobsAreFilledByThemselvesIfThePlayerWishes) {
    const char* const noStaff =
        "DELETE FROM Trainer; DELETE FROM Physio; DELETE FROM Doctor; DELETE FROM Mechanic;"
        "DELETE FROM Scout; DELETE FROM Psycho";
    run(noStaff);
    run("UPDATE Finanzas SET Temporada = -1 WHERE Indice = 16");
    engine.preferences().set("AutoStaff", 1);
    home().MyUpdate();
    // With debts the candidates still come, three trainers among them, but nobody is hired.
    EXPECT_EQ(value("SELECT count(*) FROM Trainer WHERE Jugador = 0").toInt(), 3)
        << "nobody is paid with debts";
    run("UPDATE Finanzas SET Temporada = 0 WHERE Indice = 16");
    // Several visits make sure that filled jobs aren't filled again.
    for (int visit = 0; visit < 3; ++visit) home().MyUpdate();
    // The three that are missing are the mechanics, whom the notice below still asks for.
    EXPECT_EQ(home().property("staff").toString(), "9/12");
    EXPECT_TRUE(textsOf(home().decisions()).contains("txtHireMechanic")) << "they are the player's choice";
    EXPECT_EQ(value("SELECT count(*) FROM Doctor WHERE Jugador = 1 AND Seasons = 1 AND Media ="
                    " (SELECT max(Media) FROM Doctor)")
                  .toInt(),
              1)
        << "the best one";
    EXPECT_LT(hub->account(Account::staff).Dia, 0);
    // Somebody hired before leaves, and one update is enough to fill the job again.
    run("DELETE FROM Physio WHERE PhysioCode = (SELECT max(PhysioCode) FROM Physio WHERE Jugador = 1)");
    home().MyUpdate();
    EXPECT_EQ(home().property("staff").toString(), "9/12");
}

TEST_F(HeadquartersTest, CandidatesComeForOpenJobsAndThenNoMore) {
    run("DELETE FROM Trainer; DELETE FROM Physio; DELETE FROM Doctor; DELETE FROM Mechanic");
    const auto find = [&] { inTransaction(hub->db(), findStaff); };
    for (int visit = 0; visit < 3; ++visit) find();
    // Three searches give no more than one would: the number is a limit for the whole table, not
    // for each search.
    EXPECT_EQ(value("SELECT count(*) FROM Trainer").toInt(), 3);
    EXPECT_EQ(value("SELECT count(*) FROM Doctor").toInt(), 4);
    // No mechanics are looked for, even with the table empty.
    EXPECT_EQ(value("SELECT count(*) FROM Mechanic").toInt(), 0);

    // Leaves at most the two doctors with the lowest codes and makes the first of them the club's
    // own.
    run("DELETE FROM Doctor WHERE DoctorCode > (SELECT min(DoctorCode) + 1 FROM Doctor);"
        "UPDATE Doctor SET Jugador = 1 WHERE DoctorCode = (SELECT min(DoctorCode) FROM Doctor)");
    find();
    // The limit of four includes the one who was hired: 1 + 3 = 4.
    EXPECT_EQ(value("SELECT count(*) FROM Doctor WHERE Jugador = 0").toInt(), 3);

    run("UPDATE Trainer SET Jugador = 1 WHERE TrainerCode = (SELECT min(TrainerCode) FROM Trainer)");
    find();
    EXPECT_EQ(value("SELECT count(*) FROM Trainer").toInt(), 3) << "with the one who works for the club";
}

TEST_F(HeadquartersTest, DevelopersRunAnyOperationByItsName) {
    auto& help = hub->screen<HelpScreen>();
    const auto windowAfter = [&](const QString& operation) {
        // Starts from the home page each time, so any other window must come from the operation
        // itself.
        hub->ChangeWindow(0);
        help.EjecutarInstruccion(operation);
        engine.advance(1);
        return hub->currentWindow;
    };
    help.hasConsole = false;
    EXPECT_EQ(windowAfter("OpenMessages"), 0);
    help.hasConsole = true;
    EXPECT_NE(windowAfter("OpenMessages"), 0);
    // Called without windowAfter(), which would go to the home page first and leave nothing to go
    // back from.
    help.EjecutarInstruccion("Back");  // no screen's, but the hub's own
    engine.advance(1);
    EXPECT_EQ(hub->currentWindow, 0);
    // An unknown name changes nothing.
    EXPECT_EQ(windowAfter("OpenNothing"), 0);

    // Reload loads scene 0, so there has to be one, and an empty one will do.
    engine.defineScene(0, [](Engine&) {});
    help.EjecutarInstruccion("Reload");
    engine.advance(1);
    EXPECT_EQ(engine.scene(), 0);
}

TEST_F(HeadquartersTest, AMilestonesPrizesAreBookedOnce) {
    run("UPDATE Hitos SET PremiosPorRecoger = 3 WHERE Hito IN (1, 2)");  // 5 tokens, and 25,000 of money
    auto& milestones = hub->screen<Hitos>();
    milestones.OpenHitos();
    const int tokens = hub->currentTokens;
    const int money = hub->balance();
    // The prizes of a milestone are collected together: 3 × 5 = 15 tokens and 3 × 25,000 = 75,000
    // of money. The repeated 2 finds nothing left, and 3 adds nothing either.
    for (const int milestone : {1, 2, 2, 3}) milestones.RecogerPremio(milestone);
    EXPECT_EQ(hub->currentTokens, tokens + 15);
    EXPECT_EQ(hub->balance(), money + 75000);
    EXPECT_EQ(milestones.milestones()[1].prizes, 0);
}

/// The way to the next prize: counts that bring one, and how often the milestone was reached.
TEST(MilestoneTest, ShowsTheWayToTheNextPrize) {
    const struct {
        QString steps;
        int count, next;
        double progress;
    } cases[] = {
        {"1,5,10,25,50", 0, 1, 0},      {"1,5,10,25,50", 7, 10, 0.4}, {"1,5,10,25,50", 50, 100, 0},
        {"1,5,10,25,50", 60, 100, 0.2}, {"100", 250, 300, 0.5},
    };
    for (const auto& [steps, count, next, progress] : cases) {
        const MilestoneMedal shown =
            MilestoneMedal::of({.VecesConseguido = count, .FrecuenciaObtencion = steps});
        EXPECT_EQ(shown.next, next) << count;
        EXPECT_DOUBLE_EQ(shown.progress, progress) << count;
    }
    // A milestone that has reached its limit has no next prize to show.
    EXPECT_TRUE(
        MilestoneMedal::of({.VecesConseguido = 1, .FrecuenciaObtencion = "1", .LimiteObtencion = 1}).isDone);
}

TEST(FaultLogTest, NotesBeginAnewOnTheSecondDayAndWhenTheyAreLong) {
    Preferences preferences;
    // Slot 3 is the one in use, so it gets a heading although nothing was stored. Slot 1 isn't
    // created by that.
    tidyFaultLogs(preferences, 3, {5, 0, 1});
    EXPECT_EQ(preferences.text("ErrorLog3"), "Errors:  ");
    EXPECT_FALSE(preferences.has("ErrorLog1"));
    // One character over the limit begins anew, and exactly 2000 stays. This also holds for slots
    // that aren't in use, since 3 is passed again.
    preferences.set("ErrorLog1", QString(2001, 'x'));
    preferences.set("ErrorLog2", QString(2000, 'x'));
    tidyFaultLogs(preferences, 3, {5, 0, 1});
    EXPECT_EQ(preferences.text("ErrorLog1"), "Errors Reseted:  ");
    EXPECT_EQ(preferences.text("ErrorLog2").size(), 2000);
    // Day 2 clears the notes of the slot in use whatever their length: the 2000 characters that
    // were kept a moment ago are gone.
    tidyFaultLogs(preferences, 2, {2, 0, 1});
    EXPECT_EQ(preferences.text("ErrorLog2"), "Errors:  ");
}

}  // namespace
