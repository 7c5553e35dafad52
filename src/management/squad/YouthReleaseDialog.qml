import QtQuick
import Dossard

/// Asks before somebody is let go who costs nothing then: a youth, or a rider of the reserve.
GameDialog {
    id: dialog

    required property riderRow rider

    title: Words.of("txtQuieresDespedirAEsteCorredor")
    text: Words.of("txtYouthReleaseText")
    details: RiderSummary { rider: dialog.rider }
    decline: Words.of("txtCancel")
    accept: Words.of("txtRelease")
    kind: ActionButton.Danger
}
