import QtQuick
import Dossard

/// Asks before a new maker or a new range takes the place of the present one: what was improved is lost.
GameDialog {
    icon: "swap_horiz"
    title: Words.of("txtConfirmChange")
    text: Words.of("txtChangeLosesText")
    decline: Words.of("txtCancel")
    accept: Words.of("txtChange")
    kind: ActionButton.Danger
}
