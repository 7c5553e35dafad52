#pragma once

#include "road_race.h"

struct RoadField;

/// The live race: it never stops, and the player's orders decide it, at sprints too.
class LiveRoadRace final : public RoadRace {
public:
    /// `course` and `chance` must outlive the race. The same seed gives the same race.
    LiveRoadRace(RoadStage stage, const Course& course, Random& chance);

    bool mayFinishNow() const override;  ///< 16 riders or more are in
    const RoadDeed& deedOf(const RoadRiderItem& rider) const override;
    QList<RoadOffer> offersTo(const RoadRiderItem& rider) const override;
    bool isStrategyLocked(const RoadRiderItem& rider) const override;
    bool canAnswer(const RoadRiderItem& rider) const override;
    bool canSprint(const RoadRiderItem& rider) const override;
    CoursePlace placeOf(const RoadRiderItem& rider) const override;

    /// Tells him to fight for mountain points or points, or to go with escapes, or no longer to: switches
    /// `stratMountain`, `stratPoints` or `stratEscape`. Refused while his strategy is locked; counts from the
    /// next tick on.
    bool ChangeStrat(RoadRiderItem& rider, bool RoadRiderItem::*strat);

private:
    void setOff() override;
    void step() override;
    void tick() override;

    RoadField& field_;
    bool isToldAnew_ = false;  // since the last tick
};
