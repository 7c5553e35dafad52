import QtQuick
import Dossard

/// How long until the start of a race, then that it is on.
Column {
    id: clock

    required property int seconds
    property bool isLate: false
    property bool hasStarted: false

    GameText {
        anchors.right: parent.right
        text: clock.hasStarted ? Words.of("txtRaceIsOn") : Math.floor(clock.seconds / 60) + ":" + String(clock.seconds % 60).padStart(2, "0")
        color: clock.isLate ? Theme.dangerText : Theme.accent
        font { pixelSize: clock.hasStarted ? Theme.textHuge : Theme.isSmall ? 30 : 52; weight: Font.Black }
    }
    GameText {
        anchors.right: parent.right
        visible: !clock.hasStarted
        text: Words.of("txtToTheStart")
        font.pixelSize: Theme.isSmall ? Theme.textSmall : Theme.textBody
    }
}
