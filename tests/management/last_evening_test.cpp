/*
 * Plays the last evening of a season and checks that what the player agrees on, and what the
 * screens tell him, holds the next morning. An Evening sets up a career of one front end, a test
 * changes data or makes a deal, and sleep() carries it into the next season. After changes by SQL,
 * come() is called so that the career works with them. Forecast and balance are read just before
 * the night, because the deal itself may cost money. Tests with a parameter run for both front
 * ends, and those about the reserve use headquarters alone.
 */
#include "begun_career.h"
#include "bikes_screen.h"
#include "day_change.h"
#include "finance_ledger.h"
#include "fleets_screen.h"
#include "hire_staff_screen.h"
#include "hiring_screen.h"
#include "hub_bikes_screen.h"
#include "hub_other_rider.h"
#include "hub_rider.h"
#include "hub_scouting.h"
#include "hub_youths.h"
#include "inbox_messages.h"
#include "localization_manager.h"
#include "log.h"
#include "new_rider.h"
#include "preferences.h"
#include "renewal_screen.h"
#include "rider_card_screen.h"
#include "rider_creation.h"
#include "season_end.h"
#include "sponsor_offer_list.h"
#include "sponsor_offers_screen.h"
#include "sponsors.h"
#include "sqlite_control.h"
#include "squad_screen.h"
#include "staff.h"
#include "staff_candidates_screen.h"
#include "staff_screen.h"
#include "training_screen.h"
#include "transportes.h"
#include "youth_scouting_screen.h"
#include "youth_squad_screen.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// The evening of a season's last day in a career of either front end. The club has money, tokens and room in
/// both squads, and everybody is content.
class Evening {
public:
    // Fills exactly one of the two careers, and the other stays empty for good, which is how the
    // methods below tell them apart. The team can be read only once the career exists.
    explicit Evening(FrontEnd frontEnd) {
        if (frontEnd == FrontEnd::hub) {
            hub_.emplace(engine);
        } else {
            manager_.emplace(engine);
        }
        team = desk().UserData.TeamCode;
        // Removes the usual reasons for a change overnight: nobody is near the age of retirement,
        // no contract ends tonight and nobody is due to join. What differs in the morning then
        // comes from the test.
        run("UPDATE Finanzas SET Temporada = 9000000 WHERE Indice = 16;"
            "UPDATE Finanzas SET Temporada = 500 WHERE Indice = 17;"
            "UPDATE Rider SET Age = min(Age, 30), Satisfaction = 100;"
            "UPDATE RiderContract SET Role = 1, Status = 0, Seasons = 2;"
            "DELETE FROM RiderFutureContract");
        // In SQLite, LIMIT -1 means no limit, so OFFSET 20 picks everyone after the first twenty
        // and sends them to team 1000. Twenty riders stay, which leaves ten places of 30.
        run(QString("UPDATE Rider SET TeamCode = 1000 WHERE RiderCode IN"
                    " (SELECT RiderCode FROM Rider WHERE TeamCode = %1 LIMIT -1 OFFSET 20);"
                    "UPDATE Rider SET Scouted = 1 WHERE TeamCode = 1000")
                .arg(team));
        come();
    }

    // Goes to the given phase of day 72, by default to the evening. Tests also call it when they
    // are there already, to make the career take in what they have written by SQL.
    void come(int phase = 6) { hub_ ? hub_->goTo(72, phase) : manager_->goTo(72, phase); }
    // The cast gives both branches the same type, without which the conditional operator couldn't
    // return a reference to either front end.
    Desk& desk() { return hub_ ? static_cast<Desk&>(*hub_->hub()) : *manager_->manager(); }
    void sleep() {
        // The change is started as the screen would start it, and the engine then runs on so that
        // it can finish before the test reads the results.
        desk().screen<DayChange>().SeasonChange();
        engine.advance(8);
    }

    void run(const QString& sql) { Connection(desk().db()).run(sql); }
    int value(const QString& sql) { return Connection(desk().db()).value(sql).toInt(); }
    int teamOf(int rider) {
        return value("SELECT TeamCode FROM Rider WHERE RiderCode = " + QString::number(rider));
    }
    int balance() { return value("SELECT Temporada FROM Finanzas WHERE Indice = 16"); }
    /// What the top bar promises for tonight.
    int forecast() {
        // Adds up today's amount of each daily account. Costs are negative, as the wages are in
        // the test about the reserve, so the sum may be below zero.
        int sum = 0;
        for (const Account account : dailyAccounts) sum += desk().account(account).Dia;
        return sum;
    }
    QList<int> codes() {  ///< of the squad
        QList<int> codes;
        for (const RiderItem& rider : desk().sqLite->GetRiderData(desk().db(), team, false)) {
            codes.append(rider.RiderCode);
        }
        // Sorted, because the tests compare whole squads and the order in which riders are loaded
        // doesn't matter to them.
        std::ranges::sort(codes);
        return codes;
    }
    int anyOf(int teamCode) {
        // Takes the best by average, so asking again for the same team gives the same rider as
        // long as nobody has moved.
        return value(QString("SELECT RiderCode FROM Rider WHERE TeamCode = %1 ORDER BY Average DESC LIMIT 1")
                         .arg(teamCode));
    }

    LogCapture log;
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    LocalizationManager* words = engine.create<LocalizationManager>();
    int team = 0;

private:
    // Declared after the engine and therefore destroyed before it, since the careers are built on
    // it.
    std::optional<HubCareer> hub_;
    std::optional<Career> manager_;
};

/// Signs whoever is asked, for the most that the slider has.
int hire(Evening& evening, HiringScreen::TransferType when) {
    const int rider = evening.anyOf(TeamCodes::freePool);
    Desk& desk = evening.desk();
    auto& card = desk.screen<OtherRiderScreen>();
    card.OpenOtherRider(rider, 1);
    auto& talk = desk.screen<HiringScreen>();
    talk.OpenHireRider();
    talk.ChangeTransferType(when);
    talk.ChangeHireSeasons(0);  // one season, if that is offered
    // The highest salary on the slider, so that the rider accepts and the test doesn't hang on his
    // mood.
    talk.salarySlider()->drag(talk.salarySlider()->to());
    talk.MakeOffer();
    EXPECT_TRUE(talk.answerPanel()->isOpen());
    EXPECT_EQ(talk.property("answer").value<ContractTalk::Answer>(), ContractTalk::Accepted);
    // Tonight ends season 1, so even the shortest contract on offer has to reach into season 2.
    // Otherwise he would be signed and gone by the morning.
    EXPECT_GE(talk.lastSeason(), 2);
    return rider;
}

/// `level` is 1 for a youth of the club, else what is known of one whom the scouts have found.
int addYouth(Evening& evening, int age, int level) {
    Connection db(evening.desk().db());
    // The youth is inserted first and then changed to the age and level asked for. The team is set
    // only for level 1. With 5, for instance, Contratado becomes 5 and TeamCode keeps what the
    // insertion gave it. The common surname lets queries find him again.
    const int code = insertRider(db, makeRider(db, {.type = 1}), 1);
    db.run(
        "UPDATE Juvenil SET Age = ?2, Contratado = ?3, TeamCode = iif(?3 = 1, ?4, TeamCode),"
        " Surname = 'Youth' WHERE RiderCode = ?1",
        code, age, level, evening.team);
    return code;
}

/// Makes a deal, and gives a query that counts 1 as long as the club has what it was about.
struct Deal {
    const char* name;
    std::optional<FrontEnd> only;
    QString (*make)(Evening&);
};

QString inTeam(const Evening& evening, int rider) {
    return QString("SELECT count(*) FROM Rider WHERE RiderCode = %1 AND TeamCode = %2")
        .arg(rider)
        .arg(evening.team);
}

QString promote(Evening& evening) {
    const int youth = addYouth(evening, 22, 1);
    auto& youths = evening.desk().screen<YouthSquadScreen>();
    youths.OpenSubSquad();
    // The screen is told a row and not a code, so the row is searched for in the list it shows.
    // The cast relies on the model being a Rows<RiderRow>.
    const auto& rows = static_cast<Rows<RiderRow>*>(youths.riders())->list();
    const auto row = std::ranges::find(rows, youth, &RiderRow::code);
    youths.OpenSubOther(static_cast<int>(row - rows.begin()));
    youths.OpenPromoteFireSub(1);
    youths.PromoteSubToken();
    // Looks for the surname, because the code used above is the youth's in Juvenil and the query
    // is about the Rider table.
    return QString("SELECT count(*) FROM Rider WHERE Surname = 'Youth' AND TeamCode = %1").arg(evening.team);
}

// The list is run from top to bottom, each deal with an Evening of its own, so none can depend on
// an earlier one. The first does nothing and shows that the night by itself books what was
// promised.
const Deal deals[] = {
    {"Nothing", {}, [](Evening&) { return QString("SELECT 1"); }},
    {"A rider joins now",
     {},
     [](Evening& evening) { return inTeam(evening, hire(evening, HiringScreen::JoinNow)); }},
    {"A rider joins next season",
     {},
     [](Evening& evening) { return inTeam(evening, hire(evening, HiringScreen::JoinNextSeason)); }},
    {"A rider stays",
     {},
     [](Evening& evening) {
         const int rider = evening.anyOf(evening.team);
         // His contract would end tonight, so being there in the morning is due to the renewal
         // alone. The career has to load this before the talk begins.
         evening.run(QString("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode = %1").arg(rider));
         evening.come();
         Desk& desk = evening.desk();
         desk.screen<SquadScreen>().OpenSquad();
         desk.screen<RiderCardScreen>().OpenRider(rider);
         auto& talk = desk.screen<RenewalScreen>();
         talk.OpenRenew();
         talk.salarySlider()->drag(talk.salarySlider()->to());
         talk.MakeOffer();
         EXPECT_EQ(talk.property("answer").value<ContractTalk::Answer>(), ContractTalk::Accepted);
         return inTeam(evening, rider);
     }},
    {"A rider is let go",
     {},
     [](Evening& evening) {
         const int rider = evening.anyOf(evening.team);
         Desk& desk = evening.desk();
         desk.screen<SquadScreen>().OpenSquad();
         desk.screen<RiderCardScreen>().OpenRider(rider);
         desk.screen<RiderCardScreen>().OpenFireRider();
         desk.screen<RiderCardScreen>().FireNow();
         // Turns the question round: the query gives 1 when he is no longer in the team and 0 if
         // the night has brought him back.
         return inTeam(evening, rider).replace("count(*)", "1 - count(*)");
     }},
    {"A youth who gets too old moves up", {}, promote},
    {"He moves up into a squad that is full until tomorrow",
     {},
     [](Evening& evening) {
         // The order of the two statements matters. The twenty riders of the team get their last
         // season first, and the ten who come afterwards keep their two. The squad is thus full
         // with 30 tonight, but only ten of them remain tomorrow and the youth has room.
         evening.run(QString("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode IN"
                             " (SELECT RiderCode FROM Rider WHERE TeamCode = %1);"
                             "UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN"
                             " (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT 10)")
                         .arg(evening.team));
         evening.come();
         EXPECT_EQ(evening.desk().squadList.size(), 30);
         return promote(evening);
     }},
    {"A sponsor signs",
     {},
     [](Evening& evening) {
         Desk& desk = evening.desk();
         auto& offers = desk.screen<SponsorOfferList>();
         offers.OpenContractSponsor(1);
         const int sponsor = offers.offers().value(0).code;
         // Both front ends answer to the same list of offers but sign in different ways, so the
         // actual type decides which call is made. The query afterwards is the same for both.
         if (auto* hub = dynamic_cast<HubSponsorOffers*>(&offers)) {
             hub->SignSponsorContract(sponsor);
         } else {
             desk.screen<SponsorOffersScreen>().ContractSponsorToken(sponsor);
         }
         return QString("SELECT count(*) FROM Sponsors WHERE SponsorCode = %1 AND Seleccionado = 1")
             .arg(sponsor);
     }},
    {"The scouts' youth signs at the desk", FrontEnd::manager,
     [](Evening& evening) {
         // At 21 he is still a youth next season. One of 22 would be refused, as a test further
         // down shows.
         const int youth = addYouth(evening, 21, 5);
         auto& scouts = evening.desk().screen<YouthScoutingScreen>();
         scouts.OpenScoutTween();
         scouts.PurchaseScout(0);
         scouts.BuyScoutedRider();
         return QString("SELECT count(*) FROM Juvenil WHERE RiderCode = %1 AND Contratado = 1").arg(youth);
     }},
    {"The scout's youth signs at headquarters", FrontEnd::hub,
     [](Evening& evening) {
         const int youth = addYouth(evening, 21, 0);
         auto& scout = evening.desk().screen<Scout>();
         scout.OpenScout();
         scout.FicharJuvenil(youth);
         return QString("SELECT count(*) FROM Juvenil WHERE RiderCode = %1 AND Contratado = 1").arg(youth);
     }},
    {"A coach is hired at the desk and stays on", FrontEnd::manager,
     [](Evening& evening) {
         Desk& desk = evening.desk();
         auto& hiring = desk.screen<HireStaffScreen>();
         hiring.OpenHireStaff(static_cast<int>(StaffKind::trainer));
         hiring.NormalHire(desk.sqLite->GetFreeTrainersToHire(desk.db()).value(0).CodigoEntrenador);
         // The new coach's contract is cut to this season, so that only the renewal that follows
         // can keep him.
         evening.run("UPDATE Trainer SET Seasons = 1 WHERE Jugador = 1");
         auto& staff = desk.screen<StaffScreen>();
         staff.OpenStaffPanel();
         staff.OpenRenewStaff(desk.trainerList.value(0).CodigoEntrenador,
                              static_cast<int>(StaffKind::trainer));
         staff.RenewStaffToken();
         return QString("SELECT count(*) FROM Trainer WHERE Jugador = 1");
     }},
    {"A coach stays at headquarters", FrontEnd::hub,
     [](Evening& evening) {
         Desk& desk = evening.desk();
         auto& candidates = desk.screen<StaffCandidatesScreen>();
         candidates.ShowStaffToHire(static_cast<int>(StaffKind::trainer));
         candidates.HireStaff(desk.sqLite->GetFreeTrainersToHire(desk.db()).value(0).CodigoEntrenador, 2);
         // As at the desk, one season is left after the hiring, and without the renewal he would
         // be gone in the morning.
         evening.run("UPDATE Trainer SET Seasons = 1 WHERE Jugador = 1");
         auto& staff = desk.screen<Staff>();
         staff.OpenStaff();
         staff.OpenRenewStaff();
         staff.renewStaff();
         return QString("SELECT count(*) FROM Trainer WHERE Jugador = 1");
     }},
    {"Staff are hired by themselves", FrontEnd::hub,
     [](Evening& evening) {
         // The setting is on only while the home page is refreshed. If it stayed on, staff hired
         // after the night could hide that those of the evening had been lost.
         evening.engine.preferences().set("AutoStaff", 1);
         evening.desk().refreshHome();
         evening.engine.preferences().set("AutoStaff", 0);
         // Whole numbers are divided, so three to five coaches give 1 while two give 0. The deal
         // asks that at least three are still there.
         return QString("SELECT count(*) / 3 FROM Trainer WHERE Jugador = 1");
     }},
    {"They are so in the morning before", FrontEnd::hub,
     [](Evening& evening) {
         // Enters the team in the races that end on day 72. With a race still to come the season
         // isn't over in the morning, and the staff are hired before its end instead of after it.
         evening.run(
             "INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status)"
             " SELECT RaceCode, 1, 1, 1, 1 FROM Races WHERE EndDate = 72");
         evening.engine.preferences().set("AutoStaff", 1);
         evening.come(0);
         EXPECT_FALSE(evening.desk().isSeasonOver());
         evening.engine.preferences().set("AutoStaff", 0);
         evening.come();
         return QString("SELECT count(*) / 3 FROM Trainer WHERE Jugador = 1");
     }},
    {"A rider joins in the morning before",
     {},
     [](Evening& evening) {
         // The same entries keep the season open in phase 4, so the rider is signed before its
         // end. Going on to the evening afterwards must not lose him.
         evening.run(
             "INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status)"
             " SELECT RaceCode, 1, 1, 1, 1 FROM Races WHERE EndDate = 72");
         evening.come(4);
         EXPECT_FALSE(evening.desk().isSeasonOver());
         const int rider = hire(evening, HiringScreen::JoinNow);
         evening.come();
         return inTeam(evening, rider);
     }},
    {"They are so on a day without races", FrontEnd::hub,
     [](Evening& evening) {
         // No race is entered here, so the staff are hired on a last day that has nothing left to
         // ride. The setting is off again before the night.
         evening.engine.preferences().set("AutoStaff", 1);
         evening.come(0);
         evening.engine.preferences().set("AutoStaff", 0);
         return QString("SELECT count(*) / 3 FROM Trainer WHERE Jugador = 1");
     }},
};

constexpr int bestSales = 50000;  // of the desk's shop in a day

class LastEveningTest : public testing::TestWithParam<FrontEnd> {};

/// The season's end may take nothing back, and the top bar may promise nothing else than what is booked. At
/// the desk the shop sells for the last time, too.
TEST_P(LastEveningTest, WhatIsAgreedOnIsThereInTheMorning) {
    for (const Deal& deal : deals) {
        // A deal without a front end of its own takes the current one for the comparison and so
        // isn't skipped.
        if (deal.only.value_or(GetParam()) != GetParam()) continue;
        SCOPED_TRACE(deal.name);
        Evening evening(GetParam());
        const QString hasIt = deal.make(evening);
        // Read after the deal, whose own price would otherwise count as part of the night.
        const int promised = evening.forecast();
        const int before = evening.balance();
        evening.sleep();
        ASSERT_EQ(evening.desk().season(), 2);
        EXPECT_EQ(evening.value(hasIt), 1);
        const int booked = evening.balance() - before;
        // At headquarters both bounds are the same, so the amount has to match exactly. At the
        // desk the shop may add up to 50000, which the forecast doesn't contain.
        EXPECT_GE(booked, promised);
        EXPECT_LE(booked, promised + (GetParam() == FrontEnd::hub ? 0 : bestSales));
        EXPECT_EQ(evening.log.errors(), QStringList());
    }
}

/// Sponsors pay by how good the riders are, and nobody pays for a club that has none.
TEST_P(LastEveningTest, AClubsFirstRiderBringsItsSponsorsBack) {
    Evening evening(GetParam());
    // One sponsor pays 100 a day, and the whole team is sent away. They are marked as scouted, so
    // one of them can be hired back below.
    evening.run(
        "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = 1, AportacionDiaria = 100,"
        " Nivel = 0, DiaFinContrato = 99 WHERE SponsorCode = 26;"
        "UPDATE Team SET Level = 0 WHERE Player = 1;" +
        QString("UPDATE Rider SET TeamCode = 1000, Scouted = 1 WHERE TeamCode = %1").arg(evening.team));
    evening.come();
    ASSERT_EQ(evening.desk().account(Account::sponsors).Dia, 0);
    hire(evening, HiringScreen::JoinNow);
    // The forecast is read straight after the signing, without another come(), so the sponsor's
    // money has to be counted again by the signing itself.
    const int promised = evening.forecast();
    EXPECT_GT(evening.desk().account(Account::sponsors).Dia, 0);
    const int before = evening.balance();
    evening.sleep();
    EXPECT_GE(evening.balance() - before, promised);
    EXPECT_LE(evening.balance() - before, promised + (GetParam() == FrontEnd::hub ? 0 : bestSales));
}

/// A youth of 22 is neither a youth nor a rider in the morning, and bikes and vehicles go back.
TEST_P(LastEveningTest, WhatWouldBeGoneIsNotSold) {
    Evening evening(GetParam());
    Desk& desk = evening.desk();
    const int old = addYouth(evening, 22, GetParam() == FrontEnd::hub ? 0 : 5);
    // Puts the finances, the youths' status, bikes, vehicles and material sponsors into one text.
    // Comparing it before and after shows a purchase in whichever of these tables it was booked.
    const auto stored = [&] {
        return Connection(desk.db())
            .value(
                "SELECT (SELECT group_concat(Dia || ' ' || Temporada) FROM Finanzas)"
                " || (SELECT group_concat(Contratado) FROM Juvenil)"
                " || (SELECT group_concat(Contract || Gama) FROM Bike)"
                " || (SELECT group_concat(Transporte1 || Transporte2) FROM Transporte)"
                " || (SELECT group_concat(Seleccionado) FROM SponsorsMaterial)")
            .toText();
    };
    const QString before = stored();
    if (GetParam() == FrontEnd::hub) {
        // Each purchase is carried through to its last call as if the player had agreed, because
        // the refusal has to hold there too and not just on the button.
        desk.screen<Scout>().OpenScout();
        desk.screen<Scout>().FicharJuvenil(old);
        desk.screen<HubBikesScreen>().OpenMaterialSponsor();
        desk.screen<HubBikesScreen>().ShowConfirmarCambioSponsor(1);
        desk.screen<Transportes>().OpenContratarTransportes(1);
        desk.screen<Transportes>().ShowConfirmarCambioFlota(1);
    } else {
        auto& scouts = desk.screen<YouthScoutingScreen>();
        scouts.OpenScoutTween();
        scouts.BuyScoutedRider();
        EXPECT_EQ(scouts.lock(), "txtSeasonEndsBefore");
        desk.screen<BikesScreen>().OpenBikeImprove(1);
        desk.screen<BikesScreen>().SwitchImprovingAbilitie(0);
        desk.screen<BikesScreen>().ImproveBikeToken();
        desk.screen<FleetsScreen>().ImproveFleet(0);
        desk.screen<FleetsScreen>().ImproveFleetToken();
    }
    EXPECT_EQ(stored(), before);
}

/// Tokens make nobody better who is gone in the morning, unless he signs first.
TEST(BoostTest, IsOnlyForThoseWhoStay) {
    Evening evening(FrontEnd::hub);
    const int rider = evening.anyOf(evening.team);
    // Sets rider, youth and coaches together, so in one round they all leave and in the other they
    // all stay. Both trainees get something to train.
    const auto change = [&](int seasons, int youthAge) {
        evening.run(QString("UPDATE RiderContract SET Seasons = %2 WHERE RiderCode = %1;"
                            "UPDATE Rider SET Training = 1 WHERE RiderCode = %1;"
                            "UPDATE Juvenil SET Age = %3, Training = 1 WHERE Contratado = 1;"
                            "UPDATE Trainer SET Seasons = %2")
                        .arg(rider)
                        .arg(seasons)
                        .arg(youthAge));
        evening.come();
    };
    // Lets the staff be hired once, so there is a coach whose options can be read, and then stops
    // further hiring.
    evening.engine.preferences().set("AutoStaff", 1);
    evening.desk().refreshHome();
    evening.engine.preferences().set("AutoStaff", 0);
    addYouth(evening, 20, 1);
    for (const int seasons : {1, 2}) {
        // One season goes with age 22, which is too old tomorrow, and two seasons go with 21,
        // which is still young enough. The lock is expected in the first round only.
        change(seasons, 23 - seasons);
        Desk& desk = evening.desk();
        const QString lock = seasons == 1 ? "txtSeasonEndsBefore" : "";
        desk.screen<SquadScreen>().OpenSquad();
        desk.screen<Rider>().OpenRider(rider);
        EXPECT_EQ(desk.screen<Rider>().boosts()[0].lock, lock);
        auto& youths = desk.screen<Juveniles>();
        youths.OpenSubSquad();
        youths.OpenSubOther(0);
        EXPECT_EQ(youths.boosts()[0].lock, lock);
        desk.screen<Staff>().OpenStaff();
        // The options read next belong to the member on display, so this makes sure that it is the
        // coach.
        ASSERT_EQ(desk.screen<Staff>().member().kind, Staff::Coach);
        EXPECT_EQ(desk.screen<Staff>().options()[0].lock, lock);
    }
}

/// Half a salary would buy nothing, nor would an hour with the coach.
TEST_P(LastEveningTest, WhoLeavesAnywayIsNeitherReleasedNorTrained) {
    Evening evening(GetParam());
    const int rider = evening.anyOf(evening.team);
    // The round with one season has to come first, because the second one really lets him go.
    for (const int seasons : {1, 2}) {
        evening.run(
            QString("UPDATE RiderContract SET Seasons = %2 WHERE RiderCode = %1").arg(rider).arg(seasons));
        evening.come();
        Desk& desk = evening.desk();
        const bool isHub = GetParam() == FrontEnd::hub;
        // The card at headquarters is a RiderCardScreen too, so one reference serves the checks
        // for both front ends.
        RiderCardScreen& card = isHub ? desk.screen<Rider>() : desk.screen<RiderCardScreen>();
        card.OpenRider(rider);
        EXPECT_EQ(card.fireLock(), seasons == 1 ? "txtSeasonEndsBefore" : "");
        card.OpenFireRider();
        card.FireNow();
        EXPECT_EQ(evening.teamOf(rider) == evening.team, seasons == 1);
        if (isHub) continue;
        desk.screen<TrainingScreen>().OpenTraining();
        // Nineteen in both rounds, for different reasons: in the first he is still one of the
        // twenty but isn't offered for training, in the second he has been released.
        EXPECT_EQ(desk.screen<TrainingScreen>().riders()->rowCount(), 19);
    }
}

/// A youth moves up into a squad that is full until tomorrow. Whoever opens the game again on that evening
/// finds the same club, and nobody stays because he has waited in the reserve for a night.
TEST(ReserveTest, TakesNobodyWhenTheSeasonIsOver) {
    Evening evening(FrontEnd::hub);
    // Ten more make the squad full with 30. Five of them have their last season, so 25 stay, and
    // with the youth who moves up 26 are expected tomorrow.
    evening.run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN"
                        " (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT 10);"
                        "UPDATE Rider SET Average = 10 WHERE TeamCode = %1;"
                        "UPDATE RiderContract SET Seasons = 1 WHERE RiderCode IN"
                        " (SELECT RiderCode FROM Rider WHERE TeamCode = %1 LIMIT 5)")
                    .arg(evening.team));
    evening.come();
    promote(evening);
    const auto next = [&] {
        QList<int> codes;
        for (const RiderItem& rider : evening.desk().nextSeasonSquadList) codes.append(rider.RiderCode);
        std::ranges::sort(codes);
        return codes;
    };
    const QList<int> told = next();
    const int promised = evening.forecast();
    EXPECT_EQ(told.size(), 26);
    // Loads the same evening again with 31 in the team, one more than the squad holds. The list
    // and the forecast have to stay as they were told, so nobody may be sent to the reserve now.
    evening.come();
    EXPECT_EQ(next(), told);
    EXPECT_EQ(evening.forecast(), promised);
    evening.sleep();
    EXPECT_EQ(evening.codes(), told);
}

/// Its page needn't have been opened since.
TEST(ScoutingTest, CountsWithTheNightOnceItsTimeIsOver) {
    Evening evening(FrontEnd::manager);
    const int youth = addYouth(evening, 17, 3);
    evening.desk().sqLite->StartScouting(evening.desk().db(), 3, youth, 72);
    // Puts the start far back, so the scouting has long been due although no page has looked at
    // it. The night itself then has to raise what is known of him from 3 to 4.
    evening.run("UPDATE Scouting SET StartYear = 2020");
    evening.sleep();
    EXPECT_EQ(evening.value(QString("SELECT Contratado FROM Juvenil WHERE RiderCode = %1").arg(youth)), 4);
}

/// Three wait: the best and the weakest of them with one season left. Whoever isn't told that he comes next
/// season doesn't come, and who leaves is told.
TEST(ReserveTest, ComesAsThePagesHaveToldOrLeavesWithAMessage) {
    // The number of places that become free tomorrow, from none to one for each of the three who
    // wait.
    for (const int room : {0, 1, 2, 3}) {
        SCOPED_TRACE(room);
        Evening evening(FrontEnd::hub);
        // 20 + 13 makes 33 riders, three more than the squad holds.
        evening.run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN"
                            " (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT 13)")
                        .arg(evening.team));
        evening.run(QString("UPDATE Rider SET Status = 0, Average = 70 WHERE TeamCode = %1;"
                            "UPDATE RiderContract SET Seasons = 3, Salary = 73000 WHERE RiderCode IN"
                            " (SELECT RiderCode FROM Rider WHERE TeamCode = %1)")
                        .arg(evening.team));
        const QList<int> squad = evening.codes();
        ASSERT_EQ(squad.size(), 33);
        // The three weakest get averages of 60, 59 and 58, with one, three and one season left.
        // The others have 70, so it is known who has to wait, and the order among the three is
        // known as well.
        constexpr std::array seasons = {1, 3, 1};
        for (int i = 0; i < 3; ++i) {
            evening.run(QString("UPDATE Rider SET Average = %2, Surname = 'Waiting%3' WHERE RiderCode = %1;"
                                "UPDATE RiderContract SET Seasons = %4 WHERE RiderCode = %1")
                            .arg(squad[i])
                            .arg(60 - i)
                            .arg(i)
                            .arg(seasons[i]));
        }
        for (int i = 0; i < room; ++i) {
            // These riders are chosen from index 10 on, well clear of the three who wait, and each
            // contract that ends frees one place.
            evening.run(
                QString("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode = %1").arg(squad[10 + i]));
        }
        evening.come(0);  // in the evening nobody goes to the reserve any more
        ASSERT_EQ(evening.codes().size(), 30);

        Desk& desk = evening.desk();
        auto& end = desk.screen<SeasonEnd>();
        end.AskSeason();
        QStringList leaving;
        for (const RiderRow& rider : end.property("leaving").value<QList<RiderRow>>()) {
            // Keeps the last character of the surname, the number given above. The comparison
            // ignores case, so the test doesn't depend on how the page writes names.
            if (rider.surname.startsWith("WAITING", Qt::CaseInsensitive))
                leaving.append(rider.surname.right(1));
        }
        end.question()->close();
        QList<int> told;
        for (const RiderItem& rider : desk.nextSeasonSquadList) told.append(rider.RiderCode);
        std::ranges::sort(told);
        Connection connection(desk.db());
        // The size is also worked out from the tables, and this has to agree with the list that
        // the pages show.
        EXPECT_EQ(sizeOfNextSquad(connection, evening.team), told.size());
        const int promised = evening.forecast();
        const int before = evening.balance();
        evening.sleep();
        EXPECT_EQ(evening.codes(), told);
        EXPECT_EQ(told.size(), 30);
        EXPECT_EQ(evening.balance() - before, promised);

        // With no place, 0 and 2 leave as their contracts end, and 1 waits on with his three
        // seasons. With one place 0 gets it, and with two 1 follows, so 2 leaves both times. With
        // three places everybody comes.
        const QStringList gone = room == 0  ? QStringList{"0", "2"}
                                 : room < 3 ? QStringList{"2"}
                                            : QStringList();
        EXPECT_EQ(leaving, gone);
        const QString news = Connection(evening.desk().db())
                                 .value(
                                     "SELECT valor2 FROM Mensajes"
                                     " WHERE TitleStringCode = 'msgTMovimientosCiclistas'")
                                 .toText();
        for (int i = 0; i < 3; ++i) {
            const QString digit = QString::number(i);
            EXPECT_EQ(news.contains("Waiting" + digit), gone.contains(digit)) << i;
            const int waits = evening.value(
                "SELECT count(*) FROM Rider WHERE TeamCode = 0 AND Surname = 'Waiting" + digit + "'");
            // Only rider 1 has seasons left to wait through, and he needs to while fewer than two
            // places are free.
            EXPECT_EQ(waits, i == 1 && room < 2) << i;
        }
        EXPECT_EQ(evening.log.errors(), QStringList());
    }
}

/// With two seasons left he waits through one, unpaid, and leaves after the next if nobody has made room.
TEST(ReserveTest, HoldsNobodyBeyondHisContract) {
    for (const bool hasRoom : {false, true}) {
        SCOPED_TRACE(hasRoom);
        Evening evening(FrontEnd::hub);
        // 20 + 11 makes 31, one too many. Everyone is equally good and has a long contract, so no
        // place becomes free unless the test makes one.
        evening.run(QString("UPDATE Rider SET TeamCode = %1 WHERE RiderCode IN"
                            " (SELECT RiderCode FROM Rider WHERE TeamCode = 1000 LIMIT 11);"
                            "UPDATE Rider SET Status = 0, Average = 70, Age = 25 WHERE TeamCode = %1;"
                            "UPDATE RiderContract SET Seasons = 5, Salary = 73000 WHERE RiderCode IN"
                            " (SELECT RiderCode FROM Rider WHERE TeamCode = %1)")
                        .arg(evening.team));
        const int waiting = evening.codes().first();
        // By far the weakest, so it is he who goes to the reserve, with a contract for just the
        // two seasons that the loop plays.
        evening.run(QString("UPDATE Rider SET Average = 10 WHERE RiderCode = %1;"
                            "UPDATE RiderContract SET Seasons = 2 WHERE RiderCode = %1")
                        .arg(waiting));
        for (const int season : {1, 2}) {
            // He goes to the reserve in the morning, since in the evening nobody does so any more.
            // The second call then goes on to the season's last evening.
            evening.come(0);
            evening.come();
            EXPECT_EQ(evening.teamOf(waiting), TeamCodes::none);
            // A salary of 73000 costs 1000 a day, and thirty riders are paid. If the one who waits
            // were paid as well, the amount would be -31000.
            EXPECT_EQ(evening.desk().account(Account::riderWages).Dia, -30 * 1000);
            if (season == 2 && hasRoom) {
                // Ends another rider's contract in the second season. The one who waits isn't
                // among these codes, as his team is now TeamCodes::none.
                evening.run(QString("UPDATE RiderContract SET Seasons = 1 WHERE RiderCode = %1")
                                .arg(evening.codes().first()));
                evening.come();
            }
            const int promised = evening.forecast();
            const int before = evening.balance();
            evening.sleep();
            EXPECT_EQ(evening.balance() - before, promised);
        }
        EXPECT_EQ(evening.desk().season(), 3);
        // With a place he is in the team, without one he has left. In neither case may he still be
        // in the reserve, which the next check adds.
        EXPECT_EQ(evening.teamOf(waiting) == evening.team, hasRoom);
        EXPECT_NE(evening.teamOf(waiting), TeamCodes::none);
        EXPECT_EQ(evening.value("SELECT count(*) FROM RiderFutureContract WHERE StartSeason = 1"), 0);
        EXPECT_EQ(evening.log.errors(), QStringList());
    }
}

// Runs each of these tests once for the desk and once for headquarters, and names the front end in
// the test's name so that a failure shows where it happened.
INSTANTIATE_TEST_SUITE_P(Both, LastEveningTest, testing::Values(FrontEnd::manager, FrontEnd::hub),
                         [](const auto& frontEnd) {
                             return frontEnd.param == FrontEnd::hub ? "Headquarters" : "Desk";
                         });

}  // namespace
