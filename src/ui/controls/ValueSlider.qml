import QtQuick
import Dossard

/// A number between two ends. Shows its `control`, the engine's SliderValue. Without one it shows `value`,
/// and the owner changes that when `dragged` tells to.
Item {
    id: slider

    property QtObject control
    property real from: control ? control.from : 0
    property real to: control ? control.to : 1
    property real step: control ? control.step : 0     // 0 allows every value
    property real value: control ? control.value : from
    property bool usable: control ? control.usable : true
    property string spoken
    readonly property real radius: height / 2
    readonly property Item focusedPart: slider
    readonly property real share: to > from ? (value - from) / (to - from) : 0
    signal dragged(real value)

    function drag(wanted) {
        const stepped = step > 0 ? from + Math.round((wanted - from) / step) * step : wanted
        const held = Math.max(from, Math.min(to, stepped))
        if (!usable || held === value)
            return
        if (control)
            control.drag(held)
        else
            dragged(held)
    }
    function nudge(steps) { drag(value + steps * (step > 0 ? step : (to - from) / 20)) }

    implicitWidth: 240
    implicitHeight: Theme.touch
    activeFocusOnTab: true
    Keys.onLeftPressed: nudge(LayoutMirroring.enabled ? 1 : -1)
    Keys.onRightPressed: nudge(LayoutMirroring.enabled ? -1 : 1)
    Accessible.role: Accessible.Slider
    Accessible.name: spoken
    Accessible.onIncreaseAction: nudge(1)
    Accessible.onDecreaseAction: nudge(-1)

    Rectangle {
        anchors { left: parent.left; right: parent.right; margins: 12; verticalCenter: parent.verticalCenter }
        id: track
        height: 6
        radius: 3
        color: Theme.well

        Rectangle {
            anchors.left: parent.left
            width: parent.width * slider.share
            height: 6
            radius: 3
            color: slider.usable ? Theme.quiet : Theme.faint
        }
        Rectangle {
            anchors { left: parent.left; leftMargin: parent.width * slider.share - 12; verticalCenter: parent.verticalCenter }
            width: 24
            height: 24
            radius: 12
            color: slider.usable ? Theme.text : Theme.quiet
            border { width: area.pressed ? 5 : 0; color: Theme.quiet }
        }
    }
    MouseArea {
        id: area
        anchors.fill: parent
        preventStealing: true
        function follow(x) {
            const share = (x - track.x) / track.width
            slider.drag(slider.from + (slider.to - slider.from) * (LayoutMirroring.enabled ? 1 - share : share))
        }
        onPressed: mouse => {
            slider.forceActiveFocus(Qt.MouseFocusReason)
            follow(mouse.x)
        }
        onPositionChanged: mouse => follow(mouse.x)
    }
}
