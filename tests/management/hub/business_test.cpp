/*
 * Checks the rooms of the hub that earn or spend money: staff, sponsors, bikes, vehicles and
 * training camps. The tests drive the screens in the order in which a player would open them, then
 * compare what they show with the career's tables. Money is read from the table Finanzas, with one
 * row for each account, a column for the day and one for the season. Two tests go further and run
 * the work of the night itself, to see that it takes what was announced and warns in time.
 */
#include "bike_material.h"
#include "bike_parts.h"
#include "camp_result_screen.h"
#include "career_change.h"
#include "finance_ledger.h"
#include "hub_bikes_screen.h"
#include "hub_case.h"
#include "messages_screen.h"
#include "new_staff.h"
#include "random.h"
#include "rider_days.h"
#include "sponsors.h"
#include "staff.h"
#include "staff_candidates_screen.h"
#include "staff_contracts.h"
#include "stage.h"
#include "transportes.h"
#include "vehicle_fleet.h"

namespace {

class BusinessTest : public HubCase {
protected:
    int today(Account account) { return figure("Dia", account); }
    int season(Account account) { return figure("Temporada", account); }
    void setTokens(int tokens) {
        // Tokens are kept as an account like money, in row 17. The refresh after the SQL lets the
        // hub take up the new number.
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 17").arg(tokens));
        hub->ActualizarBarraSuperior();
    }
    /// Somebody of the club's staff, in the last season of the contract.
    void employ(const QString& table, int code, const QString& values) {
        // The position in the list is the value of StaffKind, with the empty text filling 0:
        // Trainer is 1 and Scout is 4. Any other table would give -1.
        const QStringList kinds = {"", "Trainer", "Mechanic", "Physio", "Scout"};
        inTransaction(hub->db(), [&](Connection& connection) {
            makeStaff(connection, StaffKind(kinds.indexOf(table)), 60);
        });
        // Runs after makeStaff, as an update changes nothing if the row is not there. It also
        // comes before the caller's values, which may then overrule it, as with "Jugador = 0,
        // Seasons = 0" for a mere candidate.
        run(QString("UPDATE %1 SET Jugador = 1, Seasons = 1 WHERE %1Code = %2").arg(table).arg(code));
        run(QString("UPDATE %1 SET %2 WHERE %1Code = %3").arg(table, values).arg(code));
    }
    // Takes the maker at once when nothing stands against it. If the club has another maker
    // already, the last call only opens the question, and SignSponsorContractMaterial has to
    // follow.
    void signMaker(int quality) {
        auto& bikes = hub->screen<HubBikesScreen>();
        bikes.OpenMaterial();
        bikes.OpenMaterialSponsor();
        bikes.ShowConfirmarCambioSponsor(quality);
    }

private:
    // The value of Account is the row number in Finanzas, so the enum and the table have to keep
    // the same order.
    int figure(const QString& column, Account account) {
        return value("SELECT " + column + " FROM Finanzas WHERE Indice = " + QString::number(int(account)))
            .toInt();
    }
};

// Staff

TEST_F(BusinessTest, TheDaysFiguresTellWhatTheNightTakes) {
    auto& list = hub->screen<StaffCandidatesScreen>();
    for (int kind = 1; kind <= 3; ++kind) {
        list.ShowStaffToHire(kind);
        list.HireStaff(list.candidates()[0].code, 1);
    }
    signMaker(2);
    const int shown = today(Account::staff) + today(Account::fleetAndMaterial);
    // The maker of quality 2 alone takes 15,000, so only a figure below that proves that the
    // vehicles are counted.
    EXPECT_LT(today(Account::fleetAndMaterial), -15000);  // the vehicles, too

    // Read after the hires and the contract, so that what those cost at once stays out of the
    // difference.
    const int before = season(Account::staff) + season(Account::fleetAndMaterial);
    // These three steps together are the night's share of the two accounts. Their sum has to be
    // the very figure that was shown during the day.
    inTransaction(hub->db(), payStaff);
    inTransaction(hub->db(), payFleets);
    inTransaction(hub->db(), payBikeMaker);
    EXPECT_EQ(season(Account::staff) + season(Account::fleetAndMaterial) - before, shown);
}

TEST_F(BusinessTest, AHireShowsADayOfAllWages) {
    employ("Trainer", 1, "Media = 50, Salary = 25000");
    employ("Trainer", 2, "Media = 50, Salary = 25000");
    // The third trainer stays a candidate: the values undo the employment that employ has just
    // written.
    employ("Trainer", 3, "Media = 62, Jugador = 0, Seasons = 0");
    hub->screen<Staff>().OpenStaff();
    auto& list = hub->screen<StaffCandidatesScreen>();
    hub->screen<Staff>().OpenStaff();
    list.ShowStaffToHire(1);
    ASSERT_EQ(list.candidates().size(), 1);
    EXPECT_EQ(list.candidates()[0].salary, "33,400");
    const int before = today(Account::staff);
    list.HireStaff(3, 2);
    // A day costs a 72nd of the season's wages: 25,000 + 25,000 + 33,400 make 83,400, and divided
    // by 72 that is 1,158 with the fraction dropped.
    EXPECT_EQ(today(Account::staff), before - 1158);
    EXPECT_EQ(value("SELECT Seasons FROM Trainer WHERE TrainerCode = 3").toInt(), 2);
    EXPECT_EQ(value("SELECT Equipo FROM Trainer WHERE TrainerCode = 3").toInt(), hub->UserData.TeamCode);
    EXPECT_EQ(hub->currentWindow, 2);
    // Would cut the contract from two seasons to one if it were taken.
    list.HireStaff(3, 1);  // a second tap
    EXPECT_EQ(value("SELECT Seasons FROM Trainer WHERE TrainerCode = 3").toInt(), 2);
}

TEST_F(BusinessTest, NobodyIsHiredForASeasonThatIsOver) {
    // The last day of the season in its last phase. A contract for one season would be over before
    // it began, so only two seasons or more are accepted.
    hub->day = {72, 6, 1};
    auto& list = hub->screen<StaffCandidatesScreen>();
    list.ShowStaffToHire(1);
    const int code = list.candidates()[0].code;
    const auto seasons = [&] {
        // The product is 0 unless the trainer belongs to the club and has seasons left, so one
        // number tells both.
        return value(QString("SELECT Jugador * Seasons FROM Trainer WHERE TrainerCode = %1").arg(code))
            .toInt();
    };
    list.HireStaff(code, 1);
    EXPECT_EQ(seasons(), 0);
    list.HireStaff(code, 2);
    EXPECT_EQ(seasons(), 2);
}

TEST_F(BusinessTest, SomebodyAlwaysComes) {
    auto& list = hub->screen<StaffCandidatesScreen>();
    for (int kind = 1; kind <= 6; ++kind) {
        list.ShowStaffToHire(kind);
        ASSERT_EQ(list.candidates().size(), 3) << kind;
        const int code = list.candidates()[0].code;
        list.HireStaff(code, 1);
        list.ShowStaffToHire(kind);
        // Whoever was hired leaves the list and is not replaced at once, so two of the three
        // remain.
        EXPECT_EQ(list.candidates().size(), 2) << kind;
        EXPECT_EQ(hub->screen<Staff>().member().code, code) << kind;
    }
}

TEST(StaffRenewalTest, EachSeasonMoreCostsAPercent) {
    const Salaries salaries;
    // The percent is taken from the base salary and not compounded: 32,000 gives 32,320, 32,640
    // and 32,960, while compounding would make the second 32,643. The bases of the last two lines
    // are 150,000 and 25,000.
    EXPECT_EQ(renewalSalary(salaries, 60, StaffKind::trainer, 1), 32320);
    EXPECT_EQ(renewalSalary(salaries, 60, StaffKind::trainer, 2), 32640);
    EXPECT_EQ(renewalSalary(salaries, 60, StaffKind::trainer, 3), 32960);
    EXPECT_EQ(renewalSalary(salaries, 75, StaffKind::doctor, 3), 154500);
    EXPECT_EQ(renewalSalary(salaries, 49.7F, StaffKind::physio, 1), 25250);
}

TEST_F(BusinessTest, ContractsAreRenewedInTheirLastSeasonAndEndedAtRest) {
    // Status 1 means that the scout is travelling, which rules out a dismissal but not a renewal.
    employ("Scout", 1, "Media = 60, Spec = 3, Status = 1");
    auto& staff = hub->screen<Staff>();
    staff.OpenStaff();
    staff.OpenDespedir();
    EXPECT_FALSE(staff.firePanel()->isOpen()) << "on the road";
    staff.OpenRenewStaff();
    staff.ChangetemporadasContrato(1);
    // New seasons count from the end of the running contract, so even one more reaches beyond the
    // current season.
    EXPECT_GT(staff.lastSeason(), hub->season()) << "else it would end as before, and only cost";
    staff.ChangetemporadasContrato(3);
    staff.renewStaff();
    // Three seasons at an average of 60 cost 32,000 plus three percent.
    EXPECT_EQ(value("SELECT Seasons || ':' || Salary FROM Scout").toText(), "3:32960");
    staff.OpenRenewStaff();
    EXPECT_FALSE(staff.renewPanel()->isOpen()) << "three seasons are left";
    run("UPDATE Scout SET Status = 0");
    // Opened again because the Status was changed by SQL, and the screen still has the scout as he
    // was before.
    staff.OpenStaff();
    staff.OpenDespedir();
    staff.DespedirStaff();
    EXPECT_EQ(value("SELECT count(*) FROM Scout WHERE Jugador = 1").toInt(), 0);
}

TEST_F(BusinessTest, TokensImproveStaffWhileThereIsSomethingToGain) {
    employ("Mechanic", 1, "Media = 67.6, Spec = 2, SpecAbility = 4");
    setTokens(124);
    auto& staff = hub->screen<Staff>();
    // Taps twice and returns the tokens that are left. A price taken twice would show up in the
    // balance at once.
    const auto boost = [&](int option) {
        staff.OpenStaff();
        staff.OpenInteractStaff();
        staff.MejorarHabilidades(option);
        staff.MejorarHabilidades(option);  // a second tap
        return season(Account::tokens);
    };
    // Option 0 costs 25 tokens and adds one point to the average: 124 become 99, and 67.6 becomes
    // 68.6.
    EXPECT_EQ(boost(0), 99);
    EXPECT_NEAR(staff.member().average, 68.6, 0.001);
    // Option 1 costs 50 and raises the degree by one. The 49 left do not pay for another, so the
    // next call changes nothing.
    EXPECT_EQ(boost(1), 49);
    EXPECT_EQ(boost(1), 49) << "too few";
    setTokens(200);
    EXPECT_EQ(boost(1), 150);
    EXPECT_EQ(staff.member().degree, 6);
    // Both calls leave 150, which makes 300. The degree stays at 6, and the average cannot be
    // raised a second time. The order in which the two run does not matter.
    EXPECT_EQ(boost(1) + boost(0), 300) << "nothing is left to improve";
    // The two milestones counted one rise of the average and two of the degree, so refused taps
    // are not counted.
    EXPECT_EQ(value("SELECT group_concat(VecesConseguido) FROM Hitos WHERE Hito IN (24, 25)").toText(),
              "1,2");
}

TEST_F(BusinessTest, WhoIsTooManyAndIdleHasToGo) {
    for (int code = 1; code <= 4; ++code) {
        employ("Trainer", code, code == 4 ? "Status = 2, StatusDays = 3" : "Status = 0");
    }
    hub->screen<Staff>().OpenStaff();
    // Three of the four may stay. The fourth is busy with Status 2 and is kept, so the third, who
    // is idle, goes instead.
    EXPECT_EQ(value("SELECT group_concat(TrainerCode) FROM Trainer").toText(), "1,2,4");
}

// Sponsors

TEST_F(BusinessTest, AnOfferMayGiveTokensForItsPrize) {
    // Every sponsor gets the same terms, so it does not matter which of them are drawn. With only
    // the stage prize above zero, the tokens can replace nothing else.
    run("UPDATE Sponsors SET AportacionInicial = 10, TiempoContrato = 36, PrimaEtapa = 10, PrimaCarrera = 0,"
        " PrimaGranVuelta = 0");
    hub->clubItem.Level = 75;
    auto& sponsors = hub->screen<Sponsors>();
    auto& offers = hub->screen<HubSponsorOffers>();
    sponsors.OpenSponsor();
    const auto promise = [&](const std::vector<double>& draws) {
        // One draw for each sponsor who may be offered comes before them.
        std::vector<double> all(
            value("SELECT count(*) FROM Sponsors WHERE ApareceComoPatrocinador = 0").toInt());
        // The draws for the choice of sponsors are zeros; the test's own follow. ScriptedRandom
        // hands them out in this order, so a new draw in the code under test shifts all that come
        // after it.
        all.insert(all.end(), draws.begin(), draws.end());
        ScriptedRandom chance(all);
        const RandomScope scope(chance);
        sponsors.SwitchSponsor(1);
        QString promised;
        for (const SponsorDeal& deal : offers.offers()) {
            if (deal.gift > 0) promised += QString("+%1 %2").arg(deal.gift).arg(deal.stage);
        }
        return promised;
    };
    // The draw 40 brings the gift, and the next one picks the prize that pays for it. The stage
    // prize falls from 150 k to 115 k, so seven tokens cost 35 k.
    EXPECT_EQ(promise({40, 1}), "+7 115 k") << "below 41 %, and for the stage";
    hub->Back();
    EXPECT_EQ(promise({40}), "+7 115 k") << "it stays as it was";
    hub->Back();
    // Forgets the offers made so far. Without this they would be kept, as the line above has
    // shown, and the draw of 41 would never count.
    run("UPDATE Sponsors SET ApareceComoPatrocinador = 0, Tokens = 0, TokenDePrima = 0");
    EXPECT_EQ(promise({41}), "");
    EXPECT_EQ(offers.offers()[0].stage, "150 k");

    const int before = season(Account::balance);
    const int code = offers.offers()[0].code;
    offers.SignSponsorContract(code);
    const int paid = season(Account::balance) - before;
    EXPECT_GT(paid, 0);
    // A second signature must not pay the first instalment again.
    offers.SignSponsorContract(code);  // a second tap
    EXPECT_EQ(season(Account::balance) - before, paid);
    EXPECT_EQ(sponsors.codes()[0], code);
}

// Bikes

TEST_F(BusinessTest, PartsImproveWhatTheyAreMadeFor) {
    signMaker(2);
    // Changes the maker's parts and one bike behind the screen's back, so CargarSponsorsMaterial
    // has to run before the bikes are read.
    run("UPDATE SponsorsMaterial SET CuadroContra = 5, CambiosContra = 4, RuedasContra = 3 WHERE "
        "Seleccionado > 0;"
        "UPDATE Bike SET Contra = Contra + 9, Llano = Llano + 3 WHERE BikeCode = 3");
    auto& bikes = hub->screen<HubBikesScreen>();
    bikes.CargarSponsorsMaterial();
    EXPECT_EQ(bikes.bikes()[2].abilities, QList({93, 80, 65, 65, 75, 80, 99}));
    EXPECT_EQ(bikes.bikes()[2].total, 12);
}

TEST_F(BusinessTest, AMakerIsPaidAtOnceAndAsksBeforeResearchIsLost) {
    auto& bikes = hub->screen<HubBikesScreen>();
    setTokens(9);
    signMaker(3);
    EXPECT_EQ(bikes.quality(), 0) << "only with ten tokens";
    signMaker(1);
    EXPECT_EQ(bikes.quality(), 1);
    // The first 10,000 are due on signing and do not wait for the night.
    EXPECT_EQ(season(Account::fleetAndMaterial), -10000);
    EXPECT_FALSE(bikes.bikes()[2].isOpen);
    signMaker(2);
    // With a maker under contract another one is only proposed, and its cost shown. Closing the
    // panel leaves the quality and the account as they were.
    EXPECT_EQ(bikes.quality(), 1) << "a wrong tap costs nothing";
    EXPECT_EQ(bikes.property("changeCostText"), "15,000");
    EXPECT_FALSE(bikes.property("losesWork").toBool()) << "there is nothing to lose yet";
    bikes.changePanel()->close();
    EXPECT_EQ(season(Account::fleetAndMaterial), -10000);

    employ("Mechanic", 1, "Media = 63.7, Spec = 2");
    const auto research = [&](int part) {
        bikes.OpenMaterialInvestigation(1);
        bikes.OpenMechanicSelection(part);
        bikes.InvestigarComponente(1);
    };
    // The work takes eight days and has to fit into 72: 65 + 8 is 73 and too late, while 64 + 8 is
    // just 72.
    hub->day[0] = 65;
    research(3);
    EXPECT_EQ(bikes.bikes()[0].part, 0) << "the contract ends before";
    hub->day[0] = 64;
    research(3);
    EXPECT_EQ(bikes.bikes()[0].part, 3);
    EXPECT_EQ(bikes.bikes()[0].daysLeft, 8);
    research(2);
    EXPECT_EQ(bikes.bikes()[0].part, 3) << "one part at a time, and he is busy";
    EXPECT_TRUE(bikes.mechanics().isEmpty());

    hub->ChangeWindow(4);
    // Exactly ten tokens are enough. They are a condition and not a price, as the balance is still
    // 10 after signing.
    setTokens(10);
    signMaker(3);
    EXPECT_EQ(bikes.quality(), 1);
    // Now a part is being worked on, so the question has to warn of the loss.
    EXPECT_TRUE(bikes.property("losesWork").toBool());
    bikes.SignSponsorContractMaterial();
    EXPECT_EQ(bikes.quality(), 3);
    // A change of maker ends the research and frees the mechanic. Left at his old Status, he would
    // be busy with work that no longer exists.
    EXPECT_EQ(bikes.bikes()[0].part, 0);
    EXPECT_EQ(value("SELECT Status FROM Mechanic").toInt(), 0);
    EXPECT_EQ(season(Account::tokens), 10);
}

TEST_F(BusinessTest, ResearchIsAsGoodAsTheMechanicsCardSays) {
    // Days are saved only when both fit: speciality 1 and a degree. Speciality 2 with degree 5
    // takes as long as speciality 1 with degree 0, eight days; together they take five.
    const struct { int speciality, degree, days; } cases[] = {{2, 5, 8}, {1, 0, 8}, {1, 5, 5}};
    for (const auto& [speciality, degree, days] : cases) {
        const MechanicItem mechanic{{.Media = 60, .Spec = speciality, .SpecAbility = degree}};
        EXPECT_EQ(researchDays(mechanic), days) << speciality << ", " << degree;
    }
}

// Vehicles

TEST_F(BusinessTest, AFleetGetsBetterWithinItsRange) {
    auto& fleets = hub->screen<Transportes>();
    // Clears the second place, which the test calls 2 on the screen and finds at index 1 in the
    // lists.
    run("UPDATE Transporte SET Transporte2 = 0, MejorasRealizadas2 = 0");
    const auto hire = [&](int range) {
        fleets.OpenTransportes();
        fleets.OpenContratarTransportes(2);
        fleets.ShowConfirmarCambioFlota(range);
    };
    hire(2);
    EXPECT_EQ(fleets.fleets()[1].range, 2) << "no question for an empty place";
    hire(1);
    EXPECT_EQ(fleets.fleets()[1].range, 1) << "nor where nothing was improved";
    // Back to range 2, so that there is a higher one left to ask about later.
    hire(2);
    fleets.MejorarTransportes(2);
    EXPECT_EQ(fleets.fleets()[1].level, 1);
    EXPECT_EQ(fleets.nextLevels()[1].level, 2);
    // An improvement needs a moment to finish before the next one is accepted.
    engine.advance(1);
    // Five more tries from level 1, one more than there are levels. The last has no effect, and
    // range 0 then says that no further level exists.
    for (int level = 2; level <= 6; ++level) {
        fleets.MejorarTransportes(2);
        engine.advance(1);
    }
    EXPECT_EQ(fleets.fleets()[1].level, 5);
    EXPECT_EQ(fleets.nextLevels()[1].range, 0);
    hire(2);
    EXPECT_FALSE(fleets.changePanel()->isOpen()) << "that is what the club has, but for the levels";
    hire(3);
    EXPECT_TRUE(fleets.changePanel()->isOpen());
    // The question alone must not touch the fleet. The levels are lost only when the new range is
    // confirmed.
    EXPECT_EQ(fleets.fleets()[1].level, 5);
    fleets.ContratarTransportes();
    EXPECT_EQ(fleets.fleets()[1].level, 0);
    EXPECT_EQ(hub->currentWindow, 5);
}

// The balance

TEST_F(BusinessTest, ACarelessManagerHearsOfTheRedBeforeItHoldsTheClubUp) {
    // With this balance and at least 15,000 a day for the maker, the club is in the red within a
    // few nights.
    run("UPDATE Finanzas SET Temporada = 100000 WHERE Indice = 16");
    signMaker(2);  // and no sponsor at all
    const auto inTheRed = [&] { return value("SELECT Semana FROM Finanzas WHERE Indice = 16").toInt(); };
    int firstWarning = 0;
    int day = 0;
    while (inTheRed() <= 10) {
        // Stops the loop if the balance never turns or the count never rises.
        ASSERT_LT(++day, 40);
        CareerChange night(data(), 1, false);
        while (!night.isReady()) EXPECT_FALSE(night.doNextStep());
        night.finish();
        const QString warnings = "SELECT count(*) FROM Mensajes WHERE TitleStringCode = 'msgTDiasNegativo'";
        if (firstWarning == 0 && value(warnings).toInt() > 0) firstWarning = day;
    }
    EXPECT_GT(firstWarning, 0);
    // The loop ends when the count reaches 11. With one more each night, a difference of 10 means
    // that the warning came on the first day in the red.
    EXPECT_EQ(day - firstWarning, 10);
}

// Camps

TEST_F(BusinessTest, ACampIsPricedAndStored) {
    employ("Trainer", 1, "Media = 70, Spec = 2");
    run("UPDATE Stage SET CosteUnitario = 800 WHERE CodigoStage = 1");
    auto& camp = hub->screen<Stage>();
    camp.OpenStage();
    // Nothing costs anything before a place, a trainer, days and riders are chosen.
    EXPECT_EQ(camp.cost(), "0");
    camp.OpenTrainingCampDestination();
    camp.LoadSelectedCamp(1);
    camp.SelectTrainerForCamp(1);
    camp.daySlider()->drag(7);
    camp.OpenTrainingCampSquad();
    for (int row = 0; row < 5; ++row) camp.SelectCampRider(row);
    camp.AcceptRidersForCamp();
    // Days times 800 times 8, plus 6,000: for seven days 44,800 + 6,000.
    EXPECT_EQ(camp.cost(), "50,800");
    hub->day[0] = 66;
    // The first day counts as a day of the camp, so seven days from 66 would end on 72, which is
    // too late. Six end on 71.
    EXPECT_FALSE(camp.endsInSeason());
    camp.StartTrainingCamp();
    EXPECT_FALSE(camp.isRunning());
    camp.daySlider()->drag(6);
    EXPECT_TRUE(camp.endsInSeason());
    camp.StartTrainingCamp();
    EXPECT_TRUE(camp.isRunning());
    EXPECT_EQ(camp.firstDay(), 66);
    EXPECT_EQ(camp.lastDay(), 71);
    EXPECT_EQ(value("SELECT count(*) FROM Rider WHERE Status = 2").toInt(), 5);
    EXPECT_EQ(season(Account::trainingCamps), -(6 * 800 * 8 + 6000));

    const int rider = camp.riders()[0].code;
    // One day is left, so the next update ends the camp and writes its message.
    run("UPDATE StageEnCurso SET NumeroDias = 1; UPDATE Stage SET Atributo1 = 6, Atributo3 = 5");
    // Leaves room between the ability and its limit, so that the camp has something to improve.
    run(QString("UPDATE RiderStats SET Sprint = 70, SprintPot = 95 WHERE RiderCode = %1").arg(rider));
    {
        // The block closes this connection before the hub reads the message.
        Connection connection(data().paths[0]);
        ActualizarStages(connection, {.database = data(), .day = 71, .season = 1});
    }
    hub->ChangeWindow(0);
    auto& inbox = hub->screen<MessagesScreen>();
    inbox.OpenMessages();
    auto& result = hub->screen<CampResultScreen>();
    result.OpenCampResult(inbox.property("campResult").toStringList());
    const auto& lines = static_cast<Rows<CampResultLine>*>(result.riders())->list();
    ASSERT_EQ(lines.size(), 5) << "the message leads to what the camp brought to whom";
    const double sprint =
        value(QString("SELECT Sprint FROM RiderStats WHERE RiderCode = %1").arg(rider)).toText().toDouble();
    const QString told = value("SELECT valor3 FROM Mensajes WHERE TitleStringCode = 'msgTFinStage'").toText();
    // The message stores each skill as code:value, with semicolons between them. The first section
    // is the rider's first skill, and what follows the colon is its value after the camp.
    EXPECT_NEAR(told.section(';', 0, 0).section(':', 1).toDouble(), sprint, 1e-3);
    EXPECT_EQ(lines[0].rider.code, rider);
    EXPECT_NEAR(lines[0].skills[0].value, sprint, 1e-3);
    // Cuts and does not round: 71.987 would be shown as 71.9. Four characters suffice, since the
    // value lies between 70 and 95 and has two digits before the point.
    EXPECT_EQ(lines[0].skills[0].points, QString::number(sprint, 'f', 3).left(4));
}

/// What he can do now, also when that is one more whole point. Figures are cut and not rounded.
TEST_F(BusinessTest, ACampsPageTellsWhatRidersCanDoNow) {
    // The second case has a decimal comma, which has to be read like a point. It also shows the
    // cut: 71,98 becomes 71.9 and not 72.0.
    const struct {
        const char *after, *gain, *shown;
    } cases[] = {{"6:62.25", "0.85", "62.2"},
                 {"6:71,98", "0,5", "71.9"},
                 {"6:72", "0.5", "72.0"},
                 {"6:64.1", "0.1", "64.1"},
                 {"6:100", "1", "100.0"}};
    auto& result = hub->screen<CampResultScreen>();
    const QString rider = QString::number(hub->squadList[0].RiderCode);
    for (const auto& [after, gain, shown] : cases) {
        // Repeats one entry for three skills, as in "6:72;6:72;6:72", so that the skill at index 1
        // is read from the middle of the text.
        const auto thrice = [](const char* item) { return QStringList(3, item).join(';'); };
        result.OpenCampResult({" Ruiz", rider, thrice(after), thrice("100"), thrice(gain)});
        EXPECT_EQ(static_cast<Rows<CampResultLine>*>(result.riders())->at(0).skills[1].points, shown);
    }
}

}  // namespace
