import QtQuick
import Dossard

/// Races that start in two days: the last chance to ask for a place before the night.
GameDialog {
    id: dialog

    required property DayChange screen

    panel: screen.inscriptionTween
    icon: Theme.isSmall ? "" : "how_to_reg"     // three races need the room
    title: Words.of("txtEntriesOpen")
    text: Words.of("txtEntriesOpenText")
    decline: Words.of("txtBack")
    accept: Words.of("txtNextDay")
    onAccepted: screen.InscriptionsAccepted()

    details: Column {
        id: races
        spacing: Theme.gapSmall
        topPadding: Theme.gapSmall

        Repeater {
            model: dialog.screen.races

            RegistrationRow {
                width: races.width
                onAsked: dialog.screen.AskInscription(code)
            }
        }
    }
}
