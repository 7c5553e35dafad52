#pragma once

#include <QStringList>

class QQuickWindow;

/// The controls of a window that a finger meets on less than 44 points, and those nearer than 8 to another
/// one, in words. Rows of a list lie on each other by intention.
QStringList tightPlaces(const QQuickWindow& window);

/// Those of them that pay, begin or end something: the yellow and red buttons, what costs tokens, and
/// switches.
QStringList riskyPlaces(const QQuickWindow& window);
