#include "live_records.h"
#include "slopes.h"

#include <gtest/gtest.h>

namespace {

RoadClasItem rider(const QString& name, int age, int time, int points, int mountain, int pos) {
    return {.age = age,
            .nameString = name,
            .time = time,
            .points = points,
            .mountainPoints = mountain,
            .pos = pos};
}

/// "place name value" for each line.
QStringList shown(RaceList::Type list, QList<RoadClasItem> riders) {
    QStringList lines;
    for (const LiveStanding& line : standingLines(list, riders)) {
        lines.append(QString("%1 %2 %3").arg(line.place).arg(line.name, line.value));
    }
    return lines;
}

TEST(SlopeLevels, AreAFairMeasureOnTheSteepestClimbsToo) {
    std::array<float, 7> speeds;
    for (int slope = 0; slope < std::ssize(speeds); ++slope) speeds[slope] = classSpeed(0.6F, slope);
    EXPECT_EQ(slopeLevels(speeds), QList<int>(7, 60)) << "where they count by themselves";
    speeds.back() = speeds[5];
    EXPECT_EQ(slopeLevels(speeds), QList<int>(7, 60)) << "where they are ridden like those before";
}

}  // namespace

TEST(StandingsBefore, ShowEachListInItsOrderWithGeneralPlaces) {
    const QList<RoadClasItem> riders = {rider("Old", 34, 7300, 12, 0, 2), rider("Fast", 28, 7265, 3, 9, 1),
                                        rider("Young", 23, 7300, 30, 4, 3),
                                        rider("Younger", 19, 7425, 0, 9, 4)};
    EXPECT_EQ(shown(RaceList::General, riders),
              QStringList({"1 Fast 2h 1' 5''", "2 Old + 35''", "3 Young + 35''", "4 Younger + 2' 40''"}));
    EXPECT_EQ(shown(RaceList::Young, riders), QStringList({"3 Young 2h 1' 40''", "4 Younger + 2' 5''"}));
    EXPECT_EQ(shown(RaceList::Points, riders),
              QStringList({"3 Young 30", "2 Old 12", "1 Fast 3", "4 Younger 0"}));
    EXPECT_EQ(shown(RaceList::Mountain, riders),
              QStringList({"1 Fast 9", "4 Younger 9", "3 Young 4", "2 Old 0"}));
}

TEST(StandingsBefore, ContestRacesShowEachRidersWholeTimeAndTheClimbersJersey) {
    QList<RoadClasItem> riders = {rider("Fast", 28, 7265, 3, 0, 1), rider("Climber", 30, 7300, 0, 9, 2)};
    riders[1].isMount = true;
    const QList<LiveStanding> lines = standingLines(RaceList::General, riders, ReturnTime, true, true);
    EXPECT_EQ(lines[0].value, "2h 1' 5''");
    EXPECT_EQ(lines[1].value, "2h 1' 40''");
    EXPECT_EQ(lines[1].jerseys, QStringList("red"));
}

TEST(StandingsBefore, TheClimbersJerseyStandsInTheGeneralListOfTrialsOnly) {
    QList<RoadClasItem> riders = {rider("Fast", 28, 7265, 3, 9, 1)};
    riders[0].isMount = true;
    const auto jerseys = [&](RaceList::Type list, bool marks) {
        return standingLines(list, riders, ReturnTime, marks).first().jerseys;
    };
    EXPECT_EQ(jerseys(RaceList::General, false), QStringList());
    EXPECT_EQ(jerseys(RaceList::General, true), QStringList("red"));
    EXPECT_EQ(jerseys(RaceList::Mountain, false), QStringList("red"));
}
