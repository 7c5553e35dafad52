import QtQuick
import Dossard

/// Marks a picture or a text by a colour that comes and goes three times, whenever it appears:
///
///     AnswerLerp on color { running: entry.news > 0 && entry.visible; colorA: Theme.accent; colorB: Theme.text }
SequentialAnimation {
    id: pulse

    property color colorA
    property color colorB
    readonly property real way: 0.7     // the part of the way to `colorB` that it goes, and the s that takes
    readonly property color turn: Theme.mix(colorA, colorB, way)

    loops: 3
    ColorAnimation { from: pulse.colorA; to: pulse.turn; duration: 1000 * pulse.way }
    ColorAnimation { from: pulse.turn; to: pulse.colorA; duration: 1000 * pulse.way }
}
