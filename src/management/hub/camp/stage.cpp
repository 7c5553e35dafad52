/*
 * Links the camp plan to the Staff screen, which it opens for the player or has load the coaches,
 * and turns the manager's trainers into entries for the page.
 */
#include "stage.h"

#include "staff.h"

void Stage::OpenCoaches() { manager->screen<Staff>().OpenStaff(); }

void Stage::readTrainers() { manager->screen<Staff>().LoadStaff(true); }

QList<StaffPerson> Stage::trainers() const {
    QList<StaffPerson> all;
    for (const TrainerItem& trainer : manager->trainerList) all.append(StaffPerson::of(*manager, trainer));
    return all;
}

// A code of 0 means that no camp is chosen, so there is no price yet.
QString Stage::cost() const {
    return trainingCamp.CodigoStage ? manager->salaries.FormatMoney(campCost) : QString("0");
}

#include "moc_stage.cpp"
