import QtQuick
import Dossard

/// Road tiles to lay next, by their codes.
Grid {
    id: grid

    required property var screen        // a RoadTool
    property var tiles: []
    property bool usable: true
    property string reason

    spacing: 4

    Repeater {
        model: grid.tiles

        Pressable {
            id: button
            required property int modelData
            readonly property bool isChosen: modelData === grid.screen.tile
            width: (grid.width - (grid.columns - 1) * grid.spacing) / grid.columns
            height: 42
            spoken: "Tile " + modelData
            usable: grid.usable
            reason: grid.reason
            opacity: usable || isChosen ? 1 : 0.5
            onClicked: grid.screen.PreInstantiate(modelData)

            Rectangle {
                anchors.fill: parent
                radius: button.radius
                color: button.isChosen ? Theme.raised : button.hovered ? Theme.hover : Theme.well
                border { width: button.isChosen ? 2 : 1; color: button.isChosen ? Theme.accent : Theme.line }
            }
            GameText {
                anchors { left: parent.left; leftMargin: 6; top: parent.top; topMargin: 3 }
                text: button.modelData
                color: Theme.quiet
                font.pixelSize: Theme.textSmall
            }
            TileSign {
                anchors { right: parent.right; rightMargin: 5; verticalCenter: parent.verticalCenter }
                width: 24
                height: 32
                screen: grid.screen
                tile: button.modelData
                color: button.isChosen ? Theme.accent : Theme.text
            }
        }
    }
}
