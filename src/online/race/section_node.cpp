#include "section_node.h"

#include "pictures.h"
#include "race_client.h"
#include "race_section.h"
#include "title_rider.h"

#include <QPainter>
#include <QSGRendererInterface>

#include <algorithm>
#include <cmath>

namespace {

constexpr double bikeLength = 167;  // cm
constexpr double frontWheel = 133;  // cm, its edge before the rear hub
constexpr double cadence = 1.3;     // turns a second
constexpr double edgeWidth = 3.5;   // units, of the road's
constexpr double markSize = 0.24;   // bikes

/// The road's surface, and its edge in the colour of its slope.
QImage roadImage(const RaceSection& section, const QColor& slope) {
    const double pixels = section.sharpness();
    QImage image =
        Pictures::canvas({4, static_cast<int>(std::ceil((section.roadWidth() + edgeWidth) * pixels))});
    QPainter painter(&image);
    const double road = section.roadWidth() * pixels;
    QLinearGradient asphalt(0, 0, 0, road);
    asphalt.setStops({{0, 0xff6d7588}, {0.12, 0xff3d4456}, {1, 0xff4c5468}});
    painter.fillRect(QRectF(0, 1, 4, road - 1), asphalt);  // the first row stays clear: a smooth edge
    painter.fillRect(QRectF(0, road, 4, image.height()), slope);
    return image;
}

QImage markImage(int size, const QColor& color) {
    QImage image = Pictures::canvas({size, size});
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(QColor(0x0d1320), size * 0.12));
    painter.setBrush(color);
    const double edge = size * 0.08;
    painter.drawPolygon(QPolygonF{{{edge, edge}, {size - edge, edge}, {size / 2.0, size - edge}}});
    return image;
}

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

SectionNode::Key SectionNode::keyOf(const RaceSection& section) {
    return {section.height(), section.bike(), section.sharpness()};
}

bool SectionNode::suits(const RaceSection& section) const {
    return key_ == keyOf(section) && sprites_.size() == section.motion().riders().size();
}

SectionNode::SectionNode(QQuickWindow& window, const RaceSection& section)
    : window_(window),
      key_(keyOf(section)),
      cell_(TitleRider::cell(section.bike() / bikeLength * section.sharpness())),
      road_(new QSGTransformNode),
      riders_(new QSGTransformNode) {
    appendChildNode(road_);
    appendChildNode(riders_);
    for (const QColor& color : section.colors()) {
        grounds_.emplace_back(window.createTextureFromImage(roadImage(section, color)));
    }
    const int markPixels = static_cast<int>(std::lround(markSize * section.bike() * section.sharpness()));
    ownMark_.reset(window.createTextureFromImage(markImage(markPixels, QColor(0xffd105))));
    mateMark_.reset(window.createTextureFromImage(markImage(markPixels, QColor(0x63c600))));
    sprites_.resize(section.motion().riders().size());
    for (Sprite& sprite : sprites_) {
        sprite.place = new QSGTransformNode;
        riders_->appendChildNode(sprite.place);
    }
}

QSGImageNode* SectionNode::addPicture(QSGNode& place, QSGTexture& texture) {
    QSGImageNode* picture = window_.createImageNode();
    picture->setTexture(&texture);
    picture->setFiltering(QSGTexture::Linear);
    place.appendChildNode(picture);
    return picture;
}

void SectionNode::show(const RaceSection& section, const RaceClient& client) {
    showRoad(section);
    mayPaint_ = true;
    showRiders(section, client);
}

void SectionNode::showRoad(const RaceSection& section) {
    const RaceMotion& motion = section.motion();
    const std::vector<double> bends = motion.bends();
    std::size_t used = 0;
    for (std::size_t i = 0; i + 1 < bends.size();) {
        // Far gaps have more bends than pixels.
        std::size_t next = i + 1;
        const double x = motion.xOf(bends[i]);
        while (next + 1 < bends.size() && motion.xOf(bends[next]) < x + 2) ++next;
        showPiece(section, used++, bends[i], bends[next]);
        i = next;
    }
    for (; used < pieces_.size(); ++used) {
        pieces_[used].picture->setRect(0, 0, 0, 0);
        pieces_[used].bank->setRect(0, 0, 0, 0);
        pieces_[used].soil->setRect(0, 0, 0, 0);
    }
}

void SectionNode::showPiece(const RaceSection& section, std::size_t number, double from, double to) {
    const RaceMotion& motion = section.motion();
    const double percent =
        (motion.altitudeAt(to) - motion.altitudeAt(from)) / std::max(0.001, to - from) / 10;
    constexpr std::array steps = {2.0, 5.0, 8.0};  // percent
    const auto kind = static_cast<std::size_t>(std::ranges::upper_bound(steps, percent) - steps.begin());
    QSGTexture& ground = *grounds_.at(kind);
    if (number == pieces_.size()) {
        Piece& piece = pieces_.emplace_back();
        piece.place = new QSGTransformNode;
        piece.soil = window_.createRectangleNode();
        piece.bank = window_.createRectangleNode();
        piece.soil->setColor(section.ground());
        piece.bank->setColor(section.ground());
        road_->appendChildNode(piece.soil);
        piece.place->appendChildNode(piece.bank);
        piece.picture = addPicture(*piece.place, ground);
        road_->appendChildNode(piece.place);
    }
    Piece& piece = pieces_[number];
    if (piece.picture->texture() != &ground) piece.picture->setTexture(&ground);
    const double x = motion.xOf(from);
    const double width = motion.xOf(to) - x;
    const double y = section.yOf(from);
    const double fall = (section.yOf(to) - y) / std::max(0.01, width);
    const QMatrix4x4 lean(1, 0, 0, static_cast<float>(x),                         //
                          static_cast<float>(fall), 1, 0, static_cast<float>(y),  //
                          0, 0, 1, 0,                                             //
                          0, 0, 0, 1);
    piece.place->setMatrix(lean);
    constexpr double seam = 0.4;
    const double road = section.roadWidth();
    const double deepest = std::max(y, y + fall * width) + road;
    piece.picture->setRect(0, 0, width + seam, road + edgeWidth);
    piece.bank->setRect(0, road + 1, width + seam, std::abs(fall * width) + 2);
    piece.soil->setRect(x, deepest, width + seam, std::max(0.0, section.bottom() - deepest));
}

/// One team a frame: painting takes a part of it.
QSGTexture* SectionNode::clothes(int team, const RaceSection& section, const RaceClient& client) {
    const LeagueUser* kit = client.kitOf(team);
    const int key = kit ? team : 0;  // 0: nobody knows yet
    const auto known = clothes_.find(key);
    if (known != clothes_.end()) return known->second.get();
    if (!std::exchange(mayPaint_, false)) return nullptr;
    const QImage strip = TitleRider::strip(kitOf(kit), section.bike() / bikeLength * section.sharpness());
    return clothes_.emplace(key, window_.createTextureFromImage(strip, QQuickWindow::TextureHasAlphaChannel))
        .first->second.get();
}

void SectionNode::showRiders(const RaceSection& section, const RaceClient& client) {
    const double centimetre = section.bike() / bikeLength;
    const double pixels = section.sharpness();
    const double scale = section.motion().scale();
    // The processor paints upright pictures on whole pixels much quicker than others.
    const bool isSlow = window_.rendererInterface()->graphicsApi() == QSGRendererInterface::Software;
    const std::span<const RaceMotion::Rider> riders = section.motion().riders();
    for (std::size_t i = 0; i < riders.size(); ++i) {
        const RaceMotion::Rider& rider = riders[i];
        Sprite& sprite = sprites_[i];
        QSGTexture* texture = clothes(rider.team, section, client);
        if (texture && !sprite.picture) {
            sprite.picture = addPicture(*sprite.place, *texture);
            sprite.picture->setRect(
                QRectF(QPointF(TitleRider::left, TitleRider::top) * centimetre, QSizeF(cell_) / pixels));
            if (rider.isMate) {
                const double size = markSize * section.bike();
                addPicture(*sprite.place, rider.isPlayer ? *ownMark_ : *mateMark_)
                    ->setRect(QRectF(0.45 * section.bike(), -1.4 * section.bike(), size, size));
            }
        }
        if (!sprite.picture) continue;
        if (texture && sprite.picture->texture() != texture) sprite.picture->setTexture(texture);

        const double rear = rider.x - frontWheel * centimetre * scale;
        const double y = section.roadAt(rear);
        const double climb = section.roadAt(rider.x) - y;
        const double lane = (rider.lane + 0.6) / RaceMotion::lanes * section.roadWidth();
        const auto exact = [&](double place) {
            return static_cast<float>(isSlow ? std::round(place * pixels) / pixels : place);
        };
        QMatrix4x4 matrix;
        matrix.translate(exact(rear), exact(y + lane));
        if (!isSlow) {
            matrix.rotate(qRadiansToDegrees(static_cast<float>(std::atan2(climb, rider.x - rear))), 0, 0, 1);
        }
        if (scale < 1) matrix.scale(static_cast<float>(scale));
        sprite.place->setMatrix(matrix);
        const double turns =
            section.seconds() * cadence * (1 + 0.013 * (rider.code % 11)) + rider.code * 0.37;
        const int phase = static_cast<int>((turns - std::floor(turns)) * TitleRider::phases);
        sprite.picture->setSourceRect(QRect(QPoint(phase * cell_.width(), 0), cell_));
    }
}
