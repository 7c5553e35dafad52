import QtQuick
import Dossard

/// Asks before somebody of the staff has to go.
GameDialog {
    id: dialog

    required property var screen
    readonly property var member: screen.member

    panel: screen.fireTween
    title: Words.of(["txtQuieresDespedirAEsteEntrenador", "txtQuieresDespedirAEsteEntrenador", "txtQuieresDespedirAEsteMecanico",
        "txtQuieresDespedirAEsteFisioterapeuta"][member.kind])
    text: Words.of("txtDismissText")
    details: Column {
        spacing: Theme.gapSmall

        StaffFace { width: parent.width; side: 72; person: dialog.member }
        ValueRow { width: parent.width; text: Words.of("txtContractDaysLeft"); value: dialog.member.days }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtDismiss")
    kind: ActionButton.Danger
    onAccepted: screen.FireStaff()
}
