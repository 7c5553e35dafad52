import QtQuick
import Dossard

/// The drawing table of one piece of the kit: its patterns, one to a page, and its two colours. A press on a
/// colour makes room for the chart.
Card {
    id: table

    property string name
    property KitDesign kit
    property int patterns
    property int pattern
    property color color1
    property color color2
    property int firstPick          // of the design's picks; the second colour has the next one
    property string copyText
    property Component garment      // shows `pattern` in the present colours, as wide as it's told
    property real garmentRatio      // height to width
    readonly property bool isPicking: kit.currentPick === firstPick || kit.currentPick === firstPick + 1
    signal turned(int pattern)
    signal picked(int pick)
    signal swapped()
    signal copied()

    caption: isPicking && height < 400 ? "" : name      // on a phone the chart needs its place

    onPatternChanged: if (pages.isReady && pattern !== pages.currentIndex) pages.openAt(pattern)    // another kit

    // The patterns, one below the other

    ListView {
        id: pages
        readonly property real page: 212     // beside the chart there's room for one
        property bool isReady: false
        property bool hasTurned: false       // nothing moves before: the list opens at the kit's pattern

        /// At once: on the way there, every pattern would count as chosen.
        function openAt(pattern) {
            isReady = false
            currentIndex = pattern
            positionViewAtIndex(pattern, ListView.SnapPosition)
            isReady = true
        }

        anchors { left: parent.left; right: steps.left; top: parent.top; bottom: colors.top; bottomMargin: 12 }
        opacity: height > 80 ? 1 : 0     // on a phone the chart needs its place; the riders still show the kit
        enabled: opacity > 0
        clip: true
        cacheBuffer: 0
        snapMode: ListView.SnapOneItem
        highlightRangeMode: ListView.StrictlyEnforceRange
        preferredHighlightBegin: (height - page) / 2
        preferredHighlightEnd: (height + page) / 2
        highlightMoveDuration: Theme.smooth
        model: table.patterns
        delegate: Item {
            id: page
            required property int index
            readonly property bool isHere: ListView.isCurrentItem

            width: pages.width
            height: pages.page

            Loader {
                readonly property int pattern: page.index

                anchors.centerIn: parent
                width: Math.min(page.width, (page.height - 8) / table.garmentRatio)
                height: width * table.garmentRatio
                sourceComponent: table.garment
                opacity: page.isHere ? 1 : 0.4
                scale: page.isHere ? 1 : 0.7
                Behavior on opacity { enabled: pages.hasTurned; NumberAnimation { duration: Theme.smooth } }
                Behavior on scale { enabled: pages.hasTurned; NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }
            }
            FingerArea {
                anchors.fill: parent
                onTapped: {
                    pages.currentIndex = page.index
                    table.kit.endPick()
                }
            }
        }
        Component.onCompleted: openAt(table.pattern)
        onCurrentIndexChanged: {
            if (!isReady)
                return
            hasTurned = true
            table.turned(currentIndex)
        }
    }
    Column {
        id: steps
        anchors { right: parent.right; verticalCenter: pages.verticalCenter }
        visible: pages.opacity > 0
        width: Theme.touch
        spacing: 4

        IconButton {
            raised: true
            icon: "keyboard_arrow_up"
            spoken: Words.of("txtBack")
            usable: pages.currentIndex > 0
            onClicked: pages.decrementCurrentIndex()
        }
        Repeater {
            model: table.patterns
            Rectangle {
                required property int index
                anchors.horizontalCenter: parent.horizontalCenter
                width: 6
                height: index === pages.currentIndex ? 16 : 6
                radius: 3
                color: index === pages.currentIndex ? Theme.accent : Theme.edge
                Behavior on height { enabled: pages.hasTurned; NumberAnimation { duration: Theme.quick } }
            }
        }
        IconButton {
            raised: true
            icon: "keyboard_arrow_down"
            spoken: Words.of("txtNext")
            usable: pages.currentIndex < table.patterns - 1
            onClicked: pages.incrementCurrentIndex()
        }
    }

    // The colours

    Item {
        id: colors
        anchors { left: parent.left; right: parent.right; bottom: chart.top; bottomMargin: 12 }
        height: 56

        ColorSwatch {
            anchors { left: parent.left; right: swap.left; rightMargin: 8 }
            spoken: Words.with("txtColorNumber", 1)
            color: table.color1
            isPicked: table.kit.currentPick === table.firstPick
            onClicked: table.picked(table.firstPick)
        }
        IconButton {
            id: swap
            anchors.centerIn: parent
            icon: "swap_horiz"
            spoken: Words.of("txtSwapColors")
            onClicked: table.swapped()
        }
        ColorSwatch {
            anchors { left: swap.right; leftMargin: 8; right: parent.right }
            spoken: Words.with("txtColorNumber", 2)
            color: table.color2
            isPicked: table.kit.currentPick === table.firstPick + 1
            onClicked: table.picked(table.firstPick + 1)
        }
    }
    ColorChart {
        id: chart
        anchors { left: parent.left; right: parent.right; bottom: copy.top; bottomMargin: height > 0 ? 12 : 0 }
        height: table.isPicking ? 210 : 0
        visible: height > 20
        color: table.kit.currentPick === table.firstPick ? table.color1 : table.color2
        onTouched: (x, y) => table.kit.pickAt(x, y)
        onReleased: table.kit.endPick()
        Behavior on height { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }
    }
    ActionButton {
        id: copy
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        icon: "format_paint"
        text: table.copyText
        onClicked: table.copied()
    }
}
