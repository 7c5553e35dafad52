#pragma once

class Desk;
class Engine;
class Manager;
class PreRace;

/// Makes the management scene of the career in play: its services and all of its screens, as the player leads
/// his club, "from the manager's desk" or "from headquarters".
Desk* buildManagementScene(Engine& engine);
Manager* buildManagerScene(Engine& engine);  ///< "from the manager's desk"

/// The way from headquarters to the start of the stage that `RunRace` names.
PreRace* buildPreRaceScene(Engine& engine);
