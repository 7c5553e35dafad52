#include "auto_merch.h"

#include "finance_ledger.h"
#include "merch_need.h"
#include "merchandise_sales.h"

bool AutoMerch(Connection& connection, int today) {
    const auto need = merchNeed(merchandiseOnSale(connection), today);
    if (!need || need->cost > balanceOf(connection, Account::balance)) return false;
    startProduction(connection, need->product, need->quantity, need->cost, today);
    return true;
}
