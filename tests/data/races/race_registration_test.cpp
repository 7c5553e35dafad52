/*
 * Gives teams a place in a race, fills in their line-ups and checks that the riders are blocked
 * for its duration. There are three ways to store a line-up: at once, as SQL put aside for later,
 * and as one statement with numbered parameters. A team has to be pre-registered first, because
 * the line-up is written into the row this creates. The remaining tests ask who is in a race and
 * which stage is ridden on a given day.
 */
#include "race_registration.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

/// A five-day race from day 10 on, code 12; team 3 of the player and team 4 have a place in it.
class RegistrationTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<RaceRegistration> registration{world};

    RegistrationTest() {
        world.addRace({.code = 12, .stages = 5, .startDate = 10});
        world.addTeam({.code = 3, .isPlayer = true, .riders = 4});  // riders 1 to 4
        world.addTeam({.code = 4, .riders = 2});                    // 5 and 6
        // Team 4 goes first, so its row and its line-up come before those of team 3 in the results
        // below.
        for (const int team : {4, 3}) registration.PreRegisterInRace(world.db, team, 1, 2, 12);
    }

    /// Status, race and days of each rider.
    QString riders() {
        return world.text(
            "SELECT group_concat(Status || '/' || StatusType || '/' || StatusDays, ' ') FROM Rider");
    }
    QString lineUps() { return world.text("SELECT group_concat(Riders, ' ') FROM RaceRegister"); }
};

TEST_F(RegistrationTest, ALineUpIsStoredAndItsRidersAreBusy) {
    EXPECT_EQ(lineUps(), "0 0");
    // The placeholder must equal the number 0 in SQL, since this condition is how a row with a
    // line-up is told from one without.
    EXPECT_EQ(world.value("SELECT count(*) FROM RaceRegister WHERE Riders <> 0"), 0);

    const RaceEntry entry = {.teamCode = 3,
                             .season = 2,
                             .raceCode = 12,
                             .riders = {1, 4, 2},
                             .fleet = 2,
                             .trainer = 7,
                             .mechanic = 8,
                             .physio = 9};
    const QString sql = registration.RegisterInRace(world.db, entry);
    // Three riders are blocked by one statement; the line-up of two below needs two.
    EXPECT_EQ(sql.count("UPDATE Rider "), 1);
    const auto check = [&] {
        EXPECT_EQ(lineUps(), "0 1!4!2");
        // Riders 1, 2 and 4 have status 1 in race 12 for its five days. Rider 3 was left at home
        // and stays free.
        EXPECT_EQ(riders(), "1/12/5 1/12/5 0/0/0 1/12/5 0/0/0 0/0/0");
        EXPECT_EQ(world.text("SELECT Fleet || TrainerCode || MechanicCode || PhysioCode FROM RaceRegister"
                             " WHERE TeamCode = 3"),
                  "2789");
    };
    check();
    // The returned SQL has already been carried out, so running it again must change nothing.
    registration.EjecutarNonQuery(world.db, sql);  // the pre-race screen does so
    check();

    const QString ofTwo =
        registration.RegisterInRace(world.db, {.teamCode = 4, .season = 2, .raceCode = 12, .riders = {6, 5}});
    EXPECT_EQ(ofTwo.count("UPDATE Rider "), 2);
    // The riders come team by team in the order of the rows, and within a team in the order of the
    // line-up.
    EXPECT_EQ(registration.ObtenerCorredoresCarrera(world.db, 12, 2), QList<int>({6, 5, 1, 4, 2}));
}

TEST_F(RegistrationTest, ATeamWithoutRidersHasNoLineUp) {
    registration.RegisterInRace(world.db, {.teamCode = 4, .season = 2, .raceCode = 12});
    // An empty list leaves the placeholder, so the team does not count as having a line-up.
    EXPECT_EQ(world.value("SELECT count(*) FROM RaceRegister WHERE Riders <> 0"), 0);
    EXPECT_TRUE(registration.ObtenerCorredoresCarrera(world.db, 12, 2).isEmpty());
}

TEST_F(RegistrationTest, AFailedRegistrationLeavesNothing) {
    const LogCapture log;
    // There is no race 99, so there is no number of days to block the riders for.
    world.run("UPDATE RaceRegister SET RaceCode = 99");
    EXPECT_THROW(registration.RegisterInRace(
                     world.db, {.teamCode = 3, .season = 2, .raceCode = 99, .riders = {1, 2, 3}}),
                 Failure);
    // The line-up was to be written along with the riders' status, and it must not remain when the
    // status cannot be set.
    EXPECT_EQ(lineUps(), "0 0");
    EXPECT_TRUE(log.contains("y funcion: RegisterInRace---sql: UPDATE RaceRegister"));
}

TEST_F(RegistrationTest, TheDeferredFormKeepsRidersInTheirRace) {
    // Riders 1 and 5 are already busy in race 30, with two days to go.
    world.run("UPDATE Rider SET Status = 1, StatusType = 30, StatusDays = 2 WHERE RiderCode IN (1, 5)");
    registration.RegisterInRace1(world.db, {.teamCode = 3, .season = 2, .raceCode = 12, .riders = {1, 2, 3}});
    registration.RegisterInRace1(world.db, {.teamCode = 4, .season = 2, .raceCode = 12, .riders = {5, 6}});
    // So far the statements have only been collected, together with the database each belongs to.
    EXPECT_EQ(lineUps(), "0 0");
    for (const DeferredSql& deferred : registration.SuperShitSQL) {
        EXPECT_EQ(deferred.db, world.db);
        world.run(deferred.sql);
    }
    EXPECT_EQ(lineUps(), "5!6 1!2!3");
    // Rider 1, from the line-up of three, keeps race 30 and its two days. Rider 5, from the
    // line-up of two, is moved to race 12.
    EXPECT_EQ(riders(), "1/30/2 1/12/5 1/12/5 0/0/0 1/12/5 1/12/5");
}

TEST_F(RegistrationTest, TheFormWithParametersDoesTheSame) {
    const RaceEntry entry = {.teamCode = 3, .season = 2, .raceCode = 12, .riders = {1, 4, 2}, .fleet = 2};
    const QStringList fromFive = registration.RegisterInRaceParametric(entry, 5);
    // One statement and twelve values, numbered from 5 to 16.
    EXPECT_EQ(fromFive.size(), 13);
    // Parameter 12 is the race code. It is the eighth value, and the statement uses it three
    // times.
    EXPECT_EQ(fromFive[0].count("@param12"), 3);
    // The riders are the last three values, one parameter for each.
    EXPECT_TRUE(fromFive[0].contains("(@param14 ,@param15 ,@param16)"));
    EXPECT_EQ(fromFive.mid(1),
              QStringList({"1!4!2", "2", "0", "0", "0", "3", "2", "12", "1", "1", "4", "2"}));

    const QStringList statement = registration.RegisterInRaceParametric(entry, 0);
    // The first element is the statement and the rest are its values, which matches a numbering
    // from 0.
    registration.EjecutarNonQueryParametrizado(world.db, statement[0], statement.mid(1));
    EXPECT_EQ(lineUps(), "0 1!4!2");
    EXPECT_EQ(riders(), "1/12/5 1/12/5 0/0/0 1/12/5 0/0/0 0/0/0");
}

TEST_F(RegistrationTest, TellsWhoIsInARace) {
    EXPECT_EQ(registration.GetRegisteredTeams(world.db, 12, 2), QList<int>({4, 3}));
    EXPECT_EQ(registration.GetRegisteredTeams(world.db, 12, 1), QList<int>());

    EXPECT_TRUE(registration.AmIRegistered(world.db, 12));
    EXPECT_FALSE(registration.AmIRegistered(world.db, 13));
    // A team that is out of the race keeps its row but no longer counts as registered.
    world.run("UPDATE RaceRegister SET Exterminated = 1 WHERE TeamCode = 3");
    EXPECT_FALSE(registration.AmIRegistered(world.db, 12));

    // A request counts for EstoyInscrito from state 1 on, while Inscrito waits for the place to be
    // granted. States 3 and 4 are a race without the player, and 5 is one that has begun with the
    // player.
    for (const auto& [state, isRequested, isIn] :
         std::initializer_list<std::tuple<int, bool, bool>>{{0, false, false},
                                                            {1, true, false},
                                                            {2, true, true},
                                                            {3, false, false},
                                                            {4, false, false},
                                                            {5, true, true}}) {
        world.run("UPDATE Races SET Estado = " + QString::number(state));
        EXPECT_EQ(registration.EstoyInscrito(world.db, 12), isRequested) << state;
        EXPECT_EQ(registration.Inscrito(world.db, 12), isIn) << state;
    }
    EXPECT_FALSE(registration.EstoyInscrito(world.db, 0));

    world.run("DROP TABLE RaceRegister");
    const LogCapture log;
    // The same missing table gives false here and an exception in the next call.
    EXPECT_FALSE(registration.PreRegisterInRace(world.db, 3, 1, 2, 12));
    EXPECT_THROW(registration.AmIRegistered(world.db, 12), Failure);
}

TEST_F(RegistrationTest, TheTrainerFollowsTheStages) {
    world.run("UPDATE RaceRegister SET TrainerCode = 7 WHERE TeamCode = 3");
    EXPECT_TRUE(registration.TodayRaces(world.db, 3, 9).isEmpty());
    // The last of the five stages is ridden on day 14.
    EXPECT_TRUE(registration.TodayRaces(world.db, 3, 15).isEmpty());
    const QList<RaceTrainItem> races = registration.TodayRaces(world.db, 3, 12);
    ASSERT_EQ(races.size(), 1);
    EXPECT_EQ(races[0].RaceCode, 12);
    // Day 12 is the third day of a race that begins on day 10: 12 - 10 + 1.
    EXPECT_EQ(races[0].Stage, 3);
    EXPECT_EQ(races[0].Trainer, 7);
}

}  // namespace
