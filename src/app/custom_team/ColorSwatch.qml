import QtQuick
import Dossard

/// One of a kit's colours. Pressed, it can be picked anew.
Pressable {
    id: swatch

    property color color
    property bool isPicked: false

    height: 56
    radius: 10

    Rectangle {
        anchors.fill: parent
        radius: swatch.radius
        color: swatch.color
        border { width: swatch.isPicked ? 4 : 2; color: swatch.isPicked ? Theme.accent : swatch.hovered ? Theme.text : Theme.edge }
    }
    Rectangle {
        anchors.centerIn: parent
        width: 32
        height: 32
        radius: 16
        color: Theme.shade

        Icon {
            anchors.centerIn: parent
            name: swatch.isPicked ? "touch_app" : "palette"
            size: 20
        }
    }
}
