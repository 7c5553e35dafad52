/*
 * Drives a desk at random through Qt's meta-object system, so operations are found by name and
 * none has to be listed to be pressed. A door opens a page, then each press picks one of the
 * operations of the screen in play and fills its parameters from a table of choices, from a query
 * or from the rows the screen shows. What was done is recorded, so that a failed check can name
 * the steps before it. The check of the books compares the desk with the database and is meant to
 * follow each press.
 */
#pragma once

#include "club_costs.h"
#include "desk.h"
#include "finance_ledger.h"
#include "manager_screen.h"
#include "preferences.h"
#include "random.h"
#include "rewarded_video.h"
#include "sponsor_contracts.h"
#include "sql_connection.h"

#include <QAbstractListModel>
#include <QMetaMethod>

#include <gtest/gtest.h>

/// Somebody who presses whatever the page in play offers.
class RestlessPlayer {
public:
    /// What an operation's numbers may be: one from the first to the last, or a row that the query finds.
    struct Choice {
        const char* operation;
        int first;
        int last;
        // If set, first and last are ignored; the columns of the row found become the parameters
        // in their order.
        const char* query = nullptr;
    };
    // Only a view of the table is kept, so the table has to outlive the player.
    explicit RestlessPlayer(std::span<const Choice> choices) : choices_(choices) {}

    void open(Desk& desk, const char* door) {
        pressed_.append(door);
        QMetaObject::invokeMethod(desk.screenWith(door), door);
    }
    void press(Desk& desk) {
        QObject& screen = *desk.screenInPlay();
        const QMetaObject& meta = *screen.metaObject();
        const int inherited = ManagerScreen::staticMetaObject.methodCount();
        // Methods are numbered from the base class up, so skipping the inherited ones leaves those
        // of the page. With 9 inherited of 15, the draw gives 9 to 14.
        const QMetaMethod operation = meta.method(inherited + below(meta.methodCount() - inherited));
        // Signals and slots are numbered among the methods too; drawing one makes this press do
        // nothing.
        if (operation.methodType() != QMetaMethod::Method) return;
        pressed_.append(QString(meta.className()) + "::" + operation.name());
        const int wanted = operation.parameterCount();
        const QList<int> numbers = wanted > 0 ? numbersFor(desk, screen, operation) : QList<int>();
        // Too few numbers mean that nothing suitable exists at the moment, so the operation is
        // recorded but not called.
        if (numbers.size() < wanted) return;
        if (wanted == 0) operation.invoke(&screen);
        if (wanted == 1) operation.invoke(&screen, Q_ARG(int, numbers[0]));
        if (wanted == 2) operation.invoke(&screen, Q_ARG(int, numbers[0]), Q_ARG(int, numbers[1]));
        while (desk.video->panel()->isVisible()) desk.engine().advance(1);
        desk.engine().preferences().remove(RewardedVideo::nextVideo);  // he has all day
    }
    /// What the desk shows is what is stored, and the accounts explain the balance, but for `notInAccounts`.
    static void expectBooksToHold(Desk& desk, int notInAccounts) {
        // A failed ASSERT leaves only this function; the caller has to check for fatal failures
        // itself to stop there.
        Connection db(desk.db());
        ASSERT_EQ(desk.balance(), balanceOf(db, Account::balance));
        ASSERT_EQ(desk.currentTokens, balanceOf(db, Account::tokens));
        ASSERT_GE(desk.currentTokens, 0);
        ASSERT_EQ(desk.squadList.size(),
                  db.value("SELECT count(*) FROM Rider WHERE TeamCode = ?", desk.UserData.TeamCode).toInt());
        ASSERT_EQ(paidToday(db, Account::riderWages), RecalculateSquadSalary(db));
        ASSERT_EQ(paidToday(db, Account::youthWages), RecalculateSubSalary(db));
        ASSERT_EQ(-paidToday(db, Account::sponsors), dailySponsorMoney(db));
        // The rows below 16 are the accounts. With a balance of 800 and accounts adding up to
        // -200, the 1000 left over must be the amount known from the start.
        ASSERT_EQ(desk.balance() - db.value("SELECT sum(Temporada) FROM Finanzas WHERE Indice < 16").toInt(),
                  notInAccounts);
        ASSERT_FALSE(desk.failurePanel()->isOpen());
    }
    static int paidToday(Connection& db, Account account) {
        // Expenses are stored as negative amounts: -500 comes back as 500 paid. Income therefore
        // comes back negative, and the check of the sponsors turns the sign again.
        return -db.value("SELECT Dia FROM Finanzas WHERE Indice = ?", account).toInt();
    }
    /// The last steps, for whoever has to repeat them.
    std::string steps() const {
        // Of 11 entries it skips 3; with eight or fewer it takes them all. Doors count as entries
        // too.
        return pressed_.mid(std::max<qsizetype>(0, pressed_.size() - 8)).join(" ").toStdString();
    }

    // Drawn from the common source, so a test that puts a seeded one in its place gets the same
    // presses each time.
    static int below(int count) { return Random::source().below(count); }

private:
    static int rowsOf(const QObject& screen) {
        const QMetaObject& meta = *screen.metaObject();
        for (int i = 0; i < meta.propertyCount(); ++i) {
            // The first property that holds a list model decides, even if the screen has several.
            if (const auto* rows = meta.property(i).read(&screen).value<QAbstractListModel*>()) {
                return rows->rowCount();
            }
        }
        return 0;
    }
    QList<int> numbersFor(const Desk& desk, const QObject& screen, const QMetaMethod& operation) const {
        const auto isMeant = [&](const Choice& each) { return operation.name() == each.operation; };
        const auto choice = std::ranges::find_if(choices_, isMeant);
        if (choice == choices_.end()) {
            // Without an entry in the table, only a parameter called index can be filled, with a
            // row that exists; an empty list gives no number.
            const int rows = operation.parameterNames().value(0) == "index" ? rowsOf(screen) : 0;
            return rows ? QList{below(rows)} : QList<int>();
        }
        // Both ends are included: 1 to 6 is 1 + below(6). It is a single number, so an operation
        // with two parameters needs a query.
        if (!choice->query) return {choice->first + below(choice->last - choice->first + 1)};
        QList<QList<int>> found;
        Connection career(desk.db());
        for (Statement row = career.query(choice->query); row.next();) {
            found.append(QList<int>());
            for (int i = 0; i < row.columns(); ++i) found.last().append(row.integer(i));
        }
        return found.isEmpty() ? QList<int>() : found[below(found.size())];
    }

    std::span<const Choice> choices_;
    QStringList pressed_;
};
