#pragma once

#include "race_picture.h"

/// Some 130 riders in an escape, a bunch and a group that has lost it: a field for pictures of roads, without
/// a race.
class RidingField {
public:
    RidingField(QList<RaceItem> route, int teams, bool women);

    static constexpr float stepTime = 0.02F;  ///< s of the picture

    void jump(float km);  ///< of the bunch's last rider
    void step(float pace);
    float km() const { return bunch_ / Course::unitsPerKm; }
    int followed() const { return followed_; }
    std::vector<PictureRider> riders() const;

private:
    struct Member {
        PictureRider rider;
        float ahead, lane;  ///< units: of the bunch's last rider, and to the right
        float rhythm;
    };
    float slope() const;

    QList<RaceItem> route_;
    std::vector<Member> members_;
    float bunch_ = 0;  // units along the road
    float speed_ = 9;
    float time_ = 0;
    int followed_ = 0;
};
