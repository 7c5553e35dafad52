#pragma once

#include "race_picture.h"

/// The four jerseys of a stage race, in the order in which one hides another.
enum class RaceJersey : quint8 { leader, mountain, points, young };

PictureKit teamKit(const RaceTeamItem& team);

/// A race's jersey for its wearer, who keeps the shorts of his team. The grand tours have colours of their
/// own.
PictureKit jerseyKit(RaceJersey jersey, int raceCode, const PictureKit& team);
