import QtQuick
import Dossard

/// Stands at a card's caption while something in the card is still wrong.
Icon {
    property bool shown: false

    anchors { right: parent.right; top: parent.top; topMargin: -30 }
    visible: shown
    name: "error"
    size: 20
    color: Theme.danger
}
