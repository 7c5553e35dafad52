import QtQuick
import Dossard

/// A whole number on a slider, between its name and what it is. Like a `ValueSlider` it has a `control`, or a `value`
/// that its owner changes when `dragged` tells to.
Item {
    id: line

    property string text
    property alias control: slider.control
    property alias value: slider.value
    property alias from: slider.from
    property alias to: slider.to
    property alias color: figure.color
    signal dragged(real value)

    implicitHeight: Theme.touch

    GameText {
        id: label
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: parent.width * 0.34
        text: line.text
        fits: true
        color: Theme.quiet
    }
    ValueSlider {
        id: slider
        anchors { left: label.right; right: figure.left; verticalCenter: parent.verticalCenter }
        step: 1
        spoken: line.text
        onDragged: value => line.dragged(value)
    }
    NumberText {
        id: figure
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 32
        horizontalAlignment: Text.AlignRight        // mirrored too: away from the slider's knob
        text: slider.value
        font.pixelSize: Theme.textLarge
    }
}
