import QtQuick
import Dossard

/// What a shared world is called, and what others can expect of it.
GameDialog {
    id: dialog

    required property DBSystemControl sharing

    panel: sharing.dataPanel
    icon: "upload"
    title: Words.of("txtShareWorld")
    accept: Words.of("txtNext")
    decline: Words.of("txtCancel")
    onAccepted: sharing.AceptarNombreYDef()
    onDeclined: sharing.CancelNombreYDef()
    details: Column {
        spacing: 12

        CheckedInput {
            width: parent.width
            focus: true
            label: Words.of("txtName")
            rule: Words.of("txtWorldNameRule")
            isWrong: dialog.sharing.isNameWrong
            longest: 40
            control: dialog.sharing.worldName
            onEntered: description.forceActiveFocus()
        }
        CheckedInput {
            id: description
            width: parent.width
            label: Words.of("txtWorldLikeWhat")
            rule: Words.of("txtTenLettersRule")
            isWrong: dialog.sharing.isTextWrong
            longest: 120
            control: dialog.sharing.worldText
            onEntered: dialog.accepted()
        }
    }
}
