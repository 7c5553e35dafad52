#include "new_season.h"

#include "career_change.h"
#include "computer_transfers.h"
#include "league_setup.h"
#include "log.h"
#include "new_rider.h"
#include "numbers.h"
#include "rating_weights.h"
#include "rider_creation.h"
#include "rider_readers.h"
#include "season_transfers.h"
#include "skills.h"

namespace {

constexpr int enoughFreeRiders = 100;

// A season of training

constexpr int decline = 33;       // the age at which riders begin to lose
constexpr int steepDecline = 36;  // and to lose more
constexpr float bestSkill = 100;

/// In percent of what a rider of 22 to 24 gains.
float gainAtAge(int age) {
    constexpr std::array gains = {95, 90, 85, 80, 70, 60, 50, 40};  // at 25 to 32
    if (age <= 18) return 150;
    if (age <= 21) return 120;
    if (age <= 24) return 100;
    return static_cast<float>(gains.at(age - 25));
}

/// In percent: the closer a skill is to its potential, the slower it grows.
float gainAtShare(float shareOfPotential) { return Numbers::lerp(150, 10, (shareOfPotential - 0.8F) / 0.2F); }

float afterSeason(int age, float skill, float potential) {
    if (age >= decline) return skill * (age >= steepDecline ? 0.94F : 0.97F);
    const float share = potential > 0 ? skill / potential : 1;
    const float gain = 0.1F * skill / 100 * (gainAtAge(age) / 100 * gainAtShare(share) / 100) * 21;
    return std::min(bestSkill, skill + gain);
}

/// Attackers are born with less to reach than others, and so go beyond it.
float beyondPotential(int speciality) {
    constexpr int attacker = 8;
    return speciality == attacker ? 12 : 0;
}

void trainOverSeason(RiderItem& rider) {
    for (const Skill& skill : skills) {
        if (rider.Age >= decline && skill.value == &StatItem::Recuperacion) continue;
        float& value = rider.Stats.*skill.value;
        value = afterSeason(rider.Age, value, rider.Stats.*skill.potential + beyondPotential(rider.Spec));
    }
}

}  // namespace

void GenerateNewFreeRiders(Connection& connection) {
    const int free = countFreeRiders(connection);
    if (free >= enoughFreeRiders) {
        Log::write("Enough free riders for next season: " + QString::number(free));
        return;
    }
    for (int i = 0; i < free; ++i) insertRider(connection, makeRider(connection, anyNewcomer()), 0);
}

void SeasonTraining(Connection& connection) {
    QList<RiderItem> riders;
    readRiders(connection.query(selectRiders), riders);

    QStringList columns;
    for (const Skill& skill : skills) columns.append(QString(skill.column) + " = ?");
    Statement storeSkills =
        connection.prepare("UPDATE RiderStats SET " + columns.join(", ") + " WHERE RiderCode = ?");
    Statement storeRating = connection.prepare("UPDATE Rider SET Average = ? WHERE RiderCode = ?");
    for (RiderItem& rider : riders) {
        trainOverSeason(rider);
        QList<SqlValue> values;
        for (const Skill& skill : skills) values.append(rider.Stats.*skill.value);
        storeSkills.runAll(values << rider.RiderCode);
        const bool isRated = rider.Spec >= 1 && rider.Spec <= 9;
        if (isRated) storeRating.run(ratingOf(rider.Stats, rider.Spec), rider.RiderCode);
    }
}

void planComputerForms(Connection& connection, int playerTeam) {
    for (int team = 1; team <= teamsOfWorld; ++team) {
        if (team != playerTeam) planForms(connection, team);
    }
}

void UpdateAverages(Connection& connection) {
    Statement store = connection.prepare("UPDATE Team SET Level = ? WHERE TeamCode = ?");
    Statement levels = connection.query(
        "SELECT Team.TeamCode, coalesce(avg(Average), 0) FROM Team LEFT JOIN Rider USING (TeamCode)"
        " WHERE Team.TeamCode BETWEEN 1 AND ? GROUP BY Team.TeamCode",
        teamsOfWorld);
    while (levels.next())
        store.run(static_cast<int>(Numbers::roundHalfEven(levels.real(1))), levels.integer(0));
}
