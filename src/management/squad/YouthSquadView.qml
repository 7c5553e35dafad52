import QtQuick
import Dossard

/// The riders of tomorrow, beside the card of the chosen one.
ManagerPage {
    id: page

    required property YouthSquadScreen screen
    property Component card: YouthCard { screen: page.screen }
    property string scouting: "OpenScoutTween"      // the operation that leads to new youths
    property alias shows: list.shows
    property alias action: list.action
    property alias actionWidth: list.actionWidth
    readonly property alias count: list.count
    readonly property bool showsCard: screen.chosen >= 0

    manager: screen.manager
    title: Words.of("txtYouthSquad")
    above: [
        YouthPromotionDialog { screen: page.screen },
        YouthReleaseDialog {
            panel: page.screen.releaseTween
            rider: page.screen.rider
            onAccepted: page.screen.FireSub()
        }
    ]

    Connections {
        target: page.screen
        function onOpenedAnew() { list.toTop() }
    }
    Card {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: parent.right; rightMargin: page.showsCard ? side.width + Theme.gap : 0 }
        padding: 4

        RiderList {
            id: list
            anchors.fill: parent
            rows: page.screen.riders
            shows: ["salary"]
            showsStatus: false
            chosen: page.screen.chosen
            sortedBy: page.screen.lastOrder
            descending: page.screen.lastAsc
            onSortAsked: order => page.screen.ReorderOtherSquad(order)
            onPicked: index => page.screen.OpenSubOther(index)
            empty: NoYouths { manager: page.manager; scouting: page.scouting }
        }
    }
    Loader {
        id: side
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        active: page.showsCard || item      // made with the first card
        visible: page.showsCard
        sourceComponent: page.card
    }
}
