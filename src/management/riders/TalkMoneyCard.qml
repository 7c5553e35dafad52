import QtQuick
import Dossard

/// A sum of money to offer in a talk. A mark shows what the rider hopes for.
Card {
    id: card

    required property ContractTalk talk
    required property SliderValue control
    property int contract: -1           // what the contract says, where that is another sum; below 0 it isn't told
    property real desired: -1           // likewise
    readonly property bool isLow: height < 96       // on small phones
    readonly property int sum: Math.floor(control.value)

    padding: width < 140 ? Theme.gapSmall : Theme.gap

    /// A finger offers round sums.
    function offer(wanted) {
        const step = control.to > 100000 ? 1000 : 100
        const isEnd = wanted <= control.from || wanted >= control.to
        control.drag(isEnd ? wanted : Math.round(wanted / step) * step)
    }

    GameText {
        id: number
        anchors { left: parent.left; bottom: slider.top; bottomMargin: card.isLow ? -9 : Theme.isSmall ? -10 : 8 }
        width: Math.min(implicitWidth, parent.width)
        fits: true
        text: Words.number(card.sum)       // to the last coin
        font.pixelSize: card.isLow ? 17 : Theme.isSmall ? 22 : 44
        font.weight: Font.Bold
    }
    GameText {
        anchors { left: Theme.isSmall ? parent.left : number.right; leftMargin: Theme.isSmall ? 0 : Theme.gap; right: parent.right; baseline: number.baseline; baselineOffset: Theme.isSmall ? -32 : 0 }
        horizontalAlignment: Theme.isSmall ? Text.AlignLeft : Text.AlignRight
        visible: card.contract >= 0 && card.contract !== card.sum
        text: Words.with("txtInContract", Words.number(card.contract))
        fits: true
        color: Theme.weak
    }
    ValueSlider {
        id: slider
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; leftMargin: -Math.min(12, card.padding); rightMargin: -Math.min(12, card.padding); bottomMargin: Math.max(4 + Theme.gap - card.padding, (parent.height - (Theme.isSmall ? 80 : 112)) / 2) }
        from: card.control.from
        to: card.control.to
        value: card.control.value
        spoken: card.caption
        onDragged: value => card.offer(value)
    }
    Repeater {
        id: ends
        model: [card.control.from, card.control.to]

        GameText {
            required property int index
            required property real modelData

            anchors { left: index ? undefined : parent.left; right: index ? parent.right : undefined; top: slider.bottom; topMargin: -6 }
            text: card.talk.ParseMoney(modelData)
            color: Theme.quiet
            font.pixelSize: Theme.textSmall + 1
        }
    }
    Item {      // what he hopes for
        id: hope
        readonly property real share: Math.max(0, Math.min(1, (card.desired - card.control.from) / (card.control.to - card.control.from)))
        readonly property real endWidth: 6 + (ends.count < 2 ? 0 : Math.max(ends.itemAt(0).width, ends.itemAt(1).width))     // its word keeps clear of both sums

        x: parent.width * (LayoutMirroring.enabled ? 1 - share : share)
        y: slider.y
        visible: card.desired >= 0

        Rectangle {
            x: -1
            y: 11
            width: 2
            height: 25
            color: Theme.accent
        }
        Rectangle {     // tells it from the slider where there is no room for its word
            x: -5
            y: 32
            width: 10
            height: 10
            rotation: 45
            visible: !word.visible
            color: Theme.accent
        }
        TightText {
            id: word
            readonly property real room: hope.parent.width - 2 * hope.endWidth
            visible: implicitWidth * 0.75 * Theme.textLeast / font.pixelSize <= room
            width: Math.min(implicitWidth, room)
            x: Math.max(hope.endWidth, Math.min(hope.parent.width - hope.endWidth - width, hope.x - width / 2)) - hope.x
            y: slider.height - 6
            text: Words.of("txtHope")
            color: Theme.accent
            font.pixelSize: Theme.textSmall + 1
            font.weight: Font.Medium
        }
    }
}
