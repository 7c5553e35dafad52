import QtQuick
import Dossard

/// On or off. Shows its `control`, the engine's ToggleValue. Without one it shows `on`, and the owner
/// changes that when `toggled` tells to.
Pressable {
    id: toggle

    property ToggleValue control
    property bool on: control ? control.on : false
    property string text
    signal toggled(bool on)

    implicitWidth: text ? label.implicitWidth + 64 : 52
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

    GameText {
        id: label
        anchors { left: parent.left; right: track.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
        text: toggle.text
        color: toggle.usable ? Theme.text : Theme.faint
    }
    Rectangle {
        id: track
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 52
        height: 30
        radius: 15
        color: toggle.on ? Theme.good : Theme.well
        border.color: toggle.on ? Theme.good : Theme.edge
        opacity: toggle.usable ? 1 : 0.5

        Rectangle {
            // Anchors would turn round by themselves in a mirrored layout, x doesn't.
            x: toggle.on !== toggle.LayoutMirroring.enabled ? 25 : 3
            anchors.verticalCenter: parent.verticalCenter
            width: 24
            height: 24
            radius: 12
            color: toggle.on ? "white" : Theme.quiet
            Behavior on x { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }
        }
    }
}
