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

    /// Calls `ride(seconds)` for one tick, in steps of `longestStep()` seconds at most. If a step slows the
    /// race down, that counts at once.
    template <class LongestStep, class Ride>
    void tick(LongestStep&& longestStep, Ride&& ride) const {
        for (int ridden = 0, seconds = 0; ridden < raceCurrentSpeed; ridden += seconds) {
            seconds = std::min(raceCurrentSpeed - ridden, longestStep());
            ride(seconds);
        }
    }
};
