import QtQuick
import Dossard

/// Asks before changes are dropped that nobody has saved.
GameDialog {
    icon: "save"
    kind: ActionButton.Danger
    title: Words.of("txtLeaveUnsaved")
    text: Words.of("txtLeaveUnsavedText")
    accept: Words.of("txtLeave")
    decline: Words.of("txtCancel")
}
