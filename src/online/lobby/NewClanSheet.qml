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
            readonly property SearchText typed: sheet.screen.clanCreatorNameInput
            width: form.width
            label: Words.of("txtName")
            rule: Words.of("txtClanNameRule")
            told: typed.hasWordTooMany ? Words.with("txtWordsAtMost", typed.mostWords) : ""
            control: typed
            isWrong: typed.isTooShort && control.text
            longest: typed.longest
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
