#include "stage_bonuses.h"

#include "random.h"
#include "stage_bonus.h"

namespace {

/// The bonuses that a type of stage can have. `always` is one of the two, if it isn't 0.
struct StageBonuses {
    int always;
    QList<int> others;
};

StageBonuses bonusesFor(int stageType) {
    switch (stageType) {
        case 2:
            return {1, {5, 7}};
        case 3:
            return {4, {1, 2, 5, 6, 7}};
        case 4:
            return {2, {6, 7}};
        case 5:
            return {3, {2, 7}};
        default:
            return {0, {1, 2, 5, 7}};
    }
}

}  // namespace

QList<int> drawBonuses(int stageType) {
    auto [always, others] = bonusesFor(stageType);
    QList<int> drawn;
    if (always != 0) drawn.append(always);
    while (drawn.size() < 2)
        drawn.append(others.takeAt(Random::source().below(static_cast<int>(others.size()))));
    return drawn;
}

std::array<QString, 2> bonusTexts(QList<int> bonuses) {
    std::sort(bonuses.begin(), bonuses.end());
    std::array<QString, 2> texts = {"", ""};
    for (int i = 0; i < bonuses.size(); ++i) {
        texts[i] = QString("%1-%2")
                       .arg(bonuses[i])
                       .arg(bonuses[i] == conditionBonus ? bonusCondition : bonusPercent);
    }
    return texts;
}
