/*
 * Loads the teams of a database with their best riders and shows one category of them as cells.
 * read() has to come first, since the cells hold indexes into teamDataList. Each change of
 * category or choice ends in LoadTeamBrief(), which refills the rider list and emits changed(); a
 * derived class can add its own work there.
 */
#include "team_grid.h"

#include "league_setup.h"
#include "numbers.h"
#include "sqlite_control.h"

void TeamGrid::read(SQLiteControl& sqLite) {
    CalcularMedias(sqLite.paths[0]);
    teamDataList = sqLite.GetTeamData(sqLite.paths[0]);
    if (teamDataList.isEmpty()) throw Failure("There are no teams in " + sqLite.paths[0]);

    const QList<RiderDataItem> best = sqLite.GetBestRiderData(sqLite.paths[0]);
    for (TeamDataItem& team : teamDataList) {
        for (const RiderDataItem& rider : best) {
            if (rider.TeamCode == team.Code) team.BestRiders.append(rider);
        }
    }
}

void TeamGrid::PopulateTeamGrid(int wanted) {
    // Set before the loop, because an override of levelFor() may read it, as the one in TeamChoice
    // does.
    category = wanted;
    QList<TeamCell> cells;
    chosen = -1;
    for (int i = 0; i < teamDataList.size(); ++i) {
        const TeamDataItem& team = teamDataList[i];
        if (team.Category != category) continue;
        // The place counts this category's teams in list order, so the level rules rely on
        // teamDataList having the strongest first.
        const int place = static_cast<int>(cells.size());
        const int needed = levelFor(place);
        cells.append(
            {i, team.Name, team.Abb, team.Country, team.Maillot, team.M1, team.M2, team.Level, needed});
        if (chosen < 0 && !needed) chosen = place;
    }
    cells_.set(cells);
    LoadTeamBrief();
}

void TeamGrid::choose(int cell) {
    if (cell < 0 || cell >= cells_.size() || cells_.at(cell).neededLevel) return;
    chosen = cell;
    LoadTeamBrief();
}

// Filling the grid already chooses the first open team. If the wanted one is locked, choose()
// refuses it and that first choice stays.
void TeamGrid::chooseTeam(int code) {
    for (const TeamDataItem& team : teamDataList) {
        if (team.Code == code) PopulateTeamGrid(team.Category);
    }
    for (int cell = 0; cell < cells_.size(); ++cell) {
        if (teamDataList[cells_.at(cell).team].Code == code) return choose(cell);
    }
}

void TeamGrid::LoadTeamBrief() {
    QList<BestRider> riders;
    if (chosen >= 0) {
        for (const RiderDataItem& rider : teamDataList[cells_.at(chosen).team].BestRiders) {
            riders.append({rider.Name, rider.Surname, rider.Country,
                           static_cast<int>(Numbers::roundHalfEven(rider.Average)), rider.Spec});
        }
    }
    bestRiders_.set(riders);
    emit changed();
}

#include "moc_team_grid.cpp"
