import QtQuick
import Dossard

/// A number between two ends. Shows its `control`, the engine's SliderValue. Without one it shows `value`,
/// and the owner changes that when `dragged` tells to.
Item {
    id: slider

    property SliderValue control
    property real from: control ? control.from : 0
    property real to: control ? control.to : 1
    property real step: control ? control.step : 0     // 0 allows every value
    property real value: control ? control.value : from
    property bool usable: control ? control.usable : true
    property string spoken
    signal dragged(real value)

    function drag(wanted) {
        if (control) {
            control.drag(wanted)
            return
        }
        const stepped = step > 0 ? from + Math.round((wanted - from) / step) * step : wanted
        const held = Math.max(from, Math.min(to, stepped))
        if (usable && held !== value)
            dragged(held)
    }

    implicitWidth: 240
    implicitHeight: Theme.touch

    SliderTrack {
        id: track
        to: knob.share

        SliderKnob {
            id: knob
            share: slider.to > slider.from ? (slider.value - slider.from) / (slider.to - slider.from) : 0
            usable: slider.usable
            held: touch.pressed
            spoken: slider.spoken
            onStepped: step => slider.drag(slider.value + step * (slider.step || (slider.to - slider.from) / 20))
        }
    }
    SliderTouch {
        id: touch
        track: track
        onGrabbed: knob.forceActiveFocus(Qt.MouseFocusReason)
        onSlid: share => slider.drag(slider.from + (slider.to - slider.from) * share)
    }
}
