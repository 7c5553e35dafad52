#pragma once

#include "road_line.h"

/// From where the camera usually sees a rider.
struct CameraPlace {
    Vec3 eye, target;
};
CameraPlace usualCamera(const RoadLine& road, float along);
/// How many units before that place a rider is still in sight, so that the camera can stay behind his bunch.
float mostRoom(const RoadLine& road, float along);

/// In a bend, the camera looks across the inner side. What stands there must be low, or further out, so that
/// nothing hides the riders. Known once the road is laid; never changes.
class ClearView {
public:
    explicit ClearView(const RoadLine& road);

    /// Whether a thing that reaches `radius` units around this place may stand there, however tall it is.
    bool isFree(float x, float z, float radius) const;
    bool isFree(const RoadLine::Near& near, float radius) const;

private:
    const RoadLine& road_;
    std::vector<float> left_, right_;  // for each point of the road: units from its middle that are kept free
};
