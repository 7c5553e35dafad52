import QtQuick
import Dossard

/// A clan of the player's own.
LobbySheet {
    id: sheet

    required property ClanFinder screen

    panel: screen.clanCreatorPanel
    title: Words.of("txtFoundClan")
    sheetHeight: 340

    body: ScrollArea {
        id: form
        spacing: 16
        Component.onCompleted: sheet.field = name

        CheckedInput {
            id: name
            width: form.width
            label: Words.of("txtName")
            rule: Words.of("txtClanNameRule")
            control: sheet.screen.clanCreatorNameInput
            isWrong: sheet.screen.clanCreatorNameInput.isTooShort && control.text
            longest: sheet.screen.clanCreatorNameInput.longest
        }
        CheckedInput {
            width: form.width
            label: Words.of("txtMotto")
            rule: Words.of("txtThreeLettersRule")
            control: sheet.screen.clanCreatorDescriptionInput
            isWrong: sheet.screen.clanCreatorDescriptionInput.isTooShort && control.text
            longest: sheet.screen.clanCreatorDescriptionInput.longest
        }
    }
    actions: SheetActions {
        ActionButton {
            width: 260
            kind: ActionButton.Next
            text: Words.of("txtFoundClan")
            tokens: sheet.screen.price
            usable: sheet.screen.canCreate
            onClicked: sheet.screen.CreateClan()
        }
    }
}
