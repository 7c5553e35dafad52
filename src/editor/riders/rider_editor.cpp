/*
 * Runs the form of one rider. `EditRider` copies him from the open squad twice, as the working
 * copy `currentRider` and as `storedRider_`, which `isChanged` compares with. Most choices go into
 * the working copy at once, while the names and the skill in the pop-up stay in their controls
 * until `typedRider` gathers them. `SaveRider` and `ConfirmDeleteRider` write to the database and
 * then have the team loaded again.
 */
#include "rider_editor.h"

#include "editor_control.h"
#include "open_form.h"
#include "sheet_check.h"
#include "short_name.h"
#include "skills.h"
#include "sqlite_control.h"

RiderEditor::RiderEditor(EditorControl& editor)
    : editor_(editor),
      age_(youngestRider, oldestRider, 1),
      skill_(0, 100, 1),
      limit_(0, 100, 1),
      popUpEditAtrib_(editor),
      showCountry_(editor),
      deleteRider_(editor),
      tooFewRiders_(editor) {
    for (NameField* field : {&name_, &surname_}) {
        connect(field, &NameField::changed, this, &RiderEditor::changed);
        field->input()->onChange([this, field] {
            const bool isRight = field->check();
            Log::write((isRight ? "Correct " : "Incorrect ") + field->input()->text());
        });
    }
    age_.onChange([this] {
        currentRider.Age = static_cast<int>(age_.value());
        emit changed();
    });
    // Nobody is better than he can become. The one that had to make room comes back as far as there is some.
    skill_.onChange([this] {
        // With a limit of 70, a skill moved to 80 takes the limit along to 80, but `chosenLimit_`
        // stays 70. Moved back to 65, the skill lets the limit return to 70.
        chosenSkill_ = skill_.value();
        limit_.setQuietly(std::max(chosenLimit_, chosenSkill_));
    });
    limit_.onChange([this] {
        // The same the other way round: a chosen skill of 65 is held at 50 by a limit of 50 and
        // returns to 65 once the limit allows it.
        chosenLimit_ = limit_.value();
        skill_.setQuietly(std::min(chosenSkill_, chosenLimit_));
    });
}

void RiderEditor::EditRider(int code) {
    const QList<RiderItem>& squad = editor_.teams()->currentSquad;
    const auto rider = std::find_if(squad.begin(), squad.end(),
                                    [&](const RiderItem& each) { return each.RiderCode == code; });
    // Thrown before anything is assigned, so the rider who was open stays as he is.
    if (rider == squad.end()) throw Failure(QString("There is no rider %1").arg(code));
    currentRider = storedRider_ = *rider;
    // A skill left open from the rider before would make `typedRider` put its slider values into
    // this one.
    currentEditingAtribute = 0;
    ShowRiderUpdated();
    editor_.ActivateTitle(EditorControl::RiderWindow);
}

void RiderEditor::ShowRiderUpdated() {
    name_.begin(currentRider.Name);
    surname_.begin(currentRider.Surname);
    const int age = currentRider.Age;
    // An age beyond the usual bounds widens the slider's range to take it in.
    age_.setQuietly(age, std::min(age, youngestRider), std::max(age, oldestRider));
    emit changed();
}

QString RiderEditor::portrait() const { return editor_.teams()->avatars.TakeGeneralShot(currentRider); }

void RiderEditor::takeFace(const QString& face) {
    currentRider.Face = face;
    emit changed();
}

void RiderEditor::SpecUpdate(int speciality) {
    currentRider.Spec = speciality;
    // Comes before the signal, at which the page reads `average` again.
    updateRatings(currentRider);
    emit changed();
}

void RiderEditor::UpdateRole(int role) {
    currentRider.Contract.Role = role;
    emit changed();
}

void RiderEditor::UpdateSeasons(int seasons) {
    currentRider.Contract.Seasons = seasons;
    emit changed();
}

void RiderEditor::changeTrait(int row, int value) {
    setTrait(currentRider.Stats, row, value);
    emit changed();
}

void RiderEditor::BtnRiderCountrySelect() {
    countries_.read(*editor_.sqLite, currentRider.Country);
    showCountry_.open();
}

void RiderEditor::SelectRiderCountry() {
    // Without a chosen country the rider keeps the one he has.
    if (countries_.country() > 0) currentRider.Country = countries_.country();
    showCountry_.close();
    emit changed();
}

// A skill

QString RiderEditor::editedSkill() const {
    return currentEditingAtribute ? trainedSkills.at(currentEditingAtribute - 1).word : QString();
}

void RiderEditor::EditAtribute(int skill) {
    const Skill& edited = trainedSkills.at(skill);
    currentEditingAtribute = skill + 1;
    // The chosen values are set along with the sliders; otherwise the pair would push each other
    // by the numbers of the skill edited before.
    limit_.setQuietly(chosenLimit_ = std::trunc(currentRider.Stats.*edited.potential));
    skill_.setQuietly(chosenSkill_ = std::trunc(currentRider.Stats.*edited.value));
    emit changed();
    popUpEditAtrib_.open();
}

void RiderEditor::CloseEditAtribute() {
    popUpEditAtrib_.close();
    // Nothing is left to take over if no skill is open, as on a second close.
    if (!currentEditingAtribute) return;
    // `typedRider` reads the two sliders only while a skill is open, so the number may go back to
    // 0 only after this.
    currentRider.Stats = typedRider().Stats;
    currentEditingAtribute = 0;
    updateRatings(currentRider);
    emit changed();
}

// Saving and deleting

void RiderEditor::SaveRider() {
    if (!canSave()) return;
    RiderItem rider = currentRider;
    // An empty text leaves the rider the name he had.
    if (!typedName_.isEmpty()) rider.Name = typedName_;
    if (!typedSurname_.isEmpty()) rider.Surname = typedSurname_;
    // If this fails, the form stays open with what was typed, and no change is noted.
    if (!editor_.sqLite->UpdateRiderData(editor_.db(), rider)) {
        return editor_.tell("txtFailed", "The rider can't be stored");
    }
    editor_.noteChange();
    // The open squad still holds the rider as he was.
    editor_.teams()->LoadTeamToEdit(true);
}

RiderItem RiderEditor::typedRider() {
    RiderItem rider = currentRider;
    rider.Name = name_.name();
    rider.Surname = surname_.name();
    if (!currentEditingAtribute) return rider;
    const Skill& edited = trainedSkills.at(currentEditingAtribute - 1);
    rider.Stats.*edited.potential = static_cast<float>(limit_.value());
    rider.Stats.*edited.value = static_cast<float>(skill_.value());
    return rider;
}

// Compares just what the form can change. `Average`, which is worked out from other values, isn't
// among these fields.
bool RiderEditor::isChanged() { return formFields(typedRider()) != formFields(storedRider_); }

void RiderEditor::goOnWith(const RiderItem& typed) {
    currentRider = typed;
    updateRatings(currentRider);
    ShowRiderUpdated();
    // Only a name that differs from the stored one is checked, so one that nobody touched isn't
    // judged. `storedRider_` stays as `EditRider` left it.
    if (typed.Name != storedRider_.Name) name_.check();
    if (typed.Surname != storedRider_.Surname) surname_.check();
}

void RiderEditor::DiscardRider() {
    editor_.leave(isChanged(), [this] { editor_.ActivateTitle(EditorControl::SquadWindow); });
}

QString RiderEditor::doomedRider() const {
    for (const RiderItem& rider : editor_.teams()->currentSquad) {
        if (rider.RiderCode != riderToDel) continue;
        return rider.Name.isEmpty() ? rider.Surname : shortName(rider);
    }
    return {};
}

// Deletes nothing yet. With 21 riders it asks whether to delete, with 20 it says that there are
// too few.
void RiderEditor::DeleteRider(int code) {
    riderToDel = code;
    Log::write("Delete rider " + QString::number(code));
    emit doomed();
    (editor_.teams()->currentSquad.size() > leastSquad ? deleteRider_ : tooFewRiders_).open();
}

void RiderEditor::CancelDeleteRider() {
    deleteRider_.close();
    tooFewRiders_.close();
}

void RiderEditor::ConfirmDeleteRider() {
    deleteRider_.close();
    // QML can call this without `DeleteRider`, so the limit is held here as well.
    if (editor_.teams()->currentSquad.size() <= leastSquad) return;
    if (!editor_.sqLite->DeleteRider(editor_.db(), riderToDel)) {
        return editor_.tell("txtFailed", "The rider can't be deleted");
    }
    editor_.noteChange();
    editor_.teams()->LoadTeamToEdit(true);
}

#include "moc_rider_editor.cpp"
