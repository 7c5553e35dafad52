/*
 * Checks how the hub moves through a day and a season: which step comes next, what a press does,
 * and what is stored on the way. The fixture puts the club and three other teams into one race,
 * walks through the pages before the start and keeps the pre-race scene in `way`. Many tests call
 * enter(), then hub.goTo() with a day and a phase, then press(), and compare next(), storedPhase()
 * and the rows of RaceStageResults. The tables are changed before goTo(), so that the hub finds
 * the race when it comes to that day.
 */
#include "full_disk.h"
#include "hand_over.h"
#include "home_control.h"
#include "home_screen.h"
#include "hub_case.h"
#include "line_up_screen.h"
#include "mega_simulator.h"
#include "on_screen_debug.h"
#include "paso_dia.h"
#include "pre_race.h"
#include "preferences.h"
#include "race_bikes_screen.h"
#include "race_classification_screen.h"
#include "race_staff_screen.h"
#include "ridden_stage.h"
#include "stage_bonus_screen.h"
#include "stage_strategy_screen.h"

namespace {

class HubDaysTest : public HubCase {
protected:
    // The builder runs when the engine loads the scene, so `way` stays null until the hub has
    // really left for the race. Tests rely on that to tell whether the club set off.
    HubDaysTest() {
        engine.defineScene(preRaceScene, [this](Engine& game) { way = buildPreRaceScene(game); });
    }
    PasoDia& days() { return hub->screen<PasoDia>(); }
    int next() { return days().property("next").toInt(); }
    // Takes the next step and then lets engine time pass, because a step may go on over several
    // frames or change the scene.
    void press() {
        days().siguienteEstado();
        engine.advance(2);
    }
    /// The club has what a race asks for, and a place in this one, which is the only one of its day.
    void enter(int race) {
        run("UPDATE SponsorsMaterial SET Seleccionado = 2 WHERE CodigoSponsorMaterial = 1;"
            "UPDATE Bike SET Contract = 1; UPDATE Fleet SET Contract = 1;"
            "UPDATE Transporte SET Transporte1 = 1, Transporte2 = 1;"
            "UPDATE Transporte SET MejorasRealizadas1 = 1, MejorasRealizadas2 = 1 WHERE NumeroMejora = 0");
        // The own club comes first, then the lowest codes that aren't its own: 9, 1, 2, 3 for a
        // club with code 9, and 1, 2, 3, 4 for code 1.
        QList<int> teams = {hub->UserData.TeamCode};
        for (int team = 1; teams.size() < 4; ++team) {
            if (!teams.contains(team)) teams.append(team);
        }
        for (const int team : teams) {
            hub->sqLite->PreRegisterInRace(hub->db(), team, 1, 1, race);
            // The club gets a place but no line-up, since its riders are chosen on the pages of
            // the pre-race scene.
            if (team == hub->UserData.TeamCode) continue;
            RaceEntry entry{.teamCode = team, .season = 1, .raceCode = race};
            // The others start with their first eight riders, or fewer if GetRiderData returns
            // fewer.
            for (const RiderItem& rider : hub->sqLite->GetRiderData(hub->db(), team, true).mid(0, 8)) {
                entry.riders.append(rider.RiderCode);
            }
            hub->sqLite->RegisterInRace(hub->db(), entry);
        }
    }
    /// From the first page to the start, choosing what has to be chosen.
    void chooseAll() {
        auto& entry = way->screen<RaceEntryScreen>();
        // Next() stays on a page that still lacks a choice. An unchanged window therefore means
        // that choose() has to fill the page, and choose() goes on by itself. The limit of six
        // rounds ends the loop if a page can't be left, and the assertion below then reports it.
        for (int page = 0; page < 6 && way->currentWindow != RaceEntryScreen::bonusWindow; ++page) {
            const int window = way->currentWindow;
            entry.Next();
            if (way->currentWindow == window) choose(window);
        }
        ASSERT_EQ(way->currentWindow, RaceEntryScreen::bonusWindow);
    }
    void choose(int window) {
        if (window == RaceEntryScreen::riderWindow) way->screen<LineUpScreen>().Suggest();
        if (window == RaceEntryScreen::staffWindow) way->screen<RaceStaffScreen>().SelectFleet(1);
        if (window == RaceEntryScreen::bikeWindow) way->screen<RaceBikesScreen>().ChangeBike(1);
        auto& strategy = way->screen<StageStrategyScreen>();
        // The window is part of the loop's condition, so on the other pages no row is visited.
        // SelectRole() isn't told a row: it is OpenRolePopUp() that says whose role is meant, so
        // the two calls belong together.
        for (int row = 0; window == RaceEntryScreen::strategyWindow && row < strategy.riders()->rowCount();
             ++row) {
            strategy.OpenRolePopUp(row);
            // Rows 0 and 1 get the roles 1 and 2, and the rows from 2 on share role 3.
            strategy.SelectRole(row < 2 ? row + 1 : 3);
        }
        way->screen<RaceEntryScreen>().Next();
    }

    PreRace* way = nullptr;
};

TEST_F(HubDaysTest, ANewCareerBeginsWithAMomentWithoutARace) {
    EXPECT_EQ(hub->day, (std::array{1, 1, 1}));
    EXPECT_EQ(next(), HomeScreen::Nothing);
    press();
    EXPECT_EQ(next(), HomeScreen::NextDay);
    // In these tests phase 6 is what is stored when nothing but the change of day is left.
    EXPECT_EQ(storedPhase(), 6);
}

TEST_F(HubDaysTest, ADayThatCannotBeStoredWaitsForTheNextTry) {
    {
        // The disk is full for as long as this object lives. The inner block ends that before the
        // second press, which then has to succeed from the same state.
        const FullDisk disk;
        press();
        EXPECT_TRUE(hub->failurePanel()->isOpen());
        EXPECT_EQ(next(), HomeScreen::Nothing);
    }
    press();
    EXPECT_EQ(next(), HomeScreen::NextDay);
}

constexpr int race = 14;  // category 1, five stages from day 12 on

TEST_F(HubDaysTest, TheClubsRaceLeadsOverTheWayToTheStartAndBack) {
    enter(race);
    hub.goTo(12, 0);
    // With the club's own race ahead, the next step is neither a new day nor a simulation of
    // others.
    ASSERT_EQ(next(), HomeScreen::NextRace);
    EXPECT_EQ(storedPhase(), 4) << "there is no other race before it";
    press();
    // Stops here if the scene wasn't built, because chooseAll() dereferences `way`.
    ASSERT_TRUE(way);
    chooseAll();
    way->screen<StageBonusScreen>().StartSimulation();
    engine.advance(1);
    // A ridden stage is one row, however many teams took part: four of them were entered here.
    EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults").toInt(), 1);
    // Leaving the simulation leads back to the hub, which needs some time to load and to settle
    // before it is asked for the next step.
    way->megaSIM->Leave();
    engine.advance(3);
    EXPECT_EQ(next(), HomeScreen::NextDay);
    EXPECT_EQ(storedPhase(), 6);
    EXPECT_EQ(log.errors(), QStringList());
}

TEST_F(HubDaysTest, DevelopersReadWhereTheDayStands) {
    auto* debug =
        engine.create<OnScreenDebug>([this](OnScreenDebug& made) { made.manager = hub.operator->(); });
    // Captures `debug` by reference, so it reads the new object once the pointer is replaced
    // below. The short advance lets the lines be written anew before they are read.
    const auto read = [&] {
        engine.advance(0.1);
        return debug->lines();
    };
    EXPECT_EQ(read(), QStringList({"DB: " + hub->db(), "DAY: 1 STATUS: 1", "Proximo estado: 0-0 "}));
    press();
    EXPECT_EQ(read()[2], "Proximo estado: Pasar el dia ");
    enter(race);
    hub.goTo(12, 0);
    // Puts stage 1 of the race into the engine's hands without going through the pages, so that
    // the display has a race element to name.
    handOverStage(engine, race, 1);
    // The display is created once more after the handover, and the following read uses this one.
    debug = engine.create<OnScreenDebug>([this](OnScreenDebug& made) { made.manager = hub.operator->(); });
    EXPECT_EQ(read()[2], "Proximo estado: 14-1 RACE element race: 14, stage: 1");
}

TEST_F(HubDaysTest, ThePlayerChoosesEverythingHimself) {
    enter(race);
    hub.goTo(12, 0);
    press();
    auto& entry = way->screen<RaceEntryScreen>();
    for (const int window : {RaceEntryScreen::riderWindow, RaceEntryScreen::staffWindow,
                             RaceEntryScreen::bikeWindow, RaceEntryScreen::strategyWindow}) {
        // The first Next() arrives at the page, and the second has to be refused because nothing
        // was chosen there.
        entry.Next();
        ASSERT_EQ(way->currentWindow, window);
        entry.Next();
        ASSERT_EQ(way->currentWindow, window) << "nothing is chosen yet";
        if (window != RaceEntryScreen::strategyWindow) {
            // choose() also turns to the following page. Back() undoes that, so the next round's
            // first Next() arrives there in the ordinary way: from the riders to the staff, back
            // to the riders, and to the staff again.
            choose(window);
            way->Back();
        }
    }
}

TEST_F(HubDaysTest, StaffAreWorthWhatTheirSpecialitiesAddAtTheRace) {
    enter(race);
    // One string fills four columns: Name, Media, Spec and SpecAbility. The mechanic with the
    // highest Media, 75, isn't the one with the greatest effect, so a choice by Media alone would
    // fail this test.
    for (const char* mechanic : {"'Bikes', 60, 2, 3", "'Workshop', 75, 1, 6", "'Nothing', 70, 0, 0"}) {
        run(QString("INSERT INTO Mechanic (Name, Media, Spec, SpecAbility, Surname, Age, Country, Status,"
                    " StatusType, StatusDays, Seasons, Salary, Jugador)"
                    " VALUES (%1, '', 40, 7, 0, 0, 0, 2, 9000, 1)")
                .arg(mechanic));
    }
    hub.goTo(12, 0);
    press();
    auto& staff = way->screen<RaceStaffScreen>();
    const QList<TravellingStaff> mechanics = staff.mechanics();
    ASSERT_EQ(mechanics.size(), 3);
    // The list keeps the order in which the three were inserted, which is why they can be checked
    // by index.
    EXPECT_EQ(mechanics[0].effect, "+2.0%");
    EXPECT_EQ(mechanics[1].effect, "+1.3%") << "as the race counts it";
    EXPECT_EQ(mechanics[2].skill, 0);
    staff.Suggest();
    // The suggestion goes by the effect at the race: 2.0% with a Media of 60 beats 1.3% with 75.
    EXPECT_EQ(staff.mechanicToRace(), mechanics[0].code);
}

TEST_F(HubDaysTest, AClubThatLacksSomethingCanLeaveTheRaceToTheOthers) {
    enter(race);
    // Takes away one thing of each kind: the bikes' maker, the vehicles' readiness, and the riders
    // except five, which is one fewer than the six needed.
    run("UPDATE SponsorsMaterial SET Seleccionado = 0; UPDATE Fleet SET Status = 1;"
        "UPDATE Rider SET Status = 3 WHERE TeamCode = " +
        QString::number(hub->UserData.TeamCode) +
        " AND RiderCode NOT IN (SELECT RiderCode FROM Rider"
        " WHERE TeamCode = " +
        QString::number(hub->UserData.TeamCode) + " LIMIT 5)");
    hub.goTo(12, 0);
    press();
    // The press opened a panel in the hub instead of the pre-race scene.
    EXPECT_FALSE(way);
    ASSERT_TRUE(days().raceBlockPanel()->isOpen());
    // Both fleets still count as hired, although their Status was changed above.
    EXPECT_EQ(days().property("hiredFleets").toInt(), 2);
    EXPECT_EQ(days().property("freeRiders").toInt(), 5);
    EXPECT_EQ(days().property("ridersNeeded").toInt(), 6);
    EXPECT_TRUE(days().property("lacksBikes").toBool());
    days().Renunciar();
    engine.advance(1);
    // After giving up, the stage is simulated within the hub, so it is the hub's own simulation
    // that is left here, not the one of `way`.
    hub->megaSIM->Leave();
    engine.advance(1);
    EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults").toInt(), 1);
    EXPECT_EQ(next(), HomeScreen::NextDay);
    // Day 13 has the second of the race's five stages. Giving up on day 12 holds for the rest of
    // the race, so the club doesn't ride here either.
    hub.goTo(13, 0);
    EXPECT_FALSE(days().property("ridesToday").toBool());
}

/// The club rides the second race of the day; one press is enough for those before and after it.
TEST_F(HubDaysTest, AllRacesOfTheOthersAreSimulatedWithOnePress) {
    enter(race);
    // The own race moves to category 2, between the two races of categories 1 and 3 that are set
    // up next.
    run("UPDATE Races SET Category = 2 WHERE RaceCode = 14");
    for (const int category : {1, 3}) {
        const int other =
            value(QString("SELECT min(RaceCode) FROM Races WHERE Category = %1 AND Stages = 1").arg(category))
                .toInt();
        run(QString("UPDATE Races SET StartDate = 12, EndDate = 12 WHERE RaceCode = %1").arg(other));
        // Four teams for each race, without overlap: 24 to 27 for category 1, and 32 to 35 for
        // category 3.
        for (int team = 20 + 4 * category; team < 24 + 4 * category; ++team) {
            hub->sqLite->PreRegisterInRace(hub->db(), team, category, 1, other);
        }
    }
    hub.goTo(12, 0);
    ASSERT_EQ(days().otherRaces(), 2);
    days().SimularCarrerasNoDisputadas();
    engine.advance(1);
    EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults").toInt(), 2);
    hub->megaSIM->Leave();
    engine.advance(2);
    // Both other races are done, yet the day stands at stage 1 of race 14.
    EXPECT_EQ(days().ProximoEstado(), "14-1") << "the club's own race waits";
    EXPECT_EQ(days().otherRaces(), 0);
    // A second call finds nothing to simulate, and the count at the end would show it if it did.
    days().SimularCarrerasNoDisputadas();
    hub->sqLite->EndRacePhase(1, 2);
    // Coming back to the day in phase 4 must not ride the finished races again: there are still
    // two rows.
    hub.goTo(12, 4);
    EXPECT_EQ(next(), HomeScreen::NextDay);
    EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults").toInt(), 2);
}

/// The club rides in the afternoon, the others' race ends later.
TEST_F(HubDaysTest, TheHomePageTellsOfTheClubsOwnRaceAndLeadsThereAndBack) {
    const int later = value("SELECT min(RaceCode) FROM Races WHERE Category = 1 AND Stages = 1").toInt();
    run(QString("UPDATE Races SET Category = 2 WHERE RaceCode = %1;"
                "UPDATE Races SET StartDate = 12, EndDate = 12 WHERE RaceCode = %2")
            .arg(race)
            .arg(later));
    const int own = hub->UserData.TeamCode;
    // Any team but the club's will do, so 2 stands in when the club itself is number 1.
    const int other = own == 1 ? 2 : 1;
    for (const auto& [code, team] : {std::pair{race, own}, {later, other}}) {
        hub->sqLite->PreRegisterInRace(hub->db(), team, 1, 1, code);
        const RiderItem winner = hub->sqLite->GetRiderData(hub->db(), team, true)[0];
        hub->sqLite->InsertStageResults(hub->db(), code, 1, 1,
                                        QString("%1-%2-3600-0-0").arg(winner.RiderCode).arg(team));
    }
    // With one country for every rider, the check below doesn't depend on who happens to be the
    // winner.
    run("UPDATE Rider SET Country = 44");
    hub.goTo(12, 6);
    auto& home = hub->screen<HomeControl>();
    EXPECT_EQ(home.raceName(), hub->sqLite->GetRace(hub->db(), race).Name);
    // The cast is unchecked, so the type has to be the one that raceStandings() really returns.
    const auto& lines = static_cast<Rows<HomeStanding>*>(home.raceStandings())->list();
    ASSERT_EQ(lines.size(), 1);
    EXPECT_TRUE(lines[0].isOwn);
    EXPECT_EQ(lines[0].country, 44);

    home.OpenRace();
    EXPECT_TRUE(hub->shows(hub->screen<RaceClassificationScreen>()));
    hub->Back();
    EXPECT_EQ(hub->currentWindow, 0);
}

/// The game can end at any moment of a stage.
TEST_F(HubDaysTest, AnInterruptedStageIsRiddenOnce) {
    enter(race);
    // Phase 5 with no stored result is a stage that was begun and not finished, so the hub rides
    // it without being pressed.
    hub.goTo(12, 5);
    engine.advance(1);
    EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults").toInt(), 1);
    EXPECT_EQ(storedPhase(), 6);
    EXPECT_TRUE(hub->megaSIM->wasCutOff());
    hub->megaSIM->Leave();
    // The result is stored by now. Phase 4 passes on quietly, while phase 5 shows the stored
    // result once more, no longer as a stage that was cut off. Neither adds a row.
    for (const int phase : {4, 5}) {
        hub.goTo(12, phase);
        engine.advance(1);
        EXPECT_EQ(hub->megaSIM->panel()->isOpen(), phase == 5) << "the player may not have seen the result";
        EXPECT_FALSE(phase == 5 && hub->megaSIM->wasCutOff());
        hub->megaSIM->Leave();
        EXPECT_EQ(next(), HomeScreen::NextDay);
        EXPECT_EQ(storedPhase(), 6);
        EXPECT_EQ(value("SELECT count(*) FROM RaceStageResults").toInt(), 1);
    }
}

TEST_F(HubDaysTest, AClubThatIsLongInTheRedStays) {
    hub.goTo(20, 6);
    // The limit is ten days: with a balance of -1, day 10 still passes and day 11 is held. A
    // balance of 0 passes even with a count of 11, so both conditions are needed.
    for (const auto& [balance, days, isHeld] : {std::tuple{-1, 10, false}, {-1, 11, true}, {0, 11, false}}) {
        // In row 16, Temporada is the balance and Semana the number of days in the red.
        run(QString("UPDATE Finanzas SET Temporada = %1, Semana = %2 WHERE Indice = 16")
                .arg(balance)
                .arg(days));
        hub.goTo(20, 6);
        // Inside the loop `days` is the number from the tuple and hides the method, hence
        // `this->`.
        this->days().NextDay();
        EXPECT_EQ(this->days().negativeBlockPanel()->isOpen(), isHeld)
            << balance << " for " << days << " days";
    }
    // The same rule guards the change of season: the panel opens and the season stays 1.
    run("UPDATE Finanzas SET Temporada = -1, Semana = 11 WHERE Indice = 16");
    hub.goTo(72, 6);
    days().SeasonChange();
    engine.advance(2);
    EXPECT_TRUE(days().negativeBlockPanel()->isOpen());
    EXPECT_EQ(hub->season(), 1);
}

TEST_F(HubDaysTest, AStepThatFailsIsLeftOutAndReported) {
    hub.goTo(10, 6);
    // Renaming the table makes one step of the change of day fail, while the others still find
    // theirs.
    run("DELETE FROM Races WHERE StartDate = 12; ALTER TABLE SponsorsMaterial RENAME TO Lost");
    days().NextDay();
    engine.advance(4);
    // The day has changed in spite of the failed step.
    EXPECT_EQ(hub->day[0], 11);
    EXPECT_TRUE(engine.preferences()
                    .text("ErrorLog1")
                    .contains("\n Day:10-6 ActualizarInvest: no such table: SponsorsMaterial"));
    // Zero says that no step is left open. The default of -1 keeps a value that was not stored
    // from passing for it.
    EXPECT_EQ(engine.preferences().integer("LastAct1", -1), 0);
}

TEST_F(HubDaysTest, TheSeasonChangesAndCanBeRepeatedInPart) {
    hub.goTo(72, 6);
    ASSERT_EQ(next(), HomeScreen::NextSeason);
    days().SeasonChange();
    engine.advance(4);
    EXPECT_EQ(hub->day[0], 1);
    EXPECT_EQ(hub->season(), 2);
    // Ages and levels tell which steps run again: the sum of ages must stay, while the levels, all
    // set to 1 here, must be worked out anew.
    const int ages = value("SELECT sum(Age) FROM Rider").toInt();
    run("UPDATE Team SET Level = 1");
    // Recovery starts at step 5, after the one that makes riders older. Otherwise they would age
    // twice in one season.
    days().RemoteRecoverActualizacionesTemporada(5);
    engine.advance(2);
    EXPECT_EQ(hub->season(), 2);
    EXPECT_EQ(value("SELECT sum(Age) FROM Rider").toInt(), ages);
    EXPECT_GT(value("SELECT min(Level) FROM Team WHERE TeamCode <= 40").toInt(), 1);
    EXPECT_EQ(log.errors(), QStringList());
}

}  // namespace
