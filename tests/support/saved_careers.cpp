#include "saved_careers.h"

#include "database_copy.h"
#include "engine.h"
#include "open_database.h"
#include "sqlite_control.h"

#include <QDir>

SavedCareers::SavedCareers() {
    world_.addTeam({.code = 1, .isPlayer = true, .riders = 3});
    world_.addTeam({.code = 2, .category = 2, .riders = 3});
    world_.fillDivisions();
    world_.addRoads(world_.addRace({.code = 1, .stages = 2}));
    Connection(world_.catalogue).run("UPDATE GameData SET Used = 0");
    QDir().mkpath(package);
    QDir().mkpath(saves_);
    copyDatabase(world_.folder + "/Main.DB", package + "/Main.DB");
    copyDatabase(world_.folder + "/Slot1.DB", package + "/Default.DB");
    copyDatabase(world_.folder + "/Slot1.DB", package + "/DefaultF.DB");
    copyDatabase(world_.folder + "/Slot1.DB", saves_ + "/Custom3.DB");

    Engine engine(saves_, package);
    auto* database = engine.create<SQLiteControl>();
    for (const int slot : {1, 2}) {
        database->DuplicateDBforPlaying(slot, 0, {.teamCode = 1, .teamName = "Team", .country = 7});
        database->completeCareer(slot, "Ana", "Ruiz", FrontEnd::manager);
        database->ChangeDay(slot);
    }
    OpenDatabase::closeIdle();
}

void SavedCareers::copyTo(const QString& folder) const {
    QDir(folder).removeRecursively();
    QDir().mkpath(folder);
    for (const QString& name : QDir(saves_).entryList(QDir::Files)) {
        QFile::copy(saves_ + '/' + name, folder + '/' + name);
    }
}
