/*
 * Checks how riders are read from the database into RiderItem and related lists. The tests fill a
 * small world, call one reader and mostly compare rider codes in order, since selection and
 * sorting are what the readers differ in. Some rules hang on shared state: the front end stored in
 * UserData changes who belongs to next season's squad. Depending on the reader, a failure either
 * ends the list early with a log entry or is thrown.
 */
#include "rider_readers.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

// Keeps the order of the riders, so a comparison checks the sorting along with the selection.
QList<int> codesOf(const QList<RiderItem>& riders) {
    QList<int> codes;
    for (const RiderItem& rider : riders) codes.append(rider.RiderCode);
    return codes;
}

}  // namespace

// Whole riders are read by position: one column too many, and all that follow are wrong.
TEST(RiderReaders, FillEveryFieldFromItsColumn) {
    SmallWorld world;
    const int code = world.addRider({.team = 7, .name = "Ane", .surname = "O'Hara"});
    // The values are chosen to differ between neighbouring columns, so that a shift by one shows
    // up. No WHERE is needed with a single rider in the world.
    world.run(
        "UPDATE Rider SET Alias = 'Txirri', Country = 3, Region = 4, Height = 181, Weight = 66, Face = '123',"
        " AveragePot = 81.5, StatusType = 9, StatusDays = 2, Condition = 90.5, Training = 6,"
        " Form = '-3!4', Tiredness = '12!7!30', Points = 21, Vuelta = 31, Scouted = 1;"
        "UPDATE RiderStats SET Resistencia = 50.5, ExplosividadPot = 51.5, Lealtad = 1, Frio = 9;"
        "UPDATE RiderContract SET Role = 5, Bonuses = 400, Status = 2, Objetivo1 = 61, Objetivo3 = 63");

    const RiderItem rider = InWorld<RiderReaders>(world).GetOneRiderData(world.db, code, false);
    EXPECT_EQ(rider.Surname, "O'Hara");
    EXPECT_EQ(rider.Alias, "Txirri");
    EXPECT_EQ(rider.TeamCode, 7);
    EXPECT_EQ(rider.Weight, 66);
    EXPECT_EQ(rider.Face, "123");
    EXPECT_EQ(rider.AveragePot, 81.5F);
    EXPECT_EQ(rider.Scouted, 1);
    EXPECT_EQ(rider.Status.StatusType, 9);
    EXPECT_EQ(rider.Status.Condition, 90.5F);
    // Form and tiredness are stored as numbers joined by exclamation marks, and a minus sign has
    // to survive the split.
    EXPECT_EQ(rider.Status.FormArray, (QList<int>{-3, 4}));
    EXPECT_EQ(rider.Status.TirednessArray, (QList<int>{12, 7, 30}));
    EXPECT_EQ(rider.Status.CurrentTraining, 6);
    EXPECT_EQ(rider.Results.Points, 21);
    EXPECT_EQ(rider.Results.Vuelta, 31);
    EXPECT_EQ(rider.Stats.Resistencia, 50.5F);
    EXPECT_EQ(rider.Stats.ExplosividadPot, 51.5F);
    EXPECT_EQ(rider.Stats.Lealtad, 1);
    EXPECT_EQ(rider.Stats.Frio, 9);
    EXPECT_EQ(rider.Contract.Role, 5);
    EXPECT_EQ(rider.Contract.Bonus, 400);
    EXPECT_EQ(rider.Contract.Status, 2);
    EXPECT_EQ(rider.Contract.Objetivo1, 61);
    EXPECT_EQ(rider.Contract.Objetivo3, 63);
}

TEST(RiderReaders, ChooseByTeamAndAvailability) {
    SmallWorld world;
    world.addRider({.code = 1, .team = 4});
    world.addRider({.code = 2, .team = 4, .status = 3});
    world.addRider({.code = 3, .team = 1000});
    world.addRider({.code = 4, .team = 5, .status = 1});
    // Riders 2 and 4 share status type 12 but differ in status, 3 and 1, which the race reader
    // below has to tell apart.
    world.run("UPDATE Rider SET StatusType = 12 WHERE RiderCode IN (2, 4)");
    world.run("UPDATE RiderContract SET Objetivo1 = 12, Objetivo2 = 12, Objetivo3 = 12");

    InWorld<RiderReaders> readers(world);
    EXPECT_EQ(codesOf(readers.GetRiderData(world.db, 4, false)), (QList<int>{1, 2}));
    // The flag keeps only available riders, so rider 2 with status 3 drops out.
    EXPECT_EQ(codesOf(readers.GetRiderData(world.db, 4, true)), (QList<int>{1}));
    EXPECT_EQ(codesOf(readers.GetRiderData(world.db, 1000, false)), (QList<int>{3}));
    // Team -1 means every team, including the free riders of team 1000.
    EXPECT_EQ(codesOf(readers.GetRiderData(world.db, -1, true)), (QList<int>{1, 3}));
    const QList<RiderItem> all = readers.GetRiderData(world.db, -1, false);
    EXPECT_EQ(codesOf(all), (QList<int>{1, 2, 3, 4}));
    // The avatar index is the position in the returned list, counted from 0, and not a stored
    // value.
    EXPECT_EQ(all[3].AvatarIndex, 3);

    // The flag applies to a single rider too: he exists, but is not available, and an empty item
    // with code 0 comes back just as for the unknown code 99.
    EXPECT_EQ(readers.GetOneRiderData(world.db, 4, true).RiderCode, 0);
    EXPECT_EQ(readers.GetOneRiderData(world.db, 4, false).RiderCode, 4);
    EXPECT_EQ(readers.GetOneRiderData(world.db, 99, false).RiderCode, 0);
    EXPECT_EQ(readers.GetRiderTeam(world.db, 4), 5);
    EXPECT_EQ(readers.GetRiderTeam(world.db, 99), 0);

    // Team 0 means any team here, where GetRiderData takes -1. Of the two riders with type 12,
    // only the one with status 1 is racing.
    const QList<RiderItem> racing = readers.GetRaceRiders(world.db, 0, 12, true);
    EXPECT_EQ(codesOf(racing), (QList<int>{4}));
    // The table holds 12, but the contract's objectives are not filled in by this call.
    EXPECT_EQ(racing[0].Contract.Objetivo3, 0);
    // Team 4 does have a rider with type 12, but his status is 3.
    EXPECT_TRUE(readers.GetRaceRiders(world.db, 4, 12, false).isEmpty());
}

TEST(RiderReaders, TurnListsIntoTextsAndBack) {
    SmallWorld world;
    InWorld<RiderReaders> readers(world);
    // Encoding followed by decoding must give back the same list, negative numbers and zero
    // included.
    EXPECT_EQ(readers.DecodeForm(readers.EncodeForm({-30, 0, 30})), (QList<int>{-30, 0, 30}));
    EXPECT_EQ(readers.EncodeRiders(readers.DecodeRiders("12!7!30")), "12!7!30");
}

TEST(RiderReaders, TellWhoRidesForATeamNextSeason) {
    SmallWorld world;
    // Ages 36 and 37 lie on either side of the retirement limit, and the surnames fix the expected
    // order, which is alphabetical.
    world.addRider({.code = 1, .team = 4, .age = 36, .surname = "Zubero"});
    world.addRider({.code = 2, .team = 4, .age = 37});
    // His contract is in its last season, so he is missing from next season's squad and is the one
    // found by GetLastYearRiderData.
    world.addRider({.code = 3, .team = 4, .seasons = 1});
    world.addRider({.code = 4, .team = 9, .age = 30, .role = 2, .salary = 10, .surname = "Abad"});
    world.addRider({.code = 5, .team = 0, .age = 37, .surname = "Aaron"});  // in the reserve
    // Both have agreed to ride for team 4, one from team 9 and one from the reserve.
    for (const int rider : {4, 5}) {
        world.add("RiderFutureContract",
                  {{"RiderCode", rider}, {"Role", 6}, {"Seasons", 3}, {"Salary", 999}, {"NewTeam", 4}});
    }

    InWorld<RiderReaders> readers(world);
    // Outside headquarters age does not matter: both newcomers count, and so does rider 2 at 37.
    EXPECT_EQ(codesOf(readers.GetNextSeasonRiderData(world.db, 4)), (QList<int>{5, 4, 2, 1}));
    // Front end 2 switches on the retirement rule, which takes out riders 2 and 5, both 37.
    world.run("UPDATE UserData SET FrontEnd = 2");
    const QList<RiderItem> squad = readers.GetNextSeasonRiderData(world.db, 4);
    ASSERT_EQ(codesOf(squad), (QList<int>{4, 1}))
        << "at headquarters, who turns 38 with the season ends his career";
    Connection connection(world.db);
    // The squad size is counted by a separate function, which has to follow the same rules as the
    // list.
    EXPECT_EQ(sizeOfNextSquad(connection, 4), 2);
    // A newcomer is shown with the terms he agreed on, role 6 and salary 999, instead of his
    // present 2 and 10.
    EXPECT_EQ(squad[0].Contract.Role, 6);
    EXPECT_EQ(squad[0].Contract.Salary, 999);
    EXPECT_EQ(squad[1].AvatarIndex, 1);
    EXPECT_EQ(codesOf(readers.GetLastYearRiderData(world.db, 4)), (QList<int>{3}));

    // An incomplete squad would look like a valid one, so this reader throws when a table is
    // missing.
    world.run("DROP TABLE RiderFutureContract");
    EXPECT_THROW(readers.GetNextSeasonRiderData(world.db, 4), Failure);
}

TEST(RiderReaders, NameTheThreeBestOfEveryTeam) {
    SmallWorld world;
    for (const double average : {60, 80, 70, 90}) world.addRider({.team = 4, .average = average});
    for (const double average : {61, 62}) world.addRider({.team = 2, .average = average});
    QList<float> ratings;
    for (const RiderDataItem& rider : InWorld<RiderReaders>(world).GetBestRiderData(world.db)) {
        ratings.append(rider.Average);
    }
    // Teams come in order of their code, though team 4 was added first, and the best rider leads
    // each. The 60 is fourth in his team and drops out; team 2 has only two to give.
    EXPECT_EQ(ratings, (QList<float>{62, 61, 90, 80, 70}));
}

TEST(RiderReaders, GiveWhatTheyReadBeforeABrokenRow) {
    SmallWorld world;
    world.addTeam({.code = 4, .riders = 3});
    // A form that cannot be decoded makes the last of the three rows fail.
    world.run("UPDATE Rider SET Form = '' WHERE RiderCode = 3");
    LogCapture log;
    // The two riders read before it are still returned, and the single log entry is the only sign
    // that the list is short.
    EXPECT_EQ(InWorld<RiderReaders>(world).GetRiderData(world.db, 4, false).size(), 2);
    EXPECT_EQ(log.errors().size(), 1);
}

TEST(RiderReaders, TellARidersSeasons) {
    SmallWorld world;
    for (const int season : {1, 2}) {
        // The two rows differ in the season alone, so the check of the second one shows that each
        // season gets an entry of its own.
        world.add(
            "RiderHistorico",
            {{"RiderCode", 5}, {"Season", season}, {"VictoriasEtapa", 3}, {"Puntos", 8}, {"Team", "ABC"}});
    }
    const QList<Historical> seasons = InWorld<RiderReaders>(world).ObtenerHistoricoRider(world.db, 5);
    ASSERT_EQ(seasons.size(), 2);
    EXPECT_EQ(seasons[1].Season, 2);
    EXPECT_EQ(seasons[1].VictoriasEtapa, 3);
    EXPECT_EQ(seasons[1].Puntos, 8);
    EXPECT_EQ(seasons[1].Teamname, "ABC");
}
