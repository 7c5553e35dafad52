/*
 * Copies a rider's record into the plain values that the pages show, taking form, tiredness and
 * today's average for the manager's current block.
 */
#include "entry_rider.h"

#include "desk.h"
#include "race_day.h"
#include "skills.h"

#include <cmath>

EntryRider::EntryRider(const Desk& manager, const RiderItem& rider)
    : code(rider.RiderCode),
      surname(rider.Surname),
      firstName(rider.Name),
      portrait(manager.portrait(rider)),
      age(rider.Age),
      speciality(rider.Spec),
      average(static_cast<int>(std::floor(rider.Average))),
      raceDay(static_cast<int>(std::floor(raceDayAverage(rider, manager.currentBlock)))),
      condition(rider.Status.Condition),
      morale(rider.Status.Morale),
      form(rider.Status.FormArray.value(manager.currentBlock)),
      tiredness(std::max(0, rider.Status.TirednessArray.value(manager.currentBlock) - 50)) {
    // Types count from 1 but the list from 0, so the skill for type 3 is at skills[2].
    for (int type = 1; type <= stageTypes; ++type) {
        skills.append(static_cast<int>(rider.Stats.*decisiveSkill(type).value));
    }
}

#include "moc_entry_rider.cpp"
