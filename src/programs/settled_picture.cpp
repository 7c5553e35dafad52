#include "settled_picture.h"

#include <QElapsedTimer>
#include <QEventLoop>
#include <QQuickWindow>
#include <QTimer>

namespace {

// In ms of real time
constexpr int look = 100;          // between two looks
constexpr int quietTime = 500;     // with nothing moving, and the window has settled
constexpr int longestWait = 2000;  // for windows in which something moves all the time

void wait(int time) {
    QEventLoop loop;
    QTimer::singleShot(time, &loop, &QEventLoop::quit);
    loop.exec();
}

}  // namespace

QImage settledPicture(QQuickWindow& window) {
    QImage shown = window.grabWindow();  // the first look paints everything, which can take long
    QElapsedTimer sinceStart, sinceChange;
    sinceStart.start();
    sinceChange.start();
    while (sinceChange.elapsed() < quietTime && sinceStart.elapsed() < longestWait) {
        wait(look);
        const QImage now = window.grabWindow();
        if (now != shown) sinceChange.restart();
        shown = now;
    }
    return shown;
}
