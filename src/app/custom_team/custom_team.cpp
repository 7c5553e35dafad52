/*
 * Leads the player from the team's form over its kit to his own rider, and then has the career
 * made. Fields write into the career's newTeamData or into newRider, and each check raises checked
 * so that the marks follow. The chosen country decides which faces wear the kit. StartCreatedGame
 * checks form and rider once more, then hands makeCareer two steps: one copies the database, the
 * next writes the team into it.
 */
#include "custom_team.h"

#include "club_costs.h"
#include "engine.h"
#include "game_selection.h"
#include "godness.h"
#include "league_setup.h"
#include "rider_body.h"
#include "sqlite_control.h"

namespace {

void logCheck(bool isRight, const QString& value) {
    Log::write((isRight ? "Correct " : "Incorrect ") + value);
}

}  // namespace

void CustomTeam::wake() {
    TeamData& team = career->newTeamData;
    // The three fields are made here rather than with the component, as they are tied to strings
    // of the career's form and career is null until it is set.
    managerName_.emplace(firstNameRule, team.managerName);
    managerSurname_.emplace(surnameRule, team.managerSurname);
    teamName_.emplace(teamNameRule, team.teamName);
    for (NameField* field : {managerName(), managerSurname(), teamName(), riderName(), riderSurname()}) {
        connect(field, &NameField::changed, this, [this, field] {
            logCheck(!field->isWrong(), field->input()->text());
            if (field == teamName()) isTeamMarked_ = field->isWrong();
            emit checked();
        });
    }
    abb_.onChange([this] { CheckTeamAbbr(); });
    godness_ = engine().create<Godness>();
}

void CustomTeam::NewCustomTeam() {
    countries_.read(*career->sqLite);
    inviteRiders();
    career->openWindow(GameSelection::NewTeamWindow);
}

// The form

bool CustomTeam::CheckTeamAbbr() {
    const QString text = inCapitals(abb_.text());
    // Set quietly, because this check runs from the field's own change handler; an ordinary change
    // could call it again.
    abb_.setQuietly(text);
    isAbbWrong_ = !isTeamAbbreviation(text);
    // A faulty abbreviation does not reach the form; invalidName stands there until the text is
    // right.
    career->newTeamData.abb = isAbbWrong_ ? QString(invalidName) : text;
    if (!isAbbWrong_) Log::write("Correct " + text);
    unmarkTeam();
    return !isAbbWrong_;
}

bool CustomTeam::CheckCountry() {
    career->newTeamData.country = country();  // the team to take over may have left its own there
    isCountryWrong_ = country() < 1;
    logCheck(!isCountryWrong_, QString::number(country()));
    unmarkTeam();
    return !isCountryWrong_;
}

/// The mark beside the team's part of the form goes with its last fault.
void CustomTeam::unmarkTeam() {
    if (!isAbbWrong_ && !isCountryWrong_ && !teamName()->isWrong()) isTeamMarked_ = false;
    emit checked();
}

void CustomTeam::ShowCountryList() {
    if (country() > 0) {
        Log::write("Country previously selected");
        countries_.read(*career->sqLite, country());  // whatever was looked at before
    }
    showCountry_.open();
}

void CustomTeam::SelectCountry() {
    // Only another country draws new faces; the same one again, or none, leaves the riders as they
    // are.
    if (countries_.country() > 0 && countries_.country() != country_) {
        country_ = countries_.country();
        inviteRiders();
    }
    showCountry_.close();
    CheckCountry();
}

/// Checks all fields, so that each wrong one is marked.
bool CustomTeam::checkForm() {
    managerName_->check();
    managerSurname_->check();
    // Each result is held before they are combined, since || would stop at the first fault and
    // leave later fields unchecked.
    const bool isNameRight = teamName_->check();
    const bool isAbbRight = CheckTeamAbbr();
    const bool isCountryRight = CheckCountry();
    isTeamMarked_ = !isNameRight || !isAbbRight || !isCountryRight;
    emit checked();
    return !isManagerMarked() && !isTeamMarked_;
}

void CustomTeam::TeamOutfit() {
    if (checkForm()) career->openWindow(GameSelection::NewKitWindow);
}

// Kit and rider

/// People from the team's country, on whom the player sees the kit. The first is the rider of his own.
void CustomTeam::inviteRiders() {
    constexpr int invited = 7;
    constexpr std::array fromAnywhere = {1, 3, 2};
    Connection world(career->sqLite->paths[0]);
    QList<RiderItem> riders(invited);
    for (RiderItem& rider : riders) {
        rider.Face = drawFace(country_ > 0 ? looksOfCountry(world, country_) : fromAnywhere);
        rider.Age = 24;
    }
    // The face seen first in the kit is the one that makeTeam later gives to the player's rider.
    newRider.Face = riders.first().Face;
    kit_.wornBy(riders, isWomens(world));
}

void CustomTeam::AceptarEquipacion() {
    kit_.storeInto(career->newTeamData);
    CustomRider();
}

void CustomTeam::CustomRider() { career->openWindow(GameSelection::NewRiderWindow); }

void CustomTeam::SeleccionarEspecialidad(int especialidad) {
    newRider.Especialidad = especialidad;
    emit specialityChanged();
}

// The career

void CustomTeam::StartCreatedGame() {
    // Held, not tested at once, so that the rider's names are checked and marked too when the form
    // is wrong.
    const bool isFormRight = checkForm();
    riderName_.check();
    riderSurname_.check();
    if (!isFormRight || isRiderMarked()) {
        Log::write("Fallo del if");
        return;
    }
    career->makeCareer({[this] { career->DuplicateDB(career->newTeamData); }, [this] { makeTeam(); }});
}

/// Runs beside the game, on the copy that the career is played on.
void CustomTeam::makeTeam() {
    SQLiteControl& sqLite = *career->sqLite;
    TeamData& team = career->newTeamData;
    CrearEquipoNuevo(sqLite, *godness_, team, newRider.Especialidad, newRider.Name, newRider.Surname,
                     newRider.Face, career->hasOwnWorld());
    // After the team is written, so that both steps find it in the database.
    CalcularMedias(sqLite.paths[0]);
    inTransaction(sqLite.paths[0], UpdateSquadSalary);
}

#include "moc_custom_team.cpp"
