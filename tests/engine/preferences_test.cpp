/*
 * Checks that preferences survive in a JSON file, and what happens when that file is broken or
 * cannot be written. Each test gets its own temporary folder. Values are read back through a
 * second object on the same path, so they must have gone through the file. A separate test covers
 * the clearing of half-written files from the folder.
 */
#include "preferences.h"
#include "log.h"
#include "whole_file.h"

#include <QDir>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

class Settings : public testing::Test {
protected:
    void write(const QByteArray& bytes) {
        QFile stored(file);
        ASSERT_TRUE(stored.open(QIODevice::WriteOnly));
        // The bytes are surely on disk only when stored is closed at the end of this method.
        stored.write(bytes);
    }

    QTemporaryDir folder;
    // Must be declared after folder, which it uses while it is initialised.
    const QString file = folder.filePath("preferences.json");
};

TEST_F(Settings, OutliveTheGameEachWithItsLetters) {
    {
        Preferences preferences(file);
        preferences.set("LANG", 3);
        preferences.set("Lang", QString("ES ñ \"1\""));
        preferences.set("Volume", 0.1);
        preferences.set("Old", 1);
        preferences.remove("Old");
    }
    const Preferences preferences(file);
    EXPECT_EQ(preferences.integer("LANG"), 3);
    EXPECT_EQ(preferences.text("Lang"), "ES ñ \"1\"");
    EXPECT_EQ(preferences.real("Volume"), 0.1);
    EXPECT_FALSE(preferences.has("Old"));
    EXPECT_EQ(preferences.integer("Old", 7), 7);
    // Keys differ by case, so "lang" is neither of the two stored keys and gives the fallback.
    EXPECT_EQ(preferences.integer("lang", 7), 7);
    // No helper file of the saving may remain beside the result.
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files), QStringList("preferences.json"));
}

TEST_F(Settings, OfAKilledGameGoWithWhatElseItLeftHalfDone) {
    // The ending "backup" has six letters, just like the random endings below, and must still be
    // spared. SQLite may need the journal of a real database to undo a broken write. The names
    // stand in sorted order, capitals first, as the comparison at the end expects.
    const QStringList whole = {"Main.DB", "Slot1.DB-journal", "preferences.json", "preferences.json.backup",
                               "preferences.json.damaged"};
    const QStringList half = {"Slot1.DB.draft", "Slot1.DB.draft-journal", "league-account.json.QwErTy",
                              "preferences.json.aBcDeF"};
    for (const QString& name : whole + half) {
        QFile stored(folder.filePath(name));
        ASSERT_TRUE(stored.open(QIODevice::WriteOnly));
    }
    removeUnfinished(folder.path());
    EXPECT_EQ(QDir(folder.path()).entryList(QDir::Files, QDir::Name), whole);
}

TEST_F(Settings, ThatCannotBeReadAreKeptAside) {
    const LogCapture log;
    // Cut off before the closing brace, as after an interrupted write.
    write("{\"LANG\": 3");
    Preferences preferences(file);
    EXPECT_FALSE(preferences.has("LANG"));
    EXPECT_EQ(log.errors().size(), 1);
    preferences.set("LANG", 4);
    // The first object is still alive here, so set() itself must have written the file.
    EXPECT_EQ(Preferences(file).integer("LANG"), 4);
    QFile damaged(file + ".damaged");
    ASSERT_TRUE(damaged.open(QIODevice::ReadOnly));
    EXPECT_EQ(damaged.readAll(), "{\"LANG\": 3");
}

TEST_F(Settings, ThatCannotBeWrittenAreKeptInPlayAndLogged) {
    const LogCapture log;
    // The folder "missing" does not exist, so saving fails. Merely opening it logs nothing: the
    // one error comes from set().
    Preferences preferences(folder.filePath("missing/preferences.json"));
    preferences.set("LANG", 4);
    EXPECT_EQ(log.errors().size(), 1);
    EXPECT_EQ(preferences.integer("LANG"), 4);
}

}  // namespace
