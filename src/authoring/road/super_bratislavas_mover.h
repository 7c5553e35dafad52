#pragma once

#include "course_rider.h"

/// Rides along a road that is being laid, and waits where it ends.
class SuperBratislavasMover {
public:
    int nextWp = 0;           ///< the waypoint where he stops
    int currentWaypoint = 0;  ///< the one he rides to; below `nextWp` or equal
    float speed = 4;          ///< units a second
    float rotationSpeed = 8;  ///< of the way to where he should look, each second

    void ride(const Course& course, float seconds);
    /// Stands at a waypoint from now on.
    void stand(const Course& course, int waypoint);
    CoursePlace place(const Course& course) const;

    float x = 0, z = 0, heading = 0;  ///< as of a waypoint
};
