#pragma once

#include "road_stage.h"

#include <functional>

/// What the feed tells: an attack, or the first rider at a sprint or on a summit.
struct RoadMessage {
    int action = 0;  ///< 0 attack, 4 sprint, 5 to 9 climbs
    int riderCode = 0, teamCode = 0, km = 0, group = 0;
    QString surname;
};

/// A road race from the start to the last rider's finish, without a window.
///
/// It counts in race time: a step of 0.2 s moves the riders, a tick of 6 s forms groups, gives speeds and
/// lets the computer's riders decide. How fast the race is watched changes nothing in it.
class RoadRace {
public:
    static constexpr float stepTime = 0.2F;
    static constexpr int tickTime = 6;

    enum Status { waiting, running, forced, over };

    /// `course` and `chance` must outlive the race. The same seed gives the same race.
    RoadRace(RoadStage stage, const Course& course, Random& chance);
    ~RoadRace();

    void start();               ///< forms the groups and lets them ride
    void run(float seconds);    ///< of the race; nothing once it is over
    void finishNow();           ///< estimates the times of all who are still on the road
    bool mayFinishNow() const;  ///< 16 riders or more are in
    Status status() const;
    int time() const;              ///< s since the start
    FinishedStage result() const;  ///< when it is over

    const RoadStage& stage() const;
    const Course& course() const;
    std::deque<RoadRiderItem>& riders();                  ///< never moves a rider in memory
    const std::vector<RoadRiderItem*>& order() const;     ///< those on the road, from the head to the tail
    const std::vector<RoadRiderItem*>& finished() const;  ///< in the order of arrival
    const std::vector<RoadGroupItem>& groups() const;     ///< those that have finished first
    const QList<RoadPointItem>& points() const;
    RoadRiderItem* rider(int code);

    std::function<void(const RoadMessage&)> onMessage;
    std::function<void(const RoadRiderItem&)> onArrival;
    std::function<void()> onTick;  ///< groups, places and speeds are new

private:
    struct State;
    std::unique_ptr<State> state_;
};
