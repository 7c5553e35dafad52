#include "team_choice.h"

#include "hand_over.h"
#include "new_game.h"
#include "numbers.h"
#include "sqlite_control.h"

int neededLevel(int playerLevel, int category, int place) {
    constexpr int strongest = 8;  // of the first category
    if (category != 1 || playerLevel >= 3) return 0;
    if (place < strongest) return 3;
    return playerLevel < 2 ? 2 : 0;
}

void TeamChoice::read() {
    SQLiteControl& sqLite = *career_.sqLite;
    CalcularMedias(sqLite.paths[0]);
    teamDataList = sqLite.GetTeamData(sqLite.paths[0]);
    if (teamDataList.isEmpty()) throw Failure("There are no teams in " + sqLite.paths[0]);

    const QList<RiderDataItem> best = sqLite.GetBestRiderData(sqLite.paths[0]);
    for (TeamDataItem& team : teamDataList) {
        for (const RiderDataItem& rider : best) {
            if (rider.TeamCode == team.Code) team.BestRiders.append(rider);
        }
    }
    playerLevel = sqLite.EjecutarScalar(sqLite.mainDBPath, "Select Level from UserData;").toInt();
    PopulateTeamGrid(playerLevel < 2 ? 2 : 1);
}

void TeamChoice::PopulateTeamGrid(int wanted) {
    category = wanted;
    QList<TeamCell> cells;
    chosen = -1;
    for (int i = 0; i < teamDataList.size(); ++i) {
        const TeamDataItem& team = teamDataList[i];
        if (team.Category != category) continue;
        const int place = static_cast<int>(cells.size());
        const int needed = neededLevel(playerLevel, category, place);
        cells.append(
            {i, team.Name, team.Abb, team.Country, team.Maillot, team.M1, team.M2, team.Level, needed});
        if (chosen < 0 && !needed) chosen = place;
    }
    cells_.set(cells);
    LoadTeamBrief();
}

void TeamChoice::choose(int cell) {
    if (cell < 0 || cell >= cells_.size() || cells_.at(cell).neededLevel) return;
    chosen = cell;
    LoadTeamBrief();
}

void TeamChoice::LoadTeamBrief() {
    QList<BestRider> riders;
    if (chosen >= 0) {
        const TeamDataItem& team = teamDataList[cells_.at(chosen).team];
        for (const RiderDataItem& rider : team.BestRiders) {
            riders.append({rider.Name, rider.Surname, rider.Country,
                           static_cast<int>(Numbers::roundHalfEven(rider.Average)), rider.Spec});
        }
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
    bestRiders_.set(riders);
    emit changed();
}

#include "moc_team_choice.cpp"
