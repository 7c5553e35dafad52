#pragma once

#include "passing_times.h"
#include "road_race.h"

/// A race in the middle of it: what all of its rules read and write.
struct RoadField {
    RoadField(RoadStage stageToRide, const Course& course, Random& chance);

    RoadStage stage;
    const Course& course;
    Random& chance;

    int time = 0;                          ///< s since the start
    std::vector<RoadRiderItem*> order;     ///< on the road, from the head to the tail
    std::vector<RoadRiderItem*> finished;  ///< in the order of arrival
    std::vector<RoadGroupItem> groups;     ///< those that have finished first
    std::vector<RoadGroupItem> finishedGroups;
    QList<RoadPointItem> points;
    PassingTimes headTimes;
    int MainGroupID = 0;  ///< the largest group's place in the list

    std::function<void(const RoadMessage&)> onMessage = [](const RoadMessage&) {};
    std::function<void(const RoadRiderItem&)> onArrival = [](const RoadRiderItem&) {};

    int length() const { return 500 * (static_cast<int>(stage.stageData.size()) - 1); }  ///< m
    /// The route's point that a rider at `metres` has passed last.
    int pointAt(int metres) const;
    RoadGroupItem& groupOf(const RoadRiderItem& rider) { return groups[rider.currentGroup - 1]; }
    /// The riders of a group that is still racing, from its head to its tail. Valid until somebody arrives.
    std::span<RoadRiderItem* const> ridersOf(const RoadGroupItem& group) const {
        return std::span(order).subspan(group.firstInOrder, group.Riders);
    }
    void tell(int action, const RoadRiderItem& rider) const;
};

inline bool isRacing(const RoadRiderItem& rider) { return rider.currentOrder < RoadOrder::rollingIn; }
inline bool isPulling(const RoadRiderItem& rider) {
    return rider.currentOrder == RoadOrder::pull || rider.currentOrder == RoadOrder::holdGap;
}
/// Attacks, or follows an attack.
inline bool isAttacking(const RoadRiderItem& rider) {
    return rider.currentOrder == RoadOrder::attack || rider.currentOrder == RoadOrder::answerAttack;
}

inline constexpr float groupEffort = 0.7F;       ///< of a rider without orders
inline constexpr float exhaustedEffort = 0.65F;  ///< all that is left then

/// Ends what a rider was told.
inline void rideOn(RoadRiderItem& rider) {
    rider.incomingOrder = RoadOrder::rideInGroup;
    rider.orderedEffort = groupEffort;
}

// The start
void linkRoles(RoadField& race);      ///< helpers with those whom they serve
void setAims(RoadField& race);        ///< who fights for points and on climbs
void setObjectives(RoadField& race);  ///< of the computer's riders
void placeAtStart(RoadField& race);

// A tick, in this order
void takeOrders(RoadField& race);  ///< what riders were told since the last one
void formGroups(RoadField& race);
void setGroupSpeeds(RoadField& race);
void chooseLanes(RoadField& race);
void setEfforts(RoadField& race);
void decide(RoadField& race);  ///< of the computer's riders

// Lines across the road
void enterZones(RoadField& race, RoadRiderItem& rider);  ///< where he decides whether to sprint
void crossLine(RoadField& race, RoadRiderItem& rider);   ///< of his next point, in the order of crossing
void ForceFinish(RoadField& race);                       ///< estimates the times of all who are on the road
