#pragma once

#include <algorithm>

/// How fast a league race goes by. The host's clock ticks once a second; each tick moves the race on by the
/// present speed.
struct RunnerClock {
    int raceCurrentSpeed = 0;   ///< seconds of the race for each second of the host
    int raceNominalSpeed = 20;  ///< the one that comes back when an attack is over
    bool paused = false;
    int remoteTime = 0;  ///< s on the host's clock, without pauses
    int timeToServerNormalTime = 0;

    void changeServerSpeed(int speed) { raceCurrentSpeed = raceNominalSpeed = speed; }

    void CalculateRemoteTime() {
        if (paused) return;
        if (++remoteTime != timeToServerNormalTime) return;
        raceCurrentSpeed = raceNominalSpeed;
    }

    /// So that everybody can answer an attack.
    void slowDown(int seconds) {
        raceCurrentSpeed = 1;
        timeToServerNormalTime = remoteTime + seconds;
    }

    /// Calls `ride(seconds)` for one tick, in steps short enough that no kilometre is passed over.
    template <class Ride>
    void tick(int longestStep, Ride&& ride) const {
        for (int left = raceCurrentSpeed; left > 0; left -= longestStep) ride(std::min(left, longestStep));
    }
};
