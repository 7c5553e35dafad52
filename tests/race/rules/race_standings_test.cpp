/*
 * Works out the standings of two riders from hand-made results and checks who gets which jersey.
 */
#include "race_standings.h"

#include <gtest/gtest.h>

namespace {

CiclistaResult after(int code, const EtapaItem& stage) {
    CiclistaResult rider;
    rider.RiderCode = code;
    rider.Age = 30;
    // The same day twice, so it doesn't matter to the tests whether entry 0 or 1 is read.
    rider.Resultados = {stage, stage};
    return rider;
}

/// A time trial gives no points: its winner leads by time alone.
TEST(RaceStandings, AJerseyNeedsPoints) {
    const EtapaItem first = {.tiempo = 100, .puntometro = 1};
    EtapaItem second = {.tiempo = 110, .puntometro = 2};
    QList<CiclistaResult> riders = standingsOf(RaceList::stage, {after(1, first), after(2, second)}, 1);
    EXPECT_TRUE(riders[0].amarillo);
    for (const CiclistaResult& rider : riders) EXPECT_FALSE(rider.verde || rider.rojo) << rider.RiderCode;

    // Rider 2 is still 10 s behind and second in the list, but now he is the only one with points,
    // so he takes both other jerseys.
    second.PuntosMontana = second.PuntosRegularidad = 3;
    riders = standingsOf(RaceList::stage, {after(1, first), after(2, second)}, 1);
    EXPECT_TRUE(riders[1].verde && riders[1].rojo);
    EXPECT_FALSE(riders[0].verde || riders[0].rojo);
}

}  // namespace
