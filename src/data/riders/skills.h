#pragma once

#include "rider_records.h"

#include <array>

/// One of the ten skills of a rider.
struct Skill {
    const char* column;  ///< of RiderStats and JuvenilStats; the potential's column ends with "Pot"
    float StatItem::*value;
    float StatItem::*potential;
    const char* word;
};

/// In the order in which they are stored and added up.
inline constexpr std::array skills = {
    Skill{"Resistencia", &StatItem::Resistencia, &StatItem::ResistenciaPot, "txtEndurance"},
    Skill{"Recuperacion", &StatItem::Recuperacion, &StatItem::RecuperacionPot, "txtRecovery"},
    Skill{"MediaMontana", &StatItem::MediaMontana, &StatItem::MediaMontanaPot, "txtMidMountain"},
    Skill{"Llano", &StatItem::Llano, &StatItem::LlanoPot, "txtLlano"},
    Skill{"Contra", &StatItem::Contra, &StatItem::ContraPot, "txtContra"},
    Skill{"AltaMontana", &StatItem::AltaMontana, &StatItem::AltaMontanaPot, "txtHighMountain"},
    Skill{"Paves", &StatItem::Paves, &StatItem::PavesPot, "txtPaves"},
    Skill{"Descenso", &StatItem::Descenso, &StatItem::DescensoPot, "txtDescenso"},
    Skill{"Sprint", &StatItem::Sprint, &StatItem::SprintPot, "txtSprint"},
    Skill{"Explosividad", &StatItem::Explosividad, &StatItem::ExplosividadPot, "txtExplosivity"},
};

/// In the order of the training types, 0 to 9: `Contra`, `MediaMontana`, `AltaMontana` …
inline constexpr std::array trainedSkills = {skills[4], skills[2], skills[5], skills[7], skills[3],
                                             skills[8], skills[0], skills[9], skills[6], skills[1]};

/// The nine traits, in the order in which they are stored.
inline constexpr std::array traits = {&StatItem::Lealtad, &StatItem::Profesionalidad, &StatItem::Ambicion,
                                      &StatItem::Caidas,  &StatItem::Enfermedad,      &StatItem::Lesion,
                                      &StatItem::Calor,   &StatItem::Lluvia,          &StatItem::Frio};

/// Against the clock everybody is alone, and with less a senior would lose a quarter of an hour: whoever
/// joins them has at least this much.
inline constexpr int leastAgainstTheClock = 75;
