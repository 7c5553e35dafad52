/*
 * Books money to the club's accounts and reads them back; each account is a row with sums for the
 * day, the week and the season. Bookings go through ledger or, inside a transaction, through free
 * functions such as payForToday. The balance uses its week column differently: it counts the days
 * in the red, and that count decides when the player is warned.
 */
#include "finance_ledger.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

namespace {

class LedgerTest : public testing::Test {
protected:
    SmallWorld world;
    InWorld<FinanceLedger> ledger{world};

    // Accounts count from 1 and the list from 0, so this needs the rows in the order of their
    // numbers.
    FinanzasItem account(Account which) {
        return ledger.GetFinancesData(world.db).at(static_cast<int>(which) - 1);
    }
};

TEST_F(LedgerTest, ABookingGoesToItsAccountAndTheBalance) {
    // The two flags choose the day's and the season's sum. The balance follows season bookings
    // only: -500 + 300 = -200, without the -1200 booked to the day. With both flags off the
    // balance does not move, yet the call succeeds.
    EXPECT_TRUE(ledger.ModifyFinances(world.db, -500, 9, false, true));
    EXPECT_TRUE(ledger.ModifyFinances(world.db, -1200, 7, true, false));
    EXPECT_TRUE(ledger.ModifyFinances(world.db, 300, 1, true, true));
    EXPECT_TRUE(ledger.ModifyFinances(world.db, 999, 2, false, false));
    EXPECT_EQ(account(Account::staff).Temporada, -500);
    EXPECT_EQ(account(Account::staff).Dia, 0);
    EXPECT_EQ(account(Account::riderWages).Dia, -1200);
    EXPECT_EQ(account(Account::riderWages).Temporada, 0);
    EXPECT_EQ(account(Account::sponsors).Dia, 300);
    EXPECT_EQ(account(Account::balance).Temporada, -200);

    ledger.ActualizarFinanzas(world.db);
    EXPECT_EQ(world.value("SELECT sum(abs(Dia)) FROM Finanzas"), 0);
}

TEST_F(LedgerTest, AWeekHasSevenDays) {
    inTransaction(world.db, [&](Connection& connection) {
        for (int day = 1; day <= 9; ++day) {
            beginBookDay(connection, day);
            payForToday(connection, Account::staff, 10);
            countDaysInTheRed(connection, day, 1);
        }
    });
    // The week starts again on day 8, so it holds days 8 and 9 at 10 each, while the count of days
    // in the red runs on to 9.
    EXPECT_EQ(account(Account::staff).Semana, -20);
    EXPECT_EQ(account(Account::staff).Temporada, -90);
    EXPECT_EQ(account(Account::balance).Semana, 9) << "days in the red";
}

TEST_F(LedgerTest, AHugeBalanceStaysReadable) {
    // The sum of 6000000000 does not fit into 32 bits and is read as the largest int instead of
    // wrapping round.
    for (int i = 0; i < 3; ++i) ledger.ModifyFinances(world.db, 2000000000, 1, false, true);
    EXPECT_EQ(account(Account::balance).Temporada, 2147483647);
}

TEST_F(LedgerTest, TokensCanBeTakenAsFarAsThereAreAny) {
    const int before = account(Account::tokens).Temporada;
    EXPECT_TRUE(ledger.AddTokens(world.db, 5 - before));
    EXPECT_TRUE(ledger.AddTokens(world.db, -3));
    EXPECT_EQ(account(Account::tokens).Temporada, 2);
    // 2 - 3 would be below zero, so the whole request is refused and the 2 stay.
    EXPECT_FALSE(ledger.AddTokens(world.db, -3));
    EXPECT_EQ(account(Account::tokens).Temporada, 2);
}

TEST_F(LedgerTest, TellsWhenNothingWasBooked) {
    world.run("DROP TABLE Finanzas");
    const LogCapture log;
    EXPECT_FALSE(ledger.ModifyFinances(world.db, 5, 3, true, true));
    EXPECT_FALSE(ledger.AddTokens(world.db, 5));
    EXPECT_EQ(log.errors().at(0), "Error modifying finances in 3 no such table: Finanzas");
    EXPECT_THROW(ledger.GetFinancesData(world.db), Failure);
}

TEST_F(LedgerTest, WarnsOnSomeOfTheDaysInTheRed) {
    ledger.ModifyFinances(world.db, -1, 9, false, true);
    QStringList told;
    for (int day = 1; day <= 10; ++day) {
        ledger.nextDay = day;
        ledger.ActulizarTiempoEnNegativo(world.db);
        EXPECT_EQ(account(Account::balance).Semana, day);
        const QString message =
            world.text("SELECT Date || ' ' || valor1 FROM Mensajes ORDER BY MessageCode DESC");
        // On days without a warning the newest message is the one already seen. valor1 is 10 less
        // the days counted, so day 8 gives 2.
        if (!told.contains(message)) told.append(message);
    }
    EXPECT_EQ(told, QStringList({"1/1 9", "5/1 5", "8/1 2", "9/1 1"}));

    ledger.ModifyFinances(world.db, 1, 9, false, true);  // exactly 0 is not in the red
    ledger.ActulizarTiempoEnNegativo(world.db);
    EXPECT_EQ(account(Account::balance).Semana, 0);
}

TEST_F(LedgerTest, ADebtThatWasPaidBackCountsNoMore) {
    // Paying 10 puts both cases in the red. From -1 the debt goes on and 11 becomes 12; from 0 it
    // is a new debt, so the count starts again at 1.
    for (const auto& [evening, days] : {std::pair{-1, 12}, {0, 1}}) {
        world.run(QString("UPDATE Finanzas SET Temporada = %1, Semana = 11 WHERE Indice = 16").arg(evening));
        inTransaction(world.db, [](Connection& connection) {
            beginBookDay(connection, 20);
            payForToday(connection, Account::staff, 10);
            countDaysInTheRed(connection, 20, 1);
        });
        EXPECT_EQ(account(Account::balance).Semana, days);
    }
}

TEST_F(LedgerTest, ACounterBeyondItsEndStartsAgain) {
    world.run("UPDATE Finanzas SET Temporada = -1, Semana = 16 WHERE Indice = 16");
    // A count of 16 goes back to 1 and sends no warning, unlike a first day counted from 0.
    ledger.ActulizarTiempoEnNegativo(world.db);
    EXPECT_EQ(account(Account::balance).Semana, 1);
    EXPECT_EQ(world.value("SELECT count(*) FROM Mensajes"), 0);
}

TEST_F(LedgerTest, AWarningAndItsCounterAreStoredTogether) {
    world.run("UPDATE Finanzas SET Temporada = -1 WHERE Indice = 16; DROP TABLE Mensajes");
    // The message cannot be stored, so the counter is not kept either and stays at 0.
    EXPECT_THROW(ledger.ActulizarTiempoEnNegativo(world.db), Failure);
    EXPECT_EQ(account(Account::balance).Semana, 0);
}

TEST_F(LedgerTest, ReadsTheDayOfTheLastDailyPrize) {
    world.run("UPDATE DailyPrize SET Year = 2026, Month = 4, Day = 12");
    EXPECT_EQ(ledger.GetCurrentDailyPrize(world.db), (std::array{2026, 4, 12}));
    // An empty table gives three zeros rather than a failure.
    world.run("DELETE FROM DailyPrize");
    EXPECT_EQ(ledger.GetCurrentDailyPrize(world.db), (std::array{0, 0, 0}));
}

}  // namespace
