#pragma once

#include <QColor>
#include <QImage>
#include <QPainter>
#include <QString>

/// The game's pictures, drawn by code behind their paths. In QML they are "image://assets/" and the path;
/// the items `Flag`, `Jersey`, `SpecialityIcon`, `StageTypeIcon` and `SponsorLogo` know the paths.
namespace Pictures {

/// Gives every path its painter. Harmless to call again.
void define();

// The painters. `name` is what follows the path's prefix; null pictures mean that there is none.

/// A country's flag by its code: "12". Codes without a flag ("-1", "noflag") give a neutral pennant.
QImage flag(const QString& name, QSize size);

/// Symbols of one colour, white unless the name ends in another: "4", "4/ffd105".
QImage specialityIcon(const QString& name, QSize size);
QImage stageTypeIcon(const QString& name, QSize size);
QImage roleIcon(const QString& name, QSize size);
QImage bonusIcon(const QString& name, QSize size);

/// A jersey by its pattern and two colours, "3/e4032e/ffffff", or a whole kit if the same of the shorts
/// follows: "3/e4032e/ffffff/1/111111/ffffff". Pattern -1 leaves the jersey out.
QImage kit(const QString& name, QSize size);

/// A rider or a member of staff; `faceAddress` writes the name.
QImage face(const QString& name, QSize size);

/// Somebody from head to foot; `StandingRider::address` writes the name.
QImage standing(const QString& name, QSize size);

/// The shop window's mannequin; `Maniqui` writes the name.
QImage maniqui(const QString& name, QSize size);

/// The logo of a sponsor or a maker of bikes, by its code: "26". "0" is a place that no sponsor has taken.
QImage sponsorLogo(const QString& name, QSize size);

/// The country around a training camp, by the terrain: "stage-altamontana". It fills any size.
QImage landscape(const QString& name, QSize size);

/// All colours to choose from, for picking one by touching it: hues across, light above, dark below, greys at
/// the right edge.
QImage colorChart(const QString& name, QSize size);

// What the painters share

/// A drawing in one colour. In its file it is black, with white where the ground shows through.
QImage symbol(const QString& file, QColor color, QSize size);

/// A colour from its six hexadecimal digits ("ffd105"); grey if that is no colour.
QColor color(const QString& digits);
/// The largest size of this shape (width by height) that fits into `size`, in whole pixels.
QSize fitted(QSizeF shape, QSize size);
/// An empty picture to paint on.
QImage canvas(QSize size);
/// Keeps of `image` only what lies under `shape`, with smooth edges.
void cutOut(QImage& image, const QPainterPath& shape);
/// Rounds the corners and draws the thin light edge that parts dark pictures from the dark cards.
void roundOff(QImage& image, double corner);

}  // namespace Pictures
