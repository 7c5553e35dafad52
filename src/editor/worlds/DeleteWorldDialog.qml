import QtQuick
import Dossard

/// Asks whether a world may go, by its name.
GameDialog {
    required property EditorControl screen
    property bool isReplaced: false         // by the one that shall have its place

    icon: "delete"
    kind: ActionButton.Danger
    title: screen.doomedWorld
    text: Words.of(isReplaced ? "txtReplaceWorld" : "txtDeleteWorld") + "\n" + Words.inWorld(screen.isDoomedWomens, "txtDeleteWorldText")
    accept: Words.of(isReplaced ? "txtReplace" : "txtDelete")
    decline: Words.of("txtCancel")
}
