/*
 * Checks what a race result does to counters, morale, money, manager level and milestones when
 * RankingPoints works on a whole save. Its calls mostly queue SQL rather than run it.
 * SuperShittyUCI stores the counters of riders and teams, while morale waits in SuperShitSQL for
 * SuperShittyCommit. Premios and UCITeam are also checked for the money they book. For the
 * milestones, runResults works on the caller's connection, in the same transaction as the stage
 * result.
 */
#include "ranking_points.h"

#include "finance_ledger.h"
#include "log.h"
#include "race_registration.h"
#include "random.h"
#include "small_world.h"
#include "stage_results.h"

#include <gtest/gtest.h>

namespace {

/// The player's team 3 and team 4 ride races 32 (a grand tour of 12 stages), 14 (5 stages) and 15 (one day).
class RankingTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<RankingPoints> ranking{world};

    // Riders 1 to 6 have their code as their role, so a test can use one number for both. Rider 9
    // is the opponent from the other team.
    RankingTest() {
        world.addTeam({.code = 3, .isPlayer = true});
        world.addTeam({.code = 4});
        for (const int role : {1, 2, 3, 4, 5, 6}) world.addRider({.code = role, .team = 3, .role = role});
        world.addRider({.code = 9, .team = 4});
        world.addRace({.code = 32, .stages = 12, .name = "Anello"});
        world.addRace({.code = 14, .category = 2, .stages = 5, .name = "Ronda"});
        world.addRace({.code = 15, .category = 3, .name = "Lunga"});
        Connection connection(world.db);
        for (const int race : {32, 14, 15}) {
            for (const int team : {3, 4}) preRegister(connection, team, 1, 1, race);
        }
    }

    // Change from 80, the value the riders start with or are reset to.
    double morale(int rider) {
        return world.real("SELECT Morale - 80 FROM Rider WHERE RiderCode = " + QString::number(rider));
    }
    int account(Account which) {
        Connection connection(world.db);
        return balanceOf(connection, which);
    }
    int milestone(int code) {
        return world.value("SELECT VecesConseguido FROM Hitos WHERE Hito = " + QString::number(code));
    }
    /// The player's rider of each role takes this place in a classification.
    void allTakePlace(int place, bool race, int raceCode) {
        for (int rider = 1; rider <= 6; ++rider) {
            for (int before = 1; before < place; ++before) {
                ranking.UCIStats(world.db, 9, 4, race, before == 1, raceCode, false);
            }
            ranking.UCIStats(world.db, rider, 3, race, place == 1, raceCode, true);
        }
    }
};

// Points of kind 1 are for a place, while kinds 2 and 3 also count a mountain and a points win.
// Rider 1 thus ends with 50 + 10 = 60 points and one mountain win.
TEST_F(RankingTest, CountersWaitForTheEndOfTheResult) {
    ranking.UCIStats(world.db, 1, 3, true, true, 14, false);
    ranking.UCIStats(world.db, 9, 4, false, false, 14, false);
    ranking.UCIPoints(world.db, 1, 3, 50, 1);
    ranking.UCIPoints(world.db, 1, 3, 10, 2);
    ranking.UCIPoints(world.db, 9, 4, 5, 3);
    // An unknown kind is accepted but adds nothing; the 1000 would show in the totals below.
    for (const int nothing : {0, 4}) EXPECT_TRUE(ranking.UCIPoints(world.db, 1, 3, 1000, nothing));
    ranking.UCIYoung(world.db, 9, 4);
    ranking.UCITeam(world.db, false, 14);
    // SQLite compares the two rows column by column, so a line is found only if all eight counters
    // match.
    const QString counters =
        " (Points, Races, Stages, RaceWins, StageWins, MountainWins, PointWins, YoungWins) = ";
    // The calls so far have only queued their changes.
    EXPECT_EQ(world.value("SELECT sum(Points + Races + Stages) FROM Rider"), 0);

    EXPECT_TRUE(ranking.SuperShittyUCI(world.db));
    for (const QString& line : {"Rider WHERE RiderCode = 1 AND" + counters + "(60, 1, 0, 1, 0, 1, 0, 0)",
                                "Rider WHERE RiderCode = 9 AND" + counters + "(5, 0, 1, 0, 0, 0, 1, 1)",
                                "Team WHERE TeamCode = 3 AND" + counters + "(60, 0, 1, 1, 0, 1, 0, 0)",
                                "Team WHERE TeamCode = 4 AND" + counters + "(5, 0, 1, 0, 0, 0, 1, 1)"}) {
        EXPECT_EQ(world.value("SELECT count(*) FROM " + line), 1) << line.toStdString();
    }
    // The first call emptied the queue, so the second must not add the 60 points again.
    EXPECT_TRUE(ranking.SuperShittyUCI(world.db));
    EXPECT_EQ(world.value("SELECT Points FROM Rider WHERE RiderCode = 1"), 60);
}

TEST_F(RankingTest, MoraleFollowsThePlaceAndTheRole) {
    struct Case {
        int race;
        bool isFinal;
        int place;
        std::array<double, 6> changes;
    };
    // The changes are listed by role, 1 to 6. Place 5 still raises morale at the end of a race and
    // place 6 doesn't. A win in the one-day race 15 is worth as much as a stage win in race 32,
    // not as much as a win in a longer race.
    for (const auto& [race, isFinal, place, changes] : std::initializer_list<Case>{
             {14, true, 1, {10, 3, 5, 5, 5, 5}},
             {32, true, 1, {50, 20, 30, 30, 30, 30}},
             {15, true, 1, {1, 1, 1, 2, 2, 2}},
             {14, true, 5, {5, 1, 3, 3, 3, 3}},
             {32, true, 5, {20, 5, 10, 10, 10, 10}},
             {14, true, 6, {0, -3, -3, 0, 0, 0}},
             {32, true, 6, {0, -10, 0, 0, 0, 0}},
             {15, true, 6, {-0.5, -0.1, -0.1, -0.5, -0.5, -0.5}},
             {32, false, 1, {1, 1, 1, 2, 2, 2}},
             {32, false, 2, {0.5, 0.5, 0.5, 1, 1, 1}},
             {32, false, 6, {-0.5, -0.1, -0.1, -0.5, -0.5, -0.5}},
         }) {
        SCOPED_TRACE(testing::Message() << "race " << race << ", place " << place);
        world.run("UPDATE Rider SET Morale = 80");
        const LogCapture quiet;
        allTakePlace(place, isFinal, race);
        ranking.SuperShittyUCI(world.db);
        // Storing the counters must leave morale alone; it changes with the commit below.
        EXPECT_EQ(world.real("SELECT max(abs(Morale - 80)) FROM Rider"), 0);  // only at the day's end
        EXPECT_TRUE(ranking.SuperShittyCommit());
        // Compared with a tolerance, since steps such as -0.1 have no exact binary form.
        for (int role = 1; role <= 6; ++role) EXPECT_NEAR(morale(role), changes[role - 1], 1e-9) << role;
        EXPECT_EQ(morale(9), 0);
    }
}

// Riders 1, 5 and 6 get the young rider's award. Rider 1 gains nothing as his contract is gone,
// rider 5 gains 1, and role 6 gains nothing even with a contract.
TEST_F(RankingTest, WithoutAContractMoraleStays) {
    world.run("DELETE FROM RiderContract WHERE RiderCode = 1");
    ranking.UCIStats(world.db, 1, 3, false, false, 14, true);
    ranking.UCIYoung(world.db, 1, 3);
    ranking.UCIYoung(world.db, 5, 3);
    ranking.UCIYoung(world.db, 6, 3);
    ranking.SuperShittyCommit();
    EXPECT_EQ(morale(1), 0);
    EXPECT_EQ(morale(5), 1);
    EXPECT_EQ(morale(6), 0);
}

TEST_F(RankingTest, SponsorsPayForWins) {
    // Three sponsors; the last one is not under contract. Level 50 % for 36 days is a quarter of the season's
    // money.
    world.run(
        "INSERT INTO Sponsors (SponsorCode, Nombre, TiempoContrato, AportacionInicial, AportacionDiaria, "
        "PrimaEtapa,"
        " PrimaCarrera, PrimaGranVuelta, Seleccionado, ApareceComoPatrocinador, Tokens, Nivel, TokenDePrima,"
        " DiaFinContrato) VALUES (1, '', 36, 0, 0, 1, 2, 4, 1, 1, 0, 50, 0, 9), (2, '', 36, 0, 0, 2, 4, 8, "
        "1, 2, 1, 50, 2, 9),"
        " (3, '', 36, 0, 0, 50, 50, 50, 0, 1, 0, 100, 0, 9)");
    struct Case {
        int race;
        bool isFinal;
        int prize;
    };
    // Sponsor 1 pays 20000 per percent and sponsor 2 pays 10000, so 4 % and 8 % both come to 80000
    // for race 32. Other race wins give 40000 each less 10000, halved for race 14 (35000) and
    // quartered for race 15 (17500). A stage win is halved, and halved again in race 14. The
    // unselected sponsor's 50 % must not show anywhere.
    for (const auto& [race, isFinal, prize] : std::initializer_list<Case>{
             {32, true, 80000 + 80000},
             {14, true, (40000 + 40000 - 10000) / 2},
             {15, true, (40000 + 40000 - 10000) / 4},
             {32, false, (20000 + 20000) / 2},
             {14, false, (20000 + 20000) / 2 / 2},
             {15, false, 0},
         }) {
        SCOPED_TRACE(testing::Message() << "race " << race << (isFinal ? ", the race" : ", a stage"));
        const LogCapture quiet;
        // Clears the books, so that the accounts below hold this case's prize and not the sum of
        // several.
        world.run("UPDATE Finanzas SET Temporada = 0");
        EXPECT_TRUE(ranking.Premios(world.db, isFinal, true, race));
        // With false as its third argument the call must add nothing to the prize.
        EXPECT_TRUE(ranking.Premios(world.db, isFinal, false, race));
        EXPECT_EQ(account(Account::racePrizes), prize);
        EXPECT_EQ(account(Account::balance), prize);
    }

    // Leaves no sponsor to pay and makes race 14 a race of one day. Both calls still return true;
    // the reason for not paying is found only in the log.
    world.run("UPDATE Sponsors SET Seleccionado = 0; UPDATE Races SET EndDate = StartDate");
    const LogCapture log;
    EXPECT_TRUE(ranking.Premios(world.db, true, true, 14));
    EXPECT_TRUE(log.contains("Error al obtener las primas: "));
    EXPECT_TRUE(ranking.Premios(world.db, false, true, 14));
    EXPECT_TRUE(log.contains("Es carrera de un dia no se da premio por ganar etapa"));
}

TEST_F(RankingTest, RaceWinsRaiseTheManager) {
    // Sets the level, lets the player win the race and returns the new level. Old messages are
    // deleted first, so the count is 1 exactly when the level has changed and 0 otherwise.
    const auto levelAfter = [&](int level, int race) {
        const LogCapture quiet;
        Connection catalogue(world.catalogue);
        catalogue.run("UPDATE UserData SET Level = ?", level);
        world.run("DELETE FROM Mensajes");
        ranking.Premios(world.db, true, true, race);
        const int now = catalogue.value("SELECT Level FROM UserData").toInt();
        EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), now != level);
        return now;
    };
    // A win lifts the manager to a level set by the race, 3 for race 32 and 2 for the others, not
    // by one step: level 0 goes straight to 2. Whoever is already there stays.
    EXPECT_EQ(levelAfter(1, 15), 2);
    EXPECT_EQ(levelAfter(0, 14), 2);
    EXPECT_EQ(levelAfter(2, 14), 2);
    EXPECT_EQ(levelAfter(3, 32), 3);
    EXPECT_EQ(levelAfter(1, 32), 3);
    // The message is from the last call above, from level 1 to 3 in race 32, so it ends with that
    // race's name and the new level.
    EXPECT_EQ(world.text("SELECT TitleStringCode || Sender || Date || valor1 || valor2 FROM Mensajes"),
              "msgTSubesNivelManager2/1Anello3");
}

TEST_F(RankingTest, TakingPartIsPaid) {
    struct Case {
        int race;
        int draw;  ///< percent more or less
        int money;
    };
    // The draw changes a fixed sum by a percentage: 40000 for race 32 doubles to 80000 at +100,
    // and 2000 for race 15 gives 0 at -100 and 3000 at +50.
    for (const auto& [race, draw, money] :
         std::initializer_list<Case>{{32, 100, 80000}, {14, 0, 12000}, {15, -100, 0}, {15, 50, 3000}}) {
        world.run("UPDATE Finanzas SET Temporada = 0");
        ScriptedRandom random({double(draw)});
        // The scripted draw holds until the end of this round of the loop; without it the sums
        // would vary.
        const RandomScope scope(random);
        EXPECT_TRUE(ranking.UCITeam(world.db, true, race));
        EXPECT_EQ(account(Account::startMoney), money) << race;
    }
    world.run(
        "UPDATE Finanzas SET Temporada = 0; UPDATE RaceRegister SET Exterminated = 1 WHERE TeamCode = 3");
    // A team marked as Exterminated gets nothing, whatever the draw.
    ranking.UCITeam(world.db, true, 32);
    EXPECT_EQ(account(Account::startMoney), 0);
}

// The queue holds statements for two saves, and each save is stored or rolled back by itself. The
// bad statement undoes the morale change in its own save but not the 5 written to the other one.
TEST_F(RankingTest, ABatchIsStoredAsAWholeInItsOwnSave) {
    const SmallWorld other;
    ranking.SuperShitSQL.append({world.db, "UPDATE Rider SET Morale = 1;"});
    ranking.SuperShitSQL.append({other.db, "UPDATE Finanzas SET Temporada = 5;"});
    ranking.SuperShitSQL.append({world.db, "UPDATE Nowhere SET Morale = 2;"});
    const LogCapture log;
    EXPECT_FALSE(ranking.SuperShittyCommit());
    EXPECT_EQ(world.value("SELECT Morale FROM Rider"), 80);
    EXPECT_EQ(other.value("SELECT Temporada FROM Finanzas"), 5);
    EXPECT_EQ(log.errors(),
              QStringList({"Error en SuperShittyCommit: no such table: Nowhere", "no such table: Nowhere"}));
    // A failed batch is dropped, not kept for another try, so the next commit has nothing left
    // that could fail.
    EXPECT_TRUE(ranking.SuperShittyCommit());

    ranking.UCIPoints(world.db, 1, 3, 50, 1);
    ranking.SuperShitUCISQL.append({world.db, "UPDATE Nowhere SET Morale = 2;"});
    EXPECT_FALSE(ranking.SuperShittyUCI(world.db));
    EXPECT_TRUE(log.contains("Error en SuperShittyUCI: no such table"));
    EXPECT_TRUE(ranking.SuperShittyUCI(world.db));
    // The 50 points shared a batch with the bad statement and are lost with it; they don't come
    // back with the second call.
    EXPECT_EQ(world.value("SELECT sum(Points) FROM Rider"), 0);
}

TEST_F(RankingTest, WinsCountForTheMilestones) {
    const LogCapture quiet;
    // Plays one stage won by the given rider. On the last one it also reports him as winner of the
    // race and of the mountain jersey, with rider 2 in second place. The isLast flag decides this,
    // not the stage number: race 14 ends at stage 3 below although it has 5.
    const auto ride = [&](int race, int stage, bool isLast, int winner) {
        const int team = winner == 9 ? 4 : 3;
        ranking.UCIPoints(world.db, winner, team, 20, 1);
        ranking.UCIStats(world.db, winner, team, false, true, race, team == 3);
        if (isLast) {
            ranking.UCIStats(world.db, winner, team, true, true, race, team == 3);
            ranking.UCIStats(world.db, 2, 3, true, false, race, true);
            ranking.UCIPoints(world.db, winner, team, 10, 2);
        }
        ranking.UCITeam(world.db, isLast, race);
        // The stage result and the queued changes go in with one transaction, so neither is stored
        // without the other.
        inTransaction(world.db, [&](Connection& connection) {
            storeStageResult(connection, 1, race, stage, "1-3-100-0-0");
            ranking.runResults(connection);
        });
    };
    ride(14, 1, false, 1);
    ride(14, 2, false, 1);
    EXPECT_EQ(milestone(1), 2);    // stages
    EXPECT_EQ(milestone(3), 2);    // in a row
    EXPECT_EQ(milestone(10), 0);   // in grand tours
    // Two stage wins at 20 points each.
    EXPECT_EQ(milestone(18), 40);  // points
    ride(14, 3, true, 9);
    EXPECT_EQ(milestone(1), 2);
    EXPECT_EQ(milestone(6), 0);  // races
    // A win by the other team sets the run back to 0, while the count reached earlier stays at 2.
    EXPECT_EQ(world.value("SELECT VecesConsecutivas FROM Hitos WHERE Hito = 3"), 0);

    ride(32, 12, true, 1);
    for (const int once : {6, 7, 8, 10, 12, 14}) EXPECT_EQ(milestone(once), 1) << once;
    for (const int never : {9, 13, 15, 17}) EXPECT_EQ(milestone(never), 0) << never;
    // Rider 1 wins the race and rider 2 is second, so a single race counts twice here.
    EXPECT_EQ(milestone(11), 2);  // two on the podium

    world.addRace({.code = 45, .stages = 12});
    world.addRace({.code = 58, .stages = 12});
    // The constructor registers the teams for three races only, so the two new ones need their own
    // rows.
    world.run(
        "INSERT INTO RaceRegister (TeamCode, RaceCode, Season, Category, Status)"
        " VALUES (3, 45, 1, 1, 4), (3, 58, 1, 1, 4)");
    ride(45, 12, true, 1);
    // Races 32 and 45 are won by now; the milestone needs the third as well.
    EXPECT_EQ(milestone(17), 0);
    ride(58, 12, true, 1);
    EXPECT_EQ(milestone(17), 1);  // all three in one season
}

}  // namespace
