#pragma once

#include "club_records.h"
#include "database.h"

/// The accounts of the club's book, by their code. Income is positive, expense negative.
enum class Account {
    sponsors = 1,
    racePrizes,
    startMoney,
    merchandiseSales,
    milestonePrizes,
    boughtMoney,
    riderWages,
    youthWages,
    staff,
    fleetAndMaterial,
    raceStays,
    trainingCamps,
    merchandiseProduction,
    transferClauses,
    dismissals,
    balance,  ///< every booking goes here too
    tokens,
};

/// What the player pays for a deal.
struct Price {
    int money = 0;                       ///< below 0 if the deal brings some
    Account account = Account::balance;  ///< that the money is booked on
    int tokens = 0;
    bool isTold = false;    ///< the page says already what comes of debts
    bool isNeeded = false;  ///< whatever comes of it: without the deal nobody can race
};

/// Adds to the week's and the season's total of the account, and to the balance.
void bookMoney(Connection& connection, Account account, int money);
/// Sets what the account shows for the day; the balance doesn't change.
void setDayFigure(Connection& connection, Account account, int money);
void addToDayFigure(Connection& connection, Account account, int money);
/// Books a cost of each day, and adds it to what the account shows for the day.
void payForToday(Connection& connection, Account account, int cost);
void addTokens(Connection& connection, int tokens);  ///< that the player gets
/// Takes what the player pays, in the transaction of the deal. Throws if the club has too few tokens, or if
/// it couldn't pay back its debts on the same day. For `Desk::spend` only, which asks the player first.
void takePrice(Connection& connection, const Price& price);
/// How much of a debt so many tokens couldn't pay back.
qint64 unpaidDebt(qint64 balance, int tokens);
/// A debt that was paid back ends the count of days in the red, also if the night makes another one.
void forgetPaidDebt(Connection& connection);
/// Clears the day's figures of all accounts; on every seventh day of the season a new week begins, too.
void beginBookDay(Connection& connection, int day = 0);
/// Counts the days in the red and warns the player, each night with the date of the next day.
void countDaysInTheRed(Connection& connection, int day, int season);
int balanceOf(Connection& connection, Account account);  ///< the season's total

/// The accounts whose figure of the day tells what the next night brings, or takes.
inline constexpr std::array dailyAccounts = {Account::sponsors, Account::riderWages, Account::youthWages,
                                             Account::staff, Account::fleetAndMaterial};
int nextNight(Connection& connection);  ///< all of them together

class FinanceLedger : public virtual Database {
public:
    /// `day` sets the day's figure, `year` books. False if it could not be stored.
    bool ModifyFinances(const QString& db, int money, int account, bool day, bool year);
    QList<FinanzasItem> GetFinancesData(const QString& db);  ///< account n at place n − 1; throws
    void ActualizarFinanzas(const QString& db);              ///< clears the day's figures; throws
    /// Counts the days in the red and warns the player. Throws.
    void ActulizarTiempoEnNegativo(const QString& db);
    bool AddTokens(const QString& db, int tokens);
    std::array<int, 3> GetCurrentDailyPrize(const QString& db);  ///< year, month and day
};
