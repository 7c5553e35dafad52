import QtQuick
import Dossard

/// A finger on a text to type, the `field`: a tap brings the keyboard, and a swipe scrolls the page. The mouse, and
/// fingers while the keyboard is there, reach the text itself and select in it.
FingerArea {
    id: area

    required property Item field
    readonly property bool isTyping: field.activeFocus && Window.window?.edges.keyboard > 0

    z: cursor.hovered || isTyping ? 0 : 1
    countsOnce: false
    onTapped: at => {
        const place = mapToItem(field, at.x, at.y)
        Qt.inputMethod.commit()
        if (field.activeFocus)      // its keyboard was put away by the phone's own button
            Qt.inputMethod.show()
        field.forceActiveFocus(Qt.MouseFocusReason)
        field.cursorPosition = field.positionAt(place.x, place.y)
    }

    HoverHandler {
        id: cursor
        acceptedDevices: PointerDevice.Mouse | PointerDevice.TouchPad
        cursorShape: Qt.IBeamCursor
    }
}
