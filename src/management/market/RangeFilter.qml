import QtQuick
import Dossard

/// A filter from one value to another, by two of the engine's SliderValues.
FilterGroup {
    id: filter

    required property SliderValue low
    required property SliderValue high

    spacing: 0
    value: low.value + "–" + high.value

    RangeSlider {
        width: parent.width
        height: 38
        low: filter.low
        high: filter.high
        spoken: filter.text
    }
}
