import QtQuick
import Dossard

/// A text that blinks when its `effect` is started.
GameText {
    id: text

    property color baseColor: Theme.text
    property color warningColor: Theme.danger
    readonly property alias effect: effect

    color: Theme.mix(baseColor, warningColor, effect.blend)

    WarningEffect {
        id: effect
        objectName: text.objectName
    }
    FrameAnimation {
        running: effect.warning
        onTriggered: effect.frame(frameTime)
    }
}
