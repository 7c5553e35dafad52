import QtQuick
import Dossard

/// A range on one scale, by two of the engine's SliderValues. Their controller keeps `low` below `high`.
Item {
    id: slider

    required property SliderValue low
    required property SliderValue high
    property string spoken
    readonly property real from: low.from
    readonly property real length: high.to - from
    property SliderValue held: low         // the one that the finger moves

    implicitWidth: 240
    implicitHeight: Theme.touch

    SliderTrack {
        id: track
        from: lowKnob.share
        to: highKnob.share

        SliderKnob {
            id: lowKnob
            share: (slider.low.value - slider.from) / slider.length
            usable: slider.low.usable
            held: touch.pressed && slider.held === slider.low
            spoken: slider.spoken
            onStepped: step => slider.low.drag(slider.low.value + step * (slider.low.step || slider.length / 20))
        }
        SliderKnob {
            id: highKnob
            share: (slider.high.value - slider.from) / slider.length
            usable: slider.high.usable
            held: touch.pressed && slider.held === slider.high
            spoken: slider.spoken
            onStepped: step => slider.high.drag(slider.high.value + step * (slider.high.step || slider.length / 20))
        }
    }
    SliderTouch {
        id: touch
        track: track
        onGrabbed: share => {
            const isLow = share < (lowKnob.share + highKnob.share) / 2
            slider.held = isLow ? slider.low : slider.high
            ;(isLow ? lowKnob : highKnob).forceActiveFocus(Qt.MouseFocusReason)
        }
        onSlid: share => slider.held.drag(slider.from + slider.length * share)
    }
}
