#include "race_day.h"

#include "skills.h"
#include "slope_skills.h"

#include <algorithm>

float raceDayAverage(const RiderItem& rider, int block) {
    const StatusItem& status = rider.Status;
    const auto form = static_cast<float>(status.FormArray.value(block));
    const auto tiredness = static_cast<float>(std::max(status.TirednessArray.value(block) - 50, 0));
    return (80 + 0.25F * form) / 100 * ((100 - 0.1F * tiredness) / 100 * rider.Average) *
           ((80 + 0.2F * status.Morale) / 100);
}

const Skill& decisiveSkill(int stageType) {
    static constexpr std::array byType = {skills[2], skills[5], skills[6], skills[8], skills[4]};
    return byType[std::clamp(stageType, 1, 5) - 1];
}

namespace {

/// How much a rider is worth on a stage of this type: above all by the skill that decides it, but somebody
/// has to get him there. With less of the first, weak clubs win fewer stages.
float levelOn(const StatItem& skills, int stageType) {
    const SlopeSkills own{skills, BikeShares()};
    const bool isUp = stageType == StageType::mediumMountains || stageType == StageType::highMountains;
    return 0.7F * skills.*decisiveSkill(stageType).value + 0.3F * (isUp ? own.up() : own.level());
}

}  // namespace

QList<int> suggestLineUp(const QList<RiderItem>& riders, const FullRaceItem& race, int block, int most) {
    const auto worth = [&](const RiderItem& rider, int stageType) {
        const float condition = 0.9F + rider.Status.Condition / 1000;  // an empty rider loses a tenth
        return levelOn(rider.Stats, stageType) * condition * raceDayAverage(rider, block) / rider.Average;
    };
    QList<RiderItem> left = riders;
    QList<int> lineUp;
    for (qsizetype stage = 0; lineUp.size() < most && !left.isEmpty(); ++stage) {
        const int type = race.StageProfiles[stage % race.StageProfiles.size()].digitValue();
        const auto best = std::max_element(
            left.begin(), left.end(),
            [&](const auto& first, const auto& second) { return worth(first, type) < worth(second, type); });
        lineUp.append(best->RiderCode);
        left.erase(best);
    }
    return lineUp;
}
