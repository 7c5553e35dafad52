/*
 * Turns a name such as "4/ffd105" into an icon of one colour. Each table has its own public
 * painter, which passes it to icon(); that finds the row for the number, settles the colour and
 * hands the SVG to symbol(). There the drawing is rendered on a transparent square and recoloured
 * pixel by pixel. Landscapes and sponsor logos use symbol() too, so a change to it reaches them.
 */
#include "pictures.h"

#include <QSvgRenderer>

#include <span>

namespace {

/// Drawings in icons/, by the number in the picture's path.
struct IconRow {
    int number;
    const char* drawing;
};

constexpr IconRow specialities[] = {
    {1, "stopwatch"},                 // time trials
    {2, "trophy"},                    // three-week races
    {3, "medal"},                     // one-week races
    {4, "peaks"},                     // climbs
    {5, "bolt"},                      // sprints
    {6, "cobbles"},   {7, "laurel"},  // one-day classics
    {8, "flame"},                     // attacks
    {9, "wheel"},                     // flat roads
};
constexpr IconRow stageTypes[] = {{0, "hills"}, {1, "peaks"}, {2, "cobbles"}, {3, "road"}, {4, "stopwatch"}};
constexpr IconRow roles[] = {
    {1, "crown"},      // leader
    {2, "bolt"},       // sprinter
    {3, "bottle"},     // works for the leader
    {4, "breakaway"},  // free
    {5, "lead_out"},   // works for the sprinter
};
constexpr IconRow bonuses[] = {
    {1, "peaks"}, {2, "road"}, {3, "stopwatch"}, {4, "cobbles"}, {5, "descent"}, {6, "bolt"}, {7, "heart"},
};

QImage icon(std::span<const IconRow> rows, const QString& name, QSize size) {
    const QString number = name.section('/', 0, 0);
    const QString color = name.section('/', 1);
    for (const IconRow& row : rows) {
        // Compared as text, so an empty or unreadable name matches no row; toInt() would turn it
        // into 0, which is a stage type.
        if (QString::number(row.number) != number) continue;
        const QString file = QString(":/pictures/icons/%1.svg").arg(row.drawing);
        return Pictures::symbol(file, color.isEmpty() ? QColor(Qt::white) : Pictures::color(color), size);
    }
    return {};
}

}  // namespace

QImage Pictures::symbol(const QString& file, QColor color, QSize size) {
    QImage image = canvas(fitted({1, 1}, size));
    QPainter painter(&image);
    QSvgRenderer(file).render(&painter);
    painter.end();
    for (int y = 0; y < image.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x) {
            // Opaque black gives 255 - 0 = 255, opaque white 255 - 255 = 0, and half-covered black
            // 128 - 0 = 128, so edges stay smooth. The result becomes the alpha of the new colour,
            // whose own alpha is ignored.
            const int ink = qAlpha(line[x]) - qRed(line[x]);  // colours are premultiplied
            line[x] = qPremultiply(qRgba(color.red(), color.green(), color.blue(), ink));
        }
    }
    return image;
}

QImage Pictures::specialityIcon(const QString& name, QSize size) { return icon(specialities, name, size); }
QImage Pictures::stageTypeIcon(const QString& name, QSize size) { return icon(stageTypes, name, size); }
QImage Pictures::roleIcon(const QString& name, QSize size) { return icon(roles, name, size); }
QImage Pictures::bonusIcon(const QString& name, QSize size) { return icon(bonuses, name, size); }
