#pragma once

#include <QQuickWindow>
#include <QSGImageNode>
#include <QSGRectangleNode>
#include <QSGTransformNode>

#include <memory>
#include <unordered_map>
#include <vector>

class RaceClient;
class RaceSection;

/// Draws a RaceSection: the road in pieces that are as steep as it is, then the riders, the far ones first.
class SectionNode : public QSGTransformNode {
public:
    SectionNode(QQuickWindow& window, const RaceSection& section);

    /// Whether it was made for this size and these colours.
    bool suits(const RaceSection& section) const;
    void show(const RaceSection& section, const RaceClient& client);

private:
    using Texture = std::unique_ptr<QSGTexture>;
    struct Sprite {
        QSGTransformNode* place = nullptr;
        QSGImageNode* picture = nullptr;  ///< none until his kit is painted
    };
    struct Piece : Sprite {
        QSGRectangleNode* bank = nullptr;  ///< leans like the road
        QSGRectangleNode* soil = nullptr;  ///< below it
    };
    struct Key {
        double height, bike, sharpness;
        bool operator==(const Key&) const = default;
    };

    static Key keyOf(const RaceSection& section);
    QSGImageNode* addPicture(QSGNode& place, QSGTexture& texture);
    void showRoad(const RaceSection& section);
    void showPiece(const RaceSection& section, std::size_t number, double from, double to);
    void showRiders(const RaceSection& section, const RaceClient& client);
    QSGTexture* clothes(int team, const RaceSection& section, const RaceClient& client);

    QQuickWindow& window_;
    const Key key_;
    QSize cell_;
    QSGNode* road_;
    QSGNode* riders_;
    std::vector<Texture> grounds_;              // by steepness
    std::unordered_map<int, Texture> clothes_;  // by team
    Texture ownMark_, mateMark_;
    std::vector<Piece> pieces_;    // of the road
    std::vector<Sprite> sprites_;  // in the order of the motion's riders
    bool mayPaint_ = false;        // a kit in this frame
};
