/*
 * Follows a stage from rows of tab-separated text to a finished road, and then through the check
 * that judges such a road. The helpers write the rows to a temporary file, readStages turns them
 * into a recipe, and layRoute makes points of it that are compared with figures worked out by
 * hand. checkRoad sees the same road first unharmed and then with one harm at a time. Since
 * several tests share mountainStage, a change to its rows shifts the heights, indices and names
 * they expect.
 */
#include "failure.h"
#include "route_check.h"
#include "route_points.h"
#include "route_road.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

constexpr char header[] = "Race\tStage\tKm\tWhat\tName\tHeight\tLength\tSlope\tHow\n";

std::vector<StageRecipe> read(const QByteArray& rows) {
    const QTemporaryDir folder;
    QFile file(folder.filePath("stages.tsv"));
    EXPECT_TRUE(file.open(QIODevice::WriteOnly));
    file.write(header + rows);
    // Closing writes out the buffered bytes; readStages gets only the folder and could otherwise
    // find an incomplete file.
    file.close();
    return readStages(folder.path());
}

/// Over a pass and two hills to a finish on a mountain.
StageRecipe mountainStage() {
    return read(
               "12\t3\t0\tstart\tAlba\t100\t-\t-\thills\n"
               "12\t3\t40\tclimb\tPasso Alto\t1500\t15\t8\tuneven\n"
               "12\t3\t70\tsprint\tBorgo\t300\t-\t-\tvalley\n"
               "12\t3\t92\tclimb\tColle\t-\t4\t7\t-\n"
               "12\t3\t96\tcobbles\tVia Vecchia\t-\t2\t-\t-\n"
               "12\t3\t130\tfinish\tRifugio\t1450\t12\t8\tlate\n")
        .front();
}

// With a single stage the profile is a single digit, the one that the end of FindsEveryFault
// varies.
FullRaceItem raceOf(const QString& profile) {
    FullRaceItem race;
    race.RaceCode = 12;
    race.Stages = 1;
    race.StageProfiles = profile;
    return race;
}

}  // namespace

TEST(Route, KeepsWhatTheRecipeSays) {
    const QList<RaceItem> road = layRoute(mountainStage(), false, 1, 1);

    // 130 km in steps of 500 m make 260 pieces, so 261 points with both ends.
    ASSERT_EQ(road.size(), 261);
    EXPECT_EQ(road.first().Height, 100);
    EXPECT_EQ(road[pointAt(25)].Height, 300);  // the foot of 15 km at 8 %
    EXPECT_EQ(road[pointAt(40)].Height, 1500);
    // Colle's row gives no height, so only the rise is tested: 4 km at 7 % are 280 m.
    EXPECT_EQ(road[pointAt(92)].Height - road[pointAt(88)].Height, 280);
    EXPECT_EQ(road.last().Height, 1450);

    // Via Vecchia is not among the expected points: cobbles change the surface of a stretch and
    // leave its points ordinary.
    QStringList specials;
    for (const RaceItem& point : road) {
        if (point.Type != PointType::ordinary) {
            specials << QString("%1 %2 %3").arg(point.Km).arg(point.Type).arg(point.Name);
        }
    }
    EXPECT_EQ(specials,
              QStringList({"0 1 Alba", "40 8 Passo Alto", "70 3 Borgo", "92 6 Colle", "130 28 Rifugio"}));
    // The 2 km from km 96 cover the points up to 97.5; the end at km 98 no longer counts.
    EXPECT_EQ(road[pointAt(95.5)].Extra1, 0);
    EXPECT_EQ(road[pointAt(97.5)].Extra1, cobbledSurface);
    EXPECT_EQ(road[pointAt(98)].Extra1, 0);
}

TEST(Route, TimeTrialHasOnlyStartAndFinish) {
    // The recipe still holds its climbs and sprint, so it is layRoute that has to leave them out.
    const QList<RaceItem> road = layRoute(mountainStage(), true, 1, 1);
    EXPECT_EQ(std::count_if(road.begin(), road.end(), [](const RaceItem& point) { return point.Type > 0; }),
              2);
    EXPECT_EQ(road.last().Type, PointType::finish);
}

TEST(Route, ClimbCategories) {
    // Length is in km and slope in percent, and neither decides alone: 20 km at 4.5 % and 9 km at
    // 7 % both give type 4.
    const struct {
        const char* climb;
        double length, slope;
        int type;
    } cases[] = {
        {"a pass of the Alps", 15, 7.5, PointType::beyondCategory},
        {"a long but easy pass", 20, 4.5, 4},
        {"a hard hour's half", 9, 7, 4},
        {"a middling mountain", 7, 6, 5},
        {"a wall of three kilometres", 3, 9, 6},
        {"a Flemish hill", 1, 8, 7},
        {"a bridge", 0.5, 5, PointType::ordinary},
        {"a false flat", 5, 1.5, PointType::ordinary},
    };
    for (const auto& [climb, length, slope, type] : cases) EXPECT_EQ(climbType(length, slope), type) << climb;
}

TEST(Route, SaysWhichRowMakesNoSense) {
    const QByteArray start = "1\t1\t0\tstart\tA\t10\t-\t-\tplain\n";
    const struct {
        QByteArray row;
        const char* why;
    } cases[] = {
        {"1\t1\t50\tbridge\tB\t-\t-\t-\t-\n", "\"bridge\" is nothing a road can have"},
        {"1\t1\t50\ttown\tB\t-\t-\t-\tsteep\n", "\"steep\" doesn't tell how this is"},
        {"1\t1\t50\tclimb\tB\t-\t4\t-\t-\n", "a climb needs a length and a slope"},
        {"1\t1\t50.3\ttown\tB\t-\t-\t-\t-\n", "roads are measured in steps of 500 m"},
        {"1\t2\t50\ttown\tB\t-\t-\t-\t-\n", "a stage begins with its start"},
        {"1\t1\t5\tclimb\tB\t-\t6\t5\t-\n", "the climb begins at km -1, before A"},
    };
    for (const auto& [row, why] : cases) {
        try {
            read(start + row);
            // Reached only when the faulty row was read without a throw.
            ADD_FAILURE() << why;
        } catch (const Failure& failure) {
            EXPECT_TRUE(failure.text().endsWith(QString("stages.tsv:3: ") + why)) << failure.what();
        }
    }
}

TEST(RouteCheck, FindsEveryFault) {
    const QList<RaceItem> good = layRoute(mountainStage(), false, 1, 1);
    // Were the unharmed road to raise a message, the faults found below would prove nothing about
    // the harms.
    ASSERT_EQ(checkRoad(raceOf("2"), 1, good), QStringList());

    const struct {
        const char* fault;
        // Changes the road in place. Raising km 60 by 200 m, for instance, adds 40 percentage
        // points to the slope of one 500 m piece.
        void (*harm)(QList<RaceItem>&);
    } cases[] = {
        {"no road", [](QList<RaceItem>& road) { road.clear(); }},
        {"not 500 m apart", [](QList<RaceItem>& road) { road.removeAt(100); }},
        {"% up", [](QList<RaceItem>& road) { road[pointAt(60)].Height += 200; }},
        {"the slope is another one", [](QList<RaceItem>& road) { road[7].Slope += 1; }},
        {"no start", [](QList<RaceItem>& road) { road[0].Type = PointType::ordinary; }},
        {"no finish", [](QList<RaceItem>& road) { road.last().Type = PointType::sprint; }},
        {"can't stand on the road", [](QList<RaceItem>& road) { road[50].Type = PointType::finish; }},
        {"without a name", [](QList<RaceItem>& road) { road[pointAt(70)].Name.clear(); }},
        {"a climb without a name",
         [](QList<RaceItem>& road) { road[pointAt(92)].Type = PointType::ordinary; }},
        {"gets no banner",
         [](QList<RaceItem>& road) {
             // Both on one piece of the way down from the pass; it holds a single banner.
             road[pointAt(45)].Type = road[pointAt(45) + 1].Type = PointType::sprint;
             road[pointAt(45)].Name = road[pointAt(45) + 1].Name = "Borgo";
         }},
    };
    for (const auto& [fault, harm] : cases) {
        // Each harm gets its own copy, or they would pile up from case to case.
        QList<RaceItem> road = good;
        harm(road);
        // One harm can raise several messages, so the expected text need only be somewhere among
        // them.
        EXPECT_TRUE(checkRoad(raceOf("2"), 1, road).join('\n').contains(fault)) << fault;
    }
    // Now the road is whole and the race asks for another profile, which this road can't satisfy.
    EXPECT_TRUE(checkRoad(raceOf("4"), 1, good).join('\n').contains("m climbed, type 4 has"));
    EXPECT_TRUE(checkRoad(raceOf("3"), 1, good).join('\n').contains("only 2 km of cobbles"));
}
