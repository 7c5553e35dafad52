/*
 * Turns stored rider records into the flat values that the screens show: a whole rider into one
 * row, his stats into a list of skills. Potentials pass through the same function in both, so the
 * average and the single skills follow one rule.
 */
#include "rider_row.h"

#include "desk.h"
#include "skills.h"

#include <algorithm>

// A potential of 0 stays 0 however high the value is: (72, 0) gives 0, (72, 70) gives 72 and (72,
// 80) gives 80.
float shownPotential(float value, float potential) { return potential > 0 ? std::max(value, potential) : 0; }

// A plan without an entry for the current block gives form 0, and a salary of 0 or less is shown
// as dashes.
RiderRow RiderRow::of(const Desk& manager, const RiderItem& rider) {
    return {
        .code = rider.RiderCode,
        .surname = rider.Surname,
        .firstName = rider.Name,
        .portrait = manager.portrait(rider),
        .status = rider.Status.Status,
        .country = rider.Country,
        .age = rider.Age,
        .height = rider.Height,
        .weight = rider.Weight,
        .speciality = rider.Spec,
        .average = rider.Average,
        .potential = shownPotential(rider.Average, rider.AveragePot),
        .morale = rider.Status.Morale,
        .condition = rider.Status.Condition,
        .form = rider.Status.FormArray.value(manager.currentBlock),
        .salary = rider.Contract.Salary > 0 ? manager.salaries.ParseMoney(rider.Contract.Salary) : "---",
        .seasons = rider.Contract.Seasons,
        .isNew = false,
        .trained = rider.Status.CurrentTraining,
        .club = rider.TeamAbb,
        .scouted = rider.Scouted,
        .plan = rider.Status.FormArray,
        .isTicked = false,
    };
}

QList<RiderSkill> skillsOf(const StatItem& stats) {
    QList<RiderSkill> list;
    for (const Skill& skill : trainedSkills) {
        list.append(
            {skill.word, stats.*skill.value, shownPotential(stats.*skill.value, stats.*skill.potential)});
    }
    return list;
}

#include "moc_rider_row.cpp"
