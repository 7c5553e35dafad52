import QtQuick
import Dossard

/// What every button, tile and row is made of: a press by mouse, finger, Enter or Space gives `clicked`.
/// While it isn't `usable` a press does nothing but show the `reason`.
Item {
    id: pressable

    property bool usable: true
    property string reason
    property string spoken      // what a screen reader says
    property bool countsOnce: true      // two taps in a row; not where each goes on by one
    // Does something at once, instead of choosing one of many: the keyboard's focus never goes on to it by itself.
    property bool acts: false
    property real radius: Theme.radiusSmall
    readonly property Item focusedPart: pressable
    readonly property bool hovered: usable && cursor.hovered
    readonly property bool down: usable && area.aimedAt
    signal clicked()

    function press() {
        if (!usable)
            return TopLayer.warn(pressable, reason)
        TopLayer.explain(null, "")      // of what was pressed before
        clicked()
    }

    // A key that is held down presses once: a button may cost something.
    function pressByKey(event) {
        if (!event.isAutoRepeat)
            area.pressByKey()
    }

    onUsableChanged: {
        if (usable && TopLayer.explained === pressable)
            TopLayer.explain(pressable, "")
    }

    // What comes in under the cursor would be lit at once and stay so if the cursor had left before the next picture,
    // or if buttons side by side still lay on each other. So it feels the cursor only from then on.
    function awaitCursor() { cursor.enabled = visible }
    onVisibleChanged: visible ? Qt.callLater(awaitCursor) : awaitCursor()
    Component.onCompleted: Qt.callLater(awaitCursor)

    activeFocusOnTab: true
    Keys.onReturnPressed: event => pressByKey(event)
    Keys.onEnterPressed: event => pressByKey(event)
    Keys.onSpacePressed: event => pressByKey(event)
    Accessible.role: Accessible.Button
    Accessible.name: spoken
    Accessible.onPressAction: press()

    FingerArea {
        id: area
        anchors.centerIn: parent
        width: Math.max(parent.width, Theme.reach)
        height: Math.max(parent.height, Theme.reach)
        countsOnce: pressable.countsOnce
        onTouched: {
            if (pressable.activeFocusOnTab)
                pressable.forceActiveFocus(Qt.MouseFocusReason)
        }
        onTapped: pressable.press()

        HoverHandler {
            id: cursor
            acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad
            cursorShape: pressable.usable ? Qt.PointingHandCursor : Qt.ArrowCursor
            onHoveredChanged: {
                if (!pressable.usable)
                    TopLayer.explain(pressable, hovered ? pressable.reason : "")
            }
        }
    }
}
