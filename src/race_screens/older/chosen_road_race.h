#pragma once

class Engine;
class LiveRoadRace;

/// The road race that the settings name. It is shown by `RoadRaceView` or, if it is an `OlderLiveRace`, by
/// `OlderRaceView`.
LiveRoadRace* createRoadRace(Engine& engine);
