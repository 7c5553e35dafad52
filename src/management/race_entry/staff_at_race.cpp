/*
 * Works out staff ratings and their help at a race from what is stored about them.
 */
#include "staff_at_race.h"

#include "staff_specialities.h"
#include "team_support.h"

int TrainerAverage(int raceSpec, const TrainerItem& trainer) {
    const int speciality = raceSpec ? raceSpec : trainer.Especialidad;
    return static_cast<int>(ratingWith(StaffKind::trainer, speciality, static_cast<float>(trainer.Media)));
}

float MechanicAverage(const MechanicItem& mechanic) {
    return ratingWith(StaffKind::mechanic, mechanic.Spec, mechanic.Media);
}

float helpAtRace(const MechanicItem& mechanic) {
    // A value of 50 gives no help, 70 gives 1 percent, and less than 50 a negative one.
    return (mechanicAtRace(mechanic.Media, mechanic.Spec, mechanic.SpecAbility) - 50) / 20;
}

float helpAtRace(const PhysioItem& physio) { return physio.Media / 10; }
