#pragma once

#include <QString>

/// The kinds of stages, as a race's `StageProfiles` has them: a digit for each stage.
namespace StageType {

enum Type { unknown = 0, mediumMountains = 1, highMountains = 2, cobbles = 3, flat = 4, timeTrial = 5 };

/// Of a stage, counted from 1; `unknown` for one that the race doesn't have.
inline int of(const QString& profiles, int stage) {
    const int type = stage > 0 ? profiles.mid(stage - 1, 1).toInt() : unknown;
    return type <= timeTrial ? type : unknown;
}

}  // namespace StageType
