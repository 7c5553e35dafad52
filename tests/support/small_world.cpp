#include "small_world.h"

#include "milestone_counters.h"
#include "number_list.h"
#include "quick_folder.h"
#include "save_slots.h"
#include "schema.h"

#include <QFile>

namespace {

int addRow(Connection& connection, const QString& table, const std::map<QString, SqlValue>& values) {
    QStringList names;
    QStringList places;
    QList<SqlValue> row;
    Statement columns = connection.query("SELECT name, type, pk FROM pragma_table_info(?)", table);
    while (columns.next()) {
        const QString name = columns.text(0);
        const auto given = values.find(name);
        if (given == values.end() && columns.integer(2)) continue;
        names.append(name);
        places.append("?");
        row.append(given != values.end() ? given->second : columns.text(1) == "TEXT" ? SqlValue("") : 0);
    }
    for (const auto& [name, value] : values) {
        if (!names.contains(name)) throw Failure(table + " has no column " + name);
    }
    connection.runAll(
        "INSERT INTO " + table + " (" + names.join(", ") + ") VALUES (" + places.join(", ") + ")", row);
    return connection.lastInsertedCode();
}

std::map<QString, SqlValue> withCode(std::map<QString, SqlValue> values, const QString& column, int code) {
    if (code) values[column] = code;
    return values;
}

}  // namespace

SmallWorld::SmallWorld()
    : folder_(quickFolder()),
      folder(folder_.path()),
      db("URI=file:" + folder + "/Slot1.DB"),
      catalogue("URI=file:" + folder + "/Main.DB") {
    Connection slot(db);
    bringUpToDate(slot, gameSchema);
    Transaction rows(slot);
    for (int account = 1; account <= 17; ++account) addRow(slot, "Finanzas", {{"Indice", account}});
    for (const int training : {1, 2}) addRow(slot, "Training", {{"Code", training}});
    addRow(slot, "Scouting", {{"Code", 1}});
    addRow(slot, "DailyPrize", {{"Code", 1}});
    addRow(slot, "UserData", {{"Name", "Eva"}, {"Surname", "Soler"}, {"FrontEnd", 1}});
    rows.commit();
    MilestoneCounters().CreateTableHitos(db);

    Connection main(catalogue);
    bringUpToDate(main, catalogueSchema);
    Transaction saves(main);
    for (const int code : {1, 2, 3, 4}) addRow(main, "GameData", {{"Code", code}});
    for (const auto& [code, file] :
         {std::pair(0, "Default"), {1, "DefaultF"}, {3, "Custom3"}, {4, "Custom4"}}) {
        const bool isOwn = code < 3;
        addRow(main, "DBData",
               {{"Code", code},
                {"Available", isOwn},
                {"User", isOwn ? stockOwner : ""},
                {"FileName", file + QString(".DB")}});
    }
    addRow(main, "VersionDB", {{"Version", 1}});
    addRow(main, "UserData", {{"Level", 1}});
    main.run("UPDATE GameData SET Used = 1, Season = 1, Day = 1, Status = 1 WHERE Code = 1");
    saves.commit();
}

int SmallWorld::add(const QString& table, const std::map<QString, SqlValue>& values) {
    Connection connection(db);
    return addRow(connection, table, values);
}

int SmallWorld::addTeam(const NewTeam& team) {
    const int code = add("Team", withCode({{"Player", team.isPlayer},
                                           {"Name", "Team"},
                                           {"Abb", "TEA"},
                                           {"M1", "D81E3A"},
                                           {"M2", "FFFFFF"},
                                           {"C1", "101820"},
                                           {"C2", "FFFFFF"},
                                           {"Category", team.category},
                                           {"Level", team.level}},
                                          "TeamCode", team.code));
    for (int i = 0; i < team.riders; ++i) addRider({.team = code});
    return code;
}

int SmallWorld::addRider(const NewRider& rider) {
    std::map<QString, SqlValue> stats;
    for (const QString skill : {"Resistencia", "Recuperacion", "MediaMontana", "Llano", "Contra",
                                "AltaMontana", "Paves", "Descenso", "Sprint", "Explosividad"}) {
        stats[skill] = rider.skill;
        stats[skill + "Pot"] = rider.skill;
    }
    const int code = add("RiderStats", withCode(stats, "RiderCode", rider.code));
    const QString form = encodeList(QList<int>(14, 60));
    const QString rested = encodeList(QList<int>(14, 0));
    add("Rider", {{"RiderCode", code},
                  {"Name", rider.name},
                  {"Surname", rider.surname},
                  {"Age", rider.age},
                  {"Height", 180},
                  {"Weight", 70},
                  {"TeamCode", rider.team},
                  {"Spec", rider.speciality},
                  {"Average", rider.average},
                  {"AveragePot", rider.average},
                  {"Status", rider.status},
                  {"Condition", 100},
                  {"Morale", 80},
                  {"Satisfaction", 80},
                  {"Form", form},
                  {"Tiredness", rested}});
    add("RiderContract", {{"RiderCode", code},
                          {"Role", rider.role},
                          {"Seasons", rider.seasons},
                          {"StartSeason", 1},
                          {"Salary", rider.salary}});
    return code;
}

int SmallWorld::addRace(const NewRace& race) {
    return add("Races", withCode({{"Name", race.name},
                                  {"Level", 3},
                                  {"Type", 1},
                                  {"Continent", 1},
                                  {"Stages", race.stages},
                                  {"Category", race.category},
                                  {"RaceStyle", race.style},
                                  {"StartDate", race.startDate},
                                  {"EndDate", race.startDate + race.stages - 1},
                                  {"Points", 1},
                                  {"Mountain", 1},
                                  {"Young", 1},
                                  {"StageProfiles", QString(race.stages, '4')},
                                  {"Estado", race.state}},
                                 "RaceCode", race.code));
}

void SmallWorld::fillDivisions() {
    for (const auto& [category, teams] : {std::pair{1, 17}, {2, 18}}) {
        const QString present = QString("SELECT count(*) FROM Team WHERE Category = %1").arg(category);
        while (value(present) < teams) addTeam({.category = category, .riders = 1});
    }
}

void SmallWorld::addRoads(int race) {
    constexpr int points = 11;
    const int stages = value("SELECT Stages FROM Races WHERE RaceCode = " + QString::number(race));
    Connection connection(db);
    createRouteTable(connection, race);
    Statement add = connection.prepare("INSERT INTO X" + QString::number(race) +
                                       " VALUES (NULL, ?, ?, 100, ?, '', 0, 1, 0, 0, 1)");
    for (int stage = 1; stage <= stages; ++stage) {
        for (int point = 0; point < points; ++point) {
            add.run(stage, point / 2.0, point == 0 ? 1 : point == points - 1 ? 2 : -1);
        }
    }
}

void SmallWorld::run(const QString& sql) { Connection(db).run(sql); }
int SmallWorld::value(const QString& sql) const { return Connection(db).value(sql).toInt(); }
double SmallWorld::real(const QString& sql) const {
    Connection connection(db);
    Statement row = connection.query(sql);
    return row.next() ? row.real(0) : 0;
}
QString SmallWorld::text(const QString& sql) const { return Connection(db).value(sql).toText(); }

QByteArray contentOf(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}
