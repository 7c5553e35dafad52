#include "rider_import.h"

#include "engine.h"
#include "godness.h"
#include "log.h"
#include "small_world.h"
#include "world_batches.h"

#include <QFile>

#include <gtest/gtest.h>

namespace {

TEST(RiderImport, ASheetComesIntoItsWorldOnce) {
    const LogCapture quiet;
    SmallWorld world;
    const QString target = world.folder + '/' + Godness::importWorld;
    ASSERT_TRUE(QFile::copy(world.folder + "/Slot1.DB", target));
    Engine engine(world.folder, world.folder);
    auto& import = *engine.create<RiderImport>([&](RiderImport& made) { made.world = target; });
    const auto riders = [&] {
        return Connection("URI=file:" + target).value("SELECT count(*) FROM Rider").toInt();
    };

    import.addAsListed();
    import.read("nowhere.tsv");
    EXPECT_TRUE(import.hasFailed);
    EXPECT_FALSE(import.canAdd);

    import.read(" tests/world/imported_riders.tsv ");
    EXPECT_FALSE(import.hasFailed);
    EXPECT_EQ(import.sheet()->rowCount(), 2);
    EXPECT_EQ(riders(), 0);
    import.addAsListed();
    import.addWithNewSkills();
    EXPECT_FALSE(import.hasFailed) << qPrintable(import.report);
    EXPECT_EQ(riders(), 2);
}

TEST(RiderImport, ASheetWithAFaultLeavesTheWorldPlayable) {
    const LogCapture quiet;
    const QTemporaryDir folder;
    const QString target = folder.filePath(Godness::importWorld), sheet = folder.filePath("riders.tsv");
    ASSERT_TRUE(QFile::copy(PACKAGE_FOLDER "/Default.DB", target));
    QFile source("tests/world/imported_riders.tsv"), faulty(sheet);
    ASSERT_TRUE(source.open(QFile::ReadOnly) && faulty.open(QFile::WriteOnly));
    faulty.write(source.readAll().replace("\t27\t", "\t\t"));  // his age
    faulty.close();
    Engine engine(folder.path(), folder.path());
    auto& import = *engine.create<RiderImport>([&](RiderImport& made) { made.world = target; });
    import.read(sheet);
    import.addAsListed();
    EXPECT_TRUE(import.hasFailed);
    EXPECT_TRUE(import.report.contains("Rider.Age can't be 0")) << qPrintable(import.report);
    EXPECT_TRUE(import.canAdd);
    EXPECT_NO_THROW(checkForGame(target));
    EXPECT_EQ(QDir(folder.path()).entryList({"*.before", "*.taken"}, QDir::Files), QStringList());
}

}  // namespace
