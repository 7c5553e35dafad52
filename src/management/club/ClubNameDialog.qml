import QtQuick
import Dossard

/// Gives the club another name and other letters.
TokenOrVideoDialog {
    id: dialog

    required property ClubScreen screen

    panel: screen.editClubTween
    manager: screen.manager
    title: Words.of("txtRenameClub")
    accept: Words.of("txtSave")
    isReady: screen.canRename
    missing: Words.of(screen.isNameWrong ? "txtClubNameRule" : screen.isAbbWrong ? "txtAbbreviationRule" : "txtNewNameFirst")
    onPaid: screen.SaveClubDataToken()
    onWatched: screen.SaveClubDataAd()
    details: Column {
        spacing: Theme.gap

        CheckedInput {
            width: parent.width
            label: Words.of("txtTeamName")
            rule: Words.of("txtClubNameRule")
            isWrong: dialog.screen.isNameWrong
            control: dialog.screen.teamNameInput
            onEntered: abbreviation.forceActiveFocus()
        }
        CheckedInput {
            id: abbreviation
            width: parent.width
            label: Words.of("txtAbbreviation")
            rule: Words.of("txtAbbreviationRule")
            longest: 3
            isWrong: dialog.screen.isAbbWrong
            control: dialog.screen.teamAbbInput
        }
    }
}
