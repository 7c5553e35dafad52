/*
 * Reads races from a small database, one at a time, as the visible calendar, as the offers for a
 * given day or as the races in progress, and sets the request mark on one. Each test adds the
 * races it needs, since the calendar starts empty. Lookups of a race that does not exist return
 * empty values and do not throw.
 */
#include "race_calendar.h"

#include "small_world.h"

#include <gtest/gtest.h>

namespace {

QList<int> codesOf(const QList<FullRaceItem>& races) {
    QList<int> codes;
    for (const FullRaceItem& race : races) codes.append(race.RaceCode);
    return codes;
}

class CalendarTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<RaceCalendar> calendar{world};
};

TEST_F(CalendarTest, ReadsARaceWithAllItsColumns) {
    world.run(
        "INSERT INTO Races VALUES (32, 'Ronda', 3, 4, 12, 1, 2, 7, 8, 20, 31, 1, 0, 1, '512244133245', 2)");
    const FullRaceItem race = calendar.GetRace(world.db, 32);
    EXPECT_EQ(race.Name, "Ronda");
    EXPECT_EQ(race.StageProfiles, "512244133245");
    EXPECT_EQ((std::array{race.RaceCode, race.Country, race.Level, race.Stages, race.Category, race.RaceStyle,
                          race.Type, race.Continent, race.StartDate, race.EndDate, race.Points, race.Mountain,
                          race.Young, race.Estado}),
              (std::array{32, 3, 4, 12, 1, 2, 7, 8, 20, 31, 1, 0, 1, 2}));
    EXPECT_TRUE(isGrandTour(race));

    EXPECT_EQ(calendar.GetRaceName(world.db, 32), "Ronda");
    EXPECT_EQ(calendar.NumeroEtapas(world.db, 32), 12);
    EXPECT_EQ(calendar.RaceCategory(world.db, 32), 1);
    // Day 20 is the start date, and the day after it is no longer the first stage.
    EXPECT_TRUE(calendar.PrimeraEtapa(world.db, 20, 32));
    EXPECT_FALSE(calendar.PrimeraEtapa(world.db, 21, 32));
}

TEST_F(CalendarTest, ARaceThatIsNotThereIsEmpty) {
    EXPECT_EQ(calendar.GetRace(world.db, 99).RaceCode, 0);
    EXPECT_EQ(calendar.GetRaceName(world.db, 99), "");
    EXPECT_EQ(calendar.NumeroEtapas(world.db, 99), 0);
    EXPECT_EQ(calendar.RaceCategory(world.db, 99), 0);
    EXPECT_FALSE(calendar.PrimeraEtapa(world.db, 1, 99));

    world.run("DROP TABLE Races");
    // A missing table gives this text, while a missing race gives an empty name.
    EXPECT_EQ(calendar.GetRaceName(world.db, 99), "No Race");
    EXPECT_EQ(calendar.NumeroEtapas(world.db, 99), 0);
    EXPECT_FALSE(calendar.solicitarCarrera(world.db, 99));
}

TEST_F(CalendarTest, TheCalendarLeavesTenCodesOut) {
    for (int code = 1; code <= 70; ++code) world.addRace({.code = code});
    const QList<int> shown = codesOf(calendar.GetRaces(world.db));
    // Ten of the seventy codes are left out of the list, yet a hidden race can still be read by
    // its code, as 31 shows below.
    EXPECT_EQ(shown.size(), 60);
    for (const int hidden : {2, 4, 11, 31, 39, 53, 56, 66, 67, 69}) EXPECT_FALSE(shown.contains(hidden));
    EXPECT_EQ(calendar.GetRace(world.db, 31).RaceCode, 31);
}

TEST_F(CalendarTest, OffersARaceOfEachCategoryTwoDaysAhead) {
    world.addRace({.code = 8, .category = 1, .startDate = 12});
    world.addRace({.code = 9, .category = 3, .startDate = 12});
    world.addRace({.code = 12, .category = 3, .startDate = 12});
    world.addRace({.code = 31, .category = 2, .startDate = 12});
    world.addRace({.code = 14, .category = 2, .startDate = 11});
    // Day 10 looks at the races of day 12, so race 14 on day 11 is not offered. Race 31 is,
    // although the calendar hides it. Categories come in the order 1, 2, 3.
    const QList<FullRaceItem> offered = calendar.obtenerCarrerasParaInscribir(world.db, 10);
    // Stops the test here if the size is wrong, because the next lines index the list.
    ASSERT_EQ(offered.size(), 3);
    EXPECT_EQ(offered[0].RaceCode, 8);
    EXPECT_EQ(offered[1].RaceCode, 31);
    EXPECT_EQ(offered[2].RaceCode, 12);  // the one whose field will be drawn

    EXPECT_TRUE(calendar.solicitarCarrera(world.db, 8));
    EXPECT_EQ(calendar.GetRace(world.db, 8).Estado, 1);
    EXPECT_EQ(calendar.GetRace(world.db, 9).Estado, 0);
}

TEST_F(CalendarTest, ARaceIsInProgressUntilItsLastDay) {
    world.addRace({.code = 7, .stages = 5, .startDate = 10, .state = 5});
    // State 4 marks a race that has begun without the player, so it must not appear on any of
    // these days.
    world.addRace({.code = 8, .stages = 5, .startDate = 10, .state = 4});
    const auto inProgress = [&](int day) {
        return codesOf(calendar.ObtenerCarrerasInscritasEnProgreso(world.db, day));
    };
    EXPECT_EQ(inProgress(9), QList<int>());
    EXPECT_EQ(inProgress(10), QList<int>{7});
    // Five stages from day 10 on end on day 14, which still counts.
    EXPECT_EQ(inProgress(14), QList<int>{7});
    EXPECT_EQ(inProgress(15), QList<int>());
}

}  // namespace
