/*
 * Starts a career, or resumes the one in the first slot, by calling the steps of the game's menus
 * in their order. Both kinds of career go through begin(), which registers a builder for the
 * management scene. The builder puts the scene it has built into a shared cell, and the careers'
 * methods read the current scene from there.
 */
#include "begun_career.h"

#include "bike_makers_screen.h"
#include "game_selection.h"
#include "hand_over.h"
#include "hub_scene.h"
#include "management_scene.h"
#include "plain_career.h"
#include "sqlite_control.h"

namespace {

/// As a player would who has won enough to be free to choose.
void choose(TeamChoice& choice, int team) {
    const auto hasCode = [&](const TeamDataItem& each) { return each.Code == team; };
    const QList<TeamDataItem>& teams = choice.teamDataList;
    const auto found = std::find_if(teams.begin(), teams.end(), hasCode);
    if (found == teams.end()) throw Failure(QString("There is no team %1").arg(team));
    constexpr int everyTeam = 3;
    choice.playerLevel = everyTeam;
    choice.PopulateTeamGrid(found->Category);
    // The grid shows one category, so the choice is the team's place among those of its own. With
    // the categories 1, 2, 2, 1 the last team has one of its kind before it and gets index 1.
    choice.choose(static_cast<int>(std::count_if(
        teams.begin(), found, [&](const TeamDataItem& each) { return each.Category == found->Category; })));
}

void begin(Engine& engine, FrontEnd frontEnd, int world, int team, std::function<void(Engine&)> build) {
    engine.defineScene(managementScene, std::move(build));
    if (!engine.find<SQLiteControl>(SQLiteControl::objectName)) engine.create<SQLiteControl>();
    auto* selection = engine.create<GameSelection>();
    // A career in the slot takes precedence: front end, world and team are then ignored.
    if (selection->sqLite->GetUserID(1)) {
        engine.advance(1);
        selection->StartMyGameDelay(1);
        return engine.advance(6);  // a night that was interrupted goes on first
    }
    selection->frontEnd = frontEnd;
    selection->NewGame(1);
    selection->SelectBD(1);
    selection->DBSelected(world);
    // With 0 the team that the menu proposes stays.
    if (team != 0) choose(*selection->teams(), team);
    selection->ManagerName();
    selection->managerName()->input()->type("ana maria");
    selection->managerSurname()->input()->type("ibarra");
    selection->StartSelectedGame();
    engine.advance(3);
}

void goTo(Desk& desk, int day, int phase) {
    Connection(desk.db()).run("UPDATE DailyPrize SET Day = 72");
    desk.sqLite->BackToDay(desk.UserData.gameID, day, phase);
    // Loads the scene again, so the builder fills the cell anew. A reference to the old desk
    // shouldn't be kept beyond this call.
    desk.ReloadManager();
    desk.engine().advance(3);
}

}  // namespace

Career::Career(Engine& engine, int world, int team) {
    // The lambda copies the shared pointer, not `this`, so the builder that the engine keeps has a
    // valid cell even after the career is gone. The cell is null until the scene is built.
    begin(engine, FrontEnd::manager, world, team,
          [manager = manager_](Engine& engine) { *manager = buildManagerScene(engine); });
    if (!*manager_) throw Failure("The career could not begin");
    auto& makers = (*manager_)->screen<BikeMakersScreen>();
    if (makers.bikeProviders().isEmpty()) return;  // a career that goes on has somebody
    makers.HireProvider(makers.bikeProviders().first().code);
    engine.advance(1);
}

HubCareer::HubCareer(Engine& engine, int world, int team) {
    begin(engine, FrontEnd::hub, world, team, [hub = hub_](Engine& engine) { *hub = buildHubScene(engine); });
    if (!*hub_) throw Failure("The career could not begin");
    hub()->ChangeWindow(0);  // a new club begins at the makers of bikes
}

// Without the leading :: the name would find this member and not the function above.
void Career::goTo(int day, int phase) const { ::goTo(**manager_, day, phase); }
void HubCareer::goTo(int day, int phase) const { ::goTo(**hub_, day, phase); }

void Career::enter(int race) {
    enterRace(*manager()->sqLite, manager()->UserData.TeamCode, manager()->season(), race);
}
