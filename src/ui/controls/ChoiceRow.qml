import QtQuick
import Dossard

/// One of a few, side by side. Shows its `control`, the engine's ToggleGroup. Without one it shows
/// `chosen`, and the owner changes that when `picked` tells to.
Rectangle {
    id: row

    property ToggleGroup control
    property int chosen: control ? control.chosen : -1
    property var labels: []
    signal picked(int index)

    implicitWidth: labels.length * 110 + 8
    implicitHeight: 48
    radius: 10
    color: Theme.well
    border.color: Theme.line

    Row {
        anchors { fill: parent; margins: 4 }

        Repeater {
            model: row.labels

            Pressable {
                id: choice
                required property int index
                required property string modelData
                readonly property bool isChosen: index === row.chosen

                width: parent.width / row.labels.length
                height: parent.height
                radius: 7
                usable: row.control ? row.control.toggle(index).usable : true
                spoken: modelData
                Accessible.role: Accessible.RadioButton
                Accessible.checkable: true
                Accessible.checked: isChosen
                onClicked: {
                    if (row.control)
                        row.control.press(index)
                    else
                        row.picked(index)
                }

                Rectangle {
                    anchors.fill: parent
                    radius: choice.radius
                    color: choice.isChosen ? Theme.line : choice.hovered ? Theme.hover : "transparent"
                }
                GameText {
                    anchors { fill: parent; leftMargin: 6; rightMargin: 6 }
                    horizontalAlignment: Text.AlignHCenter
                    text: choice.modelData
                    fits: true
                    color: !choice.usable ? Theme.faint : choice.isChosen ? Theme.text : Theme.quiet
                    font.weight: choice.isChosen ? Font.DemiBold : Font.Normal
                }
            }
        }
    }
}
