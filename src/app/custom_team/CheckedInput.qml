import QtQuick
import Dossard

/// A line to type under its name. Beside the name stands what the field takes, in red while it's wrong.
Column {
    id: field

    property string label
    property string rule
    property bool isWrong: false
    property QtObject control       // the engine's TextValue
    property alias longest: box.longest

    spacing: 4

    FieldLabel {
        width: parent.width
        text: field.label
        rule: field.rule
        isWrong: field.isWrong
    }
    TextInputBox {
        id: box
        width: parent.width
        control: field.control
        border.color: field.isWrong ? Theme.danger : activeFocus ? Theme.accent : Theme.line
    }
}
