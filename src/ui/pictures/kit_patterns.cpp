#include "kit_patterns.h"

#include <QPolygonF>
#include <QStringList>

#include <iterator>

namespace {

/// Polygons, their corners as "x,y", with a semicolon between two of them.
struct JerseyRow {
    const char* body;
    const char* leftSleeve;
    const char* rightSleeve;
    bool collar;
};

constexpr const char* whole = "-60,-60 120,-60 120,120 -60,120";
constexpr const char* cuff = "-9,76 60,76 60,120 -9,120";
constexpr const char* none = "";

constexpr JerseyRow jerseyRows[] = {
    // 0 collar, cuffs and hem
    {"0,92 60,92 60,101 0,101", cuff, cuff, true},
    // 1 sleeves
    {none, whole, whole, true},
    // 2 a band across the chest
    {"0,30 60,30 60,54 0,54", none, none, false},
    // 3 hoops
    {"0,14 60,14 60,26 0,26; 0,38 60,38 60,50 0,50; 0,62 60,62 60,74 0,74; 0,86 60,86 60,98 0,98",
     "-9,22 60,22 60,44 -9,44; -9,66 60,66 60,88 -9,88", "-9,22 60,22 60,44 -9,44; -9,66 60,66 60,88 -9,88",
     false},
    // 4 a broad stripe down the middle
    {"19,0 41,0 41,101 19,101", cuff, cuff, false},
    // 5 stripes
    {"7,0 17,0 17,101 7,101; 25,0 35,0 35,101 25,101; 43,0 53,0 53,101 43,101", "17,-60 33,-60 33,120 17,120",
     "17,-60 33,-60 33,120 17,120", false},
    // 6 a sash
    {"0,0 10,0 60,62 60,94 0,30", none, none, false},
    // 7 the lower half, pointing down
    {"0,40 30,62 60,40 60,101 0,101", cuff, cuff, false},
    // 8 halves, the sleeves the other way round
    {"30,0 60,0 60,101 30,101", whole, none, false},
    // 9 a diamond
    {"0,45 30,13 60,45 30,77; 19,45 30,33 41,45 30,57", whole, whole, false},
};
static_assert(std::size(jerseyRows) == KitPatterns::jerseys);

constexpr const char* legRows[] = {
    none,                                            // 0 one colour
    "0,80 50,80 50,100 0,100",                       // 1 cuff
    "0,0 16,0 16,100 0,100",                         // 2 side
    "0,0 16,0 34,100 0,100",                         // 3 side, broader below
    "0,52 50,78 50,100 0,100",                       // 4 slanting cuff
    "0,66 50,66 50,76 0,76; 0,84 50,84 50,94 0,94",  // 5 two rings
    "22,0 50,0 50,100 22,100",                       // 6 inside
};
static_assert(std::size(legRows) == KitPatterns::shorts);

QPainterPath shapes(const char* text) {
    QPainterPath path;
    for (const QString& polygon : QString(text).split(';', Qt::SkipEmptyParts)) {
        QPolygonF corners;
        for (const QString& corner : polygon.split(' ', Qt::SkipEmptyParts)) {
            corners.append({corner.section(',', 0, 0).toDouble(), corner.section(',', 1).toDouble()});
        }
        path.addPolygon(corners);
        path.closeSubpath();
    }
    return path;
}

/// Rows of dots, every second one moved by half a step.
QPainterPath dotted(int width) {
    constexpr int step = 15;
    constexpr double radius = 4.6;
    QPainterPath path;
    for (int row = 0; row * step <= 100; ++row) {
        for (double x = row % 2 == 0 ? 0 : step / 2.0; x <= width; x += step) {
            path.addEllipse(QPointF(x, 6 + row * step), radius, radius);
        }
    }
    return path;
}

}  // namespace

KitPatterns::Jersey KitPatterns::jersey(int pattern) {
    if (pattern == dots) return {dotted(60), dotted(50), dotted(50), false};
    if (pattern < 0 || pattern >= jerseys) return {};
    const JerseyRow& row = jerseyRows[pattern];
    return {shapes(row.body), shapes(row.leftSleeve), shapes(row.rightSleeve), row.collar};
}

QPainterPath KitPatterns::leg(int pattern) {
    return pattern < 0 || pattern >= shorts ? QPainterPath() : shapes(legRows[pattern]);
}
