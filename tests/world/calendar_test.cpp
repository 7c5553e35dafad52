/*
 * Builds the calendars from WORLD_DATA, one for each world, and looks at them from several sides.
 * checkCalendar must find nothing in them as they ship, while checkSeason must name the fault in
 * each copy that was spoilt on purpose. The women's roads are compared with the men's, and the
 * roads through known parts of the world must carry the right climate. One test stores the men's
 * calendar in a small world and reads it back. The tests share both calendars, so whoever wants to
 * change a race works on a copy.
 */
#include "calendar_check.h"
#include "race_calendar.h"
#include "small_world.h"
#include "stage_routes.h"

#include <gtest/gtest.h>

namespace {

const std::vector<CalendarRace>& shippedCalendar() {
    // Built at the first call and kept until the program ends, so the tests pay for buildCalendar
    // once per world.
    static const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA);
    return calendar;
}

const std::vector<CalendarRace>& womensCalendar() {
    static const std::vector<CalendarRace> calendar = buildCalendar(WORLD_DATA, World::women);
    return calendar;
}

FullRaceItem& find(std::vector<FullRaceItem>& races, int code) {
    // The code must be in the list, because the iterator is dereferenced without a look at end().
    return *std::find_if(races.begin(), races.end(),
                         [&](const FullRaceItem& race) { return race.RaceCode == code; });
}

}  // namespace

TEST(Calendar, ShipsWithoutAFault) {
    EXPECT_EQ(checkCalendar(shippedCalendar()), QStringList());
    EXPECT_EQ(checkCalendar(womensCalendar(), World::women), QStringList());
}

TEST(Calendar, WomenRideTheEndOfTheMensStages) {
    // Both calendars are walked by the same index, which relies on the women having the same races
    // in the same order.
    for (size_t race = 0; race < shippedCalendar().size(); ++race) {
        const auto& mens = shippedCalendar()[race].roads;
        const auto& womens = womensCalendar()[race].roads;
        ASSERT_EQ(womens.size(), mens.size());
        for (qsizetype stage = 0; stage < mens.size(); ++stage) {
            // Km is left out, as the women start nearer to the finish and so reach the same point
            // after fewer kilometres. The comparison runs backwards from the finish and stops one
            // short of the women's first point, which is their own start.
            const auto isSame = [](const RaceItem& one, const RaceItem& other) {
                return one.Height == other.Height && one.Name == other.Name && one.Type == other.Type;
            };
            // The towns at the start differ.
            EXPECT_TRUE(
                std::equal(womens[stage].rbegin(), womens[stage].rend() - 1, mens[stage].rbegin(), isSame));
            // The Km of the last point is the length of the stage.
            EXPECT_LE(womens[stage].last().Km, 165);
        }
    }
}

TEST(CalendarCheck, FindsEveryFault) {
    const struct {
        const char* fault;
        // A plain function pointer will do, since none of the lambdas captures anything.
        void (*harm)(std::vector<FullRaceItem>&);
    } cases[] = {
        {"race 20 is missing",
         [](auto& races) { std::erase_if(races, [](auto& race) { return race.RaceCode == 20; }); }},
        {"race code 31 must not exist", [](auto& races) { find(races, 32).RaceCode = 31; }},
        {"race 1 stands behind race 3", [](auto& races) { std::swap(races[0], races[1]); }},
        {"starts too early", [](auto& races) { find(races, 1).StartDate = 2; }},
        {"ends too late", [](auto& races) { find(races, 68).Category = 2; }},
        {"are both of category 1", [](auto& races) { find(races, 9).Category = 1; }},
        {"category 2 has no race from day 56 to 63", [](auto& races) { find(races, 59).Category = 3; }},
        {"one day for each stage", [](auto& races) { find(races, 45).EndDate += 1; }},
        {"nor 12 as a grand tour", [](auto& races) { find(races, 12).Stages = 4; }},
        {"teams send the wrong riders", [](auto& races) { find(races, 20).RaceStyle = 2; }},
        {"another race has this name", [](auto& races) { races[4].Name = races[9].Name; }},
    };
    // checkSeason takes the races without their roads, so only that part of each entry is copied.
    std::vector<FullRaceItem> good;
    for (const CalendarRace& entry : shippedCalendar()) good.push_back(entry.race);
    for (const auto& [fault, harm] : cases) {
        // A fresh copy for each case keeps the harms from adding up.
        std::vector<FullRaceItem> races = good;
        harm(races);
        // One harm may bring several messages, and the fault is only a piece of one, so all are
        // joined and searched.
        EXPECT_TRUE(checkSeason(races).join('\n').contains(fault)) << fault;
    }
}

TEST(Calendar, ReadsBackAsItWasBuilt) {
    SmallWorld world;
    inTransaction(world.db, [](Connection& connection) { storeCalendar(connection, shippedCalendar()); });
    InWorld<RaceCalendar> races(world);
    InWorld<StageRoutes> routes(world);

    for (const auto& [race, character, roads] : shippedCalendar()) {
        EXPECT_EQ(races.GetRace(world.db, race.RaceCode).StageProfiles, race.StageProfiles) << race.RaceCode;
        // Stages count from 1 but the roads from 0: stage 1 is roads[0].
        for (int stage = 1; stage <= race.Stages; ++stage) {
            const QList<RaceItem> stored = routes.GetStageProfile(world.db, race.RaceCode, stage);
            // Numbers must come back exactly, without a tolerance. With both ends given to
            // std::equal, a missing or an extra point fails as well.
            const auto same = [](const RaceItem& one, const RaceItem& other) {
                return one.Code == other.Code && one.Km == other.Km && one.Height == other.Height &&
                       one.Slope == other.Slope && one.Type == other.Type && one.Name == other.Name;
            };
            EXPECT_TRUE(std::equal(stored.begin(), stored.end(), roads[stage - 1].begin(),
                                   roads[stage - 1].end(), same))
                << race.RaceCode << ", stage " << stage;
        }
    }
    EXPECT_GT(world.value("SELECT count(*) FROM X32 WHERE Slope <> round(Slope)"), 0);  // kept unrounded
}

TEST(Calendar, SnowLiesOnlyWhereThePartOfTheWorldHasIt) {
    const struct {
        const char* part;
        int race, stage;  // the highest roads that lead through it
        int highest;      // m: at least so high it leads
        bool isWhite;     // on top
    } cases[] = {
        {"the Alps", 45, 10, 2350, true},
        {"the Alps in spring", 32, 10, 2600, true},
        {"southern Spain", 58, 11, 2500, false},
        {"East Africa", 7, 4, 2950, false},
        {"the Andes", 3, 4, 3150, false},
        {"the tropics of America", 52, 4, 3450, false},
        {"the deserts of America", 41, 2, 2850, false},
        {"the Tian Shan", 42, 5, 3000, false},
        {"Arabia", 12, 4, 1900, false},
    };
    constexpr int snow = 2;  // climate code
    for (const auto& each : cases) {
        // The race must exist, for the iterator is dereferenced below without a check.
        const auto race = std::ranges::find_if(
            shippedCalendar(), [&](const CalendarRace& one) { return one.race.RaceCode == each.race; });
        const QList<RaceItem>& road = race->roads[each.stage - 1];
        // Of several points at the greatest height this takes the first, and its climate decides
        // the case.
        const RaceItem& top = *std::ranges::max_element(road, {}, &RaceItem::Height);
        const RaceItem& foot = *std::ranges::min_element(road, {}, &RaceItem::Height);
        EXPECT_GT(top.Height, each.highest) << each.part;
        // Fails both ways: when snow is missing in the Alps and when it lies elsewhere. Race 45,
        // stage 10 must climb above 2350 m and be white there, whereas race 58, stage 11 must
        // climb above 2500 m and not be.
        EXPECT_EQ(top.Climate == snow, each.isWhite) << each.part;
        // Even where the top is white, the lowest point of the same road must be free of snow.
        EXPECT_NE(foot.Climate, snow) << each.part;
    }
}
