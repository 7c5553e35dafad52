/*
 * Checks the salary that belongs to a rating and a speciality, at the edges of the bands and
 * beyond them.
 */
#include "salary_rules.h"

#include "failure.h"

#include <gtest/gtest.h>

TEST(SalaryRules, RiseEvenlyWithinABandOfRatings) {
    struct Case {
        int speciality;
        float rating;
        int salary;
    };
    const SalaryRules rules;
    // Fractions of a point do not count: 50.9 pays as much as 50. For speciality 1, 54 gives 15000
    // + 4 * 3000 = 27000. Ratings above 100 pay like 100.
    for (const auto& [speciality, rating, salary] :
         {Case{1, -3, 15000}, Case{1, 49.99F, 15000}, Case{1, 50.9F, 15000}, Case{1, 54, 27000},
          Case{1, 55, 30000}, Case{1, 72, 105000}, Case{2, 77.6F, 420000}, Case{2, 99.9F, 5160000},
          Case{2, 100, 5400000}, Case{2, 150, 5400000}, Case{4, 97, 2808000}, Case{5, 54.9F, 36000}}) {
        EXPECT_EQ(rules.ReturnSalary(rating, speciality), salary) << speciality << ' ' << rating;
    }
    EXPECT_THROW(rules.ReturnSalary(70, 0), Failure);
    EXPECT_THROW(rules.ReturnSalary(70, 10), Failure);
}
