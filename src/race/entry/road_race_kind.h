#pragma once

class Preferences;

/// The three road races, as the settings number them. The choice holds for all careers, from the next stage
/// on.
enum class RoadRaceKind { live, calm, wild };

RoadRaceKind chosenRoadRace(const Preferences& preferences);
void chooseRoadRace(Preferences& preferences, RoadRaceKind kind);
