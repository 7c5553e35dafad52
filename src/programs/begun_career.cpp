#include "begun_career.h"

#include "game_selection.h"
#include "management_scene.h"
#include "sqlite_control.h"

Career::Career(Engine& engine, bool women) {
    constexpr int managementScene = 2;
    engine.defineScene(managementScene,
                       [manager = manager_](Engine& engine) { *manager = buildManagementScene(engine); });
    if (!engine.find<SQLiteControl>(SQLiteControl::objectName)) engine.create<SQLiteControl>();
    auto* selection = engine.create<GameSelection>();
    selection->NewGame(1);
    selection->SelectBD(1);
    selection->DBSelected(women ? 1 : 0);
    selection->ManagerName();
    selection->managerName()->input()->type("ana maria");
    selection->managerSurname()->input()->type("ibarra");
    selection->StartSelectedGame();
    engine.advance(3);
    if (!*manager_) throw Failure("The career could not begin");
}

void Career::goTo(int day, int phase) const {
    Manager& manager = **manager_;
    Connection(manager.db()).run("UPDATE DailyPrize SET Day = 72");
    manager.sqLite->BackToDay(manager.UserData.gameID, day, phase);
    manager.ReloadManager();
    manager.engine().advance(3);
}
