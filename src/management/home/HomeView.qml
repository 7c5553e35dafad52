import QtQuick
import Dossard

/// The club's home: the one thing to do next, where the club stands, and the ways to all of its rooms. On a
/// phone the next step stays under the right thumb, and the rest scrolls beside it.
ManagerPage {
    id: page

    isHome: true
    lead: ClubName { manager: page.manager }
    centre: SeasonDay { manager: page.manager }
    tools: Row {
        spacing: Theme.isSmall ? 0 : 4

        GuestButton { manager: page.manager }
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
    above: HomeDialogs { screen: page.screen }

    Loader {
        anchors.fill: parent
        sourceComponent: Theme.isSmall ? phone : desktop
    }
    Component {
        id: desktop

        Item {
            NextStepCard {
                id: next
                anchors { left: parent.left; right: standings.left; rightMargin: Theme.gap }
                height: 370
                screen: page.screen
            }
            DecisionsCard {
                id: decisions
                readonly property int shown: Math.min(3, page.screen.decisions.length)
                anchors { right: parent.right; top: parent.top }
                width: standings.width
                height: 52 + shown * rowHeight
                visible: shown
                rowHeight: 42
                screen: page.screen
            }
            StandingsCard {
                id: standings
                anchors { right: parent.right; bottom: next.bottom }
                width: 400
                height: next.height - (decisions.visible ? decisions.height + Theme.gap : 0)
                shown: decisions.visible ? 6 - decisions.shown : 8
                screen: page.screen
            }
            RoomTiles {
                anchors { left: parent.left; right: parent.right; top: next.bottom; topMargin: Theme.gap }
                tileHeight: (parent.height - next.height - Theme.gap - spacing) / 2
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
                    visible: page.screen.decisions.length
                    leastRows: 1
                    screen: page.screen
                }
                RoomTiles { width: parent.width - 1; screen: page.screen }
                StandingsCard { width: parent.width - 1; screen: page.screen }
            }
            NextStepCard {
                id: next
                anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
                width: Math.max(300, parent.width * 0.36)
                screen: page.screen
            }
        }
    }
}
