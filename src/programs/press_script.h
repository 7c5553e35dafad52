#pragma once

#include <QQuickWindow>
#include <QStringList>

#include <functional>

/// Presses what a window shows, as a list of lines tells:
///
///     press Strategy      the control with this name; "press Choose#1" is the second one of its name
///     tap 300 200         wherever that is; also down, move, drag and up
///     key Esc
///     run 2               lets the game go on for seconds
///     shot after          paints the window to after.png
///     controls            names what can be pressed, and where it stands
///     texts               names what can be read
///     state page isOpen   names properties of the screen's controller
class PressScript {
public:
    std::function<void(double seconds)> run;
    std::function<void(const QString& name)> paint;
    std::function<void(const QString& line)> say;

    PressScript(QQuickWindow& window, const QObject* screen) : window_(window), screen_(screen) {}

    /// Throws if a line can't be understood, or names a control that isn't shown.
    void play(const QString& line);

private:
    void mouse(QEvent::Type type, QPointF at, Qt::MouseButton button, Qt::MouseButtons held);
    void tap(QPointF at);

    QQuickWindow& window_;
    const QObject* screen_;
    quint64 time_ = 1000;  // ms
};
