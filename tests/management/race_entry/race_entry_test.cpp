/*
 * Checks the way from opening a race to its start: line-up, staff, bikes, orders and bonus, all
 * gathered in one plan. The first stage leads through windows 38 to 43, with the line-up on 39,
 * the bikes on 41, the orders on 42 and the bonus on 43; later stages go from 38 straight to 41,
 * since their riders are already in the race. The stored phase stays at 4 while the player chooses
 * and becomes 5 when the stage starts. Tests that begin with a later stage send riders first.
 */
#include "entry_case.h"
#include "hand_over.h"
#include "management_scene.h"
#include "mega_simulator.h"
#include "rewarded_video.h"
#include "ridden_stage.h"
#include "stage_start.h"

namespace {

class RaceEntryTest : public EntryCase {
protected:
    /// Hires three coaches whose contracts last 3, 5 and 18 days.
    void hireTrainers() {
        // The remainder by 50 turns 53, 55 and 68 into contracts of 3, 5 and 18 days. The trainer
        // with the highest value is thus also the one who can stay longest.
        run(QString("INSERT INTO Trainer SELECT NULL, 'A', 'B', 40, 7, value, 1, 0, 0, 0, 0, %1, value % 50, "
                    "100, 1"
                    " FROM (SELECT 53 AS value UNION SELECT 55 UNION SELECT 68)")
                .arg(career->UserData.TeamCode));
    }
};

TEST_F(RaceEntryTest, BackKeepsWhatWasChosen) {
    open(1);
    next();
    EXPECT_EQ(on<LineUpScreen>().chosen(), 0) << "nobody is chosen at first";
    on<LineUpScreen>().Suggest();
    const QList<int> lineUp = plan().riderList;
    for (const int window : {40, 41, 42, 43}) {
        next();
        ASSERT_EQ(career->currentWindow, window);
    }
    on<StageBonusScreen>().SelectBonus(1);
    on<StageStrategyScreen>().ActivateMountain(3);
    // Taken after a rider got the mountain order, so that the comparison further down fails if the
    // orders are made anew on the way.
    const QList<RiderOrders> orders = plan().orders;
    for (const int window : {42, 41, 40, 39, 38}) {
        career->Back();
        ASSERT_EQ(career->currentWindow, window);
        EXPECT_EQ(plan().riderList, lineUp);
    }
    for (int page = 0; page < 5; ++page) next();
    EXPECT_EQ(career->currentWindow, 43);
    EXPECT_EQ(plan().riderList, lineUp);
    EXPECT_EQ(plan().orders, orders);

    for (int page = 0; page < 4; ++page) career->Back();
    // Goes down the rows until a tap changes the line-up. If eight are chosen already, tapping
    // somebody else does nothing, so the first change is a rider who drops out, and the line-up is
    // one shorter.
    for (int row = 0; plan().riderList == lineUp; ++row) on<LineUpScreen>().SelectRider(row);
    for (int page = 0; page < 3; ++page) next();
    EXPECT_EQ(plan().orders.size(), lineUp.size() - 1) << "another line-up has other roles";
    // Four steps lead from window 42 to 38. The fifth would leave the race, so it asks first.
    for (int page = 0; page < 5; ++page) career->Back();
    EXPECT_EQ(career->currentWindow, 38) << "so much would have to be chosen again";
    EXPECT_TRUE(on<RaceEntryScreen>().unsavedPanel()->isOpen());
    on<RaceEntryScreen>().leave();
    EXPECT_EQ(career->currentWindow, 0);
    EXPECT_EQ(on<StageBonusScreen>().property("bonus").toInt(), 1);
    EXPECT_EQ(storedPhase(), 4) << "nothing has started";
}

/// 1 mountains, 2 flat, 3 time trial, 4 cobbles, 6 sprint
TEST_F(RaceEntryTest, EachBikeTellsWhatItIsMadeFor) {
    send(7);
    for (const int stage : {2, 3}) {  // whatever the stage asks for
        open(stage);
        QList<QList<int>> abilities;
        for (const RaceBikeChoice& bike :
             on<RaceBikesScreen>().property("bikes").value<QList<RaceBikeChoice>>()) {
            abilities.append(bike.signs);
            EXPECT_EQ(bike.values.size(), 3);
        }
        // Three signs a bike, the same for both stages: the third bike, for example, is made for
        // time trials, then the flat, then mountains.
        EXPECT_EQ(abilities, (QList<QList<int>>{{2, 6, 4}, {1, 6, 2}, {3, 2, 1}})) << "stage " << stage;
    }
}

/// Cheap bikes come without one for time trials.
TEST_F(RaceEntryTest, OnlyABikeThatIsThereIsSuggested) {
    send(7);
    const struct {
        const char* gone;
        int stage, suggested;
    } cases[] = {{"0", 3, 3}, {"3", 3, 1}, {"1, 3", 3, 2}, {"2", 2, 3}, {"1, 2, 3", 3, 0}};
    for (const auto& [gone, stage, suggested] : cases) {
        // The time trial figure falls with the code: 2, 1 and 0 for bikes 1, 2 and 3. Bikes listed
        // as gone get a contract of 0.
        run(QString("UPDATE Bike SET Montana = 0, Llano = 0, Contra = 3 - BikeCode, Contract = BikeCode NOT "
                    "IN (%1)")
                .arg(gone));
        open(stage);
        // In the time trial of stage 3, bike 3 is suggested whenever it is there, although its
        // figure is 0. Without it the figures decide: bike 1, then bike 2, and 0 when none is
        // left.
        on<RaceBikesScreen>().Suggest();
        EXPECT_EQ(plan().bikeToRace, suggested) << "without " << gone;
    }
}

TEST_F(RaceEntryTest, EachPageBeginsWithTodaysStage) {
    send(7);
    open(2);
    auto& race = on<RaceEntryScreen>();
    for (const int window : {41, 42, 43}) {
        // Looks ahead to stage 3. Going on must return to stage 2, or the next page would show
        // choices beside the wrong stage.
        race.NextStage();
        ASSERT_EQ(race.preShowStage, 3);
        next();
        EXPECT_EQ(career->currentWindow, window);
        EXPECT_EQ(race.preShowStage, 2);
    }
    // The same holds for looking back to stage 1 and leaving by Back.
    race.PrevStage();
    career->Back();
    EXPECT_EQ(race.preShowStage, 2);
}

TEST_F(RaceEntryTest, LaterStagesHaveTheirRidersAndFourPages) {
    send(7);
    open(2);
    EXPECT_EQ(plan().riderList.size(), 7);
    for (const int window : {41, 42, 43}) {
        next();
        EXPECT_EQ(career->currentWindow, window);
    }
    // Back skips the line-up and staff pages as well, from 41 to 38.
    for (const int window : {42, 41, 38}) {
        career->Back();
        EXPECT_EQ(career->currentWindow, window);
    }
}

TEST_F(RaceEntryTest, AStageWithoutOwnRidersIsRiddenByTheOthers) {
    // No riders were sent, so there is nothing to choose: the game goes to window 0 and simulates
    // stage 2 for the other teams.
    open(2);
    EXPECT_EQ(career->currentWindow, 0);
    EXPECT_EQ(career->megaSIM->simulationType, MegaSimulator::othersRace);
    EXPECT_EQ(career->megaSIM->stageToSim, 2);
}

TEST_F(RaceEntryTest, OnlyFreeRidersAreListed) {
    // Leaves the riders whose code divides by 4 with status 0, the free ones.
    run("UPDATE Rider SET Status = RiderCode % 4");
    open(1);
    next();
    const QString free = "SELECT count(*) FROM Rider WHERE Status = 0 AND TeamCode = ";
    EXPECT_EQ(on<LineUpScreen>().riders()->rowCount(),
              value(free + QString::number(career->UserData.TeamCode)).toInt());
}

TEST_F(RaceEntryTest, ALineUpHasFiveToEightRiders) {
    open(1);
    next();
    auto& lineUp = on<LineUpScreen>();
    for (int riders = 0; riders < 10; ++riders) {
        // Tries to go on before the next rider is chosen, so the count in the message is the
        // number tapped so far. With fewer than five the page stays at 39; from five on it leads
        // to 40, and Back returns for the next tap.
        next();
        EXPECT_EQ(career->currentWindow, riders < 5 ? 39 : 40) << riders << " riders";
        if (riders >= 5) career->Back();
        lineUp.SelectRider(riders);
    }
    // The ninth and tenth taps were refused.
    EXPECT_EQ(lineUp.chosen(), 8);
    lineUp.SelectRider(3);
    lineUp.SelectRider(9);
    EXPECT_EQ(lineUp.chosen(), 8) << "one has made room";
}

TEST_F(RaceEntryTest, SortingKeepsWhoeverWasChosen) {
    open(1);
    next();
    auto& lineUp = on<LineUpScreen>();
    for (const int row : {0, 3, 5}) lineUp.SelectRider(row);
    // Sorted by code, because the order in the plan may change along with the rows. What counts is
    // who is in it.
    QList<int> chosen = plan().riderList;
    std::sort(chosen.begin(), chosen.end());
    for (const bool descending : {false, true, false}) {
        // Sorting by the same column again turns the order round: ascending, descending,
        // ascending. Column 1 is the age.
        lineUp.ReorderSquad(1);
        EXPECT_EQ(lineUp.property("descending").toBool(), descending);
        QList<int> now = plan().riderList;
        std::sort(now.begin(), now.end());
        EXPECT_EQ(now, chosen);
        const auto& squad = on<RaceEntryScreen>().preSquadList;
        EXPECT_EQ(squad.first().Age > squad.last().Age, descending);
    }
    lineUp.ReorderSquad(99);
    EXPECT_EQ(lineUp.sortedBy(), 1) << "there is no such column";
}

TEST_F(RaceEntryTest, EveryFigureOfTheLineUpSorts) {
    open(1);
    next();
    auto& lineUp = on<LineUpScreen>();
    const int type = on<RaceEntryScreen>().shownType();
    using Column = std::pair<int, std::function<double(const LineUpRider&)>>;
    // Pairs a column with the figure it should sort by. Stage types count from 1, hence the index
    // type - 1.
    for (const auto& [column, valueOf] :
         {Column{LineUpScreen::Today, [](const LineUpRider& rider) { return rider.raceDay; }},
          Column{LineUpScreen::StageSkill, [&](const LineUpRider& rider) { return rider.skills[type - 1]; }},
          Column{LineUpScreen::Tiredness, [](const LineUpRider& rider) { return rider.tiredness; }},
          Column{RiderSort::Form, [](const LineUpRider& rider) { return rider.form; }}}) {
        for (const bool descending : {false, true}) {
            lineUp.ReorderSquad(column);
            QList<double> values;
            const auto& rows = dynamic_cast<Rows<LineUpRider>&>(*lineUp.riders());
            for (const LineUpRider& rider : rows.list()) values.append(valueOf(rider));
            // Turned round, a descending list has to be ascending, so one check serves both
            // directions.
            if (descending) std::reverse(values.begin(), values.end());
            EXPECT_TRUE(std::ranges::is_sorted(values)) << column;
        }
    }
}

TEST_F(RaceEntryTest, WhoseContractIsTooShortRenewsItFirst) {
    hireTrainers();
    open(1);
    next();
    auto& staff = on<RaceStaffScreen>();
    // The trainer with 18 days is suggested, and selecting him again takes him off the race.
    staff.Suggest();
    const int best = staff.trainerToRace();
    EXPECT_EQ(value(QString("SELECT Seasons FROM Trainer WHERE TrainerCode = %1").arg(best)).toInt(), 18);
    staff.SelectTrainer(best);
    EXPECT_EQ(staff.trainerToRace(), 0) << "stays at home";

    const int leaving = staff.trainers()[0].code;
    // His contract ends too soon for this race, so he isn't chosen yet; the renewal is offered
    // instead.
    staff.SelectTrainer(leaving);
    EXPECT_TRUE(staff.renewPanel()->isOpen());
    EXPECT_EQ(staff.trainerToRace(), 0);
    const int money = career->balance();
    staff.RenewPreStaffToken();
    // Stands for a second tap. The balance below shows that the renewal was paid once.
    staff.RenewPreStaffToken();
    EXPECT_EQ(staff.trainerToRace(), leaving);
    EXPECT_FALSE(staff.renewPanel()->isOpen());
    EXPECT_EQ(career->currentTokens, 6);
    // The renewal adds 15 days at 100 each, which brings the contract from 3 to 18 days.
    EXPECT_EQ(career->balance(), money - 15 * 100);
    EXPECT_EQ(staff.trainers()[0].days, 18);
}

TEST_F(RaceEntryTest, VehiclesThatAreAwayStayThere) {
    for (const auto& [away, chosen] : {std::pair("0", 1), {"1", 2}, {"1, 2", 0}}) {
        // A comparison in SQLite yields 1 or 0, so vehicles that are away get status type 12 and
        // the others 0. QString::arg fills both places marked %1.
        run(QString("UPDATE Fleet SET Status = FleetCode IN (%1), StatusType = 12 * (FleetCode IN (%1))")
                .arg(away));
        open(1);
        EXPECT_EQ(on<RaceStaffScreen>().frontToRace(), chosen) << away;
        // Vehicle 1 can't be picked while it is away. When it is there and already chosen,
        // selecting it leaves it chosen.
        on<RaceStaffScreen>().SelectFleet(1);
        EXPECT_EQ(on<RaceStaffScreen>().frontToRace(), chosen) << away;
    }
}

TEST_F(RaceEntryTest, RidersTravelInWhatTheClubOwns) {
    constexpr int motorhome = 2, bus = 3;
    run("UPDATE Fleet SET Contract = CASE FleetCode WHEN 1 THEN 5 ELSE 6 END");
    open(1);
    const auto vehicles = on<RaceStaffScreen>().property("vehicles").value<QList<RaceVehicle>>();
    ASSERT_EQ(vehicles.size(), 2);
    EXPECT_EQ(vehicles[0].kind, motorhome);
    EXPECT_EQ(vehicles[1].kind, bus);
}

TEST_F(RaceEntryTest, OneRiderRidesForEachClassification) {
    send(8);
    open(2);
    next();
    next();
    auto& strategy = on<StageStrategyScreen>();
    const auto riding = [&] {
        QList<int> rows;
        for (int i = 0; i < 8; ++i) {
            if (plan().orders[i].mountain) rows.append(i);
        }
        return rows;
    };
    // A tap gives the mountain order to that row and takes it from whoever had it, as from row 2
    // to row 5. A second tap on row 5 takes it away, and nobody has it until row 1 is tapped.
    for (const auto& [row, rows] : {std::pair(2, QList{2}), {5, {5}}, {5, {}}, {1, {1}}}) {
        strategy.ActivateMountain(row);
        EXPECT_EQ(riding(), rows);
    }
    strategy.OpenRolePopUp(1);
    // Asks for the role that the rider in row 0 already holds, 1 if he is the leader and otherwise
    // 2. It is refused, so the panel stays open.
    strategy.SelectRole(plan().orders[0].role == StageRole::leader ? 1 : 2);
    EXPECT_TRUE(strategy.rolePanel()->isOpen()) << "the role is taken";
}

/// At headquarters he gives it up first, and is named.
TEST_F(RaceEntryTest, WithoutGuidanceAClassificationsRiderKeepsHisOrder) {
    send(8);
    open(2);
    // Replaces the rules once the race is open and before the pages with choices are reached.
    on<RaceEntryScreen>().rules = hubEntryRules;
    next();
    on<RaceBikesScreen>().Suggest();
    next();
    auto& strategy = on<StageStrategyScreen>();
    const auto row = [&](int place) {
        return static_cast<Rows<StrategyRider>*>(strategy.riders())->at(place);
    };
    strategy.ActivateMountain(2);
    // The holder's own row names nobody; the other rows show who is in the way.
    EXPECT_EQ(row(2).mountainHolder, "");
    EXPECT_EQ(row(5).mountainHolder, row(2).firstName + ' ' + row(2).surname);
    EXPECT_EQ(row(5).pointsHolder, "");
    // Refused while row 2 has the order. Once row 2 has given it up, the same tap on row 5 works.
    strategy.ActivateMountain(5);
    EXPECT_TRUE(plan().orders[2].mountain);
    strategy.ActivateMountain(2);
    strategy.ActivateMountain(5);
    EXPECT_TRUE(plan().orders[5].mountain);
}

TEST_F(RaceEntryTest, InATimeTrialEverybodyBeginsOnEasy) {
    send(8);
    open(3);
    next();
    EXPECT_EQ(plan().bikeToRace, 3);
    next();
    // Counts the riders whose full effort is off, which has to be true of all eight.
    EXPECT_EQ(std::ranges::count(plan().orders, false, &RiderOrders::fullEffort), 8);

    on<StageStrategyScreen>().TTStratToggle(4);
    EXPECT_TRUE(plan().orders[4].fullEffort);
    // Coming back to the page must not set the riders to easy again.
    career->Back();
    next();
    EXPECT_TRUE(plan().orders[4].fullEffort) << "what was chosen stays";
}

TEST_F(RaceEntryTest, TheProposedBonusHelpsSomebody) {
    send(8);
    const auto proposed = [&] { return plan().bonuses.value(0); };
    const auto drawn = [&] { return on<StageBonusScreen>().property("drawn").value<QList<int>>(); };
    for (const bool isFresh : {true, false}) {
        run(QString("UPDATE Rider SET Condition = %1").arg(isFresh ? 100 : 50));
        // The bonuses are drawn by chance when the race is opened, so twelve tries are made to
        // meet different draws.
        for (int draw = 0; draw < 12; ++draw) {
            open(2);
            for (int page = 0; page < 3; ++page) next();
            // At a condition of 100 there is nothing to restore, so this bonus must not be
            // proposed even if it was drawn first.
            if (isFresh) {
                EXPECT_NE(proposed(), conditionBonus);
            }
            if (drawn()[0] != conditionBonus) {
                EXPECT_EQ(proposed(), drawn()[0]) << "what the stage asks for";
            }
        }
    }
    // A choice by hand outlives Back and next. Here it is the second bonus drawn, index 1.
    on<StageBonusScreen>().SelectBonus(StageBonusScreen::second);
    career->Back();
    next();
    EXPECT_EQ(proposed(), drawn()[1]) << "the player's own choice stays";
}

/// On a day on which two races start, the smaller one comes first.
TEST_F(RaceEntryTest, TheBestStayFreeForAGreaterRaceOfTheDay) {
    open(1);
    next();
    auto& lineUp = on<LineUpScreen>();
    EXPECT_EQ(on<RaceEntryScreen>().laterRace(), "");
    lineUp.Suggest();
    const QList<int> best = plan().riderList;
    // A lower category number is the greater race: this one becomes 3, the other of the same day
    // 1.
    on<RaceEntryScreen>().plan.race.Category = 3;
    FullRaceItem greater = plan().race;
    greater.Category = 1;
    greater.Name = "Greater";
    career->races = {greater};
    lineUp.Suggest();
    EXPECT_EQ(on<RaceEntryScreen>().laterRace(), "Greater");
    EXPECT_EQ(lineUp.chosen(), 8);
    // The eight who would otherwise ride are left for the greater race, and eight others go here.
    for (const int rider : plan().riderList) EXPECT_FALSE(best.contains(rider));
    // Of 11 riders six are kept, which leaves 5, just enough for a line-up. Of 9 only 3 would be
    // left, too few, so nobody is held back and the suggestion is full again.
    on<RaceEntryScreen>().preSquadList.resize(11);
    lineUp.Suggest();
    EXPECT_EQ(lineUp.chosen(), 5) << "six are kept";
    on<RaceEntryScreen>().preSquadList.resize(9);
    lineUp.Suggest();
    EXPECT_EQ(lineUp.chosen(), 8) << "there aren't enough for both";
}

TEST_F(RaceEntryTest, TheBestStaffStaysFreeForAGreaterRaceOfTheDay) {
    hireTrainers();
    open(1);
    // Without another race that day nobody has to be held back, whatever the calendar held.
    career->races.clear();
    auto& staff = on<RaceStaffScreen>();
    const auto daysOfSuggested = [&] {
        staff.Suggest();
        return value(QString("SELECT Seasons FROM Trainer WHERE TrainerCode = %1").arg(staff.trainerToRace()))
            .toInt();
    };
    on<RaceEntryScreen>().plan.race.Category = 3;
    // One stage is short enough for all three contracts, so the choice depends on who is best and
    // not on the days left.
    on<RaceEntryScreen>().plan.race.Stages = 1;
    EXPECT_EQ(daysOfSuggested(), 18) << "the best one";
    FullRaceItem greater = plan().race;
    greater.Category = 1;
    greater.Stages = 5;
    career->races = {greater};
    // The trainer with 18 days could stay for the 5 stages of the greater race, so he is held back
    // and the one with 5 days is suggested here.
    EXPECT_EQ(daysOfSuggested(), 5) << "the next best";
    // Takes the other two from the player's staff. The list is filled again, as the screen would
    // go on offering them.
    run("UPDATE Trainer SET Jugador = 0 WHERE Seasons < 18");
    staff.FillPreRaceStaff();
    staff.Suggest();
    EXPECT_EQ(staff.trainerToRace(), 0) << "the only one";
    EXPECT_FALSE(staff.sendsNobody()) << "there is nothing more to suggest";
    // 19 stages are more than his 18 days, so holding him back would gain nothing.
    greater.Stages = 19;
    career->races = {greater};
    EXPECT_EQ(daysOfSuggested(), 18) << "he couldn't stay there to its end";
    greater.Stages = 5;
    career->races = {greater};
    // Four riders are too few for a line-up, so the greater race has no claim on staff.
    on<RaceEntryScreen>().preSquadList.resize(4);
    EXPECT_EQ(daysOfSuggested(), 18) << "nobody is left to ride it";
}

TEST_F(RaceEntryTest, BothBonusesNeedTheirTokens) {
    open(1);
    auto& bonus = on<StageBonusScreen>();
    bonus.SelectBonus(StageBonusScreen::both);
    EXPECT_EQ(plan().bonuses.size(), 2);
    run("UPDATE Finanzas SET Temporada = 4 WHERE Indice = 17");
    // Loading the finances also checks the chosen bonuses against the tokens. Four don't pay for
    // both, so one is dropped, and choosing both again is refused.
    career->LoadFinancesHome(true);
    EXPECT_EQ(plan().bonuses.size(), 1) << "the tokens went elsewhere";
    bonus.SelectBonus(StageBonusScreen::both);
    EXPECT_EQ(plan().bonuses.size(), 1);

    run("UPDATE Finanzas SET Temporada = 10 WHERE Indice = 17");
    career->LoadFinancesHome(true);
    bonus.SelectBonus(StageBonusScreen::both);
    EXPECT_EQ(plan().bonuses.size(), 2);
    // The ten tokens would pay for both bonuses, but the debt needs them too.
    run("UPDATE Finanzas SET Temporada = -100000 WHERE Indice = 16");  // 10 tokens buy as much
    career->LoadFinancesHome(true);
    bonus.StartSimulation();
    EXPECT_EQ(storedPhase(), 4) << "the debt needs the tokens";
    EXPECT_TRUE(career->debtQuestion()->panel()->isOpen());
    bonus.SelectBonus(StageBonusScreen::first);
    for (int page = 0; page < 5; ++page) next();
    bonus.StartSimulation();
    EXPECT_EQ(career->currentTokens, 10);
}

TEST_F(RaceEntryTest, RidingLeadsToTheSceneOfTheStage) {
    int loaded = 0;
    send(8);
    // The other teams ride stage 1 first, so that the loop can go on with stages 2 and 3.
    career->SimulateStage(MegaSimulator::othersRace, race, 1);
    engine.advance(1);
    for (const auto& [stage, scene] : {std::pair(2, 3), {3, 4}}) {
        open(stage);
        for (int page = 0; page < 3; ++page) next();
        auto& bonus = on<StageBonusScreen>();
        // The scene's number is copied, because the function is kept by the engine while the loop
        // variable ends with its round. Stage 2 leads to scene 3, the time trial of stage 3 to
        // scene 4.
        engine.defineScene(scene, [&loaded, scene = scene](Engine&) { loaded = scene; });
        bonus.StartRace();
        // A second tap. The eight rows of orders counted below show that they were stored once.
        bonus.StartRace();
        engine.advance(1);
        EXPECT_EQ(loaded, scene);
        const RiddenStage ridden = riddenStage(engine);
        EXPECT_EQ(std::pair(ridden.race, ridden.stage), std::pair(race, stage));
        auto* data = engine.find<SQLiteControl>(SQLiteControl::objectName);
        EXPECT_EQ(data->GetDay(ridden.user.gameID)[1], 5);
        const QList<StrategyItem> orders = data->GetStrategy(data->paths[0], ridden.race, ridden.stage);
        EXPECT_EQ(std::count_if(orders.begin(), orders.end(),
                                [&](const auto& row) { return row.TeamCode == ridden.user.TeamCode; }),
                  8);

        // Cleared so that the check below proves a new loading and not the one before.
        loaded = 0;
        engine.loadScene(managementScene);
        engine.advance(1);
        EXPECT_EQ(loaded, scene) << "a game that ended on the race's opening page goes on there";

        {
            // The block closes the connection before the scene reads the same database.
            Connection connection(data->paths[0]);
            leaveStart(connection);
        }
        // The start has been left, so the desk no longer leads back into the race. It simulates
        // the stage instead, and the phase goes on to 6.
        engine.loadScene(managementScene);
        engine.advance(1);
        EXPECT_TRUE(career->megaSIM->wasCutOff());
        EXPECT_EQ(storedPhase(), 6);
        EXPECT_EQ(value("SELECT max(Stage) FROM RaceStageResults").toInt(), stage)
            << "who leaves before the finish has the stage simulated";
        // Closes the simulation, so that the next stage can be opened from the desk.
        career->megaSIM->Leave();
        engine.advance(1);
    }
}

TEST_F(RaceEntryTest, AStartThatFailsLeavesThePlayerWithHisChoices) {
    send(8);
    open(2);
    for (int page = 0; page < 3; ++page) next();
    // With the table gone the orders can't be stored and the start fails halfway. The phase and
    // the page must then be as they were.
    run("ALTER TABLE StageStrategy RENAME TO Elsewhere");
    on<StageBonusScreen>().StartSimulation();
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(storedPhase(), 4);
    EXPECT_EQ(career->currentWindow, 43);
    run("ALTER TABLE Elsewhere RENAME TO StageStrategy");
    // The same choices are still there: once the table is back, one more press starts the stage.
    on<StageBonusScreen>().StartSimulation();
    EXPECT_EQ(storedPhase(), 5);
}

}  // namespace
