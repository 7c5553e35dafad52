#include "mega_simulator.h"

#include "career_desk.h"
#include "engine.h"
#include "interface_language.h"
#include "kept_rides.h"
#include "log.h"
#include "quick_stage.h"
#include "race_time.h"
#include "sqlite_control.h"
#include "stage_results.h"

namespace {

constexpr double drawingTime = 0.4;  // s until the stage is on the screen; riding it takes a moment

}  // namespace

void MegaSimulator::prepare(bool isTimeTrial) {
    enqueue({simulationType, raceToSim, stageToSim, code, myTeam, isTimeTrial});
}

void MegaSimulator::enqueue(const Run& run) {
    sqLite_ = engine().find<SQLiteControl>(SQLiteControl::objectName);
    waiting_.append(run);
    if (waiting_.size() == 1) showStage(run);
    after(drawingTime, &MegaSimulator::runNext);
}

void MegaSimulator::showStage(const Run& run) {
    shown_ = run;
    morning_ = {};
    wasStored_ = false;
    readingFailure_ = failureOf([&] {
        Connection career(sqLite_->paths[0]);
        wasStored_ = isStageStored(career, sqLite_->GetSeason(run.slot), run.race, run.stage);
        morning_ = readMorning(*sqLite_, run.race, run.stage, run.team, sqLite_->GetDay(run.slot)[0],
                               sqLite_->GetSeason(run.slot));
    });
    miniGraph_.DrawProfile(morning_.stageData);
    length_ = InterfaceLanguage::shared().kilometres(morning_.stageBasic.Length);
    const QList<SpecialPoint>& points = morning_.specialPoints;
    start_ = points.isEmpty() ? QString() : points.first().Name;
    finish_ = points.isEmpty() ? QString() : points.last().Name;

    result_.clear();
    podium_.clear();
    isCalculating_ = true;
    hasFailed_ = false;
    simulatorPanel_.open();
    emit changed();
}

void MegaSimulator::runNext() {
    const Run run = waiting_.takeFirst();
    if (run.race != shown_.race || run.stage != shown_.stage) showStage(run);
    const auto failure = failureOf([&] { ride(run); });
    if (!succeeded(failure, "The stage can't be simulated: ")) hasFailed_ = true;
    isCalculating_ = false;
    emit changed();
}

void MegaSimulator::ride(const Run& run) {
    if (readingFailure_) throw Failure(*readingFailure_);
    if (!wasStored_ && !simulate(run)) return;
    if (run.type != othersRaces) sqLite_->EndRacePhase(run.slot, morning_.fullRace.Category);
    if (run.type == recovery && manager) manager->BackFromRecover();  // which knows the riders' faces
    result_.portraitOf = [this](int rider) { return manager ? manager->portraitOf(rider) : QString(); };
    result_.read(morning_.fullRace, run.stage, resultsWithNames(*sqLite_, run.race, run.slot), run.team);
    RellenarDatos(listAfter(run.stage, stages()));
    podium_ = podiumOf(*sqLite_, result_.lines());
    const bool goesOn = manager && run.type != recovery;
    nextStep_ = goesOn ? manager->nextStep() : QString("txtContinue");
}

bool MegaSimulator::simulate(const Run& run) {
    QuickStage stage = quickStage(morning_);
    if (stage.raceRiders.isEmpty()) return giveUp(run, "Fail riders");
    if (stage.stageData.isEmpty()) return giveUp(run, "Fail road");
    if (run.stage > 1 && sqLite_->GetRaceClasification(sqLite_->paths[0], run.race).isEmpty()) {
        return giveUp(run, run.isTimeTrial ? "FailClas" : "Fail clas");
    }
    std::optional<FinishedStage> result;
    if (run.isTimeTrial && run.type == recovery) {
        Connection career(sqLite_->paths[0]);
        result = endKeptTrial(career, morning_);
    }
    if (!result) result = resultOf(stage, run.isTimeTrial ? rideTimeTrial(stage) : rideRoadStage(stage));
    hasFailed_ = sqLite_->StoreFinishedStage(sqLite_->paths[0], run.slot, *result) == StageStorage::failed;
    return !hasFailed_;
}

/// The day goes on without the stage, and the player is told.
bool MegaSimulator::giveUp(const Run& run, const QString& reason) {
    Log::write(reason);
    if (run.type != othersRaces) sqLite_->EndRacePhase(run.slot, morning_.fullRace.Category);
    simulatorPanel_.close();
    if (manager) manager->OpenDataTween();
    return false;
}

void MegaSimulator::Leave() {
    if (isCalculating_ || isLocked_ || !simulatorPanel_.isOpen()) return;
    if (hasFailed_) {
        enqueue(shown_);
    } else if (shown_.type == recovery) {
        CloseSim();
    } else {
        CloseMegaSim();
    }
}

void MegaSimulator::LeaveToNext() {
    const bool leads = !isCalculating_ && !isLocked_ && simulatorPanel_.isOpen() && !hasFailed_ &&
                       shown_.type != recovery && manager;
    Leave();
    if (leads) manager->takeNextStep();
}

void MegaSimulator::lock(bool isLocked) {
    isLocked_ = isLocked;
    emit changed();
}

void MegaSimulator::CloseSim() {
    simulatorPanel_.close();
    if (manager) manager->LoadAndPrepareManager();
}

void MegaSimulator::CloseMegaSim() {
    simulatorPanel_.close();
    if (!manager) return;
    manager->SafeSimButton();
    manager->BackFromRecover();
    manager->CloseAllPre();
}

#include "moc_mega_simulator.cpp"
