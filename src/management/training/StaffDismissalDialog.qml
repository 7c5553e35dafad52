import QtQuick
import Dossard

/// Asks before somebody of the staff has to go.
GameDialog {
    id: dialog

    required property var member        // a `staffMember` or a `staffPerson`
    readonly property bool inSeasons: member.seasons !== undefined

    title: Words.of(["txtQuieresDespedirAEsteEntrenador", "txtQuieresDespedirAEsteEntrenador", "txtQuieresDespedirAEsteMecanico",
        "txtQuieresDespedirAEsteFisioterapeuta", "txtQuieresDespedirAEsteOjeador", "txtQuieresDespedirAEsteMedico",
        "txtQuieresDespedirAEstePsicologo"][member.kind])
    text: Words.of("txtDismissText")
    details: Column {
        spacing: Theme.gapSmall

        StaffFace { width: parent.width; side: 72; person: dialog.member }
        ValueRow { width: parent.width; text: Words.of(dialog.inSeasons ? "txtSeasons" : "txtContractDaysLeft"); value: dialog.member.days }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtDismiss")
    kind: ActionButton.Danger
}
