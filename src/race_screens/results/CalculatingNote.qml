import QtQuick
import Dossard

/// Stands in for a result while the stage is being ridden.
Column {
    id: note

    property bool isOneDay: false

    width: 320
    spacing: Theme.gap

    GameText {
        width: parent.width
        horizontalAlignment: Text.AlignHCenter
        text: Words.of(note.isOneDay ? "txtRaceOnItsWay" : "txtStageOnItsWay")
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
    BusyBar { width: parent.width }
}
