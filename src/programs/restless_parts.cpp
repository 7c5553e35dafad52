/*
 * Names the parts of a window that keep moving although nothing is under way. The walk starts at
 * the content item and goes down through all child items, looking for running animations among
 * each one's objects. A find is dropped if a visible sign of work holds it; otherwise it is named
 * after the nearest item with a type of its own, and each name is returned once.
 */
#include "restless_parts.h"

#include <QQuickItem>
#include <QQuickWindow>

#include <array>

namespace {

QString typeOf(const QObject& object) {
    // QML appends its own suffix to a type's class name: BusyBar_QMLTYPE_12 becomes BusyBar.
    return QString(object.metaObject()->className()).section("_QML", 0, 0);
}

/// Something is under way, and this tells so; or it measures how fast the window is painted.
bool isSignOfWork(const QQuickItem& item) {
    constexpr std::array signs = {"BusyBar", "SentPulse", "LeagueLight", "EffortLever", "FrameRate"};
    // The item itself or anything that it stands in may be the sign.
    const QQuickItem* owner = &item;
    while (owner && std::ranges::find(signs, typeOf(*owner)) == signs.end()) owner = owner->parentItem();
    return owner && item.isVisible();
}

void collect(const QQuickItem& item, QStringList& found) {
    // Animations are objects but not items, so children() finds them and childItems() doesn't.
    for (const QObject* part : item.children()) {
        const bool isMotion =
            part->inherits("QQuickAbstractAnimation") || part->inherits("QQuickFrameAnimation");
        if (isMotion && part->property("running").toBool() && !isSignOfWork(item)) {
            const QQuickItem* owner = &item;
            while (owner->parentItem() && typeOf(*owner).startsWith("QQuick")) owner = owner->parentItem();
            found.append(typeOf(*owner));
        }
    }
    for (const QQuickItem* child : item.childItems()) collect(*child, found);
}

}  // namespace

QStringList restlessParts(const QQuickWindow& window) {
    QStringList found;
    collect(*window.contentItem(), found);
    found.removeDuplicates();
    return found;
}
