#pragma once

#include "race_picture.h"

class Random;

/// What a rider is seen to do while he rides on: a script with an entry for some of its seconds.
class LinkedCyclist {
public:
    explicit LinkedCyclist(Random& chance) : chance_(&chance) {}

    enum simulatedEvent { nothing, win, attack, sprint = 5 };
    void begin(simulatedEvent event);
    void move(float seconds);

    void EndSprint() { stance_ = RiderStance::riding; }
    void Celebrate();  ///< in one of two ways
    void Caida();      ///< he falls, and rides on after a while

    RiderStance stance() const { return stance_; }

private:
    void tick();

    Random* chance_;
    simulatedEvent event_ = nothing;
    RiderStance stance_ = RiderStance::riding;
    int counter_ = 0;      // s of the script
    float untilTick_ = 0;  // s
    float untilEnd_ = 0;   // s until what he does ends; 0: only another thing ends it
};
