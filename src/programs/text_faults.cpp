#include "text_faults.h"

#include <QFont>
#include <QQuickItem>
#include <QQuickWindow>

namespace {

constexpr double smallest = 10;  // points

void search(const QQuickItem& item, QStringList& faults) {
    if (!item.isVisible() || item.opacity() == 0) return;
    const QString text = item.property("text").toString();
    if (item.inherits("QQuickText") && !text.isEmpty()) {
        const double scale = item.mapRectToScene({0, 0, 1, 1}).height();
        // Of a text that shrinks to fit, the font tells only the largest size.
        const double size = item.property("font").value<QFont>().pixelSize() * scale;
        if (item.property("truncated").toBool()) faults.append("cut off: " + text);
        if (size < smallest) faults.append(QString("%1 points high: %2").arg(size, 0, 'f', 1).arg(text));
    }
    for (const QQuickItem* child : item.childItems()) search(*child, faults);
}

}  // namespace

QStringList textFaults(const QQuickWindow& window) {
    QStringList faults;
    search(*window.contentItem(), faults);
    faults.removeDuplicates();
    return faults;
}
