/*
 * Ages all riders' skills by one season and rates them again from the result. `developRiders`
 * loads everybody, passes each skill through `afterSeason` and writes the skills and then the
 * rating back. The caller's `SeasonGrowth` decides how much is gained near the potential and how
 * much is lost with age.
 */
#include "season_growth.h"

#include "rating_weights.h"
#include "rider_readers.h"
#include "skill_improvement.h"
#include "skills.h"

namespace {

constexpr int steepDeclineBegins = 36;
constexpr int attacker = 8;
constexpr float usualGain = 0.021F;  // of the skill

/// In percent of what a rider of 22 to 24 gains.
float gainAtAge(int age) {
    constexpr std::array gains = {95, 90, 85, 80, 70, 60, 50, 40};  // at 25 to 32
    if (age <= 18) return 150;
    if (age <= 21) return 120;
    if (age <= 24) return 100;
    // Holds for 25 to 32 only, and `at` throws beyond that. `afterSeason` keeps older riders away,
    // so a later `declineBegins` needs a longer table.
    return static_cast<float>(gains.at(age - 25));
}

float afterSeason(int age, float skill, float potential, const SeasonGrowth& growth) {
    if (age >= declineBegins) {
        return skill * (1 - (age >= steepDeclineBegins ? growth.steepDecline : growth.decline));
    }
    // Without a potential the skill counts as having reached it, which also avoids dividing by 0.
    const float share = potential > 0 ? skill / potential : 1;
    // At 26, with a skill of 70 and 100 percent for the share, it is 0.021 * 70 * 0.9 = 1.32. The
    // potential is no hard limit here: it acts through `gainAtShare`, and only `bestSkill` caps
    // the sum.
    const float gain = usualGain * skill * (gainAtAge(age) / 100) * (growth.gainAtShare(share) / 100);
    return std::min(bestSkill, skill + gain);
}

}  // namespace

void developRiders(Connection& connection, const SeasonGrowth& growth) {
    QList<RiderItem> riders;
    readRiders(connection.query(selectRiders), riders);

    QStringList columns;
    // The columns follow the order of `skills`, as do the values collected below; the rider's code
    // fills the last question mark.
    for (const Skill& skill : skills) columns.append(QString(skill.column) + " = ?");
    Statement storeSkills =
        connection.prepare("UPDATE RiderStats SET " + columns.join(", ") + " WHERE RiderCode = ?");
    Statement storeRating = connection.prepare("UPDATE Rider SET Average = ? WHERE RiderCode = ?");
    for (RiderItem& rider : riders) {
        QList<SqlValue> values;
        for (const Skill& skill : skills) {
            const bool isBornLow = rider.Spec == attacker && skill.value != &StatItem::Contra;
            const float beyond = isBornLow ? growth.attackersBeyond : 0;
            // A reference, so the new skill lands in `rider.Stats`, from which the rating is
            // worked out afterwards.
            float& value = rider.Stats.*skill.value;
            const bool isKept = rider.Age >= declineBegins && skill.value == &StatItem::Recuperacion;
            // Nobody gets hopeless against the clock with age; whoever always was stays so.
            const float least =
                skill.value == &StatItem::Contra ? std::min<float>(value, leastAgainstTheClock) : 0;
            // From 33 on recovery stays as it is, but it is still added to the values, or the
            // later ones would slip into the wrong columns.
            if (!isKept) {
                value = afterSeason(rider.Age, value, rider.Stats.*skill.potential + beyond, growth);
                value = std::max(value, least);
            }
            values.append(value);
        }
        storeSkills.runAll(values << rider.RiderCode);
        // Riders with a speciality outside 1 to 9 get their new skills but keep the rating they
        // had.
        const bool isRated = rider.Spec >= 1 && rider.Spec <= 9;
        if (isRated) storeRating.run(ratingOf(rider.Stats, rider.Spec), rider.RiderCode);
    }
}
