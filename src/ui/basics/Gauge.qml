import QtQuick
import Dossard

/// A bar in the colour of its band. `value` runs from 0 to 100.
Item {
    id: gauge

    property real value
    property color color: Theme.band(value)

    implicitWidth: 74
    implicitHeight: 6

    Rectangle {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        height: 6
        radius: 3
        color: Theme.well

        Rectangle {
            anchors.left: parent.left
            width: parent.width * Math.min(Math.max(gauge.value, 0), 100) / 100
            height: 6
            radius: 3
            color: gauge.color
        }
    }
}
