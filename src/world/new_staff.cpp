#include "new_staff.h"

#include "new_rider.h"
#include "random.h"
#include "rider_creation.h"
#include "staff_readers.h"

namespace {

/// Skills drawn for each kind; the best one is his speciality.
constexpr std::array skillCounts = {5, 2, 1, 9, 1, 1};

struct Ability {
    int value = 0;
    int speciality = 0;
};

int drawSkill(int clubLevel) { return Random::source().between(clubLevel - 15, clubLevel + 4); }

/// Who has only one skill has no speciality.
Ability drawAbility(int skills, int clubLevel) {
    if (skills == 1) return {drawSkill(clubLevel), 0};
    Ability best;
    for (int skill = 1; skill <= skills; ++skill) {
        const int value = drawSkill(clubLevel);
        if (value > best.value) best = {value, skill};
    }
    return best;
}

}  // namespace

void makeStaff(Connection& connection, StaffKind kind, int clubLevel) {
    const StaffTable* staff = staffTable(kind);
    if (!staff) return;
    const int age = Random::source().between(25, 59);
    const int country = drawCountry();
    const PersonName name = anyPersonName(connection, cultureOfCountry(connection, country));
    const Ability ability = drawAbility(skillCounts[static_cast<int>(kind) - 1], clubLevel);
    const int degree = kind == StaffKind::scout ? Random::source().between(1, 2) : 1;

    // Free, without a contract; a trainer has one column more, for his team.
    const QString rest = kind == StaffKind::trainer ? "0, 0, 0, 0, 0, 0, 0" : "0, 0, 0, 0, 0, 0";
    connection.run(QString("INSERT INTO %1 VALUES (NULL, ?, ?, ?, ?, ?, ?, ?, %2)").arg(staff->table, rest),
                   name.first, name.last, age, country, ability.value, ability.speciality, degree);
}
