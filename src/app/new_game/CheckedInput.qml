import QtQuick
import Dossard

/// A line to type under its name. Beside the name stands what the field takes, in red while it's wrong, and once
/// it is full, how much it holds: keyboards that compose words show more than that.
/// What is `told` stands there instead. `entered` comes with Enter.
Item {
    id: field

    property string label
    property string rule
    property string told
    property alias isWrong: box.isWrong
    property alias control: box.control     // the engine's TextValue
    property alias longest: box.longest
    readonly property bool isFull: box.length >= longest && longest > 3      // abbreviations are meant to be
    signal entered()

    // A key that is held down must not run through the whole form.
    function enter(event) {
        if (!event.isAutoRepeat)
            entered()
    }

    implicitHeight: column.height
    onActiveFocusChanged: if (activeFocus) box.forceActiveFocus()
    Keys.onReturnPressed: event => enter(event)
    Keys.onEnterPressed: event => enter(event)

    Column {
        id: column
        width: parent.width
        spacing: 4

        FieldLabel {
            width: parent.width
            text: field.label
            rule: field.told || (field.isFull ? Words.number(box.length) + " / " + Words.number(field.longest) : field.rule)
            isWrong: field.isWrong || field.told !== ""
        }
        TextInputBox {
            id: box
            width: parent.width
            spoken: field.label
        }
    }
}
