/*
 * Starts production of one needed product, if the balance allows it after the costs already in
 * sight.
 */
#include "auto_merch.h"

#include "entry_decisions.h"
#include "finance_ledger.h"
#include "merch_need.h"
#include "merchandise_sales.h"

bool AutoMerch(Connection& connection, int today) {
    // A coming night of -300 and stays of 200 reserve 500; a night that earns money reserves
    // nothing.
    const int due = std::max(0, -nextNight(connection)) + mostForStays(connection, today + 1);
    const int money = balanceOf(connection, Account::balance) - due;
    const auto need = merchNeed(merchandiseOnSale(connection), today, lastSaleDay(connection), money);
    if (!need) return false;
    startProduction(connection, need->product, need->quantity, today);
    bookMoney(connection, Account::merchandiseProduction, -need->cost);
    return true;
}
