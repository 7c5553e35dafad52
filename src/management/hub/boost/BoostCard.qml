import QtQuick
import Dossard

/// Something that tokens make better at once: how it stands, what it will be, and its price. When there is nothing to
/// gain, or somebody is away, it says why.
OfferCard {
    id: card

    required property boostOption option
    property int tokens             // that the club has
    signal taken()

    implicitHeight: Theme.isSmall ? 236 : 300

    Icon {
        id: sign
        anchors.left: parent.left
        name: card.option.icon
        size: Theme.isSmall ? 28 : 36
        color: card.option.lock ? Theme.faint : Theme.accent
    }
    GameText {
        anchors { left: sign.right; leftMargin: 12; right: parent.right; verticalCenter: sign.verticalCenter }
        text: Words.of(card.option.title)
        fits: true
        font.pixelSize: Theme.textLarge
        font.weight: Font.Bold
    }
    Item {
        id: offer
        anchors { left: parent.left; right: parent.right; top: sign.bottom; bottom: button.top }
        visible: !card.option.lock

        Row {
            id: figures
            anchors { left: parent.left; top: parent.top; topMargin: Theme.isSmall ? 10 : 22 }
            spacing: 10

            GameText { id: now; text: card.option.value; color: Theme.quiet; font.pixelSize: Theme.isSmall ? 24 : 32; font.weight: Font.Bold }
            Icon { anchors.verticalCenter: now.verticalCenter; name: LayoutMirroring.enabled ? "arrow_back" : "arrow_forward"; size: 22; color: Theme.quiet }
            GameText { text: card.option.after; font.pixelSize: now.font.pixelSize; font.weight: Font.Bold; color: Theme.good }
        }
        PotentialGauge {
            id: gauge
            anchors { left: parent.left; right: parent.right; top: figures.bottom; topMargin: 10 }
            value: card.option.share
            potential: card.option.shareAfter
            thickness: 8
        }
        GameText {
            anchors { left: parent.left; right: parent.right; top: gauge.bottom; topMargin: 10; bottom: parent.bottom }
            verticalAlignment: Text.AlignTop
            wrapMode: Text.Wrap
            text: card.option.noteValue ? Words.with(card.option.note, card.option.noteValue) : card.option.note ? Words.of(card.option.note) : ""
            color: Theme.quiet
        }
    }
    Column {
        anchors { left: parent.left; right: parent.right; top: sign.bottom; topMargin: Theme.isSmall ? 12 : 30 }
        visible: !offer.visible
        spacing: 8

        Icon { anchors.horizontalCenter: parent.horizontalCenter; name: card.option.lockIcon; size: 40; color: Theme.quiet }
        GameText { width: parent.width; horizontalAlignment: Text.AlignHCenter; wrapMode: Text.Wrap; text: card.option.lock ? Words.of(card.option.lock) : ""; color: Theme.quiet }
    }
    ActionButton {
        id: button
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        visible: offer.visible
        kind: card.marked ? ActionButton.Next : ActionButton.Plain
        text: Words.of(card.option.action)
        tokens: card.option.price
        usable: card.tokens >= card.option.price
        reason: Words.of("txtNotEnoughTokens")
        onClicked: card.taken()
    }
}
