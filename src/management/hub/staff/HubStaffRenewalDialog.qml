import QtQuick
import Dossard

/// A new contract for somebody of the staff: the more seasons, the higher the salary.
GameDialog {
    id: dialog

    required property Staff screen

    panel: screen.renewTween
    title: Words.of(["txtRenewTrainer", "txtRenewMechanic", "txtRenewPhysio", "txtRenewScout", "txtRenewDoctor", "txtRenewPsychologist"][Math.max(0, screen.member.kind - 1)])
    details: Column {
        spacing: Theme.gap

        StaffFace { width: parent.width; side: 72; person: dialog.screen.member }
        Item {
            width: parent.width
            height: title.implicitHeight
            SectionTitle { id: title; anchors { left: parent.left; right: end.left } text: Words.of("txtSeasons") }
            GameText { id: end; anchors.right: parent.right; text: Words.with("txtEndsInSeason", dialog.screen.lastSeason); color: Theme.quiet }
        }
        ChoiceRow {
            width: parent.width
            labels: [2, 3]
            chosen: dialog.screen.seasons - 2
            onPicked: index => dialog.screen.ChangetemporadasContrato(index + 2)
        }
        ValueRow { width: parent.width; text: Words.of("txtSalary"); value: Words.with("txtMoneyPerSeason", dialog.screen.salary) }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtRenew")
    onAccepted: screen.renewStaff()
}
