/*
 * Registers the painters with Assets by path prefix and holds helpers they share. The flag
 * painter, for one, sizes its image with fitted(), starts from canvas(), paints, and finishes with
 * roundOff(), which calls cutOut().
 */
#include "pictures.h"

#include "assets.h"
#include "team_pictures.h"

#include <QPainterPath>

#include <algorithm>

void Pictures::define() {
    Assets::define("UI/Flags/", flag);
    Assets::define("UI/Specs/", specialityIcon);
    Assets::define("UI/RaceTypes/", stageTypeIcon);
    Assets::define("UI/Roles/", roleIcon);
    Assets::define("UI/Bonus/", bonusIcon);
    Assets::define("UI/Sponsors/H/pb_", sponsorLogo);
    Assets::define("UI/Sponsors/M/pb_", sponsorLogo);
    Assets::define("UI/Stages/", landscape);
    Assets::define("UI/ImagenesDeFondo/", landscape);
    Assets::define("UI/ColorChart", colorChart);
    Assets::define("Kit/", kit);
    Assets::define("UI/Faces/", face);
    Assets::define("Standing/", standing);
    Assets::define("Maniqui/", maniqui);
    defineTeamPictures();
}

QColor Pictures::color(const QString& digits) {
    const QColor read('#' + digits);
    return read.isValid() ? read : QColor(Qt::gray);
}

QSize Pictures::fitted(QSizeF shape, QSize size) {
    // A 4 by 3 shape in 100 by 100 gives 100 by 75. A very flat result could round to 0 pixels,
    // and QPainter cannot work on an empty image.
    return shape.scaled(size, Qt::KeepAspectRatio).toSize().expandedTo({1, 1});
}

QImage Pictures::canvas(QSize size) {
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    return image;
}

void Pictures::cutOut(QImage& image, const QPainterPath& shape) {
    QImage mask = canvas(image.size());
    QPainter inMask(&mask);
    inMask.setRenderHint(QPainter::Antialiasing);
    inMask.fillPath(shape, Qt::black);
    inMask.end();
    QPainter painter(&image);
    // Multiplies what is already in the image by the mask's alpha; the mask's black plays no part.
    painter.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    painter.drawImage(0, 0, mask);
}

void Pictures::roundOff(QImage& image, double corner) {
    const QRectF area(image.rect());
    const double edge = std::max(1.0, area.height() / 48);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(QColor(255, 255, 255, 46), edge));
    // Moved inwards by half the pen's width, so that the whole stroke lies inside the image.
    painter.drawRoundedRect(area.adjusted(edge / 2, edge / 2, -edge / 2, -edge / 2), corner, corner);
    // cutOut() opens its own painter on this image, and Qt allows only one at a time.
    painter.end();

    QPainterPath outline;
    outline.addRoundedRect(area, corner, corner);
    cutOut(image, outline);
}
