import QtQuick
import Dossard

/// What a rider can do right now, and not for long: go along with an attack, or sprint for a point.
Pressable {
    id: button

    required property string icon
    required property string text

    acts: true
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
        anchors {
            left: parent.left
            leftMargin: label.truncated ? (button.width - width) / 2 : 6    // then it says it alone
            verticalCenter: parent.verticalCenter
            verticalCenterOffset: -1
        }
        name: button.icon
        size: 19
        color: Theme.accentInk
    }
    GameText {
        id: label
        anchors { left: parent.left; leftMargin: 28; right: parent.right; rightMargin: 6; verticalCenter: sign.verticalCenter }
        horizontalAlignment: Text.AlignHCenter
        opacity: truncated ? 0 : 1
        text: button.spoken
        fits: true
        color: Theme.accentInk
        font.weight: Font.Bold
    }
}
