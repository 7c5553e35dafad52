import QtQuick
import Dossard

/// A small fact behind its icon: the kind of a stage, its length, a rider's age.
Row {
    property string icon
    property string text
    property color color: Theme.quiet
    property color iconColor: color
    property bool isStrong: false
    property real widest: Infinity      // that it may get

    spacing: 6
    Icon {
        anchors.verticalCenter: parent.verticalCenter
        visible: name
        name: parent.icon
        size: parent.isStrong ? 22 : 18
        color: parent.iconColor
    }
    TightText {
        anchors.verticalCenter: parent.verticalCenter
        width: Math.min(implicitWidth, parent.widest - 24)
        text: parent.text
        color: parent.color
        font.pixelSize: parent.isStrong ? Theme.textLarge : Theme.textBody
        font.weight: parent.isStrong ? Font.DemiBold : Font.Normal
    }
}
