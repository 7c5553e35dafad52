import QtQuick
import Dossard

/// The race and its stage, at the upper left.
Glass {
    id: head

    required property liveStage race

    Flag {
        id: flag
        anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
        width: Theme.isSmall ? 28 : 36
        country: head.race.country
    }
    Column {
        anchors { left: flag.right; leftMargin: 10; right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }

        GameText {
            width: parent.width
            text: head.race.name
            fits: true
            font.pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge
            font.weight: Font.DemiBold
        }
        Row {
            anchors.left: parent.left
            spacing: 5
            StageTypeIcon {
                anchors.verticalCenter: parent.verticalCenter
                width: 14
                type: head.race.type
                color: Theme.quiet
            }
            GameText {
                text: (head.race.isOneDay ? "" : Words.with("txtStageNumber", head.race.stage) + " · ") + Words.with("txtKilometres", head.race.length)
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
    }
}
