#pragma once

#include "race_records.h"

constexpr int youngAge = 25;  ///< riders below it are in the list of the young

/// The classifications of a race, as its panels show them.
enum class RaceList { stage = 1, general, young, mountain, points };

/// The results of one list after this stage, the best first, with the jerseys that the leaders wear. `stage`
/// counts from 1.
/// Riders without a result of this stage are left out.
QList<CiclistaResult> standingsOf(RaceList list, QList<CiclistaResult> results, int stage);

/// The totals that a list shows of a rider: those of the stage in the stage's list, else those of the race.
inline const EtapaItem& shownResult(RaceList list, const CiclistaResult& rider, int stage) {
    return rider.Resultados[list == RaceList::stage ? stage : 0];
}
