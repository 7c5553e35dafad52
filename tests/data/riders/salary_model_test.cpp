/*
 * Checks that a team's wages are worked out from the contracts and stored in Finanzas, and that
 * salary questions are logged.
 */
#include "salary_model.h"

#include "log.h"
#include "small_world.h"

#include <gtest/gtest.h>

TEST(SalaryModel, TellsTheDaysWagesOfATeam) {
    SmallWorld world;
    world.addRider({.team = 4, .salary = 7000});
    world.addRider({.team = 4, .salary = 372});
    world.addRider({.team = 5, .salary = 9999});
    InWorld<SalaryModel> salaries(world);
    const auto wages = [&] { return world.value("SELECT Dia FROM Finanzas WHERE Indice = 7"); };
    EXPECT_TRUE(salaries.RefreshRiderSalaries(4));
    EXPECT_EQ(wages(), 100);
    // No rider is in team 6, so the row must be overwritten with 0 and not keep the 100 of team 4.
    EXPECT_TRUE(salaries.RefreshRiderSalaries(6));
    EXPECT_EQ(wages(), 0);

    world.run("DROP TABLE RiderContract");
    const LogCapture log;
    EXPECT_THROW(salaries.RefreshRiderSalaries(4), Failure);
}

TEST(SalaryModel, LogsWhatItIsAsked) {
    const LogCapture log;
    SalaryModel salaries;
    EXPECT_EQ(salaries.ReturnSalary(77.6F, 2), 420000);
    EXPECT_THROW(salaries.ReturnSalary(80, 10), Failure);
    // The second question threw and is logged all the same, so the log line is written before the
    // speciality is checked.
    EXPECT_EQ(log.lines(), (QStringList{"77.6  2", "80  10"}));
}
