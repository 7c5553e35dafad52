import QtQuick
import Dossard

/// A number of tokens, behind their sign.
Row {
    property int tokens
    property color color: Theme.accent

    spacing: 4
    Icon {
        anchors.verticalCenter: parent.verticalCenter
        name: "toll"
        size: 20
        color: parent.color
    }
    GameText {
        anchors.verticalCenter: parent.verticalCenter
        text: parent.tokens
        color: parent.color
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
}
