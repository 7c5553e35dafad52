import QtQuick
import Dossard

/// A button over the race: opens a panel, or asks whether to leave.
Pressable {
    id: button

    property string icon
    property string text
    property bool isOpen: false

    width: Theme.isSmall ? 84 : 76      // on a phone, its letters are the larger ones
    height: Theme.isSmall ? 46 : 52
    radius: Theme.radius
    spoken: text

    Glass {
        anchors.fill: parent
        border.color: button.isOpen || button.hovered ? Theme.text : Qt.alpha(Theme.edge, 0.6)
        z: -1
    }
    Column {
        anchors.centerIn: parent
        width: parent.width - 4
        spacing: 1

        Icon {
            anchors.horizontalCenter: parent.horizontalCenter
            name: button.icon
            size: Theme.isSmall ? 20 : 24
        }
        GameText {
            width: parent.width
            visible: button.text && button.width > button.height
            horizontalAlignment: Text.AlignHCenter
            text: button.text
            fits: true
            color: Theme.quiet
            font.pixelSize: Theme.textSmall
        }
    }
}
