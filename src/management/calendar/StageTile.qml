import QtQuick
import Dossard

/// A stage among the others of its race: its number, what it is, and its profile.
Pressable {
    id: tile

    required property stageOutline outline
    required property int number
    property bool isChosen: false

    radius: Theme.radius
    spoken: Words.with("txtStageNumber", number) + ", " + Words.of("txtStageType" + outline.type)

    Rectangle {
        anchors.fill: parent
        radius: tile.radius
        color: tile.isChosen || tile.hovered ? Theme.raised : Theme.card
        border { width: tile.isChosen ? 2 : 1; color: tile.isChosen ? Theme.quiet : Theme.line }
    }
    GameText {
        id: label
        anchors { left: parent.left; leftMargin: 10; top: parent.top; topMargin: Theme.isSmall ? 5 : 7 }
        text: tile.number
        color: tile.isChosen ? Theme.text : Theme.quiet
        font.pixelSize: Theme.textLarge
        font.weight: Font.Bold
    }
    StageTypeIcon {
        anchors { right: parent.right; rightMargin: 10; verticalCenter: label.verticalCenter }
        width: 18
        type: tile.outline.type
        color: tile.isChosen ? Theme.text : Theme.quiet
    }
    LinePlot {
        anchors { fill: parent; margins: 10; topMargin: Theme.isSmall ? 28 : 34 }
        textureSize: Qt.size(Math.ceil(width * Theme.pixels), Math.ceil(height * Theme.pixels))
        points: tile.outline.points
        color: tile.isChosen ? Theme.accent : Theme.faint
        thickness: 1.5
    }
}
