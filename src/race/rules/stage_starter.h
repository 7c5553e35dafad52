#pragma once

#include <QString>

struct RiderItem;
struct StageMorning;

/// What every kind of race that is watched knows of a rider at the start.
struct StageStarter {
    QString Name, Surname, TeamName, Face;
    int Spec = 0;
    bool isPlayer = false;
    bool isLeader = false, isYoung = false, isMountain = false, isPoints = false;  ///< before the stage
    int General = 0;   ///< place in the race before the stage; 0 without one
    int clasTime = 0;  ///< s, before the stage

    float Condition = 0;      ///< what is left in his legs, 0 to 100
    float Tirednessmult = 1;  ///< a factor on what riding costs him

    /// Takes over what he is like this morning, and how he stands in the race.
    void introduce(const RiderItem& rider, const StageMorning& morning);
};
