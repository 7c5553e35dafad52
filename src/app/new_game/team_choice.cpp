/*
 * Decides which teams the player's level opens, and copies the chosen one into the new career's
 * form and user data.
 */
#include "team_choice.h"

#include "hand_over.h"
#include "new_game.h"
#include "sqlite_control.h"

// Below level 2, places 0 to 7 of the first category need level 3 and the others level 2. At level
// 2 only those eight stay locked; from 3 on nothing is.
int neededLevel(int playerLevel, int category, int place) {
    constexpr int strongest = 8;  // of the first category
    if (category != 1 || playerLevel >= 3) return 0;
    if (place < strongest) return 3;
    return playerLevel < 2 ? 2 : 0;
}

void TeamChoice::read() {
    TeamGrid::read(*career_.sqLite);
    playerLevel =
        career_.sqLite->EjecutarScalar(career_.sqLite->mainDBPath, "Select Level from UserData;").toInt();
    // Below level 2 the whole first category is locked, so the grid opens on the second.
    PopulateTeamGrid(playerLevel < 2 ? 2 : 1);
}

void TeamChoice::LoadTeamBrief() {
    if (chosen >= 0) {
        const TeamDataItem& team = teamDataList[this->team().team];
        TeamData& form = career_.newTeamData;
        form.mColor1 = form.cColor1 = team.M1;
        form.mColor2 = form.cColor2 = team.M2;
        form.mStyle = team.Maillot;
        form.teamName = team.Name;
        form.country = team.Country;
        career_.user->teamName = team.Name;
        career_.user->teamAbb = team.Abb;
        career_.user->TeamID = team.Code;
    }
    TeamGrid::LoadTeamBrief();
}

#include "moc_team_choice.cpp"
