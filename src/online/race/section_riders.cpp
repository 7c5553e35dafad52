/*
 * Works out, for each frame, which picture every rider of a race section shows and where it
 * belongs. The constructor fixes all that depends on size, sharpness and number of riders, so an
 * object whose suits() has turned false has to be replaced before follow() is called again.
 * follow() rewrites riders_ in place and gets the strips of pedalling pictures from clothes(),
 * which paints a missing one at most once a frame and then keeps it.
 */
#include "section_riders.h"

#include "pictures.h"
#include "race_client.h"
#include "race_section.h"
#include "title_rider.h"

#include <QPainter>

#include <cmath>

namespace {

constexpr double bikeLength = 167;  // cm
constexpr double frontWheel = 133;  // cm, its edge before the rear hub
constexpr double cadence = 1.3;     // turns a second
constexpr double markSize = 0.24;   // bikes

// In pixels of a picture, not units of the item: a bike 334 units long at a sharpness of 2 gives
// 334 / 167 * 2 = 4.
double pixelsPerCentimetre(const RaceSection& section) {
    return section.bike() / bikeLength * section.sharpness();
}

QImage markImage(const RaceSection& section, const QColor& color) {
    const int size = static_cast<int>(std::lround(markSize * section.bike() * section.sharpness()));
    QImage image = Pictures::canvas({size, size});
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(QColor(0x0d1320), size * 0.12));
    painter.setBrush(color);
    // The outline is 0.12 of the size wide and half of it falls outside the triangle, so an inset
    // of 0.08 keeps it within the picture.
    const double edge = size * 0.08;
    painter.drawPolygon(QPolygonF{{{edge, edge}, {size - edge, edge}, {size / 2.0, size - edge}}});
    return image;
}

// Takes the last six characters, so "FF12AB34" gives #12AB34. The size is checked as well because
// QColor would also accept three digits.
QColor colorOf(const QString& digits, const QColor& other) {
    const QColor color('#' + digits.right(6));
    return digits.size() >= 6 && color.isValid() ? color : other;
}

TitleRider::Kit kitOf(const LeagueUser* user) {
    if (!user) return {0xfff2f5fa, 0xffadb8cc, 0xff14161f, 0xfff2f5fa, 0xff3b4a69};
    const QColor first = colorOf(user->M1, Qt::white);
    const QColor second = colorOf(user->M2, Qt::white);
    return {first, second, colorOf(user->C1, QColor(0x14161f)), second, first};
}

}  // namespace

SectionRiders::Key SectionRiders::keyOf(const RaceSection& section) {
    return {section.height(), section.bike(), section.sharpness(), section.motion().riders().size()};
}

SectionRiders::SectionRiders(const RaceSection& section)
    : key_(keyOf(section)),
      cell_(TitleRider::cell(pixelsPerCentimetre(section))),
      frame_(QPointF(TitleRider::left, TitleRider::top) * section.bike() / bikeLength,
             QSizeF(cell_) / section.sharpness()),
      ownMark_(markImage(section, QColor(0xffd105))),
      mateMark_(markImage(section, QColor(0x63c600))),
      riders_(key_.riders) {}

bool SectionRiders::suits(const RaceSection& section) const { return key_ == keyOf(section); }

QRectF SectionRiders::markFrame() const {
    const double size = markSize * key_.bike;
    return {0.45 * key_.bike, -1.4 * key_.bike, size, size};
}

/// One team a frame: painting takes a part of it.
const QImage* SectionRiders::clothes(int team, const RaceClient& client) {
    const LeagueUser* kit = client.kitOf(team);
    const int key = kit ? team : 0;  // 0: nobody knows yet
    const auto known = clothes_.find(key);
    if (known != clothes_.end()) return &known->second;
    // Uses up this frame's permission. Further teams without a strip get null until a later frame.
    if (!std::exchange(mayPaint_, false)) return nullptr;
    // Elements of an unordered_map stay where they are when it grows, so pointers given out
    // earlier remain valid.
    return &clothes_.emplace(key, TitleRider::strip(kitOf(kit), key_.bike / bikeLength * key_.sharpness))
                .first->second;
}

const std::vector<SectionRiders::Rider>& SectionRiders::follow(const RaceSection& section,
                                                               const RaceClient& client) {
    mayPaint_ = true;
    const double length = frontWheel / bikeLength * section.bike() * section.motion().scale();
    // Nothing checks the bounds of riders_ here; the section must have as many riders as the key
    // says.
    for (Rider* shown = riders_.data(); const RaceMotion::Rider& rider : section.motion().riders()) {
        // Without a new strip the rider keeps the one he had, if any.
        if (const QImage* image = clothes(rider.team, client)) shown->clothes = image;
        shown->mark = rider.isPlayer ? &ownMark_ : rider.isMate ? &mateMark_ : nullptr;
        // rider.x is the front of the bike. With a bike of 100 units and a scale of 1, the length
        // is 79.6, so x = 500 puts the rear wheel at 420.4.
        const double rear = rider.x - length;
        const double y = section.roadAt(rear);
        const double lane = (rider.lane + 0.6) / RaceMotion::lanes * section.roadWidth();
        shown->place = {rear, y + lane};
        shown->lean = std::atan2(section.roadAt(rider.x) - y, length);
        // The code shifts each rider's start and quickens him by up to 13 percent, so that they
        // don't pedal in step. Code 12 makes 1.3 * 1.013 turns a second, beginning at 4.44.
        const double turns =
            section.seconds() * cadence * (1 + 0.013 * (rider.code % 11)) + rider.code * 0.37;
        // Only the fraction of a turn counts, which keeps the phase below TitleRider::phases.
        const int phase = static_cast<int>((turns - std::floor(turns)) * TitleRider::phases);
        shown->source = QRect(QPoint(phase * cell_.width(), 0), cell_);
        ++shown;
    }
    return riders_;
}
