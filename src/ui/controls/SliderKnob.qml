import QtQuick
import Dossard

/// What the finger holds on a slider's track, at a `share` of its width. Arrow keys ask for a `step`.
Rectangle {
    id: knob

    property real share
    property bool usable: true
    property bool held: false
    property string spoken
    readonly property Item focusedPart: knob
    signal stepped(int step)

    anchors { left: parent.left; leftMargin: parent.width * share - 12; verticalCenter: parent.verticalCenter }
    width: 24
    height: 24
    radius: 12
    color: usable ? Theme.text : Theme.quiet
    border { width: held ? 5 : 0; color: Theme.quiet }

    activeFocusOnTab: true
    Keys.onLeftPressed: stepped(LayoutMirroring.enabled ? 1 : -1)
    Keys.onRightPressed: stepped(LayoutMirroring.enabled ? -1 : 1)
    Accessible.role: Accessible.Slider
    Accessible.name: spoken
    Accessible.onIncreaseAction: stepped(1)
    Accessible.onDecreaseAction: stepped(-1)
}
