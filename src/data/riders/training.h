#pragma once

#include "rider_records.h"

#include <array>

/// How much training helps: by speciality, age and how close a rider is to his potential.
///
/// Training types 0 to 9 are the skills `Contra`, `MediaMontana`, `AltaMontana`, `Descenso`, `Llano`,
/// `Sprint`, `Resistencia`, `Explosividad`, `Paves` and `Recuperacion`. A speciality outside its table or
/// an age below 16 throws.
class Training {
public:
    float AgeMultiplier(int age) const;
    float Potential(float current, float max) const;
    float Speciality(int spec, int ability) const;  ///< `spec` counts from 0
    /// Gain of one day; `spec` counts from 0.
    float IndividualTrain(int spec, int ability, float baseAbility, float potential, float baseValue,
                          int age) const;
    /// Gain of a camp or a race over some days, partly by chance.
    float StageTrain(int spec, int ability, float baseAbility, float potential, float baseValue, int age,
                     int dayNumber) const;
    float EtapaTrain(int spec, int ability, float baseAbility, float potential, float baseValue,
                     int age) const;
    /// The skill's value, its potential and the value's fraction; zeros outside 0 to 9.
    std::array<float, 3> ReturnAbilitie(int index, const RiderItem& rider) const;
    /// Value and potential; here the types count from 1.
    std::array<float, 2> ValoresAtributoPotencia(int ability, const RiderItem& rider) const;
    /// How well a trainer's speciality (0 to 7) suits a camp.
    float repercusionEntrenador(int speciality, int campType) const;
    QString ObtenerNombreEntrenamiento(int training) const;  ///< word key
};
