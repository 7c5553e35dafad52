import QtQuick
import Dossard

/// At the start of a row that is the player's own: its ground alone differs too little from the others'.
Rectangle {
    anchors { left: parent.left; top: parent.top; bottom: parent.bottom; topMargin: 6; bottomMargin: 6 }
    width: 3
    radius: 1.5
    color: Theme.good
}
