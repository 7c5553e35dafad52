import QtQuick
import Dossard

/// The finger on a slider: `slid` tells where it is along the `track`, from 0 to 1. A finger that goes up or
/// down first scrolls the page instead.
FingerArea {
    required property Item track
    signal grabbed(real share)
    signal slid(real share)

    function shareAt(x) {
        const share = Math.max(0, Math.min(1, (x - track.x) / track.width))
        return LayoutMirroring.enabled ? 1 - share : share
    }

    anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
    height: Math.max(parent.height, Theme.reach)
    holds: FingerArea.Sideways
    countsOnce: false
    onTouched: at => grabbed(shareAt(at.x))
    onMoved: at => slid(shareAt(at.x))
    onTapped: at => slid(shareAt(at.x))
}
