/*
 * Writes sheets of riders as tab-separated text, lets RiderImport read them and checks the faults
 * it names and the riders that reach the world. Reading comes first and decides canAdd; adding
 * then runs on while the engine advances, so a test calls wait before it looks at the result. The
 * counts come from the world file itself through a connection of their own. Every test has its own
 * folder and copy of the world.
 */
#include "rider_import.h"

#include "engine.h"
#include "godness.h"
#include "log.h"
#include "patience.h"
#include "quick_folder.h"
#include "skills.h"
#include "sql_connection.h"
#include "world_batches.h"

#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// Somebody with a sheet, and a copy of the game's world to put its riders into.
class RiderImportTest : public testing::Test {
protected:
    RiderImportTest() {
        // ASSERT can't be used in a constructor, so a failed copy is noted and the tool is made
        // all the same.
        EXPECT_TRUE(QFile::copy(PACKAGE_FOLDER "/Default.DB", world));
        tool = engine.create<RiderImport>([&](RiderImport& made) { made.world = world; });
    }

    static QStringList rider(const QString& name) {
        QStringList cells = {name, "Vellano", "27", "1000", "7"};
        // Two cells for each skill, what he can do and what he may reach, in the order of
        // heading(). With ten skills a line has 5 + 2 * 10 = 25 cells.
        for (size_t i = 0; i < skills.size(); ++i)
            cells << "70.5"
                  << "75";
        return cells;
    }
    static QStringList heading() {
        QStringList cells = {"Name", "Surname", "Age", "Team", "Country"};
        for (const Skill& skill : skills) cells << skill.column << QString(skill.column) + "Pot";
        return cells;
    }
    /// The line of the first rider is 2.
    void read(const QList<QStringList>& riders) {
        QFile file(sheet);
        ASSERT_TRUE(file.open(QFile::WriteOnly));
        file.write(heading().join('\t').toUtf8() + '\n');
        for (const QStringList& rider : riders) file.write(rider.join('\t').toUtf8() + '\n');
        // Closing writes out what is still buffered, before the tool opens the same file.
        file.close();
        tool->read(sheet);
    }
    void wait() {
        EXPECT_TRUE(eventually([&] {
            // The condition itself moves the engine on, so the work can go forward between two
            // looks at isBusy.
            engine.advance(0.05);
            return !tool->isBusy;
        }));
    }
    int riders(const QString& condition = "true") const {
        return Connection("URI=file:" + world).value("SELECT count(*) FROM Rider WHERE " + condition).toInt();
    }

    LogCapture quiet;
    QTemporaryDir folder{quickFolder()};
    // Both paths are built from folder, and engine takes it too, so folder has to be declared
    // before them.
    const QString world = folder.filePath(Godness::importWorld), sheet = folder.filePath("riders.tsv");
    Engine engine{folder.path(), folder.path()};
    RiderImport* tool = nullptr;
};

TEST_F(RiderImportTest, ASheetComesIntoItsWorldOnce) {
    tool->addAsListed();
    tool->read("nowhere.tsv");
    EXPECT_TRUE(tool->hasFailed);
    EXPECT_FALSE(tool->canAdd);

    const int before = riders();
    QStringList other = rider("Dario");
    other[3] = "4";
    read({rider("Tibor"), other});
    EXPECT_FALSE(tool->hasFailed) << qPrintable(tool->faults.join('\n'));
    EXPECT_EQ(tool->sheet()->rowCount(), 2);
    tool->addAsListed();
    // Comes while the first addition is under way and must have no effect: two riders are added,
    // not four. The average of 70 fits the listed skills of 70.5 without their half.
    tool->addWithNewSkills();
    wait();
    EXPECT_FALSE(tool->hasFailed) << qPrintable(tool->report);
    EXPECT_EQ(riders(), before + 2);
    EXPECT_EQ(riders("Name = 'Dario' AND TeamCode = 4 AND Average = 70"), 1);

    tool->read(sheet);
    EXPECT_FALSE(tool->canAdd) << "they would ride twice";
    EXPECT_EQ(tool->faults.size(), 2);
    EXPECT_TRUE(tool->faults.first().contains("Tibor Vellano is in the world already"));
}

TEST_F(RiderImportTest, EachFaultyCellIsNamed) {
    const QStringList columns = heading();
    QList<QStringList> faulty;
    const QStringList wrong = {"", " ", "27.5", "41", "x"};
    for (qsizetype column = 0; column < columns.size(); ++column) {
        // The names run from a to y, one for each of the 25 columns, so that no line is also
        // reported as a repeated rider.
        faulty.append(rider("Rider " + QString(QChar('a' + static_cast<int>(column)))));
        // Line by line the fault moves one column to the right. Columns 0 to 4 take their text
        // from wrong. From 5 on, column 6 gets "70", below the 70.5 beside it, column 5 gets
        // "65,5" because 5 % 4 is 1, and column 7 gets "abc".
        faulty.last()[column] = column < wrong.size()         ? wrong[column]
                                : (column - wrong.size()) % 2 ? "70"  // less than he can do
                                : column % 4 == 1             ? "65,5"
                                                              : "abc";
    }
    read(faulty);
    EXPECT_FALSE(tool->canAdd);
    EXPECT_TRUE(tool->hasFailed);
    ASSERT_EQ(tool->faults.size(), columns.size()) << qPrintable(tool->faults.join('\n'));
    for (qsizetype column = 0; column < columns.size(); ++column) {
        const QString place =
            QString("Line %1, %2: “%3”").arg(column + 2).arg(columns[column], faulty[column][column]);
        EXPECT_TRUE(tool->faults[column].startsWith(place)) << qPrintable(tool->faults[column]);
    }
}

TEST_F(RiderImportTest, WhatOnlyTheWholeSheetShowsIsToldToo) {
    QList<QStringList> squad;
    for (char letter = 'a'; letter <= 'j'; ++letter) {
        squad.append(rider(QString("Rider ") + letter));
        // Each of the ten lines is right by itself; only together do they overfill team 4, which
        // gives one fault and not ten.
        squad.last()[3] = "4";
    }
    read(squad);
    ASSERT_EQ(tool->faults.size(), 1);
    EXPECT_TRUE(tool->faults.first().startsWith("Team 4 would have")) << qPrintable(tool->faults.first());

    read({rider("Tibor"), rider("Tibor"), {"Ana", "Vellano"}});
    ASSERT_EQ(tool->faults.size(), 2);
    EXPECT_TRUE(tool->faults[0].endsWith("Tibor Vellano stands in line 2 already"));
    EXPECT_EQ(tool->faults[1], "Line 4 has 2 cells, not 25");

    QFile latin(sheet);
    ASSERT_TRUE(latin.open(QFile::WriteOnly));
    // Written here because read() would write UTF-8. In Latin-1 the Í and ñ are single bytes,
    // which don't form valid UTF-8.
    latin.write(heading().join('\t').toUtf8() + '\n' + rider("Íñigo").join('\t').toLatin1() + '\n');
    latin.close();
    tool->read(sheet);
    ASSERT_EQ(tool->faults.size(), 1);
    EXPECT_TRUE(tool->faults.first().endsWith("save the sheet as UTF-8"));
}

TEST_F(RiderImportTest, WhoeverStopsKeepsTheWorldAsItWas) {
    QList<QStringList> many;
    // So many that the work is still going on when stop is called. They stay in team 1000, which
    // takes them without a fault.
    for (int i = 0; i < 3000; ++i) many.append(rider("Rider " + QString::number(i)));
    read(many);
    const int before = riders();
    tool->addAsListed();
    EXPECT_TRUE(tool->isBusy);
    // If this were read now, the missing file would take away canAdd, which is expected to be true
    // at the end.
    tool->read("nowhere.tsv");  // has to wait
    tool->stop();
    wait();
    EXPECT_TRUE(tool->hasFailed);
    EXPECT_TRUE(tool->report.startsWith("Stopped")) << qPrintable(tool->report);
    EXPECT_TRUE(tool->canAdd);
    EXPECT_EQ(riders(), before);
    EXPECT_NO_THROW(checkForGame(world));
    // Neither working file may be left beside the world after stopping.
    EXPECT_EQ(QDir(folder.path()).entryList({"*.import*", "*.taken*"}, QDir::Files), QStringList());
}

/// A world in the making may lack what the game asks for, but whoever makes it has to know.
TEST_F(RiderImportTest, WhatTheWorldStillLacksIsTold) {
    // The connection is a temporary and is closed at the end of this statement, before the tool
    // opens the world.
    Connection("URI=file:" + world).run("DELETE FROM Finanzas");
    read({rider("Tibor")});
    tool->addWithNewSkills();
    wait();
    EXPECT_FALSE(tool->hasFailed);
    EXPECT_TRUE(tool->report.contains("account missing")) << qPrintable(tool->report);
    EXPECT_EQ(riders("Name = 'Tibor'"), 1);
}

}  // namespace
