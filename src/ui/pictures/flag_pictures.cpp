#include "pictures.h"
#include "table_file.h"

#include <QHash>
#include <QPainterPath>
#include <QSvgRenderer>

namespace {

const QSizeF flagShape(4, 3);

/// Two-letter codes by country code.
const QHash<QString, QString>& isoCodes() {
    static const QHash<QString, QString> codes = [] {
        QHash<QString, QString> read;
        const TableFile countries(":/world-data/countries.tsv");
        for (const TableFile::Row& row : countries.rows()) read[row.text("Code")] = row.text("Iso").toLower();
        return read;
    }();
    return codes;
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
    const QString iso = isoCodes().value(name);
    QSvgRenderer drawing;
    if (!iso.isEmpty() && drawing.load(":/flags/" + iso + ".svg")) {
        drawing.render(&painter, cloth);
    } else {
        drawPennant(painter, cloth.size());
    }
    // A thin light edge parts dark flags from the dark cards.
    const double edge = std::max(1.0, cloth.height() / 48);
    const double corner = cloth.height() / 10;
    painter.setPen(QPen(QColor(255, 255, 255, 46), edge));
    painter.drawRoundedRect(cloth.adjusted(edge / 2, edge / 2, -edge / 2, -edge / 2), corner, corner);
    painter.end();

    QPainterPath outline;
    outline.addRoundedRect(cloth, corner, corner);
    cutOut(image, outline);
    return image;
}
