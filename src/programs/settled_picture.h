#pragma once

#include <QImage>

class QQuickWindow;

/// What the window shows when its opening movements have ended and its pictures have arrived.
QImage settledPicture(QQuickWindow& window);
