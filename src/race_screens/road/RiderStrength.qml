import QtQuick
import Dossard

/// What is left in a rider's legs: stamina for the day, and explosiveness for attacks and sprints.
Row {
    id: row

    property int condition
    property int explosiveness
    property var freshFrom: [31, 70]    // explosiveness: no longer spent, and fresh

    height: 10
    spacing: 6

    component Strength: Item {
        property alias icon: sign.name
        property alias value: gauge.value
        property alias color: gauge.color

        width: (row.width - row.spacing) / 2
        height: parent.height
        Icon {
            id: sign
            anchors { left: parent.left; verticalCenter: parent.verticalCenter }
            size: 13
            color: Theme.quiet
        }
        Gauge {
            id: gauge
            anchors { left: sign.right; leftMargin: 4; right: parent.right; verticalCenter: parent.verticalCenter }
        }
    }
    Strength { icon: "favorite"; value: row.condition }
    Strength { icon: "bolt"; value: row.explosiveness; color: value >= row.freshFrom[1] ? Theme.good : value >= row.freshFrom[0] ? Theme.fair : Theme.bad }
}
