#pragma once

#include <Qt>

class QQuickWindow;

/// Moves the keyboard's focus between the things on a screen that can be pressed (`activeFocusOnTab`).
namespace FocusSteps {

/// Whether the key is Tab, Backtab or an arrow.
bool isStep(Qt::Key key);

/// Follows such a key. An open panel or list says `holdsFocus`: then nothing else can be reached. Returns
/// whether the key led somewhere.
bool follow(QQuickWindow& window, Qt::Key key);

}  // namespace FocusSteps
