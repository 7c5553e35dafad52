import QtQuick
import Dossard

/// Lies over an order while it is on its way to the race's host.
Rectangle {
    id: pulse

    anchors.fill: parent
    color: Qt.alpha(Theme.accent, 0.25)
    border { width: 2; color: Theme.accent }

    SequentialAnimation on opacity {
        running: pulse.visible
        loops: Animation.Infinite
        NumberAnimation { from: 1; to: 0.25; duration: 400 }
        NumberAnimation { from: 0.25; to: 1; duration: 400 }
    }
}
