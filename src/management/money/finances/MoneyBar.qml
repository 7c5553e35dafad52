import QtQuick
import Dossard

/// One side of the books as a bar, as long as its money; each account takes its part of it.
Item {
    id: bar

    property var accounts: []           // [icon, name], in the order of the books
    property list<accountFigure> figures
    property var colors: []
    property real size: 1               // of the bar, against the longer one of the other side

    Rectangle {
        anchors.fill: parent
        radius: Theme.radiusSmall
        color: Theme.well
    }
    Row {
        id: parts
        anchors.left: parent.left
        width: parent.width * bar.size
        height: parent.height
        Behavior on width { NumberAnimation { duration: Theme.smooth; easing.type: Easing.OutCubic } }

        Repeater {
            model: bar.accounts

            Item {
                id: part
                required property int index
                required property var modelData

                width: parts.width * bar.figures[index].share
                height: parts.height
                visible: width > 0

                Rectangle {
                    anchors { fill: parent; rightMargin: part.width > 6 ? 2 : 0 }
                    radius: Math.min(Theme.radiusSmall, width / 2)
                    color: bar.colors[part.index]
                }
                Icon {
                    anchors.centerIn: parent
                    visible: part.width > size + 8
                    name: part.modelData[0]
                    size: Math.min(26, part.height - 8)
                    color: Theme.accentInk
                }
            }
        }
    }
}
