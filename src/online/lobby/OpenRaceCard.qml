import QtQuick
import Dossard

/// A race that can still be joined: where, what for a stage, who is there, and when it starts.
Pressable {
    id: row

    required property openRaceRow race
    readonly property string places: "\u2066" + race.teams + "/10\u2069"

    height: Theme.isSmall ? 62 : 84
    radius: Theme.radius
    spoken: race.name

    Rectangle {
        anchors.fill: parent
        radius: row.radius
        color: row.race.isShown ? Theme.raised : row.hovered ? Theme.hover : Theme.card
        border { width: row.race.isShown ? 2 : 1; color: row.race.isShown ? Theme.accent : Theme.line }
    }
    Item {
        id: scene
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 6 }
        width: Theme.isSmall ? 0 : 76
        visible: !Theme.isSmall
        clip: true

        StageLandscape { anchors.fill: parent; type: row.race.type; fillMode: Image.PreserveAspectCrop }
        Flag { anchors { left: parent.left; bottom: parent.bottom; margins: 5 } width: 26; country: row.race.country }
        RoundedCorners { radius: Theme.radiusSmall; ground: row.race.isShown ? Theme.raised : Theme.card }
    }
    Column {
        anchors { left: scene.right; leftMargin: Theme.isSmall ? 4 : 12; right: time.left; rightMargin: 8; verticalCenter: parent.verticalCenter }
        spacing: Theme.isSmall ? 3 : 4

        GameText {
            width: parent.width
            text: row.race.name
            fits: true
            font { pixelSize: Theme.isSmall ? Theme.textBody : Theme.textLarge; weight: Font.DemiBold }
        }
        Row {
            anchors.left: parent.left
            spacing: 6

            Flag { anchors.verticalCenter: parent.verticalCenter; visible: Theme.isSmall; width: 20; country: row.race.country }
            StageTypeIcon { anchors.verticalCenter: parent.verticalCenter; width: 16; type: row.race.type; color: Theme.quiet }
            GameText {
                text: (row.race.isOneDay ? "" : Words.with("txtStageNumber", row.race.stage) + " · ") + Words.with("txtKilometres", row.race.length)
                color: Theme.quiet
                font.pixelSize: Theme.isSmall ? Theme.textSmall : 13
            }
        }
        Row {
            anchors.left: parent.left
            spacing: 4
            visible: !Theme.isSmall

            Repeater {
                model: 10

                Rectangle {
                    required property int index
                    readonly property bool isTaken: index < row.race.teams
                    anchors.verticalCenter: parent.verticalCenter
                    width: 10
                    height: 7
                    radius: 2
                    color: isTaken ? Theme.text : "transparent"
                    border { width: 1; color: isTaken ? Theme.text : Theme.edge }
                }
            }
            GameText {
                leftPadding: 4
                text: row.places
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
    }
    Column {
        id: time
        anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
        spacing: 6

        GameText {
            anchors.right: parent.right
            text: row.race.minutes ? Words.with("txtMinutesAtMost", row.race.minutes) : Words.of("txtStarted")
            color: row.race.isLate ? Theme.dangerText : Theme.text
            font.weight: Font.DemiBold
        }
        Row {
            anchors.right: parent.right
            spacing: 4
            visible: row.race.hasMates || Theme.isSmall

            Icon { visible: row.race.hasMates; name: "shield"; size: 16; color: Theme.good }
            GameText {
                text: Theme.isSmall ? row.places : Words.of("txtYourClan")
                color: row.race.hasMates ? Theme.good : row.race.teams ? Theme.text : Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
    }
}
