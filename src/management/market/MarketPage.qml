import QtQuick
import Dossard

/// A page of the transfer market. The bar leads from one to the other.
ManagerPage {
    id: page

    function showSearch() { manager.screenWith("OpenMarketPlaceSearch").OpenMarketPlaceSearch(false) }

    title: Words.of("txtTransfers")
    tabs: [Words.of("txtSearch"), Words.of("txtShortlist")]
    onTabPicked: index => {
        if (index === 0)
            showSearch()
        else
            manager.screenWith("OpenPortfolio").OpenPortfolio()
    }
}
