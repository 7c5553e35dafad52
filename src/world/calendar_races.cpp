/*
 * Builds the season's races from tables of text and writes them to the database. `buildCalendar`
 * joins each row of the race table with its country, its climate and one recipe for each stage,
 * lays the roads from these and sorts the result by code. Nothing is stored at that point:
 * `storeCalendar` takes the finished list and writes a row for each race and a table of points for
 * its roads. Wrong input ends the building with an error, so no partial calendar comes back.
 */
#include "calendar_races.h"

#include "failure.h"
#include "route_points.h"
#include "schema.h"
#include "sql_connection.h"
#include "table_file.h"
#include "womens_road.h"

#include <QHash>

#include <algorithm>

namespace {

// The words that the climate column may hold; any other is an error in `buildCalendar`. No word
// leads to 2.
const QHash<QString, int> climates = {{"wet", 0}, {"dry", 1}, {"arab", 3}, {"asia", 4}, {"america", 5}};

struct Country {
    int code = 0;
    int continent = 0;
};

QHash<QString, Country> readCountries(const QString& path) {
    QHash<QString, Country> countries;
    const TableFile table(path);
    for (const TableFile::Row& row : table.rows()) {
        // If a country stands in the table twice, the later row replaces the earlier one.
        countries[row.text("Iso")] = {row.integer("Code"), row.integer("Continent")};
    }
    return countries;
}

FullRaceItem readRace(const TableFile::Row& row, const QHash<QString, Country>& countries) {
    const auto country = countries.constFind(row.text("Iso"));
    // The lines below use the iterator, so this relies on `fail` not coming back.
    if (country == countries.constEnd()) row.fail("no country " + row.text("Iso"));

    FullRaceItem race;
    race.RaceCode = row.integer("Code");
    race.Name = row.text("Name");
    race.Country = country->code;
    race.Continent = country->continent;
    race.Category = row.integer("Category");
    race.RaceStyle = row.integer("Style");
    race.StageProfiles = row.text("Profiles");
    // Each character of the profiles is one stage, so the table needs no number of stages that
    // could contradict them. Five characters and a start on day 10 give an end on day 14.
    race.Stages = static_cast<int>(race.StageProfiles.size());
    race.StartDate = row.integer("Day");
    race.EndDate = race.StartDate + race.Stages - 1;

    const bool tour = race.Stages > 1;
    const bool grandTour = race.Stages > 5;
    // One stage makes type 1, two to five make type 2, and more make type 3.
    race.Type = grandTour ? 3 : tour ? 2 : 1;
    // Categories 1, 2 and 3 give the levels 4, 3 and 2, which leaves 5 to the grand tours.
    race.Level = grandTour ? 5 : 5 - race.Category;  // its standing among riders
    race.Points = race.Mountain = race.Young = tour ? 1 : 0;
    return race;
}

const StageRecipe& findStage(const std::vector<StageRecipe>& stages, int race, int stage,
                             const TableFile::Row& row) {
    for (const StageRecipe& recipe : stages) {
        // If two recipes name the same stage, the first is used; the surplus shows up in the count
        // of roads in `buildCalendar`.
        if (recipe.race == race && recipe.stage == stage) return recipe;
    }
    row.fail(QString("stage %1 has no road").arg(stage));
}

}  // namespace

std::vector<CalendarRace> buildCalendar(const QString& worldData, World world) {
    const QHash<QString, Country> countries = readCountries(worldData + "/countries.tsv");
    const std::vector<StageRecipe> stages = readStages(worldData);
    const TableFile table(worldData + "/races.tsv");

    std::vector<CalendarRace> calendar;
    size_t ridden = 0;
    for (const TableFile::Row& row : table.rows()) {
        // The reference holds only until the next row adds a race, since the vector may then move
        // its elements.
        CalendarRace& entry = calendar.emplace_back();
        entry.race = readRace(row, countries);
        entry.character = row.text("Character");
        const auto climate = climates.constFind(row.text("Climate"));
        if (climate == climates.constEnd()) row.fail("no climate " + row.text("Climate"));

        const PartOfWorld part = PartOfWorld::of(row.text("Iso"), *climate);

        ridden += static_cast<size_t>(entry.race.Stages);
        // Points are numbered from 1 in each race and on through its stages. If the first stage
        // has 300 points, the second begins at 301.
        int nextCode = 1;
        for (int stage = 1; stage <= entry.race.Stages; ++stage) {
            const bool timeTrial = StageType::of(entry.race.StageProfiles, stage) == StageType::timeTrial;
            const StageRecipe& recipe = findStage(stages, entry.race.RaceCode, stage, row);
            const QList<RaceItem> road = layRoute(recipe, timeTrial, *climate, nextCode, part);
            // The women's road is derived from the men's and starts at the same code, but may have
            // another number of points. So the next code is taken from the road that was kept.
            entry.roads.push_back(world == World::men ? road : womensRoad(recipe, road, nextCode));
            nextCode += static_cast<int>(entry.roads.back().size());
        }
    }
    // Every stage has found a recipe by now, so this catches the opposite case, such as a road for
    // a race that isn't in the table.
    if (ridden != stages.size()) {
        throw Failure(
            QString("%1 holds %2 roads for %3 stages").arg(worldData).arg(stages.size()).arg(ridden));
    }
    // The rows may stand in any order in the file; `checkSeason` and the callers get them by
    // rising code.
    std::sort(calendar.begin(), calendar.end(), [](const CalendarRace& first, const CalendarRace& second) {
        return first.race.RaceCode < second.race.RaceCode;
    });
    return calendar;
}

void storeCalendar(Connection& connection, const std::vector<CalendarRace>& calendar) {
    // Names no columns, so the values below must keep the order of the table's columns.
    Statement races =
        connection.prepare("INSERT INTO Races VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)");
    for (const auto& [race, character, roads] : calendar) {
        races.run(race.RaceCode, race.Name, race.Country, race.Level, race.Stages, race.Category,
                  race.RaceStyle, race.Type, race.Continent, race.StartDate, race.EndDate, race.Points,
                  race.Mountain, race.Young, race.StageProfiles, race.Estado);
        // Comes before the next statement, because SQLite can't prepare an insert into a table
        // that doesn't exist.
        createRouteTable(connection, race.RaceCode);
        Statement points = connection.prepare(
            QString("INSERT INTO X%1 VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)").arg(race.RaceCode));
        for (const QList<RaceItem>& road : roads) {
            // Goes by index because the gradient is worked out from the road and the position in
            // it, not read from the point.
            for (qsizetype i = 0; i < road.size(); ++i) {
                const RaceItem& point = road[i];
                points.run(point.Code, point.Stage, point.Km, point.Height, point.Type, point.Name,
                           gradientAt(road, i), point.Environment, point.Extra1, point.Extra2, point.Climate);
            }
        }
    }
}
