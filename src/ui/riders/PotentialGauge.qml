import QtQuick
import Dossard

/// A value from 0 to 100 in front of how far it can grow. What it has just `gained` shines at its end.
Item {
    id: gauge

    property real value
    property real potential
    property real gained: 0
    property real thickness: 6
    property color color: Theme.band(value)

    implicitWidth: 74
    implicitHeight: thickness

    component Bar: Rectangle {
        property real to

        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: parent.width * Math.min(Math.max(to, 0), 100) / 100
        height: gauge.thickness
        radius: height / 2
    }

    Bar { to: 100; color: Theme.well }
    Bar { to: gauge.potential; color: Theme.mix(Theme.well, gauge.color, 0.4) }
    Bar { to: gauge.value; color: gauge.color }
    Rectangle {
        anchors { left: parent.left; leftMargin: parent.width * gauge.value / 100 - width; verticalCenter: parent.verticalCenter }
        visible: gauge.gained > 0
        width: Math.max(gauge.thickness, parent.width * gauge.gained / 100)
        height: gauge.thickness
        radius: height / 2
        color: Theme.text
    }
}
