/*
 * Registers painters with `Assets` under name prefixes, so that a picture is asked for by text and
 * size. The two dyed kinds go through `dyedPicture`, the others are painted directly.
 */
#include "team_pictures.h"

#include "assets.h"
#include "dyed_picture.h"
#include "kit_rider.h"
#include "pictures.h"

#include <QPainter>
#include <QPainterPath>

namespace {

/// The light that a kit on show stands in.
QImage kitLight(const QString& /*name*/, QSize size) {
    QImage image = Pictures::canvas(size);
    QRadialGradient light(0, 0, 1);
    light.setStops(
        {{0, QColor(120, 150, 205, 110)}, {0.55, QColor(90, 118, 170, 44)}, {1, QColor(70, 95, 140, 0)}});
    QPainter painter(&image);
    painter.translate(size.width() / 2.0, size.height() / 2.0);
    // Half the size becomes one unit, so the gradient's circle of radius 1 turns into an ellipse
    // that touches all four edges.
    painter.scale(size.width() / 2.0, size.height() / 2.0);
    painter.fillRect(QRectF(-1, -1, 2, 2), light);
    return image;
}

/// A landscape for the top of a card: "stage-llano/12", the corner's radius in pixels behind the name.
QImage cardTop(const QString& name, QSize size) {
    const double radius = name.section('/', 1).toDouble();
    QImage image = Pictures::landscape(name.section('/', 0, 0), size);
    QPainterPath outline;
    // The extra height pushes the lower corners out of the picture, leaving only the upper ones
    // round: at 200 high and radius 12 the outline ends at 224.
    outline.addRoundedRect(QRectF(0, 0, size.width(), size.height() + 2 * radius), radius, radius);
    Pictures::cutOut(image, outline);
    return image;
}

}  // namespace

void defineTeamPictures() {
    static const bool defined = [] {
        Assets::define("KitRider/", kitRider);
        Assets::define("RidersHead/", ridersHead);
        Assets::define("DesignedKit/", [](const QString& name, QSize size) {
            return dyedPicture(Pictures::kit, name, size);
        });
        Assets::define("KitLight", kitLight);
        Assets::define("CardTop/", cardTop);
        return true;
    }();
    Q_UNUSED(defined);
}
