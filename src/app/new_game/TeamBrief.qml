import QtQuick
import Dossard

/// The chosen team at a closer look, and the way on with it. While a whole division is locked, how to get in.
ClubGround {
    id: brief

    required property var teams
    readonly property var team: teams.team
    readonly property bool isOpen: teams.chosen >= 0
    property string action: Words.of("txtNext")
    signal accepted()

    color1: team.m1

    EmptyState {
        anchors { left: parent.left; right: parent.right; margins: 24; verticalCenter: parent.verticalCenter; verticalCenterOffset: -40 }
        visible: !brief.isOpen
        icon: "lock"
        title: Words.of("txtEarnTeams")
        text: Words.of("txtEarnTeamsText")
    }
    CardStack {
        anchors.margins: Theme.margin
        spacing: Theme.isSmall ? 12 : 22

        Grid {
            id: head
            width: parent.width
            visible: brief.isOpen
            topPadding: Theme.isSmall ? 0 : 4
            columns: Theme.isSmall ? 2 : 1
            spacing: Theme.gap
            horizontalItemAlignment: Grid.AlignHCenter
            verticalItemAlignment: Grid.AlignVCenter

            Jersey {
                id: jersey
                width: Theme.isSmall ? 68 : 150
                pattern: brief.team.maillot
                color1: brief.team.m1
                color2: brief.team.m2
            }
            Column {
                width: head.width - (Theme.isSmall ? jersey.width + head.spacing : 0)
                spacing: Theme.isSmall ? 4 : 14

                Row {
                    anchors.left: parent.left
                    spacing: Theme.isSmall ? 8 : 12
                    Flag { id: flag; anchors.verticalCenter: parent.verticalCenter; width: Theme.isSmall ? 24 : 32; country: brief.team.country }
                    GameText {
                        width: head.width - (Theme.isSmall ? jersey.width + head.spacing : 0) - flag.width - parent.spacing
                        text: brief.team.name
                        fits: true
                        font.pixelSize: Theme.textHuge
                        font.weight: Font.Bold
                    }
                }
                GaugeRow {
                    width: parent.width
                    stacked: true
                    text: Words.of("txtStrength")
                    value: brief.team.level
                }
            }
        }
        Column {
            width: parent.width
            visible: brief.isOpen
            spacing: Theme.isSmall ? 0 : 6

            SectionTitle {
                anchors.left: parent.left
                text: Words.of("txtBestRiders")
            }
            Column {
                width: parent.width
                Repeater {
                    model: brief.teams.bestRiders
                    BestRiderLine { width: parent.width }
                }
            }
        }
        actions: ActionButton {
            width: parent.width
            kind: ActionButton.Next
            text: brief.action
            usable: brief.isOpen
            reason: Words.of("txtEarnTeams")
            onClicked: brief.accepted()
        }
    }
}
