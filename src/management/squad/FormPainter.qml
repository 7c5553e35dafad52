import QtQuick
import Dossard

/// A season's form to be drawn with a finger: it sets the block below it to its height and may run on over the
/// others. The number floats above the finger, which hides the bar. Keys: left and right, up and down.
Item {
    id: painter
    objectName: "formPainter"

    required property list<int> plan
    required property int currentBlock  // it and those before it can't be moved
    property int held: -1
    property int at: Math.min(13, currentBlock + 1)     // where the keyboard is
    readonly property Item focusedPart: place
    readonly property real column: (bars.width + bars.spacing) / 14
    signal painted(int block, int form)

    function daysOf(block) { return (block ? 5 * block + 3 : 1) + "-" + (5 * block + 7) }
    function step(blocks) { at = Math.max(Math.min(13, currentBlock + 1), Math.min(13, at + blocks)) }
    function paint(x, y) {
        const block = Math.max(0, Math.min(13, Math.floor((LayoutMirroring.enabled ? width - x : x) / column)))
        held = block > currentBlock ? block : -1
        if (held < 0)
            return
        at = block
        set(block, 50 + 10 * Math.max(0, Math.min(5, Math.floor((1 - y / bars.height) * 6))))
    }
    function set(block, form) {
        if (block > currentBlock && form >= 50 && form <= 100 && form !== plan[block])
            painted(block, form)
    }

    activeFocusOnTab: true
    Keys.onLeftPressed: step(LayoutMirroring.enabled ? 1 : -1)
    Keys.onRightPressed: step(LayoutMirroring.enabled ? -1 : 1)
    Keys.onUpPressed: set(at, plan[at] + 10)
    Keys.onDownPressed: set(at, plan[at] - 10)
    Accessible.role: Accessible.Slider
    Accessible.name: daysOf(at) + ": " + plan[at]

    FormBars {
        id: bars
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: days.top; bottomMargin: 4 }
        plan: painter.plan
        currentBlock: painter.currentBlock
        numbers: true
        held: painter.held
    }
    Item {
        id: place
        anchors { left: parent.left; leftMargin: painter.at * painter.column }
        width: painter.column - bars.spacing
        height: bars.height
    }
    Row {
        id: days
        anchors { left: parent.left; bottom: parent.bottom }
        spacing: bars.spacing

        Repeater {
            model: 14
            GameText {
                required property int index

                width: painter.column - bars.spacing
                height: 20
                horizontalAlignment: Text.AlignHCenter
                text: painter.daysOf(index)
                color: painter.held === index ? Theme.text : index <= painter.currentBlock ? Theme.faint : Theme.quiet
                font.pixelSize: Theme.textSmall
                font.weight: Font.Medium
            }
        }
    }
    Repeater {
        model: painter.currentBlock + 1
        Icon {
            required property int index

            anchors { left: parent.left; leftMargin: painter.column * index + (painter.column - bars.spacing - width) / 2 }
            y: bars.height - height - 8
            name: "lock"
            size: 16
            color: Theme.quiet
        }
    }
    FingerArea {
        anchors { fill: bars; topMargin: -Theme.gap; bottomMargin: -24 }
        holds: FingerArea.All
        onTouched: at => {
            painter.forceActiveFocus(Qt.MouseFocusReason)
            painter.paint(at.x, at.y - Theme.gap)
            if (painter.held < 0)
                TopLayer.explain(painter, Words.of("txtBlocksOver"))
        }
        onMoved: at => painter.paint(at.x, at.y - Theme.gap)
        onPressedChanged: if (!pressed) painter.held = -1

        HoverHandler { cursorShape: Qt.PointingHandCursor }
    }
    Rectangle {
        id: bubble
        readonly property int form: painter.plan[Math.max(0, painter.held)]

        anchors { left: parent.left; leftMargin: painter.column * painter.held + (painter.column - bars.spacing - width) / 2 }
        y: bars.height * (100 - form) / 60 - height - 12
        visible: painter.held >= 0
        width: 68
        height: 48
        radius: 12
        color: Theme.text
        Behavior on y { NumberAnimation { duration: Theme.quick } }

        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom }
            width: 12
            height: 12
            rotation: 45
            color: parent.color
        }
        GameText {
            anchors.centerIn: parent
            text: bubble.form
            color: Theme.accentInk
            font.pixelSize: 28
            font.weight: Font.Bold
        }
    }
}
