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
        spacing: 6

        GameText {
            id: heading
            width: parent.width
            height: Theme.textHuge * 1.6
            text: card.title
            fontSizeMode: Text.Fit              // a long one takes two smaller lines
            minimumPixelSize: Theme.textLeast
            wrapMode: Text.WordWrap
            color: card.usable ? Theme.text : Theme.quiet
            font.pixelSize: Theme.textHuge
            font.weight: Font.Bold
        }
        GameText {
            width: parent.width
            height: parent.height - heading.height - parent.spacing - (footnote.visible ? footnote.height + parent.spacing : 0)
            verticalAlignment: Text.AlignTop
            wrapMode: Text.Wrap
            fontSizeMode: Text.Fit
            minimumPixelSize: Theme.textSmall
            text: card.text
            color: Theme.quiet
            font.pixelSize: Theme.textLarge
            lineHeight: 1.2
        }
        GameText {
            id: footnote
            width: parent.width
            visible: text
            wrapMode: Text.Wrap
            maximumLineCount: 2
            text: card.note
            color: Theme.faint
        }
    }
}
