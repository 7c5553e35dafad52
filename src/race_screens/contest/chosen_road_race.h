#pragma once

class Engine;
class RoadRaceScreen;

/// The road race that the settings name. It is shown by `RoadRaceView` or, if it is an `ContestRaceScreen`,
/// by `ContestRaceView`.
RoadRaceScreen* createRoadRace(Engine& engine);
