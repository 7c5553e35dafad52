#pragma once

#include <QList>
#include <QString>

struct RaceTeamItem;
struct RiderItem;
struct RoadClasItem;

/// What every kind of race that is watched knows of a rider at the start.
struct StageStarter {
    QString Name, Surname, TeamName, Face;
    int Spec = 0;
    bool isPlayer = false;
    bool isLeader = false, isYoung = false, isMountain = false, isPoints = false;  ///< before the stage

    float Condition = 0;      ///< what is left in his legs, 0 to 100
    float Tirednessmult = 1;  ///< a factor on what riding costs him

    /// Takes over what he is like on a morning in this block of the season.
    void introduce(const RiderItem& rider, const QList<RaceTeamItem>& teams, int block);
    void wearJerseys(const RoadClasItem& standing);
};
