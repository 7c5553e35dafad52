/*
 * Runs the nightly work of a career against a small database and reads the tables back: wages,
 * injuries, the release of blocked riders, and tiredness. googletest builds a new fixture for each
 * test, so no rows carry over from one to the next. A test seeds rows through world, calls a
 * method of upkeep with world.db and compares what is stored. Several tests also make a step fail,
 * to see what is reported and what stays unchanged.
 */
#include "daily_upkeep.h"

#include "log.h"
#include "number_list.h"
#include "random.h"
#include "save_slots.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class UpkeepTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<DailyUpkeep> upkeep{world};

    int account(int code, const QString& column) const {
        return world.value("SELECT " + column + " FROM Finanzas WHERE Indice = " + QString::number(code));
    }
    // Tiredness is one encoded text of 14 numbers, written by a second statement after the insert.
    // The blocks start equal, so a test can tell which of them a call has changed.
    int rider(int team, int status, int tiredness) {
        const int code = world.addRider({.team = team, .status = status});
        world.run("UPDATE Rider SET Tiredness = '" + encodeList(QList<int>(14, tiredness)) +
                  "' WHERE RiderCode = " + QString::number(code));
        return code;
    }
    QList<int> tiredness(int code) const {
        return decodeList(
            world.text("SELECT Tiredness FROM Rider WHERE RiderCode = " + QString::number(code)));
    }
};

TEST_F(UpkeepTest, TheClubsDoctorSparesTheLongestAbsence) {
    world.add("Doctor", {{"Media", 100}});
    for (int i = 0; i < 150; ++i) world.addRider({});
    for (const bool isHired : {false, true}) {
        world.run(QString("UPDATE Doctor SET Jugador = %1").arg(isHired));
        int longest = 0;
        // With 150 riders two are hurt a night, so 80 nights give 160 draws, enough for the
        // longest absence to turn up. A hired doctor brings it from 10 days down to 9.
        for (int night = 0; night < 80; ++night) {
            world.run("UPDATE Rider SET Status = 0, StatusDays = 0");
            upkeep.Lesiones(world.db, 5, 1);
            longest = std::max(longest, world.value("SELECT max(StatusDays) FROM Rider"));
        }
        EXPECT_EQ(longest, isHired ? 9 : 10);
    }
}

}  // namespace

TEST_F(UpkeepTest, WagesAreTheSeasonsOver73) {
    const int player = world.addTeam({.isPlayer = true});
    const LogCapture log;
    EXPECT_TRUE(upkeep.PagoDiaCiclistas(world.db));  // nobody to pay
    EXPECT_EQ(account(7, "Dia"), 0);
    EXPECT_EQ(log.errors().size(), 1);

    // 60 + 40 = 100, and 100 / 73 = 1.37 is booked as -1, so the fraction is dropped. The 7300 of
    // team 30 would add another 100 if other teams were counted.
    world.addRider({.team = player, .salary = 60});
    world.addRider({.team = player, .salary = 40});
    world.addRider({.team = 30, .salary = 7300});
    EXPECT_TRUE(upkeep.PagoDiaCiclistas(world.db));
    EXPECT_EQ(account(7, "Dia"), -1);
    EXPECT_EQ(account(7, "Temporada"), 0);

    // Here 7300 / 73 = 100 is taken for team 30. Unlike the daily payment, which left the season
    // at 0, it goes straight to Temporada of accounts 7 and 16.
    EXPECT_TRUE(upkeep.PagarCiclistas(world.db, 30));
    EXPECT_EQ(account(7, "Temporada"), -100);
    EXPECT_EQ(account(16, "Temporada"), -100);
}

TEST_F(UpkeepTest, YouthsUnderContractArePaidByAge) {
    upkeep.PagarJuveniles(world.db);
    EXPECT_EQ(account(8, "Temporada"), 0);
    for (const int age : {18, 19}) world.add("Juvenil", {{"Age", age}, {"Contratado", 1}});
    world.add("Juvenil", {{"Age", 19}});
    upkeep.PagarJuveniles(world.db);
    EXPECT_EQ(account(8, "Temporada"), -1458);
    EXPECT_EQ(account(16, "Temporada"), -1458);

    world.run("DROP TABLE Juvenil");
    const LogCapture log;
    EXPECT_THROW(upkeep.PagarJuveniles(world.db), Failure);
    EXPECT_EQ(log.errors(), QStringList{"Error en Juveniles: no such table: Juvenil"});
}

TEST_F(UpkeepTest, RidersAreFreeWhenTheirDaysAreOver) {
    for (const int days : {0, 1, 2}) {
        const int code = world.addRider({.status = 3});
        world.run(QString("UPDATE Rider SET StatusType = 7, StatusDays = %1 WHERE RiderCode = %2")
                      .arg(days)
                      .arg(code));
    }
    const auto states = [&] {
        return world.text("SELECT group_concat(Status || StatusType || StatusDays) FROM Rider");
    };
    // A day is taken off and the rider is freed in the same call when none is left. Both 0 and 1
    // therefore end as 000, while 2 becomes 371: state 3, type 7, one day to go.
    upkeep.DesbloquearCiclistas(world.db);
    EXPECT_EQ(states(), "000,000,371");
    upkeep.DesbloquearCiclistas(world.db);
    EXPECT_EQ(states(), "000,000,000");
}

// Status 1 adds 5, and 0 and 3 take 5 off, within 0 to 150: 147 + 5 stops at 150 and 3 - 5 at 0.
// Day 67 touches the last block alone, so the first must keep its value.
TEST_F(UpkeepTest, RacingTiresAndRestHelps) {
    struct Case {
        int status;
        int before;
        int after;
    };
    for (const auto& [status, before, after] :
         {Case{1, 147, 150}, {1, 150, 150}, {1, 20, 25}, {0, 3, 0}, {3, 20, 15}}) {
        const int code = rider(4, status, before);
        upkeep.UpdateTiredness(world.db, 67, 4);
        EXPECT_EQ(tiredness(code).last(), after);
        EXPECT_EQ(tiredness(code).first(), before);
        world.run("DELETE FROM Rider");
    }
}

/// The best vehicles save a quarter: 15 of 20 in four days. Riders of other teams race without them.
TEST_F(UpkeepTest, VehiclesAtARaceSpareThePlayersRiders) {
    constexpr int raceWithVehicles = 14;
    const int player = world.addTeam({.isPlayer = true});
    const int other = world.addTeam({});
    world.add("Fleet", {{"FleetCode", 1}, {"Contract", 10}, {"Status", 1}, {"StatusType", raceWithVehicles}});
    world.add("Transporte", {{"Gama", 3}, {"Transporte1", 3}, {"MejorasRealizadas1", 1}, {"Fatiga", 15}});
    // Days 68 to 71 fall into the last block, which gathers 4 * 5 = 20 without vehicles. Saving a
    // quarter leaves 3.75 a day, no whole number, so the sum of four days is compared. Riders from
    // earlier calls stay in the team, but just the new one is read.
    const auto tiredIn = [&](int team, int race) {
        const int code = rider(team, 1, 0);
        world.run(QString("UPDATE Rider SET StatusType = %1 WHERE RiderCode = %2").arg(race).arg(code));
        for (int day = 68; day < 72; ++day) upkeep.UpdateTiredness(world.db, day, team);
        return tiredness(code).last();
    };
    EXPECT_EQ(tiredIn(player, raceWithVehicles), 15);
    EXPECT_EQ(tiredIn(player, raceWithVehicles + 1), 20);
    EXPECT_EQ(tiredIn(other, raceWithVehicles), 20);
    inTransaction(world.db, [](Connection& db) { setFrontEnd(db, FrontEnd::hub); });
    EXPECT_EQ(tiredIn(player, raceWithVehicles), 17) << "there, the contracted step counts";
}

TEST_F(UpkeepTest, EachDayBelongsToABlockOfFive) {
    const int player = world.addTeam({.isPlayer = true});
    const int other = rider(player + 1, 1, 10);
    const int code = rider(player, 1, 10);
    // The table fits block (day + 3) / 5 together with the one before it. Day 7 gives 10 / 5 = 2,
    // so 1 and 2 are raised. Day 67 gives 14, past the end, which leaves just 13; day 72 gives 15
    // and 14, neither of which exists, and is refused.
    for (const auto& [day, blocks] : {std::pair{0, QList{0}},
                                      {1, {0}},
                                      {2, {0, 1}},
                                      {6, {0, 1}},
                                      {7, {1, 2}},
                                      {66, {12, 13}},
                                      {67, {13}},
                                      {71, {13}}}) {
        QList<int> expected(14, 10);
        for (const int block : blocks) expected[block] = 15;
        world.run("UPDATE Rider SET Tiredness = '" + encodeList(QList<int>(14, 10)) + '\'');
        upkeep.ActualizarCansancio(world.db, day);
        EXPECT_EQ(tiredness(code), expected) << day;
        EXPECT_EQ(tiredness(other), QList<int>(14, 10));
    }
    EXPECT_THROW(upkeep.ActualizarCansancio(world.db, 72), Failure);
}

TEST_F(UpkeepTest, AShortListOfTirednessStoresNothing) {
    const int first = rider(4, 1, 10);
    const int second = rider(4, 1, 10);
    // Day 2 needs just blocks 0 and 1, which this list has, so it is the wrong length that makes
    // the call fail. The first rider's list is complete, yet it stays at 10: nothing is stored
    // unless the whole team succeeds.
    world.run("UPDATE Rider SET Tiredness = '1!2' WHERE RiderCode = " + QString::number(second));
    EXPECT_THROW(upkeep.UpdateTiredness(world.db, 2, 4), Failure);
    EXPECT_EQ(tiredness(first), QList<int>(14, 10));
}

TEST_F(UpkeepTest, AllTeamsAtOnce) {
    const int first = rider(world.addTeam({}), 1, 10);
    const int second = rider(world.addTeam({}), 0, 10);
    // Team 1000 holds the riders without a team, who neither tire nor recover here.
    const int free = rider(1000, 0, 10);
    upkeep.ActualizarCansancioGood(world.db, 67);
    EXPECT_EQ(tiredness(first).last(), 15);
    EXPECT_EQ(tiredness(second).last(), 5);
    EXPECT_EQ(tiredness(free).last(), 10);
    EXPECT_THROW(upkeep.ActualizarCansancioGood(world.db, 72), Failure);
}

TEST_F(UpkeepTest, OneInAHundredIsInjured) {
    SeededRandom random(3);
    const RandomScope scope(random);
    // The number of injuries is available / 100, rounded to the nearest with halves going up: 49
    // gives 0, but 50 gives 1, and 150 gives 2.
    for (const auto& [available, injured] : {std::pair{49, 0}, {50, 1}, {149, 1}, {150, 2}}) {
        while (world.value("SELECT count(*) FROM Rider") < available) world.addRider({});
        world.run("UPDATE Rider SET Status = 0, StatusType = 0, StatusDays = 0");
        upkeep.Lesiones(world.db, 5, 1);
        // SQLite can keep a fraction such as 3.5 in a column, and BETWEEN would accept it, hence
        // the check of typeof.
        EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Status = 3 AND StatusType BETWEEN 1 AND 10"
                              " AND typeof(StatusDays) = 'integer' AND StatusDays BETWEEN 1 AND 10"),
                  injured)
            << available;
        EXPECT_EQ(world.value("SELECT count(*) FROM Rider WHERE Status <> 0"), injured);
    }
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), 0);
}

TEST_F(UpkeepTest, ThePlayerIsToldWhoIsInjured) {
    const int player = world.addTeam({.isPlayer = true});
    for (int i = 0; i < 150; ++i) world.addRider({.team = player});
    upkeep.Lesiones(world.db, 5, 2);
    EXPECT_EQ(world.text("SELECT TitleStringCode || ' ' || DescriptionStringCode || ' ' || Sender || ' ' ||"
                         " Date || ' ' || valor1 || valor2 FROM Mensajes"),
              "msgTLesiones msgCLesiones Manager 5/2 Ana Ruiz, Ana Ruiz");
}

TEST_F(UpkeepTest, WhatWaitsIsStoredAsAWholeInItsOwnSave) {
    const SmallWorld other;
    world.addRider({});
    // Each entry pairs a connection with a statement, and the commit succeeds or fails per
    // connection. The valid Morale update is undone with the failing one for the same save, so 80
    // stays, while the other save keeps its change.
    upkeep.SuperShitSQL.append({world.db, "UPDATE Rider SET Morale = 1;"});
    upkeep.SuperShitSQL.append({other.db, "UPDATE Finanzas SET Temporada = 5;"});
    upkeep.SuperShitSQL.append({world.db, "UPDATE Nowhere SET Morale = 2;"});
    const LogCapture log;
    EXPECT_FALSE(upkeep.SuperShittyCommit());
    EXPECT_EQ(world.value("SELECT Morale FROM Rider"), 80);
    EXPECT_EQ(other.value("SELECT Temporada FROM Finanzas"), 5);
    EXPECT_EQ(log.errors(),
              QStringList({"Error en SuperShittyCommit: no such table: Nowhere", "no such table: Nowhere"}));
    // The failed commit emptied the queue too, or the bad statement would fail again here.
    EXPECT_TRUE(upkeep.SuperShittyCommit());
}
