#pragma once

#include "manager_control.h"
#include "manager_screen.h"

/// A screen that only headquarters have.
class HubScreen : public ManagerScreen {
    Q_OBJECT
public:
    ManagerControl& hub() const { return static_cast<ManagerControl&>(*manager); }
};
