#pragma once

#include <array>

constexpr int wageDays = 73;  ///< of a season, for what riders earn in a day

/// What riders earn: a matrix of specialities (1 to 9) and bands of ratings.
class SalaryRules {
public:
    struct AverageSalary {
        std::array<int, 11> average{};  ///< for a season, at the lowest rating of each band
    };

    SalaryRules() { PopulateSalaryMatrix(); }

    void PopulateSalaryMatrix();
    /// Throws for a speciality outside 1 to 9.
    int ReturnSalary(float average, int special) const;

    static constexpr std::array baseValues = {1500000, 3000000, 2000000, 1800000, 2000000,
                                              2500000, 2500000, 1200000, 1200000};
    static constexpr std::array multipliers = {0.01F, 0.02F, 0.03F, 0.04F, 0.05F, 0.1F,
                                               0.2F,  0.5F,  1.0F,  1.4F,  1.8F};
    static constexpr std::array ranges = {50, 55, 60, 65, 70, 75, 80, 85, 90, 95, 100};
    /// Bonuses for the role of a helper (1) and for all others.
    static constexpr std::array gregoryBonus = {20000, 20000, 20000, 20000, 5000, 5000, 5000, 5000, 5000};
    static constexpr std::array specBonus = {10000, 500000, 30000, 15000, 10000, 15000, 15000, 10000, 10000};

    std::array<AverageSalary, 9> spec;
};
