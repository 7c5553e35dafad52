#include "world_builder_teams.h"

#include "random.h"
#include "rating_weights.h"
#include "rider_attributes.h"
#include "rider_body.h"
#include "rider_contracts.h"
#include "rider_creation.h"
#include "skills.h"
#include "sql_connection.h"
#include "table_file.h"
#include "world_builder_squads.h"

#include <cmath>
#include <functional>

namespace {

void storeTeams(Connection& connection, const QString& file, const PeopleBook& people) {
    Statement insert = connection.prepare(
        "INSERT INTO Team (TeamCode, Name, Abb, Category, Country, Region, Maillot, M1, M2, Culotte, C1, C2,"
        " ManagerName, ManagerSurname) VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)");
    const TableFile teams(file);
    for (const auto& row : teams.rows()) {
        const QString country = row.text("Country");
        const QString region = row.text("Region") == "-" ? QString() : row.text("Region");
        insert.run(row.integer("Code"), row.text("Name"), row.text("Abb"), row.integer("Category"),
                   people.countryCode(country), people.regionCode(country, region), row.integer("Jersey"),
                   row.text("M1"), row.text("M2"), row.integer("Shorts"), row.text("C1"), row.text("C2"),
                   row.text("Manager"), row.text("Surname"));
    }
}

/// Raises or lowers all skills alike, until their mean comes to the rating that is wanted.
void moveTo(int wanted, StatItem& stats, float StatItem::*Skill::*field,
            const std::function<double()>& rating) {
    constexpr float least = 35;
    constexpr float most = 98;
    for (int tries = 0; tries < 5; ++tries) {
        const int missing = wanted - static_cast<int>(rating());
        if (missing == 0) return;
        for (const Skill& skill : skills) {
            float& value = stats.*(skill.*field);
            value = std::clamp(value + static_cast<float>(missing), least, most);
        }
    }
}

void giveSkills(RiderItem& rider, const RiderPlan& plan) {
    drawSeniorAttributes(rider, 0, 0);
    drawTraits(rider.Stats);
    StatItem& stats = rider.Stats;
    moveTo(plan.average, stats, &Skill::value, [&] { return ratingOf(stats, rider.Spec); });
    moveTo(plan.potential, stats, &Skill::potential, [&] { return potentialRatingOf(stats, rider.Spec); });
    for (const Skill& skill : skills) {
        stats.*skill.potential = std::max(stats.*skill.potential, stats.*skill.value);
    }
    rider.Average = static_cast<float>(std::trunc(ratingOf(stats, rider.Spec)));
    rider.AveragePot = static_cast<float>(std::trunc(potentialRatingOf(stats, rider.Spec)));
}

int drawSeasons(int age) {
    const int draw = Random::source().below(10);
    if (age >= 36) return draw < 5 ? 1 : 2;
    return draw < 3 ? 1 : draw < 6 ? 2 : draw < 9 ? 3 : 4;
}

void storeRider(Connection& connection, const RiderPlan& plan, PeopleBook& people) {
    RiderItem rider;
    rider.TeamCode = plan.team;
    rider.Spec = plan.speciality;
    rider.Age = plan.age;
    people.settle(rider, plan.country, plan.region);
    rider.Height = drawHeight(rider.Spec);
    rider.Weight = weightFor(rider.Spec, rider.Height);
    rider.Face = drawFace(looksOfCountry(connection, rider.Country));
    giveSkills(rider, plan);
    const int code = insertRider(connection, rider, 0);
    if (plan.team != TeamCodes::freePool) {
        connection.run("UPDATE RiderContract SET Seasons = ? WHERE RiderCode = ?", drawSeasons(plan.age),
                       code);
    }
}

}  // namespace

void fillTeams(Connection& connection, const QString& sources, World world, PeopleBook& people) {
    storeTeams(connection, sources + (world == World::men ? "/teams.tsv" : "/teams_women.tsv"), people);
    for (const RiderPlan& plan : planRiders(sources, world)) storeRider(connection, plan, people);
    connection.run(
        "UPDATE Team SET Level = (SELECT CAST(avg(Average) AS INTEGER) FROM Rider"
        " WHERE Rider.TeamCode = Team.TeamCode)");
}
