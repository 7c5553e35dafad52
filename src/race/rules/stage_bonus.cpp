#include "stage_bonus.h"

#include "rider_records.h"

#include <algorithm>

float* raisedBy(int bonus, RiderItem& rider) {
    static constexpr std::array skills = {&StatItem::AltaMontana, &StatItem::Llano,    &StatItem::Contra,
                                          &StatItem::Paves,       &StatItem::Descenso, &StatItem::Sprint};
    if (bonus == conditionBonus) return &rider.Status.Condition;
    return bonus >= 1 && bonus <= std::ssize(skills) ? &(rider.Stats.*skills[bonus - 1]) : nullptr;
}

void applyBonus(int bonus, RiderItem& rider) {
    float* value = raisedBy(bonus, rider);
    if (!value) return;
    const float raised =
        bonus == conditionBonus ? *value + bonusCondition : *value * (1 + bonusPercent / 100.0F);
    *value = std::min(100.0F, raised);
}

int storedBonus(const QString& text) { return text.section('-', 0, 0).toInt(); }
