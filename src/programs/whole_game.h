#pragma once

#include "device.h"
#include "engine.h"
#include "game_window.h"

/// The game with all its scenes, as players have it, in a window of its own.
class WholeGame {
public:
    /// @param saves the folder of saved games and settings
    explicit WholeGame(const QString& saves);

    /// Loads the first scene and opens the window, which fills the screen on a phone.
    void begin();

    Engine engine;
    GameWindow window{engine};

private:
    DesktopDevice device_{window};
};
