#pragma once

#include <QQuickItem>

/// Lists keep rows that have scrolled away, to fill them again. They are neither painted nor pressed, but
/// count as visible.
inline bool isKeptForLater(const QQuickItem& row) {
    QQuickItem* list = row.parentItem() ? row.parentItem()->parentItem() : nullptr;
    if (!list || !list->inherits("QQuickListView") || !row.property("index").isValid()) return false;
    QQuickItem* there = nullptr;
    QMetaObject::invokeMethod(list, "itemAt", Q_RETURN_ARG(QQuickItem*, there),
                              Q_ARG(double, row.x() + row.width() / 2),
                              Q_ARG(double, row.y() + row.height() / 2));
    return there != &row;
}

/// Whether it is a picture that is still on its way.
inline bool isLoading(const QQuickItem& item) {
    constexpr int loading = 2;  // Image.Loading
    return item.inherits("QQuickImageBase") && item.property("status").toInt() == loading;
}
