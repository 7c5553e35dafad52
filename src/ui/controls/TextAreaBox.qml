import QtQuick
import Dossard

/// Several lines of text to type. Shows its `control`, the engine's TextValue.
Rectangle {
    id: box

    required property TextValue control
    property string hint                // shown while nothing is typed

    radius: 10
    color: Theme.well
    border { width: input.activeFocus ? 2 : 1; color: input.activeFocus ? Theme.accent : Theme.line }

    Flickable {
        id: area
        anchors { fill: parent; margins: 14 }
        clip: true
        contentHeight: input.height
        boundsBehavior: Flickable.StopAtBounds

        TextEdit {
            id: input

            readonly property Item focusedPart: box
            property bool isEdited: false       // since it got the focus
            onActiveFocusChanged: {
                isEdited = false
                if (!activeFocus && text !== box.control.text)
                    text = box.control.text     // some keyboards take their last word back
            }

            /// With the word that is still being composed
            function handOn() {
                const all = text.slice(0, cursorPosition) + preeditText + text.slice(cursorPosition)
                if (all === box.control.text)
                    return
                isEdited = activeFocus
                box.control.type(all)
            }
            function showCursor() {
                if (cursorRectangle.y < area.contentY)
                    area.contentY = cursorRectangle.y
                else if (cursorRectangle.y + cursorRectangle.height > area.contentY + area.height)
                    area.contentY = cursorRectangle.y + cursorRectangle.height - area.height
            }

            width: area.width
            height: Math.max(implicitHeight, area.height)
            activeFocusOnTab: true
            wrapMode: TextEdit.Wrap
            textFormat: TextEdit.PlainText
            color: Theme.text
            selectionColor: Theme.accent
            selectedTextColor: Theme.accentInk
            font.pixelSize: Theme.textLarge
            Accessible.name: box.hint
            onTextChanged: handOn()
            onPreeditTextChanged: if (activeFocus) handOn()
            onCursorRectangleChanged: showCursor()
            Component.onCompleted: text = box.control.text
            Keys.onEscapePressed: event => {    // as in a TextInputBox
                event.accepted = isEdited
                if (isEdited)
                    focus = false
            }

            Connections {
                target: box.control
                function onChanged() {
                    if (!input.preeditText && input.text !== box.control.text)
                        input.text = box.control.text
                }
            }
            GameText {
                width: parent.width
                visible: !input.text && !input.preeditText
                text: box.hint
                wrapMode: Text.Wrap
                color: Theme.faint
                font.pixelSize: Theme.textLarge
            }
        }
        TypingArea {
            anchors.fill: input
            field: input
        }
    }
}
