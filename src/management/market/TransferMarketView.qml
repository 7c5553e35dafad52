import QtQuick
import Dossard

/// The search of the transfer market, and whom it finds. On a phone the search has a page of its own.
MarketPage {
    id: page

    readonly property TransferMarketScreen market: screen as TransferMarketScreen
    readonly property bool showsSearch: !Theme.isSmall || !market.isAtResults
    readonly property bool showsRiders: !Theme.isSmall || !showsSearch

    above: CountryPicker {
        panel: page.market.showCountry
        countries: page.market.countries
        whole: Words.of("txtWorld")
        onTaken: page.market.SelectCountry()
        onWholeTaken: page.market.SelectWorld()
    }

    MarketFilters {
        id: filters
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom }
        visible: page.showsSearch
        width: Theme.isSmall ? parent.width : 272
        screen: page.market
    }
    OtherRidersPane {
        anchors { fill: parent; leftMargin: page.showsSearch ? filters.width + Theme.gap : 0 }
        visible: page.showsRiders
        screen: page.market
        shows: page.market.status === MarketContract.WithoutTeam ? ["club", "salary", "scouted"] : ["club", "seasons", "salary", "scouted"]
        isMarket: true
        action: page.market.canRemove ? cross : null
        onSortAsked: order => page.market.ReorderSearch(order)
        onPicked: index => page.market.OpenRiderFromSearch(index)
        footer: GameText {
            width: ListView.view.width
            height: visible ? 64 : 0
            visible: page.market.found > ListView.view.count && ListView.view.count >= page.market.mostShown
            horizontalAlignment: Text.AlignHCenter
            leftPadding: Theme.gap
            rightPadding: Theme.gap
            wrapMode: Text.Wrap
            text: Words.with("txtFirstShown", page.market.mostShown)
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
            property riderRow rider
            anchors.centerIn: parent
            icon: "close"
            spoken: Words.of("txtRemove")
            onClicked: page.market.eliminarDeBusquedaList(rider.code)
        }
    }
}
