// Checks that each room of src/ sees only those above it in the table of CONTRIBUTING.md, which tells what a
// room is for, and that folders keep the order that rooms have there below the table; and that the player
// pays in one place only: rooms PROJECT

#include "source_texts.h"

#include <QHash>

#include <cstdio>

int main(int argc, char** argv) {
    if (argc != 2) return 2;
    const QString project = QString::fromLocal8Bit(argv[1]);
    const QStringList rooms = found("^\\| `src/(\\w+)/`", textOf(project + "/CONTRIBUTING.md"));
    const QMap<QString, QString> texts = sourcesOf(project);
    QHash<QString, QString> homes;        // of headers and QML types: the path
    QHash<QString, QStringList> folders;  // by room, in their order
    for (const QString& line : found("^(- `src/\\w+/`: .+)$", textOf(project + "/CONTRIBUTING.md")))
        folders[line.section('/', 1, 1)] = line.section(": ", 1).split(", ");
    const QStringList takers = {"src/data/club/finance_ledger.h", "src/data/club/finance_ledger.cpp",
                                "src/management/desk/desk.cpp", "src/programs/rooms.cpp"};
    int faults = 0;
    const auto complain = [&](const QString& fault) {
        ++faults;
        std::fprintf(stderr, "%s\n", qPrintable(fault));
    };
    const auto roomOf = [](const QString& path) { return path.section('/', 1, 1); };
    // Of its folder in the room's order. Files beside the folders come last.
    const auto placeOf = [&](const QString& path) -> qsizetype {
        const QStringList order = folders.value(roomOf(path));
        const bool isBeside = order.isEmpty() || path.count('/') == 2;
        return isBeside ? order.size() : order.indexOf(path.section('/', 2, 2));
    };

    for (auto file = texts.cbegin(); file != texts.cend(); ++file) {
        const QString& path = file.key();
        const QString& text = *file;
        if (!rooms.contains(roomOf(path))) complain(path + " is in no room of CONTRIBUTING.md");
        if (placeOf(path) < 0)
            complain(path + " is in a folder that CONTRIBUTING.md leaves out of its room's order");
        if (text.contains("takePrice(") && !takers.contains(path))
            complain(path + " takes money or tokens; that is for Desk::spend");
        QStringList names;
        if (path.endsWith(".h")) names.append(path.section('/', -1));
        if (path.endsWith(".qml")) names.append(path.section('/', -1).chopped(4));
        if (text.contains("QML_ELEMENT")) names += found("^(?:class|namespace) (\\w+) .*\\{", text);
        if (path.endsWith(".h")) names += found("QML_VALUE_TYPE\\((\\w+)\\)", text);
        for (const QString& name : names) {
            if (homes.contains(name)) complain(path + " takes the name of " + homes[name]);
            homes[name] = path;
        }
    }
    for (auto file = texts.cbegin(); file != texts.cend(); ++file) {
        const bool isQml = file.key().endsWith(".qml");
        const QString seen =
            isQml ? "(?|\\b([A-Z]\\w+)(?: \\{|\\.)|\\bproperty (?:list<)?(\\w+)|\\bas ([A-Z]\\w+))"
                  : "^#include [\"<](.+)[\">]";
        for (const QString& name : found(seen, withoutComments(*file))) {
            const QString home = homes.value(name);
            if (rooms.indexOf(roomOf(home)) > rooms.indexOf(roomOf(file.key())))
                complain(file.key() + " sees " + home + ", which is in a room below its own");
            if (roomOf(home) == roomOf(file.key()) && placeOf(home) > placeOf(file.key()))
                complain(file.key() + " sees " + home + ", whose folder comes after its own");
        }
    }
    return faults == 0 ? 0 : 1;
}
