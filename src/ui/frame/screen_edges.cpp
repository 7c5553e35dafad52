#include "screen_edges.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QScreen>
#include <QWindow>

#include <algorithm>

ScreenEdges::ScreenEdges(QWindow& window) : window_(window) {
    const QInputMethod& keyboard = *QGuiApplication::inputMethod();
    connect(&keyboard, &QInputMethod::keyboardRectangleChanged, this, &ScreenEdges::readKeyboard);
    connect(&keyboard, &QInputMethod::visibleChanged, this, &ScreenEdges::readKeyboard);
#if defined(Q_OS_ANDROID) || defined(Q_OS_IOS)
    // There the window is the whole screen, and what is available lies between notches and bars. On a desktop
    // it leaves out the task bar, which is none of a window's business.
    const auto follow = [this](QScreen* screen) {
        if (screen) connect(screen, &QScreen::availableGeometryChanged, this, &ScreenEdges::readScreen);
        readScreen();
    };
    connect(&window, &QWindow::screenChanged, this, follow);
    follow(window.screen());
#endif
}

bool ScreenEdges::hasKeyboard() const { return keyboard_ > 0 || QGuiApplication::inputMethod()->isVisible(); }

void ScreenEdges::cover(const QMarginsF& edges) {
    if (edges == covered_) return;
    covered_ = edges;
    emit changed();
}

void ScreenEdges::coverByKeyboard(double height) {
    if (height == keyboard_) return;
    keyboard_ = height;
    emit changed();
}

void ScreenEdges::readScreen() {
    const QRectF all = window_.screen()->geometry();
    const QRectF free = window_.screen()->availableGeometry();
    cover({free.left() - all.left(), free.top() - all.top(), all.right() - free.right(),
           all.bottom() - free.bottom()});
}

void ScreenEdges::readKeyboard() {
    const QInputMethod& keyboard = *QGuiApplication::inputMethod();
    const QRectF place = keyboard.keyboardRectangle();
    const bool covers = keyboard.isVisible() && !place.isEmpty();
    coverByKeyboard(covers ? std::max(0.0, window_.height() - place.top()) : 0);
}

#include "moc_screen_edges.cpp"
