import QtQuick
import Dossard

/// What a sponsor offers for a place on the jersey.
OfferCard {
    id: card

    required property sponsorDeal offer
    property int price              // of a signature, in tokens; a video does as well
    property bool hasTokens: true
    required property RewardedVideo video
    signal accepted()
    signal signedForVideo()

    CardStack {
        spacing: Theme.isSmall ? 6 : 12
        gap: Theme.isSmall ? 6 : Theme.gap

        Item {      // what scrolls keeps taps from the card; without a height, this takes no place
            FingerArea { width: card.width; height: card.height; onTapped: card.looked() }
        }
        SponsorHead { anchors.left: parent.left; width: parent.width - (Theme.isSmall && badge.visible ? gift.width + 12 : 0); code: card.offer.code; name: card.offer.name }
        SponsorTerms { width: parent.width; contract: card.offer; isOffer: true }
        actions: Row {
            width: parent.width
            spacing: 12

            VideoButton {
                id: watch
                width: 64
                visible: card.price > 0
                kind: card.marked && !card.hasTokens ? ActionButton.Next : ActionButton.Plain
                video: card.video
                label: ""
                spoken: Words.of("txtWatchVideo")
                onClicked: card.signedForVideo()
            }
            ActionButton {
                width: parent.width - (watch.visible ? watch.width + 12 : 0)
                kind: card.marked ? ActionButton.Next : ActionButton.Plain
                costs: true
                text: Words.of("txtSign")
                tokens: card.price
                usable: card.hasTokens
                reason: Words.of("txtNotEnoughTokens")
                onClicked: card.accepted()
            }
        }
    }
    Rectangle {
        id: badge
        anchors { right: parent.right; top: parent.top; margins: -8 }
        visible: card.offer.gift > 0 && card.offer.giftPrize === 0      // else it stands beside its prize
        width: gift.width + 24
        height: 32
        radius: 16
        color: Theme.well
        border { width: 2; color: Theme.accent }

        Fact { id: gift; anchors.centerIn: parent; icon: "toll"; text: "+" + card.offer.gift; color: Theme.accent; isStrong: true }
    }
}
