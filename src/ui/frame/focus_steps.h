#pragma once

#include <QByteArray>
#include <QPointF>
#include <QStringList>

#include <optional>

class QQuickItem;
class QQuickWindow;
class QRectF;

/// Moves the keyboard's focus between the things on a screen that can be pressed (`activeFocusOnTab`).
namespace FocusSteps {

/// Whether the key is Tab, Backtab or an arrow.
bool isStep(Qt::Key key);

/// Whether an `InputBlocker` lies over the whole screen and the item below it.
bool isCovered(const QQuickItem& item);
/// The same for one place in the window: beside a card that is as large as a small phone, nothing is covered.
bool isCovered(const QQuickItem& item, QPointF place);

/// Gives the focus to what covers the screen, the last one if there are several.
void enterCover(QQuickWindow& window);

/// How many things that can be pressed lie in a part of the window.
int count(const QQuickWindow& window, const QRectF& place);

/// Scrolls everything around the item so far that it can be seen.
void reveal(QQuickItem& item);

/// Whether the yellow button has the focus.
bool isOnNextStep(const QQuickWindow& window);

/// The words on all yellow buttons that can be seen, covered or not.
QStringList nextSteps(const QQuickWindow& window);

/// What the focus goes on to from a thing that has vanished; null if there is nothing. From a button, that is
/// a yellow one that says what none of the `known` ones said, and costs nothing: another one is no answer to
/// what was pressed, and the next Enter would pay, sign or end something unasked. From a row or a picture to
/// choose it is the nearest of its type.
struct Vanished {
    QByteArray type;
    QPointF place;
    bool acts = false;  ///< as a `Pressable` says
    static Vanished of(const QQuickItem& item);
};
QQuickItem* successor(const QQuickWindow& window, const Vanished& from, const QStringList& known);

/// Where such a key leads; null if there is nothing. While nothing has the focus, that is what lies nearest
/// to the place where it was `lost` and costs nothing, or else where the page begins.
QQuickItem* next(const QQuickWindow& window, Qt::Key key, std::optional<QPointF> lost = {});

/// Follows such a key to something that isn't covered. Returns whether it led somewhere.
bool follow(QQuickWindow& window, Qt::Key key, std::optional<QPointF> lost = {});

}  // namespace FocusSteps
