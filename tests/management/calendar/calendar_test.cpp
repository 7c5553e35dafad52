#include "calendar_screen.h"
#include "career_case.h"
#include "day_phase.h"
#include "game_window.h"
#include "home_screen.h"
#include "patience.h"
#include "race_info_screen.h"
#include "shown_item.h"

namespace {

class CalendarTest : public CareerCase {
protected:
    CalendarScreen& calendar() { return career->screen<CalendarScreen>(); }
    RaceInfoScreen& race() { return career->screen<RaceInfoScreen>(); }
    int storedEntry(int code) {
        return value(QString("SELECT Estado FROM Races WHERE RaceCode = %1").arg(code)).toInt();
    }
    int entryInCalendar(int code) {
        for (const RaceSpan& each : calendar().races()) {
            if (each.code == code) return each.entry;
        }
        return -1;
    }
};

constexpr int tour = 42;  // five stages from day 36 on

TEST_F(CalendarTest, WhoTakesPartHasTakenPartOnceTheLastStageIsRidden) {
    constexpr int takesPart = 5, tookPart = 8;
    run("UPDATE Races SET Estado = 5 WHERE RaceCode = 42");
    const int due = DayPhase::dueFor(value("SELECT Category FROM Races WHERE RaceCode = 42").toInt());
    const struct {
        int day, phase, entry;
    } cases[] = {{40, due, takesPart}, {40, due + 2, tookPart}, {41, 0, tookPart}};
    for (const auto& [day, phase, entry] : cases) {
        career->day = {day, phase, 1};
        calendar().FillCalendar();
        race().FillRaceInfo(tour, 1);
        EXPECT_EQ(race().entry(), entry) << day << ", " << phase;
        EXPECT_EQ(entryInCalendar(tour), entry);
    }
}

TEST_F(CalendarTest, DayOfARaceLeadsToItsStageAndBack) {
    run("UPDATE Races SET StageProfiles = '11235' WHERE RaceCode = 42");
    calendar().OpenCalendar();
    EXPECT_EQ(career->currentWindow, 4);
    race().OpenRaceInfo(tour, 3);
    EXPECT_EQ(career->currentWindow, 5);
    EXPECT_EQ(race().shownDay(), 38);
    EXPECT_EQ(race().shownType(), 2);
    EXPECT_EQ(race().days(), "36-40");
    EXPECT_EQ(race().stageArray, (QList{2, 1, 1, 0, 1}));
    EXPECT_FALSE(race().graph()->points().isEmpty());
    EXPECT_FALSE(race().property("start").toString().isEmpty());

    for (int i = 0; i < 4; ++i) race().NextStage();
    EXPECT_EQ(race().preShowStage, 5);
    for (int i = 0; i < 6; ++i) race().PrevStage();
    EXPECT_EQ(race().preShowStage, 1);

    career->Back();
    EXPECT_EQ(career->currentWindow, 4);
    career->Back();
    EXPECT_EQ(career->currentWindow, 0);
}

TEST_F(CalendarTest, ARaceTellsWhomItSuits) {
    const int climbers = 4;
    const int timeTrialists = 1;
    calendar().OpenCalendar();
    for (const auto& [profiles, speciality] : {std::pair{"1", climbers}, {"5", timeTrialists}}) {
        run(QString("UPDATE Races SET RaceStyle = 2, StageProfiles = '%1' WHERE RaceCode = 21")
                .arg(profiles));
        career->ReloadManager();
        race().OpenRaceInfo(21, 1);
        EXPECT_EQ(race().speciality(), speciality) << profiles;
        career->Back();
    }
}

TEST_F(CalendarTest, OpensAtTodayWhereEveryDayOfARaceCanBeTouched) {
    career.goTo(41, 6);
    GameWindow window(engine);
    window.GameWindow::show("ManagerView", career.manager());
    window.show();
    ASSERT_TRUE(isShown(window));
    calendar().OpenCalendar();
    engine.advance(1);
    rest(400);  // the page has come
    const QQuickItem* secondDay = shownItem("45-2", window.contentItem());
    ASSERT_TRUE(secondDay);
    QTest::mouseClick(&window, Qt::LeftButton, {},
                      secondDay->mapToScene(secondDay->boundingRect().center()).toPoint());
    EXPECT_EQ(career->currentWindow, 5);
    EXPECT_EQ(race().code(), 45);
    EXPECT_EQ(race().preShowStage, 2);
}

TEST_F(CalendarTest, OnlyAnOpenRaceCanBeRequested) {
    for (const auto& [before, after] : {std::pair{0, 1}, {1, 1}, {2, 2}, {3, 3}, {4, 4}, {5, 5}}) {
        run(QString("UPDATE Races SET Estado = %1 WHERE RaceCode = 42").arg(before));
        race().OpenRaceInfo(tour, 1);
        race().JoinRace();
        EXPECT_EQ(race().entry(), after);
        EXPECT_EQ(storedEntry(tour), after);
    }
}

TEST_F(CalendarTest, ARaceForTheOtherDivisionSaysSo) {
    const struct {
        int category, division, entry;
    } cases[] = {{1, 1, 0}, {1, 2, 6}, {2, 1, 0}, {2, 2, 0}, {3, 1, 7}, {3, 2, 0}};
    for (const auto& [category, division, entry] : cases) {
        SCOPED_TRACE(testing::Message() << "race " << category << ", division " << division);
        run(QString("UPDATE Races SET Estado = 0, Category = %1 WHERE RaceCode = 42").arg(category));
        career->clubItem.Category = division;
        calendar().OpenCalendar();
        race().OpenRaceInfo(tour, 1);
        EXPECT_EQ(race().entry(), entry);
        EXPECT_EQ(entryInCalendar(tour), entry);
        race().JoinRace();
        EXPECT_EQ(storedEntry(tour), entry == 0) << "where it is open, the club asks for a place";
    }
}

TEST_F(CalendarTest, RequestShowsInTheCalendarOnceItIsStored) {
    calendar().OpenCalendar();
    race().OpenRaceInfo(tour, 1);
    run("ALTER TABLE Races RENAME TO Lost");
    race().JoinRace();
    EXPECT_TRUE(career->failurePanel()->isOpen());
    EXPECT_EQ(race().entry(), 0);
    EXPECT_EQ(entryInCalendar(tour), 0);
    EXPECT_TRUE(log.contains("Error al solicitar la carrera: no such table"));

    run("ALTER TABLE Lost RENAME TO Races");
    race().JoinRace();
    EXPECT_EQ(race().entry(), 1);
    EXPECT_EQ(entryInCalendar(tour), 1);

    run("UPDATE Races SET Estado = 2 WHERE RaceCode = 42");  // by another screen
    calendar().OpenCalendar();
    EXPECT_EQ(entryInCalendar(tour), 2);
}

/// Day 3 has a race of each category; the club rides in the second division.
TEST_F(CalendarTest, HomeFollowsARequest) {
    constexpr int ofThirdCategory = 6;
    auto& home = career->screen<HomeScreen>();
    const auto openRaces = [&] {
        for (const HomeNotice& notice : home.property("decisions").value<QList<HomeNotice>>()) {
            if (notice.opens == "OpenCalendar") return notice.count.toInt();
        }
        return 0;
    };
    const int before = openRaces();
    EXPECT_NE(calendar().coming().code, ofThirdCategory);
    race().OpenRaceInfo(ofThirdCategory, 1);
    race().JoinRace();
    EXPECT_EQ(openRaces(), before - 1);
    EXPECT_EQ(calendar().coming().code, ofThirdCategory);
}

/// While the others ride, the home page tells that the own race is still to come.
TEST_F(CalendarTest, KnowsTheOwnRaceThatComesLaterToday) {
    constexpr int ofFirstCategory = 1;
    constexpr int ofSecondCategory = 3;
    const auto ownAfter = [&](int category) {
        calendar().FillCalendar();
        return calendar().ownAfter(category).code;
    };
    career->day[0] = 3;
    EXPECT_EQ(ownAfter(3), 0);
    run(QString("UPDATE Races SET Estado = 5 WHERE RaceCode IN (%1, %2)")
            .arg(ofFirstCategory)
            .arg(ofSecondCategory));
    EXPECT_EQ(ownAfter(3), ofSecondCategory);
    EXPECT_EQ(ownAfter(2), ofFirstCategory);
    EXPECT_EQ(ownAfter(1), 0);
    career->day[0] = 2;
    EXPECT_EQ(ownAfter(3), 0) << "they begin tomorrow";
}

}  // namespace
