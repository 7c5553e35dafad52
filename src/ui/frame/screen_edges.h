#pragma once

#include <QMarginsF>
#include <QObject>

class QWindow;

/// What covers the edges of a phone's screen, in points: notches, rounded corners and the system's own bars,
/// and the on-screen keyboard. The frame keeps its pages clear of them.
class ScreenEdges : public QObject {
    Q_OBJECT
    Q_PROPERTY(double left READ left NOTIFY changed)
    Q_PROPERTY(double top READ top NOTIFY changed)
    Q_PROPERTY(double right READ right NOTIFY changed)
    Q_PROPERTY(double bottom READ bottom NOTIFY changed)
    Q_PROPERTY(double keyboard READ keyboard NOTIFY changed)
public:
    /// Follows what the system tells about the window's screen.
    explicit ScreenEdges(QWindow& window);

    double left() const { return covered_.left(); }
    double top() const { return covered_.top(); }
    double right() const { return covered_.right(); }
    double bottom() const { return covered_.bottom(); }
    double keyboard() const { return keyboard_; }  ///< its height; 0 while it is away

    bool hasKeyboard() const;  ///< also one that floats and covers no edge

    void cover(const QMarginsF& edges);
    void coverByKeyboard(double height);

signals:
    void changed();

private:
    void readScreen();
    void readKeyboard();

    QWindow& window_;
    QMarginsF covered_;
    double keyboard_ = 0;
};
