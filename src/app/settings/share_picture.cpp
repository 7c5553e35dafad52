/*
 * Paints the invitation picture from back to front: the landscape's layers, three riders on the
 * road, then the name on a tilted plate. All of it goes through one painter, whose state carries
 * over from step to step.
 */
#include "share_picture.h"

#include "title_landscape.h"
#include "title_rider.h"

#include <QPainter>

namespace {

constexpr QSize size(1280, 720);  // as many units as the landscape has
constexpr double centimetre = 0.55;

void paintRiders(QPainter& painter) {
    const TitleRider::Kit kits[] = {{0xff1f7ae0, 0xffffd105, 0xff102a5c, 0xffffd105, 0xff1f7ae0},
                                    {0xffe4032e, 0xffffffff, 0xff14161f, 0xffffffff, 0xfff2f5fa},
                                    {0xffffd105, 0xff14161f, 0xff14161f, 0xff14161f, 0xffffd105}};
    const QSize cell = TitleRider::cell(centimetre);
    double x = 470;
    // The riders get x 470, 574 and 678 and the cells 2, 9 and 16 of their strips, so a strip
    // needs at least 17 cells.
    int phase = 2;
    for (const TitleRider::Kit& kit : kits) {
        const QPointF place(x + TitleRider::left * centimetre,
                            TitleLandscape::road(x) + 12 + TitleRider::top * centimetre);
        painter.drawImage(place,
                          TitleRider::strip(kit, centimetre).copy(QRect({phase * cell.width(), 0}, cell)));
        x += 104;
        phase += 7;
    }
}

void paintName(QPainter& painter) {
    QFont font("Inter");
    font.setPixelSize(120);
    font.setWeight(QFont::Black);
    font.setItalic(true);
    // With the origin at (640, 170), the plate turns about its own middle. The painter stays moved
    // and turned, so whatever is painted after this would be too.
    painter.translate(size.width() / 2.0, 170);
    painter.rotate(-2);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0xffd105));
    painter.drawRoundedRect(QRectF(-360, -80, 720, 160), 16, 16);
    painter.setPen(QColor(0x0d1320));
    painter.setFont(font);
    painter.drawText(QRectF(-360, -80, 720, 160), Qt::AlignCenter, "DOSSARD");
}

}  // namespace

QImage sharePicture() {
    // The pixels start undefined, so the layers have to cover the whole picture.
    QImage picture(size, QImage::Format_RGB32);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    for (const QString layer : {"sky", "peaks", "ridge", "hills", "road"}) {
        painter.drawImage(0, 0, TitleLandscape::layer(layer + "/0/720", size));
    }
    paintRiders(painter);
    paintName(painter);
    return picture;
}
