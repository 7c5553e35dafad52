/*
 * Checks how roles are handed to the riders for a race, how stored orders move on from stage to
 * stage, and how the chosen bike and a rider's role are read. The object under test works on the
 * database of a small test world. Its automatic assignment only queues SQL in SuperShitSQL, so a
 * test has to call runDeferred before stored() can show a result. The parametric form hands its
 * statement back to the caller instead, and InsertRiderStrategy writes at once.
 */
#include "race_roles.h"

#include "log.h"
#include "save_slots.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

using Riders = QList<std::array<int, 3>>;

class RolesTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<RaceRoles> roles{world};

    /// "11→1 12→5 …", as stored for the riders in their order.
    QString stored() {
        return world.text("SELECT group_concat(RiderCode || '→' || Role, ' ') FROM StageStrategy");
    }
    // Runs the queued statements in their order. std::exchange leaves the queue empty, so a second
    // call doesn't store the same roles twice.
    void runDeferred() {
        Connection connection(world.db);
        for (const DeferredSql& deferred : std::exchange(roles.SuperShitSQL, {})) {
            connection.prepare(deferred.sql).runAll(deferred.values);
        }
    }
};

TEST_F(RolesTest, TheRaceAndTheRidersDecide) {
    struct Case {
        int race, category, stages, style;
        Riders riders;
        const char* roles;
    };
    const Riders eight = {{11, 9, 64}, {12, 5, 70}, {13, 4, 72}, {14, 7, 74},
                          {15, 8, 75}, {16, 1, 78}, {17, 2, 80}, {18, 1, 80}};
    // Differs from the first case in one code, 511 for 11, yet riders 16 and 17 go from role 1 to
    // 4 and rider 18 from 4 to 3.
    Riders highCode = eight;
    highCode[0][0] = 511;
    const Riders without = {{21, 6, 70}, {22, 6, 60}, {23, 3, 65}, {24, 6, 62}};
    const Riders noStyle = {{31, 9, 60}};
    // The rows come out in ascending order of each rider's third number: in the fourth case 60,
    // 62, 65 and 70 give riders 22, 24, 23 and 21, and the lowest of them gets role 1.
    for (const auto& [race, category, stages, style, riders, expected] : std::initializer_list<Case>{
             {14, 1, 5, 1, eight, "11→1 12→5 13→5 14→2 15→3 16→1 17→1 18→4"},
             {14, 1, 5, 1, highCode, "511→1 12→5 13→5 14→2 15→3 16→4 17→4 18→3"},
             {14, 1, 1, 2, {{31, 5, 60}, {32, 7, 65}, {33, 4, 65}}, "31→5 32→2 33→5"},
             {14, 1, 5, 1, without, "22→1 24→2 23→3 21→3"},
             // In style 4 the first of speciality 9 leads and could sprint too; the next one only leads.
             {14, 1, 5, 4, {{41, 9, 60}, {42, 9, 70}, {43, 7, 65}}, "41→1 43→2 42→1"},
             {45, 1, 1, 4, {{51, 1, 60}, {52, 9, 70}}, "51→1 52→2"},  // a grand tour: only speciality 1 leads
             {45, 2, 1, 4, {{51, 1, 60}, {52, 8, 70}}, "51→1 52→1"},
             {14, 1, 1, 5, noStyle, ""},
         }) {
        // Without this, stored() would also list the riders of the case before.
        world.run("DELETE FROM StageStrategy");
        roles.AsignarRolACarrera(world.db, 3, riders, race, category, stages, style);
        EXPECT_EQ(stored(), "");
        runDeferred();
        EXPECT_EQ(stored(), expected);
    }
}

TEST_F(RolesTest, TheFormWithParametersSettlesFirst) {
    const QStringList statement = roles.AsignarRolACarreraParametric(
        3, {{31, 5, 60}, {32, 7, 65}, {33, 4, 65}, {34, 6, 90}}, 14, 2, 1, 2, 0);
    // The SQL text and two shared values come first, then race, category, team, rider and role for
    // each of the four riders: 3 + 20 = 23.
    EXPECT_EQ(statement.size(), 3 + 4 * 5);
    EXPECT_EQ(statement.mid(1, 7), QStringList({"0", "1", "14", "2", "3", "31", "3"}));
    roles.EjecutarNonQueryParametrizado(world.db, statement[0], statement.mid(1));
    EXPECT_EQ(stored(), "31→3 32→2 33→5 34→3");
    EXPECT_EQ(
        world.text("SELECT RaceCode || Stage || Category || TeamCode || Bike || Bonus1 FROM StageStrategy"),
        "1412300");
    // Style 5 assigns no roles, so the SQL is empty and just the two shared values remain.
    EXPECT_EQ(roles.AsignarRolACarreraParametric(3, {{31, 5, 60}}, 14, 2, 1, 5, 0),
              QStringList({"", "0", "1"}));
}

TEST_F(RolesTest, OrdersFollowTheRace) {
    world.addRace({.code = 14, .stages = 3});
    // The apostrophe in Bonus1 would end a literal in SQL pasted together as text, so it has to
    // come back unchanged below.
    const StrategyItem mine = {.RaceCode = 14,
                               .Stage = 2,
                               .Category = 1,
                               .TeamCode = 3,
                               .RiderCode = 31,
                               .Role = 2,
                               .Mountain = 1,
                               .Bike = 2,
                               .Bonus1 = "7-O'Neill",
                               .Bonus2 = ""};
    EXPECT_TRUE(roles.InsertRiderStrategy(world.db, mine));
    roles.AsignarRolACarrera(world.db, 2, {{21, 1, 70}, {22, 7, 80}}, 14, 1, 3, 1);
    runDeferred();

    // Team 2's riders have no rows for stage 2 yet; the one found is rider 31's.
    ASSERT_EQ(roles.GetStrategy(world.db, 14, 2).size(), 1);
    EXPECT_EQ(roles.GetStrategy(world.db, 14, 2)[0].Bonus1, "7-O'Neill");
    EXPECT_EQ(roles.GetStrategy(world.db, 14, 2)[0].Mountain, 1);

    // A call moves team 2's orders on by a stage: they are read at stage 2 after the first and at
    // stage 3 after the second. The third takes them past the last stage, which empties the table.
    roles.ActualizaRolesCarrera(world.db, 3);
    const QList<StrategyItem> others = roles.GetStrategy(world.db, 14, 2);
    ASSERT_EQ(others.size(), 2);
    EXPECT_EQ(others[0].RiderCode, 21);
    EXPECT_EQ(others[0].Bonus1, "0");
    roles.ActualizaRolesCarrera(world.db, 3);
    EXPECT_EQ(roles.GetStrategy(world.db, 14, 3).size(), 2);
    roles.ActualizaRolesCarrera(world.db, 3);
    EXPECT_EQ(world.value("SELECT count(*) FROM StageStrategy"), 0);

    // With the table gone the two methods fail differently: one returns false, the other throws
    // Failure.
    world.run("DROP TABLE StageStrategy");
    const LogCapture quiet;
    EXPECT_FALSE(roles.InsertRiderStrategy(world.db, mine));
    EXPECT_THROW(roles.ActualizaRolesCarrera(world.db, 3), Failure);
}

TEST_F(RolesTest, ReadsABikeAndAContract) {
    world.add("Bike", {{"BikeCode", 2},
                       {"Contract", 1},
                       {"Montana", 60},
                       {"Llano", 61},
                       {"Contra", 62},
                       {"Paves", 63},
                       {"Sprint", 64}});
    const SelectedBike bike = roles.GetSelectedBike(world.db, 2);
    // The extra parentheses keep the preprocessor from splitting the macro's arguments at the
    // commas inside the braces.
    EXPECT_EQ((std::array{bike.Code, bike.Montana, bike.Llano, bike.Contra, bike.Paves, bike.Sprint}),
              (std::array{2, 60, 61, 62, 63, 64}));
    EXPECT_EQ(roles.GetSelectedBike(world.db, 3).Code, 0);

    // Headquarters' bikes, of which only what is above a plain bike's 80 is added
    world.run("UPDATE Bike SET MediaMontana = 91, AltaMontana = 95, Llano = 85, Contra = 70");
    inTransaction(world.db, [](Connection& connection) { setFrontEnd(connection, FrontEnd::hub); });
    const SelectedBike better = roles.GetSelectedBike(world.db, 2);
    // The mean of 91 and 95 is 93, which is 13 above 80; 85 gives 5, and 70 is below 80 and gives
    // 0 rather than -10.
    EXPECT_EQ((std::array{better.Montana, better.Llano, better.Contra}), (std::array{13, 5, 0}));

    world.run("UPDATE Bike SET Contract = 0");
    EXPECT_EQ(roles.GetSelectedBike(world.db, 2).Code, 0) << "the maker has taken it back";

    const int rider = world.addRider({.role = 4});
    EXPECT_EQ(roles.ObtenerRol(world.db, rider), 4);
    EXPECT_EQ(roles.ObtenerRol(world.db, 99), 0);
}

}  // namespace
