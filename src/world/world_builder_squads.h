#pragma once

#include "rider_contracts.h"
#include "world_builder.h"

#include <vector>

class SkillBook;

/// A rider of the new world before he has a name, a face and skills.
struct RiderPlan {
    int team = TeamCodes::freePool;
    int speciality = 0;
    int average = 0;    ///< what his skills should come to
    int potential = 0;  ///< and what they may come to one day
    int age = 0;
    QString country;  ///< as in countries.tsv: "fr"
    QString region;   ///< its name, empty for any
};

/// Everybody who rides in this world: the squads of its teams as teams.tsv and squads.tsv want them, and the
/// free riders. `sources` is the folder of these files.
std::vector<RiderPlan> planRiders(const QString& sources, World world, const SkillBook& book);
