#pragma once

#include <QStringList>

class QQuickWindow;

/// What still moves by itself, though nothing happens: the window would be painted 60 times a second for it,
/// also if it is hidden or covered. Signs of work may move as long as they are seen.
QStringList restlessParts(const QQuickWindow& window);
