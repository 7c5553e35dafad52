import QtQuick
import Dossard

/// Shows a player who uses the keyboard where the focus is: around what the focused item calls its
/// `focusedPart`. It glides from one `target` to the next and then moves and scrolls with it.
Item {
    id: ring

    property Item target
    property rect start                 // where it came from, seen from the target
    property real progress: 1
    readonly property real gap: target?.ringGap ?? (target && hasRoom() ? 3 : -2)

    /// Whether it can lie around the target, which may fill a list or a card that cuts off what stands over.
    function hasRoom() {
        const needed = 5
        for (let area = target.parent; area; area = area.parent) {
            if (!area.clip)
                continue
            const scrolls = area instanceof Flickable
            const place = target.mapToItem(scrolls ? area.contentItem : area, 0, 0, target.width, target.height)
            const width = scrolls ? Math.max(area.width, area.contentWidth) : area.width
            const height = scrolls ? Math.max(area.height, area.contentHeight) : area.height
            if (Math.min(place.x, place.y, width - place.right, height - place.bottom) < needed)
                return false
        }
        return true
    }

    function blend(from, to) { return from + (to - from) * progress }

    onTargetChanged: {
        const glides = visible
        visible = target !== null
        if (!target)
            return
        start = mapToItem(target, 0, 0, width, height)
        parent = target
        if (glides)
            gliding.restart()
        else
            progress = 1
    }

    z: 100
    visible: false
    x: blend(start.x, -gap)
    y: blend(start.y, -gap)
    width: target ? blend(start.width, target.width + 2 * gap) : 0
    height: target ? blend(start.height, target.height + 2 * gap) : 0

    NumberAnimation {
        id: gliding
        target: ring
        property: "progress"
        from: 0
        to: 1
        duration: 180
        easing.type: Easing.OutCubic
    }
    Rectangle {
        anchors { fill: parent; margins: -3 }
        radius: line.radius + 3
        color: "transparent"
        border { width: 3; color: Theme.focus }
        opacity: 0.25
    }
    Rectangle {
        id: line
        anchors.fill: parent
        radius: ring.target && ring.target.radius ? ring.target.radius + ring.gap : Theme.radiusSmall
        color: "transparent"
        border { width: 2; color: Theme.focus }
    }
}
