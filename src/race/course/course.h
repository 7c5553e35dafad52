#pragma once

#include "chosen_roadside.h"
#include "race_records.h"

#include <array>
#include <vector>

class LaidRoad;
class Random;

/// What a stretch of road is like: bends are the single curves of open country.
enum class CourseGround : quint8 { open, hairpins, town };

/// A point that riders steer by; there is one every 41.7 m of the race.
struct CourseWaypoint {
    float x = 0, z = 0;  ///< units; z grows backwards
    float heading = 0;   ///< radians: 0 looks to −z, to the right is positive
    float km = 0;        ///< from the start; negative before it
    CourseGround ground = CourseGround::open;
    int tile = 0;
};

/// A piece of road: 500 m in the open, 1 km in towns and hairpins.
struct CourseTile {
    float km = 0;   ///< where it begins
    int piece = 0;  ///< its shape
    CourseGround ground = CourseGround::open;
    int environment = 0;  ///< 0 urban, 1 industrial, 2 and 3 grassland, 4 to 6 bare ground, 7 town
    int climate = 0;      ///< 0 wet, 1 dry, 2 snow, 3 arid, 4 Asia, 5 America
    int surface = 0;      ///< 20 and 25: cobbles and gravel
    int slope = 0;        ///< percent

    // What somebody chose for a road that he lays by hand
    std::array<ChosenSide, 2> sides = {};  ///< the left one, the right one
    int town = 0;                          ///< which one of many stands here
};

/// A line across the road where something counts: an intermediate sprint, a summit, the finish.
struct CourseGate {
    int point = 0;     ///< of the route
    int waypoint = 0;  ///< where the line stands
    int approach = 0;  ///< the waypoint from which riders sprint for it
    bool finish = false;
};

/// A sign at the roadside that tells how far it is to the finish.
struct CourseSign {
    int waypoint = 0;
    int kmToGo = 0;  ///< 20, 10 or 5
};

/// A stage's road on a flat plane, laid from its route piece by piece. Heights are the picture's business.
///
/// A unit is 10 m of the race, and the race runs ten times as fast as a real one: riders pass at the speed
/// that one expects. Courses never cross themselves, and reach on behind the finish.
class Course {
public:
    explicit Course(const QList<RaceItem>& route, Random& chance);
    /// As far as it is laid by hand: `laid` has a tile for each 500 m from the start on. Its gates and signs
    /// are those of the whole route.
    Course(const QList<RaceItem>& route, const std::vector<CourseTile>& laid);

    static constexpr float unitsPerKm = 100;
    static constexpr int waypointsPerKm = 24;
    static constexpr float waypointGap = unitsPerKm / waypointsPerKm;  ///< units

    const std::vector<CourseWaypoint>& way() const { return way_; }            ///< from the start line on
    const std::vector<CourseWaypoint>& startWay() const { return startWay_; }  ///< the kilometre before it
    const std::vector<CourseTile>& tiles() const { return tiles_; }
    const std::vector<CourseGate>& gates() const { return gates_; }  ///< in the order of the road
    const CourseGate& finish() const { return gates_.back(); }
    /// In units from the start line.
    float finishLine() const { return static_cast<float>(finish().waypoint) * waypointGap; }
    const std::vector<CourseSign>& signs() const { return signs_; }

private:
    void take(LaidRoad& road);
    void placeGates(const QList<RaceItem>& route);
    void placeSigns();

    std::vector<CourseWaypoint> way_;
    std::vector<CourseWaypoint> startWay_;
    std::vector<CourseTile> tiles_;
    std::vector<CourseGate> gates_;
    std::vector<CourseSign> signs_;
};
