/*
 * Drives the home screen of a running career and checks what it offers the player: the standings,
 * the notices about open decisions, the next step and the panels that stop it. The tests write
 * their situation into the career's database with SQL, let go fill the home for a day and a phase,
 * and read properties back through home(). Rows changed after that are not noticed by themselves,
 * so a reload, a refresh or another go has to come before the checks. In the phases used here 2
 * and 4 wait for a stage, while 3 and 5 mean that one is being ridden.
 */
#include "calificar_juego.h"
#include "career_case.h"
#include "day_phase.h"
#include "full_disk.h"
#include "home_screen.h"
#include "interface_language.h"
#include "mega_simulator.h"
#include "merch_screen.h"
#include "phone_screen.h"
#include "preferences.h"
#include "sponsor_offers_screen.h"
#include "squad_screen.h"
#include "training_screen.h"
#include "transfer_market_screen.h"

namespace {

class HomeTest : public CareerCase {
protected:
    HomeScreen& home() { return career->screen<HomeScreen>(); }
};

TEST_F(HomeTest, StandingsShowTheBestTeamsAndTheOwnNeighbours) {
    // Eight rows are shown: places 1 to 5, then three that begin with first. Own place 1 gives 6,
    // 7, 8, place 20 gives 19, 20, 21, and place 40 gives 38, 39, 40, so the table never runs past
    // its last team.
    for (const auto& [place, first] :
         {std::array{1, 6}, {8, 6}, {9, 9}, {10, 9}, {20, 19}, {39, 38}, {40, 38}}) {
        // Team 1 gets 400 points and team 40 gets 10, so without the next statement the rank is
        // the team code.
        run("UPDATE Team SET Points = 10 * (41 - TeamCode)");
        // Puts the own team on the wanted place whatever its code is. For place 20 the others have
        // 210 at code 20 and 220 at code 19. An own code above 20 gets 215 and ranks behind 19
        // teams. A code up to 20 leaves a gap above, so it gets 205, again behind 19.
        run(QString("UPDATE Team SET Points = 10 * (41 - %1) + (CASE WHEN TeamCode > %1 THEN 5 ELSE -5 END)"
                    " WHERE Player = 1")
                .arg(place));
        home().LoadHomeClas();
        const QAbstractListModel& rows = *home().standings();
        QList<int> places;
        QList<int> own;
        for (int i = 0; i < rows.rowCount(); ++i) {
            // The role UserRole carries the place and UserRole + 4 the mark of the own team. Both
            // are read by number, so a change in the order of the model's roles breaks this test.
            const int shown = rows.data(rows.index(i), Qt::UserRole).toInt();
            places.append(shown);
            if (rows.data(rows.index(i), Qt::UserRole + 4).toBool()) own.append(shown);
        }
        EXPECT_EQ(places, (QList{1, 2, 3, 4, 5, first, first + 1, first + 2})) << "own place " << place;
        // The own team is marked exactly once, also when it is among the first five.
        EXPECT_EQ(own, QList{place});
    }
}

TEST_F(HomeTest, TheRankingIsWholeHoweverMuchThereIsToDecide) {
    go(1, 6);
    // Five notices are the precondition: they compete with the ranking for the height of the
    // window, and with fewer the test would prove little.
    ASSERT_GE(home().property("decisions").value<QList<HomeNotice>>().size(), 5);
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.manager());
    window.show();
    ASSERT_TRUE(isShown(window));
    Finger finger(window);
    const QList<QQuickItem*> rows = finger.shown("HomeStandingRow");
    const QRectF card = Finger::place(finger.shown("StandingsCard").value(0));
    // Has to be an ASSERT, since the loop below indexes the first five rows.
    ASSERT_EQ(rows.size(), 8);
    // Only the five leading places are fixed. The last three depend on where the own team stands.
    for (int place = 1; place <= 5; ++place) EXPECT_EQ(rows[place - 1]->property("place"), place);
    for (const QQuickItem* row : rows) EXPECT_TRUE(card.contains(Finger::place(row)));
}

/// The night would end it.
TEST_F(HomeTest, TellsWhichTrainingWaits) {
    QDateTime now{{2026, 5, 4}, {12, 0}};
    // The clock reads now by reference, so adding seconds to the variable is all it takes to let
    // time pass.
    engine.setDeviceTime([&] { return now; });
    auto& training = career->screen<TrainingScreen>();
    training.OpenTraining();
    training.SwitchRiderToTrain(0);
    training.TrainRider();
    training.CloseTraining();
    EXPECT_EQ(home().training()->text(), "2:30");
    EXPECT_FALSE(home().property("isTrainingOver").toBool());
    // The text showed 150 seconds left, so 151 lies just past the end.
    now = now.addSecs(151);
    // Lets the engine run, so that the home can notice the new time before it is read.
    engine.advance(1);
    EXPECT_EQ(home().training()->text(), "");
    EXPECT_TRUE(home().property("isTrainingOver").toBool());
    training.OpenTraining();
    training.CollectTrain();
    training.CloseTraining();
    // A finished training is reported until it has been collected, and not merely until the room
    // was visited.
    EXPECT_FALSE(home().property("isTrainingOver").toBool());
}

TEST_F(HomeTest, WarnsOfDebtsUntilTheyArePaid) {
    // Zero is the limit: -1 is a debt and 0 is none. The debt comes first, so the second pass also
    // proves that the warning goes away.
    for (const int balance : {-1, 0}) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 16").arg(balance));
        go(20, 6);
        const auto decisions = home().property("decisions").value<QList<HomeNotice>>();
        EXPECT_EQ(decisions[0].text == "msgTDiasNegativo", balance < 0);
        EXPECT_EQ(career->property("isInDebt").toBool(), balance < 0);
        // A notice carries the name of a method as text. screenWith finds the screen that has it,
        // and the call is made by name, so a renamed method fails only at run time.
        if (balance < 0)
            QMetaObject::invokeMethod(career->screenWith(decisions[0].opens), decisions[0].opens.toLatin1());
        EXPECT_EQ(career->currentWindow != 0, balance < 0) << "it leads out of them";
    }
}

TEST_F(HomeTest, AClubThatCannotRaceLooksForRidersFirst) {
    run("UPDATE Finanzas SET Temporada = -1 WHERE Indice = 16");
    // The order matters: each pass only takes riders away. Five are enough to race and leave the
    // debt as the first notice; four push it down.
    for (const int riders : {5, 4}) {
        // Keeps as many riders as the limit says and moves the rest to team 1000, where the market
        // finds them as riders without a team.
        run(QString("UPDATE Rider SET TeamCode = 1000 WHERE TeamCode = %1 AND RiderCode NOT IN"
                    " (SELECT RiderCode FROM Rider WHERE TeamCode = %1 LIMIT %2)")
                .arg(career->UserData.TeamCode)
                .arg(riders));
        go(20, 6);
        ASSERT_EQ(career->squadList.size(), riders);
        const auto first = home().property("decisions").value<QList<HomeNotice>>()[0];
        EXPECT_EQ(first.text, riders < 5 ? "txtSignMoreRiders" : "msgTDiasNegativo");
        // The count tells how many there are of how many are needed, here four of five.
        EXPECT_EQ(first.count == "4/5", riders < 5);
        if (riders == 5) continue;
        QMetaObject::invokeMethod(career->screenWith(first.opens), first.opens.toLatin1());
        const auto& market = career->screen<TransferMarketScreen>();
        EXPECT_EQ(market.status(), MarketContract::WithoutTeam) << "they can join at once";
        EXPECT_GT(market.found(), 0);
    }
}

/// Sponsors pay by the club's level, which is counted when a season begins.
TEST_F(HomeTest, AClubThatBeginsWithoutRidersGetsItsLevelWithThem) {
    const QString team = QString::number(career->UserData.TeamCode);
    // The club starts with no riders and level 0, but with one sponsor already under contract.
    // That sponsor has to get its level later, too.
    run("UPDATE Rider SET TeamCode = 1000 WHERE TeamCode = " + team +
        "; UPDATE Team SET Level = 0 WHERE Player = 1;"
        "UPDATE Sponsors SET Seleccionado = 1, ApareceComoPatrocinador = 1, DiaFinContrato = 20"
        " WHERE SponsorCode = (SELECT min(SponsorCode) FROM Sponsors)");
    go(20, 6);
    auto& offers = career->screen<SponsorOffersScreen>();
    offers.OpenContractSponsor(4);
    EXPECT_TRUE(offers.offers().isEmpty()) << "they would pay nothing";
    // Sorting by team code takes the club's own riders before those of team 1000, as its code is
    // the lower one. So sign(9, 66) keeps the rider of the first call, adds eight, and gives all
    // nine the average 66.
    const auto sign = [&](int riders, int average) {
        run(QString("UPDATE Rider SET TeamCode = %1, Average = %2 WHERE RiderCode IN"
                    " (SELECT RiderCode FROM Rider WHERE TeamCode IN (%1, 1000) ORDER BY TeamCode LIMIT %3)")
                .arg(team)
                .arg(average)
                .arg(riders));
        career->screen<SquadScreen>().RefreshSquad();  // as after a signature
    };
    const int weakest = value("SELECT min(Level) FROM Team WHERE TeamCode < 1000 AND Player = 0").toInt();
    // A single rider 30 above the weakest rival's level may lift the club only 5 above it.
    sign(1, weakest + 30);
    EXPECT_EQ(career->clubItem.Level, weakest + 5) << "one star makes no great team";
    // Sets both levels back to 0, so that the second signing starts where the first did and its
    // result does not lean on it.
    run("UPDATE Sponsors SET Nivel = 0; UPDATE Team SET Level = 0 WHERE Player = 1");
    sign(9, 66);
    EXPECT_EQ(career->clubItem.Level, 66);
    EXPECT_EQ(value("SELECT Nivel FROM Sponsors WHERE Seleccionado = 1").toInt(), 66) << "signed without one";
    // The offers were read while the club had no level, so they have to be loaded again.
    offers.showAgain();
    EXPECT_EQ(offers.offers().size(), 3);
}

TEST_F(HomeTest, NextStepFollowsTheDayAndItsRaces) {
    enterTeams("RaceCode IN (1, 3)");
    // Race and stage are 0 when no stage is waiting. Day 7 appears twice: in phase 4 its stage is
    // still to come, in phase 6 only the next day is left.
    const struct {
        int day, phase, next, race, stage;
    } cases[] = {
        {2, 6, HomeScreen::NextDay, 0, 0},     {3, 2, HomeScreen::NextRace, 3, 1},
        {7, 4, HomeScreen::NextRace, 1, 5},    {7, 6, HomeScreen::NextDay, 0, 0},
        {72, 6, HomeScreen::NextSeason, 0, 0},
    };
    for (const auto& [day, phase, next, race, stage] : cases) {
        go(day, phase);
        EXPECT_EQ(home().property("next").toInt(), next) << "day " << day << ", phase " << phase;
        EXPECT_EQ(career->nextRace, race);
        EXPECT_EQ(career->nextStage, stage);
    }
    // The last case ended on day 72 without a race, so the career goes back to a day with a stage
    // before its type and name are read.
    go(3, 2);
    EXPECT_EQ(career->nextStageType, 4);
    EXPECT_EQ(home().stage()->name(), "Vuelta de los Cóndores (HC)");
}

TEST_F(HomeTest, ADayThatCannotBeStoredWaitsForTheNextTry) {
    career->sqLite->BackToDay(career->UserData.gameID, 10, 0);  // nobody has entered a race
    {
        // The disk is full only inside this block. Once the object is gone, storing works again,
        // and the retry below can succeed.
        const FullDisk disk;
        career->ReloadManager();
        engine.advance(1);
        EXPECT_TRUE(career->failurePanel()->isOpen());
        // No step is offered while the day is not stored; otherwise play would go on from a state
        // that the database does not have.
        EXPECT_EQ(home().property("next").toInt(), HomeScreen::Nothing);
    }
    // The same button that plays on also tries again. The stored phase was 0, so anything above it
    // shows that the write came through.
    home().PlayNext();
    engine.advance(1);
    EXPECT_GT(storedPhase(), 0);
}

/// A race counts the occasions; its end belongs to the result.
TEST_F(HomeTest, WhetherThePlayerLikesTheGameIsAskedAtHome) {
    engine.preferences().set("StorePage", QString("https://store.example/dossard"));
    engine.create<CalificarJuego>()->HayQuePreguntar();
    go(30, 6);
    // The prompt is a pointer that may be empty, so the test has to stop here before its panel is
    // asked.
    ASSERT_TRUE(career->ratePrompt);
    EXPECT_TRUE(career->ratePrompt->panel()->isOpen());
}

TEST_F(HomeTest, AnotherLanguageWritesTheMoneyAnew) {
    InterfaceLanguage& language = InterfaceLanguage::shared();
    const Language& before = language.current();
    QString shown;
    // shown changes only when financesChanged is emitted. The checks below therefore also prove
    // that a change of language emits it.
    QObject::connect(career.manager(), &Desk::financesChanged,
                     [&] { shown = career->property("money").toString(); });
    run("UPDATE Finanzas SET Temporada = 1640000 WHERE Indice = 16");
    career->LoadFinancesHome(true);
    const QString english = shown;
    language.show(Languages::at("DE"));
    // An EXPECT, so that the test goes on after a failure and the next line still restores the
    // language, which is shared by the whole process.
    EXPECT_NE(shown, english);
    language.show(before);
    EXPECT_EQ(shown, english);
}

/// Whoever fills the home again after a phase without a race must not skip the one that follows.
TEST_F(HomeTest, PhaseWithoutARaceMovesOnOnce) {
    enterTeams("RaceCode = 3");
    // Nothing is ridden in phase 0, so the career moves on to phase 2, where race 3 waits. Until
    // the panel with the news is closed, no step is offered.
    go(3, 0);
    EXPECT_TRUE(career->dataPanel()->isOpen());
    EXPECT_EQ(home().property("next").toInt(), HomeScreen::Nothing);
    EXPECT_EQ(storedPhase(), 2);
    // Filling the home again must leave phase 2 as it is. Moving on each time would pass over race
    // 3.
    for (int i = 0; i < 3; ++i) {
        career->BackFromRecover();
        EXPECT_EQ(storedPhase(), 2);
        EXPECT_EQ(career->nextRace, 3);
    }
}

TEST_F(HomeTest, InterruptedStageIsRiddenAgainAndNoneIsSkipped) {
    career.enter(3);
    enterTeams("RaceCode = 1");
    // Phase 3 means that the stage of phase 2 was started and never finished. Loading such a day
    // starts a simulation of the recovery kind for race 3, stage 1.
    go(3, 3);
    EXPECT_EQ(career->megaSIM->simulationType, MegaSimulator::recovery);
    EXPECT_EQ(career->megaSIM->raceToSim, 3);
    EXPECT_EQ(career->megaSIM->stageToSim, 1);
    // Gives the recovery time to end. It stores phase 4, where race 1 waits, and coming back once
    // more must not skip that.
    engine.advance(5);
    EXPECT_EQ(storedPhase(), 4);
    EXPECT_EQ(career->nextRace, 1);
    career->BackFromRecover();
    EXPECT_EQ(storedPhase(), 4);
}

TEST_F(HomeTest, StageThatIsBeingRiddenIsNotStartedAgain) {
    enterTeams("RaceCode IN (1, 3)");
    go(3, 2);
    home().PlayNext();
    // The first call stores phase 3. A second one, as from a double tap, must not start anything
    // or move the phase.
    home().PlayNext();
    EXPECT_EQ(storedPhase(), 3);
}

TEST_F(HomeTest, IsShownAnewOnceForARefresh) {
    int shown = 0;
    QObject::connect(&home(), &HomeScreen::refreshed, [&] { ++shown; });
    career->refreshHome();
    // Exactly one signal for a refresh, since whoever listens does its work anew for each.
    EXPECT_EQ(shown, 1);
}

TEST_F(HomeTest, WhatIsMissingLeadsToItsRoom) {
    run("UPDATE Merchandising SET Stock = 0 WHERE CodigoProducto = 2");
    home().RefreshHomeData();
    QStringList texts;
    for (const HomeNotice& notice : home().property("decisions").value<QList<HomeNotice>>()) {
        texts.append(notice.text);
        // Checked for every notice and not just the three below: one that names a method no screen
        // has would be a dead button.
        EXPECT_TRUE(career->screenWith(notice.opens)) << notice.opens.toStdString();
    }
    for (const char* text : {"txtHireTrainer", "txtSoldOut", "txtKitPlacesFree"}) {
        EXPECT_TRUE(texts.contains(text)) << text;
    }
}

/// With the bikes that a season begins with, a small club wins nothing.
TEST_F(HomeTest, BetterBikesComeFirstUntilTheyAreAtTheirBest) {
    // value gives an empty notice for a place beyond the end, so a short list fails the comparison
    // and does not crash.
    const auto first = [&](int place) {
        return home().property("decisions").value<QList<HomeNotice>>().value(place);
    };
    EXPECT_EQ(first(0).text, "txtKitPlacesFree") << "a new career needs money first";
    EXPECT_EQ(first(1).text, "txtImproveBikes");
    go(2, 6);
    EXPECT_EQ(first(0).text, "txtImproveBikes");
    // Three bikes at grade 1 make 3, and at grade 6 they would make 18. With Gama = 6 everywhere
    // the notice has to go.
    EXPECT_EQ(first(0).count, "3/18");
    go(72, DayPhase::racesOver);
    EXPECT_NE(first(0).text, "txtImproveBikes") << "the next season begins with the first grade again";
    run("UPDATE Bike SET Gama = 6");
    go(2, 6);
    EXPECT_NE(first(0).text, "txtImproveBikes");
}

TEST_F(HomeTest, WhatAnotherRoomHasSettledIsGone) {
    const auto decisions = [&] { return home().property("decisions").value<QList<HomeNotice>>().size(); };
    run("UPDATE Merchandising SET Stock = 0 WHERE CodigoProducto = 2");
    home().RefreshHomeData();
    const qsizetype before = decisions();
    career->screen<MerchScreen>().OpenMerch();
    run("UPDATE Merchandising SET Stock = 900");
    // Back alone has to bring the home up to date, as no refresh is called here. One notice less
    // is the sold-out one; the others stay.
    career->Back();
    EXPECT_EQ(decisions(), before - 1);
}

TEST_F(HomeTest, FirstStageNeedsEnoughFreeRiders) {
    // Race 12 needs five free riders and race 58 needs six, but only for the first stage. On day
    // 57 race 58 is already under way, so even none free must not hold it up.
    const struct {
        int race, day, phase, free;
        const char* shown;  // empty: the way is free
    } cases[] = {
        {12, 11, 2, 4, "4/5"}, {12, 11, 2, 5, ""}, {58, 56, 4, 5, "5/6"},
        {58, 56, 4, 6, ""},    {58, 57, 4, 0, ""},
    };
    enterTeams("RaceCode IN (12, 58)");
    run("UPDATE Races SET Estado = 5");
    for (const auto& [race, day, phase, free, shown] : cases) {
        SCOPED_TRACE(QString("race %1 on day %2 with %3 riders").arg(race).arg(day).arg(free).toStdString());
        // Makes the whole team unavailable, then frees as many riders as the case wants. With 0
        // the limit selects nobody.
        run(QString("UPDATE Rider SET Status = 1 WHERE TeamCode = %1; UPDATE Rider SET Status = 0 WHERE "
                    "RiderCode IN"
                    " (SELECT RiderCode FROM Rider WHERE TeamCode = %1 LIMIT %2)")
                .arg(career->UserData.TeamCode)
                .arg(free));
        go(day, phase);
        ASSERT_EQ(career->nextRace, race);
        home().PlayNext();
        // The first character of an empty text is the closing zero, so the panel is expected just
        // where a count is given.
        EXPECT_EQ(home().notEnoughPanel()->isOpen(), *shown != 0);
        EXPECT_EQ(home().property("freeRiders").toString(), shown);
        // Lets a stage that was started run on before the next case sets another day.
        engine.advance(5);
    }
}

TEST_F(HomeTest, DeclinedRaceIsSimulatedWithoutTheTeam) {
    enterTeams("RaceCode = 14");
    // The own team is registered for race 14, but all of its riders have Status 3, so it has
    // nobody to send.
    run(QString("INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status) VALUES (14, %1, 1, "
                "1, 1);"
                "UPDATE Races SET Estado = 2; UPDATE Rider SET Status = 3 WHERE TeamCode = %1")
            .arg(career->UserData.TeamCode));
    go(12, 4);
    home().PlayNext();
    ASSERT_TRUE(home().notEnoughPanel()->isOpen());
    // The panel only asks. Until the race is declined, the phase must stay where it was.
    EXPECT_EQ(storedPhase(), 4);

    home().DeclineRace();
    // Only a quarter of a second, so that the checks see the simulation just after its start, in
    // phase 5.
    engine.advance(0.25);
    EXPECT_EQ(value("SELECT Estado FROM Races WHERE RaceCode = 14").toInt(), 4);
    EXPECT_EQ(value("SELECT Exterminated FROM RaceRegister ORDER BY RegisterCode DESC LIMIT 1").toInt(), 1)
        << "or it would be paid for the start";
    EXPECT_FALSE(home().notEnoughPanel()->isOpen());
    EXPECT_EQ(storedPhase(), 5);
    // The race still goes ahead for the other teams, and myTeam tells the simulation which one is
    // the player's.
    EXPECT_EQ(career->megaSIM->simulationType, MegaSimulator::othersRace);
    EXPECT_EQ(career->megaSIM->raceToSim, 14);
    EXPECT_EQ(career->megaSIM->myTeam, career->UserData.TeamCode);
}

}  // namespace
