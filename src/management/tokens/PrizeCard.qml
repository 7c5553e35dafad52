import QtQuick
import Dossard

/// The ground of a prize in the middle of the screen: its picture, a word and the buttons, one below the other.
Item {
    id: prize

    default property alias content: column.data

    anchors.fill: parent

    SoftShadow { anchors.fill: card }
    InputBlocker { anchors.fill: card }
    Card {
        id: card
        anchors.centerIn: parent
        width: 400
        height: column.height + 2 * padding
        padding: 24

        Column {
            id: column
            anchors { left: parent.left; right: parent.right }
            spacing: 12
        }
    }
}
