#include "title_scenery.h"

#include "assets.h"
#include "title_landscape.h"
#include "title_paintings.h"
#include "title_rider.h"

#include <QOpenGLContext>
#include <QOpenGLFunctions>
#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRendererInterface>
#include <QSGTransformNode>

#include <array>
#include <numbers>

namespace {

constexpr int stepLength = 33;       // ms from one picture to the next
constexpr int longStepLength = 66;   // the same without a graphics chip
constexpr double headStart = 25;     // s: the first look meets the bunch on the road
constexpr double lap = 62;           // s until the same riders come again
constexpr double speed = 54;         // units a second
constexpr double start = -120;       // where a rider sets out, left of the picture
constexpr double centimetre = 0.45;  // units

using TitleRider::Kit;
const std::array<Kit, 8> kits = {{
    // jersey   band      shorts    helmet    bike
    {0xffe4032e, 0xffffffff, 0xff14161f, 0xffffffff, 0xfff2f5fa},
    {0xff1f7ae0, 0xffffd105, 0xff102a5c, 0xffffd105, 0xff1f7ae0},
    {0xfff2f5fa, 0xff1c9a5b, 0xff14161f, 0xff1c9a5b, 0xff14161f},
    {0xffffd105, 0xff14161f, 0xff14161f, 0xff14161f, 0xffffd105},
    {0xff14a3a8, 0xffffffff, 0xff0d3b4a, 0xffffffff, 0xffef7d2d},
    {0xffef7d2d, 0xff2b2f45, 0xff2b2f45, 0xffef7d2d, 0xff2b2f45},
    {0xff7b3fb8, 0xffff9fc0, 0xff2a1746, 0xfff2f5fa, 0xff7b3fb8},
    {0xff2c3350, 0xff7fd6ff, 0xff14161f, 0xff7fd6ff, 0xffe4032e},
}};

struct Starter {
    double after;  // s behind the first
    double lane;   // 0 at the far edge of the road, 1 at the near one
    int kit;
    double cadence;  // turns a second
};

// From the far side of the road to the near one, as they cover each other: two in front, the bunch, and one
// who has lost touch.
const std::array<Starter, 14> starters = {{
    {13.2, 0.08, 2, 1.18},
    {15.4, 0.10, 5, 1.26},
    {16.9, 0.13, 1, 1.12},
    {0.0, 0.30, 3, 1.22},
    {12.2, 0.34, 0, 1.24},
    {14.2, 0.36, 4, 1.15},
    {16.1, 0.40, 6, 1.20},
    {18.0, 0.42, 7, 1.10},
    {1.9, 0.52, 0, 1.16},
    {13.3, 0.62, 3, 1.21},
    {15.2, 0.66, 0, 1.13},
    {17.2, 0.68, 2, 1.25},
    {14.3, 0.88, 7, 1.19},
    {23.5, 0.55, 5, 1.02},
}};

double positionOf(const Starter& rider, double seconds) {
    const double since = std::fmod(seconds + headStart - rider.after + lap, lap);
    const double surge = 5 * std::sin(seconds * 0.31 + rider.after * 2.3);
    return start + speed * since + surge;
}

/// Whether there is no graphics chip, so that the processor paints each pixel.
bool isPaintedByProcessor(QQuickWindow& window) {
    QSGRendererInterface& renderer = *window.rendererInterface();
    if (renderer.graphicsApi() == QSGRendererInterface::Software) return true;
    if (renderer.graphicsApi() != QSGRendererInterface::OpenGL) return false;
    auto* context = static_cast<QOpenGLContext*>(
        renderer.getResource(&window, QSGRendererInterface::OpenGLContextResource));
    const auto name = reinterpret_cast<const char*>(context->functions()->glGetString(GL_RENDERER));
    const QString chip = QString::fromLatin1(name).toLower();
    return chip.contains("llvmpipe") || chip.contains("softpipe") || chip.contains("swiftshader");
}

/// All riders, each a picture of the strip in the colours of their team. It transforms nothing, but only
/// below a transform does Qt's software renderer know where a rider who moves belongs.
class BunchNode : public QSGTransformNode {
public:
    /// `pixels` of the screen make a unit of the landscape.
    BunchNode(QQuickWindow& window, double pixels)
        : window_(window), pixels_(pixels), cell_(TitleRider::cell(pixels * centimetre)) {
        for (size_t i = 0; i < starters.size(); ++i) appendChildNode(new QSGTransformNode);
    }

    double pixels() const { return pixels_; }

    /// Without a graphics chip, `upright` pictures are quicker than those that lean with the road.
    void show(double seconds, double unit, bool upright) {
        dress();
        QSGNode* place = firstChild();
        for (const Starter& rider : starters) {
            move(static_cast<QSGTransformNode&>(*place), rider, seconds, unit, upright);
            place = place->nextSibling();
        }
    }

private:
    /// Brings in the riders of the next team. Painting one takes a part of a frame, so others wait.
    void dress() {
        for (bool hasTime = true; hasTime && strips_.size() < kits.size();) {
            const int team = static_cast<int>(strips_.size());
            const QString name = "rider/" + QString::number(team);
            const QSize size(cell_.width() * TitleRider::phases, cell_.height());
            hasTime = !WallSteps::isWatched() || TitlePaintings::has(name, size);
            const QImage strip = TitlePaintings::get(
                name, size, [&] { return TitleRider::strip(kits[team], pixels_ * centimetre); });
            strips_.emplace_back(window_.createTextureFromImage(strip, QQuickWindow::TextureHasAlphaChannel));

            QSGNode* place = firstChild();
            for (const Starter& rider : starters) {
                if (rider.kit == team) place->appendChildNode(picture(*strips_.back()));
                place = place->nextSibling();
            }
        }
    }

    QSGImageNode* picture(QSGTexture& strip) {
        QSGImageNode* made = window_.createImageNode();
        made->setTexture(&strip);
        made->setFiltering(QSGTexture::Linear);
        return made;
    }

    void move(QSGTransformNode& place, const Starter& rider, double seconds, double unit, bool upright) {
        auto* picture = static_cast<QSGImageNode*>(place.firstChild());
        if (!picture) return;
        const double x = positionOf(rider, seconds);
        const double y = TitleLandscape::road(x) + rider.lane * (TitleLandscape::roadWidth - 6) + 2;
        const double climb = TitleLandscape::road(x + 20) - TitleLandscape::road(x - 20);
        QMatrix4x4 matrix;
        matrix.translate(static_cast<float>(x * unit), static_cast<float>(y * unit));
        if (!upright) matrix.rotate(qRadiansToDegrees(static_cast<float>(std::atan2(climb, 40.0))), 0, 0, 1);
        place.setMatrix(matrix);

        const double turns = seconds * rider.cadence + rider.after;
        const int phase = static_cast<int>((turns - std::floor(turns)) * TitleRider::phases);
        picture->setSourceRect(QRect(QPoint(phase * cell_.width(), 0), cell_));
        picture->setRect(QRectF(QPointF(TitleRider::left, TitleRider::top) * centimetre * unit,
                                QSizeF(cell_) * unit / pixels_));
    }

    QQuickWindow& window_;
    double pixels_;
    QSize cell_;
    std::vector<std::unique_ptr<QSGTexture>> strips_;  // by team
};

QImage layer(const QString& name, QSize size) {
    return TitlePaintings::get(name, size, [&] { return TitleLandscape::layer(name, size); });
}

}  // namespace

TitleScenery::TitleScenery(QQuickItem* parent) : QQuickItem(parent) {
    static const bool defined = (Assets::define("Title/", layer), true);
    Q_UNUSED(defined);
    setFlag(ItemHasContents);
    steps_.setInterval(paintedByHand_ ? longStepLength : stepLength);
}

void TitleScenery::step(double seconds) {
    seconds_ += seconds;
    shownFor_ += seconds;
    emit secondsChanged();
    update();
    if (shownFor_ > lap) steps_.stop();
}

void TitleScenery::itemChange(ItemChange change, const ItemChangeData& value) {
    if (change == ItemVisibleHasChanged || change == ItemSceneChange) {
        shownFor_ = 0;
        isVisible() && window() ? steps_.start() : steps_.stop();
    }
    QQuickItem::itemChange(change, value);
}

void TitleScenery::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    update();
}

bool TitleScenery::isPainted(const QString& layer, QSize size) const {
    return TitlePaintings::has(layer, size);
}

QSGNode* TitleScenery::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    const double unit = height() / TitleLandscape::height;
    if (unit <= 0 || sharpness_ <= 0) return old;
    auto* bunch = static_cast<BunchNode*>(old);
    if (!bunch || bunch->pixels() != sharpness_) {
        delete bunch;
        bunch = new BunchNode(*window(), sharpness_);
        const bool byHand = isPaintedByProcessor(*window());
        QMetaObject::invokeMethod(
            this, [this, byHand] { setPaintedByHand(byHand); }, Qt::QueuedConnection);
    }
    bunch->show(seconds_, unit, paintedByHand_);
    return bunch;
}

void TitleScenery::setPaintedByHand(bool byHand) {
    if (byHand == paintedByHand_) return;
    paintedByHand_ = byHand;
    steps_.setInterval(byHand ? longStepLength : stepLength);
    emit paintedByHandChanged();
}

#include "moc_title_scenery.cpp"
