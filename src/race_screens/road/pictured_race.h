#pragma once

#include "race_picture.h"
#include "road_race.h"
#include "stage_morning.h"

/// Who has won, or comes to the line alone: he raises his arms. Null as long as there is nobody.
const RoadRiderItem* winnerInSight(const RoadRace& race);

/// A road race as its 3D picture shows it: who rides in which clothes, and what each of them does.
class PicturedRace {
public:
    PicturedRace(RoadRace& race, const StageMorning& morning);

    const PictureLook& look() const { return look_; }
    std::vector<PictureRider> riders() const;  ///< as they are now

private:
    RoadRace& race_;
    PictureLook look_;
    std::vector<PictureRider> riders_;  // what stays the same
};
