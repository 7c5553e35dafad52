import QtQuick
import Dossard

/// The chosen team at a closer look, and the way on with it. While a whole division is locked, how to get in.
ClubGround {
    id: brief

    required property var teams
    readonly property var team: teams.team
    readonly property bool isOpen: teams.chosen >= 0
    signal accepted()

    color1: team.m1

    EmptyState {
        anchors { left: parent.left; right: parent.right; margins: 24; verticalCenter: parent.verticalCenter; verticalCenterOffset: -40 }
        visible: !brief.isOpen
        icon: "lock"
        title: Words.of("txtEarnTeams")
        text: Words.of("txtEarnTeamsText")
    }
    Item {
        anchors { fill: parent; margins: 20 }
        visible: brief.isOpen

        Jersey {
            id: jersey
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 4 }
            width: 150
            pattern: brief.team.maillot
            color1: brief.team.m1
            color2: brief.team.m2
        }
        Row {
            id: name
            anchors { left: parent.left; top: jersey.bottom; topMargin: 16 }
            spacing: 12
            Flag { id: flag; anchors.verticalCenter: parent.verticalCenter; width: 32; country: brief.team.country }
            GameText {
                width: brief.width - 40 - flag.width - 12
                text: brief.team.name
                fits: true
                font.pixelSize: Theme.textHuge
                font.weight: Font.Bold
            }
        }
        GaugeRow {
            id: strength
            anchors { left: parent.left; right: parent.right; top: name.bottom; topMargin: 14 }
            stacked: true
            text: Words.of("txtStrength")
            value: brief.team.level
        }
        SectionTitle {
            id: caption
            anchors { left: parent.left; top: strength.bottom; topMargin: 22 }
            text: Words.of("txtBestRiders")
        }
        Column {
            anchors { left: parent.left; right: parent.right; top: caption.bottom; topMargin: 6 }
            Repeater {
                model: brief.teams.bestRiders
                BestRiderLine { width: parent.width }
            }
        }
    }
    ActionButton {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20 }
        kind: ActionButton.Next
        text: Words.of("txtNext")
        usable: brief.isOpen
        reason: Words.of("txtEarnTeams")
        onClicked: brief.accepted()
    }
}
