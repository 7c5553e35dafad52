import QtQuick
import Dossard

/// The opened list of a `DropDown`, above the whole screen.
FocusScope {
    id: list

    required property var owner         // the DropDown
    property rect box                   // where it stands; it moves when the window's size changes
    readonly property real above: box.y - 4 - Theme.gapSmall
    readonly property real below: height - box.y - box.height - 4 - Theme.gapSmall

    function follow() { box = owner.mapToItem(list, 0, 0, owner.width, owner.height) }

    parent: TopLayer.item
    anchors.fill: parent
    Component.onCompleted: {
        Window.window?.reveal(owner)
        follow()
        forceActiveFocus()
    }
    Connections {
        target: list.Window.window
        function onAfterAnimating() { list.follow() }
    }
    Keys.onEscapePressed: owner.isOpen = false

    InputBlocker { onClicked: list.owner.isOpen = false }
    SoftShadow { anchors.fill: sheet }
    Rectangle {
        id: sheet
        readonly property real rowHeight: Math.ceil(Theme.reach)
        readonly property real wanted: Math.min(list.owner.labels.length, 7) * rowHeight + 8
        readonly property bool isAbove: wanted > list.below && list.above > list.below   // never over its own box
        x: list.box.x
        y: isAbove ? list.box.y - 4 - height : list.box.y + list.box.height + 4
        width: list.box.width
        height: Math.min(wanted, isAbove ? list.above : list.below)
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
