import QtQuick
import Dossard

/// Three offers for one free place on the jersey, side by side.
ManagerPage {
    id: page

    required property SponsorOfferList screen
    property int marked: -1     // the offer that the player looks at

    manager: screen.manager
    title: Words.of("txtSponsorOffers")

    Connections {
        target: page.screen
        function onFilled() { page.marked = -1 }
    }
    Row {
        id: offers
        anchors.fill: parent
        spacing: Theme.gap

        Repeater {
            model: page.screen.offers
            SponsorOfferCard {
                required property int index
                required property sponsorDeal modelData
                width: (offers.width - 2 * offers.spacing) / 3
                height: offers.height
                offer: modelData
                marked: index === page.marked
                price: page.screen.price
                hasTokens: page.manager.tokens >= price
                video: page.manager.video
                onLooked: page.marked = index
                onAccepted: page.screen.SignSponsorContract(modelData.code)
                onSignedForVideo: (page.screen as SponsorOffersScreen).ContractSponsorAd(modelData.code)
            }
        }
    }
    EmptyState {
        anchors.centerIn: parent
        visible: page.screen.offers.length === 0
        icon: "handshake"
        title: Words.of("txtNoOffers")
        action: page.screen.hasRiders ? "" : Words.of("txtSignMoreRiders")
        onActed: page.manager.screenWith("OpenFreeRiders").OpenFreeRiders()
    }
}
