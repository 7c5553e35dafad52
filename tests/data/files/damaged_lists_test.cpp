/*
 * Damages the list of careers, Main.DB, in several ways and checks that a start of the game still
 * finds the careers as they were saved. Each round copies fresh saves into a temporary folder,
 * harms the list there and calls expectCareers, which starts an Engine on the folder and compares
 * the faults it gathers with an empty list. The copy has to come before the harm, or one round's
 * damage would carry over into the next.
 */
#include "engine.h"
#include "hostile_files.h"
#include "log.h"
#include "open_database.h"
#include "quick_folder.h"
#include "saved_careers.h"
#include "sqlite_control.h"

#include <QDir>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// What isn't as the careers themselves have it, after the game has started with the saves in the folder.
QStringList faultsAfterStart(const QString& folder, const QString& package) {
    QStringList faults;
    // Faults are gathered rather than asserted one by one, so a single start reports everything
    // that is wrong with it.
    const auto check = [&](bool isRight, const QString& fault) {
        if (!isRight) faults.append(fault);
    };
    Engine engine(folder, package);
    auto& database = *engine.create<SQLiteControl>();
    check(database.repair.trouble.isEmpty(), database.repair.trouble);
    const QList<GameDataItem> all = database.GetUserBasicData();
    check(all.size() == 4, QString("%1 slots").arg(all.size()));
    for (const GameDataItem& slot : all) {
        const QString name = QString("slot %1 ").arg(slot.Code);
        check(slot.Used == (slot.Code <= 2), name + "is used: " + QString::number(slot.Used));
        if (slot.Code > 2) continue;
        check(slot.TeamName == "Team", name + "is called " + slot.TeamName);
        check(slot.Country == 7, name + "country " + QString::number(slot.Country));
        check(slot.ManagerName + slot.ManagerSurname == "AnaRuiz", name + "manager " + slot.ManagerName);
        check(database.GetDay(slot.Code) == std::array{2, 0, 1},
              name + QString("date %1 %2 %3").arg(slot.Day).arg(slot.Status).arg(slot.Season));
        const auto failure = failureOf([&] { database.careerIn(slot.Code); });
        check(!failure, name + failure.value_or(""));
    }
    const QList<DBDataItem> worlds = database.GetDBBasicData();
    for (const DBDataItem& world : worlds) {
        if (world.Code == 4) continue;
        check(world.Available == 1, QString("world %1: %2").arg(world.Code).arg(world.Available));
    }
    return faults;
}

/// A list of careers that something has happened to, and what the game makes of it.
class DamagedLists : public testing::Test {
protected:
    void SetUp() override {
        saves.copyTo(folder.path());
        list = contentOf(path);
    }
    void expectCareers() {
        OpenDatabase::closeIdle();
        EXPECT_EQ(faultsAfterStart(folder.path(), saves.package), QStringList());
    }

    const LogCapture log;
    const SavedCareers saves;
    const QTemporaryDir folder{quickFolder()};
    const QString path = folder.filePath("Main.DB");
    QByteArray list;
};

}  // namespace

TEST_F(DamagedLists, OddValuesInEachColumnMisleadNobody) {
    QStringList columns;
    {
        // The block closes this connection before the loop starts to overwrite the file it has
        // open.
        Connection catalogue(path);
        Statement rows = catalogue.query(
            "SELECT t.name || ' SET ' || c.name FROM sqlite_master t, pragma_table_info(t.name) c"
            " WHERE t.name IN ('GameData', 'DBData', 'UserData', 'VersionDB')");
        while (rows.next()) columns.append(rows.text(0));
    }
    // Guards against a query that finds too few columns and a loop that then proves little. With 9
    // values for each of the 28 columns there are 252 starts.
    ASSERT_EQ(columns.size(), 28);
    for (const QString& column : columns) {
        for (const QString value : {"-1", "0", "7", "80", "99999999999", "2.5", "'odd'", "''", "x'00ff'"}) {
            SCOPED_TRACE((column + " = " + value).toStdString());
            saves.copyTo(folder.path());
            // Without a WHERE the value goes to every row. OR IGNORE skips rows that would break a
            // unique key, but a text in an integer key is still an error, which attempt lets pass.
            attempt([&] { Connection(path).run("UPDATE OR IGNORE " + column + " = " + value); });
            expectCareers();
        }
    }
}

/// Single bits, and worse. Others, or more: DOSSARD_HOSTILE_FILES=1-10000
TEST_F(DamagedLists, BytesThatHaveTurnedTakeNoCareer) {
    const QString wanted = qEnvironmentVariable("DOSSARD_HOSTILE_FILES", "1-200");
    for (int seed = wanted.section('-', 0, 0).toInt(); seed <= wanted.section('-', 1).toInt(); ++seed) {
        SCOPED_TRACE("list " + std::to_string(seed));
        saves.copyTo(folder.path());
        // A seed that divides by 3 goes to hurtBytes, the others to turnBit: 3 and 6 to the first,
        // 1, 2, 4 and 5 to the second.
        seed % 3 ? turnBit(path, seed) : hurtBytes(path, seed);
        expectCareers();
    }
}

/// Readers go by position, so the list looked sound until the game wrote to it.
TEST_F(DamagedLists, NamesOfTablesAndColumnsComeBack) {
    // The last new name is Da and a quotation mark, doubled here as SQL demands, so a repair that
    // puts names into its statements has to quote them too.
    for (const char* harm : {"GameData RENAME COLUMN LastSave TO LastSawe", "DBData RENAME TO DBDatq",
                             "GameData RENAME COLUMN Day TO \"Da\"\"\""}) {
        SCOPED_TRACE(harm);
        saves.copyTo(folder.path());
        Connection(path).run(QString("ALTER TABLE ") + harm);
        expectCareers();
        EXPECT_EQ(QDir(folder.path()).entryList({"*.aside*"}), QStringList());
    }
}
