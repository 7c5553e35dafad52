#include "press_script.h"

#include "failure.h"

#include <QCoreApplication>
#include <QKeyEvent>
#include <QKeySequence>
#include <QMouseEvent>
#include <QQuickItem>

namespace {

using Found = std::function<void(const QQuickItem&)>;

void visitShown(const QQuickItem& item, const Found& found) {
    if (!item.isVisible() || item.opacity() == 0) return;
    found(item);
    for (const QQuickItem* child : item.childItems()) visitShown(*child, found);
}

QList<const QQuickItem*> controlsOf(const QQuickWindow& window) {
    QList<const QQuickItem*> controls;
    visitShown(*window.contentItem(), [&](const QQuickItem& item) {
        if (item.property("usable").isValid() && item.property("spoken").isValid()) controls.append(&item);
    });
    return controls;
}

QString nameOf(const QQuickItem& control) {
    QString name = control.property("spoken").toString();
    if (name.isEmpty()) name = control.property("text").toString();
    return name.replace(QChar::Nbsp, ' ');  // the last words of a long text hold together
}

QRectF placeOf(const QQuickItem& item) {
    return item.mapRectToScene(QRectF(0, 0, item.width(), item.height()));
}

QPointF placeOfNamed(const QQuickWindow& window, const QString& wanted) {
    int before = wanted.section('#', 1).toInt();
    for (const QQuickItem* control : controlsOf(window)) {
        if (nameOf(*control).startsWith(wanted.section('#', 0, 0)) && before-- == 0)
            return placeOf(*control).center();
    }
    throw Failure("No control is named " + wanted);
}

}  // namespace

void PressScript::play(const QString& line) {
    const QString order = line.section(' ', 0, 0), rest = line.section(' ', 1);
    const QPointF at(rest.section(' ', 0, 0).toDouble(), rest.section(' ', 1, 1).toDouble());
    if (order == "press") {
        tap(placeOfNamed(window_, rest));
    } else if (order == "tap") {
        tap(at);
    } else if (order == "down") {
        mouse(QEvent::MouseButtonPress, at, Qt::LeftButton, Qt::LeftButton);
    } else if (order == "move") {
        mouse(QEvent::MouseMove, at, Qt::NoButton, Qt::NoButton);
    } else if (order == "drag") {
        mouse(QEvent::MouseMove, at, Qt::NoButton, Qt::LeftButton);
    } else if (order == "up") {
        mouse(QEvent::MouseButtonRelease, at, Qt::LeftButton, Qt::NoButton);
    } else if (order == "key") {
        const int key = QKeySequence(rest)[0].key();
        for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, Qt::NoModifier);
            QCoreApplication::sendEvent(&window_, &event);
        }
    } else if (order == "run") {
        run(rest.toDouble());
    } else if (order == "shot") {
        paint(rest);
    } else if (order == "controls") {
        for (const QQuickItem* control : controlsOf(window_)) {
            const QRectF place = placeOf(*control);
            say(QString("  %1 at %2 %3, %4 × %5%6")
                    .arg(nameOf(*control))
                    .arg(int(place.x()))
                    .arg(int(place.y()))
                    .arg(int(place.width()))
                    .arg(int(place.height()))
                    .arg(control->property("usable").toBool() ? "" : ", locked"));
        }
    } else if (order == "texts") {
        visitShown(*window_.contentItem(), [&](const QQuickItem& item) {
            if (item.inherits("QQuickText")) say("  " + item.property("text").toString());
        });
    } else if (order == "state") {
        for (const QString& name : rest.split(' ')) {
            const QVariant value = screen_ ? screen_->property(qPrintable(name)) : QVariant();
            const auto* panel = value.value<QObject*>();
            say("  " + name + ": " + (panel ? panel->property("isOpen") : value).toString());
        }
    } else if (!order.isEmpty() && !order.startsWith('#')) {
        throw Failure("Not understood: " + line);
    }
}

void PressScript::tap(QPointF at) {
    mouse(QEvent::MouseMove, at, Qt::NoButton, Qt::NoButton);
    mouse(QEvent::MouseButtonPress, at, Qt::LeftButton, Qt::LeftButton);
    mouse(QEvent::MouseButtonRelease, at, Qt::LeftButton, Qt::NoButton);
    run(0.05);
}

void PressScript::mouse(QEvent::Type type, QPointF at, Qt::MouseButton button, Qt::MouseButtons held) {
    QMouseEvent event(type, at, window_.mapToGlobal(at), button, held, Qt::NoModifier);
    event.setTimestamp(time_ += 60);
    QCoreApplication::sendEvent(&window_, &event);
}
