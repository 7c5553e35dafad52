import QtQuick
import Dossard

/// The search of the transfer market, and whom it finds. On a phone the search has a page of its own.
MarketPage {
    id: page

    readonly property bool showsSearch: !Theme.isSmall || !screen.isAtResults
    readonly property bool showsRiders: !Theme.isSmall || !showsSearch

    above: CountryPicker {
        screen: page.screen
        whole: Words.of("txtWorld")
        onWholeTaken: page.screen.SelectWorld()
    }

    MarketFilters {
        id: filters
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        visible: page.showsSearch
        width: Theme.isSmall ? parent.width : 272
        screen: page.screen
    }
    OtherRidersPane {
        anchors { fill: parent; leftMargin: page.showsSearch ? filters.width + Theme.gap : 0 }
        visible: page.showsRiders
        screen: page.screen
        shows: screen.status === 1 ? ["club", "salary", "scouted"] : ["club", "seasons", "salary", "scouted"]    // 1: without a team
        isMarket: true
        action: page.screen.canRemove ? cross : null
        onSortAsked: order => page.screen.ReorderSearch(order)
        onPicked: index => page.screen.OpenRiderFromSearch(index)
        footer: GameText {
            width: ListView.view.width
            height: visible ? 64 : 0
            visible: page.screen.found > ListView.view.count && ListView.view.count >= page.screen.mostShown
            horizontalAlignment: Text.AlignHCenter
            leftPadding: Theme.gap
            rightPadding: Theme.gap
            wrapMode: Text.Wrap
            text: Words.with("txtFirstShown", page.screen.mostShown)
            color: Theme.quiet
        }
        empty: EmptyState {
            icon: "person_search"
            title: Words.of("txtNobodyFound")
            text: Words.of("txtNobodyFoundText")
        }
    }
    Component {
        id: cross
        IconButton {
            property var rider
            anchors.centerIn: parent
            icon: "close"
            spoken: Words.of("txtRemove")
            onClicked: page.screen.eliminarDeBusquedaList(rider.code)
        }
    }
}
