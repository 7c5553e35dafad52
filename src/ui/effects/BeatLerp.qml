import QtQuick
import Dossard

/// Grows and shrinks three times, then rests: `BeatLerp on scale { running: entry.news > 0 && entry.visible }`.
SequentialAnimation {
    id: beat

    property real min: 1
    property real max: 1.1
    property real speed: 1      // s until it turns round; `max` is reached after one
    readonly property real turn: min + (max - min) * Math.min(speed, 1)

    loops: 3
    NumberAnimation { from: beat.min; to: beat.turn; duration: 1000 * beat.speed }
    NumberAnimation { from: beat.turn; to: beat.min; duration: 1000 * beat.speed }
}
