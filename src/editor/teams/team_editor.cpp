/*
 * Runs the editor's pages for teams: the grid of all teams, one team with its riders, and the
 * forms for its data and kit. A team exists in stages: storedTeam_ is what the database gave,
 * currentFullTeam what the form has taken over, and typed texts and the drawn kit lie on top until
 * they are accepted. Country and kit go into currentFullTeam at once, but reach the database only
 * through SaveTeamData(). Leaving the form, saved or not, reads the team again and so drops
 * whatever wasn't stored.
 */
#include "team_editor.h"

#include "editor_control.h"
#include "name_field.h"
#include "open_form.h"
#include "sqlite_control.h"
#include "team_choice.h"

namespace {

constexpr int shortestName = 3;  // characters

}  // namespace

TeamEditor::TeamEditor(EditorControl& editor) : editor_(editor), showCountry_(editor) {
    // What has been put right isn't called wrong until the next press.
    name_.onChange([this] {
        if (isLongEnough(name_.text(), shortestName)) isNameWrong_ = false;
        emit teamChanged();
    });
    abb_.onChange([this] {
        abb_.setQuietly(inCapitals(abb_.text()));
        // An empty abbreviation is no error, as SaveTeamData() makes one from the name.
        if (abb_.text().isEmpty() || isTeamAbbreviation(abb_.text())) isAbbWrong_ = false;
        emit teamChanged();
    });
}

void TeamEditor::read() {
    // Starts from a fresh maker, so that nothing set for the world opened before stays behind.
    avatars = {};
    avatars.sqLite = editor_.sqLite;
    avatars.sexAvatar = editor_.sex;
    playerLevel_ =
        editor_.sqLite->EjecutarScalar(editor_.sqLite->mainDBPath, "Select Level from UserData;").toInt();
    TeamGrid::read(*editor_.sqLite);
    PopulateTeamGrid(1);
}

int TeamEditor::levelToLead() const { return chosen < 0 ? 0 : neededLevel(playerLevel_, category, chosen); }

void TeamEditor::showAll() {
    TeamGrid::read(*editor_.sqLite);
    chooseTeam(currentFullTeam.TeamCode);
    editor_.ActivateTitle(EditorControl::TeamsWindow);
}

// A team and its riders

void TeamEditor::LoadTeamToEdit(bool reload) {
    SQLiteControl& sqLite = *editor_.sqLite;
    // A reload keeps to the team in hand, whatever is chosen in the grid by now. Without a choice
    // the code is 0.
    const int code = reload ? currentFullTeam.TeamCode : chosen < 0 ? 0 : teamDataList[team().team].Code;
    // Both copies come from one reading, so isChanged() compares the form with exactly what was
    // stored.
    currentFullTeam = storedTeam_ = sqLite.GetClubData(editor_.db(), code);
    if (!currentFullTeam.TeamCode) throw Failure(QString("There is no team %1").arg(code));
    currentSquad = sqLite.GetRiderData(editor_.db(), code, false);
    CargarEquipacion();
    GenerateTeamVUV();
    emit teamChanged();
    if (!reload) emit openedAnew();
    editor_.ActivateTitle(EditorControl::SquadWindow);
}

void TeamEditor::GenerateTeamVUV() {
    // Sorting has to come first: the faces are matched to the riders by index below.
    sortRiders(currentSquad, lastOrder_, lastAsc_, 0);
    avatars.Reload(currentFullTeam.TeamCode);
    const QStringList faces = avatars.Data(currentSquad);
    QList<RiderRow> rows;
    for (qsizetype i = 0; i < currentSquad.size(); ++i) {
        const RiderItem& rider = currentSquad[i];
        RiderRow row;
        row.code = rider.RiderCode;
        row.surname = rider.Surname;
        row.firstName = rider.Name;
        row.portrait = faces[i];
        row.country = rider.Country;
        row.age = rider.Age;
        row.speciality = rider.Spec;
        row.average = rider.Average;
        row.potential = rider.AveragePot;
        rows.append(row);
    }
    squad_.set(rows);
    kit_.wornBy(currentSquad, editor_.sex);
}

void TeamEditor::ReorderSquad(int order) {
    // Another key starts with true, the same key flips the direction. This must be worked out
    // before lastOrder_ takes the new key, or each press would count as a repeat.
    lastAsc_ = order != lastOrder() || !lastAsc_;
    lastOrder_ = RiderSort::Key(order);
    GenerateTeamVUV();
    emit teamChanged();
}

// Name, country and kit

void TeamEditor::BtnEditTeam() {
    CargarDatosEquipo();
    editor_.ActivateTitle(EditorControl::TeamWindow);
}

void TeamEditor::CargarDatosEquipo() {
    isNameWrong_ = isAbbWrong_ = false;
    name_.setQuietly(currentFullTeam.Name);
    abb_.setQuietly(currentFullTeam.Abb);
    CargarEquipacion();
}

TeamItem TeamEditor::typedTeam() const {
    TeamItem team = currentFullTeam;
    team.Name = name_.text();
    team.Abb = abb_.text();
    return team;
}

TeamItem TeamEditor::drawnTeam() const {
    TeamItem team = typedTeam();
    kit_.storeInto(team);
    return team;
}

// Covers country and an accepted kit as well as the texts, since typedTeam() starts from
// currentFullTeam.
bool TeamEditor::isChanged() const { return formFields(typedTeam()) != formFields(storedTeam_); }

// Both sides contain the typed texts, so only the kit can make a difference.
bool TeamEditor::isKitChanged() const { return formFields(drawnTeam()) != formFields(typedTeam()); }

void TeamEditor::SaveTeamData() {
    TeamItem team = typedTeam();
    team.Name = team.Name.trimmed();
    // Checked after trimming, so spaces don't help a short name. Both checks are done before
    // returning, so that both warnings can show at once.
    isNameWrong_ = !isLongEnough(team.Name, shortestName);
    if (team.Abb.trimmed().isEmpty()) team.Abb = abbreviationOf(team.Name);
    isAbbWrong_ = !isTeamAbbreviation(team.Abb);
    emit teamChanged();
    if (isNameWrong_ || isAbbWrong_) return;
    // On failure the form stays open with the texts as typed; currentFullTeam hasn't been touched.
    if (!editor_.sqLite->CambiarDatosEquipo(editor_.db(), team)) {
        return editor_.tell("txtFailed", "The team can't be stored");
    }
    editor_.noteChange();
    CerrarModificarEquipo();
}

void TeamEditor::BtnDiscardEditTeam() {
    editor_.leave(isChanged(), [this] { CerrarModificarEquipo(); });
}

void TeamEditor::CerrarModificarEquipo() { LoadTeamToEdit(true); }

void TeamEditor::BtnCountrySelect() {
    countries_.read(*editor_.sqLite, currentFullTeam.Country);
    showCountry_.open();
}

void TeamEditor::SelectCountry() {
    // Without a valid country the team keeps the one it has.
    if (countries_.country() > 0) currentFullTeam.Country = countries_.country();
    showCountry_.close();
    emit teamChanged();
}

void TeamEditor::BtnEditEquipacion() {
    CargarEquipacion();
    editor_.ActivateTitle(EditorControl::KitWindow);
}

void TeamEditor::CargarEquipacion() { kit_.load(currentFullTeam); }

void TeamEditor::AceptarCambiosEquipacion() {
    // Goes into the form only; SaveTeamData() stores it with the rest.
    kit_.storeInto(currentFullTeam);
    editor_.ActivateTitle(EditorControl::TeamWindow);
}

void TeamEditor::discardKit() {
    editor_.leave(isKitChanged(), [this] {
        // Loads the form's kit again, which includes changes accepted earlier but not stored.
        CargarEquipacion();
        editor_.ActivateTitle(EditorControl::TeamWindow);
    });
}

#include "moc_team_editor.cpp"
