#include "chosen_road_race.h"

#include "engine.h"
#include "race_controller.h"
#include "race_controller3.h"
#include "race_controller_v2.h"
#include "road_race_kind.h"

RoadRaceScreen* createRoadRace(Engine& engine) {
    switch (chosenRoadRace(engine.preferences())) {
        case RoadRaceKind::calm:
            return engine.create<RaceControllerV2>();
        case RoadRaceKind::wild:
            return engine.create<RaceController>();
        case RoadRaceKind::live:
            break;
    }
    return engine.create<RaceController3>();
}
