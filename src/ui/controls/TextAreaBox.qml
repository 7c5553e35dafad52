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
            onTextChanged: if (text !== box.control.text) box.control.type(text)
            onCursorRectangleChanged: showCursor()
            Component.onCompleted: text = box.control.text

            Connections {
                target: box.control
                function onChanged() {
                    if (input.text !== box.control.text)
                        input.text = box.control.text
                }
            }
            GameText {
                width: parent.width
                visible: !input.text
                text: box.hint
                wrapMode: Text.Wrap
                color: Theme.faint
                font.pixelSize: Theme.textLarge
            }
        }
    }
}
