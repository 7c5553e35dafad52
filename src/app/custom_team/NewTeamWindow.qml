import QtQuick
import Dossard

/// One of the three windows on the way to a team of one's own, and how far the player is.
Page {
    id: view

    required property CustomTeam screen
    property int step               // 0 to 2

    centre: Row {
        spacing: 10

        Repeater {
            model: ["groups", "checkroom", "directions_bike"]

            Row {
                id: stop
                required property int index
                required property string modelData
                readonly property bool isHere: index === view.step
                readonly property bool isDone: index < view.step

                spacing: 10
                Rectangle {
                    anchors.verticalCenter: parent.verticalCenter
                    visible: stop.index > 0
                    width: 36
                    height: 2
                    radius: 1
                    color: stop.isHere || stop.isDone ? Theme.accent : Theme.edge
                }
                Rectangle {
                    width: 36
                    height: 36
                    radius: 18
                    color: stop.isHere ? Theme.accent : Theme.raised
                    border { width: stop.isDone ? 2 : 0; color: Theme.accent }

                    Icon {
                        anchors.centerIn: parent
                        name: stop.isDone ? "check" : stop.modelData
                        size: 20
                        color: stop.isHere ? Theme.accentInk : stop.isDone ? Theme.accent : Theme.quiet
                    }
                }
            }
        }
    }
}
