#include "world_builder.h"

#include "calendar_races.h"
#include "database_copy.h"
#include "random.h"
#include "schema.h"
#include "sql_connection.h"
#include "world_builder_club.h"
#include "world_builder_teams.h"

namespace {

template <class Fill>
void build(const QString& path, const Schema& schema, Fill&& fill) {
    writeDatabase(path, [&](Connection& connection) {
        connection.run("PRAGMA page_size = 4096; PRAGMA synchronous = OFF;");
        bringUpToDate(connection, schema);
        Transaction transaction(connection);
        fill(connection);
        transaction.commit();
        connection.vacuum();
    });
}

void fillCatalogue(Connection& connection) {
    connection.run(R"(
        INSERT INTO GameData (Code) VALUES (1), (2), (3);
        INSERT INTO DBData (Code, Available, Name, User, FileName, Description) VALUES
            (0, 1, 'Men', 'Vorn Studios', 'Default.DB', ''),
            (1, 1, 'Women', 'Vorn Studios', 'DefaultF.DB', ''),
            (3, 0, '', '', 'Custom3.DB', ''),
            (4, 0, '', '', 'Custom4.DB', '');
        INSERT INTO VersionDB VALUES (1);
        INSERT INTO UserData VALUES (1);
    )");
}

}  // namespace

void buildDatabases(const QString& sources, const QString& folder, quint64 seed) {
    build(folder + "/Main.DB", catalogueSchema, fillCatalogue);
    for (const World world : {World::men, World::women}) {
        SeededRandom random(seed + static_cast<quint64>(world));
        const RandomScope scope(random);
        build(folder + '/' + databaseOf(world), gameSchema, [&](Connection& connection) {
            fillClubTables(connection, sources);
            storeCalendar(connection, buildCalendar(sources, world));
            PeopleBook people(sources, world);
            people.store(connection);
            fillTeams(connection, sources, world, people);
        });
    }
}
