#pragma once

#include "staff_specialities.h"

// What those who travel to a race do for the riders there. Races and nights count with it, and the page on
// which they are chosen tells it.

/// How much more riders learn in the race than without a coach. At headquarters, coaches help at camps only.
constexpr float coachAtRace(int rating) { return static_cast<float>(rating + 30) / 40; }

/// Percent more of what they can do. Race bikes can be a mechanic's speciality, to a degree.
constexpr float mechanicAtRace(float rating, int speciality, int degree) {
    constexpr int raceBikes = 2;
    const int atHome = speciality == raceBikes ? 10 * degree : 0;
    return (rating + static_cast<float>(atHome) - 50) / 20;
}

/// More points of condition a night.
constexpr float physioAtRace(float rating) { return rating / 10; }
/// From the desk, whole points count.
constexpr int wholePhysioAtRace(float rating) { return static_cast<int>(physioAtRace(rating)); }

/// A coach's rating for a kind of race; for his own one if `raceSpec` is 0.
inline int TrainerAverage(int raceSpec, const TrainerItem& trainer) {
    const int speciality = raceSpec ? raceSpec : trainer.Especialidad;
    return static_cast<int>(ratingWith(StaffKind::trainer, speciality, static_cast<float>(trainer.Media)));
}
inline float MechanicAverage(const MechanicItem& mechanic) {
    return ratingWith(StaffKind::mechanic, mechanic.Spec, mechanic.Media);
}
