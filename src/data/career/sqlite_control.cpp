/*
 * Starts the game's database component and prepares its files. On waking it takes its folders from
 * the engine, replaces an older component of the same name, and calls LoadDBs unless a path is
 * already set. LoadDBs needs those folders: it copies missing templates, then has the catalogue
 * repaired and keeps the outcome in `repair`.
 */
#include "sqlite_control.h"

#include "database_copy.h"
#include "engine.h"
#include "open_database.h"
#include "preferences.h"
#include "storage_watch.h"

void SQLiteControl::wake() {
    saveFolder = engine().saveFolder();
    packageFolder = engine().packageFolder();
    deviceTime = [this] { return engine().deviceTime(); };
    if (auto* older = engine().find<SQLiteControl>(objectName)) older->destroy();
    keep(objectName);
    if (paths[0].isEmpty()) LoadDBs();
}

void SQLiteControl::LoadDBs() {
    for (const QString name : {"/Default.DB", "/DefaultF.DB"}) {
        if (!isDatabaseThere(saveFolder + name)) copyDatabase(packageFolder + name, saveFolder + name);
    }
    mainDBPath = "URI=file:" + saveFolder + "/Main.DB";
    defaultDBPath = "URI=file:" + saveFolder + "/DefaultF.DB";
    if (EditorMode) {
        paths[0] = "URI=file:" + packageFolder + (EditorModeSex == 0 ? "/Default.DB" : "/DefaultF.DB");
    }
    const StorageWatch storage;
    if (const auto failure = failureOf([this] { repair = repairCatalogue(saveFolder, packageFolder); })) {
        Log::error(*failure);
        repair.trouble = storage.text("txtCareersNotRead");
        // Leaving here keeps "Install" unset, so on a new device the next start still counts as
        // the first.
        return;
    }
    // On a new device there was no list that could have been lost.
    if (engine().preferences().integer("Install") == 0) repair.found = 0;
    engine().preferences().set("Install", 1);
}

Task SQLiteControl::ForzarcierresDDBB() {
    OpenDatabase::closeIdle();
    co_await nextFrame();
}

void SQLiteControl::Vacuum(const QString& db) {
    attempt([&] { Connection(db).vacuum(); });
}

#include "moc_sqlite_control.cpp"
