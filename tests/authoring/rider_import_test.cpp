#include "rider_import.h"

#include "engine.h"
#include "godness.h"
#include "log.h"
#include "small_world.h"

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

}  // namespace
