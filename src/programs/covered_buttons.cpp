#include "covered_buttons.h"

#include "focus_steps.h"
#include "item_states.h"

#include <QQuickItem>
#include <QQuickWindow>

#include <algorithm>

namespace {

bool holds(const QQuickItem& item, QPointF place) { return item.contains(item.mapFromScene(place)); }

bool isThere(const QQuickItem& item) { return item.isVisible() && item.isEnabled() && !isKeptForLater(item); }

bool keepsPresses(const QQuickItem& item) {
    if (item.acceptedMouseButtons() != Qt::NoButton) return item.property("enabled").toBool();
    return std::ranges::any_of(item.children(),
                               [](const QObject* part) { return part->inherits("QQuickTapHandler"); });
}

const QQuickItem* pressedAt(QPointF place, const QQuickItem& item) {
    if (!isThere(item) || (item.clip() && !holds(item, place))) return nullptr;
    QList<QQuickItem*> children = item.childItems();
    std::ranges::stable_sort(children, std::less(), &QQuickItem::z);
    for (auto child = children.crbegin(); child != children.crend(); ++child) {
        if (const QQuickItem* pressed = pressedAt(place, **child)) return pressed;
    }
    return holds(item, place) && keepsPresses(item) ? &item : nullptr;
}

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

const QQuickItem* pressedAt(QPointF place, const QQuickWindow& window) {
    return pressedAt(place, *window.contentItem());
}

QStringList coveredButtons(const QQuickWindow& window) {
    QStringList covered;
    collect(*window.contentItem(), *window.contentItem(), covered);
    return covered;
}
