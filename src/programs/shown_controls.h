#pragma once

#include <QQuickItem>
#include <QQuickWindow>

// What tools see in a window.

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
