#pragma once

#include "rider_records.h"
#include "road_stage.h"

/// The general classification from the stages before this one, by time, with the wearers of the jerseys.
QList<RoadClasItem> standingsBefore(const QList<CiclistaResult>& results, const QList<RiderItem>& riders,
                                    const QList<RaceTeamItem>& teams);
