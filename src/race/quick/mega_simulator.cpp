/*
 * Passes a road stage or a time trial without riding it: a scheduled call raises the status of the
 * save slot and then lets the career desk, if there is one, carry on.
 */
#include "mega_simulator.h"

#include "career_desk.h"
#include "engine.h"
#include "sqlite_control.h"

namespace {

/// The stage ends without a result, so that the season goes on.
void passStage(MegaSimulator& simulator) {
    constexpr double duration = 0.4;
    simulator.call(CallKey(&simulator), duration, 0, [&simulator] {
        auto* data = simulator.engine().find<SQLiteControl>(SQLiteControl::objectName);
        // Comes before the desk is told, so that the desk finds the new status, and happens
        // without a desk too.
        data->IncreaseStatus(simulator.code);
        if (!simulator.manager) return;
        if (simulator.simulationType == MegaSimulator::recovery) {
            simulator.manager->BackFromRecover();
        } else {
            simulator.manager->LoadCurrentStatus();
        }
    });
}

}  // namespace

void MegaSimulator::PrepareSimulation() { passStage(*this); }
void MegaSimulator::PrepareTimeTrial() { passStage(*this); }

#include "moc_mega_simulator.cpp"
