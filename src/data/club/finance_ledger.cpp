/*
 * Keeps the club's book in the table Finanzas, where each account has a row with figures for the
 * day, the week and the season. Bookings go through bookMoney, which changes the account and the
 * balance together. In the balance row Semana isn't a weekly sum: it counts the days in the red,
 * and the weekly reset has to spare it. The free functions work on an open connection, and the
 * methods of FinanceLedger open one around them.
 */
#include "finance_ledger.h"

#include "exchange_rates.h"
#include "inbox_messages.h"

namespace {

constexpr int mostDaysInTheRed = 15;
constexpr int daysOfWeek = 7;

/// The days that are left to the player, told on some of the days in the red; 0 on the others.
int daysLeftToTell(int daysInTheRed) {
    // Takes the count from before today is added. Each answer is 9 minus that count, so the first
    // day in the red, with a count of 0, tells of 9 days.
    switch (daysInTheRed) {
        case 0:
            return 9;
        case 4:
            return 5;
        case 7:
            return 2;
        case 8:
            return 1;
        default:
            return 0;
    }
}

}  // namespace

// Changes the account's row and the balance row in one statement; if the account is the balance
// itself, that row is booked once. Semana stays untouched there. A total of 2147483000 plus 1000
// stops at 2147483647.
void bookMoney(Connection& connection, Account account, int money) {
    // A total stays within what every reader can hold.
    connection.run(
        "UPDATE Finanzas SET Temporada = max(-2147483648, min(2147483647, Temporada + ?1)),"
        " Semana = iif(Indice = ?3, Semana, max(-2147483648, min(2147483647, Semana + ?1)))"
        " WHERE Indice IN (?2, ?3)",
        money, account, Account::balance);
}

void setDayFigure(Connection& connection, Account account, int money) {
    // IS NOT skips a write that would change nothing and, unlike <>, still reaches a figure that
    // is NULL.
    connection.run("UPDATE Finanzas SET Dia = ?1 WHERE Indice = ?2 AND Dia IS NOT ?1", money, account);
}

void addToDayFigure(Connection& connection, Account account, int money) {
    connection.run("UPDATE Finanzas SET Dia = Dia + ? WHERE Indice = ?", money, account);
}

void payForToday(Connection& connection, Account account, int cost) {
    addToDayFigure(connection, account, -cost);
    bookMoney(connection, account, -cost);
}

void addTokens(Connection& connection, int tokens) {
    if (tokens < 0) throw Failure("Tokens are taken as the price of a deal");
    connection.run("UPDATE Finanzas SET Temporada = Temporada + ? WHERE Indice = ?", tokens, Account::tokens);
}

// The debt that remains if all tokens were turned into money at the best rates. With a balance of
// -250,000 and 25 tokens, 20 of them bring 200,000 and the other 5 nothing, so 50,000 is left.
qint64 unpaidDebt(qint64 balance, int tokens) {
    return std::max<qint64>(0, -balance - moneyFor(std::max(0, tokens)));
}

// Books first and checks afterwards, so a caller whose price includes money needs a transaction
// that undoes the booking when this throws.
void takePrice(Connection& connection, const Price& price) {
    const auto unpaid = [&] {
        return unpaidDebt(balanceOf(connection, Account::balance), balanceOf(connection, Account::tokens));
    };
    const qint64 unpaidBefore = unpaid();
    if (price.money != 0) bookMoney(connection, price.account, -price.money);
    if (price.tokens != 0) {
        // The condition makes check and payment one step: with 30 tokens and a price of 50 no row
        // changes, and the deal fails.
        const int taken = connection.run(
            "UPDATE Finanzas SET Temporada = Temporada - ?1 WHERE Indice = ?2 AND Temporada >= ?1",
            price.tokens, Account::tokens);
        if (taken == 0) throw Failure(QString("The club hasn't %1 tokens").arg(price.tokens));
    }
    // Only a growing debt counts, so a club already in debt can still make deals that don't deepen
    // it. With a balance of 1,000, a price of 1,500 fails without tokens, but passes with 10,
    // which would bring 100,000.
    if (!price.isNeeded && unpaid() > unpaidBefore) throw Failure("The club couldn't pay back its debts");
}

int balanceOf(Connection& connection, Account account) {
    return connection.value("SELECT Temporada FROM Finanzas WHERE Indice = ?", account).toInt();
}

int nextNight(Connection& connection) {
    int sum = 0;
    for (const Account account : dailyAccounts) {
        sum += connection.value("SELECT Dia FROM Finanzas WHERE Indice = ?", account).toInt();
    }
    return sum;
}

// `day` replaces the day figure, while `year` adds to the week, the season and the balance.
bool FinanceLedger::ModifyFinances(const QString& db, int money, int account, bool day, bool year) {
    const auto failure = failureOf([&] {
        inTransaction(db, [&](Connection& connection) {
            if (day) setDayFigure(connection, Account(account), money);
            if (year) bookMoney(connection, Account(account), money);
        });
    });
    return succeeded(failure, "Error modifying finances in " + QString::number(account) + ' ');
}

QList<FinanzasItem> FinanceLedger::GetFinancesData(const QString& db) {
    QList<FinanzasItem> accounts;
    Connection connection(db);
    Statement rows =
        connection.query("SELECT Indice, Nombre, Dia, Semana, Temporada FROM Finanzas ORDER BY Indice");
    while (rows.next()) {
        FinanzasItem account;
        rows.into(account.Index, account.Nombre, account.Dia, account.Semana, account.Temporada);
        accounts.append(account);
    }
    return accounts;
}

// A balance of 0 is enough to end the count; below that it goes on.
void forgetPaidDebt(Connection& connection) {
    connection.run("UPDATE Finanzas SET Semana = 0 WHERE Indice = ? AND Temporada >= 0 AND Semana <> 0",
                   Account::balance);
}

void beginBookDay(Connection& connection, int day) {
    forgetPaidDebt(connection);
    connection.run("UPDATE Finanzas SET Dia = 0");
    // A week begins on days 1, 8, 15 and so on.
    if (day % daysOfWeek != 1) return;
    connection.run("UPDATE Finanzas SET Semana = 0 WHERE Indice <> ?", Account::balance);
}

void countDaysInTheRed(Connection& connection, int day, int season) {
    Statement row =
        connection.query("SELECT Temporada, Semana FROM Finanzas WHERE Indice = ?", Account::balance);
    if (!row.next()) throw Failure("The club has no balance");
    int balance = 0;
    int daysInTheRed = 0;
    row.into(balance, daysInTheRed);

    if (balance >= 0) {
        connection.run("UPDATE Finanzas SET Semana = 0 WHERE Indice = ?", Account::balance);
        return;
    }
    // A count outside 0 to 15 starts afresh: 15 still becomes 16, and the day after that 16 is
    // taken as 0 and becomes 1.
    const int daysBefore = daysInTheRed < 0 || daysInTheRed > mostDaysInTheRed ? 0 : daysInTheRed;
    connection.run("UPDATE Finanzas SET Semana = ? WHERE Indice = ?", daysBefore + 1, Account::balance);
    if (const int daysLeft = daysLeftToTell(daysInTheRed)) {
        postMessage(connection, {.title = "msgTDiasNegativo",
                                 .body = "msgCDiasNegativo",
                                 .sender = "txtDirectiva",
                                 .day = day,
                                 .season = season,
                                 .values = {QString::number(daysLeft)}});
    }
}

void FinanceLedger::ActualizarFinanzas(const QString& db) {
    inTransaction(db, [&](Connection& connection) { beginBookDay(connection, nextDay); });
}

void FinanceLedger::ActulizarTiempoEnNegativo(const QString& db) {
    inTransaction(db, [&](Connection& connection) { countDaysInTheRed(connection, nextDay, currentSeason); });
}

bool FinanceLedger::AddTokens(const QString& db, int tokens) {
    return attempt(
        [&] {
            Connection connection(db);
            // A negative number is a payment. It has no money part and skips the debt check, so a
            // single statement does it and no transaction is needed.
            if (tokens < 0) return takePrice(connection, {.tokens = -tokens, .isNeeded = true});
            addTokens(connection, tokens);
        },
        "Error tokens ");
}

// Year, month and day, or three zeros if there is no such row.
std::array<int, 3> FinanceLedger::GetCurrentDailyPrize(const QString& db) {
    std::array<int, 3> date{};
    attempt([&] {
        Connection connection(db);
        Statement row = connection.query("SELECT Year, Month, Day FROM DailyPrize WHERE Code = 1");
        while (row.next()) row.into(date[0], date[1], date[2]);
    });
    return date;
}
