/*
 * Tests a season's races against fixed rules and gathers a line of text for each breach, so that
 * one run shows all of them instead of stopping at the first. `checkSeason` looks at the codes,
 * then at each race by itself, then at the days of each category. `checkCalendar` does the same
 * and goes on to the points of every road. An empty list means that no rule was broken. The races
 * must come in rising order of their codes, or `checkCodes` reports the order as well.
 */
#include "calendar_check.h"

#include "day_phase.h"
#include "race_calendar.h"
#include "route_check.h"

#include <QMap>
#include <QSet>

#include <algorithm>

namespace {

/// The races of this world, by first and last code. Several rules look races up by them.
constexpr std::pair<int, int> codes[] = {{1, 1},   {3, 3},   {6, 10},  {12, 30}, {32, 38},
                                         {40, 52}, {54, 55}, {57, 65}, {68, 68}};

constexpr int firstDay = 3;            // the fields are drawn a day earlier, never on the season's first
constexpr int lastDay = daysOfSeason;  // of category 1; category 2 ends a day earlier, category 3 two days
constexpr int longestPause = 3;        // days on which a category has no race

// `holds` is true for a race in order; `fault` is the text for one that isn't.
struct RaceRule {
    const char* fault;
    bool (*holds)(const FullRaceItem&);
};
// Every rule is put to every race, whatever the others found, so none may rely on an earlier one
// having held.
constexpr RaceRule raceRules[] = {
    {"no name", [](const FullRaceItem& race) { return !race.Name.trimmed().isEmpty(); }},
    {"no such country", [](const FullRaceItem& race) { return race.Country >= 1 && race.Country <= 195; }},
    {"no such continent",
     [](const FullRaceItem& race) { return race.Continent >= 1 && race.Continent <= 5; }},
    {"no such category", [](const FullRaceItem& race) { return race.Category >= 1 && race.Category <= 3; }},
    {"no team knows whom to send",
     [](const FullRaceItem& race) { return race.RaceStyle >= 1 && race.RaceStyle <= 4; }},
    {"starts too early", [](const FullRaceItem& race) { return race.StartDate >= firstDay; }},
    {"ends too late", [](const FullRaceItem& race) { return race.EndDate <= lastDay + 1 - race.Category; }},
    {"has not one day for each stage",
     [](const FullRaceItem& race) { return race.EndDate - race.StartDate + 1 == race.Stages; }},
    {"has not one profile for each stage",
     [](const FullRaceItem& race) { return race.StageProfiles.size() == race.Stages; }},
    // Prizes and morale are laid down for these lengths.
    {"has not 1 or 5 stages, nor 12 as a grand tour",
     [](const FullRaceItem& race) {
         return hasGrandTourCode(race.RaceCode) ? race.Stages == grandTourStages
                                                : race.Stages == 1 || race.Stages == 5;
     }},
    {"a grand tour is of category 1",
     [](const FullRaceItem& race) { return !hasGrandTourCode(race.RaceCode) || race.Category == 1; }},
    {"teams send the wrong riders",
     [](const FullRaceItem& race) {
         constexpr int styles[] = {1, 2, 4, 3, 2};  // of a day of each profile
         // Only the first stage matters, as longer races pass below. A text that doesn't start
         // with a digit gives 0.
         const int profile = race.StageProfiles.left(1).toInt();
         // The range is tested before the array is read, so a profile outside 1 to 5 passes here.
         // A one-day race of profile 3 needs style 4, the third entry.
         return race.Stages > 1 || profile < 1 || profile > 5 || race.RaceStyle == styles[profile - 1];
     }},
    {"is already decided for the player", [](const FullRaceItem& race) { return race.Estado == 0; }},
};

QSet<int> expectedCodes() {
    QSet<int> expected;
    for (const auto& [first, last] : codes) {
        // Both ends belong to the range: {6, 10} stands for 6, 7, 8, 9 and 10.
        for (int code = first; code <= last; ++code) expected.insert(code);
    }
    return expected;
}

void checkCodes(const std::vector<FullRaceItem>& races, QStringList& lines) {
    QSet<int> missing = expectedCodes();
    int before = 0;
    for (const FullRaceItem& race : races) {
        // Removal fails both for a code that was never expected and for one already taken out by
        // an earlier race, hence the double wording.
        if (!missing.remove(race.RaceCode)) {
            lines << QString("race code %1 must not exist, or only once").arg(race.RaceCode);
        }
        // Codes must rise strictly, so two neighbours with the same code get this line in addition
        // to the one above.
        if (race.RaceCode <= before) {
            lines << QString("race %1 stands behind race %2").arg(race.RaceCode).arg(before);
        }
        before = race.RaceCode;
    }
    // What is left was met by no race. A QSet has no fixed order, so these lines may come in a
    // different order from run to run.
    for (const int code : missing) lines << QString("race %1 is missing").arg(code);
}

/// The day loop runs one race of each category a day, and no club should have to wait long for one.
void checkDays(const std::vector<FullRaceItem>& races, int category, QStringList& lines) {
    // A sorted map, since the search for pauses below walks through the days in order.
    QMap<int, QString> days;
    for (const FullRaceItem& race : races) {
        if (race.Category != category) continue;
        for (int day = race.StartDate; day <= race.EndDate; ++day) {
            if (days.contains(day)) {
                lines << QString("day %1: %2 and %3 are both of category %4")
                             .arg(day)
                             .arg(days[day], race.Name)
                             .arg(category);
            }
            // The later race takes the day over, so a third one on the same day is reported
            // against the second.
            days[day] = race.Name;
        }
    }
    // The day before the first possible one, so that a late start counts as a pause. With the
    // first race on day 7, 7 - 2 - 1 gives 4 free days, one too many, and days 3 to 6 are
    // reported.
    int before = firstDay - 1;
    // The added day is the one after the last on which this category may race. It makes the pause
    // at the season's end count, and a category without races gets a line too.
    for (const int day : days.keys() + QList<int>{lastDay + 2 - category}) {
        if (day - before - 1 > longestPause) {
            lines << QString("category %1 has no race from day %2 to %3")
                         .arg(category)
                         .arg(before + 1)
                         .arg(day - 1);
        }
        before = day;
    }
}

void checkRoads(const CalendarRace& entry, World world, QStringList& lines) {
    if (entry.roads.size() != entry.race.Stages) lines << entry.race.Name + ": not every stage has a road";
    int stage = 0;
    // Not set back between stages: the codes of points rise through the whole race. Gaps between
    // them are allowed.
    int code = 0;
    for (const QList<RaceItem>& road : entry.roads) {
        lines += checkRoad(entry.race, ++stage, road, world);
        for (const RaceItem& point : road) {
            if (point.Code <= code || point.Stage != stage) {
                lines
                    << QString("%1: point %2 stands in the wrong place").arg(entry.race.Name).arg(point.Code);
            }
            // Taken over even from a misplaced point. Of the codes 1, 5, 3, 4 only 3 is reported,
            // because 4 is compared with 3.
            code = point.Code;
        }
    }
}

}  // namespace

QStringList checkSeason(const std::vector<FullRaceItem>& races) {
    QStringList lines;
    checkCodes(races, lines);
    QSet<QString> names;
    for (const FullRaceItem& race : races) {
        const QString place = QString("%1 %2: ").arg(race.RaceCode).arg(race.Name);
        for (const RaceRule& rule : raceRules) {
            if (!rule.holds(race)) lines << place + rule.fault;
        }
        // The line goes to the later of the two races; the first bearer of the name gets none.
        if (names.contains(race.Name)) lines << place + "another race has this name";
        names.insert(race.Name);
    }
    for (int category = 1; category <= 3; ++category) checkDays(races, category, lines);
    return lines;
}

QStringList checkCalendar(const std::vector<CalendarRace>& calendar, World world) {
    // The order of the calendar is kept in the copy, as the check of the codes needs it.
    std::vector<FullRaceItem> races;
    for (const CalendarRace& entry : calendar) races.push_back(entry.race);
    QStringList lines = checkSeason(races);
    for (const CalendarRace& entry : calendar) checkRoads(entry, world, lines);
    return lines;
}
