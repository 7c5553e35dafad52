#pragma once

#include "course_rider.h"
#include "trial_stage.h"

/// One of the player's riders on the road against the clock: the player steers him and says how hard he goes.
///
/// Above his threshold he gets tired, below it he recovers; too tired, he gets slow. What is left in his legs
/// for the whole way goes with the kilometres and the effort, and without it his threshold sinks for good.
class TrialRide {
public:
    static constexpr float stepTime = 0.3F;  ///< s of the race
    static constexpr float leastEffort = 0.9F, mostEffort = 1.1F;

    enum Phase { waiting, racing, braking, in };

    /// All three must outlive the ride. The rider stands on the start line.
    TrialRide(const Course& course, const QList<RaceItem>& road, TrialRider& rider);

    void StartBratis();  ///< the clock runs from now on
    void step();         ///< moves him on by `stepTime`

    void setEffort(float effort);
    void steer(int lanes);  ///< to the left if positive; he stays on the road

    Phase phase() const { return phase_; }
    const TrialRider& rider() const { return rider_; }
    const CourseRider& place() const { return place_; }
    float time() const { return time_; }  ///< s since his start
    float metres() const { return metres_; }
    int slope() const { return slope_; }  ///< percent
    float threshold() const { return threshold_; }
    float tiredness() const { return tiredness_; }  ///< 0 to 100
    bool isRecovering() const { return threshold_ > rider_.OrderedEffort; }
    bool isSlowed() const { return tiredness_ > 98; }

private:
    void race();
    void brake();
    void tire();
    void spend(float km);
    void passPoints(float metresBefore, float timeBefore);

    const Course& course_;
    const QList<RaceItem>& road_;
    TrialRider& rider_;
    CourseRider place_;
    Phase phase_ = waiting;
    float time_ = 0;
    float metres_ = 0;
    int slope_ = 0;
    float lane_ = 0;  // where he is steered to
    float threshold_ = 0;
    float tiredness_ = 0;
};
