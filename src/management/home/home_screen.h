#pragma once

#include "manager_screen.h"

/// The club's home: the one thing to do next, where the club stands, and the ways to all of its rooms.
class HomeScreen : public ManagerScreen {
    Q_OBJECT
public:
    void Refresh();
    void LoadCurrentStatus(int day, int status);
    void LoadHomeClas();
};
