import QtQuick
import Dossard

/// The names of the club and of its manager.
GameDialog {
    id: dialog

    required property Club screen

    panel: screen.namesPanel
    title: Words.of("txtNames")
    details: Column {
        spacing: 12

        NameInput {
            width: parent.width
            label: Words.of("txtTeamName")
            rule: Words.of("txtSixLettersRule")
            field: dialog.screen.teamNameField
        }
        CheckedInput {
            width: parent.width
            label: Words.of("txtAbbreviation")
            rule: Words.of("txtAbbreviationRule")
            longest: 3
            isWrong: dialog.screen.isTeamAbbWrong
            control: dialog.screen.abbField
        }
        Row {
            width: parent.width
            spacing: 12

            NameInput {
                width: (parent.width - parent.spacing) / 2
                label: Words.of("txtFirstName")
                rule: Words.of("txtPersonNameRule")
                field: dialog.screen.managerNameField
            }
            NameInput {
                width: (parent.width - parent.spacing) / 2
                label: Words.of("txtSurname")
                rule: Words.of("txtPersonNameRule")
                field: dialog.screen.managerSurnameField
            }
        }
    }
    decline: Words.of("txtCancel")
    accept: Words.of("txtSave")
    usable: dialog.screen.areNamesRight
    onAccepted: screen.GuardarDatosNuevos()
}
