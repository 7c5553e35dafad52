#pragma once

#include "game_window.h"
#include "touch_screen.h"

#include <functional>

/// Presses what a window shows, as a list of lines tells. A PLACE is the name of a control, where "Sign#1" is
/// the second one, or a point such as "300 200".
///
///     press PLACE             a finger taps it; "twice PLACE" is a double tap, "hold PLACE" lasts a second
///     swipe 300 200 300 40    in 0.2 s; a fifth number is another time
///     down 1 PLACE            finger 1 comes down and stays; then "move 1 PLACE" and "up 1"
///     click PLACE             with the mouse, which "hover PLACE" only moves
///     key Esc
///     keyboard 200            lies over so much of the screen; 0 puts it away
///     compose Mar             what a phone's keyboard is writing, and "commit Marta" what it has written
///     run 2                   lets the game go on for seconds
///     shot after              paints the window to after.png
///     controls                names what can be pressed, where it stands, and whether it is lit
///     areas                   names what a finger meets on less than 44 points, and neighbours nearer than 8
///     texts                   names what can be read
///     state page isOpen       names properties of the screen's controller
class PressScript {
public:
    std::function<void(double seconds)> run;
    std::function<void(const QString& name)> paint;
    std::function<void(const QString& line)> say;

    /// `now` is the time that `run` moves, in ms; the clock on the wall if there is none.
    explicit PressScript(GameWindow& window, std::function<qint64()> now = {})
        : window_(window), touches_(window, std::move(now)) {}

    /// Throws if a line can't be understood, or names a control that isn't shown.
    void play(const QString& line);

private:
    void tap(QPointF at, double seconds);
    void swipe(QPointF from, QPointF to, double seconds);
    void mouse(QEvent::Type type, QPointF at, Qt::MouseButtons held);
    void write(const QString& composed, const QString& committed);
    void nameControls() const;
    void nameState(const QStringList& properties) const;

    GameWindow& window_;
    TouchScreen touches_;
};
