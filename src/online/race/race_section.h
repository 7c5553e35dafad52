#pragma once

#include "race_motion.h"

#include <QColor>
#include <QElapsedTimer>
#include <QQuickItem>
#include <QTimer>

#include <array>

class RaceClient;

/// The part of the road where an online race is now, from the side and as steep as it is coloured, with
/// everybody on it in the colours of their team. Groups, faces and signs stand over it by the places that it
/// gives them at every `moved`.
class RaceSection : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RaceClient* client READ client WRITE setClient NOTIFY roomChanged)
    Q_PROPERTY(double before MEMBER before_ NOTIFY roomChanged)
    Q_PROPERTY(double behind MEMBER behind_ NOTIFY roomChanged)
    Q_PROPERTY(double above MEMBER above_ NOTIFY roomChanged)
    Q_PROPERTY(double below MEMBER below_ NOTIFY roomChanged)
    Q_PROPERTY(double face MEMBER face_ NOTIFY roomChanged)
    Q_PROPERTY(double bike MEMBER bike_ NOTIFY roomChanged)
    Q_PROPERTY(double sharpness MEMBER sharpness_ NOTIFY roomChanged)
    Q_PROPERTY(QList<QColor> colors MEMBER colors_ NOTIFY roomChanged)
    Q_PROPERTY(QColor ground MEMBER ground_ NOTIFY roomChanged)
    Q_PROPERTY(double bunchHeight READ bunchHeight NOTIFY moved)
    Q_PROPERTY(int beat MEMBER beat_ NOTIFY moved)
    Q_PROPERTY(QList<int> names MEMBER names_ NOTIFY named)
public:
    /// Of the road's far edge, as it is drawn.
    struct RoadPoint {
        double x, y;
        int steepness;  ///< from there on: number of its colour
    };
    /// What runs along under the road's far edge.
    struct Band {
        double from, to;
        QColor above, below;
        bool isSlope = false;  ///< has the colour of the road's steepness
    };

    explicit RaceSection(QQuickItem* parent = nullptr);

    RaceClient* client() const { return client_; }
    void setClient(RaceClient* client);

    // All of it in the item's units
    Q_INVOKABLE double headOf(int group) const;  ///< x of a group's first rider; −1 if it isn't on the road
    Q_INVOKABLE double faceOf(int rider) const;  ///< x of one of the player's riders' faces; −1 without one
    Q_INVOKABLE double xOf(double km) const { return motion_.xOf(km); }
    Q_INVOKABLE double kmAt(double x) const { return motion_.kmAt(x); }
    Q_INVOKABLE double roadAt(double x) const;  ///< y of the road there

    const RaceMotion& motion() const { return motion_; }
    double bunchHeight() const { return 1.1 * bike_ * motion_.scale(); }  ///< of the riders over the road
    double bike() const { return bike_; }
    double bottom() const { return height() - below_; }
    double roadWidth() const { return 0.55 * bike_; }
    double sharpness() const { return sharpness_; }
    double seconds() const { return seconds_; }
    std::span<const RoadPoint> road() const { return road_; }
    std::array<Band, 5> bands() const;  ///< the last one reaches the bottom
    const QColor& colorOf(const RoadPoint& point) const { return colors_.at(point.steepness); }

signals:
    void roomChanged();
    void moved();
    void named();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void itemChange(ItemChange change, const ItemChangeData& value) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    void begin();
    void follow();
    void step();
    void show();
    void layRoad();
    RaceMotion::Room room() const;
    template <class Node>
    QSGNode* nodeFrom(QSGNode* old);

    RaceClient* client_ = nullptr;
    RaceMotion motion_;
    RaceMotion::Room laidFor_;
    std::vector<RoadPoint> road_;
    double before_ = 0, behind_ = 0;  // what lies over the road at both sides: groups keep clear of it
    double above_ = 0, below_ = 0;
    double face_ = 40;      // width of one
    double bike_ = 34;      // length of one
    double sharpness_ = 1;  // pixels for a unit
    QList<QColor> colors_;  // of the road, from flat to steep
    QColor ground_;         // below it
    int beat_ = 0;
    QList<int> names_;  // what there is room for over the groups, a RaceMotion::Naming for each
    double seconds_ = 0;
    QElapsedTimer wall_;
    QTimer steps_;
};
