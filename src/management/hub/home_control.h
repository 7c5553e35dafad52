#pragma once

#include "hub_screen.h"

/// Headquarters' home page: the next step of the game, what waits for a decision, and what is under way.
class HomeControl : public HubScreen {
    Q_OBJECT
public:
    void MyUpdate();  ///< reads all of it again
};
