#include "new_staff.h"

#include "new_rider.h"
#include "random.h"
#include "rider_creation.h"
#include "staff_records.h"

namespace {

struct Kind {
    const char* table;
    int skills;  ///< drawn for each; the best one is his speciality
};

constexpr std::array<Kind, 6> kinds = {
    {{"Trainer", 5}, {"Mechanic", 2}, {"Physio", 1}, {"Scout", 9}, {"Doctor", 1}, {"Psycho", 1}}};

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
    if (kind < StaffKind::trainer || kind > StaffKind::psychologist) return;
    const auto& [table, skills] = kinds[static_cast<int>(kind) - 1];
    const int age = Random::source().between(25, 59);
    const int country = drawCountry();
    const int culture = cultureOfCountry(connection, country);
    const QString name = anyFirstName(connection, culture);
    const QString surname = anySurname(connection, culture);
    const Ability ability = drawAbility(skills, clubLevel);
    const int degree = kind == StaffKind::scout ? Random::source().between(1, 2) : 1;

    // Free, without a contract; a trainer has one column more, for his team.
    const QString rest = kind == StaffKind::trainer ? "0, 0, 0, 0, 0, 0, 0" : "0, 0, 0, 0, 0, 0";
    connection.run(QString("INSERT INTO %1 VALUES (NULL, ?, ?, ?, ?, ?, ?, ?, %2)").arg(table, rest), name,
                   surname, age, country, ability.value, ability.speciality, degree);
}
