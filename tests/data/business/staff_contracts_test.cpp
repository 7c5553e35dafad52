/*
 * Hires, renews, occupies, pays and dismisses staff in a small database, then compares the staff
 * tables with the accounts. Each kind of staff has its own table, in which Jugador 1 marks the
 * player's own people and 0 the candidates. Costs are booked in row 9 of Finanzas and again in the
 * balance, row 16, and a change that cannot be completed must leave both the tables and the
 * accounts as they were. The helpers squeeze a table into one string, so a single comparison also
 * catches rows that should have gone or stayed.
 */
#include "staff_contracts.h"

#include "log.h"
#include "milestone_counters.h"
#include "save_slots.h"
#include "small_world.h"
#include "staff_hiring.h"
#include "staff_readers.h"

#include <gtest/gtest.h>

namespace {

class ContractTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<StaffContracts> contracts{world};

    ContractTest() { InWorld<MilestoneCounters>(world).CreateTableHitos(world.db); }

    int account(int code, const QString& column = "Temporada") const {
        return world.value("SELECT " + column + " FROM Finanzas WHERE Indice = " + QString::number(code));
    }
    // Gives one "hired:length" pair for each row, such as "1:15". An empty table adds nothing to
    // the text, which the test of dismissals relies on when it joins four tables.
    QString contractsIn(const QString& table) const {
        return world.text("SELECT group_concat(Jugador || ':' || Seasons) FROM " + table);
    }
    // The type of a scout's task may contain dashes itself, so "1-1-3-67-12-1" reads as status 1,
    // type 1-3-67-12 and one day.
    QString tasksIn(const QString& table) const {
        return world.text("SELECT group_concat(Status || '-' || StatusType || '-' || StatusDays) FROM " +
                          table);
    }
};

}  // namespace

TEST_F(ContractTest, AContractIsPaidAtOnce) {
    const int trainer = world.add("Trainer", {{"Salary", 707}});
    // Starts with Status 1 so that the check for "0-0-0" proves that hiring clears an old task.
    const int mechanic = world.add("Mechanic", {{"Salary", 500}, {"Status", 1}});
    const int physio = world.add("Physio", {{"Salary", 100}});
    EXPECT_TRUE(contracts.HireMechanic(world.db, mechanic, 15));
    // The whole contract is paid in advance: 500 × 15 = 7500. The daily figure stays 0, because
    // this is no running cost.
    EXPECT_EQ(account(9), -7500);
    EXPECT_EQ(account(16), -7500);
    EXPECT_EQ(account(9, "Dia"), 0);
    EXPECT_EQ(contractsIn("Mechanic"), "1:15");
    EXPECT_EQ(tasksIn("Mechanic"), "0-0-0");

    EXPECT_TRUE(contracts.HireTrainer(world.db, trainer, 20, 8));
    EXPECT_TRUE(contracts.HirePhysio(world.db, physio, 10));
    EXPECT_EQ(account(16), -7500 - 14140 - 1000);
    EXPECT_EQ(world.value("SELECT Equipo FROM Trainer"), 8);
    EXPECT_EQ(world.value("SELECT VecesConseguido FROM Hitos WHERE Nombre = 'txtPersonalContratado'"), 3);
}

TEST_F(ContractTest, NobodyIsPaidForTwiceOrForNothing) {
    const int mechanic = world.add("Mechanic", {{"Salary", 500}});
    EXPECT_TRUE(contracts.HireMechanic(world.db, mechanic, 10));
    // Created after the successful hiring, so the four errors counted below belong to the four
    // refusals.
    const LogCapture log;
    EXPECT_FALSE(contracts.HireMechanic(world.db, mechanic, 10));
    EXPECT_FALSE(contracts.HirePhysio(world.db, 1, 10));
    EXPECT_FALSE(contracts.RenewStaff(world.db, 1, StaffKind::physio, 900));
    const int candidate = world.add("Physio", {{"Salary", 100}});
    // Renewal needs somebody who is already hired; a row that exists with Jugador 0 is refused
    // like a missing one.
    EXPECT_FALSE(contracts.RenewStaff(world.db, candidate, StaffKind::physio, 900));
    EXPECT_EQ(log.errors().size(), 4);
    EXPECT_EQ(account(16), -5000);
}

TEST_F(ContractTest, WhoCannotBePaidIsNotHired) {
    const int trainer = world.add("Trainer", {{"Salary", 500}});
    // Without the accounts the payment fails, and the trainer has to remain a candidate, "0:0",
    // instead of working for free.
    world.run("DROP TABLE Finanzas");
    EXPECT_FALSE(contracts.HireTrainer(world.db, trainer, 10, 8));
    EXPECT_FALSE(contracts.RenewStaff(world.db, trainer, StaffKind::trainer, 7500));
    EXPECT_EQ(contractsIn("Trainer"), "0:0");
}

TEST_F(ContractTest, OtherKindsRenewAndLeaveAsPhysios) {
    for (const QString table : {"Trainer", "Mechanic", "Physio", "Scout"}) {
        world.add(table, {{"Jugador", 1}, {"Seasons", 3}});
    }
    // Renewal adds 15 to the 3 already there. Trainer and mechanic use their own tables, while
    // scout falls through to Physio: that row becomes 1:18 and the Scout row keeps 1:3.
    for (const StaffKind kind : {StaffKind::trainer, StaffKind::mechanic, StaffKind::scout}) {
        EXPECT_TRUE(contracts.RenewStaff(world.db, 1, kind, 7305));
    }
    EXPECT_EQ(account(9), -3 * 7305);
    for (const QString table : {"Trainer", "Mechanic", "Physio"}) EXPECT_EQ(contractsIn(table), "1:18");
    EXPECT_EQ(contractsIn("Scout"), "1:3");

    EXPECT_TRUE(contracts.FireStaff(world.db, 1, StaffKind::mechanic));
    EXPECT_TRUE(contracts.FireStaff(world.db, 1, StaffKind::doctor));
    // The dismissed mechanic and, through the kind doctor, the physio are deleted, so those two
    // tables add no text. "1:18" of the trainer and "1:3" of the scout join to "1:181:3".
    // Dismissal itself costs nothing.
    EXPECT_EQ(contractsIn("Trainer") + contractsIn("Mechanic") + contractsIn("Physio") + contractsIn("Scout"),
              "1:181:3");
    EXPECT_EQ(account(16), -3 * 7305);
}

TEST_F(ContractTest, ATaskKeepsStaffBusyForItsDays) {
    for (const QString table : {"Trainer", "Mechanic", "Scout", "Psycho"}) world.add(table, {{"Jugador", 1}});
    // After the code come the days, the status and the type of the task, so this is stored as
    // "1-32-3".
    EXPECT_TRUE(contracts.BloquearStaff(world.db, StaffKind::trainer, 1, 3, 1, "32"));
    EXPECT_TRUE(contracts.BloquearStaff(world.db, StaffKind::mechanic, 1, 0, 2, "12"));
    EXPECT_TRUE(contracts.BloquearStaff(world.db, StaffKind::scout, 1, 1, 1, "1-3-67-12"));
    // A kind without a table is accepted and changes nothing, whereas a type that is not numeric
    // is refused for the psychologist below.
    EXPECT_TRUE(contracts.BloquearStaff(world.db, StaffKind(7), 1, 1, 1, "1"));
    EXPECT_FALSE(contracts.BloquearStaff(world.db, StaffKind::psychologist, 1, 1, 1, "a race"));
    EXPECT_EQ(tasksIn("Trainer"), "1-32-3");
    EXPECT_EQ(tasksIn("Scout"), "1-1-3-67-12-1");
    EXPECT_EQ(tasksIn("Psycho"), "0-0-0");
    EXPECT_TRUE(contracts.StaffOcupado(world.db, StaffKind::trainer, 1));
    // Somebody who does not exist counts as busy, and so does the rider asked for next, so callers
    // never get such a person offered as available.
    EXPECT_TRUE(contracts.StaffOcupado(world.db, StaffKind::trainer, 2));
    EXPECT_TRUE(contracts.StaffOcupado(world.db, StaffKind::rider, 1));
    EXPECT_FALSE(contracts.StaffOcupado(world.db, StaffKind::psychologist, 1));

    // Each call is one day. Tasks with 0 or 1 day left end at once, while the trainer goes from 3
    // to 2, then 1, and is free after the third call.
    EXPECT_TRUE(contracts.DesbloquearStaff(world.db));
    EXPECT_EQ(tasksIn("Mechanic") + ' ' + tasksIn("Scout"), "0-0-0 0-0-0");
    EXPECT_TRUE(contracts.DesbloquearStaff(world.db));
    EXPECT_EQ(tasksIn("Trainer"), "1-32-1");
    EXPECT_TRUE(contracts.DesbloquearStaff(world.db));
    EXPECT_EQ(tasksIn("Trainer"), "0-0-0");

    contracts.BloquearStaff(world.db, StaffKind::trainer, 1, 3, 1, "32");
    contracts.LiberarStaff(world.db);
    EXPECT_EQ(tasksIn("Trainer"), "0-0-0");
}

TEST_F(ContractTest, AContractEndsOnItsLastDay) {
    // The last three values are the contract's length, the salary and Jugador. Ana has 1 left and
    // leaves, Leo goes from 2 to 1, and Max is a candidate, who is removed without a message.
    world.run(
        "INSERT INTO Mechanic VALUES (1, 'Ana', 'Ruiz', 40, 1, 70, 1, 1, 0, 0, 0, 1, 0, 1),"
        " (2, 'Leo', 'Diaz', 40, 1, 70, 1, 1, 0, 0, 0, 2, 0, 1), (3, 'Max', 'Weiss', 40, 1, 70, 1, 1, 0, 0, "
        "0,"
        " 0, 0, 0)");
    world.add("Scout", {{"Seasons", 1}, {"Jugador", 1}});
    world.add("Trainer", {{"Equipo", 7}});
    world.add("Trainer", {{"Equipo", 0}});
    EXPECT_TRUE(contracts.UpdateStaffContracts(world.db));
    EXPECT_EQ(world.text("SELECT group_concat(Name || Seasons) FROM Mechanic"), "Leo1");
    // A scout's contract is not counted down here, so the 1 survives.
    EXPECT_EQ(contractsIn("Scout"), "1:1");
    // A trainer with a team of his own is not on the market and stays; the one with team 0 is
    // cleared away like the other candidates.
    EXPECT_EQ(world.text("SELECT group_concat(Equipo) FROM Trainer"), "7");
    EXPECT_EQ(
        world.text("SELECT group_concat(TitleStringCode || ' ' || DescriptionStringCode || ' ' || Sender"
                   " || ' ' || Date || ' ' || valor1 || valor2) FROM Mensajes"),
        "msgStaffEnd msgMechanicEnd Manager 2/1 Ana Ruiz");
}

TEST_F(ContractTest, ContractsOfSeasonsLoseNoDays) {
    {
        Connection connection(world.db);
        setFrontEnd(connection, FrontEnd::hub);
    }
    for (const int hired : {0, 1}) world.add("Physio", {{"Seasons", 1}, {"Jugador", hired}});
    EXPECT_TRUE(contracts.UpdateStaffContracts(world.db));
    EXPECT_EQ(contractsIn("Physio"), "1:1");
}

TEST_F(ContractTest, NobodyLeavesWithoutAMessage) {
    world.add("Trainer", {{"Seasons", 1}, {"Jugador", 1}});
    world.run("DROP TABLE Mensajes");
    EXPECT_FALSE(contracts.UpdateStaffContracts(world.db));
    EXPECT_EQ(contractsIn("Trainer"), "1:1");
}

TEST_F(ContractTest, TheDaysPayIsTheSeasonsOver72) {
    contracts.PagarStaff(world.db, false);
    EXPECT_EQ(account(16), 0);
    world.add("Doctor", {{"Salary", 7200}, {"Jugador", 1}});
    world.add("Doctor", {{"Salary", 7200}, {"Jugador", 1}});
    world.add("Trainer", {{"Salary", 14400}, {"Jugador", 1}});
    world.add("Trainer", {{"Salary", 99999}});
    // The hired salaries add up to 28800, and 28800 / 72 = 400; the candidate's 99999 is left out.
    // With true only the day's figure is written, with false the season and the balance are
    // charged too.
    contracts.PagarStaff(world.db, true);
    EXPECT_EQ(account(9, "Dia"), -400);
    EXPECT_EQ(account(9), 0);

    world.run("UPDATE Finanzas SET Dia = 0");
    contracts.PagarStaff(world.db, false);
    EXPECT_EQ(account(9, "Dia"), -400);
    EXPECT_EQ(account(9), -400);
    EXPECT_EQ(account(16), -400);
}

/// At headquarters, where all kinds have contracts for seasons.
TEST_F(ContractTest, WhoIsBusyCantBeDismissed) {
    // Has to be a reference: the kind is worked out from the element's position in staffTables,
    // which a copy would not have. Kinds count from 1, so the first table is StaffKind(1).
    for (const StaffTable& kind : staffTables) {
        SCOPED_TRACE(kind.table);
        const auto dismiss = [&](int code) {
            inTransaction(world.db, [&](Connection& connection) {
                dismissStaff(connection, StaffKind(1 + (&kind - staffTables.data())), code);
            });
        };
        const int busy = world.add(kind.table, {{"Jugador", 1}, {"Status", 1}});
        const int candidate = world.add(kind.table, {{"Jugador", 0}});
        const int idle = world.add(kind.table, {{"Jugador", 1}});
        EXPECT_THROW(dismiss(busy), Failure);
        EXPECT_THROW(dismiss(candidate), Failure);
        dismiss(idle);
        // Both refused people must still be there, and only the idle one gone. The key column
        // comes from the table's entry because its name differs between kinds.
        EXPECT_EQ(world.text(QString("SELECT group_concat(%1) FROM %2").arg(kind.key, kind.table)),
                  QString("%1,%2").arg(busy).arg(candidate));
    }
}
