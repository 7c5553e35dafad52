/*
 * Adds to the camp plan what needs the desk: the renewal of a coach whose contract is too short,
 * and a faster end of a running camp for a token or a video. Staff are read and renewed through
 * StaffScreen, so both screens share its price and its lists.
 */
#include "training_camp_screen.h"

#include "ads.h"
#include "camp_days.h"
#include "sqlite_control.h"
#include "staff_screen.h"

void TrainingCampScreen::Close(int window) {
    campStaffRenew_.close();
    CampPlan::Close(window);
}

void TrainingCampScreen::OpenCoaches() { manager->screen<StaffScreen>().OpenStaffPanel(); }

void TrainingCampScreen::readTrainers() { manager->screen<StaffScreen>().LoadStaff(); }

QList<StaffMember> TrainingCampScreen::trainers() const {
    return StaffMember::all(*manager, manager->trainerList);
}

// A coach whose contract ends before the camp

int TrainingCampScreen::renewalCost() const { return StaffScreen::renewalCost(member_); }

bool TrainingCampScreen::staysToTheEnd(const TrainerItem& trainer) {
    // A contract that ends with the camp is enough: 10 days left do for a camp of 10, but 9 open
    // the question.
    if (days() <= trainer.Contrato) return true;
    member_ = StaffMember::of(*manager, trainer);
    emit asked();
    campStaffRenew_.open();
    return false;
}

void TrainingCampScreen::RenewCampStaffToken() {
    if (campStaffRenew_.isOpen()) renew(member_, 1);
}

void TrainingCampScreen::RenewCampStaffAd() {
    if (!campStaffRenew_.isOpen()) return;
    manager->agree(StaffScreen::renewalWith(0, member_), [this] {
        // The video's reward renews the coach who was asked about when it began.
        manager->uAds->RenewCampStaffAd([this, trainer = member_] { renew(trainer, 0); });
    });
}

void TrainingCampScreen::renew(const StaffMember& trainer, int tokens) {
    if (!manager->screen<StaffScreen>().renew(trainer, tokens)) return;
    campStaffRenew_.close();
    // The renewed contract lets the start that was held back be tried again.
    StartTrainingCamp();
}

// A day less

void TrainingCampScreen::CampAccelToken() { speedUp(1); }

void TrainingCampScreen::CampAccelAd() {
    if (daysLeft() <= 1) return;
    manager->SuperLock();
    manager->uAds->AccelerteCampAd([this] { speedUp(0); });
}

void TrainingCampScreen::speedUp(int tokens) {
    // Tested again here, since days can pass while a video runs. With 5 days left the camp goes
    // down to 4.
    if (daysLeft() <= 1) return;  // the day's change has to end the camp
    manager->SuperLock();
    manager->spend({.tokens = tokens}, [this](Connection& connection) {
        shortenCamp(connection, campInProgress.CodigoStage, campInProgress.Entrenador, daysLeft() - 1);
    });
    LoadTrainingCamp();
}

#include "moc_training_camp_screen.cpp"
