/*
 * Brings the choice of a career into the states that its samples show, from empty slots to the
 * last step of the new-game wizard. The helpers build on each other: selection() makes the screen,
 * wizard() calls its first three steps, and namedManager() goes on to the name. What a state needs
 * in the database is written first, and the screen is created after it. The kits and faces at the
 * end need no such screen: they go back as lists in a property map.
 */
#include "sample_careers.h"

#include "begun_career.h"
#include "database_copy.h"
#include "game_selection.h"
#include "sqlite_control.h"

#include <QQmlPropertyMap>

namespace {

GameSelection* selection(Engine& engine) {
    // A control that the sample has already prepared is kept, together with the repair set on it;
    // a fresh one is created only if there is none.
    if (!engine.find<SQLiteControl>(SQLiteControl::objectName)) engine.create<SQLiteControl>();
    return engine.create<GameSelection>();
}

GameSelection* withCareers(Engine& engine, const CatalogueRepair& repair = {}) {
    // The control has to exist before selection() looks for one, or the repair set here would not
    // be on the one that the screen works with.
    auto* database = engine.create<SQLiteControl>();
    database->repair = repair;
    Connection(database->mainDBPath)
        .run(
            "UPDATE GameData SET Used = 1, TeamName = 'Montalvo–Ríos', Season = 1, Day = 24, Country = 137,"
            " MaillotType = 2, MaillotC1 = 'D81E3A', MaillotC2 = 'FFFFFF', LastSave = '2026/12/30-09:41'"
            " WHERE Code = 1;"
            "UPDATE GameData SET Used = 1, TeamName = 'Kremer Glaswerke Racing', Season = 3, Day = 61,"
            " Country = 4, MaillotType = 5, MaillotC1 = '0F8A5F', MaillotC2 = 'F2C200',"
            " LastSave = '2026/11/02-08:15' WHERE Code = 2");
    return selection(engine);
}

GameSelection* wizard(Engine& engine) {
    GameSelection* screen = selection(engine);
    screen->NewGame(1);
    screen->SelectBD(1);
    screen->LeadFrom(1);
    return screen;
}

/// The last step of the wizard, with this surname typed.
GameSelection* namedManager(Engine& engine, const QString& surname) {
    GameSelection* screen = wizard(engine);
    screen->DBSelected(0);
    screen->ManagerName();
    screen->managerName()->input()->type("ana maria");
    screen->managerSurname()->input()->type(surname);
    return screen;
}

}  // namespace

QObject* sampleFrontEnd(Engine& engine) {
    GameSelection* screen = selection(engine);
    screen->NewGame(1);
    screen->SelectBD(1);
    return screen;
}

QObject* sampleSlotsEmpty(Engine& engine) { return selection(engine); }

QObject* sampleSlots(Engine& engine) { return withCareers(engine); }

QObject* sampleDeletion(Engine& engine) {
    GameSelection* screen = withCareers(engine);
    screen->OpenDeleteConfirmation(2);
    return screen;
}

QObject* sampleRepair(Engine& engine) { return withCareers(engine, {2, "Main.DB.aside1"}); }

// Only `trouble` is named, so the other members of the repair keep their defaults.
QObject* sampleListTrouble(Engine& engine) { return withCareers(engine, {.trouble = "txtDeviceFull"}); }

QObject* sampleNewerCareer(Engine& engine) {
    const QString path = engine.saveFolder() + "/Slot2.DB";
    copyDatabase(engine.packageFolder() + "/Default.DB", path);
    // user_version is a number that SQLite keeps in the file's header for the application, so the
    // mark touches no table. It is set before the screen is created.
    Connection("URI=file:" + path).run("PRAGMA user_version = 1000");
    return withCareers(engine);
}

QObject* sampleNewGame(Engine& engine) {
    GameSelection* screen = selection(engine);
    screen->NewGame(1);
    return screen;
}

QObject* sampleBases(Engine& engine) {
    auto* database = engine.create<SQLiteControl>();
    // One temporary copy serves both 3 and 4, so it can go only after the second copy.
    database->CreateCustomTemp(0);
    database->CopyTemptoCustom(3);
    database->CopyTemptoCustom(4);
    database->BorrarTemporal();
    database->InsertNewDB(4, "Landstraßen Mitteleuropas mit Nachwuchs", "Radsportfreunde Hückeswagen",
                          "Custom4.DB",
                          "Wool jerseys, steel bikes and the great duels: 40 teams as our parents cheered "
                          "for them, and some of the next.");
    return wizard(engine);
}

QObject* sampleTeams(Engine& engine) {
    GameSelection* screen = wizard(engine);
    screen->DBSelected(0);
    return screen;
}

QObject* sampleLockedTeams(Engine& engine) {
    GameSelection* screen = wizard(engine);
    screen->DBSelected(1);
    screen->teams()->PopulateTeamGrid(1);
    return screen;
}

QObject* sampleManagerName(Engine& engine) { return namedManager(engine, "r"); }

QObject* sampleTeamKits(Engine& engine, const QString& world) {
    auto* database = engine.create<SQLiteControl>();
    const QString db = "URI=file:" + engine.saveFolder() + '/' + world;
    QVariantList teams;
    for (const TeamDataItem& entry : database->GetTeamData(db)) {
        const TeamItem team = database->GetClubData(db, entry.Code);
        teams.append(QVariantMap{{"name", team.Name},
                                 {"maillot", team.Maillot},
                                 {"m1", team.M1},
                                 {"m2", team.M2},
                                 {"culotte", team.Culotte},
                                 {"c1", team.C1},
                                 {"c2", team.C2}});
    }
    // The engine is the parent and so the owner of the map.
    auto* screen = new QQmlPropertyMap(&engine);
    screen->insert("teams", teams);
    return screen;
}

QObject* sampleFaces(Engine& engine, bool women, bool staff) {
    constexpr int shown = 144;
    const Career career(engine, women);
    QStringList faces;
    // mid() gives fewer than 144 riders if the world has fewer. For staff, too, this list decides
    // how many faces there are and from which countries.
    for (const RiderItem& rider : career->sqLite->GetRiderData(career->db(), -1, false).mid(0, shown)) {
        // Counts the faces made so far, from 0. For staff the number passed after it runs from 30
        // to 64 and starts again: code 34 gives 64, code 35 gives 30.
        const int code = static_cast<int>(faces.size());
        faces.append(staff ? career->portrait(StaffKind::trainer, code, 30 + code % 35, rider.Country)
                           : career->portrait(rider));
    }
    auto* screen = new QQmlPropertyMap(&engine);
    screen->insert("faces", faces);
    return screen;
}
