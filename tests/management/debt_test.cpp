#include "hire_staff_screen.h"
#include "hiring_screen.h"
#include "merch_screen.h"
#include "other_rider_screen.h"
#include "training/club_case.h"

namespace {

class DebtTest : public ClubCase {
public:
    void setBalance(int money) {
        run(QString("UPDATE Finanzas SET Temporada = %1 WHERE Indice = 16").arg(money));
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
    void goToCamp() {
        employCoach(20);
        planCamp().StartTrainingCamp();
    }
    /// A rider who likes any offer; his team wants to be paid.
    void buyRider() {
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

TEST_F(DebtTest, WhateverLeadsIntoItAsksFirst) {
    const struct {
        const char* what;
        void (DebtTest::*spend)();
    } cases[] = {
        {"fan shop", &DebtTest::makeShirts},
        {"coach", &DebtTest::hireCoach},
        {"transfer", &DebtTest::buyRider},
        {"camp", &DebtTest::goToCamp},
    };
    DebtQuestion& question = *career->debtQuestion();
    for (const auto& [what, spend] : cases) {
        SCOPED_TRACE(what);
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
        EXPECT_EQ(question.property("balance").toString(), career->salaries.ParseMoney(balance()));
        EXPECT_FALSE(question.panel()->isOpen());
    }
}

TEST_F(DebtTest, HomeTellsWhenTheMoneyRunsOut) {
    run("UPDATE Finanzas SET Dia = 0");
    const struct {
        int balance, today, days;
    } cases[] = {{9'999, -1'000, 9}, {10'000, -1'000, -1}, {999, -1'000, 0},
                 {-1, -1'000, -1},   {5, 1'000, -1},       {5, 0, -1}};
    for (const auto& [money, today, days] : cases) {
        run(QString("UPDATE Finanzas SET Dia = %1 WHERE Indice = 7").arg(today));
        setBalance(money);
        EXPECT_EQ(career->daysOfMoney(), days) << money << " and " << today << " a day";
    }
    run("UPDATE Finanzas SET Dia = -1000 WHERE Indice = 7;"
        "UPDATE Merchandising SET Ventas1 = 5, Precio = 100 WHERE CodigoProducto = 1");
    setBalance(999);
    EXPECT_EQ(career->daysOfMoney(), 1) << "the shop earns half of what a day costs";
}

}  // namespace
