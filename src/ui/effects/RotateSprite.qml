import QtQuick
import Dossard

/// Turns something slowly by a right angle, then rests: `RotateSprite on rotation {}`.
NumberAnimation {
    readonly property real speed: 12        // degrees a second, about

    from: 0
    to: 90
    duration: 1000 * to / speed
    easing.type: Easing.OutSine
}
