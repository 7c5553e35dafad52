import QtQuick
import Dossard

/// One ability: its value in front of its potential, and a thin line for how near the next whole point is.
/// Below 0 nobody knows the value yet.
Item {
    id: row

    property alias text: label.text
    property real value
    property real potential
    readonly property bool hasGauge: width >= 204       // less of one would be a dot

    implicitWidth: 300
    implicitHeight: Theme.isSmall ? 28 : 32

    TightText {
        id: label
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: row.hasGauge ? parent.width * (parent.width < 220 ? 0.5 : Theme.isSmall ? 0.45 : 0.37) : parent.width - figure.width - 4
        color: Theme.quiet
    }
    PotentialGauge {
        id: gauge
        visible: row.hasGauge
        anchors { left: label.right; right: figure.left; leftMargin: Theme.gapSmall; rightMargin: Theme.gapSmall; verticalCenter: parent.verticalCenter }
        value: row.value
        potential: row.potential
    }
    Rectangle {
        anchors { left: gauge.left; top: gauge.bottom; topMargin: 3 }
        visible: row.hasGauge && row.value > 0
        width: gauge.width * (row.value % 1)
        height: 2
        radius: 1
        color: Theme.edge
    }
    Item {
        id: figure
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 60
        height: now.height

        Item {      // 61/74 in every language
            LayoutMirroring.enabled: false
            LayoutMirroring.childrenInherit: true
            anchors.fill: parent

            NumberText {
                id: now
                anchors { right: limit.left; top: parent.top }
                text: row.value < 0 ? "?" : Math.floor(row.value)
                color: row.value < 0 ? Theme.quiet : Theme.text
                font.pixelSize: Theme.textLarge
            }
            NumberText {
                id: limit
                anchors { right: parent.right; baseline: now.baseline }
                width: 34       // /100
                text: row.potential > 0 ? "/" + Math.floor(row.potential) : ""
                color: Theme.quiet
                font.pixelSize: Theme.textSmall + 1
                font.weight: Font.Normal
            }
        }
    }
}
