#pragma once

#include "course.h"

#include <vector>

/// Where people watch, from the start to the finish: in clusters, with single ones between them.
class RoadsideCrowd {
public:
    RoadsideCrowd(const Course& course, bool isTimeTrial);

    enum Kind : quint8 { nobody, single, cluster };
    struct Stand {
        Kind kind = nobody;
        bool isLeft = false;
        bool isDense = false;  ///< several rows
    };
    /// At a place along the road, in units from the start line.
    Stand at(float along) const;

private:
    std::vector<Stand> stands_;  // by waypoint
};
