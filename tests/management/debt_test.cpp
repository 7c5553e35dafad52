/*
 * Spends money and tokens on clubs that are short of both, and checks when the player is asked,
 * when he is refused and what he is told. Most tests here go through a table of cases and call
 * setBalance for each, which stores the amounts and makes the desk read them again. The purchases
 * are methods that run the real screens from opening to final press, so a test can call them
 * repeatedly through a member pointer. What leads into debt waits in the DebtQuestion of the desk
 * until accept is called.
 */
#include "hire_staff_screen.h"
#include "hiring_screen.h"
#include "merch_screen.h"
#include "other_rider_screen.h"
#include "rider_card_screen.h"
#include "sponsor_offers_screen.h"
#include "staff_screen.h"
#include "training/club_case.h"

namespace {

class DebtTest : public ClubCase {
public:
    // Account 16 is the balance and 17 the tokens. Without the reload at the end the desk would go
    // on with the amounts it read before.
    void setBalance(int money, int tokens = 500) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 16;"
                    "UPDATE Finanzas SET Temporada = %2 WHERE Indice = 17")
                .arg(money)
                .arg(tokens));
        career->LoadFinancesHome(true);
    }

    void makeShirts() {
        auto& shop = career->screen<MerchScreen>();
        shop.OpenMerch();
        shop.OpenMerchProduction(0);
        shop.ProduceMerch();
    }
    void hireCoach() {
        auto& hiring = career->screen<HireStaffScreen>();
        hiring.OpenHireStaff(1);
        hiring.NormalHire(hiring.property("candidates").value<QList<StaffMember>>()[0].code);
    }
    // A camp needs a coach, so one is employed first; that also holds when the method runs twice
    // in a row.
    void goToCamp() {
        employCoach(20);
        planCamp().StartTrainingCamp();
    }
    void renewCoach() {
        employCoach(20);
        auto& staff = career->screen<StaffScreen>();
        staff.OpenStaffPanel();
        staff.OpenRenewStaff(staff.trainers()[0].code, 1);
        staff.RenewStaffToken();
    }
    void releaseRider() {
        auto& card = career->screen<RiderCardScreen>();
        card.OpenRider(career->squadList[0].RiderCode);
        card.OpenFireRider();
        card.FireNow();
    }
    /// A rider who likes any offer; his team wants to be paid.
    void buyRider() {
        // The 2 written to Scouted is the same as the one handed to the page below. The fixed
        // values keep the answer independent of the generated rider.
        const int star = value("SELECT min(RiderCode) FROM Rider WHERE TeamCode = 3").toInt();
        run(QString("UPDATE Rider SET Age = 24, Average = 72, Spec = 1, Satisfaction = 80, Scouted = 2, "
                    "Status = 0"
                    " WHERE RiderCode = %1;"
                    "UPDATE RiderContract SET Role = 1, Seasons = 2, Salary = 720000, Status = 0 WHERE "
                    "RiderCode = %1")
                .arg(star));
        career->screen<OtherRiderScreen>().OpenOtherRider(star, 2);
        career->screen<HiringScreen>().OpenHireRider();
        career->screen<HiringScreen>().MakeOffer();
    }
};

// The pointer is called on the running fixture, as in (this->*make)(), so the same row works for
// every test of the class.
struct Purchase {
    const char* what;
    void (DebtTest::*make)();
};
constexpr Purchase askedAbout[] = {
    {"fan shop", &DebtTest::makeShirts},
    {"coach", &DebtTest::hireCoach},
    {"transfer", &DebtTest::buyRider},
    {"camp", &DebtTest::goToCamp},
};

TEST_F(DebtTest, WhateverLeadsIntoItAsksFirst) {
    DebtQuestion& question = *career->debtQuestion();
    for (const auto& [what, spend] : askedAbout) {
        SCOPED_TRACE(what);
        // 100 pays for none of these, while the default of 500 tokens could pay the debt back, so
        // the player is asked and not refused.
        setBalance(100);
        (this->*spend)();
        EXPECT_TRUE(question.panel()->isOpen());
        question.panel()->close();
        question.accept();  // the second tap, on its way out
        EXPECT_EQ(balance(), 100);

        (this->*spend)();
        question.accept();
        question.accept();
        EXPECT_LT(balance(), 0);
        // The question announced the balance after one purchase. Had the second accept bought
        // again, the real balance would be lower than the announced one.
        EXPECT_EQ(question.property("balance").toString(), career->salaries.ParseMoney(balance()));
        EXPECT_FALSE(question.panel()->isOpen());
    }
}

/// 49 tokens buy 400,000.
TEST_F(DebtTest, NobodySpendsWhatAllTokensCouldNotPayBack) {
    DebtQuestion& question = *career->debtQuestion();
    QList<Purchase> purchases(std::begin(askedAbout), std::end(askedAbout));
    purchases << Purchase{"renewal", &DebtTest::renewCoach} << Purchase{"release", &DebtTest::releaseRider};
    for (const auto& [what, spend] : purchases) {
        SCOPED_TRACE(what);
        // The debt is already as large as what the 49 tokens are worth, so any further cost goes
        // beyond it.
        setBalance(-400'000, 49);
        (this->*spend)();
        // Accepting must not get round the refusal, whether or not a question is open.
        question.accept();
        EXPECT_EQ(balance(), -400'000);
        EXPECT_EQ(tokens(), 49);
    }
}

TEST_F(DebtTest, WhatIsMissingIsTold) {
    // What is missing is the cost less the balance and the money the tokens would bring. With 0
    // and 169 tokens, 2,200,000 is just covered, so 2,250,000 lacks 50 k. Nine tokens bring
    // nothing, so -100,000 and a cost of 20,000 lack 120 k. A cost of 0 lacks nothing even in
    // debt, and the last case checks that huge numbers don't overflow.
    const struct {
        int balance, tokens, cost;
        const char* missing;
    } cases[] = {
        {100'000, 0, 100'000, ""}, {100'000, 0, 150'000, "50 k"},         {100'000, 10, 200'000, ""},
        {0, 169, 2'200'000, ""},   {0, 169, 2'250'000, "50 k"},           {-100'000, 9, 20'000, "120 k"},
        {-100'000, 9, 0, ""},      {0, 2'000'000'000, 2'000'000'000, ""},
    };
    for (const auto& [money, tokens, cost, missing] : cases) {
        setBalance(money, tokens);
        EXPECT_EQ(career->missingFor(cost), missing) << cost << " of " << money << " and " << tokens;
    }
}

/// In the red they are the way out.
TEST_F(DebtTest, TokensThatTheDebtsNeedStay) {
    // Ten tokens cover a debt of 100,000 and nine don't. With 11 one can go, with 10 it can't, and
    // with 9 it can again, because those couldn't pay the debt anyway.
    const struct {
        int balance, tokens, price;
        bool isSpared;
    } cases[] = {{-100'000, 11, 1, true},
                 {-100'000, 10, 1, false},
                 {0, 10, 1, true},
                 {-100'000, 9, 1, true},
                 {0, 0, 1, false}};
    for (const auto& [money, tokens, price, isSpared] : cases) {
        setBalance(money, tokens);
        bool isSpent = false;
        career->spend({.tokens = price}, [&](Connection&) { isSpent = true; });
        EXPECT_EQ(isSpent, isSpared) << money << " and " << tokens;
        // Someone without any token simply can't pay, so no question opens for him.
        EXPECT_EQ(career->debtQuestion()->panel()->isOpen(), !isSpared && tokens > 0);
        career->debtQuestion()->accept();
    }
}

/// Who signs a sponsor pays a token and gets money, which may be worth more than the token.
TEST_F(DebtTest, ASponsorWhoPaysTheDebtCanBeSigned) {
    // Signing costs one of the ten tokens, and the nine that remain can't cover 100,000, so only a
    // sponsor who brings enough is accepted. The refused case comes first because a signed sponsor
    // would still be counted in the next one.
    const struct {
        int signing, debt;
        bool isSigned;
    } cases[] = {{1, 100'000, false}, {100, 100'000, true}};
    for (const auto& [signing, debt, isSigned] : cases) {
        run(QString("UPDATE Sponsors SET AportacionInicial = %1, TiempoContrato = 30").arg(signing));
        setBalance(-debt, 10);
        auto& offers = career->screen<SponsorOffersScreen>();
        offers.OpenContractSponsor(4);
        offers.ContractSponsorToken(offers.offers()[0].code);
        EXPECT_EQ(career->sqLite->SponsorCount(career->db()), isSigned);
        EXPECT_EQ(tokens(), isSigned ? 9 : 10);
        career->debtQuestion()->panel()->close();
    }
}

TEST_F(DebtTest, HomeTellsWhenTheMoneyRunsOut) {
    // With all daily amounts at 0, account 7 alone decides what a day costs.
    run("UPDATE Finanzas SET Dia = 0");
    // The days are the balance divided by the daily loss, rounded down: 9,999 at 1,000 a day lasts
    // 9. The answer is -1 when there is nothing to tell: from ten days on, when already in debt,
    // and when no day loses money.
    const struct {
        int balance, today, days;
    } cases[] = {{9'999, -1'000, 9}, {10'000, -1'000, -1}, {999, -1'000, 0},
                 {-1, -1'000, -1},   {5, 1'000, -1},       {5, 0, -1}};
    for (const auto& [money, today, days] : cases) {
        run(QString("UPDATE Finanzas SET Dia = %1 WHERE Indice = 7").arg(today));
        setBalance(money);
        EXPECT_EQ(career->daysOfMoney(), days) << money << " and " << today << " a day";
    }
    // Five sales at 100 bring 500, which leaves a loss of 500 a day, so 999 lasts one day and not
    // zero as in the table above.
    run("UPDATE Finanzas SET Dia = -1000 WHERE Indice = 7;"
        "UPDATE Merchandising SET Ventas1 = 5, Precio = 100 WHERE CodigoProducto = 1");
    setBalance(999);
    EXPECT_EQ(career->daysOfMoney(), 1) << "the shop earns half of what a day costs";
}

}  // namespace
