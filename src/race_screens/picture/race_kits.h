#pragma once

#include "race_picture.h"

#include <QColor>

#include <optional>

/// The four jerseys of a stage race, in the order in which one hides another.
enum class RaceJersey : quint8 { leader, mountain, points, young };

/// As a RaceTeamItem or a TeamItem has it.
template <class Team>
PictureKit teamKit(const Team& team) {
    return {team.Maillot, team.M1, team.M2, team.Culotte, team.C1, team.C2, team.Name};
}

/// A race's jersey for its wearer, who keeps the shorts of his team. The grand tours have colours of their
/// own.
PictureKit jerseyKit(RaceJersey jersey, int raceCode, const PictureKit& team);

/// The jersey that a rider wears, if he leads a classification.
template <class Rider>
std::optional<RaceJersey> wornJersey(const Rider& rider) {
    if (rider.isLeader) return RaceJersey::leader;
    if (rider.isMountain) return RaceJersey::mountain;
    if (rider.isPoints) return RaceJersey::points;
    if (rider.isYoung) return RaceJersey::young;
    return {};
}

struct TeamPaint {
    QColor body, band;
};
/// The colours of a team's car.
TeamPaint teamPaint(const PictureKit& kit);

/// A rider as his stored face has him. Three of five wear glasses.
PictureFace pictureFace(const QString& face, bool isWoman);
