/*
 * Puts a career on a chosen day and phase, or lets the engine's clock run, and checks how the
 * manager reacts: the phase it moves to, the form block, the way out of a failed load and a
 * countdown's text. The career and engine come from CareerCase. Timed results need
 * engine.advance() before they are checked.
 */
#include "career_case.h"
#include "countdown.h"
#include "home_screen.h"
#include "loading_canvas.h"

namespace {

using ManagerTest = CareerCase;

/// There are no races on days 1 and 2, none of category 3 on day 71, and only those of category 1 on day 72.
TEST_F(ManagerTest, SkipsPhasesWithoutRaces) {
    // A race of each category on every day
    run("UPDATE Races SET StartDate = 1, EndDate = 72, Stages = 72, StageProfiles = '" + QString(72, '4') +
        '\'');
    enterTeams("RaceCode IN (1, 3, 7)");
    // A row holds the day, the stored phase and the phase expected after loading. On day 71 phases
    // 0 and 1 both lead to 2, while phase 4 stays.
    for (const auto& [day, stored, shown] : {std::array{1, 0, 6},
                                             {2, 3, 6},
                                             {3, 0, 0},
                                             {30, 8, 6},
                                             {71, 0, 2},
                                             {71, 1, 2},
                                             {71, 4, 4},
                                             {72, 2, 4},
                                             {72, 6, 6}}) {
        SCOPED_TRACE(QString("day %1, phase %2").arg(day).arg(stored).toStdString());
        go(day, stored);
        EXPECT_EQ(career->day[1], shown);
        EXPECT_EQ(storedPhase(), shown);
    }
}

TEST_F(ManagerTest, ADamagedCareerDoesNotLeaveThePlayerUnderTheCover) {
    auto* cover = engine.create<LoadingCanvas>();
    go(1, 6);
    run("DROP TABLE Nombres");
    career->ReloadManager();
    EXPECT_TRUE(cover->panel()->isOpen());
    engine.advance(1);
    EXPECT_FALSE(cover->panel()->isOpen());
}

TEST_F(ManagerTest, FormIsKeptForBlocksOfFiveDays) {
    // The blocks follow (day - 3) / 5 in whole numbers: 7 gives 0, 8 gives 1, 72 gives 69 / 5 =
    // 13. Days 1 and 2 belong to block 0.
    for (const auto& [day, block] :
         {std::array{1, 0}, {2, 0}, {3, 0}, {7, 0}, {8, 1}, {12, 1}, {13, 2}, {72, 13}}) {
        career->sqLite->BackToDay(career->UserData.gameID, day, 6);
        career->readDay();
        EXPECT_EQ(career->currentBlock, block) << "day " << day;
    }
}

TEST_F(ManagerTest, CountdownIsToldInItsWindowAndEndsWithoutAZero) {
    qint64 clockAhead = 0;  // s, of the game
    // The capture takes start from the old clock, less the engine time so far, because now() is
    // added again at each reading.
    engine.setDeviceTime([&, start = engine.deviceTime().addMSecs(-engine.now())] {
        return start.addMSecs(engine.now()).addSecs(clockAhead);
    });
    auto& screen = career->screen<HomeScreen>();
    Countdown timer(screen, 6);
    int ends = 0;
    QStringList shown;
    QObject::connect(&timer, &Countdown::changed, [&] { shown.append(timer.text()); });
    // The half second keeps the checks away from the ticks: after 5 s there are 56.5 left, shown
    // as 0:56.
    timer.begin(61.5, [&] { ++ends; });
    engine.advance(5);
    EXPECT_EQ(shown, QStringList("1:01")) << "nobody sees it";

    career->ChangeWindow(6);
    engine.advance(3);
    EXPECT_EQ(shown, (QStringList{"1:01", "0:56", "0:55", "0:54", "0:53"}));
    // With the next second, 9 s of engine time and these 40 have passed: 61.5 - 49 = 12.5, shown
    // as 0:12.
    clockAhead += 40;  // the phone was asleep
    engine.advance(1);
    EXPECT_EQ(timer.text(), "0:12");
    engine.advance(12);
    EXPECT_EQ(ends, 0);
    engine.advance(1);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(shown.last(), "");
    engine.advance(5);
    EXPECT_EQ(ends, 1);

    timer.begin(60, [&] { ++ends; });
    clockAhead -= 3600;
    engine.advance(1);
    EXPECT_EQ(ends, 2) << "nobody waits an hour for a clock that was set back";
}

}  // namespace
