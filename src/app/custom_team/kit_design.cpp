/*
 * Holds the kit that the player designs, two colours and a pattern each for jersey and shorts, and
 * defines the pictures that show it. Opening a picker for one of the four colours sets
 * currentPick; pickAt then reads the chart at the given point and writes through picked() into
 * that colour, until endPick. Edits raise changed, and storeInto copies patterns and colours, the
 * latter as text, into the team.
 */
#include "kit_design.h"

#include "assets.h"
#include "dyed_picture.h"
#include "kit_color.h"
#include "kit_patterns.h"
#include "kit_rider.h"
#include "pictures.h"
#include "save_records.h"

#include <QPainter>
#include <QPainterPath>

#include <algorithm>
#include <cmath>

namespace {

constexpr int chartSize = 256;  // steps across the chart, and down

/// The light that a kit on show stands in.
QImage kitLight(const QString& /*name*/, QSize size) {
    QImage image = Pictures::canvas(size);
    QRadialGradient light(0, 0, 1);
    light.setStops(
        {{0, QColor(120, 150, 205, 110)}, {0.55, QColor(90, 118, 170, 44)}, {1, QColor(70, 95, 140, 0)}});
    QPainter painter(&image);
    painter.translate(size.width() / 2.0, size.height() / 2.0);
    // Lays the unit circle on the picture's edges: at 200 by 100 pixels the light is an ellipse of
    // that size, and the last stop's zero alpha leaves the corners clear.
    painter.scale(size.width() / 2.0, size.height() / 2.0);
    painter.fillRect(QRectF(-1, -1, 2, 2), light);
    return image;
}

/// A landscape for the top of a card: "stage-llano/12", the corner's radius in pixels behind the name.
QImage cardTop(const QString& name, QSize size) {
    const double radius = name.section('/', 1).toDouble();
    QImage image = Pictures::landscape(name.section('/', 0, 0), size);
    QPainterPath outline;
    // The rectangle reaches 2 * radius below the picture, which keeps the lower corners square:
    // with radius 12 and height 80 it is 104 high and its lower curves begin at 92, out of sight.
    outline.addRoundedRect(QRectF(0, 0, size.width(), size.height() + 2 * radius), radius, radius);
    Pictures::cutOut(image, outline);
    return image;
}

void definePictures() {
    // The initialiser of a static local runs once, so further KitDesigns define nothing again.
    static const bool defined = [] {
        Assets::define("KitRider/",
                       [](const QString& name, QSize size) { return dyedPicture(kitRider, name, size); });
        Assets::define("DesignedKit/", [](const QString& name, QSize size) {
            return dyedPicture(Pictures::kit, name, size);
        });
        Assets::define("KitLight", kitLight);
        Assets::define("CardTop/", cardTop);
        return true;
    }();
    Q_UNUSED(defined);
}

}  // namespace

KitDesign::KitDesign() : pickerTexture_(Pictures::colorChart({}, {chartSize, chartSize})) {
    definePictures();
}

void KitDesign::show(int pick) {
    currentPick = static_cast<Pick>(pick);
    emit pickChanged();
}

void KitDesign::ShowPickerMaillot(int type) { show(type); }
void KitDesign::ShowPickerCulotte(int type) { show(type); }

QColor* KitDesign::picked() {
    switch (currentPick) {
        case Jersey1:
            return &maillot1;
        case Jersey2:
            return &maillot2;
        case Shorts1:
            return &culote1;
        case Shorts2:
            return &culote2;
        // NoColor ends here, and pickAt then leaves all colours alone.
        default:
            return nullptr;
    }
}

void KitDesign::pickAt(double x, double y) {
    QColor* color = picked();
    // Uses floor, not the cast alone: x = -0.001 gives -0.256, which a cast would turn into column
    // 0, while floor makes it -1 and valid() refuses it. x = 0.5 gives column 128; x = 1 gives
    // 256, one past the last.
    const QPoint point(static_cast<int>(std::floor(x * chartSize)),
                       static_cast<int>(std::floor(y * chartSize)));
    if (!color || !pickerTexture_.valid(point)) return;
    *color = pickerTexture_.pixelColor(point);
    emit changed();
}

void KitDesign::endPick() { show(NoColor); }

void KitDesign::turnJersey(int pattern) {
    mStyle_ = std::clamp(pattern, 0, KitPatterns::jerseys - 1);
    emit changed();
}

void KitDesign::turnShorts(int pattern) {
    cStyle_ = std::clamp(pattern, 0, KitPatterns::shorts - 1);
    emit changed();
}

void KitDesign::CopyMaillot() {
    // Only the colours go over; the shorts keep their own pattern.
    culote1 = maillot1;
    culote2 = maillot2;
    emit changed();
}

void KitDesign::CopyCulotte() {
    maillot1 = culote1;
    maillot2 = culote2;
    emit changed();
}

void KitDesign::SwitchMaillot() {
    std::swap(maillot1, maillot2);
    emit changed();
}

void KitDesign::SwitchCulotte() {
    std::swap(culote1, culote2);
    emit changed();
}

void KitDesign::storeInto(TeamData& team) const {
    team.mStyle = mStyle_;
    team.cStyle = cStyle_;
    team.mColor1 = maillot1Text();
    team.mColor2 = maillot2Text();
    team.cColor1 = culote1Text();
    team.cColor2 = culote2Text();
}

QString KitDesign::maillot1Text() const { return KitColor::ColorToHexidecimal(maillot1); }
QString KitDesign::maillot2Text() const { return KitColor::ColorToHexidecimal(maillot2); }
QString KitDesign::culote1Text() const { return KitColor::ColorToHexidecimal(culote1); }
QString KitDesign::culote2Text() const { return KitColor::ColorToHexidecimal(culote2); }

#include "moc_kit_design.cpp"
