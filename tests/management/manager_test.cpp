#include "begun_career.h"
#include "qt_printers.h"
#include "sqlite_control.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

class ManagerTest : public testing::Test {
protected:
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    Career career{engine};
};

/// How the scene begins on a stored day and phase: there are no races on days 1 and 2, none of category 3 on
/// day 71, and only those of category 1 on day 72.
TEST_F(ManagerTest, SkipsPhasesWithoutRaces) {
    struct Case {
        int day, stored, shown;
    };
    for (const Case& each : {Case{1, 0, 6}, Case{2, 3, 6}, Case{3, 0, 0}, Case{30, 8, 6}, Case{71, 0, 2},
                             Case{71, 4, 4}, Case{72, 2, 4}, Case{72, 6, 6}}) {
        SCOPED_TRACE(QString("day %1, phase %2").arg(each.day).arg(each.stored).toStdString());
        career->sqLite->BackToDay(career->UserData.gameID, each.day, each.stored);
        career->ReloadManager();
        engine.advance(2);
        EXPECT_EQ(career->day[1], each.shown);
        EXPECT_EQ(career->sqLite->GetDay(career->UserData.gameID)[1], each.shown);
    }
}

}  // namespace
