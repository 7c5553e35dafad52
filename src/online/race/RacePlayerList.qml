import QtQuick
import Dossard

/// The players who share the race, and whether they follow it now.
SidePanel {
    id: panel

    required property RaceClient screen

    title: Words.of("txtPlayers")
    bodyHeight: screen.playerCount * 46
    onClosed: screen.CloseSide()

    SidePanelList {
        id: table
        anchors.fill: parent
        rows: panel.screen.players
        delegate: SidePanelRow {
            id: row
            required property racePlayerRow modelData
            required index
            width: table.width
            height: visible ? 46 : 0
            visible: modelData.team
            isOwn: modelData.isOwn

            PlayerJersey { id: jersey; anchors { left: parent.left; leftMargin: 6; verticalCenter: parent.verticalCenter } width: 36; user: row.modelData }
            Rectangle {
                anchors { right: jersey.right; bottom: jersey.bottom }
                width: 11
                height: 11
                radius: 6
                color: row.modelData.isOnline ? Theme.good : Theme.danger
                border { width: 2; color: Theme.card }
            }
            Column {
                anchors { left: jersey.right; leftMargin: 10; right: clan.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
                GameText { width: parent.width; text: row.modelData.team + " (" + row.modelData.abb + ")"; fits: true; color: row.modelData.isOwn ? Theme.good : Theme.text; font.weight: Font.DemiBold }
                GameText { width: parent.width; text: row.modelData.player; color: Theme.quiet; font.pixelSize: Theme.textSmall }
            }
            TightText {
                narrowsFirst: true
                id: clan
                anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                width: Math.min(implicitWidth, 100)
                text: row.modelData.clan
                color: row.modelData.isMate ? Theme.good : Theme.quiet
                font.pixelSize: Theme.textSmall
            }
        }
    }
}
