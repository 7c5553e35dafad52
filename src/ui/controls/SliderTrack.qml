import QtQuick
import Dossard

/// The groove of a slider, filled between two shares of its width.
Rectangle {
    property real from: 0
    property real to

    anchors { left: parent.left; right: parent.right; margins: 12; verticalCenter: parent.verticalCenter }
    height: 6
    radius: 3
    color: Theme.well

    Rectangle {
        anchors { left: parent.left; leftMargin: parent.width * parent.from }
        width: parent.width * (parent.to - parent.from)
        height: 6
        radius: 3
        color: Theme.quiet
    }
}
