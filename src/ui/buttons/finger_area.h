#pragma once

#include <QEventPoint>
#include <QQmlEngine>
#include <QQuickItem>

#include <vector>

class TapRule;

/// Hears fingers, each by itself, and the mouse like one more of them. Buttons stand on it, and so does
/// whatever else is touched: a MouseArea is deaf while another finger rests, and a TapHandler hears what
/// isn't for it.
///
///     FingerArea { anchors.fill: parent; onTapped: card.looked() }        // before the card's buttons
///     FingerArea { holds: FingerArea.Sideways; onMoved: at => slider.slide(at.x) }
///
/// A swipe is no tap, nor is a touch that stops a moving list, or that doesn't count by the `TapRule`. Nor is
/// one over which something else has opened: of two thumbs, the first one counts. Who comes too soon can
/// still drag what `holds` drags.
class FingerArea : public QQuickItem {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Drags holds MEMBER holds_ NOTIFY holdsChanged)
    Q_PROPERTY(bool countsOnce MEMBER countsOnce_ NOTIFY countsOnceChanged)
    Q_PROPERTY(bool pressed READ isPressed NOTIFY touchesChanged)
    Q_PROPERTY(bool aimedAt READ isAimedAt NOTIFY touchesChanged)
public:
    /// The drags that it keeps; the others scroll the page.
    enum Drags { None, Sideways, All };
    Q_ENUM(Drags)

    explicit FingerArea(QQuickItem* parent = nullptr);

    bool isPressed() const;
    /// Whether it would be a tap if the finger went now.
    bool isAimedAt() const;
    /// By Enter or Space.
    Q_INVOKABLE void pressByKey();

signals:
    void touched(QPointF at);
    void moved(QPointF at);  ///< by the first finger, and as far as it `holds` only drags that it keeps
    void tapped(QPointF at);
    void touchesChanged();
    void holdsChanged();
    void countsOnceChanged();

protected:
    void touchEvent(QTouchEvent* event) override;
    void touchUngrabEvent() override { forget(); }
    void mousePressEvent(QMouseEvent* event) override { follow(event->point(0), mouse); }
    void mouseMoveEvent(QMouseEvent* event) override { follow(event->point(0), mouse); }
    void mouseReleaseEvent(QMouseEvent* event) override { follow(event->point(0), mouse); }
    /// Its press has been heard. Left alone, it would go to what lies below.
    void mouseDoubleClickEvent(QMouseEvent* event) override { event->accept(); }
    void mouseUngrabEvent() override { forget(); }

private:
    static constexpr int mouse = -1;
    struct Touch {
        int finger;
        QPointF start;  // in the window: the page may move meanwhile
        qint64 since;
        bool mayTap;
        bool counts;  // else it came too soon, and has still to drag
        bool isNear = true;
        bool isAimed() const { return mayTap && isNear; }
    };
    void follow(const QEventPoint& point, int finger);
    void press(const QEventPoint& point, int finger);
    void begin(const QEventPoint& point);
    void tap(QPointF at, QPointF place, qint64 since);
    TapRule* rule() const;
    void keepDrag(bool keeps);
    void forget();
    bool isCarried() const;
    bool isCovered(QPointF place) const;

    Drags holds_ = None;
    bool countsOnce_ = true;
    bool keepsDrag_ = false;
    std::vector<Touch> touches_;
};
