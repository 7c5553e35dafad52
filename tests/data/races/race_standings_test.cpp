/*
 * Checks the order of a classification and who wears which jersey in it. Each test describes
 * riders by age and by their seconds, places and points per stage. resultsOf turns that into the
 * results standingsOf takes, and order() writes the answer as a short string, so that one
 * comparison covers ranking, jerseys and who is missing.
 */
#include "race_standings.h"

#include <gtest/gtest.h>

namespace {

const FullRaceItem tour = {.Stages = 3, .Points = 1, .Mountain = 1, .Young = 1};

/// What somebody did in the stages of a race.
struct Ridden {
    int age;
    QList<int> seconds, places, points;
};

/// Riders 1, 2 …
QList<CiclistaResult> resultsOf(const QList<Ridden>& riders) {
    QList<CiclistaResult> results;
    for (const Ridden& ridden : riders) {
        CiclistaResult& rider = results.emplaceBack();
        rider.RiderCode = static_cast<int>(results.size());
        rider.Age = ridden.age;
        // A blank entry takes index 0, so that stage 1 is at index 1 and so on.
        rider.Resultados = {{}};
        for (int i = 0; i < ridden.seconds.size(); ++i) {
            // value() gives 0 where the list is shorter, so points may be left out; places may
            // not. The same number serves both points classifications.
            const int points = ridden.points.value(i);
            rider.Resultados.append({i + 1, ridden.seconds[i], points, points, ridden.places[i]});
        }
    }
    return results;
}

// Writes the codes in ranking order, each followed by its jerseys: "2rgw31y" is rider 2 with three
// of them, then 3 without, then 1 in yellow. Codes must stay below 10 for this to be readable.
QString order(RaceList::Type list, const FullRaceItem& race, const QList<Ridden>& riders, int stage) {
    QString order;
    for (const CiclistaResult& rider : standingsOf(list, race, resultsOf(riders), stage)) {
        order += QString::number(rider.RiderCode);
        if (rider.amarillo) order += 'y';
        if (rider.rojo) order += 'r';
        if (rider.verde) order += 'g';
        if (rider.blanco) order += 'w';
    }
    return order;
}

TEST(RaceStandings, WhoIsLevelIsPartedByAllPlacesSoFarThenByAge) {
    struct Case {
        const char* says;
        QList<Ridden> riders;
        int stage;
        const char* order;
    };
    // Each case needs one more tie-break than a plain sum of times. In "of the stages so far" the
    // places after stage 1 are 4 against 2, so rider 2 leads; counting stage 2 as well would make
    // it 5 against 6 and turn the order round.
    for (const Case& each : {
             Case{"time", {{30, {101, 100}, {1, 1}}, {30, {100, 100}, {2, 2}}}, 2, "2y1"},
             Case{"places, not those of the last stage",
                  {{30, {100, 100}, {4, 1}}, {30, {100, 100}, {1, 2}}},
                  2,
                  "2y1"},
             Case{"of the stages so far", {{30, {100, 100}, {4, 1}}, {30, {100, 100}, {2, 4}}}, 1, "2y1"},
             Case{"age", {{30, {100, 100}, {1, 2}}, {29, {100, 100}, {2, 1}}}, 2, "2y1"},
             Case{"today's place", {{30, {100, 100}, {1, 2}}, {30, {100, 100}, {2, 1}}}, 2, "2y1"},
             Case{"who is out doesn't lead", {{30, {100}, {1}}, {30, {100, 100}, {2, 1}}}, 2, "2y"},
             Case{"white is for riders up to 23", {{24, {100}, {1}}, {23, {100}, {2}}}, 1, "1y2w"},
         }) {
        EXPECT_EQ(order(RaceList::General, tour, each.riders, each.stage), each.order) << each.says;
    }
}

TEST(RaceStandings, TheListOfTheYoungIsForThoseWhoCanWinItsJersey) {
    const QList<Ridden> riders = {{25, {100}, {1}}, {24, {101}, {2}}, {23, {102}, {3}}, {19, {103}, {4}}};
    // Riders of 25 and 24 are left out, though they are faster. No yellow shows, as its wearer
    // isn't in this list.
    EXPECT_EQ(order(RaceList::Young, tour, riders, 1), "3w4");
}

TEST(RaceStandings, AJerseyNeedsPointsAndItsClassification) {
    const QList<Ridden> trial = {{30, {100}, {1}}, {22, {110}, {2}}};
    EXPECT_EQ(order(RaceList::Points, tour, trial, 1), "1y2w") << "nobody has points";
    // Riders 2 and 3 are level on 7 points and 2 comes first. Rider 1 is last here but keeps
    // yellow, which goes by time.
    const QList<Ridden> level = {{30, {100}, {1}, {3}}, {22, {110}, {2}, {7}}, {30, {120}, {3}, {7}}};
    EXPECT_EQ(order(RaceList::Points, tour, level, 1), "2rgw31y");
    EXPECT_EQ(order(RaceList::Mountain, tour, level, 1), "2rgw31y");
    EXPECT_EQ(order(RaceList::Stage, {.Stages = 1}, level, 1), "123") << "a race of one day";
    // This race has no mountain or young classification, so rider 2 gets green but neither red nor
    // white.
    EXPECT_EQ(order(RaceList::Stage, {.Stages = 3, .Points = 1}, level, 1), "1y2g3");
}

}  // namespace
