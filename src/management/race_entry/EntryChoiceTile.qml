import QtQuick
import Dossard

/// The ground of one of a few big things to choose from.
Pressable {
    id: tile

    property bool isChosen: false
    property alias tick: tick
    default property alias content: room.data

    radius: 10
    Accessible.role: Accessible.RadioButton
    Accessible.checked: isChosen

    Rectangle {
        anchors.fill: parent
        radius: tile.radius
        color: tile.isChosen ? Theme.raised : tile.hovered ? Theme.hover : Theme.card
        border { width: tile.isChosen ? 2 : 1; color: tile.isChosen ? Theme.text : Theme.line }
    }
    Item {
        id: room
        anchors { fill: parent; margins: Theme.isSmall ? 10 : 14 }
    }
    EntryTick {
        id: tick
        anchors { right: parent.right; top: parent.top; margins: Theme.isSmall ? 8 : 12 }
        visible: tile.isChosen
        on: true
    }
}
