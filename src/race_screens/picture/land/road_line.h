#pragma once

#include "course.h"
#include "picture_math.h"
#include "world_region.h"

#include <array>

/// A place on the road, with its directions.
struct RoadPlace {
    Vec3 at, forward, right;
};

/// What changes along a road. Shares run from 0 to 1 and are smooth, so that nothing ends at a line.
enum class RoadTrait : quint8 {
    halfWidth,  ///< units
    slope,      ///< 0.08 is 8 %
    wild,       ///< 0 plains, 1 high mountains
    twist,      ///< hairpins
    town,
    houses,  ///< scattered along the road
    works,   ///< halls of factories
    wood,
    bare,  ///< stony ground
    snow,
    cobbles,
    gravel,
    count
};

/// A line over the road, or a sign beside it.
struct RoadBanner {
    enum Kind : quint8 { start, finish, lastKilometre, summit, sprint, distance } kind;
    float along = 0;
    QString text;
};

/// The road of a stage with its heights. Lengths and heights are in units of 10 m of the race; places along
/// the road count from the start line. Several threads read it at once; it never changes.
class RoadLine {
public:
    RoadLine(const Course& course, const QList<RaceItem>& route, const PartOfWorld& part = {});

    /// How high up a place would be in the Alps for trees, rock and snow to be alike; both in units.
    float alpine(float height) const {
        return std::min(height - warmth_, treeLine + (height - treeLine - warmth_) * thinness_);
    }
    float warmth() const { return warmth_; }
    float thinness() const { return thinness_; }
    static constexpr float treeLine = 190;

    float begin() const { return begin_; }  ///< there is road before the start line
    float end() const;                      ///< and behind the finish
    float finish() const { return finish_; }
    const std::vector<RoadBanner>& banners() const { return banners_; }

    /// `side` is to the right of the middle. Places beyond the ends are at the ends.
    RoadPlace along(float along, float side = 0) const;
    float trait(RoadTrait trait, float along) const;
    float half(float along) const { return trait(RoadTrait::halfWidth, along); }
    /// From the middle of the straight way between two places to the middle of the road between them.
    Vec3 bend(float from, float to) const;

    /// The road as it is seen from a place on the plane.
    struct Near {
        float distance = 1e9F;  ///< to its middle; 1e9 if it is further away than `reach`
        float along = 0, side = 0;
        float height = 0, half = 4.6F;
        float around = 0;  ///< mean height of all the road near by; the nearest counts most
    };
    static constexpr float reach = 48;
    Near nearest(float x, float z) const;

    static constexpr float gap = 2;  ///< between two of the points
    const std::vector<Vec3>& points() const { return points_; }
    float alongOf(size_t point) const { return begin_ + static_cast<float>(point) * gap; }

private:
    void layPoints(const Course& course);
    void raise(const QList<RaceItem>& route);
    void markGround(const Course& course, const QList<RaceItem>& route);
    bool isHairpin(float place) const;
    void placeBanners(const Course& course, const QList<RaceItem>& route);
    void sortIntoSquares();
    std::vector<float>& values(RoadTrait trait) { return traits_[static_cast<size_t>(trait)]; }

    std::vector<Vec3> points_;
    std::array<std::vector<float>, static_cast<size_t>(RoadTrait::count)> traits_;
    float begin_ = 0, finish_ = 0;
    float plains_ = 0;                 // m
    float warmth_ = 0, thinness_ = 1;  // see `alpine`
    std::vector<RoadBanner> banners_;

    // Which points lie in a square of the plane or next to it; squares are `reach` wide
    std::vector<std::vector<int>> squares_;
    float left_ = 0, top_ = 0;
    int across_ = 0, down_ = 0;
};
