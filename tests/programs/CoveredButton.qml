import QtQuick
import Dossard

/// A button that can be seen, but not pressed.
Item {
    ActionButton { id: button; text: "Sign" }
    FingerArea { anchors.fill: button }
}
