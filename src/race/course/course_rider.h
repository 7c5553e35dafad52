#pragma once

#include "course.h"

#include <optional>

/// Where a rider is on the plane, and how he moves. Knows nothing of races.
struct CourseRider {
    float x = 0, z = 0;
    float heading = 0;  ///< radians, as of a waypoint
    float speed = 0;    ///< units a second of the picture, which are m/s of the race
    float lane = 0;     ///< units to the left of the road's middle, −5 to 5
    int waypoint = 0;   ///< the next one; an index of `Course::way`
    int metres = 0;     ///< of the race: the last waypoint's

    float toWaypoint = 0;  ///< units
};

/// How quickly a rider takes up what he is told, per second of the picture.
struct CourseEasing {
    float speed = 1;
    float lane = 0.5F;
    float turn = 0.5F;  ///< times his speed
};

/// Moves a rider on towards his next waypoint for a moment of the picture: at most 0.03 s at a time.
void ride(const Course& course, CourseRider& rider, float nextSpeed, float nextLane, CourseEasing easing,
          float seconds);

/// When a rider crossed the line at a waypoint on his way from one place to the next: 0 at the first, 1 at
/// the second. Lines reach 10 units to either side. Whoever has the smaller number was there first.
std::optional<float> crossedLine(const Course& course, int waypoint, const CourseRider& before,
                                 const CourseRider& after);

/// Where he is along the road's middle, for the picture: units from the start line, and to the right.
struct CoursePlace {
    float along = 0;
    float side = 0;
};
CoursePlace placeOn(const Course& course, const CourseRider& rider);
