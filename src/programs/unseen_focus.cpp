#include "unseen_focus.h"

#include "shown_controls.h"

#include <QCoreApplication>
#include <QImage>
#include <QKeyEvent>
#include <QPointer>
#include <QSet>

namespace {

QQuickItem* ringIn(QQuickItem& item) {
    if (QString(item.metaObject()->className()).startsWith("FocusRing")) return &item;
    for (QQuickItem* child : item.childItems()) {
        if (QQuickItem* ring = ringIn(*child)) return ring;
    }
    return nullptr;
}

/// A list has the focus for its rows; a page has it as long as nothing on it can be reached.
bool isReached(const QQuickItem* item) {
    return item && (item->activeFocusOnTab() || isReached(item->parentItem()));
}

/// The type of what it belongs to, and its size: its like shows the focus alike.
QString kindOf(const QQuickItem& control) {
    const auto type = [](const QQuickItem& item) {
        return QString(item.metaObject()->className()).section("_QML", 0, 0);
    };
    const QQuickItem* owner = &control;
    while (owner->parentItem() && type(*owner).startsWith("QQuick")) owner = owner->parentItem();
    return QString("%1 %2 %3").arg(type(*owner)).arg(control.width()).arg(control.height());
}

/// Whether most of the line around what has the focus can be seen.
bool isSeen(QQuickWindow& window, QQuickItem& ring) {
    if (!ring.isVisible()) return false;
    const QImage with = window.grabWindow();
    ring.setOpacity(0);
    const QImage without = window.grabWindow();
    ring.setOpacity(1);
    const double pixels = 1.0 * with.width() / window.width();
    const QRectF place = placeOf(ring);
    const QRectF around = place.adjusted(-6, -6, 6, 6);
    const QRect compared =
        QRectF(around.topLeft() * pixels, around.size() * pixels).toAlignedRect() & with.rect();
    int changed = 0;
    for (int y = compared.top(); y <= compared.bottom(); ++y) {
        for (int x = compared.left(); x <= compared.right(); ++x)
            changed += with.pixel(x, y) != without.pixel(x, y);
    }
    constexpr double line = 1.5;  // points wide at least; half as many would be a line at two sides of four
    return changed > (place.width() + place.height()) * line * pixels * pixels;
}

bool isRingSeen(QQuickWindow& window) {
    QQuickItem* ring = ringIn(*window.contentItem());
    return ring && isSeen(window, *ring);
}

}  // namespace

QStringList unseenFocus(QQuickWindow& window, const std::function<void()>& pass) {
    constexpr int mostSteps = 300;
    QStringList unseen;
    QList<QPointer<QQuickItem>> met;  // a new row may lie where one that has gone lay in memory
    QSet<QString> kinds;
    for (int step = 0; step < mostSteps; ++step) {
        QKeyEvent tab(QEvent::KeyPress, Qt::Key_Tab, Qt::NoModifier);
        QCoreApplication::sendEvent(&window, &tab);
        pass();
        const QPointer<QQuickItem> focused = window.activeFocusItem();
        if (!isReached(focused) || met.contains(focused)) break;
        met.append(focused);
        const QString kind = kindOf(*focused);
        if (kinds.contains(kind)) continue;
        kinds.insert(kind);
        if (isRingSeen(window)) continue;
        pass();  // a list had no row for it until the window was painted
        if (!isRingSeen(window)) unseen.append(kind + ' ' + (focused ? nameOf(*focused) : QString()));
    }
    return unseen;
}
