#pragma once

#include <Qt>

class QByteArray;
class QPointF;
class QQuickItem;
class QQuickWindow;
class QRectF;

/// Moves the keyboard's focus between the things on a screen that can be pressed (`activeFocusOnTab`).
namespace FocusSteps {

/// Whether the key is Tab, Backtab or an arrow.
bool isStep(Qt::Key key);

/// Whether an `InputBlocker` lies over the whole screen and the item below it.
bool isCovered(const QQuickItem& item);

/// How many things that can be pressed lie in a part of the window.
int count(const QQuickWindow& window, const QRectF& place);

/// Scrolls everything around the item so far that it can be seen.
void reveal(QQuickItem& item);

/// The nearest thing of this type that can be pressed; null if there is none.
QQuickItem* nearestLike(const QQuickWindow& window, const QByteArray& type, const QPointF& place);

/// Where such a key leads; null if there is nothing.
QQuickItem* next(const QQuickWindow& window, Qt::Key key);

/// Follows such a key to something that isn't covered. Returns whether it led somewhere.
bool follow(QQuickWindow& window, Qt::Key key);

}  // namespace FocusSteps
