/*
 * Stores two small stages with known times and points, then checks the lists, leaders, arrows and
 * log lines that the classification screen makes of them. The constructor registers the riders and
 * writes the results before a test opens the screen. Tests then open a stage, choose a list and
 * read it back through rows(), leaders() and told(). Several change the database first and open
 * the stage afterwards, so that the screen reads the changed data.
 */
#include "career_case.h"
#include "race_classification_screen.h"
#include "race_info_screen.h"

namespace {

/// Four riders of the player's team are the whole field of a tour. Two stages were ridden.
class RaceClassificationTest : public CareerCase {
protected:
    RaceClassificationTest() {
        const QList<RiderItem> squad = career->sqLite->GetRiderData(career->db(), team, false);
        for (int i = 0; i < 4; ++i) {
            riders.append(squad[i].RiderCode);
            // A and B are 25, C and D are 23, so only the last two are in the young riders' list.
            run(QString("UPDATE Rider SET Name = '%1', Surname = 'Rider', Age = %2 WHERE RiderCode = %3")
                    .arg(QChar('A' + i))
                    .arg(i < 2 ? 25 : 23)
                    .arg(riders[i]));
        }
        career->sqLite->PreRegisterInRace(career->db(), team, 1, career->season(), tour);
        career->sqLite->RegisterInRace(
            career->db(), {.teamCode = team, .season = career->season(), .raceCode = tour, .riders = riders});
        // Riders are given by index, in the order in which they finished. After both stages A and
        // B have 7205 seconds each and C and D 7265 each, so the general and the young riders'
        // lists are both decided by a tie.
        store(1, {{0, 3600, 0, 10}, {1, 3600, 5, 0}, {2, 3665, 0, 12}, {3, 3670, 0, 0}});
        store(2, {{3, 3595, 0, 0}, {2, 3600, 9, 0}, {1, 3605, 0, 0}, {0, 3605, 0, 1}});
    }

    struct Finish {
        int rider, seconds, mountain, points;
    };
    void store(int stage, const QList<Finish>& finishers) {
        QStringList line;
        for (const Finish& each : finishers) {
            // One finisher is five numbers joined by '-', and finishers are joined by '!'. The
            // team is stored with the result, which lets an old stage keep it after a transfer.
            line.append(QString("%1-%2-%3-%4-%5")
                            .arg(riders[each.rider])
                            .arg(team)
                            .arg(each.seconds)
                            .arg(each.mountain)
                            .arg(each.points));
        }
        career->sqLite->InsertStageResults(career->db(), tour, stage, career->UserData.gameID,
                                           line.join('!'));
    }
    QList<StageResultLine> rows() { return screen.result()->lines(); }
    QStringList leaders() {
        QStringList names;
        for (const StageResultLine& leader : screen.result()->leaders()) names.append(leader.name);
        return names;
    }
    /// The riders' letters in the order of a list, each with what is told of him.
    QString told(QString (*of)(const StageResultLine&)) {
        // Only the first letter of a name is kept, which is enough because the constructor named
        // the riders A to D.
        QStringList all;
        for (const StageResultLine& line : rows()) all.append(line.name.left(1) + of(line));
        return all.join(' ');
    }

    static constexpr int tour = 32;
    const int team = career->UserData.TeamCode;
    QList<int> riders;
    RaceClassificationScreen& screen = career->screen<RaceClassificationScreen>();
};

QString time(const StageResultLine& line) { return '|' + line.time; }
QString mountain(const StageResultLine& line) { return QString::number(line.mountain); }
QString points(const StageResultLine& line) { return QString::number(line.points); }

}  // namespace

TEST_F(RaceClassificationTest, EachListHasItsOrderAndItsValue) {
    struct Case {
        int type;
        QString (*value)(const StageResultLine&);
        const char* shown;
    };
    // The first line shows a full time and later ones their gap to the first, while "-" means
    // level with the line above. In stage 2, D has 3595 seconds, C is 5 behind and B is 10 behind,
    // with A level with B. In the general list 7265 - 7205 gives D his minute.
    const Case cases[] = {
        {1, time, "D|59' 55'' C|+05'' B|+10'' A|-"},
        {2, time, "B|2h 05'' A|- D|+1' 00'' C|-"},  // level in all, but he came in before the other today
        {3, time, "D|2h 1' 05'' C|-"},
        {4, mountain, "C9 B5 A0 D0"},
        {5, points, "C12 A11 B0 D0"},
    };
    // The race's page is opened first so that Back has somewhere to return to.
    career->screen<RaceInfoScreen>().OpenRaceInfo(tour, 2);
    screen.OpenClasButton(tour, 2);
    EXPECT_EQ(career->currentWindow, 45);
    for (const Case& each : cases) {
        screen.SelectClasType(each.type);
        EXPECT_EQ(told(each.value), each.shown) << each.type;
        // The leaders are those of the whole race after this stage, so they stay the same
        // whichever list is chosen.
        EXPECT_EQ(leaders(), QStringList({"B. Rider", "C. Rider", "C. Rider", "D. Rider"})) << each.type;
    }
    // A single step back after four changes of list reaches the race's page, so choosing a list
    // must not add to the window history.
    career->Back();
    EXPECT_EQ(career->currentWindow, 5);
    screen.OpenClasButton(tour, 1);
    EXPECT_EQ(screen.clasType, 1) << "it always opens with the stage";
}

TEST_F(RaceClassificationTest, ArrowsLeadToTheStagesThatThereAre) {
    screen.OpenClasButton(tour, 1);
    EXPECT_FALSE(screen.hasPrevious());
    EXPECT_TRUE(screen.hasNext());
    screen.ShowNext();
    EXPECT_TRUE(screen.hasPrevious());
    // D won stage 2 with 3595 seconds, which proves that the rows were loaded anew and not only
    // the arrows.
    EXPECT_EQ(rows().first().name, "D. Rider");
    // The number of stages is asked from the race already open, so this needs the earlier call.
    // The last stage has not been ridden, yet it can be opened.
    screen.OpenClasButton(tour, screen.stages());
    EXPECT_FALSE(screen.hasNext());
}

/// The list stays.
TEST_F(RaceClassificationTest, StagesAreLeafedThroughInAnyList) {
    screen.OpenClasButton(tour, 1);
    for (const int type : {2, 3, 4, 5}) {
        screen.SelectClasType(type);
        EXPECT_TRUE(screen.hasNext() && !screen.hasPrevious()) << type;
        screen.ShowNext();
        EXPECT_EQ(screen.clasType, type);
        EXPECT_TRUE(screen.hasNext() && screen.hasPrevious()) << type;
        // Goes back to stage 1, where the next round expects no previous stage.
        screen.ShowPrev();
    }
}

TEST_F(RaceClassificationTest, OwnRidersHaveWhatTheListGoesBy) {
    screen.OpenClasButton(tour, 2);
    for (const int list : {RaceList::Mountain, RaceList::Points}) {
        screen.SelectClasType(list);
        // Without this an empty list would let the loop below pass without checking anything.
        ASSERT_FALSE(screen.result()->own().isEmpty());
        for (const StageResultLine& line : screen.result()->own())
            EXPECT_EQ(line.value().toInt(), list == RaceList::Mountain ? line.mountain : line.points);
    }
    screen.SelectClasType(RaceList::General);
    EXPECT_TRUE(screen.result()->own()[0].value().contains("''"));
}

TEST_F(RaceClassificationTest, AStageToComeHasItsFactsButNoRows) {
    screen.OpenClasButton(tour, 3);
    EXPECT_TRUE(rows().isEmpty());
    EXPECT_TRUE(leaders().isEmpty());
    // Stage 1 is ridden on the start date, so stage 3 comes two days later.
    EXPECT_EQ(screen.day(), value("SELECT StartDate + 2 FROM Races WHERE RaceCode = 32").toInt());
    EXPECT_TRUE(log.contains("No hay clasificaciones para esta etapa."));
}

TEST_F(RaceClassificationTest, WhoIsMissingInTheResultsAndWhatCantBeReadStandsInTheLog) {
    run("DELETE FROM RaceStageResults");
    // B is left out although he is registered, and the screen is expected to list the other three
    // and log him.
    store(1, {{0, 3600, 0, 10}, {2, 3665, 0, 12}, {3, 3670, 0, 0}});
    screen.OpenClasButton(tour, 1);
    EXPECT_EQ(rows().size(), 3);
    EXPECT_TRUE(log.contains(QString("No results for race%1 rider: %2").arg(tour).arg(riders[1])));
    // Renaming a column makes the next read fail. The three rows shown before must then vanish
    // instead of staying under the wrong heading.
    run("ALTER TABLE Rider RENAME COLUMN Surname TO Gone");
    EXPECT_NO_THROW(screen.OpenClasButton(tour, 1));
    EXPECT_TRUE(log.contains("Error en la lectura de datos. Error: "));
    EXPECT_TRUE(rows().isEmpty());
}

/// Its road was missing.
TEST_F(RaceClassificationTest, AStageThatNobodyRodeLeavesTheOthersAsTheyWere) {
    // Leaves a gap: stages 1 and 3 have results and stage 2 has none.
    run("UPDATE RaceStageResults SET Stage = 3 WHERE Stage = 2");
    for (const auto& [stage, lines] : {std::pair(1, 4), {2, 0}, {3, 4}}) {
        screen.OpenClasButton(tour, stage);
        EXPECT_EQ(rows().size(), lines) << stage;
    }
}

TEST_F(RaceClassificationTest, WithoutYoungRidersTheirListIsEmpty) {
    // 24 is the lowest age that no longer counts as young, as the 23-year-olds of the other tests
    // do count.
    run("UPDATE Rider SET Age = 24");
    screen.OpenClasButton(tour, 2);
    EXPECT_EQ(rows().size(), 4);
    // The white jersey keeps its place with an empty name, unlike a stage without results, where
    // the whole list of leaders is empty.
    EXPECT_EQ(leaders().last(), "");
    screen.SelectClasType(3);
    EXPECT_TRUE(rows().isEmpty());
}

TEST_F(RaceClassificationTest, ARaceOfOneDayHasAWinnerAndNoJerseys) {
    run("UPDATE Races SET Stages = 1, Points = 0, Mountain = 0, Young = 0 WHERE RaceCode = 32");
    screen.OpenClasButton(tour, 1);
    // A and B both took 3600 seconds, and A crossed the line first.
    EXPECT_EQ(rows().first().name, "A. Rider");
    for (const StageResultLine& line : rows()) EXPECT_EQ(line.jerseys, QStringList()) << line.place;
    EXPECT_TRUE(leaders().isEmpty());
    EXPECT_TRUE(screen.property("isRidden").toBool());
}

/// Later stages change nothing in what stood after the first one, and neither does who leaves the team.
TEST_F(RaceClassificationTest, AStagesListsStandAsTheyDidThatEvening) {
    // A leaves before the screen reads the stage, but his row must still show the team he rode
    // for.
    run(QString("UPDATE Rider SET TeamCode = 0 WHERE RiderCode = %1").arg(riders[0]));
    screen.OpenClasButton(tour, 1);
    EXPECT_EQ(told(time), "A|1h 00'' B|- C|+1' 05'' D|+1' 10''");
    EXPECT_EQ(rows().first().team, rows().last().team);
    EXPECT_TRUE(rows().first().isOwn);
    screen.SelectClasType(2);
    EXPECT_EQ(told(time), "A|1h 00'' B|- C|+1' 05'' D|+1' 10''");
    screen.SelectClasType(5);
    // A has 10 here and not 11, because his point from stage 2 came later. C leads the young
    // riders with 3665 seconds against D's 3670.
    EXPECT_EQ(told(points), "C12 A10 B0 D0");
    EXPECT_EQ(leaders(), QStringList({"A. Rider", "B. Rider", "C. Rider", "C. Rider"}));
}
