import QtQuick
import Dossard

/// A list of riders of other teams, and beside it the card of the chosen one.
Item {
    id: pane

    required property OtherRidersList screen
    property bool isMarket: false       // the market tells the team, but neither face nor potential
    property alias shows: list.shows
    property alias action: list.action
    property alias empty: list.empty
    property alias footer: list.footer
    readonly property bool showsCard: screen.card.code > 0
    signal sortAsked(int order)
    signal picked(int index)

    Connections {
        target: pane.screen
        function onOpenedAnew() { list.toTop() }
    }
    Card {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: parent.right; rightMargin: pane.showsCard ? card.width + Theme.gap : 0 }
        padding: 4

        RiderList {
            id: list
            anchors.fill: parent
            rows: pane.screen.riders
            chosen: pane.screen.chosen
            sortedBy: pane.screen.lastOrder
            descending: pane.screen.lastAsc
            showsStatus: false
            showsFaces: !pane.isMarket
            showsPotential: !pane.isMarket
            marksNew: !pane.isMarket
            onSortAsked: order => pane.sortAsked(order)
            onPicked: index => pane.picked(index)
        }
    }
    Loader {
        id: card
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: Theme.side
        active: pane.showsCard || item      // made with the first card
        visible: pane.showsCard
        sourceComponent: OtherRiderCard { screen: pane.screen.card }
    }
}
