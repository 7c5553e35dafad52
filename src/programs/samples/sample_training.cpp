#include "sample_training.h"

#include "begun_career.h"
#include "camp_result_screen.h"
#include "career_change.h"
#include "day_phase.h"
#include "hire_staff_screen.h"
#include "messages_screen.h"
#include "rider_days.h"
#include "sqlite_control.h"
#include "staff_hiring.h"
#include "staff_screen.h"
#include "training_camp_screen.h"
#include "training_screen.h"

namespace {

/// A club with three coaches, the second of them away at a race, and two mechanics, on day 24.
Manager* clubWithStaff(Engine& engine) {
    const Career career(engine);
    inTransaction(career->db(), [&](Connection& connection) {
        for (const auto& [kind, number] : {std::pair{StaffKind::trainer, 3}, {StaffKind::mechanic, 2}}) {
            for (int code = 1; code <= number; ++code) {
                createCandidate(connection, kind, 4 - code);
                hireStaff(connection, kind, code, 2 + 5 * code, career->UserData.TeamCode);
            }
        }
        connection.run("UPDATE Trainer SET Status = 1, StatusDays = 3 WHERE TrainerCode = 2");
    });
    career.goTo(24, DayPhase::racesOver);
    return career.manager();
}

Manager* staff(Engine& engine) {
    Manager* manager = clubWithStaff(engine);
    manager->screen<StaffScreen>().OpenStaffPanel();
    return manager;
}

/// The training screen; two riders have trained today.
TrainingScreen& training(Engine& engine) {
    Manager* manager = clubWithStaff(engine);
    for (const int place : {1, 2}) {
        manager->sqLite->UpdateTraining(manager->db(), manager->squadList[place].RiderCode, 3);
        manager->squadList[place].Status.CurrentTraining = 3;
    }
    auto& screen = manager->screen<TrainingScreen>();
    screen.OpenTraining();
    return screen;
}

/// The same with a rider who can train.
TrainingScreen& plannedTraining(Engine& engine) {
    TrainingScreen& screen = training(engine);
    for (int row = 0; screen.chosen() < 0; ++row) screen.SwitchRiderToTrain(row);
    return screen;
}

TrainingScreen& runningTraining(Engine& engine) {
    TrainingScreen& screen = plannedTraining(engine);
    screen.TrainRider();
    return screen;
}

TrainingScreen& endedTraining(Engine& engine) {
    TrainingScreen& screen = runningTraining(engine);
    screen.FinishTrainTokens();
    return screen;
}

TrainingCampScreen& emptyCamp(Engine& engine) {
    auto& camp = clubWithStaff(engine)->screen<TrainingCampScreen>();
    camp.OpenTrainingCamp();
    return camp;
}

/// In thin air, with seven riders and the third coach.
TrainingCampScreen& plannedCamp(Engine& engine) {
    TrainingCampScreen& camp = emptyCamp(engine);
    camp.LoadSelectedCamp(3);
    camp.SelectTrainerForCamp(3);
    camp.OpenTrainingCampSquad();
    for (int row = 0; row < 7; ++row) camp.SelectCampRider(row);
    return camp;
}

}  // namespace

QObject* sampleStaff(Engine& engine) { return staff(engine); }

QObject* sampleStaffRenewal(Engine& engine) {
    Manager* manager = staff(engine);
    manager->screen<StaffScreen>().OpenRenewStaff(1, 1);
    return manager;
}

QObject* sampleStaffDismissal(Engine& engine) {
    Manager* manager = staff(engine);
    manager->screen<StaffScreen>().OpenFireStaff(1, 2);
    return manager;
}

QObject* sampleHireStaff(Engine& engine) {
    Manager* manager = staff(engine);
    manager->screen<HireStaffScreen>().OpenHireStaff(3);
    return manager;
}

QObject* sampleTrainingChoice(Engine& engine) { return training(engine).manager; }
QObject* sampleTraining(Engine& engine) { return plannedTraining(engine).manager; }
QObject* sampleTrainingRuns(Engine& engine) { return runningTraining(engine).manager; }
QObject* sampleTrainingOver(Engine& engine) { return endedTraining(engine).manager; }

QObject* sampleTrainingResult(Engine& engine) {
    TrainingScreen& screen = endedTraining(engine);
    screen.CollectTrain();
    return screen.manager;
}

QObject* sampleTrainingSkills(Engine& engine) {
    TrainingScreen& screen = plannedTraining(engine);
    screen.ShowRiderSkills();
    return screen.manager;
}

QObject* sampleTrainingInfo(Engine& engine) {
    TrainingScreen& screen = training(engine);
    screen.infoPanel()->open();
    return screen.manager;
}

QObject* sampleEmptyCamp(Engine& engine) { return emptyCamp(engine).manager; }
QObject* sampleCampRiders(Engine& engine) { return plannedCamp(engine).manager; }

QObject* sampleCampPlan(Engine& engine) {
    TrainingCampScreen& camp = plannedCamp(engine);
    camp.AcceptRidersForCamp();
    return camp.manager;
}

QObject* sampleCampPlaces(Engine& engine) {
    TrainingCampScreen& camp = emptyCamp(engine);
    camp.OpenTrainingCampDestination();
    return camp.manager;
}

QObject* sampleCampRenewal(Engine& engine) {
    TrainingCampScreen& camp = plannedCamp(engine);
    camp.AcceptRidersForCamp();
    camp.daySlider()->set(25);
    camp.StartTrainingCamp();
    return camp.manager;
}

QObject* sampleCampRuns(Engine& engine) {
    TrainingCampScreen& camp = plannedCamp(engine);
    camp.AcceptRidersForCamp();
    camp.StartTrainingCamp();
    for (int day = 0; day < 4; ++day) camp.CampAccelToken();
    return camp.manager;
}

QObject* sampleCampResult(Engine& engine) {
    auto* manager = static_cast<Manager*>(sampleCampRuns(engine));
    inTransaction(manager->db(), [&](Connection& connection) {
        connection.run("UPDATE StageEnCurso SET NumeroDias = 1");
        UpdateStage(connection, {.database = *manager->sqLite, .day = 24, .season = 1});
    });
    manager->ChangeWindow(0);
    auto& messages = manager->screen<MessagesScreen>();
    messages.OpenMessages();
    manager->screen<CampResultScreen>().OpenCampResult(messages.property("campResult").toStringList());
    return manager;
}
