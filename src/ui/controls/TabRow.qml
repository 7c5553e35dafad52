import QtQuick
import Dossard

/// Views of one thing side by side. The owner keeps `chosen` and changes it when `picked` tells to.
Row {
    id: tabs

    property var labels: []
    property int chosen: 0
    signal picked(int index)

    spacing: 4

    Repeater {
        model: tabs.labels

        Pressable {
            id: tab
            required property int index
            required property string modelData
            readonly property bool isChosen: index === tabs.chosen

            width: Math.max(100, label.implicitWidth + 2 * Theme.gap)
            height: Theme.touch
            radius: 18
            spoken: modelData
            onClicked: tabs.picked(index)

            Rectangle {
                anchors { fill: parent; topMargin: 4; bottomMargin: 4 }
                radius: tab.radius
                color: tab.isChosen ? Theme.raised : tab.hovered ? Theme.hover : "transparent"
            }
            GameText {
                id: label
                anchors.centerIn: parent
                text: tab.modelData
                color: tab.isChosen ? Theme.text : Theme.quiet
                font.weight: Font.Medium
            }
        }
    }
}
