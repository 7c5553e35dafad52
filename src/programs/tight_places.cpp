#include "tight_places.h"

#include "focus_steps.h"
#include "shown_controls.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int finger = 44, gap = 8;  // points

struct Place {
    const QQuickItem* control;
    QRectF seen;
};

/// What hasn't been scrolled away of it.
QRectF seenPart(const QQuickItem& control) {
    QRectF seen = placeOf(control) & QRectF(placeOf(*control.window()->contentItem()));
    for (const QQuickItem* area = control.parentItem(); area; area = area->parentItem()) {
        if (area->clip()) seen &= placeOf(*area);
    }
    return seen;
}

/// How far a finger may go from its middle that way and back, up to its own size, and still meets it.
int reachOf(const Place& place, QPointF step) {
    int length = 0;
    for (const QPointF way : {step, -step}) {
        QPointF at = place.seen.center();
        while (length < finger && isMetAt(at, *place.control)) {
            at += way;
            ++length;
        }
    }
    return length;
}

bool isRow(const QQuickItem& control) {
    const QQuickItem* list = control.parentItem() ? control.parentItem()->parentItem() : nullptr;
    return list && list->inherits("QQuickItemView");
}

double distance(const QRectF& one, const QRectF& other) {
    const double across = std::max({0.0, one.left() - other.right(), other.left() - one.right()});
    const double down = std::max({0.0, one.top() - other.bottom(), other.top() - one.bottom()});
    return std::hypot(across, down);
}

bool isOfType(const QQuickItem& item, const char* name) {
    const QMetaObject* type = item.metaObject();
    while (type && !QString(type->className()).startsWith(name)) type = type->superClass();
    return type;
}

/// Whether a press that was meant for something else does harm.
bool isRisky(const QQuickItem& control) {
    const bool isColoured = isOfType(control, "ActionButton_") && control.property("kind").toInt() != 0;
    return isColoured || control.property("tokens").toInt() > 0 || isOfType(control, "ToggleSwitch_");
}

/// `isMeant` tells which controls need their room.
QStringList tightPlacesOf(const QQuickWindow& window, bool (*isMeant)(const QQuickItem& control)) {
    std::vector<Place> places;
    for (const QQuickItem* control : controlsOf(window)) {
        const QRectF seen = seenPart(*control);
        if (control->isEnabled() && !seen.isEmpty() && !FocusSteps::isCovered(*control))
            places.push_back({control, seen});
    }
    QStringList faults;
    for (auto place = places.cbegin(); place != places.cend(); ++place) {
        if (!isMeant(*place->control)) continue;
        const QString name = nameOf(*place->control);
        const int width = reachOf(*place, {1, 0}), height = reachOf(*place, {0, 1});
        const bool isWhole = place->seen.size() == placeOf(*place->control).size();
        if (isWhole && std::min(width, height) < finger)
            faults += QString("%1: %2 × %3").arg(name).arg(width).arg(height);
        for (auto other = places.cbegin(); other != places.cend(); ++other) {
            if (other == place || (other < place && isMeant(*other->control)))
                continue;  // told by the other one
            const double between = distance(place->seen, other->seen);
            if (other->seen.contains(place->seen)) continue;  // a card on which a button lies
            if (between < gap && !(isRow(*place->control) && isRow(*other->control)))
                faults += QString("%1: %2 from %3").arg(name).arg(between).arg(nameOf(*other->control));
        }
    }
    return faults;
}

}  // namespace

QStringList tightPlaces(const QQuickWindow& window) {
    return tightPlacesOf(window, [](const QQuickItem&) { return true; });
}
QStringList riskyPlaces(const QQuickWindow& window) { return tightPlacesOf(window, isRisky); }
