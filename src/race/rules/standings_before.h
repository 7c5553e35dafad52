#pragma once

#include "race_records.h"
#include "rider_records.h"

/// A rider in the general classification before the stage.
struct RoadClasItem {
    int riderCode = 0, teamCode = 0, age = 0;
    QString nameString, teamAbb;
    int time = 0, points = 0, mountainPoints = 0;
    int pos = 0;
    bool isPlayer = false, isLead = false, isYoung = false, isPoints = false, isMount = false;
};

/// The general classification before this stage, from `results`, the best first, with the wearers of the
/// jerseys. `riders` are the starters.
QList<RoadClasItem> standingsBefore(int stage, const FullRaceItem& race, QList<CiclistaResult> results,
                                    const QList<RiderItem>& riders, const QList<RaceTeamItem>& teams);
