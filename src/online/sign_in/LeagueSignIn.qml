import QtQuick
import Dossard

/// The way from a career into the league: signing in, a name for who is new, and where the player stands.
PanelView {
    id: view

    required property var screen        // the GoogleCheck
    readonly property bool isOpenLeague: screen.serverStatus > 0

    panel: screen.loginPanel

    Item {
        SoftShadow { anchors.fill: card }
        InputBlocker { anchors.fill: card }
        Rectangle {
            id: card
            anchors.centerIn: parent
            width: Math.min(1060, parent.width - 2 * Theme.margin)
            height: Math.min(600, parent.height - 2 * Theme.margin)
            radius: Theme.radius
            color: Theme.card

            LeagueScene {
                id: scene
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
                width: parent.width * (Theme.isSmall ? 0.42 : 0.52)
                type: 2
                share: 0.5
                joinsRight: true

                KitBunch {
                    anchors.fill: parent
                    kit: view.screen.team
                    riders: 5
                }
            }
            Column {
                anchors { left: scene.left; right: scene.right; top: parent.top; margins: Theme.isSmall ? 14 : 26 }
                spacing: 8

                GameText {
                    width: parent.width
                    text: Words.of("txtLeagueInvitation")
                    wrapMode: Text.Wrap
                    font { pixelSize: Theme.isSmall ? Theme.textHuge : 36; weight: Font.Black }
                }
                LeagueLight {
                    width: parent.width
                    isGood: view.isOpenLeague
                    isAsking: view.screen.isAsking && view.screen.serverStatus < 0
                    text: view.screen.serverMessage || Words.of(view.isOpenLeague ? "txtLeagueOpen" : view.screen.serverStatus < 0 ? "txtLeagueSilent" : "txtLeagueClosed")
                }
            }
            Loader {
                anchors { left: scene.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.isSmall ? 14 : 26 }
                sourceComponent: [invitation, form, standing][view.screen.step]
            }
            Component { id: invitation; LeagueInvitation { screen: view.screen } }
            Component { id: form; LeagueForm { screen: view.screen } }
            Component { id: standing; LeagueStanding { screen: view.screen } }

            IconButton {
                anchors { right: parent.right; top: parent.top; margins: 4 }
                icon: "close"
                spoken: Words.of("txtClose")
                onClicked: view.screen.ClosePanel()
            }
            Rectangle {
                anchors.fill: parent
                radius: Theme.radius
                color: "transparent"
                border.color: Theme.line
            }
        }
    }
}
