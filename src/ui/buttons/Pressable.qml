import QtQuick
import Dossard

/// What every button, tile and row is made of: a press by mouse, finger, Enter or Space gives `clicked`.
/// While it isn't `usable` a press does nothing but show the `reason`.
Item {
    id: pressable

    property bool usable: true
    property string reason
    property string spoken      // what a screen reader says
    property real radius: Theme.radiusSmall
    readonly property Item focusedPart: pressable
    readonly property bool hovered: usable && area.containsMouse
    readonly property bool down: usable && area.pressed && area.containsMouse
    signal clicked()

    function press() {
        if (usable)
            clicked()
        else
            TopLayer.warn(pressable, reason)
    }

    // A key that is held down presses once: a button may cost something.
    function pressByKey(event) {
        if (!event.isAutoRepeat)
            press()
    }

    onUsableChanged: {
        if (usable && TopLayer.explained === pressable)
            TopLayer.explain(pressable, "")
    }

    // What comes in under the cursor would be lit at once and stay so if the cursor had left before the next picture,
    // or if buttons side by side still lay on each other. So it feels the cursor only from then on.
    function awaitCursor() { area.hoverEnabled = visible }
    onVisibleChanged: visible ? Qt.callLater(awaitCursor) : awaitCursor()
    Component.onCompleted: Qt.callLater(awaitCursor)

    activeFocusOnTab: true
    Keys.onReturnPressed: event => pressByKey(event)
    Keys.onEnterPressed: event => pressByKey(event)
    Keys.onSpacePressed: event => pressByKey(event)
    Accessible.role: Accessible.Button
    Accessible.name: spoken
    Accessible.onPressAction: press()

    MouseArea {
        id: area
        anchors.centerIn: parent
        width: Math.max(parent.width, Theme.reach)
        height: Math.max(parent.height, Theme.reach)
        cursorShape: pressable.usable ? Qt.PointingHandCursor : Qt.ArrowCursor
        onPressed: if (pressable.activeFocusOnTab) pressable.forceActiveFocus(Qt.MouseFocusReason)
        onClicked: pressable.press()
        onContainsMouseChanged: {
            if (!pressable.usable)
                TopLayer.explain(pressable, containsMouse ? pressable.reason : "")
        }
    }
}
