import QtQuick
import Dossard

/// A field for a name, with what is allowed below it, or what is wrong.
Column {
    id: box

    required property var field         // a NameField
    property string caption
    property string rule

    spacing: 6

    SectionTitle {
        width: parent.width
        text: box.caption
    }
    TextInputBox {
        width: parent.width
        control: box.field.input
        longest: 24
        border.color: box.field.isWrong ? Theme.danger : Theme.edge
    }
    GameText {
        width: parent.width
        text: box.field.isWrong ? Words.with("txtNameTooShort", box.field.shortest) : box.rule
        color: box.field.isWrong ? Theme.dangerText : Theme.quiet
        font.pixelSize: Theme.textSmall + 1
    }
}
