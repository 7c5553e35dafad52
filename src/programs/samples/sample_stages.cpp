/*
 * Collects what the drawing of one stage needs and offers it to QML as the properties of a map.
 * The road comes from the calendar built from `world-data`, without a career or a database.
 */
#include "sample_stages.h"

#include "calendar_races.h"
#include "engine.h"
#include "profile_graph.h"
#include "route_points.h"

#include <QQmlPropertyMap>

#include <algorithm>

namespace {

QVariantMap placeOf(const RaceItem& point) {
    // A climb replaces the sprint's "S". With climbOf at 4 the kind is "1", and a point that is
    // neither stays empty.
    const int climb = PointType::climbOf(point.Type);
    QString kind;
    if (point.Type == PointType::sprint) kind = "S";
    if (climb != 0) kind = climb == PointType::beyondCategory ? "HC" : QString::number(climb - 3);
    return {{"name", point.Name},
            {"km", point.Km},
            {"height", point.Height},
            {"kind", kind},
            {"cobbled", point.Extra1 == cobbledSurface}};
}

}  // namespace

QObject* sampleStage(Engine& engine, int race, int stage) {
    const std::vector<CalendarRace> calendar = buildCalendar("world-data");
    // The race must be in the calendar, as the result is used unchecked. Stages count from 1.
    const CalendarRace& entry = *std::find_if(
        calendar.begin(), calendar.end(), [&](const CalendarRace& one) { return one.race.RaceCode == race; });
    const QList<RaceItem>& road = entry.roads[stage - 1];

    int climbed = 0;
    QVariantList places;
    for (qsizetype i = 0; i < road.size(); ++i) {
        // Adds up the rises alone: heights of 100, 300, 250 and 400 give 200 + 150 = 350. Points
        // without a name count here too but are not listed.
        if (i > 0) climbed += std::max(0, road[i].Height - road[i - 1].Height);
        if (!road[i].Name.isEmpty()) places << placeOf(road[i]);
    }
    auto* screen = new QQmlPropertyMap(&engine);
    auto* graph = new ProfileGraph;
    // The engine owns the map and the map owns the graph, so they are deleted together.
    graph->setParent(screen);
    graph->DrawProfile(road);

    screen->insert("race", entry.race.Name);
    screen->insert("character", entry.character);
    screen->insert("country", entry.race.Country);
    screen->insert("title", road.first().Name + " – " + road.last().Name);
    // Reads "3/5" for the third of five stages and is empty for a one-day race.
    screen->insert("stage", entry.race.Stages > 1 ? QString("%1/%2").arg(stage).arg(entry.race.Stages) : "");
    screen->insert("profile", StageType::of(entry.race.StageProfiles, stage));
    screen->insert("length", road.last().Km);
    screen->insert("climbed", climbed);
    screen->insert("places", places);
    screen->insert("graph", QVariant::fromValue(graph));
    return screen;
}
