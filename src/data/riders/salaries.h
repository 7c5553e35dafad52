#pragma once

#include "salary_rules.h"

#include <QString>

/// What riders and staff ask for, and how money is written.
class Salaries : public SalaryRules {
public:
    struct RoleSatisfaction {
        std::array<float, 6> roleMultiplier;
    };
    /// How much more or less a rider asks for than his salary by the rules: by speciality and role.
    static const std::array<RoleSatisfaction, 9> specSatisfaction;

    int ReturnBonus(int role, int special) const;
    /// How much more or less a rider of this speciality asks for in this role (1 to 6).
    float ReturnSatisfaction(int role, int special) const;
    /// `type` 0 trainer, 1 mechanic, 2 physio, 3 scout, 4 doctor, 5 psychologist.
    int ReturnSalaryStaff(float average, int type) const;

    // As the player's language writes numbers
    QString ParseMoney(int money) const;         ///< "2.50 M", "45 k", "999"
    QString ParseMoneyDecimal(int money) const;  ///< "2.5 M", "45.3 k", "999"
    QString FormatMoney(int money) const;        ///< "1,234,567", without a sign
    int UnformatMoney(const QString& text) const;
};
