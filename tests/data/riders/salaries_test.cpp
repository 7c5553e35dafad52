/*
 * Checks how sums of money are written and read back, and the tables for staff pay, bonuses and
 * satisfaction. One constant object serves all the tests, since none of these calls needs any
 * state. Numbers outside a table either give 0, as for staff, or throw a Failure, as for roles.
 */
#include "salaries.h"

#include "failure.h"
#include "log.h"

#include <gtest/gtest.h>

namespace {

const Salaries salaries;

}

TEST(Salaries, WriteMoneyShort) {
    struct Case {
        int money;
        QString whole;
        QString decimal;
    };
    // The short form cuts towards zero, so -1500 is −1 k, while the decimal form shows −1.5 k.
    // From a million on they have two decimals and one. The sign is a real minus, not a hyphen.
    for (const auto& [money, whole, decimal] : {Case{999, "999", "999"},
                                                {-999, "−999", "−999"},
                                                {1000, "1 k", "1.0 k"},
                                                {-1500, "−1 k", "−1.5 k"},
                                                {45300, "45 k", "45.3 k"},
                                                {2500000, "2.50 M", "2.5 M"},
                                                {-1234567, "−1.23 M", "−1.2 M"}}) {
        EXPECT_EQ(salaries.ParseMoney(money), whole);
        EXPECT_EQ(salaries.ParseMoneyDecimal(money), decimal);
    }
}

TEST(Salaries, GroupDigitsAndReadThemBack) {
    // The sign gets lost in grouping: -45000 becomes 45,000 and is read back as 45000.
    for (const auto& [money, text] :
         {std::pair{0, "0"}, {999, "999"}, {1234567, "1,234,567"}, {123456, "123,456"}, {-45000, "45,000"}}) {
        EXPECT_EQ(salaries.FormatMoney(money), text);
        EXPECT_EQ(salaries.UnformatMoney(text), std::abs(money));
    }
    // The lowest int, written as a difference because 2147483648 is no int. Its amount does not
    // fit an int either, so it is not read back here.
    EXPECT_EQ(salaries.FormatMoney(-2147483647 - 1), "2,147,483,648");
    EXPECT_EQ(salaries.UnformatMoney(""), 0);
    EXPECT_EQ(salaries.UnformatMoney("1234567"), 1234567);  // as people type it
    // The last text has proper groups but is too large for an int.
    for (const char* text : {"-5", "1.5", "12 k", "9,999,999,999"}) {
        EXPECT_THROW(salaries.UnformatMoney(text), Failure) << text;
    }
}

TEST(Salaries, StaffEarnMoreWithEachPointAboveFifty) {
    struct Case {
        float rating;
        int type;
        int salary;
    };
    for (const auto& [rating, type, salary] : {Case{30, 0, 25000}, Case{70, 4, 130000}, Case{51, 5, 25700},
                                               Case{100, 1, 60000}, Case{70, 6, 0}, Case{70, -1, 0}}) {
        EXPECT_EQ(salaries.ReturnSalaryStaff(rating, type), salary) << rating << ' ' << type;
    }
}

TEST(Salaries, RolesChangeBonusAndSalary) {
    const LogCapture log;
    EXPECT_EQ(salaries.ReturnBonus(1, 2), 20000);
    EXPECT_EQ(salaries.ReturnBonus(6, 2), 500000);
    EXPECT_EQ(salaries.ReturnSatisfaction(2, 7), 1.15F);
    EXPECT_EQ(salaries.ReturnSatisfaction(6, 9), 1.25F);
    // Roles 0 and 7 throw, while 6 with the same second argument has just worked.
    EXPECT_THROW(salaries.ReturnSatisfaction(0, 9), Failure);
    EXPECT_THROW(salaries.ReturnSatisfaction(7, 9), Failure);
    EXPECT_THROW(salaries.ReturnBonus(1, 10), Failure);
}
