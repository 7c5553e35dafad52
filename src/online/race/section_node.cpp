/*
 * Draws the section with scene graph nodes: one mesh of coloured triangles for the road, and over
 * it a movable node for each rider. The constructor builds this tree once, and show refills the
 * mesh and moves the riders for each picture. Sprites and riders are matched by their order alone,
 * so a node fits only as many riders as it was made with.
 */
#include "section_node.h"

#include "race_section.h"

#include <QSGVertexColorMaterial>

SectionNode::SectionNode(QQuickWindow& window, const RaceSection& section)
    : window_(window), riders_(section), road_(new QSGGeometryNode) {
    auto* geometry = new QSGGeometry(QSGGeometry::defaultAttributes_ColoredPoint2D(), 0);
    geometry->setDrawingMode(QSGGeometry::DrawTriangles);
    geometry->setVertexDataPattern(QSGGeometry::StreamPattern);
    road_->setGeometry(geometry);
    road_->setMaterial(new QSGVertexColorMaterial);
    road_->setFlags(OwnsGeometry | OwnsMaterial);
    // Children are drawn in order: the road first, then the riders from far to near, so that
    // nearer ones cover those behind.
    appendChildNode(road_);
    sprites_.resize(section.motion().riders().size());
    for (Sprite& sprite : sprites_) {
        sprite.place = new QSGTransformNode;
        appendChildNode(sprite.place);
    }
}

QSGTexture& SectionNode::textureOf(const QImage& image) {
    // The key is the image's address, so an image has to stay where it is while this node lives.
    std::unique_ptr<QSGTexture>& texture = textures_[&image];
    if (!texture) {
        texture.reset(window_.createTextureFromImage(image, QQuickWindow::TextureHasAlphaChannel));
    }
    return *texture;
}

QSGImageNode* SectionNode::addPicture(QSGNode& place, const QImage& image, const QRectF& frame) {
    QSGImageNode* picture = window_.createImageNode();
    // The picture doesn't own its texture; textures_ does, and riders in the same clothes share
    // one.
    picture->setTexture(&textureOf(image));
    picture->setFiltering(QSGTexture::Linear);
    picture->setRect(frame);
    place.appendChildNode(picture);
    return picture;
}

void SectionNode::show(const RaceSection& section, const RaceClient& client) {
    showRoad(section);
    const auto scale = static_cast<float>(section.motion().scale());
    for (Sprite* sprite = sprites_.data();
         const SectionRiders::Rider& rider : riders_.follow(section, client)) {
        if (rider.clothes) {
            if (!sprite->picture) {
                sprite->picture = addPicture(*sprite->place, *rider.clothes, riders_.frame());
                if (rider.mark) addPicture(*sprite->place, *rider.mark, riders_.markFrame());
            }
            QSGTexture& texture = textureOf(*rider.clothes);
            if (sprite->picture->texture() != &texture) sprite->picture->setTexture(&texture);
            sprite->picture->setSourceRect(rider.source);
            QMatrix4x4 matrix;
            // Applied to a point in reverse: scaled, then leant, then moved, so that size and lean
            // don't shift the rider's place.
            matrix.translate(QVector3D(QVector2D(rider.place)));
            matrix.rotate(qRadiansToDegrees(static_cast<float>(rider.lean)), 0, 0, 1);
            matrix.scale(scale);
            sprite->place->setMatrix(matrix);
        }
        // Also for riders without clothes, or the following ones would get the wrong sprites.
        ++sprite;
    }
}

void SectionNode::showRoad(const RaceSection& section) {
    const std::span<const RaceSection::RoadPoint> road = section.road();
    const auto bands = section.bands();
    QSGGeometry& geometry = *road_->geometry();
    // Two triangles for each band between two points: 5 bands and 101 points take 3000 vertices.
    geometry.allocate(static_cast<int>(6 * bands.size() * (road.size() - 1)));
    QSGGeometry::ColoredPoint2D* vertex = geometry.vertexDataAsColoredPoint2D();
    const auto add = [&](const RaceSection::RoadPoint& point, double below, const QColor& color) {
        // The material expects colours already multiplied by their alpha: red 200 at alpha 128
        // becomes 100.
        const auto part = [&](int channel) { return static_cast<uchar>(channel * color.alpha() / 255); };
        vertex++->set(static_cast<float>(point.x),
                      static_cast<float>(std::min(point.y + below, section.bottom())), part(color.red()),
                      part(color.green()), part(color.blue()), static_cast<uchar>(color.alpha()));
    };
    for (std::size_t i = 0; i + 1 < road.size(); ++i) {
        for (const RaceSection::Band& band : bands) {
            // A slope has one colour up to the next point, whereas other bands blend from above to
            // below.
            const QColor above = band.isSlope ? section.colorOf(road[i]) : band.above;
            const QColor below = band.isSlope ? above : band.below;
            add(road[i], band.from, above);
            add(road[i + 1], band.from, above);
            add(road[i], band.to, below);
            add(road[i], band.to, below);
            add(road[i + 1], band.from, above);
            add(road[i + 1], band.to, below);
        }
    }
    road_->markDirty(DirtyGeometry);
}
