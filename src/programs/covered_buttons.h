#pragma once

#include <QPointF>
#include <QStringList>

class QQuickItem;
class QQuickWindow;

/// The frontmost item that keeps a press at this place of the window; null if none does.
const QQuickItem* pressedAt(QPointF place, const QQuickWindow& window);

/// The names of the buttons that no press reaches, since something that keeps it lies over their middle.
/// Those below an open panel don't count.
QStringList coveredButtons(const QQuickWindow& window);
