#pragma once

#include "database.h"
#include "salary_rules.h"

class SalaryModel : public virtual Database, public SalaryRules {
public:
    /// As the rules have it; writes what was asked to the log.
    int ReturnSalary(float average, int special);
    /// The team's daily wages become the day's figure of the riders' account. Throws.
    bool RefreshRiderSalaries(int team);
};
