/*
 * Builds the databases from the tables in world-data into temporary folders and looks at the
 * resulting files. The tests compare whole files byte by byte, or query the riders' skills with
 * SQL. The path to world-data is relative, so they have to run from the folder that holds it.
 */
#include "world_builder.h"

#include "skills.h"
#include "sql_connection.h"

#include <QFile>
#include <QTemporaryDir>

#include <gtest/gtest.h>

namespace {

QByteArray contents(const QString& path) {
    QFile file(path);
    EXPECT_TRUE(file.open(QIODevice::ReadOnly)) << path.toStdString();
    return file.readAll();
}

}  // namespace

TEST(WorldBuilder, GivesTheSameBytesEveryTime) {
    const QTemporaryDir first;
    const QTemporaryDir second;
    buildDatabases("world-data", first.path());
    buildDatabases("world-data", second.path());
    for (const QString name : {"/Main.DB", "/Default.DB", "/DefaultF.DB"}) {
        EXPECT_EQ(contents(first.path() + name), contents(second.path() + name)) << name.toStdString();
    }
}

TEST(WorldBuilder, LeavesTheOldFileWhereATableIsFaulty) {
    const QTemporaryDir folder;
    buildDatabases("world-data", folder.path());
    const QByteArray before = contents(folder.path() + "/Default.DB");
    // The target folder doubles as the source: it holds databases but no tables, so the build must
    // fail while a good Default.DB lies in its way.
    EXPECT_THROW(buildDatabases(folder.path(), folder.path()), Failure);  // no tables there
    EXPECT_EQ(contents(folder.path() + "/Default.DB"), before);
}

TEST(WorldBuilder, NoSkillBeginsAboveItsPotential) {
    const QTemporaryDir folder;
    buildDatabases("world-data", folder.path());
    QStringList above;
    // A single arg fills both places, so a column Sprint gives "Sprint > SprintPot". Joined with
    // OR, one such skill is enough to count a rider.
    for (const Skill& skill : skills) above.append(QString("%1 > %1Pot").arg(skill.column));
    for (const QString name : {"/Default.DB", "/DefaultF.DB"}) {
        Connection world(folder.path() + name);
        EXPECT_EQ(world.value("SELECT count(*) FROM RiderStats WHERE " + above.join(" OR ")).toInt(), 0)
            << name.toStdString();
    }
}
