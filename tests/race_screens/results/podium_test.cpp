#include "podium.h"
#include "begun_career.h"
#include "sqlite_control.h"
#include "standing_rider.h"

#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

/// Whoever wins is seen with his own face, in his own team's kit, and he alone has the cup.
TEST(Podium, ShowsTheFirstThreeAsTheyAre) {
    QTemporaryDir saves;
    Engine engine{saves.path(), PACKAGE_FOLDER};
    Career career{engine};
    SQLiteControl& data = *career->sqLite;
    const QList<RiderDataItem> best = data.GetBestRiderData(career->db());
    ASSERT_GT(best.size(), 9);
    QList<StageResultLine> lines;
    for (const int place : {0, 3, 6, 9}) {
        lines.append({.riderCode = best[place].Code, .name = best[place].Surname, .team = "Team"});
    }

    const QList<PodiumPlace> podium = podiumOf(data, lines);
    ASSERT_EQ(podium.size(), 3);
    for (int place = 0; place < 3; ++place) {
        const RiderItem rider = data.GetOneRiderData(career->db(), lines[place].riderCode, false);
        const TeamItem team = data.GetClubData(career->db(), rider.TeamCode);
        const QString& figure = podium[place].figure;
        EXPECT_EQ(podium[place].name, lines[place].name);
        EXPECT_TRUE(figure.contains(rider.Face)) << figure.toStdString();
        EXPECT_TRUE(figure.contains(team.M1, Qt::CaseInsensitive)) << figure.toStdString();
        EXPECT_EQ(figure.startsWith("image://assets/Standing/2/"), place == 0) << "the cup";
    }
    EXPECT_EQ(podiumOf(data, lines.mid(0, 1)).size(), 1);
}

}  // namespace
