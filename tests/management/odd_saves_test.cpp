#include "begun_career.h"
#include "child_process.h"
#include "database_copy.h"
#include "localization_manager.h"
#include "log.h"
#include "manager_screen.h"
#include "sqlite_control.h"

#include <QMetaProperty>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// What a page would read from its controller.
void readAll(const QObject& object) {
    const QMetaObject& meta = *object.metaObject();
    for (int i = 0; i < meta.propertyCount(); ++i) {
        if (getenv("TELL")) fprintf(stderr, "%s %s\n", meta.className(), meta.property(i).name());
        meta.property(i).read(&object);
    }
}

template <class AnyCareer>
void openCareer(const QString& saves) {
    Engine engine(saves, PACKAGE_FOLDER);
    engine.create<LocalizationManager>();
    const AnyCareer career(engine);
    readAll(*career.operator->());
    for (const ManagerPageEntry& page : career->pages()) readAll(*page.screen);
}

/// Whether the game ends by itself when the career is opened.
template <class AnyCareer>
bool crashes(const QString& saves) {
    const pid_t child = startProcess([&] { openCareer<AnyCareer>(saves); });
    int status = 0;
    waitpid(child, &status, 0);
    return !WIFEXITED(status) || WEXITSTATUS(status) != 0;
}

QStringList tablesOf(const QString& db) {
    Connection connection(db);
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
    Statement columns = connection.query("SELECT name FROM pragma_table_info(?) WHERE pk = 0", table);
    QStringList changes;
    while (columns.next()) changes.append(columns.text(0) + " = " + value);
    return "UPDATE OR IGNORE " + table + " SET " + changes.join(", ");
}

template <class AnyCareer>
void openWithOddValues() {
    const QTemporaryDir saves{"/dev/shm/dossard-XXXXXX"};
    openCareer<AnyCareer>(saves.path());
    const QString file = saves.path() + "/Slot1.DB";
    const QString db = "URI=file:" + file;
    copyDatabase(file, file + ".before");
    for (const QString& table : tablesOf(db)) {
        QStringList faults = {"DELETE FROM " + table};
        for (const QString value : {"2.5", "-7", "99999", "'x'", "''", "x'00ff'"}) {
            faults.append(fill(db, table, value));
        }
        for (const QString& fault : faults) {
            copyDatabase(file + ".before", file);
            Connection(db).run(fault);
            EXPECT_FALSE(crashes<AnyCareer>(saves.path())) << qPrintable(fault);
        }
    }
}

TEST(OddSaves, OpenFromTheManagersDesk) { openWithOddValues<Career>(); }
TEST(OddSaves, OpenFromHeadquarters) { openWithOddValues<HubCareer>(); }

}  // namespace
