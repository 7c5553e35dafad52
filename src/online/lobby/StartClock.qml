import QtQuick
import Dossard

/// How long until the start of a race.
Column {
    id: clock

    required property int seconds
    property bool isLate: false

    GameText {
        anchors.right: parent.right
        text: Math.floor(clock.seconds / 60) + ":" + String(clock.seconds % 60).padStart(2, "0")
        color: clock.isLate ? Theme.dangerText : Theme.accent
        font { pixelSize: Theme.isSmall ? 30 : 52; weight: Font.Black }
    }
    GameText {
        anchors.right: parent.right
        text: Words.of("txtToTheStart")
        font.pixelSize: Theme.isSmall ? Theme.textSmall : Theme.textBody
    }
}
