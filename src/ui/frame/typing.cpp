#include "typing.h"

#include "focus_steps.h"

#include <QQuickItem>
#include <QQuickWindow>

#include <algorithm>

namespace {

/// What stands around the text, and knows what it is for.
QQuickItem& boxOf(QQuickItem& field) {
    auto* box = field.property("focusedPart").value<QQuickItem*>();
    return box ? *box : field;
}

bool isSearch(QQuickItem& field) { return boxOf(field).property("searches").toBool(); }

}  // namespace

bool Typing::isTypedInto(const QQuickItem* item) {
    return item && item->flags().testFlag(QQuickItem::ItemAcceptsInputMethod);
}

bool Typing::finishLine(QQuickWindow& window) {
    QQuickItem& field = *window.activeFocusItem();
    if (field.inputMethodQuery(Qt::ImHints).toInt() & Qt::ImhMultiLine) return false;
    if (isSearch(field)) {
        QMetaObject::invokeMethod(&boxOf(field), "searched");
    } else if (QQuickItem* next = FocusSteps::next(window, Qt::Key_Tab); isTypedInto(next)) {
        next->forceActiveFocus(Qt::TabFocusReason);
        FocusSteps::reveal(*next);
        return true;
    }
    field.setFocus(false);
    return true;
}

void Typing::endBeside(QQuickItem& field, QPointF touched) {
    constexpr double least = 44;  // points; what a finger reaches
    const QQuickItem& box = boxOf(field);
    const QRectF seen = box.mapRectToScene({0, 0, box.width(), box.height()});
    const double beyond = std::max(0.0, (least - seen.height()) / 2);
    if (!seen.adjusted(0, -beyond, 0, beyond).contains(touched)) field.setFocus(false);
}

bool Typing::isForm(QQuickItem& panel) {
    if (!panel.isVisible()) return false;
    if (isTypedInto(&panel) && !isSearch(panel)) return true;
    return std::ranges::any_of(panel.childItems(), [](QQuickItem* part) { return isForm(*part); });
}
