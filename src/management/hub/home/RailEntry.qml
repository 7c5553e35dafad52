import QtQuick
import Dossard

/// The way to a room, with a `value` to know before one goes there, or the number of `news` that wait in it.
Pressable {
    id: entry

    required property Desk manager
    required property string operation      // opens the room
    property string icon
    property string text
    property string value
    property int news: 0
    readonly property var room: manager.screenWith(operation)

    spoken: text
    onClicked: room[operation]()

    Rectangle {
        anchors { fill: parent; margins: 1 }
        radius: entry.radius
        color: entry.down ? Theme.line : entry.hovered ? Theme.raised : "transparent"
    }
    Icon {
        id: sign
        anchors { left: parent.left; leftMargin: 10; verticalCenter: parent.verticalCenter }
        name: entry.icon
        size: 22
        color: entry.news ? Theme.accent : Theme.quiet

        AnswerLerp on color { running: entry.news > 0 && entry.visible; colorA: Theme.accent; colorB: Theme.text }
        BeatLerp on scale { running: entry.news > 0 && entry.visible; max: 1.25; speed: 0.7; onStopped: sign.scale = 1 }
    }
    TightText {
        anchors { left: sign.right; leftMargin: Theme.gapSmall; right: figure.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
        text: entry.text
        font.weight: Font.Medium
    }
    GameText {
        id: figure
        anchors { right: parent.right; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
        text: entry.news || entry.value
        color: entry.news ? Theme.accent : Theme.quiet
        font.pixelSize: entry.news ? Theme.textBody : Theme.textSmall + 1
        font.weight: entry.news ? Font.Bold : Font.Normal
    }
}
