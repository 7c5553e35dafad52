#pragma once

#include "wall_steps.h"

#include <QQuickItem>

/// The life in the title's landscape: runs its time, and draws the riders who cross it on the road. Once all
/// of them have, it rests. It is as large as the landscape, whose pictures it brings along as
/// "image://assets/Title/…".
class TitleScenery : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double seconds READ seconds NOTIFY secondsChanged)
    Q_PROPERTY(double sharpness MEMBER sharpness_ NOTIFY sharpnessChanged)
    Q_PROPERTY(bool isPaintedByHand READ isPaintedByHand NOTIFY paintedByHandChanged)
public:
    explicit TitleScenery(QQuickItem* parent = nullptr);

    double seconds() const { return seconds_; }
    /// Whether the processor paints the screen, since there is no graphics chip: then every pixel counts.
    bool isPaintedByHand() const { return paintedByHand_; }

    /// Whether a layer of the landscape is there in this size, from an earlier screen.
    Q_INVOKABLE bool isPainted(const QString& layer, QSize size) const;

signals:
    void sharpnessChanged();
    void secondsChanged();
    void paintedByHandChanged();

protected:
    QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;
    void itemChange(ItemChange change, const ItemChangeData& value) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    void step(double seconds);
    void setPaintedByHand(bool byHand);

    double shownFor_ = 0;                       // s
    double sharpness_ = 0;                      // pixels for a unit of the landscape
    static inline bool paintedByHand_ = false;  // known since the first picture
    WallSteps steps_{[this](double seconds) { step(seconds); }};
    static inline double seconds_ = 0;  // of the evening, which goes on behind the next screen
};
