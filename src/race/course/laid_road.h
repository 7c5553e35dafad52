#pragma once

#include "course.h"
#include "road_pieces.h"

/// A stage's road laid once, as chance will have it: it may cross itself.
class LaidRoad {
public:
    /// The route has three points or more, and lives as long as the road is being laid.
    LaidRoad(const QList<RaceItem>& route, Random& chance);
    /// By hand: each tile takes 500 m, those of towns and hairpins too.
    LaidRoad(const QList<RaceItem>& route, const std::vector<CourseTile>& laid);

    /// Whether two different stretches come so near that there is no room for land between them.
    bool touchesItself() const;

    static constexpr int leadIn = Course::waypointsPerKm;  ///< waypoints before the start line

    std::vector<CourseWaypoint> way;  ///< with those of the lead-in
    std::vector<CourseTile> tiles;

private:
    int layStart();
    int layPiece(int point);
    void layFinish(int point);

    bool isTown(int point) const { return route_[point].Environment == 7; }
    int townPiece(int point) const;
    int hairpin(bool climbing) const;
    int openPiece(int environment) const;
    void lay(int piece, float km, const RaceItem& land);
    void layWaypoints(std::span<const RoadArc> arcs, float km);

    const QList<RaceItem>& route_;
    Random& chance_;
    double x_ = 0, z_ = Course::unitsPerKm;  // units: the start line stands at the origin
    int heading_ = 0;                        // degrees
};
