#include "focus_steps.h"

#include <QLineF>
#include <QQuickItem>
#include <QQuickWindow>

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>
#include <vector>

namespace {

bool isTab(Qt::Key key) { return key == Qt::Key_Tab || key == Qt::Key_Backtab; }

/// An `InputBlocker` as large as the screen, but for bars and margins: nothing below it can be reached.
bool isCover(const QQuickItem& item) {
    if (!item.property("blocksKeys").toBool()) return false;
    constexpr double share = 0.7;
    const QQuickWindow& window = *item.window();
    const QSizeF size = item.mapRectToScene({0, 0, item.width(), item.height()}).size();
    return size.width() > window.width() * share && size.height() > window.height() * share;
}

/// Calls `enter` for each item that is in use, from the back of the screen to the front, and `leave` after
/// its children.
template <class Enter, class Leave>
void visit(QQuickItem* item, const Enter& enter, const Leave& leave) {
    if (!item->isVisible() || !item->isEnabled()) return;
    enter(item);
    for (QQuickItem* child : item->childItems()) visit(child, enter, leave);
    leave(item);
}

/// What the keyboard can reach, in the order of the screen.
std::vector<QQuickItem*> reachable(const QQuickWindow& window) {
    std::vector<QQuickItem*> found;
    const auto enter = [&](QQuickItem* item) {
        if (isCover(*item)) found.clear();
        if (item->activeFocusOnTab()) found.push_back(item);
    };
    visit(window.contentItem(), enter, [](QQuickItem*) {});
    return found;
}

/// Whether there is a cover over the item that counts.
template <class Test>
bool isCoveredBy(const QQuickItem& item, const Test& counts) {
    bool isBehind = false;
    bool covered = false;
    visit(
        item.window()->contentItem(),
        [&](QQuickItem* next) { covered = covered || (isBehind && isCover(*next) && counts(*next)); },
        [&](QQuickItem* next) { isBehind = isBehind || next == &item; });
    return covered;
}

bool isYellow(const QQuickItem* item) { return item->property("filled").toBool(); }

QString spokenOf(const QQuickItem& button) { return button.property("spoken").toString(); }

QPointF centreOf(const QQuickItem& item) { return item.mapToScene({item.width() / 2, item.height() / 2}); }

/// The yellow button, the next step of the screen; else whatever comes first.
QQuickItem* firstStop(const std::vector<QQuickItem*>& items) {
    const auto yellow = std::find_if(items.rbegin(), items.rend(), isYellow);
    return yellow == items.rend() ? items.front() : *yellow;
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

}  // namespace

bool FocusSteps::isStep(Qt::Key key) { return isTab(key) || (key >= Qt::Key_Left && key <= Qt::Key_Down); }

bool FocusSteps::isCovered(const QQuickItem& item) {
    return isCoveredBy(item, [](const QQuickItem&) { return true; });
}

bool FocusSteps::isCovered(const QQuickItem& item, QPointF place) {
    return isCoveredBy(item,
                       [&](const QQuickItem& cover) { return cover.contains(cover.mapFromScene(place)); });
}

void FocusSteps::enterCover(QQuickWindow& window) {
    QQuickItem* cover = nullptr;
    const auto enter = [&](QQuickItem* item) {
        if (isCover(*item)) cover = item;
    };
    visit(window.contentItem(), enter, [](QQuickItem*) {});
    while (cover && !cover->isFocusScope()) cover = cover->parentItem();
    if (cover) cover->forceActiveFocus(Qt::OtherFocusReason);
}

int FocusSteps::count(const QQuickWindow& window, const QRectF& place) {
    return static_cast<int>(std::ranges::count_if(reachable(window), [&](const QQuickItem* item) {
        return item->mapRectToScene({0, 0, item->width(), item->height()}).intersects(place);
    }));
}

void FocusSteps::reveal(QQuickItem& item) {
    struct Direction {
        const char *position, *origin, *length;
    };
    const auto scroll = [](QQuickItem& area, const Direction& way, double from, double to, double room) {
        constexpr double margin = 8;
        const double scrolled = area.property(way.position).toDouble();
        const double least = area.property(way.origin).toDouble();  // of a list that runs from the right
        const double most = least + area.property(way.length).toDouble() - room;
        if (from < 0) {
            area.setProperty(way.position, std::max(scrolled + from - margin, least));
        } else if (to > room && most > least) {
            area.setProperty(way.position, std::min(scrolled + to - room + margin, most));
        }
    };
    for (QQuickItem* area = item.parentItem(); area; area = area->parentItem()) {
        if (!area->inherits("QQuickFlickable") || !area->property("interactive").toBool()) continue;
        const QRectF place = item.mapRectToItem(area, {0, 0, item.width(), item.height()});
        scroll(*area, {"contentX", "originX", "contentWidth"}, place.left(), place.right(), area->width());
        scroll(*area, {"contentY", "originY", "contentHeight"}, place.top(), place.bottom(), area->height());
    }
}

bool FocusSteps::isOnNextStep(const QQuickWindow& window) {
    const QQuickItem* focused = window.activeFocusItem();
    return focused && focused->isVisible() && isYellow(focused);
}

FocusSteps::Vanished FocusSteps::Vanished::of(const QQuickItem& item) {
    return {item.metaObject()->className(), centreOf(item), item.property("acts").toBool()};
}

QStringList FocusSteps::nextSteps(const QQuickWindow& window) {
    QStringList found;
    const auto look = [&](const auto& next, const QQuickItem& item) -> void {
        if (!item.isVisible()) return;
        if (isYellow(&item)) found.append(spokenOf(item));
        for (const QQuickItem* child : item.childItems()) next(next, *child);
    };
    look(look, *window.contentItem());
    return found;
}

QQuickItem* FocusSteps::successor(const QQuickWindow& window, const Vanished& from,
                                  const QStringList& known) {
    QQuickItem* best = nullptr;
    double bestWay = std::numeric_limits<double>::max();
    for (QQuickItem* item : reachable(window)) {
        const bool isLike = from.acts ? isYellow(item) && !item->property("costs").toBool() &&
                                            !known.contains(spokenOf(*item))
                                      : from.type == item->metaObject()->className();
        const double way = QLineF(from.place, centreOf(*item)).length();
        if (!isLike || way >= bestWay) continue;
        bestWay = way;
        best = item;
    }
    return best;
}

QQuickItem* FocusSteps::next(const QQuickWindow& window, Qt::Key key, std::optional<QPointF> lost) {
    const std::vector<QQuickItem*> items = reachable(window);
    if (items.empty() || !isStep(key)) return nullptr;

    const QQuickItem* focused = window.activeFocusItem();
    auto from = items.end();
    for (const QQuickItem* item = focused; item && from == items.end(); item = item->parentItem()) {
        from = std::find(items.begin(), items.end(), item);  // a list's row has the focus for the list
    }
    if (from == items.end() && lost) {
        const auto way = [&](const QQuickItem* item) {  // what costs something comes last
            return std::pair(item->property("costs").toBool(), QLineF(*lost, centreOf(*item)).length());
        };
        return *std::ranges::min_element(items, {}, way);
    }
    if (from == items.end()) return key == Qt::Key_Backtab ? items.back() : firstStop(items);
    if (!isTab(key)) return nearest(items, *from, ahead(focused, key), key);
    const auto count = static_cast<std::ptrdiff_t>(items.size());
    return items[(from - items.begin() + (key == Qt::Key_Tab ? 1 : count - 1)) % count];
}

bool FocusSteps::follow(QQuickWindow& window, Qt::Key key, std::optional<QPointF> lost) {
    QQuickItem* to = next(window, key, lost);
    if (!to) return false;
    to->forceActiveFocus(isTab(key) ? Qt::TabFocusReason : Qt::OtherFocusReason);
    reveal(*to);
    return true;
}
