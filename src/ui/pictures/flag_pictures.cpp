#include "country_codes.h"
#include "pictures.h"

#include <QFile>
#include <QPainterPath>
#include <QSvgRenderer>

namespace {

const QSizeF flagShape(4, 3);

/// Qt draws some of the common flags wrongly; the game has drawings of its own for these.
QString drawingOf(const QString& iso) {
    const QString own = ":/pictures/flags/" + iso + ".svg";
    return QFile::exists(own) ? own : ":/flags/" + iso + ".svg";
}

/// A grey cloth with a lighter corner: no country, or one that has no flag.
void drawPennant(QPainter& painter, QSizeF size) {
    painter.fillRect(QRectF({0, 0}, size), QColor("#56637d"));
    QPainterPath corner;
    corner.addPolygon(QPolygonF({{0, 0}, {size.width() * 0.6, size.height() / 2}, {0, size.height()}}));
    painter.fillPath(corner, QColor("#7f8ca6"));
}

}  // namespace

QImage Pictures::flag(const QString& name, QSize size) {
    QImage image = canvas(fitted(flagShape, size));
    const QRectF cloth(image.rect());
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    const QString iso = isoCode(name.toInt());
    QSvgRenderer drawing;
    if (!iso.isEmpty() && drawing.load(drawingOf(iso))) {
        drawing.render(&painter, cloth);
    } else {
        drawPennant(painter, cloth.size());
    }
    painter.end();
    roundOff(image, cloth.height() / 10);
    return image;
}
