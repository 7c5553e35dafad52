import QtQuick
import Dossard

/// Headquarters: the next step of the game, what waits for a decision, and what is under way, with the ways to all
/// rooms along the side. On a phone the next step stays under the right thumb, and the rest scrolls beside it.
ManagerPage {
    id: page

    required property HomeControl screen
    readonly property PasoDia next: manager.screenWith("siguienteEstado")

    manager: screen.manager
    isHome: true
    lead: ClubName { manager: page.manager }
    centre: SeasonDay { manager: page.manager }
    tools: Row {
        spacing: Theme.isSmall ? Math.ceil(Theme.reach - Theme.touch) : 4       // a finger's width apart

        GuestButton { manager: page.manager }
        IconButton {
            icon: "help_outline"
            spoken: Words.of("txtHelp")
            onClicked: page.manager.screenWith("OpenHelp").OpenHelp(0)
        }
        IconButton {
            icon: "mail"
            spoken: Words.of("txtmensajes")
            news: page.screen.unread
            onClicked: page.manager.screenWith("OpenMessages").OpenMessages()
        }
        IconButton {
            icon: "settings"
            spoken: Words.of("txtSettings")
            onClicked: page.manager.screenWith("OpenSettings").OpenSettings()
        }
    }

    Loader {
        anchors.fill: parent
        sourceComponent: Theme.isSmall ? phone : desktop
    }
    Component {
        id: desktop

        Item {
            RoomRail {
                id: rail
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
                width: 204
                screen: page.screen
            }
            NextStep {
                id: next
                anchors { left: rail.right; right: desk.left; top: parent.top; leftMargin: Theme.gap; rightMargin: Theme.gap }
                height: 0.48 * parent.height
                screen: page.next
            }
            SeasonCard {
                id: season
                anchors { left: next.left; right: next.right; top: next.bottom; topMargin: Theme.gap }
                manager: page.manager
            }
            UnderWay {
                anchors { left: next.left; right: next.right; top: season.bottom; bottom: parent.bottom; topMargin: Theme.gap }
                screen: page.screen
            }
            DecisionsCard {
                id: desk
                anchors { right: parent.right; top: parent.top; bottom: ranking.top; bottomMargin: Theme.gap }
                width: 352
                decisions: page.screen.decisions
                manager: page.manager
            }
            RankingCard {
                id: ranking
                anchors { right: parent.right; bottom: parent.bottom }
                width: desk.width
                height: 212
                screen: page.screen
            }
        }
    }
    Component {
        id: phone

        Item {
            ScrollArea {
                anchors {
                    left: parent.left; right: next.left; top: parent.top; bottom: parent.bottom
                    rightMargin: Theme.gap; topMargin: -Theme.margin; bottomMargin: -Theme.margin
                }

                DecisionsCard {
                    width: parent.width - 1     // clear of the cut at the edge
                    height: implicitHeight
                    decisions: page.screen.decisions
                    manager: page.manager
                }
                RoomRail { width: parent.width - 1; height: implicitHeight; screen: page.screen }
                UnderWay { width: parent.width - 1; height: 168; screen: page.screen }
                SeasonCard { width: parent.width - 1; manager: page.manager }
                RankingCard { width: parent.width - 1; height: 230; screen: page.screen }
            }
            NextStep {
                id: next
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
                width: Math.max(300, parent.width * 0.36)
                screen: page.next
            }
        }
    }
}
