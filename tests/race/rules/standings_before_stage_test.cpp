/*
 * Checks that a stage without results leaves the standings as they were, and that no results give
 * no standings.
 */
#include "standings_before.h"

#include <gtest/gtest.h>

/// Nobody has ridden the second stage: its road was missing.
TEST(StandingsBeforeStage, AreThoseAfterTheLastStageThatWasRidden) {
    const FullRaceItem tour = {.Stages = 4, .Points = 1, .Mountain = 1, .Young = 1};
    QList<RiderItem> starters(2);
    QList<CiclistaResult> results(2);
    // Rider 1 takes 100 s and is second, rider 2 takes 90 s and wins, so the starters' order can't
    // pass for the right one.
    for (const int i : {0, 1}) {
        starters[i].RiderCode = results[i].RiderCode = i + 1;
        starters[i].Age = 30;
        const EtapaItem first{.etapa = 1, .tiempo = 100 - 10 * i, .puntometro = 2 - i};
        results[i].Resultados = {first, first};
    }
    // There are results for stage 1 only, so both calls must fall back on it.
    for (const int stage : {2, 3}) {
        const QList<RoadClasItem> standings = standingsBefore(stage, tour, results, starters, {});
        ASSERT_EQ(standings.size(), 2) << stage;
        EXPECT_EQ(standings[0].riderCode, 2);
        EXPECT_TRUE(standings[0].isLead);
    }
    EXPECT_TRUE(standingsBefore(3, tour, {}, starters, {}).isEmpty());
}
