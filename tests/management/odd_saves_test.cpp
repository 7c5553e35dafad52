/*
 * Checks that a career still opens when its database holds values the game would not write. A
 * fresh career is saved once, and for each of its tables the rows are deleted or the columns
 * overwritten, one fault at a time on a new copy of the save. The damaged career is then opened in
 * a child process, which reads the properties of the desk and its pages, so a crash ends the child
 * and not the test run.
 */
#include "begun_career.h"
#include "child_process.h"
#include "database_copy.h"
#include "game_selection.h"
#include "hand_over.h"
#include "localization_manager.h"
#include "log.h"
#include "management_scene.h"
#include "manager_screen.h"
#include "quick_folder.h"
#include "sqlite_control.h"

#include <QMetaProperty>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// What a page would read from its controller.
void readAll(const QObject& object) {
    // Reading through the meta-object runs the getters without any page being drawn, inherited
    // properties included.
    const QMetaObject& meta = *object.metaObject();
    for (int i = 0; i < meta.propertyCount(); ++i) meta.property(i).read(&object);
}

/// As from the list of careers. One that can't be opened stays there.
void openCareer(const QString& saves) {
    Engine engine(saves, PACKAGE_FOLDER);
    engine.create<LocalizationManager>();
    engine.create<SQLiteControl>();
    Desk* desk = nullptr;
    // The scene is built only when the career opens, so desk stays null if that fails and there is
    // nothing to read.
    engine.defineScene(managementScene, [&](Engine& game) { desk = buildManagementScene(game); });
    auto* selection = engine.create<GameSelection>();
    engine.advance(1);
    selection->StartMyGameDelay(1);
    engine.advance(3);
    if (!desk) return;
    readAll(*desk);
    for (const ManagerPageEntry& page : desk->pages()) readAll(*page.screen);
}

/// Whether the game ends by itself when the career is opened.
bool crashes(const QString& saves) {
    const pid_t child = startProcess([&] { openCareer(saves); });
    int status = 0;
    waitpid(child, &status, 0);
    // A child killed by a signal has no exit status, so that is asked first. Ending by itself with
    // a status other than 0 counts as a crash too.
    return !WIFEXITED(status) || WEXITSTATUS(status) != 0;
}

QStringList tablesOf(const QString& db) {
    Connection connection(db);
    // Leaves out SQLite's own tables and those named with X and a digit.
    Statement rows = connection.query(
        "SELECT name FROM sqlite_master WHERE type = 'table' AND name NOT GLOB 'X[0-9]*'"
        " AND name NOT LIKE 'sqlite%'");
    QStringList names;
    while (rows.next()) names.append(rows.text(0));
    return names;
}

/// Statements that put a value into each column of a table that may hold any.
QString fill(const QString& db, const QString& table, const QString& value) {
    Connection connection(db);
    // Key columns keep their values, so rows stay distinct. OR IGNORE passes over rows where the
    // value would break a constraint instead of stopping the statement.
    Statement columns = connection.query("SELECT name FROM pragma_table_info(?) WHERE pk = 0", table);
    QStringList changes;
    while (columns.next()) changes.append(columns.text(0) + " = " + value);
    return "UPDATE OR IGNORE " + table + " SET " + changes.join(", ");
}

template <class AnyCareer>
void openWithOddValues() {
    const QTemporaryDir saves{quickFolder()};
    {
        // The block ends the career and its engine before the file is copied.
        Engine engine(saves.path(), PACKAGE_FOLDER);
        engine.create<LocalizationManager>();
        const AnyCareer career(engine);
    }
    const QString file = saves.path() + "/Slot1.DB";
    const QString db = "URI=file:" + file;
    copyDatabase(file, file + ".before");
    for (const QString& table : tablesOf(db)) {
        QStringList faults = {"DELETE FROM " + table};
        for (const QString value : {"-7.5", "99999"}) {
            faults.append(fill(db, table, value));
        }
        for (const QString& fault : faults) {
            // Starts from the untouched save again, so that a failure can be traced to the one
            // statement it is reported with.
            copyDatabase(file + ".before", file);
            Connection(db).run(fault);
            EXPECT_FALSE(crashes(saves.path())) << qPrintable(fault);
        }
    }
}

TEST(OddSaves, OpenFromTheManagersDesk) { openWithOddValues<Career>(); }
TEST(OddSaves, OpenFromHeadquarters) { openWithOddValues<HubCareer>(); }

}  // namespace
