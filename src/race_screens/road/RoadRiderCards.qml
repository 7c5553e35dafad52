import QtQuick
import Dossard

/// The player's riders along the lower edge, the first group first. Each keeps a card, which glides to its new
/// place, but not under a pointer nor right after a press: that always meets the rider it was meant for.
Item {
    id: cards

    required property var screen        // the RaceController3
    signal answered(int rider)
    signal sprinted(int rider)
    readonly property int gap: 6
    readonly property real cardWidth: Math.min(220, (width + gap) / Math.max(1, repeater.count) - gap)
    readonly property bool isHeld: pointer.hovered || afterPress.running

    height: Theme.isSmall ? 86 : 122

    HoverHandler { id: pointer }
    Timer { id: afterPress; interval: 2000 }
    Repeater {
        id: repeater
        model: cards.screen.riders
        RoadRiderCard {
            id: card
            required property var model
            property real place: model.place
            readonly property real from: place * (cards.cardWidth + cards.gap)
            x: LayoutMirroring.enabled ? cards.width - from - width : from
            width: cards.cardWidth
            rider: model
            freshFrom: cards.screen.freshFrom
            isChosen: model.code === cards.screen.rider.code
            readonly property bool hasOrders: isChosen && cards.screen.ordersShown      // which offer it, too
            takesAnswer: model.canAnswer && !hasOrders
            takesSprint: model.canSprint && !hasOrders
            onClicked: cards.screen.SelectRider(model.code)
            onAnswered: cards.answered(model.code)
            onSprinted: cards.sprinted(model.code)
            onIsPressedChanged: afterPress.restart()
            Binding { target: card; property: "place"; value: card.model.place; when: !cards.isHeld; restoreMode: Binding.RestoreNone }
            Behavior on place { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }
        }
    }
}
