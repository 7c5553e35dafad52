import QtQuick
import Dossard

/// How many new things wait; gone at 0.
Rectangle {
    property int count: 0

    visible: count > 0
    width: Math.max(height, number.implicitWidth + 10)
    height: 18
    radius: 9
    color: Theme.alert

    GameText {
        id: number
        anchors.centerIn: parent
        text: parent.count > 99 ? "99+" : parent.count
        font.pixelSize: Theme.textSmall
        font.weight: Font.Bold
    }
}
