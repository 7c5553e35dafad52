#pragma once

#include <QStringList>

class QQuickWindow;

/// The names of the buttons that no press reaches, since something that keeps it lies over their middle.
/// Those below an open panel don't count.
QStringList coveredButtons(const QQuickWindow& window);
