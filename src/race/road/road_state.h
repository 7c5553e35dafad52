#pragma once

#include "passing_times.h"
#include "road_stage.h"

#include <functional>
#include <span>

class Course;
class Random;

/// What the feed tells: an attack, or the first rider at a sprint or on a summit.
struct RoadMessage {
    enum Event { attack, answer, point };
    Event event = attack;
    int pointType = 0;  ///< of the point where he was the first, as `PointType` has it
    int riderCode = 0, teamCode = 0, km = 0, group = 0;
};

/// A road race in the middle of it: what the rules of all three races read and write.
struct RoadState {
    RoadState(RoadStage stageToRide, const Course& course, Random& chance);
    virtual ~RoadState() = default;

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
    /// Adds a group whose head is at `metres` and stands at this place in the order.
    RoadGroupItem& openGroup(int metres, int place);
    void tell(RoadMessage::Event event, const RoadRiderItem& rider, int pointType = 0) const;
};

inline bool isRacing(const RoadRiderItem& rider) { return rider.currentOrder < RoadOrder::rollingIn; }
inline bool isPulling(const RoadRiderItem& rider) {
    return rider.currentOrder >= RoadOrder::pull && rider.currentOrder <= RoadOrder::holdGap;
}
/// Attacks, or follows an attack.
inline bool isAttacking(const RoadRiderItem& rider) {
    return rider.currentOrder == RoadOrder::attack || rider.currentOrder == RoadOrder::answerAttack ||
           rider.currentOrder == RoadOrder::escaping;
}

inline constexpr float groupEffort = 0.7F;       ///< of a rider without orders
inline constexpr float exhaustedEffort = 0.65F;  ///< all that is left then

/// Ends what a rider was told.
inline void rideOn(RoadRiderItem& rider) {
    rider.incomingOrder = RoadOrder::rideInGroup;
    rider.orderedEffort = groupEffort;
}

/// He can't answer any more, or has.
inline void forgetAttack(RoadRiderItem& rider) {
    rider.ActionChance = false;
    rider.ChanceID = 0;
}

void join(RoadGroupItem& group, RoadRiderItem& rider);

/// Who pulls on after an attack does so until others catch him: the player never told him to pull for them.
void endSpentAttacks(RoadState& race);

/// What `km` at his present effort cost a rider, and more of it in a sprint for which he gives all.
void spendCondition(RoadRiderItem& rider, float km, float fatigueBonus, bool isSprint = false);
/// How his explosiveness changes in a kilometre at an effort up to 1.
float recoveryAt(float effort);

inline bool isTaken(const RoadPointItem& point) {
    return point.passedPeople.size() >= std::ssize(point.points);
}
/// Gives the rider who has just crossed a point's line what his place there is worth.
void award(const RoadState& race, RoadRiderItem& rider, RoadPointItem& point);
/// The first rider's time counts for his whole group, which rolls in now, and for whom it has caught.
void KillGroup(RoadState& race, int number);
/// A rider is over the line. Nobody's time is below that of whoever came in before him.
void KillAsshole(RoadState& race, RoadRiderItem& rider, int order);
