#include "focus_steps.h"

#include <QQuickItem>
#include <QQuickWindow>

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

namespace {

bool isTab(Qt::Key key) { return key == Qt::Key_Tab || key == Qt::Key_Backtab; }

struct Reachable {
    std::vector<QQuickItem*> items;  // in the order of the screen
    bool held = false;
};

void gather(QQuickItem* item, bool inHolder, Reachable& found) {
    if (!item->isVisible() || !item->isEnabled()) return;
    if (item->property("holdsFocus").toBool()) {
        found.items.clear();
        found.held = inHolder = true;
    }
    if (item->activeFocusOnTab() && (inHolder || !found.held)) found.items.push_back(item);
    for (QQuickItem* child : item->childItems()) gather(child, inHolder, found);
}

/// The item's place in the window, turned so that the arrow's direction is to the right.
QRectF ahead(const QQuickItem* item, Qt::Key arrow) {
    const QRectF at = item->mapRectToScene({0, 0, item->width(), item->height()});
    switch (arrow) {
        case Qt::Key_Left:
            return {-at.right(), at.top(), at.width(), at.height()};
        case Qt::Key_Down:
            return {at.top(), at.left(), at.height(), at.width()};
        case Qt::Key_Up:
            return {-at.bottom(), at.left(), at.height(), at.width()};
        default:
            return at;
    }
}

/// The nearest item that way of `start`, other than `from`, which holds it.
QQuickItem* nearest(const std::vector<QQuickItem*>& items, const QQuickItem* from, const QRectF& start,
                    Qt::Key arrow) {
    QQuickItem* best = nullptr;
    double bestDistance = std::numeric_limits<double>::max();
    for (QQuickItem* item : items) {
        const QRectF place = ahead(item, arrow);
        if (item == from || place.left() < start.center().x() || place.right() <= start.right()) continue;
        const double sideways = std::max({0.0, place.top() - start.bottom(), start.top() - place.bottom()});
        const double offCentre = std::abs(place.center().y() - start.center().y());
        const double distance = place.left() - start.right() + 3 * sideways + offCentre / 10;
        if (distance < bestDistance) {
            bestDistance = distance;
            best = item;
        }
    }
    return best;
}

/// Scrolls everything around the item so far that it can be seen.
void reveal(QQuickItem* item) {
    constexpr double margin = 8;
    for (QQuickItem* area = item->parentItem(); area; area = area->parentItem()) {
        if (!area->inherits("QQuickFlickable") || !area->property("interactive").toBool()) continue;
        const QRectF place = item->mapRectToItem(area, {0, 0, item->width(), item->height()});
        const double scrolled = area->property("contentY").toDouble();
        if (place.top() < 0) {
            area->setProperty("contentY", scrolled + std::max(place.top() - margin, -scrolled));
        } else if (place.bottom() > area->height()) {
            const double most = area->property("contentHeight").toDouble() - area->height();
            area->setProperty("contentY",
                              std::min(scrolled + place.bottom() + margin - area->height(), most));
        }
    }
}

}  // namespace

bool FocusSteps::isStep(Qt::Key key) { return isTab(key) || (key >= Qt::Key_Left && key <= Qt::Key_Down); }

bool FocusSteps::follow(QQuickWindow& window, Qt::Key key) {
    if (!isStep(key)) return false;

    Reachable reachable;
    gather(window.contentItem(), false, reachable);
    const std::vector<QQuickItem*>& items = reachable.items;
    if (items.empty()) return false;

    const QQuickItem* focused = window.activeFocusItem();
    auto from = items.end();
    for (const QQuickItem* item = focused; item && from == items.end(); item = item->parentItem()) {
        from = std::find(items.begin(), items.end(), item);  // a list's row has the focus for the list
    }
    QQuickItem* next = nullptr;
    if (from == items.end()) {
        next = key == Qt::Key_Backtab ? items.back() : items.front();
    } else if (isTab(key)) {
        const auto count = static_cast<std::ptrdiff_t>(items.size());
        next = items[(from - items.begin() + (key == Qt::Key_Tab ? 1 : count - 1)) % count];
    } else {
        next = nearest(items, *from, ahead(focused, key), key);
    }
    if (!next) return false;
    next->forceActiveFocus(isTab(key) ? Qt::TabFocusReason : Qt::OtherFocusReason);
    reveal(next);
    return true;
}
