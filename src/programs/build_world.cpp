// Builds the databases that the game ships with, and tries worlds that it could ship with.
//
//     build_world FOLDER             from the tables in world-data/ into the package folder
//     build_world --check-seeds N    makes N other worlds and says what is wrong with them

#include "calendar_check.h"
#include "sql_connection.h"
#include "world_check.h"

#include <QDir>
#include <QTemporaryDir>
#include <QTextStream>

namespace {

int checkSeeds(int count, QTextStream& out) {
    QStringList faults;
    for (const World world : {World::men, World::women}) {
        for (const QString& fault : checkCalendar(buildCalendar(WORLD_DATA, world), world)) {
            faults.append(databaseOf(world) + ", " + fault);
        }
    }
    const QTemporaryDir folder;
    for (int seed = 1; seed <= count; ++seed) {
        buildDatabases(WORLD_DATA, folder.path(), shippedSeed + 1000 * seed);
        for (const World world : {World::men, World::women}) {
            Connection connection(folder.path() + '/' + databaseOf(world));
            for (const QString& fault : checkWorld(connection, world)) {
                faults.append(QString("seed %1, %2: %3").arg(seed).arg(databaseOf(world), fault));
            }
        }
    }
    for (const QString& fault : faults) out << fault << '\n';
    out << count << " worlds, " << faults.size() << " faults\n";
    return faults.isEmpty() ? 0 : 1;
}

}  // namespace

int main(int argc, char** argv) {
    QTextStream out(stdout);
    const QStringList arguments(argv + 1, argv + argc);
    try {
        if (arguments.size() == 2 && arguments[0] == "--check-seeds")
            return checkSeeds(arguments[1].toInt(), out);
        if (arguments.size() != 1 || arguments[0].startsWith('-')) {
            out << "build_world FOLDER\nbuild_world --check-seeds N\n";
            return 2;
        }
        QDir().mkpath(arguments[0]);
        buildDatabases(WORLD_DATA, arguments[0]);
        return 0;
    } catch (const std::exception& error) {
        out << error.what() << '\n';
        return 1;
    }
}
