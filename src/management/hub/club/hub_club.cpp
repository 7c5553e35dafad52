/*
 * Shows a club's region, manager and past seasons, and lets the player rename his club and
 * himself. ManagerName fills the fields from the user's data and opens the panel; every edit then
 * leads to `namesChecked`, which tells the page whether saving is possible. GuardarDatosNuevos
 * sends `newTeamData` to the database and only then changes the copies in memory.
 */
#include "hub_club.h"

#include "hand_over.h"
#include "sqlite_control.h"

namespace {

constexpr NameRule hubTeamNameRule{2, 6, longestTeamName};

}  // namespace

// `newTeamData` is declared ahead of the fields, so it exists by the time they are given its
// texts.
Club::Club() : teamName_(hubTeamNameRule, newTeamData.teamName) {
    abb_.onChange([this] { CheckTeamAbbr(); });
    for (NameField* field : {&teamName_, &managerName_, &managerSurname_}) {
        connect(field, &NameField::changed, this, &Club::namesChecked);
    }
}

QString Club::region() const { return manager->sqLite->NombreRegion(manager->db(), club().Region); }

QString Club::managerName() const {
    const UserTeam& user = manager->UserData;
    return isOwn() ? user.ManagerName + ' ' + user.ManagerSurname : QString();
}

QList<SeasonRecord> Club::seasons() const {
    return seasonRecords(manager->season(), {}, club().Results,
                         manager->sqLite->ObtenerHistorico(manager->db(), club().TeamCode));
}

// Names

void Club::ManagerName() {
    RellenarDatosManager();
    namesPanel_.open();
}

void Club::RellenarDatosManager() {
    const UserTeam& user = manager->UserData;
    teamName_.begin(user.TeamName);
    managerName_.begin(user.ManagerName);
    managerSurname_.begin(user.ManagerSurname);
    abb_.setQuietly(user.TeamAbb);
    // An empty text leaves the stored abbreviation alone. CheckTeamAbbr fills it once the player
    // edits the field.
    newTeamData.abb.clear();
    isAbbWrong_ = false;
    emit namesChecked();
}

void Club::CheckTeamAbbr() {
    // Done quietly because this runs as the field's own change handler, which an announced change
    // would call again.
    abb_.setQuietly(inCapitals(abb_.text()));
    isAbbWrong_ = !isTeamAbbreviation(abb_.text());
    newTeamData.abb = isAbbWrong_ ? QString() : abb_.text();
    emit namesChecked();
}

bool Club::areNamesRight() const {
    return !isAbbWrong_ && !teamName_.isWrong() && !managerName_.isWrong() && !managerSurname_.isWrong();
}

void Club::GuardarDatosNuevos() {
    if (!namesPanel_.isOpen() || !areNamesRight()) return;
    const TeamData& to = newTeamData;
    UserTeam& user = manager->UserData;
    // The database comes first: if it fails, the names in memory still match what is stored, and
    // the panel stays open for another try.
    if (!manager->sqLite->ActualizarDatosManager(manager->db(), to.teamName, to.abb, to.managerName,
                                                 to.managerSurname, user.gameID)) {
        return manager->tellFailure();
    }
    user.ManagerName = managerName_.name();
    user.ManagerSurname = managerSurname_.name();
    if (auto* kept = engine().find<TempUserData>(TempUserData::objectName)) {
        kept->managerName = user.ManagerName;
        kept->managerSurname = user.ManagerSurname;
    }
    // Taken from the fields, not from `newTeamData`, where a text that wasn't changed may be
    // empty.
    manager->clubItem.Name = teamName_.name();
    manager->clubItem.Abb = abb_.text();
    manager->showClub();
    FillClubData(user.TeamCode);
    namesPanel_.close();
}

#include "moc_hub_club.cpp"
