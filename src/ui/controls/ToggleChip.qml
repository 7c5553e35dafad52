import QtQuick
import Dossard

/// One of several choices that can be on together, or a member of a group that doesn't fit into a row. Shows
/// its `control`, the engine's ToggleValue. Without one it shows `on`, and the owner changes that when
/// `toggled` tells to.
Pressable {
    id: chip

    property ToggleValue control
    property bool on: control ? control.on : false
    property string text
    property string icon
    signal toggled(bool on)

    implicitWidth: content.width + 2 * Theme.gap
    implicitHeight: Theme.touch
    radius: height / 2
    usable: control ? control.usable : true
    spoken: text
    Accessible.role: Accessible.CheckBox
    Accessible.checkable: true
    Accessible.checked: on
    onClicked: {
        if (control)
            control.press()
        else
            toggled(!on)
    }

    Rectangle {
        anchors { fill: parent; topMargin: 3; bottomMargin: 3 }
        radius: height / 2
        color: chip.on || chip.hovered ? Theme.raised : "transparent"
        border { width: chip.on ? 2 : 1; color: chip.on ? Theme.text : Theme.edge }
        opacity: chip.usable ? 1 : 0.5
    }
    Row {
        id: content
        anchors.centerIn: parent
        spacing: 6

        Icon {
            anchors.verticalCenter: parent.verticalCenter
            visible: name
            name: chip.icon
            size: 20
            color: label.color
        }
        GameText {
            id: label
            anchors.verticalCenter: parent.verticalCenter
            text: chip.text
            color: !chip.usable ? Theme.faint : chip.on ? Theme.text : Theme.quiet
            font.weight: Font.Medium
        }
    }
}
