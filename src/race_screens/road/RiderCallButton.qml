import QtQuick
import Dossard

/// What a rider can do right now, and not for long: go along with an attack, or sprint for a point.
Pressable {
    id: button

    required property string icon
    required property string text

    radius: 10
    spoken: text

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
        name: button.icon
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
