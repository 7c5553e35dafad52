#include "road_state.h"

#include "course.h"
#include "stage_points.h"

#include <algorithm>

namespace {

QList<RoadPointItem> pointsOf(const RoadStage& stage, const Course& course) {
    QList<RoadPointItem> points;
    for (const CourseGate& gate : course.gates()) {
        int type = stage.stageData[gate.point].Type;
        if (gate.finish && type <= summitFinish) type = flatFinish;
        points.append({.pointInDB = gate.point,
                       .type = type,
                       .points = gate.finish ? pointsAtFinish() : pointsAt(type),
                       .climbPoints = gate.finish ? pointsAt(type - summitFinish) : std::span<const int>()});
    }
    return points;
}

}  // namespace

RoadState::RoadState(RoadStage stageToRide, const Course& road, Random& random)
    : stage(std::move(stageToRide)),
      course(road),
      chance(random),
      points(pointsOf(stage, road)),
      headTimes(static_cast<int>(stage.stageData.size())) {
    for (RoadRiderItem& rider : stage.riders) {
        rider.gridPlace = static_cast<int>(order.size());
        order.push_back(&rider);
    }
}

int RoadState::pointAt(int metres) const {
    return std::clamp(metres / 500, 0, static_cast<int>(stage.stageData.size()) - 1);
}

void RoadState::tell(int action, const RoadRiderItem& rider) const {
    onMessage({.action = action,
               .riderCode = rider.riderID,
               .teamCode = rider.teamID,
               .km = (rider.lastVirtualPos + 500) / 1000,
               .group = rider.currentGroup,
               .surname = rider.Surname});
}
