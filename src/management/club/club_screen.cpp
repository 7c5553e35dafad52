/*
 * Shows a club with its kit and results, and lets the player rename their own. `FillClubData()` is
 * the one place that changes the shown club, and `filled` tells the page to read it again.
 * Renaming works on two text fields: each edit is tidied and judged, `checked` refreshes the
 * warnings and `canRename()`, and saving by token or video ends in `SaveClubData()`. There the
 * database change and the update of the pages go to `manager->spend()` together.
 */
#include "club_screen.h"

#include "ads.h"
#include "name_field.h"
#include "sqlite_control.h"
#include "team_squad_screen.h"

namespace {

constexpr NameRule clubNameRule{3, 3, longestTeamName};

}  // namespace

void ClubScreen::wake() {
    teamNameInput_.onChange([this] { CheckEditedTeamName(); });
    teamAbbInput_.onChange([this] { CheckEditedTeamAbb(); });
}

void ClubScreen::OpenClub() {
    manager->ChangeWindow(window());
    FillClubData(manager->UserData.TeamCode);
}

void ClubScreen::OpenOtherClub(int TeamCode) {
    manager->ChangeWindow(window());
    FillClubData(TeamCode);
}

void ClubScreen::FillClubData(int teamCode) {
    // The player's own club comes from memory, another one from the database. `isOwn()` below
    // looks at `club_`, so this has to come first.
    club_ = teamCode == manager->UserData.TeamCode ? manager->clubItem
                                                   : manager->sqLite->GetClubData(manager->db(), teamCode);
    kit_.load(club_);
    kit_.wornBy(isOwn() ? manager->squadList : manager->sqLite->GetRiderData(manager->db(), teamCode, false),
                manager->sex);
    emit filled();
}

QList<int> ClubScreen::results() const {
    const ResultsItem& results = club_.Results;
    return {results.Points, results.Races, results.StageWins, results.RaceWins};
}

void ClubScreen::viewOtherSquad() { manager->screen<TeamSquadScreen>().OpenOtherSquad(club_.TeamCode); }

// Another name

void ClubScreen::OpenEditClub() {
    FillClubEdition();
    editClubTween_.open();
}

void ClubScreen::FillClubEdition() {
    teamNameInput_.setQuietly(manager->clubItem.Name);
    teamAbbInput_.setQuietly(manager->clubItem.Abb);
    // The fields now hold the stored names, so warnings left from an earlier edit are cleared, and
    // `checked` makes the page ask `canRename()` again.
    isNameWrong_ = isAbbWrong_ = false;
    emit checked();
}

void ClubScreen::CheckEditedTeamName() {
    // This method is itself the field's change handler, so a set that reported a change would call
    // it again from within.
    teamNameInput_.setQuietly(tidyName(teamNameInput_.text(), clubNameRule));
    isNameWrong_ = !isLongEnough(teamNameInput_.text(), clubNameRule.shortest);
    emit checked();
}

void ClubScreen::CheckEditedTeamAbb() {
    teamAbbInput_.setQuietly(inCapitals(teamAbbInput_.text()));
    isAbbWrong_ = !isTeamAbbreviation(teamAbbInput_.text());
    emit checked();
}

bool ClubScreen::canRename() const {
    const TeamItem& club = manager->clubItem;
    // Spaces at the ends make no new name: "Team " equals a stored "Team". SaveClubData() trims
    // the same way.
    const bool isNew = teamNameInput_.text().trimmed() != club.Name || teamAbbInput_.text() != club.Abb;
    return isNew && !isNameWrong_ && !isAbbWrong_;
}

void ClubScreen::SaveClubDataToken() {
    if (editClubTween_.isOpen() && canRename()) SaveClubData(1);
}

void ClubScreen::SaveClubDataAd() {
    if (editClubTween_.isOpen() && canRename()) {
        manager->uAds->ShowEditClubAd([this] { ReturnFromAdEditClub(); });
    }
}

void ClubScreen::ReturnFromAdEditClub() {
    Log::write("Ad Watched. Give reward a¡nd close");
    SaveClubData(0);
}

void ClubScreen::SaveClubData(int tokens) {
    const QString name = teamNameInput_.text().trimmed();
    const QString& abb = teamAbbInput_.text();
    const int team = manager->UserData.TeamCode;
    // `abb` refers to the field's own text, but [=] copies the text itself, so later typing can't
    // change what is saved.
    const auto renaming = [=](Connection& career) { renameTeam(career, team, name, abb); };
    const auto show = [=, this] {
        // FillClubData() takes the player's own club from `clubItem`, so the new names go in
        // before it runs.
        manager->clubItem.Name = name;
        manager->clubItem.Abb = abb;
        manager->showClub();
        manager->refreshHome();
        FillClubData(team);
        CloseEditClub();
    };
    manager->spend({.tokens = tokens}, renaming, show, manager->withCareerList());
}

#include "moc_club_screen.cpp"
