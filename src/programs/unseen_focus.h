#pragma once

#include <QStringList>

#include <functional>

class QQuickWindow;

/// Goes with Tab through all that can be pressed, and names what doesn't show that it has the focus. `pass`
/// lets pages move on for a moment.
QStringList unseenFocus(QQuickWindow& window, const std::function<void()>& pass);
