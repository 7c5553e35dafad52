#pragma once

#include <QQuickItem>

/// What is shown under this name, `item` itself or something in it; null if nothing is.
inline QQuickItem* shownItem(const QString& name, QQuickItem* item) {
    if (!item->isVisible()) return nullptr;
    if (item->objectName() == name) return item;
    for (QQuickItem* child : item->childItems()) {
        if (QQuickItem* found = shownItem(name, child)) return found;
    }
    return nullptr;
}
