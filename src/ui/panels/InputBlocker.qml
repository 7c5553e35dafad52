import QtQuick
import Dossard

/// Lets no press, hover or wheel through to what lies below it, and no key either if it is as large as the
/// screen. A press here ends the typing of a text.
FingerArea {
    id: blocker

    readonly property bool blocksKeys: enabled
    signal clicked()

    anchors.fill: parent
    onTouched: {
        const focused = Window.activeFocusItem
        if (focused instanceof TextInput)
            focused.focus = false
    }
    onTapped: clicked()

    MouseArea {         // for the cursor and its wheel
        anchors.fill: parent
        hoverEnabled: blocker.enabled
        acceptedButtons: Qt.NoButton
        onWheel: wheel => wheel.accepted = true
    }
}
