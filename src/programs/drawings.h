#pragma once

#include "engine.h"

#include <vector>

/// A screen in a state worth looking at, for `./draw NAME`.
struct Drawing {
    QString name;
    QString view;                             ///< the QML type that shows it
    std::function<QObject*(Engine&)> screen;  ///< makes its controller in the starting state; may be empty
};

/// All screens that can be drawn. Whoever builds a screen adds its line.
const std::vector<Drawing>& drawings();
