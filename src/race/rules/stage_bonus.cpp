/*
 * Draws two different bonuses for a type of stage, writes them as text and works out what one does
 * for a rider. A bonus is a plain number, which raisedBy turns into the field that it changes;
 * applyBonus and gainFrom both rely on that.
 */
#include "stage_bonus.h"

#include "random.h"
#include "rider_records.h"
#include "stage_type.h"

#include <algorithm>

namespace {

/// The bonuses that a type of stage can have. `always` is one of the two, if it isn't 0.
struct StageBonuses {
    int always;
    QList<int> others;
};

StageBonuses bonusesFor(int stageType) {
    switch (stageType) {
        case StageType::highMountains:
            return {1, {5, 7}};
        case StageType::cobbles:
            return {4, {1, 2, 5, 6, 7}};
        case StageType::flat:
            return {2, {6, 7}};
        case StageType::timeTrial:
            return {3, {2, 7}};
        default:
            return {0, {1, 2, 5, 7}};
    }
}

}  // namespace

float* raisedBy(int bonus, RiderItem& rider) {
    static constexpr std::array skills = {&StatItem::AltaMontana, &StatItem::Llano,    &StatItem::Contra,
                                          &StatItem::Paves,       &StatItem::Descenso, &StatItem::Sprint};
    // The place in skills gives a number its meaning: 4 is skills[3], Paves. A number that fits
    // nothing gives null, and the callers then change nothing or report no gain.
    if (bonus == conditionBonus) return &rider.Status.Condition;
    return bonus >= 1 && bonus <= std::ssize(skills) ? &(rider.Stats.*skills[bonus - 1]) : nullptr;
}

void applyBonus(int bonus, RiderItem& rider) {
    float* value = raisedBy(bonus, rider);
    if (!value) return;
    // Capped at 100 below, so a strong rider can gain less: if the bonus were 5 percent, 98 would
    // come to 102.9 and end at 100.
    const float raised =
        bonus == conditionBonus ? *value + bonusCondition : *value * (1 + bonusPercent / 100.0F);
    *value = std::min(100.0F, raised);
}

float gainFrom(int bonus, const RiderItem& rider) {
    constexpr float withoutCondition = 900;  // an empty rider still does nine tenths
    RiderItem raised = rider;
    const float* value = raisedBy(bonus, raised);
    if (!value) return 0;
    // value points into the copy that applyBonus changes next, so the old figure has to be kept
    // first.
    const float before = *value;
    applyBonus(bonus, raised);
    // Condition is measured against 900 more than itself: a rise from 50 to 60 is 10 of 950, about
    // 1.05 percent.
    const float whole = bonus == conditionBonus ? withoutCondition + before : before;
    return whole > 0 ? 100 * (*value - before) / whole : 0;
}

int storedBonus(const QString& text) { return text.section('-', 0, 0).toInt(); }

QList<int> drawBonuses(int stageType) {
    auto [always, others] = bonusesFor(stageType);
    QList<int> drawn;
    if (always != 0) drawn.append(always);
    // takeAt removes what it draws, so no bonus comes twice. Without a fixed bonus, others needs
    // at least two entries.
    while (drawn.size() < 2)
        drawn.append(others.takeAt(Random::source().below(static_cast<int>(others.size()))));
    return drawn;
}

std::array<QString, 2> bonusTexts(QList<int> bonuses) {
    // The same pair gives the same texts, whichever was drawn first. There is room for two bonuses
    // at most.
    std::sort(bonuses.begin(), bonuses.end());
    std::array<QString, 2> texts = {"", ""};
    for (int i = 0; i < bonuses.size(); ++i) {
        texts[i] = QString("%1-%2")
                       .arg(bonuses[i])
                       .arg(bonuses[i] == conditionBonus ? bonusCondition : bonusPercent);
    }
    return texts;
}
