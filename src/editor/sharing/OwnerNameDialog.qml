import QtQuick
import Dossard

/// The name under which the player shares worlds. Asked once: with the first shared world it is his for good.
GameDialog {
    id: dialog

    required property DBSystemControl sharing

    panel: sharing.ownerPanel
    icon: "badge"
    title: Words.of("txtOwnerName")
    text: Words.of("txtOwnerNameText")
    accept: Words.of("txtNext")
    decline: Words.of("txtCancel")
    onAccepted: sharing.SetOwnerName()
    details: CheckedInput {
        focus: true
        label: Words.of("txtName")
        rule: Words.of("txtOwnerNameRule")
        isWrong: dialog.sharing.isOwnerWrong
        longest: 30
        control: dialog.sharing.ownerName
        onEntered: dialog.accepted()
    }
}
