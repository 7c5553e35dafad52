// Builds the databases that the game ships with.
//
//     build_world SOURCES FOLDER      from the tables in world-data/ into the package folder

#include "world_builder.h"

#include "failure.h"

#include <QDir>
#include <QTextStream>

int main(int argc, char** argv) {
    QTextStream out(stdout);
    if (argc != 3) {
        out << "build_world SOURCES FOLDER\n";
        return 2;
    }
    try {
        QDir().mkpath(argv[2]);
        buildDatabases(argv[1], argv[2]);
        return 0;
    } catch (const std::exception& error) {
        out << error.what() << '\n';
        return 1;
    }
}
