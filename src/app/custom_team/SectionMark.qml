import QtQuick
import Dossard

/// Stands at a card's caption while something in the card is still wrong.
Icon {
    property bool shown: false

    parent: parent?.parent ?? null
    anchors { right: parent?.right; top: parent?.top; margins: 10 }
    visible: shown
    name: "error"
    size: 20
    color: Theme.danger
}
