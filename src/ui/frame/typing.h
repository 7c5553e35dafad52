#pragma once

#include <QPointF>

class QQuickItem;
class QQuickWindow;

/// The typing of texts: what a phone's keyboard and the taps around a field do. Enter on a desktop's keyboard
/// is the pages' own business.
namespace Typing {

/// Whether it is a field of which the text changes with what is typed now.
bool isTypedInto(const QQuickItem* item);

/// "Done" on a phone's keyboard: leads to the next field, or puts the keyboard away. A search gets it first.
/// Returns false in a text of several lines, where it begins another one.
bool finishLine(QQuickWindow& window);

/// Ends the typing in `field` if it wasn't touched at this place of the window.
void endBeside(QQuickItem& field, QPointF touched);

/// Whether there is a field in it of which the text is kept: not one that is searched for.
bool isForm(QQuickItem& panel);

}  // namespace Typing
