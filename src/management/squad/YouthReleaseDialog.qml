import QtQuick
import Dossard

/// Asks before a youth is let go.
GameDialog {
    id: dialog

    required property YouthSquadScreen screen

    panel: screen.releaseTween
    title: Words.of("txtQuieresDespedirAEsteCorredor")
    text: Words.of("txtYouthReleaseText")
    details: RiderSummary { rider: dialog.screen.rider }
    decline: Words.of("txtCancel")
    accept: Words.of("txtRelease")
    kind: ActionButton.Danger
    onAccepted: screen.FireSub()
}
