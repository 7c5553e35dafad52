/*
 * Plays a short script of stances for one rider. begin starts it, move counts its seconds and
 * calls tick at each, and tick looks up what begins or ends then. Each ending runs through
 * untilEnd_, which move counts down before it returns the rider to plain riding.
 */
#include "linked_cyclist.h"

#include "random.h"

#include <array>

namespace {

using Cyclist = LinkedCyclist;

struct ScriptRow {
    Cyclist::simulatedEvent event;
    int second;
    RiderStance stance;              // that begins then; riding: the one before ends
    double soonest = 0, latest = 0;  // s later
};
// An attack begins after 1 s and ends 10.5 to 11.5 s after begin. A win has no riding row, as
// Celebrate sets its end: 10 s and then 6 s more.
constexpr std::array script = {
    ScriptRow{Cyclist::win, 1, RiderStance::sprinting},
    ScriptRow{Cyclist::attack, 1, RiderStance::attacking},
    ScriptRow{Cyclist::attack, 10, RiderStance::riding, 0.5, 1.5},
    ScriptRow{Cyclist::sprint, 2, RiderStance::sprinting},
    ScriptRow{Cyclist::sprint, 12, RiderStance::riding, 0.8, 1.5},
};
constexpr int celebratesAt = 10;

}  // namespace

void LinkedCyclist::begin(simulatedEvent event) {
    event_ = event;
    counter_ = 0;
    // The first tick comes a full second later. Clearing untilEnd_ keeps the end of an earlier
    // deed from cutting this one short.
    untilTick_ = 1;
    untilEnd_ = 0;
    EndSprint();
}

void LinkedCyclist::Celebrate() {
    constexpr float shown = 6;  // s
    stance_ = chance_->below(2) ? RiderStance::greeting : RiderStance::celebrating;
    untilEnd_ = shown;
}

void LinkedCyclist::Caida() {
    constexpr float lies = 4;  // s
    // Drops the script, so that no later entry raises him while he lies there.
    event_ = nothing;
    stance_ = RiderStance::fallen;
    untilEnd_ = lies;
}

void LinkedCyclist::tick() {
    ++counter_;
    for (const ScriptRow& row : script) {
        if (row.event != event_ || row.second != counter_) continue;
        if (row.stance == RiderStance::riding)
            untilEnd_ = static_cast<float>(chance_->real(row.soonest, row.latest));
        else
            stance_ = row.stance;
    }
    if (event_ == win && counter_ == celebratesAt) Celebrate();
}

void LinkedCyclist::move(float seconds) {
    // Counted before the check of event_, because a fall has no event and still has to end.
    if (untilEnd_ > 0) {
        untilEnd_ -= seconds;
        if (untilEnd_ <= 0) {
            untilEnd_ = 0;
            event_ = nothing;
            EndSprint();
        }
    }
    if (event_ == nothing) return;
    untilTick_ -= seconds;
    if (untilTick_ > 0) return;
    // Adding keeps the overshoot, so the seconds don't drift. One call makes at most one tick,
    // which asks for steps shorter than a second.
    untilTick_ += 1;
    tick();
}
