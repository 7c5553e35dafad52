import QtQuick
import Dossard

/// A small fact behind its icon: the kind of a stage, its length, a rider's age.
Row {
    property string icon
    property string text
    property color color: Theme.quiet

    spacing: 6
    Icon {
        anchors.verticalCenter: parent.verticalCenter
        name: parent.icon
        size: 18
        color: parent.color
    }
    GameText {
        anchors.verticalCenter: parent.verticalCenter
        text: parent.text
        color: parent.color
    }
}
