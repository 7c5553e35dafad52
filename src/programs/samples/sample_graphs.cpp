/*
 * Makes up stages and a curve of tiredness, draws them and returns them by name in one property
 * map. A stage is given as a few corners, and profile() fills the road between them with a point
 * each half kilometre.
 */
#include "sample_graphs.h"

#include "data_graph.h"
#include "engine.h"
#include "profile_graph.h"

#include <QQmlPropertyMap>

#include <cmath>

namespace {

/// A corner of the road's line: altitude (m) at a kilometre, and the type of the point there.
struct Corner {
    double km;
    int height;
    int type;
};

// Corners must come in order of rising km; one that is no farther than the one before adds no
// points. Of the first corner only km and height are used.
ProfileGraph* profile(const QList<Corner>& corners) {
    QList<RaceItem> road;
    for (qsizetype i = 1; i < corners.size(); ++i) {
        const Corner& from = corners[i - 1];
        const Corner& to = corners[i];
        while (road.size() * 0.5 < to.km) {
            // The number of points so far gives the place of the next: after 22 points it is km
            // 11.
            const double km = road.size() * 0.5;
            const double part = (km - from.km) / (to.km - from.km);
            // Two waves that add or take at most 1.5 % of the sum of both heights, so about 35 m
            // between 1720 and 640.
            const double bumps =
                (from.height + to.height) * (0.009 * std::sin(km * 0.9) + 0.006 * std::sin(km * 2.3));
            RaceItem point;
            point.Km = static_cast<float>(km);
            // Halfway from 420 m at km 0 to 610 m at km 22 the line is at 515, the waves take
            // about 3 off, and the cast cuts 511.8 down to 511.
            point.Height = static_cast<int>(std::lerp(from.height, to.height, part) + bumps);
            // Only the last point before the corner carries its type: km 21.5 for a corner at km
            // 22.
            point.Type = km + 0.5 >= to.km ? to.type : -1;
            road.append(point);
        }
    }
    auto* graph = new ProfileGraph;
    graph->DrawProfile(road);
    return graph;
}

}  // namespace

QObject* sampleGraphs(Engine& engine) {
    auto* screen = new QQmlPropertyMap(&engine);
    const auto show = [screen](const char* name, QObject* graph) {
        // The graphs are created without a parent; the map becomes their owner, and the engine
        // owns the map.
        graph->setParent(screen);
        screen->insert(name, QVariant::fromValue(graph));
    };
    show("mountains", profile({{0, 420, -1},
                               {22, 610, -1},
                               {31, 1150, 5},
                               {44, 560, 3},
                               {63, 1720, 4},
                               {80, 640, -1},
                               {92, 980, 6},
                               {98, 860, 3},
                               {117, 2110, 8},
                               {138, 700, -1},
                               {151, 890, 7},
                               {157, 820, -1},
                               {174, 1960, 28}}));
    show("hills", profile({{0, 180, -1},
                           {24, 240, 3},
                           {35, 520, 6},
                           {41, 280, -1},
                           {58, 310, 3},
                           {66, 690, 5},
                           {77, 250, -1},
                           {83, 410, 7},
                           {90, 260, -1},
                           {96, 430, 7},
                           {101, 300, 3},
                           {112, 640, 26}}));
    show("flat", profile({{0, 40, -1}, {60, 95, 3}, {88, 180, 7}, {120, 60, 3}, {186, 25, 2}}));
    auto* tiredness = new DataGraph;
    tiredness->DrawTiredness({52, 58, 66, 74, 71, 63, 55, 50, 57, 69, 82, 88, 76, 64});
    show("tiredness", tiredness);
    return screen;
}
