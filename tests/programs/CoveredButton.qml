import QtQuick
import Dossard

/// A button that can be seen, but not pressed.
Item {
    ActionButton { id: button; text: "Sign" }
    Item {
        anchors.fill: button
        TapHandler {}
    }
}
