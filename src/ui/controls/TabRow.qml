import QtQuick
import Dossard

/// Views of one thing side by side. Shows its `control`, the engine's ToggleGroup. Without one it shows
/// `chosen`, and the owner changes that when `picked` tells to.
Row {
    id: tabs

    property var labels: []
    property var locks: []      // for each tab the reason why it can't be chosen now; none if it can
    property ToggleGroup control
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

            width: Math.max(Theme.isSmall ? 72 : 100, label.implicitWidth + (lock.visible ? lock.width + 4 : 0) + 2 * Theme.gap)
            height: Theme.touch
            radius: 18
            spoken: modelData
            usable: !reason && (!tabs.control || tabs.control.toggle(index).usable)
            reason: tabs.locks[index] ?? ""
            Accessible.role: Accessible.PageTab
            Accessible.checked: isChosen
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
            Icon {
                id: lock
                anchors { right: label.left; rightMargin: 4; verticalCenter: parent.verticalCenter }
                visible: tab.reason
                name: "lock"
                size: 16
                color: Theme.faint
            }
            GameText {
                id: label
                anchors { centerIn: parent; horizontalCenterOffset: lock.visible ? (lock.width + 4) / 2 : 0 }
                text: tab.modelData
                color: !tab.usable ? Theme.faint : tab.isChosen ? Theme.text : Theme.quiet
                font.weight: Font.Medium
            }
        }
    }
}
