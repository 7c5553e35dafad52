import QtQuick
import Dossard

/// A sponsor's logo and name: below each other on a card, side by side on a phone.
Item {
    id: head

    property int code
    property string name

    height: Theme.isSmall ? logo.height : logo.height + 12 + title.height

    SponsorLogo {
        id: logo
        anchors.left: parent.left
        width: Theme.isSmall ? 96 : parent.width
        height: Theme.isSmall ? 46 : width / 2.4
        horizontalAlignment: Image.AlignLeft
        code: head.code
    }
    GameText {
        id: title
        anchors { left: Theme.isSmall ? logo.right : parent.left; leftMargin: Theme.isSmall ? 12 : 0; right: parent.right }
        y: Theme.isSmall ? 0 : logo.height + 12
        height: Theme.isSmall ? logo.height : 26
        wrapMode: Text.Wrap
        maximumLineCount: Theme.isSmall ? 2 : 1
        text: head.name
        font.pixelSize: Theme.isSmall ? Theme.textLarge : Theme.textTitle
        font.weight: Font.Bold
    }
}
