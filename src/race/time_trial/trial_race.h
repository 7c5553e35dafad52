#pragma once

#include "trial_ride.h"

#include <optional>

/// A time trial from the first start to the last finish, without a window: one rider after the other.
///
/// Rivals ride at once when they are sent. The player's riders are ridden by the player. Once the last of
/// them is in, the others have ridden as well: they only have to arrive.
///
///     while (race.next()) {
///         if (!race.next()->isPlayer) { race.sendRival(); continue; }
///         race.ResetBratis(course).StartBratis(); … until its phase is `in`
///         race.FinishBratis();
///     }
class TrialRace {
public:
    explicit TrialRace(TrialStage stage) : stage_(std::move(stage)) {}
    TrialRace(const TrialRace&) = delete;
    TrialRace& operator=(const TrialRace&) = delete;

    const TrialStage& stage() const { return stage_; }
    TrialStage& stage() { return stage_; }

    /// Who starts next, or is on the road; null when everybody is in.
    const TrialRider* next() const;
    /// Whether the next start is up to the player: his own riders', the first one of the stage, and each that
    /// follows one of his own.
    bool waitsForPlayer() const;

    void sendRival();
    TrialRide& ResetBratis(const Course& course);  ///< puts the player's next rider on the start line
    TrialRide* ride() { return ride_ ? &*ride_ : nullptr; }  ///< null while nobody is ridden
    const TrialRide* ride() const { return ride_ ? &*ride_ : nullptr; }
    void FinishBratis();  ///< no effect until he is in
    /// The next rider was in before the game ended: he starts no more.
    void takeIn(int seconds, float condition, std::vector<float> splits);
    /// Whoever isn't in yet rides at once, the player's riders as they were ordered to.
    void rideRest();

    /// Those who are in, by their times. Equal ones in the order of their starts.
    const std::vector<const TrialRider*>& finished() const { return finished_; }
    bool isDecided() const;        ///< nothing can change the result any more
    FinishedStage result() const;  ///< of all, when it is decided

private:
    void simulate(TrialRider& rider) const;
    void sendAtOnce();
    void arrive(const TrialRider& rider);

    TrialStage stage_;
    size_t currentRider_ = 0;
    std::optional<TrialRide> ride_;
    TrialRider beforeRide_;  // who is ridden, as he was on the start line
    std::vector<const TrialRider*> finished_;
};
