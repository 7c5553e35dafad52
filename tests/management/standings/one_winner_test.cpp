/*
 * Rides a whole tour in which nobody gains time and checks that separate readers of the stored
 * results name the same jersey wearers. Each ride() stores one stage in shuffled order. Its
 * outcome is then read through the race page and the next morning's data, and after the last stage
 * also through the riders' win counters and the day change. Stages must be stored in order, since
 * each comparison looks at the standings up to that stage.
 */
#include "career_case.h"
#include "day_change.h"
#include "race_classification_screen.h"
#include "stage_morning.h"

#include <random>

namespace {

/// Eight riders of the player's team are the whole field of a tour. Only places and points tell them apart.
class OneWinnerTest : public CareerCase {
protected:
    OneWinnerTest() {
        for (const RiderItem& rider : career->sqLite->GetRiderData(career->db(), team, false).mid(0, 8)) {
            // Ages go up by pairs, 22, 22, 23, 23 and so on to 25, because the size is read before
            // the append. Surname becomes the code, so a shown name such as "R. 123" can be
            // compared with a code from the database.
            run(QString("UPDATE Rider SET Age = %1, Name = 'R', Surname = RiderCode WHERE RiderCode = %2")
                    .arg(22 + riders.size() / 2)
                    .arg(rider.RiderCode));
            riders.append(rider.RiderCode);
        }
        run("UPDATE Rider SET RaceWins = 0, MountainWins = 0, PointWins = 0, YoungWins = 0");
        career->sqLite->PreRegisterInRace(career->db(), team, 1, career->season(), tour);
        career->sqLite->RegisterInRace(
            career->db(), {.teamCode = team, .season = career->season(), .raceCode = tour, .riders = riders});
    }

    void ride(int stage) {
        std::shuffle(riders.begin(), riders.end(), chance);
        FinishedStage finished{.raceCode = tour, .stage = stage};
        for (const int rider : riders) {
            // Read before the append, so the winner has place 0. The second and third riders get
            // the only points of the stage, one each of a different kind.
            const int place = static_cast<int>(finished.finishers.size());
            finished.finishers.append({rider, team, 3600, place == 1, place == 2});
        }
        ASSERT_EQ(career->sqLite->StoreFinishedStage(career->db(), career->UserData.gameID, finished),
                  StageStorage::stored);
    }
    /// Who wears the yellow, red, green and white jersey, as the race's page says.
    QStringList onPage(int stage) {
        auto& page = career->screen<RaceClassificationScreen>();
        page.OpenClasButton(tour, stage);
        QStringList wearers;
        for (const StageResultLine& wearer : page.result()->leaders()) wearers.append(wearer.name);
        return wearers;
    }
    QStringList nextMorning(int stage) {
        const StageMorning morning = readMorning(*career->sqLite, tour, stage + 1, team, 1, career->season());
        QStringList wearers;
        // The order must match that of onPage(), as the lists are compared position by position.
        for (const auto jersey : {&RoadClasItem::isLead, &RoadClasItem::isMount, &RoadClasItem::isPoints,
                                  &RoadClasItem::isYoung}) {
            const auto wearer = std::ranges::find(morning.globalClas, true, jersey);
            wearers.append(wearer == morning.globalClas.end() ? QString() : wearer->nameString);
        }
        return wearers;
    }
    QStringList inTheBooks() {
        QStringList winners;
        for (const QString wins : {"RaceWins", "MountainWins", "PointWins", "YoungWins"}) {
            // Two winners of one jersey would be joined by a comma and match no name on the page.
            winners.append(
                "R. " + value("SELECT group_concat(RiderCode) FROM Rider WHERE " + wins + " > 0").toText());
        }
        return winners;
    }

    static constexpr int tour = 32;
    const int team = career->UserData.TeamCode;
    QList<int> riders;
    // The fixed seed makes a failing run repeatable.
    std::mt19937 chance{7};
};

}  // namespace

TEST_F(OneWinnerTest, PagePodiumNextMorningAndBooksAgreeOnALevelRace) {
    const int stages = career->sqLite->GetRace(career->db(), tour).Stages;
    for (int stage = 1; stage <= stages; ++stage) {
        ride(stage);
        EXPECT_EQ(nextMorning(stage), onPage(stage)) << stage;
    }
    EXPECT_EQ(inTheBooks(), onPage(stages));
    go(value("SELECT EndDate FROM Races WHERE RaceCode = 32").toInt(), 6);
    const WonRace won = career->screen<DayChange>().wonToday();
    EXPECT_EQ(won.rider, onPage(stages).first());
    ASSERT_EQ(won.podium.size(), 3);
    EXPECT_EQ(won.podium[0].name, won.rider);
}
