import QtQuick
import Dossard

/// One of a kit's colours. Pressed, it can be picked anew.
Pressable {
    id: swatch

    property color color
    property bool isPicked: false

    height: 56
    radius: 10

    // The ring keeps a gap, so that it shows around every colour.
    Rectangle {
        anchors.fill: parent
        radius: swatch.radius
        color: "transparent"
        border { width: 3; color: swatch.isPicked ? Theme.accent : "transparent" }
    }
    Rectangle {
        anchors { fill: parent; margins: swatch.isPicked ? 6 : 0 }
        radius: swatch.radius - anchors.margins / 2
        color: swatch.color
        border { width: 2; color: swatch.hovered ? Theme.text : Theme.edge }
        Behavior on anchors.margins { NumberAnimation { duration: Theme.quick } }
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
