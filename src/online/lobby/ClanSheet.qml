import QtQuick
import Dossard

/// A clan's page: what it rides for, who rides in it, and the way in.
LobbySheet {
    id: sheet

    required property LobbyControl screen
    readonly property ClanFinder clans: screen.clans
    readonly property leagueClanRow clan: clans.otherClan

    panel: clans.otherClanPanel
    title: clan.name
    sheetWidth: 760
    sheetHeight: 620

    body: ScrollArea {
        id: area
        spacing: 8

        LeagueScene {
            width: area.width
            height: Theme.isSmall ? 120 : 220
            type: 4
            ground: Theme.card

            LeagueBunch { anchors.fill: parent; users: sheet.clans.memberGrid; most: 10 }
        }
        Item {
            width: area.width
            height: Math.max(rank.height, motto.height)

            GameText {
                id: motto
                anchors { left: parent.left; right: rank.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
                text: sheet.clan.motto
                wrapMode: Text.Wrap
                font.pixelSize: 15
            }
            Row {
                id: rank
                anchors.right: parent.right

                LeagueFigure { width: 70; value: sheet.clan.position; color: Theme.accent; text: Words.of("txtPosition") }
                LeagueFigure { width: 90; value: Words.number(sheet.clan.points); text: Words.of("txtPoints") }
            }
        }
        Grid {
            width: area.width
            columns: 2
            columnSpacing: 12

            Repeater {
                model: sheet.clans.memberGrid

                LeaguePlayerRow {
                    required property leagueUserRow modelData
                    width: (area.width - 12) / 2
                    user: modelData
                    teamFirst: true
                    onClicked: sheet.screen.others.OnOtherUserClick(modelData.code)
                }
            }
        }
    }
    actions: screen.user.hasClan ? null : join

    readonly property Component join: Component {
        SheetActions {
            ActionButton {
                width: 240
                kind: ActionButton.Next
                text: Words.of("txtJoin")
                tokens: sheet.clans.joinPrice
                usable: sheet.clans.canJoin
                reason: sheet.clan.isFull ? Words.of("txtClanFull") : sheet.clans.joinRefusal ? Words.of(sheet.clans.joinRefusal) : ""
                onClicked: sheet.clans.JoinClan()
            }
        }
    }
}
