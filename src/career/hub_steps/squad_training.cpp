/*
 * Improves the skill that each available rider or youth of the player's team is training, and lets
 * youths grow between seasons. Both groups get their gain from the same formula, but riders are
 * stored through `trainSkill` and youths directly in JuvenilStats. A youth's average is stored
 * apart from his skills, so it is rated anew after each change to them.
 */
#include "squad_training.h"

#include "career_change.h"
#include "numbers.h"
#include "rating_weights.h"
#include "rider_readers.h"
#include "skill_improvement.h"
#include "skills.h"
#include "training.h"

namespace {

constexpr float baseValue = 0.1F;
constexpr int specialities = 9;

/// `Training` of a rider is the trained skill's number, counted from 1, or 0.
float gainOf(const RiderItem& rider, int skill) {
    // Specialities are stored from 1 on, while the training formula counts them from 0, as it does
    // the skills.
    const auto [value, potential, fraction] = Training().ReturnAbilitie(skill, rider);
    return Training().IndividualTrain(rider.Spec - 1, skill, value, potential, baseValue, rider.Age);
}

void trainSquad(Connection& connection, const CareerDay& today) {
    QList<RiderItem> riders;
    readRiders(connection.query(
                   selectRiders + " WHERE TeamCode = ? AND Rider.Status = 0 AND Training BETWEEN 1 AND 10",
                   today.team),
               riders);
    for (const RiderItem& rider : riders) {
        const int skill = rider.Status.CurrentTraining - 1;
        // Riders gain in steps of a hundredth; the youths' gain below isn't rounded.
        const auto gain = static_cast<float>(Numbers::roundHalfEven(double(gainOf(rider, skill)), 2));
        trainSkill(connection, rider, skill, gain, today.day + 1, today.season);
    }
}

void trainYouths(Connection& connection, const CareerDay& today) {
    QList<RiderItem> youths;
    // All youths are read before the first update, so no table changes under a running query.
    Statement rows = connection.query(
        "SELECT * FROM Juvenil INNER JOIN JuvenilStats ON JuvenilStats.RiderCode = Juvenil.RiderCode"
        " WHERE TeamCode = ? AND Juvenil.Status = 0 AND Training BETWEEN 1 AND 10",
        today.team);
    while (rows.next()) youths.append(readYouth(rows, 0));
    for (const RiderItem& youth : youths) {
        const int skill = youth.Status.CurrentTraining - 1;
        // The query lets through training numbers 1 to 10, which keeps the index between 0 and 9.
        // A column name can't be bound as a value, hence the text.
        connection.run(QString("UPDATE JuvenilStats SET %1 = min(100, %1 + ?) WHERE RiderCode = ?")
                           .arg(trainedSkills[skill].column),
                       gainOf(youth, skill), youth.RiderCode);
    }
}

void rateYouths(Connection& connection) {
    // Each speciality weighs the skills in its own way, so it needs an update of its own. This
    // covers the youths of all teams.
    for (int speciality = 1; speciality <= specialities; ++speciality) {
        connection.run(
            "UPDATE Juvenil SET Average = (SELECT " + ratingSql(speciality) +
                " FROM JuvenilStats WHERE JuvenilStats.RiderCode = Juvenil.RiderCode) WHERE Spec = ?",
            speciality);
    }
}

}  // namespace

void EntrenarCiclistasPasoDia(Connection& connection, const CareerDay& today) {
    trainSquad(connection, today);
    trainYouths(connection, today);
    rateYouths(connection);
}

void developYouths(Connection& connection) {
    QStringList growth;
    for (const Skill& skill : skills) {
        // A skill of 50 with a potential of 70 grows to 54, and a season later to 57.2. Without
        // the lower bound of 0, a skill above its potential would shrink.
        growth.append(QString("%1 = %1 + 0.2 * max(0, %1Pot - %1)").arg(skill.column));
    }
    connection.run("UPDATE JuvenilStats SET " + growth.join(", "));
    rateYouths(connection);
}
