#include "world_builder_teams.h"

#include "random.h"
#include "rider_body.h"
#include "rider_contracts.h"
#include "rider_creation.h"
#include "sql_connection.h"
#include "table_file.h"
#include "world_builder_skills.h"
#include "world_builder_squads.h"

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

int drawSeasons(int age) {
    const int draw = Random::source().below(10);
    if (age >= 36) return draw < 5 ? 1 : 2;
    return draw < 3 ? 1 : draw < 6 ? 2 : draw < 9 ? 3 : 4;
}

void storeRider(Connection& connection, World world, const RiderPlan& plan, const SkillBook& book,
                PeopleBook& people) {
    RiderItem rider;
    rider.TeamCode = plan.team;
    rider.Spec = plan.speciality;
    rider.Age = plan.age;
    people.settle(rider, plan.country, plan.region);
    drawBody(rider, world == World::women);
    rider.Face = drawFace(looksOfCountry(connection, rider.Country));
    book.give(rider, plan.average, plan.potential);
    const int code = insertRider(connection, rider, 0);
    if (plan.team != TeamCodes::freePool) {
        connection.run("UPDATE RiderContract SET Seasons = ? WHERE RiderCode = ?", drawSeasons(plan.age),
                       code);
    }
}

}  // namespace

void fillTeams(Connection& connection, const QString& sources, World world, PeopleBook& people) {
    storeTeams(connection, sources + (world == World::men ? "/teams.tsv" : "/teams_women.tsv"), people);
    const SkillBook book(sources);
    for (const RiderPlan& plan : planRiders(sources, world, book)) {
        storeRider(connection, world, plan, book, people);
    }
    connection.run(
        "UPDATE Team SET Level = (SELECT CAST(avg(Average) AS INTEGER) FROM Rider"
        " WHERE Rider.TeamCode = Team.TeamCode)");
}
