#include "road_race_kind.h"

#include "preferences.h"

constexpr auto key = "RoadRace";

RoadRaceKind chosenRoadRace(const Preferences& preferences) {
    const int stored = preferences.integer(key);
    return stored == 1 || stored == 2 ? static_cast<RoadRaceKind>(stored) : RoadRaceKind::live;
}

void chooseRoadRace(Preferences& preferences, RoadRaceKind kind) {
    preferences.set(key, static_cast<int>(kind));
}
