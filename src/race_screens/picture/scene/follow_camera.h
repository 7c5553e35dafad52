#pragma once

#include "race_picture.h"
#include "race_world.h"

/// Behind and above a rider. Rises where land would hide him; glides to another rider, or jumps.
class FollowCamera {
public:
    static constexpr float furthestGlide =
        13 * Course::waypointGap;  ///< units; to riders further away it jumps

    struct Subject {
        float along = 0, side = 0;  ///< units, as on `RoadLine`: before this place lies what it shows
        float ahead = 0;            ///< units to the rider himself, who may ride in the middle of others
    };
    /// From now on it shows another rider: `subject` is his place.
    void turnTo(Subject subject, bool atOnce);
    void follow(const RaceWorld& world, Subject subject, float seconds);

    /// Comes down to the riders from high behind them.
    void flyIn();
    void endFlight() { flightTime_ = 0; }
    bool isFlying() const { return flightTime_ > 0; }

    void lookFrom(RaceView view) { view_ = view; }
    void setShape(float widthByHeight) { shape_ = widthByHeight; }
    Vec3 eye() const { return eye_; }
    Vec3 target() const { return target_; }
    float sight() const { return sight_; }  ///< degrees, from top to bottom

    /// Whether any of a thing of this size is in the picture.
    bool sees(Vec3 at, float size) const;
    /// Where a place is in the picture, from 0 to 1 from the upper left; z is how far it is away, less than 0
    /// behind the camera.
    Vec3 onScreen(Vec3 at) const;

private:
    float liftOver(const RaceWorld& world, Vec3 place, Vec3 seen) const;
    float sightFor(const RoadLine& road, float along) const;
    void keepInMiddle(Vec3 rider);

    Vec3 place(Vec3 usual, Vec3 target) const;
    float duck(const RoadLine& road, float height) const;
    Vec3 flight(const RoadLine& road) const;

    Vec3 eye_, target_;
    RaceView view_ = RaceView::behind;
    float sight_ = 0;
    float lift_ = 0;  // units above the usual height
    bool isNew_ = true;
    Subject shown_;      // where it looks now
    Subject glideFrom_;  // how far that was from the rider when the glide began
    float glideTime_ = 1e9F;
    float flightTime_ = 0;  // s that are left of it
    Vec3 ahead_;            // of the look, level
    float shape_ = 16 / 9.0F;
    float halfWide_ = 1;  // tangent of half of the view, across
};
