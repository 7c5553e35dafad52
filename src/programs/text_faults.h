#pragma once

#include <QStringList>

class QQuickWindow;

/// The texts in a window that are cut off, or smaller than 10 points, each with its fault.
QStringList textFaults(const QQuickWindow& window);
