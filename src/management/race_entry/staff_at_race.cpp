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

int helpAtRace(const TrainerItem& trainer) {
    return (trainer.Media + 10 * trainer.HabilidadEspecialidad - 50) / 10;
}

float helpAtRace(const MechanicItem& mechanic) {
    return (mechanicAtRace(mechanic.Media, mechanic.Spec, mechanic.SpecAbility) - 50) / 10;
}

float helpAtRace(const PhysioItem& physio) {
    return physio.Media / 10 + static_cast<float>(physio.SpecAbility);
}
