import QtQuick
import Dossard

/// The player's riders along the lower edge, the first group first. Each keeps a card, which glides to its new
/// place, but not under a pointer nor right after a press: that always meets the rider it was meant for. A finger
/// that was on its way meets whoever stood there before.
Item {
    id: cards

    required property QtObject riders       // rows of `ownRoadRider`
    required property int chosen
    required property bool ordersShown      // his: they offer answers and sprints, too
    required property list<int> freshFrom
    signal picked(int rider)
    signal answered(int rider)
    signal sprinted(int rider)
    readonly property int gap: 6
    readonly property real cardWidth: Math.min(220, (width + gap) / Math.max(1, repeater.count) - gap)
    readonly property bool isHeld: pointer.hovered || afterPress.running
    property var order: []      // of the cards, before they began to glide

    function noteOrder() {
        const cards = []
        for (let i = 0; i < repeater.count; ++i)
            cards[repeater.itemAt(i).place] = repeater.itemAt(i)
        order = cards
    }

    height: Theme.isSmall ? 86 : 122

    HoverHandler { id: pointer }
    Timer { id: afterPress; interval: 2000 }
    Timer {
        id: gliding
        interval: 60                        // after the last step
        onTriggered: cards.noteOrder()
    }
    FingerArea {
        property RoadRiderCard meant
        anchors.fill: parent
        z: 1
        enabled: gliding.running || pressed
        onTouched: at => {
            const from = LayoutMirroring.enabled ? width - at.x : at.x
            meant = cards.order[Math.floor(from / (cards.cardWidth + cards.gap))] ?? null
            afterPress.restart()
        }
        onTapped: meant?.press()
    }
    Repeater {
        id: repeater
        model: cards.riders
        RoadRiderCard {
            id: card
            required property ownRoadRider modelData
            property real place: modelData.place
            readonly property real from: place * (cards.cardWidth + cards.gap)
            x: LayoutMirroring.enabled ? cards.width - from - width : from
            width: cards.cardWidth
            rider: modelData
            freshFrom: cards.freshFrom
            isChosen: modelData.code === cards.chosen
            readonly property bool hasOrders: isChosen && cards.ordersShown
            takesAnswer: modelData.canAnswer && !hasOrders
            takesSprint: modelData.canSprint && !hasOrders
            onClicked: cards.picked(modelData.code)
            onAnswered: cards.answered(modelData.code)
            onSprinted: cards.sprinted(modelData.code)
            onIsPressedChanged: afterPress.restart()
            Binding { target: card; property: "place"; value: card.modelData.place; when: !cards.isHeld; restoreMode: Binding.RestoreNone }
            onPlaceChanged: gliding.restart()
            Behavior on place { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }
        }
    }
}
