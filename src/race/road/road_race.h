#pragma once

#include "road_deeds.h"
#include "road_state.h"

#include <limits>

/// A road race from the start to the last rider's finish, without a window. The rules of each of the three
/// races stand behind it.
///
/// It counts in race time: a step of 0.2 s moves the riders; at each tick they form groups, get speeds, and
/// the computer's riders decide. How fast the race is watched changes nothing in it, nor how far: who leaves
/// it finds the result that he would have seen.
class RoadRace {
public:
    static constexpr float stepTime = 0.2F;

    enum Status { waiting, running, over };

    virtual ~RoadRace();

    void start();  ///< forms the groups and lets them ride
    /// Rides on for so many seconds of the race. As soon as the last of the player's riders is in, it ends:
    /// the others come in unseen.
    void run(float seconds);
    /// Ends it now: all others come in unseen, with the orders as they stand. That takes a moment; whoever
    /// has something to show meanwhile calls it with so many steps at a time, until the race is over.
    void ForceFinish(int mostSteps = std::numeric_limits<int>::max());
    virtual bool mayFinishNow() const { return false; }  ///< the player is offered to end it
    Status status() const { return status_; }
    int time() const { return state_->time; }  ///< s since the start
    FinishedStage result() const;              ///< when it is over

    // What a rider does, and what the player can tell him
    virtual const RoadDeed& deedOf(const RoadRiderItem& rider) const = 0;
    virtual QList<RoadOffer> offersTo(const RoadRiderItem& rider) const = 0;
    virtual bool isStrategyLocked(const RoadRiderItem& rider) const = 0;  ///< what he goes for by himself
    /// Whether the player can tell what a rider does and how good he is: his own, and some of the others.
    virtual bool showsDeed(const RoadRiderItem& rider) const {
        return rider.isPlayer || isAttack(deedOf(rider));
    }
    virtual bool showsAverage(const RoadRiderItem& rider) const { return rider.isPlayer; }
    virtual bool canAnswer(const RoadRiderItem& rider) const;             ///< an attack, right now
    virtual bool canSprint(const RoadRiderItem&) const { return false; }  ///< for a point, if he is told to
    virtual CoursePlace placeOf(const RoadRiderItem& rider) const = 0;    ///< for the picture

    const RoadStage& stage() const { return state_->stage; }
    const Course& course() const { return state_->course; }
    std::deque<RoadRiderItem>& riders() { return state_->stage.riders; }  ///< never moves a rider in memory
    const std::vector<RoadRiderItem*>& order() const { return state_->order; }  ///< from the head to the tail
    const std::vector<RoadRiderItem*>& finished() const { return state_->finished; }  ///< as they arrived
    const std::vector<RoadGroupItem>& groups() const { return state_->groups; }  ///< the finished ones first
    const QList<RoadPointItem>& points() const { return state_->points; }
    RoadRiderItem* rider(int code);

    // What is seen of it
    std::function<void(const RoadMessage&)> onMessage;
    std::function<void(const RoadRiderItem&)> onArrival;
    std::function<void()> onTick;  ///< groups, places and speeds are new

protected:
    /// `tickTime` in seconds of the race.
    RoadRace(std::unique_ptr<RoadState> state, int tickTime);

    virtual void setOff() = 0;                    ///< before the first tick
    virtual bool standsStill() { return false; }  ///< asked before each step, which then passes without time
    virtual void step() = 0;                      ///< moves everybody
    virtual void tick() = 0;
    virtual void chooseForPlayer() {}  ///< where the race waits for him, and nobody is there any more
    RoadState& state() { return *state_; }

    Status status_ = waiting;

private:
    void takeSteps(int mostUnseen);

    const std::unique_ptr<RoadState> state_;
    const int stepsOfTick_;
    int steps_ = 0;
    float timeToRide_ = 0;  // s, less than a step
    bool isSeen_ = true;
};
