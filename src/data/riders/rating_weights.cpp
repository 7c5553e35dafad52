/*
 * Rates a rider by a weighted mean of his skills, either in C++ from a loaded record or as SQL
 * text for the database to work out. Both forms draw on one table of weights, so a changed weight
 * reaches both. The columns of that table have to follow the order of `skills`.
 */
#include "rating_weights.h"

#include "failure.h"
#include "skills.h"

#include <QStringList>

namespace {

// clang-format off
constexpr std::array<std::array<double, skills.size()>, 9> weights = {{
    // End   Rec   Med   Flat  TT    High  Cob   Desc  Spr   Expl
    {0.15, 0.05, 0.05, 0.15, 0.30, 0.05, 0.05, 0.05, 0.05, 0.10},  // 1 time trial
    {0.15, 0.10, 0.10, 0.10, 0.15, 0.15, 0.05, 0.10, 0.05, 0.05},  // 2 three-week tours
    {0.10, 0.10, 0.15, 0.10, 0.15, 0.10, 0.05, 0.10, 0.05, 0.10},  // 3 one-week races
    {0.10, 0.05, 0.20, 0.05, 0.05, 0.25, 0.05, 0.10, 0.05, 0.10},  // 4 climber
    {0.05, 0.05, 0.05, 0.10, 0.10, 0.05, 0.05, 0.05, 0.30, 0.20},  // 5 sprinter
    {0.15, 0.05, 0.10, 0.10, 0.05, 0.05, 0.20, 0.05, 0.10, 0.15},  // 6 cobbles
    {0.10, 0.05, 0.15, 0.10, 0.05, 0.10, 0.05, 0.10, 0.10, 0.20},  // 7 classics
    {0.10, 0.05, 0.15, 0.15, 0.05, 0.15, 0.05, 0.15, 0.05, 0.10},  // 8 attacker
    {0.10, 0.05, 0.10, 0.30, 0.10, 0.05, 0.05, 0.10, 0.05, 0.10},  // 9 rouleur
}};
// clang-format on

const auto& weightsOf(int speciality) {
    // Speciality 5 is row 4. A rider with speciality 0 can't be rated and throws.
    if (speciality < 1 || speciality > 9) throw Failure(QString("No speciality %1").arg(speciality));
    return weights[speciality - 1];
}

// `field` picks value or potential within a Skill, and that in turn points to the number in
// `stats`. The shares of a row add up to 1, so ten skills of 70 rate about 70.
double weightedSum(const StatItem& stats, int speciality, float StatItem::*Skill::*field) {
    const auto& shares = weightsOf(speciality);
    double sum = 0;
    for (size_t i = 0; i < skills.size(); ++i)
        sum += static_cast<double>(stats.*(skills[i].*field)) * shares[i];
    return sum;
}

QString weightedColumns(int speciality, const QString& ending) {
    const auto& shares = weightsOf(speciality);
    QStringList terms;
    for (size_t i = 0; i < skills.size(); ++i) {
        // With the ending "Pot" the term reads the potential's column instead.
        terms.append(QString("%1%2 * %3").arg(skills[i].column, ending).arg(shares[i]));
    }
    return '(' + terms.join(" + ") + ')';
}

}  // namespace

double ratingOf(const StatItem& stats, int speciality) {
    return weightedSum(stats, speciality, &Skill::value);
}

double potentialRatingOf(const StatItem& stats, int speciality) {
    return weightedSum(stats, speciality, &Skill::potential);
}

QString ratingSql(int speciality) {
    static const auto texts = [] {  // a race day rates hundreds of riders
        std::array<QString, weights.size()> all;
        for (int each = 0; each < std::ssize(all); ++each) all[each] = weightedColumns(each + 1, {});
        return all;
    }();
    // The distance from the table's start is the row, 4 for speciality 5. A number out of range
    // has thrown in weightsOf before it could become an index.
    return texts[&weightsOf(speciality) - weights.data()];
}

QString potentialRatingSql(int speciality) { return weightedColumns(speciality, "Pot"); }
