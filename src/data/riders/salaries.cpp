/*
 * Works out bonuses, satisfaction and staff pay from tables and formulas, and turns amounts of
 * money into text and back. Codes of roles and specialities begin with 1 and go through `entry`,
 * which throws if the table has no such element. `UnformatMoney` reads what `FormatMoney` writes,
 * and so depends on its separator.
 */
#include "salaries.h"

#include "failure.h"
#include "log.h"
#include "written_numbers.h"

#include <limits>

namespace {

constexpr int thousand = 1'000;
constexpr int million = 1'000'000;

/// The element of a table whose codes begin with 1.
template <class Table>
const auto& entry(const Table& table, int code, const char* what) {
    if (code < 1 || code > static_cast<int>(table.size())) {
        throw Failure(QString("No %1 %2").arg(what).arg(code));
    }
    return table[code - 1];
}

}  // namespace

// clang-format off
const std::array<Salaries::RoleSatisfaction, 9> Salaries::specSatisfaction = {{
    // Role
    // 1     2      3      4      5      6
    {{0.75F, 1.25F, 1.1F,  0.5F,  1.0F,  1.0F}},   // 1 time trial
    {{0.7F,  1.0F,  0.85F, 0.5F,  0.75F, 0.75F}},  // 2 three-week tours
    {{0.7F,  1.25F, 1.0F,  0.5F,  0.75F, 0.75F}},  // 3 one-week races
    {{0.85F, 1.25F, 1.1F,  0.5F,  1.0F,  1.0F}},   // 4 climber
    {{0.85F, 0.75F, 0.75F, 1.0F,  1.0F,  0.9F}},   // 5 sprinter
    {{0.8F,  1.1F,  1.0F,  1.0F,  1.0F,  0.85F}},  // 6 cobbles
    {{0.8F,  1.15F, 1.0F,  1.0F,  1.0F,  0.85F}},  // 7 classics
    {{0.95F, 1.25F, 1.25F, 0.75F, 1.25F, 1.0F}},   // 8 attacker
    {{1.0F,  1.25F, 1.0F,  0.75F, 1.25F, 1.25F}},  // 9 rouleur
}};
// clang-format on

int Salaries::ReturnBonus(int role, int special) const {
    return entry(role == 1 ? gregoryBonus : specBonus, special, "speciality");
}

float Salaries::ReturnSatisfaction(int role, int special) const {
    Log::write("ReturnSatisfaction: " + QString::number(role));
    // The inner lookup finds the speciality's row, the outer one the role's factor in it:
    // speciality 5 with role 4 gives 1.0.
    return entry(entry(specSatisfaction, special, "speciality").roleMultiplier, role, "role");
}

int Salaries::ReturnSalaryStaff(float average, int type) const {
    constexpr int doctor = 4;
    if (type < 0 || type > 5) return 0;
    // Averages below 50 count as 50. With 75, a doctor gets 50000 + 25 × 200000 / 50 = 150000, and
    // others get 25000 + 17500 = 42500.
    const float above = std::max(average, 50.0F) - 50.0F;
    const float salary = type == doctor ? 50000 + above * 200000 / 50 : 25000 + above * 35000 / 50;
    return static_cast<int>(salary);
}

QString Salaries::ParseMoney(int money) const {
    if (money >= million || money <= -million) return Numbers::written(money / 1e6, 2) + " M";
    // The division is one of integers, so the rest is dropped: 1999 gives 1 k.
    if (money >= thousand || money <= -thousand) return Numbers::written(money / thousand) + " k";
    return Numbers::written(money);
}

QString Salaries::ParseMoneyDecimal(int money) const {
    if (money >= million || money <= -million) return Numbers::written(money / 1e6, 1) + " M";
    if (money >= thousand || money <= -thousand) return Numbers::written(money / 1e3, 1) + " k";
    return Numbers::written(money);
}

QString Salaries::FormatMoney(int money) const {
    // Made a double first, because the smallest int has no positive counterpart. The sign is lost.
    return Numbers::written(std::abs(static_cast<double>(money)));
}

int Salaries::UnformatMoney(const QString& text) const {
    QString digits = text;
    digits.remove(FormatMoney(thousand).mid(1, 1));  // the sign between groups
    qint64 money = 0;
    for (const QChar character : digits) {
        // A minus sign is refused too, while an empty text gives 0.
        if (!character.isDigit()) throw Failure("No amount of money: " + text);
        money = money * 10 + character.digitValue();
        // Checked after each digit, so `money` is within the range of int before the next
        // multiplication and can't overflow its 64 bits.
        if (money > std::numeric_limits<int>::max()) throw Failure("Too much money: " + text);
    }
    return static_cast<int>(money);
}
