/*
 * Paints a transparent layer of light and shadow for curly hair and keeps it for reuse. `curls`
 * rounds the wanted sharpness to a few steps and looks in a shared cache; on a miss, a
 * `CurlPainter` fills the whole of `curlArea`, row by row from the top. Its random numbers are
 * seeded by the curl size, so the pattern is the same at any sharpness.
 */
#include "curls.h"

#include "face_shapes.h"

#include <QCache>

#include <mutex>
#include <random>

namespace Faces {

namespace {

constexpr double loose = 2.5;
const QColor sun(255, 224, 186);

// For one picture: the constructor opens the painter on the image, and `paint` closes it, so call
// that once.
class CurlPainter {
public:
    CurlPainter(double curl, double pixels)
        : r_(curl),
          image_((curlArea.size() * pixels).toSize(), QImage::Format_ARGB32_Premultiplied),
          random_(static_cast<unsigned>(curl * 100)) {
        image_.fill(Qt::transparent);
        painter_.begin(&image_);
        painter_.setRenderHint(QPainter::Antialiasing);
        // From here on, coordinates are units of the head, with the corner of `curlArea` at the
        // first pixel.
        painter_.scale(pixels, pixels);
        painter_.translate(-curlArea.topLeft());
    }
    QImage paint() {
        r_ < loose ? coils() : locks();
        painter_.end();
        return image_;
    }

private:
    double uniform(double a, double b) { return a + (b - a) * (random_() % 10000) / 9999.0; }

    /// Tight curls: small arcs, lit above and dark below.
    void coils() {
        const double step = r_ * 1.25;
        for (double y = curlArea.top(); y < curlArea.bottom(); y += step) {
            QPainterPath above, below;
            for (double x = curlArea.left(); x < curlArea.right(); x += step) {
                const QPointF at(x + uniform(-0.55, 0.55) * step, y + uniform(-0.55, 0.55) * step);
                const double size = r_ * uniform(0.55, 1.05), turn = uniform(-70, 70);
                const QRectF box(at.x() - size * 0.8, at.y() - size * 0.8, size * 1.6, size * 1.5);
                // Qt counts angles anticlockwise from the right, so 200 to 320 degrees passes the
                // bottom, and 70 to 150 below passes the top. `arcMoveTo` keeps the arcs from
                // being joined by lines.
                below.arcMoveTo(box, 200 + turn);
                below.arcTo(box, 200 + turn, 120);
                const QRectF inner = box.adjusted(size * 0.25, size * 0.25, -size * 0.25, -size * 0.25);
                above.arcMoveTo(inner, 70 + turn);
                above.arcTo(inner, 70 + turn, 80);
            }
            painter_.strokePath(below, QPen(QColor(0, 0, 0, 60), r_ * 0.3, Qt::SolidLine, Qt::FlatCap));
            painter_.strokePath(above, QPen(alpha(sun, 0.16), r_ * 0.3, Qt::SolidLine, Qt::FlatCap));
        }
    }

    /// Large loose curls: rows of bent locks that fall away from the crown, each row over the one before.
    void locks() {
        const double across = r_ * 1.5, down = r_ * 1.2;
        const QPointF crown(1, -27);
        for (double y = curlArea.top(); y < curlArea.bottom(); y += down) {
            QPainterPath under, lock, shine;
            for (QPainterPath* path : {&under, &lock, &shine}) path->setFillRule(Qt::WindingFill);
            for (double x = curlArea.left(); x < curlArea.right(); x += across) {
                const QPointF at(x + uniform(-0.4, 0.4) * across, y + uniform(-0.3, 0.3) * down);
                // `turn` below is 90 degrees, straight down, under the crown. The 9 keeps the
                // direction pointing downwards before chance is added, even level with the crown:
                // 20 units beside it, atan2(9, 16) is about 29 degrees.
                const QPointF away = at - crown;
                // Down at the sides, outwards on top, and never quite the same
                const double turn = std::atan2(std::abs(away.y()) + 9, away.x() * 0.8) + uniform(-0.45, 0.45);
                const double size = r_ * uniform(0.9, 1.25), bend = uniform(0, 1) < 0.5 ? -1 : 1;
                // `d` runs along the lock and `n` across it; `bend` mirrors the S.
                const QPointF d = QPointF(std::cos(turn), std::sin(turn)) * size,
                              n(-d.y() * bend, d.x() * bend);
                const auto q = [&](double along, double aside) { return at + d * along + n * aside; };
                // An S, `wide` on both sides of a line that lies `aside`
                const auto leaf = [&](QPainterPath& path, double wide, double aside) {
                    path.moveTo(q(-1.25, -0.1));
                    path.cubicTo(q(-0.6, 0.85 + aside + wide), q(0.45, -0.85 + aside + wide), q(1.25, 0.25));
                    path.cubicTo(q(0.45, -0.85 + aside - wide), q(-0.6, 0.85 + aside - wide), q(-1.25, -0.1));
                };
                leaf(under, 0.95, 0);
                leaf(lock, 0.75, 0);
                // `n` already contains `bend`, so multiplying by it again puts the broad light on
                // the same side of mirrored locks.
                leaf(shine, 0.2, 0.3 * bend);
                leaf(shine, 0.07, -0.3 * bend);
            }
            painter_.fillPath(under.translated(0.15, 0.45), QColor(0, 0, 0, 76));
            // Erases what lies under the new locks, earlier rows included, so that just a rim of
            // shadow shows around them. The mode must be set back before the shine, which would
            // erase too.
            painter_.setCompositionMode(QPainter::CompositionMode_DestinationOut);
            painter_.fillPath(lock, Qt::black);
            painter_.setCompositionMode(QPainter::CompositionMode_SourceOver);
            painter_.fillPath(shine, alpha(sun, 0.2));
        }
    }

    double r_;
    // Declared before the painter, so that it outlives it.
    QImage image_;
    QPainter painter_;
    std::mt19937 random_;
};

}  // namespace

QImage curls(double curl, double pixelsPerUnit) {
    constexpr int kept = 16 * 1024;  // kB
    static std::mutex mutex;
    static QCache<std::pair<int, int>, QImage> known(kept);

    // Few sizes serve all heads, and none needs to be sharper than this
    const double pixels = std::min(4.0, std::exp2(std::ceil(2 * std::log2(pixelsPerUnit)) / 2));
    const std::pair key(qRound(curl * 10), qRound(pixels * 100));
    {
        const std::lock_guard lock(mutex);
        // Copied while the lock is held, since another thread's insert may delete the cached
        // image.
        if (const QImage* found = known.object(key)) return *found;
    }
    // Painted without the lock, so that other heads needn't wait. Two threads may paint the same
    // curls; the later one then replaces an equal picture.
    const QImage made = CurlPainter(curl, pixels).paint();
    const std::lock_guard lock(mutex);
    // The cost is in kB: at 4 pixels per unit, 288 x 400 pixels cost 451, so about 36 fit.
    known.insert(key, new QImage(made), static_cast<int>(made.sizeInBytes() / 1024) + 1);
    return made;
}

}  // namespace Faces
