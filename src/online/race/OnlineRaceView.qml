import QtQuick
import Dossard

/// An online race as live coverage: the road from the side with everybody on it. What there is to know and to
/// do stands where it does in the races in 3D.
FocusScope {
    id: view

    required property var screen        // the RaceClient
    readonly property int edge: Theme.isSmall ? 8 : 12
    readonly property int gap: Theme.isSmall ? 6 : 8
    readonly property real below: edge + (Theme.isSmall ? 46 : 56) + gap
    readonly property bool hasSide: screen.side !== RaceClient.NoSide

    focus: true
    Keys.onEscapePressed: {
        if (hasSide)
            screen.CloseSide()
        else if (screen.ordersShown && screen.isRiding)
            screen.CloseOrders()
        else
            screen.PopUpExitPanel()
    }

    WholeScreen {
        StageLandscape { anchors.fill: parent; type: view.screen.race.type; fillMode: Image.PreserveAspectCrop }
        TapHandler { onTapped: view.screen.CloseOrders() }      // a press beside the panels
    }
    Loader {
        anchors.fill: parent
        active: !view.screen.isRiding
        sourceComponent: OnlineWaiting { screen: view.screen }
    }
    Loader {
        anchors.fill: parent
        active: view.screen.isRiding
        sourceComponent: coverage
    }
    OnlineRaceSheets { screen: view.screen }
    LoadingCover { canvas: view.screen.loadingCanvas }

    Component {
        id: coverage
        Item {
            id: display

            visible: opacity > 0
            opacity: view.screen.resultPanel.isOpen ? 0 : 1
            Behavior on opacity { NumberAnimation { duration: Theme.smooth } }

            RaceRoad {
                anchors.fill: parent
                screen: view.screen
                ceiling: view.below + (Theme.isSmall ? 40 : 58)
                floor: display.height - ribbon.y
                before: LayoutMirroring.enabled ? forOrders : forGroups     // the road runs to the right in every language
                behind: LayoutMirroring.enabled ? forGroups : forOrders

                readonly property real forGroups: (view.hasSide ? side.width : head.width) + view.edge
                readonly property real forOrders: (view.screen.ordersShown ? orders.width : tools.width) + view.edge
            }
            RaceHead {
                id: head
                anchors { left: parent.left; leftMargin: view.edge }
                y: view.edge
                width: Theme.isSmall ? 224 : 252
                height: view.below - view.edge - view.gap
                race: view.screen.race
            }
            RoadCard {
                anchors { left: head.right; right: speed.left; top: head.top; bottom: head.bottom; leftMargin: view.gap; rightMargin: view.gap }
                graph: view.screen.graph
                km: view.screen.group.km
                place: view.screen.isTrial ? view.screen.rider.name : "G" + view.screen.group.number + (Theme.isSmall ? "" : " · " + view.screen.race.finish)
                marks: view.screen.marks
            }
            Glass {                     // the host sets it, for all: slow while an attack can be answered
                id: speed
                readonly property bool isSlow: view.screen.speedData <= 1
                anchors { right: exit.left; rightMargin: view.gap; top: head.top; bottom: head.bottom }
                width: 64
                border.color: isSlow ? Theme.accent : Qt.alpha(Theme.edge, 0.6)
                GameText {
                    anchors.centerIn: parent
                    text: view.screen.speedData + "×"
                    color: speed.isSlow ? Theme.accent : Theme.text
                    font { pixelSize: Theme.textLarge; weight: Font.Bold }
                }
            }
            RaceButton {
                id: exit
                anchors { right: parent.right; rightMargin: view.edge; top: head.top; bottom: head.bottom }
                width: height
                icon: "logout"
                text: Words.of("txtLeave")
                onClicked: view.screen.PopUpExitPanel()
            }
            RoadGroupList {
                anchors { left: parent.left; leftMargin: view.edge }
                y: view.below
                width: head.width
                room: ribbon.y - view.gap - y
                visible: !view.hasSide
                screen: view.screen
            }
            OnlineSide {
                id: side
                anchors { left: parent.left; leftMargin: view.edge }
                y: view.below
                room: ribbon.y - view.gap - y
                screen: view.screen
            }
            RaceHeadline {
                anchors { left: view.hasSide ? side.right : head.right; leftMargin: view.gap }
                y: view.below
                // Not by its own place, which from right to left depends on how long it is.
                room: parent.width - (view.hasSide ? side.width : head.width) - (tools.visible ? tools.width : 0) - 2 * (view.edge + view.gap)
                screen: view.screen
            }
            Column {
                id: tools
                anchors { right: parent.right; rightMargin: view.edge }
                y: view.below
                spacing: view.gap
                visible: !(view.screen.ordersShown && Theme.isSmall)

                RaceButton {
                    icon: "leaderboard"
                    text: Words.of("txtStandings")
                    isOpen: view.screen.side === RaceClient.Standings
                    onClicked: view.screen.OpenClasPopUp()
                }
                RaceButton {
                    icon: "campaign"
                    text: Words.of("txtFeed")
                    isOpen: view.screen.side === RaceClient.Feed
                    onClicked: view.screen.OpenFeed()
                }
                RaceButton {
                    icon: "help_outline"
                    text: Words.of("txtHelp")
                    onClicked: view.screen.OpenInfo()
                }
            }
            PlayerRibbon {
                id: ribbon
                anchors { left: parent.left; leftMargin: view.edge; bottom: cards.top; bottomMargin: view.gap }
                screen: view.screen
            }
            RoadRiderCards {
                id: cards
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: view.edge }
                screen: view.screen
            }
            RoadOrderPanel {
                id: orders
                anchors { right: parent.right; rightMargin: view.edge; bottom: cards.top; bottomMargin: view.gap }
                visible: view.screen.ordersShown
                screen: view.screen

                Icon {                  // beside the fourth order
                    id: flame
                    anchors { right: attacks.left; rightMargin: 6; verticalCenter: attacks.verticalCenter }
                    name: "local_fire_department"
                    color: Theme.weak
                    size: 20
                }
                GameText {
                    id: attacks
                    anchors { right: parent.right; rightMargin: 14; bottom: parent.bottom; bottomMargin: Theme.isSmall ? 68 : 72 }
                    width: Math.min(implicitWidth, parent.width * 0.5)
                    text: Words.with("txtAttacksLeft", view.screen.attacksLeft)
                    wrapMode: Text.Wrap
                }
            }
        }
    }
}
