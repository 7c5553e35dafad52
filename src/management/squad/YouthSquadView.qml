import QtQuick
import Dossard

/// The riders of tomorrow, beside the card of the chosen one.
ManagerPage {
    id: page

    readonly property bool showsCard: screen.chosen >= 0

    title: Words.of("txtYouthSquad")
    above: [
        YouthPromotionDialog { screen: page.screen },
        YouthReleaseDialog { screen: page.screen }
    ]

    Connections {
        target: page.screen
        function onOpenedAnew() { list.toTop() }
    }
    Card {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: parent.right; rightMargin: page.showsCard ? card.width + Theme.gap : 0 }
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
            empty: EmptyState {
                readonly property var scouting: page.manager.screenWith("OpenScoutTween")

                icon: "child_care"
                title: Words.of("txtNoYouths")
                text: Words.of("txtNoYouthsText")
                action: scouting ? Words.of("txtScouting") : ""
                onActed: scouting.OpenScoutTween()
            }
        }
    }
    YouthCard {
        id: card
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        visible: page.showsCard
        screen: page.screen
    }
}
