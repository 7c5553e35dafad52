import QtQuick
import Dossard

/// Lets no press, hover or wheel through to what lies below it.
MouseArea {
    anchors.fill: parent
    hoverEnabled: true
    acceptedButtons: Qt.AllButtons
    onWheel: wheel => wheel.accepted = true
}
