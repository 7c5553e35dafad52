import QtQuick
import Dossard

/// Lets no press, hover or wheel through to what lies below it, and no key either if it is as large as the
/// screen.
FingerArea {
    id: blocker

    readonly property bool blocksKeys: enabled
    signal clicked()

    anchors.fill: parent
    onTapped: clicked()

    MouseArea {         // for the cursor and its wheel
        anchors.fill: parent
        hoverEnabled: blocker.enabled
        acceptedButtons: Qt.NoButton
        onWheel: wheel => wheel.accepted = true
    }
}
