import QtQuick
import Dossard

/// A page of the transfer market. The bar leads from one to the other.
ManagerPage {
    id: page

    required property OtherRidersList screen

    function showSearch() { manager.screenWith("OpenMarketPlaceSearch").OpenMarketPlaceSearch(false) }

    manager: screen.manager
    title: Words.of("txtTransfers")
    tabs: [Words.of("txtSearch"), Words.of("txtShortlist")].concat(manager.has("OpenReserve") ? Words.of("txtReserve") : [])
    onTabPicked: index => {
        if (index === 0)
            showSearch()
        else if (index === 1)
            manager.screenWith("OpenPortfolio").OpenPortfolio()
        else
            manager.screenWith("OpenReserve").OpenReserve()
    }
}
