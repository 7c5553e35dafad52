#include "press_script.h"

#include "failure.h"
#include "shown_controls.h"
#include "tight_places.h"

#include <QCoreApplication>
#include <QInputMethodEvent>
#include <QKeyEvent>
#include <QKeySequence>
#include <QMouseEvent>
#include <QRegularExpression>

namespace {

constexpr double shortly = 0.05;  // s

/// Where a script says, as `press_script.h` tells.
QPointF pointOf(const QQuickWindow& window, const QString& place) {
    static const QRegularExpression point("^(\\d+) (\\d+)$");
    const QRegularExpressionMatch at = point.match(place);
    if (at.hasMatch()) return {at.captured(1).toDouble(), at.captured(2).toDouble()};
    int before = place.section('#', 1).toInt();
    for (const QQuickItem* control : controlsOf(window)) {
        if (nameOf(*control).startsWith(place.section('#', 0, 0)) && before-- == 0)
            return placeOf(*control).center();
    }
    throw Failure("No control is named " + place);
}

}  // namespace

void PressScript::play(const QString& line) {
    const QString order = line.section(' ', 0, 0), rest = line.section(' ', 1);
    const auto place = [&](int word = 0) { return pointOf(window_, rest.section(' ', word)); };
    const int finger = rest.section(' ', 0, 0).toInt();
    if (order == "press") {
        tap(place(), shortly);
    } else if (order == "twice") {
        const QPointF at = place();
        for (int i = 0; i < 2; ++i) tap(at, shortly);
    } else if (order == "hold") {
        tap(place(), 1);
    } else if (order == "swipe") {
        const QStringList way = rest.split(' ');
        if (way.size() < 4) throw Failure("From where to where? " + line);
        swipe({way[0].toDouble(), way[1].toDouble()}, {way[2].toDouble(), way[3].toDouble()},
              way.value(4, "0.2").toDouble());
    } else if (order == "down") {
        touches_.press(place(1), finger);
    } else if (order == "move") {
        touches_.move(place(1), finger);
    } else if (order == "up") {
        touches_.release(finger);
    } else if (order == "hover") {
        mouse(QEvent::MouseMove, place(), Qt::NoButton);
    } else if (order == "click") {
        const QPointF at = place();
        mouse(QEvent::MouseMove, at, Qt::NoButton);
        mouse(QEvent::MouseButtonPress, at, Qt::LeftButton);
        mouse(QEvent::MouseButtonRelease, at, Qt::NoButton);
        run(shortly);
    } else if (order == "key") {
        const int key = QKeySequence(rest)[0].key();
        for (const QEvent::Type type : {QEvent::KeyPress, QEvent::KeyRelease}) {
            QKeyEvent event(type, key, Qt::NoModifier);
            QCoreApplication::sendEvent(&window_, &event);
        }
    } else if (order == "keyboard") {
        window_.edges()->coverByKeyboard(rest.toDouble());
    } else if (order == "compose") {
        write(rest, {});
    } else if (order == "commit") {
        write({}, rest);
    } else if (order == "run") {
        run(rest.toDouble());
    } else if (order == "shot") {
        paint(rest);
    } else if (order == "controls") {
        nameControls();
    } else if (order == "areas") {
        for (const QString& fault : tightPlaces(window_)) say("  " + fault);
    } else if (order == "texts") {
        visitShown(*window_.contentItem(), [&](const QQuickItem& item) {
            if (item.inherits("QQuickText")) say("  " + item.property("text").toString());
        });
    } else if (order == "state") {
        nameState(rest.split(' '));
    } else if (!order.isEmpty() && !order.startsWith('#')) {
        throw Failure("Not understood: " + line);
    }
}

void PressScript::tap(QPointF at, double seconds) {
    touches_.press(at);
    run(seconds);
    touches_.release();
    run(shortly);
}

void PressScript::swipe(QPointF from, QPointF to, double seconds) {
    const int steps = std::max(2, qRound(seconds / shortly));
    touches_.press(from);
    for (int i = 1; i <= steps; ++i) {
        run(seconds / steps);
        touches_.move(from + i * (to - from) / steps);
    }
    touches_.release();
}

void PressScript::mouse(QEvent::Type type, QPointF at, Qt::MouseButtons held) {
    const Qt::MouseButton button = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
    QMouseEvent event(type, at, window_.mapToGlobal(at), button, held, Qt::NoModifier);
    QCoreApplication::sendEvent(&window_, &event);
}

/// As a phone's keyboard does: its words are marked until they are complete.
void PressScript::write(const QString& composed, const QString& committed) {
    QInputMethodEvent event(composed, {});
    event.setCommitString(committed);
    if (QObject* field = window_.focusObject()) QCoreApplication::sendEvent(field, &event);
    run(shortly);
}

void PressScript::nameControls() const {
    for (const QQuickItem* control : controlsOf(window_)) {
        const QRectF place = placeOf(*control);
        const bool isLit = control->property("hovered").toBool() || control->property("down").toBool();
        say(QString("  %1 at %2 %3, %4 × %5%6%7")
                .arg(nameOf(*control))
                .arg(int(place.x()))
                .arg(int(place.y()))
                .arg(int(place.width()))
                .arg(int(place.height()))
                .arg(control->property("usable").toBool() ? "" : ", locked", isLit ? ", lit" : ""));
    }
}

void PressScript::nameState(const QStringList& properties) const {
    const auto* view = window_.rootObject()->property("view").value<QObject*>();
    const auto* screen = view ? view->property("screen").value<QObject*>() : nullptr;
    for (const QString& name : properties) {
        const QVariant value = screen ? screen->property(qPrintable(name)) : QVariant();
        const auto* panel = value.value<QObject*>();
        say("  " + name + ": " + (panel ? panel->property("isOpen") : value).toString());
    }
}
