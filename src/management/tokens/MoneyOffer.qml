import QtQuick
import Dossard

/// An amount of game money and its price in tokens; without a price it is for a video.
Rectangle {
    id: offer

    required property int index
    required property string money
    required property int tokens
    required property bool isPayable
    property string wait                // until the video is ready
    signal bought()

    implicitHeight: Theme.isSmall ? 210 : 270
    radius: Theme.radius
    color: Theme.well
    border.color: Theme.line

    CoinStacks {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: amount.top; bottomMargin: Theme.gap }
        size: offer.index
        opacity: offer.isPayable ? 1 : 0.35
    }
    GameText {
        id: amount
        anchors { left: parent.left; right: parent.right; bottom: price.top; bottomMargin: Theme.gap }
        horizontalAlignment: Text.AlignHCenter
        text: offer.money
        color: offer.isPayable ? Theme.text : Theme.quiet
        font.pixelSize: Theme.textHuge
        font.weight: Font.Bold
    }
    ActionButton {
        id: price
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 10 }
        icon: offer.tokens ? "" : "smart_display"
        text: offer.wait || Words.of(offer.tokens ? "txtBuy" : "txtWatchVideo")
        tokens: offer.tokens
        usable: offer.isPayable && !offer.wait
        reason: offer.wait ? Words.with("txtNextVideo", offer.wait) : Words.of("txtNotEnoughTokens")
        onClicked: offer.bought()
    }
}
