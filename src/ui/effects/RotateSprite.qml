import QtQuick
import Dossard

/// Turns something slowly: `RotateSprite on rotation {}`.
NumberAnimation {
    readonly property real speed: 12        // degrees a second

    from: 0
    to: 360
    duration: 1000 * 360 / speed
    loops: Animation.Infinite
}
