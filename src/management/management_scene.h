#pragma once

class Engine;
class Manager;

/// Makes the management scene: its services and all of its screens.
Manager* buildManagementScene(Engine& engine);

constexpr int preRaceScene = 9;
/// The same, beginning with the way to the start of the stage that `RunRace` names.
Manager* buildPreRaceScene(Engine& engine);
