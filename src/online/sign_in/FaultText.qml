import QtQuick
import Dossard

/// Why something was refused. Without a text it isn't there.
Rectangle {
    property alias text: label.text

    height: label.height + 20
    visible: text
    radius: Theme.radiusSmall
    color: Theme.well
    border.color: Theme.dangerDeep

    GameText {
        id: label
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter; margins: 12 }
        wrapMode: Text.Wrap
        color: Theme.dangerText
    }
}
