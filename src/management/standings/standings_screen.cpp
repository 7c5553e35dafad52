#include "standings_screen.h"

#include "other_rider_screen.h"
#include "sqlite_control.h"

namespace {

constexpr int shownLines = 50;  // lines

}  // namespace

void StandingsScreen::start() {
    // On the way back from a card, its rider may have been scouted or signed.
    connect(manager, &Desk::windowChanged, this, &StandingsScreen::refresh);
    connect(&manager->screen<OtherRiderScreen>(), &OtherRiderScreen::marked, this, &StandingsScreen::refresh);
}

void StandingsScreen::refresh() {
    if (manager->currentWindow == window()) FillClas();
}

void StandingsScreen::OpenClassification() {
    currentClasType = Teams;
    currentClasCat = 3;
    manager->ChangeWindow(window());  // which fills the list
}

void StandingsScreen::SwitchClasType(int type) {
    currentClasType = type;
    FillClas();
}

void StandingsScreen::SwitchClasCat(int category) {
    currentClasCat = category;
    FillClas();
}

void StandingsScreen::FillClas() {
    const bool ofTeams = currentClasType == Teams;
    const QList<ClasificationItem> clas =
        manager->sqLite->LoadClas(manager->db(), ofTeams ? 1 : 0, currentClasCat);
    QList<StandingLine> lines;
    int place = 0;
    for (const ClasificationItem& item : clas) {
        const StandingLine line = lineOf(item, ++place);
        if (ofTeams || place <= bestRiders() || line.isOwn) lines.append(line);
        if (lines.size() == shownLines) break;
    }
    rows_.set(lines);
    emit filled();
}

StandingLine StandingsScreen::lineOf(const ClasificationItem& item, int place) const {
    return {.code = currentClasType == Teams ? item.TeamCode : item.RiderCode,
            .place = place,
            .country = item.Pais,
            .name = item.Nombre,
            .team = item.TeamName,
            .stageWins = item.StageWins,
            .raceWins = item.RaceWins,
            .points = item.Points,
            .isOwn = item.TeamCode == manager->UserData.TeamCode,
            .scouted = item.Scouted};
}

void StandingsScreen::OpenLine(int index) {
    const StandingLine line = rows_.at(index);
    if (!line.isOwn) open(line);
}

void StandingsScreen::open(const StandingLine& line) {
    manager->screen<OtherRiderScreen>().OpenTeamRider(currentClasType == Riders, line.code, line.scouted);
}

#include "moc_standings_screen.cpp"
