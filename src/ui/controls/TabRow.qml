import QtQuick
import Dossard

/// Views of one thing side by side. Shows its `control`, the engine's ToggleGroup. Without one it shows
/// `chosen`, and the owner changes that when `picked` tells to.
Row {
    id: tabs

    property var labels: []
    property QtObject control
    property int chosen: control ? control.chosen : 0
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
            usable: tabs.control ? tabs.control.toggle(index).usable : true
            onClicked: {
                if (tabs.control)
                    tabs.control.press(index)
                else
                    tabs.picked(index)
            }

            Rectangle {
                anchors { fill: parent; topMargin: 4; bottomMargin: 4 }
                radius: tab.radius
                color: tab.isChosen ? Theme.raised : tab.hovered ? Theme.hover : "transparent"
            }
            GameText {
                id: label
                anchors.centerIn: parent
                text: tab.modelData
                color: !tab.usable ? Theme.faint : tab.isChosen ? Theme.text : Theme.quiet
                font.weight: Font.Medium
            }
        }
    }
}
