import QtQuick
import Dossard

/// The names under which the player rides in the league.
LobbySheet {
    id: sheet

    required property LobbyKit screen
    readonly property LeagueNames names: screen.names

    panel: screen.userEditPanel
    title: Words.of("txtYouInLeague")
    sheetHeight: 420

    body: ScrollArea {
        id: form
        spacing: Theme.isSmall ? 8 : 16
        Component.onCompleted: sheet.field = name

        NameInput {
            id: name
            width: form.width
            label: Words.of("txtName")
            rule: Words.of("txtTeamNameRule")
            field: sheet.names.user
        }
        NameInput {
            width: form.width
            label: Words.of("txtTeamName")
            rule: Words.of("txtTeamNameRule")
            field: sheet.names.team
        }
        CheckedInput {
            width: form.width
            label: Words.of("txtAbbreviation")
            rule: Words.of("txtAbbreviationRule")
            control: sheet.names.abb.input
            isWrong: sheet.names.abb.isWrong
            longest: 3
        }
    }
    actions: SheetActions {
        ActionButton {
            width: 220
            kind: ActionButton.Next
            text: Words.of("txtSave")
            usable: sheet.names.areRight && !sheet.screen.isSending
            onClicked: sheet.screen.EditBasicData()
        }
    }
}
