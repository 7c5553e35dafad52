import QtQuick
import Dossard

/// The one number that sums somebody up, on yellow.
Rectangle {
    property var value

    implicitWidth: Math.max(54, number.implicitWidth + Theme.gap)
    implicitHeight: 34
    radius: Theme.radiusSmall
    color: Theme.accent

    GameText {
        id: number
        anchors.centerIn: parent
        text: parent.value
        color: Theme.accentInk
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
}
