#pragma once

#include "course.h"

#include <vector>

/// Where people watch, from the start to the finish: in clusters, which are denser in towns and on mountains
/// than in the plains, with single ones between them.
class RoadsideCrowd {
public:
    explicit RoadsideCrowd(const Course& course);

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
