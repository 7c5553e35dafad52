import QtQuick
import Dossard

/// How a rider is today, in two columns.
Grid {
    id: grid

    required property list<riderState> states

    columns: 2
    columnSpacing: Theme.gap
    rowSpacing: 10

    Repeater {
        model: grid.states

        Item {
            id: cell
            required property riderState modelData
            readonly property int value: Math.floor(modelData.value)

            width: (grid.width - grid.columnSpacing) / 2
            height: 32

            GameText {
                anchors { left: parent.left; right: figure.left; rightMargin: 4 }
                height: 20
                text: Words.of(cell.modelData.word)
                fits: true
            }
            NumberText {
                id: figure
                anchors.right: parent.right
                height: 20
                text: Math.max(0, cell.value)
                color: Theme.quiet
                font.weight: Font.Normal
            }
            Gauge {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                value: cell.value
                color: Theme.band(cell.modelData.isBurden ? 100 - value : value)
            }
        }
    }
}
