#pragma once

#include "course.h"

/// How likely people stand at a waypoint, in thousandths. They like company: whoever places them asks for
/// each waypoint in turn, and a row of people that goes on stays on its side of the road.
struct CourseCrowd {
    int begins = 0;  ///< a row of people, or somebody alone
    int goesOn = 0;
};

/// People at a road race go where there is something to see: into towns and onto climbs.
CourseCrowd crowdAtRace(const Course& course, int waypoint);
/// At a time trial they stand at the start and at the finish; short ones are lined all along.
CourseCrowd crowdAtTimeTrial(const Course& course, int waypoint);
