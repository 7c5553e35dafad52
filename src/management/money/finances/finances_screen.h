#pragma once

#include "finance_ledger.h"
#include "manager_screen.h"

/// What an account of the club's books has moved.
struct AccountFigure {
    Q_GADGET
    QML_VALUE_TYPE(accountFigure)
    Q_PROPERTY(QString today MEMBER today)
    Q_PROPERTY(QString week MEMBER week)
    Q_PROPERTY(QString season MEMBER season)
    Q_PROPERTY(double share MEMBER share)
public:
    QString today;
    QString week;
    QString season;
    double share = 0;  ///< of its side's total in the season, from 0 to 1
};

/// One side of the books: what comes in, or what goes out.
struct BooksSide {
    Q_GADGET
    QML_VALUE_TYPE(booksSide)
    Q_PROPERTY(QString today MEMBER today)
    Q_PROPERTY(QString week MEMBER week)
    Q_PROPERTY(QString season MEMBER season)
    Q_PROPERTY(double size MEMBER size)
public:
    QString today;
    QString week;
    QString season;
    double size = 0;  ///< of the season's total, against the larger side, from 0 to 1
};

/// The club's books: what comes in and what eats the money, today and in the whole season.
class FinancesScreen : public ManagerScreen {
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("the controller of its page")
    Q_PROPERTY(QList<AccountFigure> income READ income NOTIFY filled)
    Q_PROPERTY(QList<AccountFigure> expenses READ expenses NOTIFY filled)
    Q_PROPERTY(BooksSide incomeTotal READ incomeTotal NOTIFY filled)
    Q_PROPERTY(BooksSide expensesTotal READ expensesTotal NOTIFY filled)
    Q_PROPERTY(bool showsWeek READ showsWeek CONSTANT)
public:
    void wake() override { connect(manager, &Desk::financesChanged, this, &FinancesScreen::filled); }

    Q_INVOKABLE void OpenFinances();
    void FillFinances() { manager->LoadFinancesHome(true); }

    QList<AccountFigure> income() const;
    QList<AccountFigure> expenses() const;
    BooksSide incomeTotal() const;
    BooksSide expensesTotal() const;
    virtual bool showsWeek() const { return false; }

signals:
    void filled();

private:
    /// Numbers of the accounts of one side, from the first to the last.
    struct Accounts {
        Account first;
        Account last;
    };
    static constexpr Accounts incomes = {Account::sponsors, Account::boughtMoney};
    static constexpr Accounts costs = {Account::riderWages, Account::dismissals};

    QList<FinanzasItem> accounts(const Accounts& side) const;
    QList<AccountFigure> figures(const Accounts& side) const;
    BooksSide total(const Accounts& side) const;
};
