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

    function noteOrder() {
        const codes = []
        for (let i = 0; i < repeater.count; ++i)
            codes[repeater.itemAt(i).goal] = repeater.itemAt(i).modelData.code
        places.order = codes
    }
    function placeAt(x) { return Math.floor((LayoutMirroring.enabled ? width - x : x) / (cardWidth + gap)) }
    function press(rider) {
        for (let i = 0; i < repeater.count; ++i)
            if (repeater.itemAt(i).modelData.code === rider)
                repeater.itemAt(i).press()
    }

    height: Theme.isSmall ? 86 : 122

    HoverHandler { id: pointer }
    Timer { id: afterPress; interval: 2000 }
    SeenPlaces { id: places }
    FingerArea {                            // over the cards that have just come there
        anchors.fill: parent
        z: 1
        containmentMask: QtObject {
            function contains(at: point): bool { return at.y >= 0 && at.y < cards.height && places.hasChanged(cards.placeAt(at.x)) }
        }
        onTouched: afterPress.restart()
        onTapped: at => cards.press(places.meant(cards.placeAt(at.x)))
    }
    Repeater {
        id: repeater
        model: cards.riders
        RoadRiderCard {
            id: card
            required property ownRoadRider modelData
            property int goal: modelData.place
            property real place: goal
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
            Binding { target: card; property: "goal"; value: card.modelData.place; when: !cards.isHeld; restoreMode: Binding.RestoreNone }
            onGoalChanged: Qt.callLater(cards.noteOrder)
            Component.onCompleted: Qt.callLater(cards.noteOrder)
            Behavior on place { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }
        }
    }
}
