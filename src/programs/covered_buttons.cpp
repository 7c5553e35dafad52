#include "covered_buttons.h"

#include "focus_steps.h"
#include "shown_controls.h"

#include <QQuickWindow>

namespace {

/// Whether the place hasn't been scrolled away.
bool isShown(QPointF place, const QQuickItem& item) {
    const QQuickItem* parent = item.parentItem();
    return !parent || ((!parent->clip() || holds(*parent, place)) && isShown(place, *parent));
}

void collect(const QQuickItem& item, const QQuickItem& window, QStringList& covered) {
    if (!isThere(item)) return;
    for (const QQuickItem* child : item.childItems()) collect(*child, window, covered);
    const bool isButton =
        item.metaObject()->indexOfSignal("clicked()") >= 0 && item.property("usable").toBool();
    const QPointF middle = item.mapToScene({item.width() / 2, item.height() / 2});
    if (!isButton || FocusSteps::isCovered(item) || !holds(window, middle) || !isShown(middle, item)) return;
    const QQuickItem* pressed = pressedAt(middle, window);
    if (pressed && pressed != &item && !item.isAncestorOf(pressed))
        covered.append(item.property("spoken").toString());
}

}  // namespace

QStringList coveredButtons(const QQuickWindow& window) {
    QStringList covered;
    collect(*window.contentItem(), *window.contentItem(), covered);
    return covered;
}
