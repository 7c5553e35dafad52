import QtQuick
import Dossard

/// The shadow of something that lies above the screen; fills the same place, below it.
Item {
    id: shadow

    property real radius: 16

    Repeater {
        model: 6

        Rectangle {
            required property int index

            anchors { fill: parent; margins: -4 * index; topMargin: 8 - 4 * index; bottomMargin: -8 - 4 * index }
            radius: shadow.radius + 4 * index
            color: "#060a12"
            opacity: 0.12
        }
    }
}
