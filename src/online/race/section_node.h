#pragma once

#include "section_riders.h"

#include <QQuickWindow>
#include <QSGGeometryNode>
#include <QSGImageNode>
#include <QSGTransformNode>

#include <memory>

/// Draws a RaceSection with the graphics chip: the road, then the riders.
class SectionNode : public QSGNode {
public:
    SectionNode(QQuickWindow& window, const RaceSection& section);

    bool suits(const RaceSection& section) const { return riders_.suits(section); }
    void show(const RaceSection& section, const RaceClient& client);
    bool areRidersDressed() const { return riders_.areDressed(); }

private:
    struct Sprite {
        QSGTransformNode* place = nullptr;
        QSGImageNode* picture = nullptr;  ///< none until his kit is painted
    };

    QSGTexture& textureOf(const QImage& image);
    QSGImageNode* addPicture(QSGNode& place, const QImage& image, const QRectF& frame);
    void showRoad(const RaceSection& section);

    QQuickWindow& window_;
    SectionRiders riders_;
    QSGGeometryNode* road_;
    std::unordered_map<const QImage*, std::unique_ptr<QSGTexture>> textures_;
    std::vector<Sprite> sprites_;  // in the order of the riders
};
