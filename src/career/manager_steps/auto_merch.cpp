#include "auto_merch.h"

#include "finance_ledger.h"
#include "merch_need.h"
#include "merchandise_sales.h"

bool AutoMerch(Connection& connection, int today) {
    const int money = balanceOf(connection, Account::balance);
    const auto need = merchNeed(merchandiseOnSale(connection), today, money);
    if (!need) return false;
    startProduction(connection, need->product, need->quantity, need->cost, today);
    return true;
}
