import QtQuick
import Dossard

/// Somebody attacks: a press lets the rider go along.
Pressable {
    id: button

    radius: 10
    spoken: Words.of("txtAnswer")

    Rectangle {
        anchors.fill: parent
        radius: button.radius
        color: Theme.accentDeep
    }
    Rectangle {
        anchors { fill: parent; bottomMargin: button.down ? 0 : 3 }
        radius: button.radius
        color: button.hovered ? Theme.accentLight : Theme.accent
    }
    Icon {
        id: sign
        anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter; verticalCenterOffset: -1 }
        name: "redo"
        size: 19
        color: Theme.accentInk
    }
    GameText {
        anchors { left: sign.right; leftMargin: 3; right: parent.right; rightMargin: 6; verticalCenter: sign.verticalCenter }
        horizontalAlignment: Text.AlignHCenter
        text: button.spoken
        fits: true
        color: Theme.accentInk
        font.weight: Font.Bold
    }
}
