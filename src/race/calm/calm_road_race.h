#pragma once

#include "contest_road_race.h"

/// The calm race: few attacks and one big bunch. It rides on while some sprint for a point.
class CalmRoadRace : public ContestRoadRace {
public:
    /// `course` and `chance` must outlive the race. The same seed gives the same race.
    CalmRoadRace(RoadStage stage, const Course& course, Random& chance);

    /// Prepares its riders. All teams' morale is that of the career.
    static RoadStage stageOf(const StageMorning& morning);

    void BackToRace() override {}
    int broomWagon() const { return 500 * cocheEscobizator_; }  ///< m

private:
    bool standsStill() override { return pointState_ == Choosing; }
    void step() override;
    void reachPoints() override;
    bool isLost(const RoadGroupItem& group, int point) const;
    void launch(PointContest& contest) override;
    void swingOff(const PointContest& contest, RoadRiderItem& rider) override;
    void watch();
    void CocheEscoba();  ///< sends the broom wagon after the last rider

    std::vector<PointContest> contests_;  // under way
    int cocheEscobizator_ = 5;            // point of the route
};
