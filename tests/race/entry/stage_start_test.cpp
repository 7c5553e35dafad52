/*
 * Checks that starting a stage is stored whole, once and only when it can be paid, and that a
 * stage left open comes back a limited number of times. The fixture builds a career and a plan,
 * start() hands both to storeStageStart() with payForBoth() as the payment, and stored() reads six
 * numbers back to compare with before and after. The last test repeats the start on fresh copies
 * of the saves, letting the power fail one change later in each pass.
 */
#include "stage_start.h"
#include "child_process.h"
#include "failing_power.h"
#include "plain_career_case.h"
#include "quick_folder.h"

#include <QDir>

namespace {

constexpr int race = 14;  // days 12 to 16, category 1

/// A plan for the first stage, with eight riders and all that costs something.
class StageStartTest : public PlainCareerCase {
protected:
    // The values are picked so that a start shows in them: 7 tokens pay the price of 5 once, and
    // with contract role 2 and satisfaction 50 a rider used as a domestique loses one point.
    StageStartTest() {
        const int team = career.UserData.TeamCode;
        run(QString("INSERT INTO RaceRegister (RaceCode, TeamCode, Season, Category, Status) VALUES (%1, %2, "
                    "1, 1, 1);"
                    "UPDATE Finanzas SET Temporada = 7 WHERE Indice = 17;"
                    "UPDATE RiderContract SET Role = 2; UPDATE Rider SET Satisfaction = 50")
                .arg(race)
                .arg(team));
        career.sqLite->BackToDay(career.UserData.gameID, 12, 4);
        plan = {.race = career.sqLite->GetRace(career.db(), race),
                .stage = 1,
                .trainerToRace = 0,
                .frontToRace = 2,
                .bikeToRace = 1,
                .bonuses = {7, 2}};
        for (const RiderItem& rider : career.sqLite->GetRiderData(career.db(), team, true).mid(0, 8)) {
            plan.riderList.append(rider.RiderCode);
            plan.orders.append(
                {.riderCode = rider.RiderCode, .role = StageRole::domestique, .attacks = true});
        }
    }
    // Static and given its database, so that the power test can read a copy with it too. paths[0]
    // must be set before, as the connection is opened from it.
    static std::array<int, 6> stored(SQLiteControl& data, int slot) {
        Connection connection(data.paths[0]);
        const auto count = [&](const char* sql) { return connection.value(sql).toInt(); };
        return {data.GetDay(slot)[1],
                count("SELECT count(*) FROM StageStrategy"),
                count("SELECT count(*) FROM Rider WHERE Status = 1 AND StatusType = 14 AND StatusDays = 5"),
                count("SELECT Status FROM Fleet WHERE FleetCode = 2"),
                count("SELECT count(*) FROM Rider WHERE Satisfaction = 49"),
                count("SELECT Temporada FROM Finanzas WHERE Indice = 17")};
    }
    static void payForBoth(Connection& connection) { takePrice(connection, {.tokens = 5}); }
    void start() { storeStageStart(*career.sqLite, career.UserData, 1, plan, payForBoth); }
    std::array<int, 6> stored() { return stored(*career.sqLite, career.UserData.gameID); }

    // In the order of stored(): day, strategy rows, riders with the status for five days (12 to
    // 16), state of fleet 2, riders whose satisfaction fell to 49, tokens (7 - 5 = 2 afterwards).
    static constexpr std::array<int, 6> before = {4, 0, 0, 0, 0, 7};
    static constexpr std::array<int, 6> after = {5, 8, 8, 1, 8, 2};
    StagePlan plan;
};

TEST_F(StageStartTest, IsStoredOnce) {
    ASSERT_EQ(stored(), before);
    start();
    EXPECT_EQ(stored(), after);
    EXPECT_THROW(start(), Failure);
    EXPECT_EQ(stored(), after);
    // The plan names bonus 7 before 2, yet the row holds the 2 first.
    EXPECT_EQ(value("SELECT Bonus1 || ' ' || Bonus2 FROM StageStrategy LIMIT 1").toText(), "2-3 7-10");
    EXPECT_EQ(
        value("SELECT length(Riders) - length(replace(Riders, '!', '')) FROM RaceRegister WHERE Fleet = 2")
            .toInt(),
        7);
}

/// Whoever closes the game after a bad ride finds its page again, but not for ever.
TEST_F(StageStartTest, AStageWaitsThreeTimesForAGameThatHasEnded) {
    Connection connection(career.db());
    // Counts how often the stage comes back. When it is begun each time, returnsToStart() says yes
    // in passes 0, 1 and 2 and no in pass 3, which gives 3; the cap of 10 ends the loop where the
    // answer stays yes.
    const auto returns = [&](int stage, bool isStarted = true) {
        for (int times = 0;; ++times) {
            waitAtStart(connection, race, stage);
            if (isStarted) beginAtStart(connection);
            if (times == 10 || !returnsToStart(connection, race, stage)) return times;
        }
    };
    EXPECT_EQ(returns(1, false), 10) << "nobody has started it";
    EXPECT_EQ(returns(1), 3);
    EXPECT_EQ(returns(1), 0);
    EXPECT_EQ(returns(2), 3) << "another stage";
    leaveStart(connection);
    EXPECT_EQ(returns(2), 3) << "it was stored, and comes again next season";
}

/// The game may end by the very page.
TEST_F(StageStartTest, APageThatNeverGetsReadyGivesUp) {
    Connection connection(career.db());
    waitAtStart(connection, race, 1);
    // Unlike above, waitAtStart() is not repeated here, so asking alone has to use up the returns.
    int times = 0;
    while (times < 10 && returnsToStart(connection, race, 1)) ++times;
    EXPECT_LT(times, 10);
}

TEST_F(StageStartTest, NothingIsStoredThatCannotBePaid) {
    run("UPDATE Finanzas SET Temporada = 4 WHERE Indice = 17");
    EXPECT_THROW(start(), Failure);
    EXPECT_EQ(stored()[0], 4);
    EXPECT_EQ(stored()[2], 0);
}

TEST_F(StageStartTest, LaterStagesLeaveTheRegistrationAlone) {
    plan.stage = 2;
    start();
    // Only the two values of the registration stay 0. The extra parentheses keep the macro from
    // splitting the array at its commas.
    EXPECT_EQ(stored(), (std::array{5, 8, 0, 0, 8, 2}));
}

TEST_F(StageStartTest, TimeTrialsKnowOnlyTheEffort) {
    plan.stage = 3;
    // One rider of eight goes flat out and is stored with Role 1, the others with 0, although the
    // plan calls them domestiques who attack.
    plan.orders[0].fullEffort = true;
    start();
    EXPECT_EQ(value("SELECT sum(Role) FROM StageStrategy").toInt(), 1);
    EXPECT_EQ(value("SELECT sum(Attacks) FROM StageStrategy").toInt(), 0);
    EXPECT_EQ(stored()[4], 0) << "nobody minds his role";
}

/// Whenever the power fails, the stage has started with all that belongs to it, or not at all.
TEST_F(StageStartTest, IsWholeWheneverThePowerFails) {
    const QDir folder(saves.path());
    bool isKilled = true;
    int begun = 0;
    int steps = 0;
    // Pass n sets the failure after n changes, and the first pass that survives ends the loop, so
    // the earlier points of failure have been tried one by one.
    for (; isKilled; ++steps) {
        const QTemporaryDir copy(quickFolder());
        for (const QString& file : folder.entryList(QDir::Files)) {
            QFile::copy(folder.filePath(file), copy.filePath(file));
        }
        const UserTeam user = career.UserData;
        const auto open = [&](Engine& engine) {
            auto* data = engine.create<SQLiteControl>();
            data->paths[0] = data->careerIn(user.gameID);
            return data;
        };
        isKilled = losesPower([&] {
            Engine engine(copy.path(), PACKAGE_FOLDER);
            SQLiteControl* data = open(engine);
            // Set after opening, so that only the changes of the start itself count.
            failPowerAfter(steps);
            storeStageStart(*data, user, 1, plan, payForBoth);
        });
        Engine engine(copy.path(), PACKAGE_FOLDER);
        const auto found = stored(*open(engine), user.gameID);
        // The day decides what is expected: 5 demands the whole of after, any other day the whole
        // of before.
        ASSERT_EQ(found, found[0] == after[0] ? after : before) << "killed before change " << steps;
        begun += found == after;
    }
    EXPECT_GT(steps, 10);
    EXPECT_GT(begun, 0);
    EXPECT_LT(begun, steps);
}

}  // namespace
