#pragma once

#include "race_picture.h"

#include <array>
#include <unordered_map>

class RoadLine;

/// A rider as he is drawn at this moment.
struct DrawnRider {
    int code = 0;
    float along = 0, side = 0;  ///< units, as on `RoadLine`
    float pedals = 0;           ///< radians
    float wheels = 0;           ///< turns, below 1
    float standing = 0;         ///< 0 in the saddle, 1 out of it
    float crouching = 0;        ///< 0 upright, 1 flat over the bike
    float celebrating = 0;      ///< 0 hands on the bars, 1 over the head
    bool isOneHanded = false;   ///< in which only the right one is lifted
    float fallen = 0;           ///< 1: he lies on the road
    float swaying = 0;          ///< how much he throws the bike about
    int kit = 0, number = 0;
    PictureFace face;
    int order = -1;
    bool isSheltered = false;
    QString name;
};

/// Turns the places that the race tells every now and then into smooth movement at the display's rate. Moves
/// riders a little aside where the race, which knows no bodies, lets them ride through each other.
class RiderMotion {
public:
    explicit RiderMotion(const RoadLine& road) : road_(&road) {}
    void renew(const RoadLine& road) { road_ = &road; }  ///< they ride on another one from now on

    static constexpr float step = 0.02F;  ///< s between two times that the race tells its places
    /// Units back from one place to the next: nobody rides there, the race has put him there.
    static constexpr float putBack = 10;

    void take(const std::vector<PictureRider>& riders);
    void advance(float seconds, float pace);  ///< by what the display's clock says

    const std::vector<DrawnRider>& riders() const { return drawn_; }  ///< from the last one to the head
    const DrawnRider* find(int code) const;

private:
    struct Moment {
        float time = -1e9F;  // s
        float along = 0, side = 0;
    };
    struct Track {
        std::array<Moment, 8> moments;  // the latest one is at `latest`
        size_t latest = 0;
        PictureRider told;
        DrawnRider drawn;
        float push = 0;    // units to the right: what he gives way to others
        int lastSeen = 0;  // number of the telling
    };
    Moment momentOf(const Track& track) const;
    void pose(Track& track, float seconds, float pace) const;
    void giveWay(float seconds);

    const RoadLine* road_;
    std::unordered_map<int, Track> tracks_;
    std::vector<DrawnRider> drawn_;
    int tellings_ = 0;
    float told_ = 0, shown_ = 0;  // s: of the latest places, and of the picture
    float life_ = 0;              // s that have passed, for what changes by itself
};
