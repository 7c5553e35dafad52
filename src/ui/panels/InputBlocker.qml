import QtQuick
import Dossard

/// Lets no press, hover or wheel through to what lies below it, and no key either if it is as large as the
/// screen. A press here ends the typing of a text.
MouseArea {
    readonly property bool blocksKeys: enabled

    anchors.fill: parent
    hoverEnabled: true
    acceptedButtons: Qt.AllButtons
    onPressed: {
        const focused = Window.activeFocusItem
        if (focused instanceof TextInput)
            focused.focus = false
    }
    onWheel: wheel => wheel.accepted = true
}
