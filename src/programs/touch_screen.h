#pragma once

#include <QtGui/qtestsupport_gui.h>
#include <QEvent>
#include <QInputDevice>
#include <QMap>
#include <QObject>
#include <QPointingDevice>
#include <QWindow>

#include <functional>
#include <memory>

/// The fingers on a window, each told to it as a phone's screen does.
class TouchScreen : public QObject {
public:
    /// `now` is the time by which fingers are fast or slow, in ms; the clock on the wall if there is none.
    explicit TouchScreen(QWindow& window, std::function<qint64()> now = {})
        : window_(window), now_(std::move(now)) {
        qputenv("QML_NO_TOUCH_COMPRESSION", "1");  // moves would wait for the next picture
        if (now_) window.installEventFilter(this);
    }

    void press(QPointF at, int finger = 0) { tell(finger, QEventPoint::Pressed, at); }
    void move(QPointF at, int finger = 0) { tell(finger, QEventPoint::Updated, at); }
    void release(int finger = 0) {
        if (fingers_.contains(finger)) tell(finger, QEventPoint::Released, fingers_[finger]);
        fingers_.remove(finger);
    }

private:
    void tell(int finger, QEventPoint::State state, QPointF at) {
        fingers_[finger] = at;
        QList<QEventPoint> points;
        for (auto one = fingers_.cbegin(); one != fingers_.cend(); ++one) {
            const bool rests = one.key() != finger;
            points.append(QEventPoint(one.key(), rests ? QEventPoint::Stationary : state, *one,
                                      window_.mapToGlobal(*one)));
        }
        qt_handleTouchEvent(&window_, device_.get(), points);
    }
    bool eventFilter(QObject* /*window*/, QEvent* event) override {
        if (event->isPointerEvent()) static_cast<QPointerEvent*>(event)->setTimestamp(now_());
        return false;
    }

    QWindow& window_;
    std::function<qint64()> now_;
    std::unique_ptr<QPointingDevice> device_{QTest::createTouchDevice()};
    QMap<int, QPointF> fingers_;
};
