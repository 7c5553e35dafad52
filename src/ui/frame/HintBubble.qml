import QtQuick
import Dossard

/// The bubble of `TopLayer.explain`. The frame has the only one.
Rectangle {
    id: bubble

    readonly property Item target: TopLayer.explained
    onTargetChanged: {
        if (!target)
            return
        const at = target.mapToItem(parent, target.width / 2, 0)
        const isButton = target instanceof ActionButton
        const isAtEnd = at.x > parent.width / 2
        const beside = isAtEnd ? at.x - target.width / 2 - width - Theme.gapSmall : at.x + target.width / 2 + Theme.gapSmall
        if (isButton && beside > 0 && beside + width < parent.width) {      // above it stands another one
            x = beside
            y = Math.min(at.y + (target.height - height) / 2, parent.height - height - Theme.gapSmall)
            leaving.restart()
            return
        }
        x = Math.max(Theme.gapSmall, Math.min(at.x - width / 2, parent.width - width - Theme.gapSmall))
        y = at.y - height - Theme.gapSmall
        if (y < Theme.gapSmall)
            y = at.y + target.height + Theme.gapSmall
        leaving.restart()
    }

    width: Math.min(hint.implicitWidth, 320) + 2 * Theme.gap
    height: hint.height + Theme.gap
    radius: Theme.radiusSmall
    color: Theme.text
    visible: opacity > 0
    opacity: target ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.quick } }

    WarningText {
        id: hint
        objectName: "hintText"
        anchors.centerIn: parent
        width: parent.width - 2 * Theme.gap
        text: TopLayer.explanation
        baseColor: Theme.accentInk
        wrapMode: Text.Wrap
    }
    Connections {
        target: TopLayer
        function onWarned() {
            hint.effect.StartWarning()
            leaving.restart()
        }
    }
    Timer {
        id: leaving
        interval: 3000
        onTriggered: TopLayer.explain(null, "")
    }
}
