import QtQuick
import Dossard

/// Another player of the league.
LobbySheet {
    id: sheet

    required property LobbyControl screen
    readonly property leagueUserRow user: screen.others.otherUser

    panel: screen.others.otherUserPanel
    title: user.name
    sheetWidth: 620
    sheetHeight: 420

    body: Item {
        Rectangle {
            id: wardrobe
            anchors.left: parent.left       // the right, in Arabic
            width: Theme.isSmall ? 150 : 190
            height: parent.height
            radius: 10
            color: Theme.well

            Picture {
                anchors.centerIn: parent
                width: Math.min(parent.width * 0.68, parent.height * 0.9 / 1.38)
                height: width * 1.38
                path: "Kit/" + sheet.user.kit
            }
        }
        ScrollArea {
            id: facts
            anchors { left: wardrobe.right; leftMargin: Theme.margin; right: parent.right; top: parent.top; bottom: parent.bottom }
            spacing: Theme.isSmall ? 0 : 4

            GameText {
                width: facts.width
                text: sheet.user.team + " (" + sheet.user.abb + ")"
                fits: true
                font { pixelSize: Theme.textTitle; weight: Font.Bold }
            }
            Fact {
                anchors.left: parent.left
                height: 30
                icon: "shield"
                text: sheet.user.hasClan ? sheet.user.clan : Words.of("txtNoClan")
                color: sheet.user.hasClan ? Theme.text : Theme.quiet
            }
            Fact {
                anchors.left: parent.left
                height: 30
                icon: "public"
                text: Words.of(sheet.user.world)
                color: Theme.text
            }
            GameText {
                width: facts.width
                visible: sheet.user.world !== sheet.screen.user.world
                text: Words.of("txtOtherWorldText")
                wrapMode: Text.Wrap
                color: Theme.accent
            }
            ValueRow { width: facts.width; text: Words.of("txtPosition"); value: "\u2066" + sheet.user.position + " / " + sheet.screen.players + "\u2069" }
            ValueRow { width: facts.width; text: Words.of("txtPoints"); value: Words.number(sheet.user.points) }
            ValueRow { width: facts.width; text: Words.of("txtThisWeek"); value: Words.number(sheet.user.week) }
            ValueRow { width: facts.width; text: Words.of("txtRaces"); value: sheet.user.races }
            ValueRow { width: facts.width; text: Words.of("txtRacesWon"); value: sheet.user.wins }
        }
    }
    actions: screen.others.canKick ? kick : null

    readonly property Component kick: Component {
        SheetActions {
            ActionButton {
                kind: ActionButton.Danger
                icon: "person_remove"
                text: Words.of("txtExclude")
                onClicked: sheet.screen.clan.OpenConfirmKick()
            }
        }
    }
}
