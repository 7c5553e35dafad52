import QtQuick
import Dossard

/// The names of a rider's objective races above a season of 14 blocks, each with a line down to its block.
/// Names that would run into each other stand on different heights.
Item {
    id: lanes

    required property list<raceInSeason> races
    property real spacing: 4            // between the blocks below

    readonly property real laneHeight: 22
    readonly property real column: (width + spacing) / 14
    readonly property int room: Math.ceil(190 / column)     // blocks that a name takes
    readonly property var levels: {
        const levels = []
        for (let i = races.length - 1; i >= 0; --i) {
            const next = races[i + 1]
            const free = next ? next.block - races[i].block : 14
            const needed = next && isTurned(next) && !isTurned(races[i]) ? 2 * room : room
            levels[i] = free < needed ? levels[i + 1] + 1 : 0
        }
        return levels
    }
    function isTurned(race) { return race.block + room > 14 }

    implicitHeight: (Math.max(0, ...levels) + 1) * laneHeight + 8

    Repeater {
        model: lanes.races

        Item {
            id: race
            required property int index
            required property raceInSeason modelData
            readonly property bool turned: lanes.isTurned(modelData)

            anchors { left: parent.left; leftMargin: Math.round(modelData.block * lanes.column + (lanes.column - lanes.spacing) / 2) }
            width: 2
            y: lanes.height - 8 - (lanes.levels[index] + 1) * lanes.laneHeight

            Rectangle {     // down to the block
                width: 2
                height: lanes.height - race.y
                color: Theme.text
            }
            Rectangle {
                x: race.turned !== LayoutMirroring.enabled ? 2 - width : 0
                width: label.implicitWidth + 14
                height: lanes.laneHeight - 3
                radius: 4
                color: Theme.raised

                GameText {
                    id: label
                    anchors.centerIn: parent
                    text: race.modelData.name
                    font.pixelSize: Theme.textSmall
                    font.weight: Font.Medium
                }
            }
            Rectangle {
                width: 2
                height: lanes.laneHeight
                color: Theme.text
            }
        }
    }
}
