#pragma once

#include "component.h"

class CareerDesk;

/// The quick simulator: rides a whole stage at once, stores its result and moves the day's phase on.
class MegaSimulator : public Component {
    Q_OBJECT
public:
    enum SimulationType {
        recovery = 0,     ///< a stage that was interrupted
        othersRace = 1,   ///< one that the player's team doesn't ride
        playersRace = 2,  ///< the player's own
    };

    CareerDesk* manager = nullptr;  ///< may be missing
    int simulationType = recovery;
    int raceToSim = 0;
    int stageToSim = 0;  ///< from 1
    int code = 0;        ///< of the save slot
    int myTeam = 0;

    void PrepareSimulation();  ///< a road stage
    void PrepareTimeTrial();
};
