/*
 * Fills the accounts in Finanzas with known amounts and checks the texts, totals and proportions
 * the finances page makes of them. The accounts 1 to 6 are income, 7 to 15 expenses, and higher
 * numbers belong to neither side. Amounts are read when the page opens, and again when something
 * is booked while it is open.
 */
#include "exchange_screen.h"
#include "finances_screen.h"
#include "money_case.h"

namespace {

using FinancesTest = MoneyCase;

TEST_F(FinancesTest, TotalsAreTheSumsOfTheirSide) {
    // Income for the day is 1000 times 1 + 2 + ... + 6, so 21,000, and ten times that for the
    // season. Expenses for the season are 100,000 plus eight times 2,500, so 120,000. The large
    // amounts above 15 would spoil a total that took them in.
    run("UPDATE Finanzas SET Dia = Indice * 1000, Temporada = Indice * 10000 WHERE Indice < 7;"
        "UPDATE Finanzas SET Dia = -1000, Temporada = iif(Indice = 7, -100000, -2500) WHERE Indice BETWEEN 7 "
        "AND 15;"
        "UPDATE Finanzas SET Dia = 55555, Temporada = 7777777 WHERE Indice > 15");
    auto& books = career->screen<FinancesScreen>();
    books.OpenFinances();
    EXPECT_EQ(books.income().size(), 6);
    EXPECT_EQ(books.incomeTotal().today, "21 k");
    EXPECT_EQ(books.incomeTotal().season, "210 k");
    EXPECT_EQ(books.expenses().size(), 9);
    EXPECT_EQ(books.expensesTotal().today, "−9 k");
    EXPECT_EQ(books.expensesTotal().season, "−120 k");
    EXPECT_EQ(books.expenses()[1].season, "−2.5 k");
    EXPECT_EQ(books.incomeTotal().size, 1);
    // A total's size is measured against the larger of the two totals, while an account's share is
    // measured against its own side.
    EXPECT_NEAR(books.expensesTotal().size, 120.0 / 210, 1e-9);
    EXPECT_NEAR(books.expenses()[0].share, 100.0 / 120, 1e-9);
}

TEST_F(FinancesTest, ATotalIsNoSmallerThanItsOnlyAccount) {
    auto& books = career->screen<FinancesScreen>();
    // 65,970 reads 66.0 k as an account; a total cut off instead of rounded would say 65 k. Below
    // a thousand the amount is written in full.
    for (const auto& [money, account, total] :
         {std::tuple{65'970, "66.0 k", "66 k"}, {65'400, "65.4 k", "65 k"}, {999, "999", "999"}}) {
        run(QString("UPDATE Finanzas SET Dia = 0, Temporada = iif(Indice = 1, %1, 0)").arg(money));
        books.OpenFinances();
        EXPECT_EQ(books.income()[0].season, account);
        EXPECT_EQ(books.incomeTotal().season, total);
    }
}

/// The exchange lies over the page.
TEST_F(FinancesTest, WhatIsBookedMeanwhileIsShown) {
    setTokens(10);
    auto& books = career->screen<FinancesScreen>();
    books.OpenFinances();
    QString shown;
    // The text is taken when the page reports that it was filled, so it stays empty if the
    // purchase doesn't refill the page.
    QObject::connect(&books, &FinancesScreen::filled, [&] { shown = books.incomeTotal().season; });
    career->screen<ExchangeScreen>().BuyMoney(1);
    EXPECT_EQ(shown, "100 k");
}

TEST_F(FinancesTest, ANewSeasonsBooksAreEmpty) {
    run("UPDATE Finanzas SET Dia = 0, Temporada = 0");
    auto& books = career->screen<FinancesScreen>();
    books.OpenFinances();
    // With nothing booked there is no total to divide by, and size and share have to be 0.
    EXPECT_EQ(books.incomeTotal().size, 0);
    EXPECT_EQ(books.income()[0].share, 0);
    EXPECT_EQ(books.expensesTotal().season, "0");
}

}  // namespace
