import QtQuick
import Dossard

/// Asks before somebody of the staff has to go.
GameDialog {
    id: dialog

    required property var member        // a `staffMember` or a `staffPerson`
    property var asked: member          // who it is about; still the same while it closes and the next one is there
    readonly property bool inSeasons: asked.seasons !== undefined

    function follow() {
        if (isOpen)
            asked = member
    }
    onIsOpenChanged: follow()
    onMemberChanged: follow()

    title: Words.of(["txtQuieresDespedirAEsteEntrenador", "txtQuieresDespedirAEsteEntrenador", "txtQuieresDespedirAEsteMecanico",
        "txtQuieresDespedirAEsteFisioterapeuta", "txtQuieresDespedirAEsteOjeador", "txtQuieresDespedirAEsteMedico",
        "txtQuieresDespedirAEstePsicologo"][asked.kind])
    text: Words.of("txtDismissText")
    details: Column {
        spacing: Theme.gapSmall

        StaffFace { width: parent.width; side: 72; person: dialog.asked }
        ValueRow { width: parent.width; text: Words.of(dialog.inSeasons ? "txtSeasons" : "txtContractDaysLeft"); value: dialog.asked.days }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtDismiss")
    kind: ActionButton.Danger
}
