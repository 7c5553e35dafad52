import QtQuick
import Dossard

/// The finger on a slider: `moved` tells where it is along the `track`, from 0 to 1. A finger that goes up or
/// down first scrolls the page instead.
MouseArea {
    id: touch

    required property Item track
    property real pressedAt
    property bool drags: false
    signal grabbed(real share)
    signal moved(real share)

    function shareAt(x) {
        const share = Math.max(0, Math.min(1, (x - track.x) / track.width))
        return LayoutMirroring.enabled ? 1 - share : share
    }

    anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
    height: Math.max(parent.height, Theme.reach)
    preventStealing: drags
    onPressedChanged: drags = false     // once it is let go, or it would keep the next swipe from the page
    onPressed: mouse => {
        pressedAt = mouse.x
        grabbed(shareAt(mouse.x))
    }
    onPositionChanged: mouse => {
        drags = drags || Math.abs(mouse.x - pressedAt) > 6
        if (drags)
            moved(shareAt(mouse.x))
    }
    onClicked: mouse => moved(shareAt(mouse.x))
}
