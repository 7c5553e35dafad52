/*
 * Edits the season's form of the selected rider on a plan of its own. `EditForm` lays the stored
 * form out, moves change only the plan, and `SaveNewForm` writes it to the database and then to
 * the rider. Leaving asks first if the plan differs from the one laid out.
 */
#include "form_planner_screen.h"

#include "rider_card_screen.h"
#include "sqlite_control.h"
#include "squad_screen.h"

FormPlannerScreen::FormPlannerScreen() {
    plan_.onChange([this] {
        isChanged_ = true;
        canSave_ = points() >= 0;
        emit planned();
    });
}

void FormPlannerScreen::EditForm() {
    plan_.lay(manager->selectedRider.Status.FormArray, manager->currentBlock);
    // Taken from the plan, not from the stored form, because the plan knows only steps of ten.
    laid_ = plan();
    isChanged_ = false;
    canSave_ = true;
    SwitchRaceTab(0);
    formPopUpTween_.open();
}

// Plans are compared, so moves that were taken back don't lead to the question.
void FormPlannerScreen::leave() { plan() == laid_ ? CloseEditForm() : unsaved_.open(); }

void FormPlannerScreen::CloseEditForm() {
    unsaved_.close();
    formPopUpTween_.close();
}

void FormPlannerScreen::SwitchRaceTab(int index) {
    tab_ = index;
    emit planned();
}

void FormPlannerScreen::draw(int block, int form) { plan_.block(block).drag((form - 50) / 10); }

void FormPlannerScreen::SaveNewForm() {
    if (!canSave_ || !formPopUpTween_.isOpen()) return;
    RiderItem& rider = manager->selectedRider;
    SQLiteControl& data = *manager->sqLite;
    // Without a move the stored form is kept to the point: by way of the plan, 76 would become
    // step 2 and come back as 70.
    const QList<int> form = isChanged_ ? plan() : rider.Status.FormArray;
    const QString text = data.EncodeForm(form);
    if (!data.UpdateForm(manager->db(), text, data.EncodeForm(rider.Status.TirednessArray),
                         rider.RiderCode)) {
        return manager->tellFailure();
    }
    // The rider changes only after the database has taken the form, and both its list and its text
    // change together.
    rider.Status.FormArray = form;
    rider.Status.Form = text;
    CloseEditForm();
    manager->screen<RiderCardScreen>().FillRiderData();
    manager->screen<SquadScreen>().reload();
}

#include "moc_form_planner_screen.cpp"
