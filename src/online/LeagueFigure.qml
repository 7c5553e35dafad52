import QtQuick
import Dossard

/// One number of a player's or a clan's record, with its name below.
Column {
    property alias text: label.text
    property string value
    property alias color: figure.color

    spacing: -1

    GameText {
        id: figure
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        text: "\u2066" + parent.value + "\u2069"        // reads from the left in every language
        fits: true
        font { pixelSize: Theme.isSmall ? Theme.textTitle : 26; weight: Font.Bold }
    }
    TightText {
        id: label
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        color: Theme.quiet
        font.pixelSize: Theme.isSmall ? Theme.textSmall : 13
    }
}
