/*
 * Fills a table of season salaries by speciality and rating band at construction, then answers a
 * request by climbing in even steps from one band to the next.
 */
#include "salary_rules.h"

#include "failure.h"

#include <cmath>

void SalaryRules::PopulateSalaryMatrix() {
    for (size_t speciality = 0; speciality < spec.size(); ++speciality) {
        const auto base = static_cast<float>(baseValues[speciality]);
        for (size_t band = 0; band < multipliers.size(); ++band) {
            spec[speciality].average[band] = static_cast<int>(std::floor(multipliers[band] * base));
        }
    }
}

int SalaryRules::ReturnSalary(float average, int special) const {
    if (special < 1 || special > 9) throw Failure(QString("No speciality %1").arg(special));
    const auto& salaries = spec[special - 1].average;
    const int rating = static_cast<int>(std::floor(average));
    if (rating < ranges.front()) return salaries.front();
    if (rating >= ranges.back()) return salaries.back();
    const int band = (rating - ranges.front()) / 5;
    // Speciality 1 at 77: band 5 holds 150000 and band 6 300000, so a step is 30000 and the salary
    // 210000. The checks above keep band + 1 inside the table.
    const int step = (salaries[band + 1] - salaries[band]) / 5;
    return salaries[band] + step * (rating - ranges[band]);
}
