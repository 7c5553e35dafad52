#pragma once

#include "manager_control.h"

/// Makes the management scene "from headquarters", with all of its screens.
ManagerControl* buildHubScene(Engine& engine);
