import QtQuick
import Dossard

/// Something to know about the game, in a few words.
Rectangle {
    id: fact

    property string icon
    property string title
    property string text

    height: Theme.isSmall ? 140 : 184
    radius: Theme.radius
    color: Theme.well

    Icon {
        id: sign
        anchors { left: parent.left; top: parent.top; margins: Theme.gap }
        name: fact.icon
        size: 32
        color: Theme.accent
    }
    Column {
        anchors { left: parent.left; right: parent.right; top: sign.bottom; margins: Theme.gap; topMargin: 10 }
        spacing: 6

        GameText {
            width: parent.width
            text: fact.title
            fits: true
            font.pixelSize: Theme.textLarge + 1
            font.weight: Font.Bold
        }
        GameText {
            width: parent.width
            wrapMode: Text.Wrap
            text: fact.text
            color: Theme.quiet
            font.pixelSize: Theme.textBody + 1
            lineHeight: 1.2
        }
    }
}
