import QtQuick
import Dossard

/// The bubble of `TopLayer.explain`. The frame has the only one. It stands where it hides the fewest controls.
Rectangle {
    id: bubble

    readonly property Item target: TopLayer.explained
    onTargetChanged: {
        if (!target)
            return
        const at = parent.mapFromItem(target, 0, 0, target.width, target.height)
        const gap = Theme.gapSmall
        const middle = Math.max(gap, Math.min(at.x + (at.width - width) / 2, parent.width - width - gap))
        const level = Math.max(gap, Math.min(at.y + (at.height - height) / 2, parent.height - height - gap))
        const above = Qt.point(middle, at.y - height - gap), below = Qt.point(middle, at.bottom + gap)
        const before = Qt.point(at.x - width - gap, level), after = Qt.point(at.right + gap, level)
        const isAtEnd = at.x + at.width / 2 > parent.width / 2
        const places = (target instanceof ActionButton ? [isAtEnd ? before : after, above, below] : [above, below])
            .filter(place => place.x >= gap && place.y >= gap && place.x + width <= parent.width - gap && place.y + height <= parent.height - gap)
        const hidden = places.map(place => Window.window.controlsIn(parent.mapToItem(null, place.x, place.y, width, height)))
        const best = places[hidden.indexOf(Math.min(...hidden))] ?? below
        x = best.x
        y = best.y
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
