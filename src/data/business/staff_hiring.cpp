/*
 * Creates candidates and carries them through hiring, renewal and dismissal by guarded updates:
 * the WHERE clause says who qualifies, and if no row changes, `refuse` throws before a milestone
 * is counted. Jugador goes from 0 to 1 with hiring, and the later steps ask for that 1. One set of
 * functions counts days and the other seasons, both in the column Seasons. No transaction is
 * opened here, so a caller who needs all or nothing has to hold one.
 */
#include "staff_hiring.h"

#include "milestone_counters.h"
#include "random.h"
#include "rider_creation.h"
#include "salaries.h"
#include "staff_readers.h"
#include "staff_specialities.h"

#include <cmath>

namespace {

constexpr int payDays = 70;  // of a season, for the wage of a day
constexpr int countries = 195;

[[noreturn]] void refuse(StaffKind kind, int code, const char* reason) {
    throw Failure(QString("%1 %2 ").arg(staffTable(kind)->table).arg(code) + reason);
}

int skillOf(int level) {
    Random& chance = Random::source();
    if (level == 1) return chance.between(63, 72);
    if (level == 2) return chance.between(71, 77);
    // Any level but 1 and 2 ends up here. A draw of 0 gives the lower range, 1 to 4 the upper one.
    const bool isGreat = chance.between(0, 4) > 0;
    return isGreat ? chance.between(85, 91) : chance.between(79, 84);
}

int wageOf(StaffKind kind, int skill) {
    const int season = Salaries().ReturnSalaryStaff(static_cast<float>(skill), static_cast<int>(kind) - 1);
    // Dividing as double keeps the fraction for rounding: 10000 for a season is 142.86 a day and
    // becomes 143.
    return static_cast<int>(std::lround(static_cast<double>(season) / payDays));
}

}  // namespace

void createCandidate(Connection& connection, StaffKind kind, int level) {
    const bool isTrainer = kind == StaffKind::trainer;
    const int age = Random::source().between(25, 59);
    const int country = Random::source().between(1, countries);
    const PersonName name = anyPersonName(connection, cultureOfCountry(connection, country));
    const int skill = skillOf(level);

    // Values go in by position, so their order must match the table's columns, as it must for the
    // readers in staff_readers.cpp: 14 values, or 15 with a trainer's team. `level` lands in the
    // column read as `Spec`.
    QList<SqlValue> row = {SqlValue::Null{}, name.first, name.last, age, country, skill, level};
    row << 0 << (isTrainer ? 0 : 1) << 0 << 0;  // the speciality's ability; the status, its type and days
    if (isTrainer) row << 0;                    // the team
    row << 0 << wageOf(kind, skill) << 0;       // days, wage, whether it works for the player
    const QString places = QStringList(row.size(), "?").join(", ");
    connection.runAll(QString("INSERT INTO %1 VALUES (%2)").arg(staffTable(kind)->table, places), row);
}

void hireStaff(Connection& connection, StaffKind kind, int code, int days, int team) {
    // Jugador = 0 in the condition keeps anybody from being hired twice. Status is cleared because
    // candidates other than trainers are stored with 1.
    const int hired = connection.run(
        onStaff(kind, "UPDATE %1 SET Jugador = 1, Status = 0, Seasons = ?2 WHERE %2 = ?1 AND Jugador = 0"),
        code, days);
    if (hired == 0) refuse(kind, code, "is no candidate");
    if (kind == StaffKind::trainer) {
        connection.run("UPDATE Trainer SET Equipo = ? WHERE TrainerCode = ?", team, code);
    }
    countMilestone(connection, Milestone::staffHired, 1);
}

void renewStaff(Connection& connection, StaffKind kind, int code) {
    // Adds to the days that are left: 4 become 19.
    const int renewed =
        connection.run(onStaff(kind, "UPDATE %1 SET Seasons = Seasons + ?2 WHERE %2 = ?1 AND Jugador = 1"),
                       code, renewalDays);
    if (renewed == 0) refuse(kind, code, "doesn't work for the club");
}

// For seasons

int wishedSalary(StaffKind kind, int speciality, float rating) {
    // Rounded down before the lookup, so 78.9 asks for the salary of 78.
    const float whole = std::floor(ratingWith(kind, speciality, rating));
    return Salaries().ReturnSalaryStaff(whole, static_cast<int>(kind) - 1);
}

void hireForSeasons(Connection& connection, StaffKind kind, int code, int team, int salary, int seasons) {
    // Only stores the agreed salary; `dailyStaffPay` later takes each day's share from it.
    const int hired = connection.run(
        onStaff(kind, "UPDATE %1 SET Jugador = 1, Salary = ?2, Seasons = ?3 WHERE %2 = ?1 AND Jugador = 0"),
        code, salary, seasons);
    if (hired == 0) refuse(kind, code, "is no candidate");
    if (kind == StaffKind::trainer) {
        connection.run("UPDATE Trainer SET Equipo = ? WHERE TrainerCode = ?", team, code);
    }
    countMilestone(connection, Milestone::staffHired, 1);
}

void renewForSeasons(Connection& connection, StaffKind kind, int code, int salary, int seasons) {
    const int renewed =
        connection.run(onStaff(kind, "UPDATE %1 SET Salary = ?2, Seasons = ?3 WHERE %2 = ?1 AND Jugador = 1"),
                       code, salary, seasons);
    if (renewed == 0) refuse(kind, code, "doesn't work for the club");
}

void dismissStaff(Connection& connection, StaffKind kind, int code) {
    // Somebody busy, a candidate and an unknown code all match no row and get the same refusal.
    const int dismissed =
        connection.run(onStaff(kind, "DELETE FROM %1 WHERE %2 = ? AND Jugador = 1 AND Status = 0"), code);
    if (dismissed == 0) refuse(kind, code, "can't go now");
}

void improveStaff(Connection& connection, StaffKind kind, int code, StaffBoost boost) {
    // A column name can't be bound as a parameter, so one of these two fixed words is joined into
    // the text.
    const QString column = boost == StaffBoost::skill ? "Media" : "SpecAbility";
    const int improved =
        connection.run(onStaff(kind, "UPDATE %1 SET " + column + " = " + column +
                                         " + 1 WHERE %2 = ? AND Jugador = 1 AND SpecAbility <= 5"),
                       code);
    if (improved == 0) refuse(kind, code, "can't get any better");
    countMilestone(
        connection,
        boost == StaffBoost::skill ? Milestone::staffSkillImproved : Milestone::staffSpecialityImproved, 1);
}
