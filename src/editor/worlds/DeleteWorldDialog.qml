import QtQuick
import Dossard

/// Asks whether a world may go, by its name.
GameDialog {
    required property EditorControl screen

    icon: "delete"
    kind: ActionButton.Danger
    title: screen.doomedWorld
    text: Words.of("txtDeleteWorld") + "\n" + Words.inWorld(screen.isDoomedWomens, "txtDeleteWorldText")
    accept: Words.of("txtDelete")
    decline: Words.of("txtCancel")
}
