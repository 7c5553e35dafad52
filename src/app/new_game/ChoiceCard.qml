import QtQuick
import Dossard

/// One of a few ways to go on: a picture, what it is, and a word about it.
Pressable {
    id: card

    property string title
    property string text
    property string note
    property real wordsHeight: Theme.isSmall ? 162 : 150      // alike in cards side by side, so that their titles stand in line
    default property alias picture: stage.data

    radius: 16
    spoken: title
    scale: down ? 0.985 : 1
    Behavior on scale { NumberAnimation { duration: Theme.quick } }

    Rectangle {
        anchors.fill: parent
        radius: card.radius
        border { width: card.hovered ? 2 : 1; color: card.hovered ? Theme.accent : Theme.edge }
        gradient: Gradient {
            GradientStop { position: 0; color: card.hovered ? Theme.raised : Theme.cardTop }
            GradientStop { position: 1; color: Theme.cardBottom }
        }
    }
    Item {
        id: stage
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: words.top; margins: Theme.margin }
        opacity: card.usable ? 1 : 0.4
    }
    Column {
        id: words
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.margin + 4 }
        height: card.wordsHeight
        spacing: 10

        GameText {
            width: parent.width
            text: card.title
            fits: true
            color: card.usable ? Theme.text : Theme.quiet
            font.pixelSize: Theme.textHuge
            font.weight: Font.Bold
        }
        GameText {
            width: parent.width
            wrapMode: Text.Wrap
            maximumLineCount: 4
            text: card.text
            color: Theme.quiet
            font.pixelSize: Theme.textLarge
            lineHeight: 1.2
        }
        GameText {
            width: parent.width
            visible: text
            text: card.note
            color: Theme.faint
        }
    }
}
