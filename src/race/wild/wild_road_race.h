#pragma once

#include "contest_road_race.h"

/// The wild race: attacks all day and a field in pieces. It stands still until a sprint is over.
class WildRoadRace : public ContestRoadRace {
public:
    /// `course` and `chance` must outlive the race. The same seed gives the same race.
    WildRoadRace(RoadStage stage, const Course& course, Random& chance);

    /// Prepares its riders. All teams' morale is that of the career.
    static RoadStage stageOf(const StageMorning& morning);

    void BackToRace() override;
    CoursePlace placeOf(const RoadRiderItem& rider) const override;

private:
    bool standsStill() override;
    void reachPoints() override;
    void launch(PointContest& contest) override;
    void swingOff(const PointContest& contest, RoadRiderItem& rider) override;

    bool isReached(const RoadGroupItem& group, int point) const;
    void SimulateFakeSprint(std::vector<RoadRiderItem*> riders, int point);
};
