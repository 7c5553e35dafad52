/*
 * Checks the way of a youth from a find to a senior: he is scouted level by level, signed,
 * trained, and then promoted or fired. He lives in Juvenil and JuvenilStats, and a promotion moves
 * him to Rider, RiderStats and RiderContract and frees the youths' training slot. Contratado holds
 * his level, where 1 means signed. Several of these steps touch more than one table, so the tests
 * also drop one of them and check that nothing is left half done.
 */
#include "youth_squad.h"

#include "log.h"
#include "milestone_counters.h"
#include "rating_weights.h"
#include "rider_creation.h"
#include "rider_readers.h"
#include "skills.h"
#include "small_world.h"
#include "training_slots.h"
#include "youth_scouting.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

class YouthTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<YouthSquad> squad{world};
    InWorld<YouthScouting> scouting{world};
    InWorld<TrainingSlots> training{world};

    // Sets up the milestones before each test, as promotions and finished scouting are counted
    // there.
    YouthTest() { InWorld<MilestoneCounters>(world).CreateTableHitos(world.db); }

    /// A find; `level` 1 has been signed by team 3.
    int addYouth(const QString& surname, int level) {
        RiderItem youth;
        youth.Name = "Leo";
        youth.Surname = surname;
        youth.Age = 17;
        youth.Average = 61;
        youth.Stats.Sprint = 64;
        youth.Stats.Frio = 2;
        Connection connection(world.db);
        const int code = insertRider(connection, youth, 2);
        // The youth has to be in the table before level and team can be set. Levels other than 1
        // leave him without a team.
        connection.run("UPDATE Juvenil SET Contratado = ?, TeamCode = ? WHERE RiderCode = ?", level,
                       level == 1 ? 3 : 0, code);
        return code;
    }
    int youths() const {
        // The join counts a youth only if he has a row in both tables, so one who is half deleted
        // is missed too.
        return world.value("SELECT count(*) FROM Juvenil JOIN JuvenilStats USING (RiderCode)");
    }
};

TEST_F(YouthTest, TheSquadIsListedBySurname) {
    addYouth("Zorn", 1);
    const int tired = addYouth("Abel", 1);
    addYouth("Find", 0);
    // Makes Abel busy, which matters for the last check of this test.
    world.run(QString("UPDATE Juvenil SET Status = 3, Training = 2 WHERE RiderCode = %1").arg(tired));

    const QList<RiderItem> all = squad.GetSubSquadData(world.db, 3, false);
    // The find has no team and is left out. Abel comes before Zorn, though he was added later.
    ASSERT_EQ(all.size(), 2);
    EXPECT_EQ(all[0].Surname, "Abel");
    EXPECT_EQ(all[0].Scouted, 1);
    EXPECT_EQ(all[0].Status.CurrentTraining, 2);
    // Fourteen values of 60, whatever the youth has done.
    EXPECT_EQ(all[0].Status.FormArray, QList<int>(14, 60));
    EXPECT_EQ(all[0].Stats.Sprint, 64);
    EXPECT_EQ(all[0].Stats.Frio, 2);
    EXPECT_EQ(all[1].AvatarIndex, 1);
    // With true, one of the two drops out, as Abel is neither free of a status nor of a training.
    EXPECT_EQ(squad.GetSubSquadData(world.db, 3, true).size(), 1);
}

TEST_F(YouthTest, APromotedYouthBecomesASenior) {
    const LogCapture log;
    // Takes code 500, so the promoted youth must become 501.
    world.addRider({.code = 500});
    const int youth = addYouth("Abel", 1);
    const int other = addYouth("Zorn", 1);
    training.StartTraining(world.db, 2, 5, youth, 14);
    world.run("UPDATE Juvenil SET StageWins = 4");
    // The season is read from the catalogue, a different database from the one with the riders,
    // and becomes the StartSeason of the contract.
    Connection(world.catalogue).run("UPDATE GameData SET Season = 3 WHERE Code = 1");

    EXPECT_TRUE(squad.PromoteSubRider(world.db, youth, 1));
    EXPECT_EQ(world.text("SELECT RiderCode || ' ' || Role || ' ' || Seasons || ' ' || StartSeason || ' ' ||"
                         " Salary || ' ' || Bonuses || ' ' || Status FROM RiderContract"
                         " WHERE RiderCode = 501"),
              "501 1 1 3 70000 0 0");
    // One row is found only if each of these conditions holds. His wins and skills go with him,
    // while the training flag starts again at 0 and the form is new.
    EXPECT_EQ(
        world.value("SELECT count(*) FROM Rider JOIN RiderStats USING (RiderCode) WHERE RiderCode = 501"
                    " AND Surname = 'Abel' AND TeamCode = 3 AND StageWins = 4 AND Scouted = 1"
                    " AND Training = 0 AND Sprint = 64 AND Frio = 2 AND Form LIKE '80!90!100!90!80!70!%'"),
        1);
    EXPECT_EQ(training.GetCurrentTraining(world.db, 2).RiderCode, 0);
    EXPECT_EQ(youths(), 1);
    EXPECT_EQ(world.value("SELECT VecesConseguido FROM Hitos WHERE Nombre = 'txtS18ascendidos'"), 1);

    // Now the other youth is in the slot. A promotion that finds nobody must return false and
    // leave that training alone.
    training.StartTraining(world.db, 2, 5, other, 14);
    EXPECT_FALSE(squad.PromoteSubRider(world.db, youth, 1));  // he is gone
    EXPECT_EQ(training.GetCurrentTraining(world.db, 2).RiderCode, other);
    // The contracts of riders 500 and 501. The failed call has added none.
    EXPECT_EQ(world.value("SELECT count(*) FROM RiderContract"), 2);
}

TEST_F(YouthTest, APromotedYouthStaysForAsLongAsHeSigns) {
    const int youth = addYouth("Abel", 1);
    // The last two arguments are the season he starts in and the number of seasons he signs for.
    inTransaction(world.db, [&](Connection& db) { promoteYouth(db, youth, 2, 3); });
    EXPECT_EQ(world.text("SELECT Seasons || ' ' || StartSeason FROM RiderContract"), "3 2");
}

/// Among seniors he would lose half an hour to the middle of the field.
TEST_F(YouthTest, AgainstTheClockAPromotedYouthIsNotHopeless) {
    // 38 is raised to the least value, while 82 is above it and stays.
    for (const auto& [before, after] : {std::pair(38, leastAgainstTheClock), {82, 82}}) {
        const int youth = addYouth("Abel", 1);
        // No WHERE is needed, since the youth of the round before has left both tables by now. The
        // potential of 60 has to reach the least value as well.
        world.run(QString("UPDATE Juvenil SET Spec = 1; UPDATE JuvenilStats SET Contra = %1, ContraPot = 60")
                      .arg(before));
        inTransaction(world.db, [&](Connection& db) { promoteYouth(db, youth, 2); });
        Connection connection(world.db);
        // The promoted rider has the highest code, being the newest.
        const RiderItem rider = findRider(connection, world.value("SELECT max(RiderCode) FROM Rider"));
        EXPECT_EQ(rider.Stats.Contra, after);
        EXPECT_GE(rider.Stats.ContraPot, leastAgainstTheClock);
        // The rating is worked out from the raised skill and cut to a whole number, so it cannot
        // lag behind the skills.
        EXPECT_EQ(rider.Average, std::trunc(ratingOf(rider.Stats, rider.Spec)));
    }
}

TEST_F(YouthTest, AFailedPromotionChangesNothing) {
    const LogCapture log;
    const int youth = addYouth("Abel", 1);
    training.StartTraining(world.db, 2, 5, youth, 14);
    // Without this table the contract cannot be written, so whatever was done before it has to be
    // taken back.
    world.run("DROP TABLE RiderContract");
    EXPECT_FALSE(squad.PromoteSubRider(world.db, youth, 1));
    EXPECT_EQ(youths(), 1);
    // No copy among the seniors, while the youth and his training are still in place.
    EXPECT_EQ(world.value("SELECT (SELECT count(*) FROM Rider) + (SELECT count(*) FROM RiderStats)"), 0);
    EXPECT_EQ(training.GetCurrentTraining(world.db, 2).RiderCode, youth);
    EXPECT_EQ(log.errors(), QStringList("PromoteSubRider: no such table: RiderContract"));
}

TEST_F(YouthTest, YouthsAreSignedAndFired) {
    const int youth = addYouth("Abel", 5);
    EXPECT_TRUE(squad.HireScouted(world.db, youth, 9));
    EXPECT_FALSE(squad.HireScouted(world.db, youth, 9)) << "he is paid for once";
    // value(0) gives a default item when the list is empty, so a missing youth fails the check
    // instead of crashing the test.
    EXPECT_EQ(squad.GetSubSquadData(world.db, 9, false).value(0).Scouted, 1);
    EXPECT_TRUE(scouting.GetScoutList(world.db).isEmpty());
    EXPECT_TRUE(squad.FireSubRider(world.db, youth));
    // Firing removes him from both tables, so the second call finds nobody and says so.
    EXPECT_FALSE(squad.FireSubRider(world.db, youth));
    EXPECT_EQ(world.value("SELECT (SELECT count(*) FROM Juvenil) + (SELECT count(*) FROM JuvenilStats)"), 0);
}

TEST_F(YouthTest, ScoutingGoesLevelByLevel) {
    const int youth = addYouth("Abel", 0);
    scouting.deviceTime = [] { return QDateTime({2026, 2, 3}, {4, 5, 6}); };
    // Pairs of the level handed in and the one that follows. 0 leads to 2, because 1 is kept for
    // signed youths. The level comes from the caller: the last round passes 4, although the find
    // has reached 3.
    for (const auto& [level, next] : {std::pair{0, 2}, {2, 3}, {4, 5}}) {
        EXPECT_TRUE(scouting.StartScouting(world.db, level, youth, 20));
        const ScoutingItem running = scouting.GetCurrentScouting(world.db);
        EXPECT_EQ(running.Status, next);
        EXPECT_EQ(running.RiderCode, youth);
        EXPECT_EQ(running.StartHour, 4);
        // Ends the search: the find gets the new level and the slot is free for the next round.
        EXPECT_TRUE(scouting.ChangeScoutingStatus(world.db, running.Status, youth));
        EXPECT_EQ(scouting.GetCurrentScouting(world.db).RiderCode, 0);
        const QList<RiderItem> finds = scouting.GetScoutList(world.db);
        ASSERT_EQ(finds.size(), 1);
        EXPECT_EQ(finds[0].Scouted, next);
        EXPECT_EQ(finds[0].Average, 61);
    }
    // One for each finished search, not one for each youth.
    EXPECT_EQ(world.value("SELECT VecesConseguido FROM Hitos WHERE Nombre = 'txtOjeoTerminado'"), 3);
}

TEST_F(YouthTest, ANewSearchForgetsTheOldFinds) {
    addYouth("Signed", 1);
    const int find = addYouth("Find", 4);
    scouting.StartScouting(world.db, 4, find, 20);
    // Removes the finds with their skills and empties the search that was running. The signed
    // youth is kept.
    EXPECT_TRUE(scouting.ClearOldScouts(world.db));
    EXPECT_EQ(youths(), 1);
    EXPECT_EQ(world.value("SELECT count(*) FROM JuvenilStats"), 1);
    EXPECT_EQ(scouting.GetCurrentScouting(world.db).RiderCode, 0);

    const LogCapture log;
    const int second = addYouth("Second", 0);
    // The search can no longer be emptied, so the call fails and the find it would have removed
    // must still be listed.
    world.run("DROP TABLE Scouting");
    EXPECT_FALSE(scouting.ClearOldScouts(world.db));
    EXPECT_EQ(scouting.GetScoutList(world.db).value(0).RiderCode, second);
}

}  // namespace
