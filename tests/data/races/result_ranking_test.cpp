/*
 * Checks what a race result does to counters, morale and money when ResultRanking is tied to one
 * connection and one race. A test reports the riders in finishing order inside rank(), and
 * counters and money are in the tables once that returns. Morale is held back until endTheDay runs
 * the daily upkeep. The place is not passed on but follows from the order of the calls, so a test
 * that wants a sixth place has to report five riders before.
 */
#include "result_ranking.h"

#include "daily_upkeep.h"
#include "finance_ledger.h"
#include "log.h"
#include "race_calendar.h"
#include "race_registration.h"
#include "random.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

/// The player's team 3 and team 4 ride races 32 (a grand tour of 12 stages), 14 (5 stages) and 15 (one day).
class RankingTest : public testing::Test {
protected:
    SmallWorld world;

    RankingTest() {
        world.addTeam({.code = 3, .isPlayer = true});
        world.addTeam({.code = 4});
        for (const int role : {1, 2, 3, 4, 5, 6}) world.addRider({.code = role, .team = 3, .role = role});
        world.addRider({.code = 9, .team = 4});
        // From 50 the largest changes in these tests, such as +50 for winning race 32, still fit
        // below the upper limit of 100.
        world.run("UPDATE Rider SET Morale = 50");
        world.addRace({.code = 32, .stages = 12});
        world.addRace({.code = 14, .category = 2, .stages = 5});
        world.addRace({.code = 15, .category = 3});
        Connection connection(world.db);
        for (const int race : {32, 14, 15}) {
            for (const int team : {3, 4}) preRegister(connection, team, 1, 1, race);
        }
    }

    // Hands a ranking for this race to the given function. The ranking lives only for this call,
    // and the connection is declared first so that it outlives the ranking using it.
    template <class Calls>
    void rank(int raceCode, Calls calls) {
        Connection connection(world.db);
        ResultRanking ranking(connection, findRace(connection, raceCode));
        calls(ranking);
    }
    void endTheDay() { EXPECT_TRUE(InWorld<DailyUpkeep>(world).SuperShittyCommit()); }
    // Change from 50, the value set in the constructor.
    double morale(int rider) {
        return world.real("SELECT Morale - 50 FROM Rider WHERE RiderCode = " + QString::number(rider));
    }
    int account(Account which) {
        Connection connection(world.db);
        return balanceOf(connection, which);
    }
};

// Nothing has to be committed after rank(). Rider 1 gets 50 points for his place and 10 with the
// mountain jersey, 60 together, and his team gets the same. UCITeam(false) then counts a stage for
// both teams, though not a race.
TEST_F(RankingTest, RidersAndTeamsAreCounted) {
    const LogCapture quiet;
    rank(14, [](ResultRanking& ranking) {
        ranking.UCIStats(1, 3, true, true);
        ranking.UCIStats(9, 4, false, false);
        ranking.UCIPoints(1, 3, 50, ResultRanking::place);
        ranking.UCIPoints(1, 3, 10, ResultRanking::mountainJersey);
        ranking.UCIPoints(9, 4, 5, ResultRanking::pointsJersey);
        ranking.UCIYoung(9, 4);
        ranking.UCITeam(false);
    });
    const QString counters =
        " (Points, Races, Stages, RaceWins, StageWins, MountainWins, PointWins, YoungWins) = ";
    for (const QString& line : {"Rider WHERE RiderCode = 1 AND" + counters + "(60, 1, 0, 1, 0, 1, 0, 0)",
                                "Rider WHERE RiderCode = 9 AND" + counters + "(5, 0, 1, 0, 0, 0, 1, 1)",
                                "Team WHERE TeamCode = 3 AND" + counters + "(60, 0, 1, 1, 0, 1, 0, 0)",
                                "Team WHERE TeamCode = 4 AND" + counters + "(5, 0, 1, 0, 0, 0, 1, 1)"}) {
        EXPECT_EQ(world.value("SELECT count(*) FROM " + line), 1) << line.toStdString();
    }
}

TEST_F(RankingTest, MoraleFollowsThePlaceAndTheRole) {
    struct Case {
        int race;
        bool isFinal;
        int place;
        std::array<double, 6> changes;
    };
    // The changes are listed by role, 1 to 6. Place 5 is the last that raises morale at the end of
    // a race; place 6 costs role 2 as much as 10 points in race 32 but 3 in race 14.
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
        world.run("UPDATE Rider SET Morale = 50");
        const LogCapture quiet;
        rank(race, [&](ResultRanking& ranking) {
            // Before each of the player's riders, rider 9 fills the places ahead. His first call
            // is a win, which starts the count again; otherwise rider 2 would be placed behind
            // everybody reported for rider 1.
            for (int rider = 1; rider <= 6; ++rider) {
                for (int before = 1; before < place; ++before) ranking.UCIStats(9, 4, isFinal, before == 1);
                ranking.UCIStats(rider, 3, isFinal, place == 1);
            }
        });
        EXPECT_EQ(world.real("SELECT max(abs(Morale - 50)) FROM Rider"), 0);  // only at the day's end
        endTheDay();
        for (int role = 1; role <= 6; ++role) EXPECT_NEAR(morale(role), changes[role - 1], 1e-9) << role;
        // Rider 9 was reported too, but morale follows results for the player's team only.
        EXPECT_EQ(morale(9), 0);
    }
}

TEST_F(RankingTest, MoraleStaysWithinItsBounds) {
    const LogCapture quiet;
    world.run("UPDATE Rider SET Morale = iif(RiderCode = 1, 99, 4)");
    // Rider 1 wins and would go from 99 to 149. Rider 9 takes places 2 to 5, which makes rider 2
    // sixth and would take him from 4 to -6. They must stop at 100 and 0, which is 50 above and
    // below the base of morale().
    rank(32, [](ResultRanking& ranking) {
        ranking.UCIStats(1, 3, true, true);
        for (int place = 2; place <= 5; ++place) ranking.UCIStats(9, 4, true, false);
        ranking.UCIStats(2, 3, true, false);
    });
    endTheDay();
    EXPECT_EQ(morale(1), 50);
    EXPECT_EQ(morale(2), -50);
}

TEST_F(RankingTest, WithoutAContractMoraleStays) {
    world.run("DELETE FROM RiderContract WHERE RiderCode = 1");
    rank(14, [](ResultRanking& ranking) {
        ranking.UCIStats(1, 3, false, false);
        // The three get the same award, yet only rider 5 gains: rider 1 has no contract, and role
        // 6 isn't moved by it.
        for (const int rider : {1, 5, 6}) ranking.UCIYoung(rider, 3);
    });
    endTheDay();
    EXPECT_EQ(morale(1), 0);
    EXPECT_EQ(morale(5), 1);
    EXPECT_EQ(morale(6), 0);
}

TEST_F(RankingTest, SponsorsPayForWins) {
    // Three sponsors; the last one is not under contract. Level 50 % for 36 days is a quarter of the season's
    // money.
    for (const auto& [code, percent, place, tokens] :
         std::initializer_list<std::array<int, 4>>{{1, 1, 1, 0}, {2, 2, 2, 1}, {3, 50, 0, 0}}) {
        world.add("Sponsors", {{"SponsorCode", code},
                               {"TiempoContrato", 36},
                               {"PrimaEtapa", percent},
                               {"PrimaCarrera", 2 * percent},
                               {"PrimaGranVuelta", 4 * percent},
                               {"Seleccionado", place > 0},
                               {"ApareceComoPatrocinador", place},
                               {"Tokens", tokens},
                               {"Nivel", 50},
                               {"TokenDePrima", 2 * tokens}});
    }
    struct Case {
        int race;
        bool isFinal;
        int prize;
        int tokens;
    };
    // Sponsor 1 pays 20000 per percent and sponsor 2 pays 10000. In races 14 and 15 a race win
    // brings a token and 10000 less money: (40000 + 40000 - 10000) / 2 = 35000 for race 14. Race
    // 32 and stage wins bring money alone.
    for (const auto& [race, isFinal, prize, tokens] : std::initializer_list<Case>{
             {32, true, 80000 + 80000, 0},
             {14, true, (40000 + 40000 - 10000) / 2, 1},
             {15, true, (40000 + 40000 - 10000) / 4, 1},
             {32, false, (20000 + 20000) / 2, 0},
             {14, false, (20000 + 20000) / 2 / 2, 0},
             {15, false, 0, 0},
         }) {
        SCOPED_TRACE(testing::Message() << "race " << race << (isFinal ? ", the race" : ", a stage"));
        const LogCapture quiet;
        // Starts the books at zero; otherwise race 15 would show two tokens, one of them from race
        // 14.
        world.run("UPDATE Finanzas SET Temporada = 0");
        // Three results are reported, but one must be paid: second place earns no prize, and
        // neither does a win by the other team.
        rank(race, [&](ResultRanking& ranking) {
            ranking.UCIStats(1, 3, isFinal, true);
            ranking.UCIStats(2, 3, isFinal, false);
            ranking.UCIStats(9, 4, isFinal, true);
        });
        EXPECT_EQ(account(Account::racePrizes), prize);
        EXPECT_EQ(account(Account::balance), prize);
        EXPECT_EQ(account(Account::tokens), tokens);
    }

    // Nobody is left to pay, and race 14 now ends on the day it starts. The first call logs that
    // there are no bonuses, the second that a one-day race has no stage prize.
    world.run("UPDATE Sponsors SET Seleccionado = 0; UPDATE Races SET EndDate = StartDate");
    const LogCapture log;
    rank(14, [](ResultRanking& ranking) { ranking.UCIStats(1, 3, true, true); });
    EXPECT_TRUE(log.contains("Error al obtener las primas: "));
    rank(14, [](ResultRanking& ranking) { ranking.UCIStats(1, 3, false, true); });
    EXPECT_TRUE(log.contains("Es carrera de un dia no se da premio por ganar etapa"));
}

TEST_F(RankingTest, TakingPartIsPaid) {
    const auto ride = [&](int race) { rank(race, [](ResultRanking& ranking) { ranking.UCITeam(true); }); };
    struct Case {
        int race;
        int draw;  ///< percent more or less
        int money;
    };
    // The sums before the draw are 40000, 12000 and 2000 for races 32, 14 and 15. A draw of 50
    // makes 3000 of the last, and -100 leaves nothing.
    for (const auto& [race, draw, money] :
         std::initializer_list<Case>{{32, 100, 80000}, {14, 0, 12000}, {15, -100, 0}, {15, 50, 3000}}) {
        world.run("UPDATE Finanzas SET Temporada = 0");
        ScriptedRandom random({double(draw)});
        const RandomScope scope(random);
        ride(race);
        EXPECT_EQ(account(Account::startMoney), money) << race;
    }
    // Registered but marked as Exterminated, the team isn't paid for taking part.
    world.run(
        "UPDATE Finanzas SET Temporada = 0; UPDATE RaceRegister SET Exterminated = 1 WHERE TeamCode = 3");
    ride(32);
    EXPECT_EQ(account(Account::startMoney), 0);
}

}  // namespace
