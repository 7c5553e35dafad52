#pragma once

#include "item_states.h"

#include <QQuickItem>
#include <QQuickWindow>

#include <algorithm>

// What tools see in a window, and what they meet there.

template <class Visit>
void visitShown(const QQuickItem& item, const Visit& visit) {
    if (!item.isVisible() || item.opacity() == 0) return;
    visit(item);
    for (const QQuickItem* child : item.childItems()) visitShown(*child, visit);
}

/// What can be pressed there, also below an open panel.
inline QList<const QQuickItem*> controlsOf(const QQuickWindow& window) {
    QList<const QQuickItem*> controls;
    visitShown(*window.contentItem(), [&](const QQuickItem& item) {
        if (item.property("usable").isValid() && item.property("spoken").isValid()) controls.append(&item);
    });
    return controls;
}

inline QString nameOf(const QQuickItem& control) {
    QString name = control.property("spoken").toString();
    if (name.isEmpty()) name = control.property("text").toString();
    return name.replace(QChar::Nbsp, ' ');  // the last words of a long text hold together
}

inline QRectF placeOf(const QQuickItem& item) {
    return item.mapRectToScene(QRectF(0, 0, item.width(), item.height()));
}

inline bool holds(const QQuickItem& item, QPointF place) { return item.contains(item.mapFromScene(place)); }

inline bool isThere(const QQuickItem& item) {
    return item.isVisible() && item.isEnabled() && !isKeptForLater(item);
}

/// The frontmost part of the item that keeps a press at this place of the window; null if none does.
inline const QQuickItem* pressedAt(QPointF place, const QQuickItem& item) {
    if (!isThere(item) || (item.clip() && !holds(item, place))) return nullptr;
    QList<QQuickItem*> children = item.childItems();
    std::ranges::stable_sort(children, {}, &QQuickItem::z);
    for (auto child = children.crbegin(); child != children.crend(); ++child) {
        if (const QQuickItem* pressed = pressedAt(place, **child)) return pressed;
    }
    return holds(item, place) && item.acceptedMouseButtons() ? &item : nullptr;
}

/// Whether a press at this place of its window is for the control, and for nothing that lies over it.
inline bool isMetAt(QPointF place, const QQuickItem& control) {
    const QQuickItem* met = pressedAt(place, *control.window()->contentItem());
    return met && (met == &control || control.isAncestorOf(met));
}
