import QtQuick
import Dossard

/// One of many, from a list that opens at a press. Shows its `control`, the engine's ToggleGroup. Without
/// one it shows `chosen`, and the owner changes that when `picked` tells to.
Pressable {
    id: drop

    property ToggleGroup control
    property int chosen: control ? control.chosen : -1
    property var labels: []
    property string hint                // shown while nothing is chosen
    property bool isOpen: false
    signal picked(int index)

    function pick(index) {
        isOpen = false
        if (control)
            control.press(index)
        else
            picked(index)
    }

    implicitWidth: 220
    implicitHeight: 48
    radius: 10
    spoken: labels[chosen] ?? hint
    Accessible.role: Accessible.ComboBox
    onClicked: isOpen = true
    onIsOpenChanged: if (!isOpen) forceActiveFocus()

    Rectangle {
        anchors.fill: parent
        radius: drop.radius
        color: drop.hovered ? Theme.hover : Theme.well
        border.color: drop.isOpen ? Theme.accent : Theme.line
    }
    GameText {
        anchors { left: parent.left; right: arrow.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        text: drop.labels[drop.chosen] ?? drop.hint
        color: drop.chosen >= 0 && drop.usable ? Theme.text : Theme.faint
        font.pixelSize: Theme.textLarge
    }
    Icon {
        id: arrow
        anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
        name: "expand_more"
        color: Theme.quiet
    }

    Loader {
        active: drop.isOpen
        sourceComponent: DropList { owner: drop }
    }
}
