import QtQuick
import Dossard

/// The riders whom the player keeps an eye on.
MarketPage {
    id: page

    readonly property PortfolioScreen shortlist: screen as PortfolioScreen

    tab: 1

    OtherRidersPane {
        anchors.fill: parent
        screen: page.screen
        shows: ["club", "salary"]
        isMarket: true
        action: IconButton {
            property riderRow rider
            anchors.centerIn: parent
            icon: "bookmark_remove"
            spoken: Words.of("txtRemove")
            onClicked: page.shortlist.RemoveRiderFromPortfolio(rider.code)
        }
        onSortAsked: order => page.shortlist.ReorderPortfolio(order)
        onPicked: index => page.shortlist.OpenRiderFromPortfolio(index)
        empty: EmptyState {
            icon: "bookmark_add"
            title: Words.of("txtShortlistEmpty")
            text: Words.of("txtShortlistEmptyText") + " " + Words.of("txtShortlistLasts")
            action: Words.of("txtSearch")
            onActed: page.showSearch()
        }
    }
}
