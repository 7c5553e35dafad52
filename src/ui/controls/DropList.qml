import QtQuick
import Dossard

/// The opened list of a `DropDown`, above the whole screen.
FocusScope {
    id: list

    required property var owner         // the DropDown

    parent: TopLayer.item
    anchors.fill: parent
    Component.onCompleted: forceActiveFocus()
    Keys.onEscapePressed: owner.isOpen = false

    InputBlocker { onTouched: list.owner.isOpen = false }
    SoftShadow { anchors.fill: sheet }
    Rectangle {
        id: sheet
        readonly property real rowHeight: Math.ceil(Theme.reach)
        readonly property point at: list.owner.mapToItem(list.parent, 0, list.owner.height + 4)
        x: at.x
        y: Math.min(at.y, list.height - height - Theme.gapSmall)
        width: list.owner.width
        height: Math.min(list.owner.labels.length, 7) * rowHeight + 8
        radius: 10
        color: Theme.raised
        border.color: Theme.edge

        ListView {
            id: view
            anchors { fill: parent; margins: 4 }
            model: list.owner.labels
            currentIndex: list.owner.chosen
            clip: true
            focus: true
            boundsBehavior: Flickable.StopAtBounds
            highlightMoveDuration: 0

            ScrollMark {
                parent: view
                view: view
            }
            delegate: Pressable {
                id: choice
                required property int index
                required property string modelData

                width: view.width
                height: sheet.rowHeight
                activeFocusOnTab: false
                spoken: modelData
                onClicked: list.owner.pick(index)

                Rectangle {
                    anchors.fill: parent
                    radius: 7
                    color: choice.hovered || choice.ListView.isCurrentItem ? Theme.line : "transparent"
                }
                GameText {
                    anchors { fill: parent; leftMargin: 10; rightMargin: 10 }
                    text: choice.modelData
                    font.pixelSize: Theme.textLarge
                    color: choice.index === list.owner.chosen ? Theme.accent : Theme.text
                }
            }
        }
    }
}
