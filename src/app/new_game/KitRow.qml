import QtQuick
import Dossard

/// Jerseys side by side, as they hang before a start. Each of `kits` is [pattern, colour, colour].
Row {
    id: row

    property var kits: []
    property real size: 110

    anchors.centerIn: parent
    spacing: -0.14 * size

    Repeater {
        model: row.kits
        Jersey {
            required property int index
            required property var modelData
            readonly property bool isMiddle: index * 2 + 1 === row.kits.length

            anchors.verticalCenter: parent.verticalCenter
            z: isMiddle ? 1 : 0
            width: isMiddle ? row.size * 1.3 : row.size
            pattern: modelData[0]
            color1: modelData[1]
            color2: modelData[2]
        }
    }
}
