import QtQuick
import Dossard

/// What a bike is worth on every kind of road: a plain one has 80. Where a part is being researched, a line tells
/// how far that is.
Column {
    id: list

    required property clubBikeState bike
    readonly property string researched: bike.part ? bike.gains[bike.part - 1] : ""
    readonly property var words: ["txtLlano", "txtMidMountain", "txtPaves", "txtHighMountain", "txtSprint", "txtDescenso", "txtContra"]

    Repeater {
        model: list.words

        Item {
            id: row
            required property int index
            required property string modelData
            readonly property int value: list.bike.abilities[index] ?? 0

            width: list.width
            height: Theme.isSmall ? 24 : 33

            GameText {
                anchors { left: parent.left; right: figure.left; rightMargin: 8 }
                height: parent.height
                text: Words.of(row.modelData)
                fits: true
                color: Theme.quiet
            }
            NumberText {
                id: figure
                anchors.right: parent.right
                height: parent.height
                text: row.value
                color: row.value > 90 ? Theme.good : row.value >= 80 ? Theme.text : Theme.faint
                font.pixelSize: Theme.textLarge
            }
            Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 1; color: Theme.line; opacity: 0.6 }
            Rectangle {
                anchors { left: parent.left; bottom: parent.bottom }
                visible: row.modelData === list.researched
                width: parent.width * list.bike.progress
                height: 3
                radius: 1.5
                color: Theme.accent
            }
        }
    }
}
