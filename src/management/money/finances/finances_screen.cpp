#include "finances_screen.h"

#include "sqlite_control.h"

#include <cmath>
#include <cstdlib>
#include <numeric>

namespace {

int sumOf(const QList<FinanzasItem>& accounts, int FinanzasItem::*figure) {
    return std::accumulate(accounts.begin(), accounts.end(), 0,
                           [&](int sum, const FinanzasItem& account) { return sum + account.*figure; });
}

/// Totals stand over accounts that are written with a decimal: what is left out is rounded, too.
QString totalText(const Salaries& salaries, int money) {
    constexpr int thousand = 1000;
    const int rounded = static_cast<int>(std::lround(money / double{thousand}) * thousand);
    return salaries.ParseMoney(std::abs(money) < thousand ? money : rounded);
}

}  // namespace

void FinancesScreen::OpenFinances() {
    FillFinances();
    manager->ChangeWindow(window());
}

QList<FinanzasItem> FinancesScreen::accounts(const Accounts& side) const {
    const int first = static_cast<int>(side.first) - 1;
    return manager->financesList.mid(first, static_cast<int>(side.last) - first);
}

QList<AccountFigure> FinancesScreen::figures(const Accounts& side) const {
    const QList<FinanzasItem> all = accounts(side);
    const double total = std::abs(sumOf(all, &FinanzasItem::Temporada));
    QList<AccountFigure> figures;
    for (const FinanzasItem& account : all) {
        figures.append({manager->salaries.ParseMoneyDecimal(account.Dia),
                        manager->salaries.ParseMoneyDecimal(account.Semana),
                        manager->salaries.ParseMoneyDecimal(account.Temporada),
                        total > 0 ? std::abs(account.Temporada) / total : 0});
    }
    return figures;
}

BooksSide FinancesScreen::total(const Accounts& side) const {
    const auto seasonOf = [&](const Accounts& which) {
        return sumOf(accounts(which), &FinanzasItem::Temporada);
    };
    const int season = seasonOf(side);
    const double larger = std::max({std::abs(seasonOf(incomes)), std::abs(seasonOf(costs)), 1});
    return {totalText(manager->salaries, sumOf(accounts(side), &FinanzasItem::Dia)),
            totalText(manager->salaries, sumOf(accounts(side), &FinanzasItem::Semana)),
            totalText(manager->salaries, season), std::abs(season) / larger};
}

QList<AccountFigure> FinancesScreen::income() const { return figures(incomes); }
QList<AccountFigure> FinancesScreen::expenses() const { return figures(costs); }
BooksSide FinancesScreen::incomeTotal() const { return total(incomes); }
BooksSide FinancesScreen::expensesTotal() const { return total(costs); }

#include "moc_finances_screen.cpp"
