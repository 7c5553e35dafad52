import QtQuick
import Dossard

/// Asks whether a world may go on as it was saved, though its player has changed it since.
GameDialog {
    icon: "save"
    kind: ActionButton.Plain
    text: Words.of("txtChangesWaitText")
    accept: Words.of("txtContinue")
    decline: Words.of("txtCancel")
}
