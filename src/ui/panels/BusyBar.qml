import QtQuick
import Dossard

/// How far a long work is, from 0 to 1. Below 0 nobody knows, and a light runs along the bar.
Rectangle {
    id: bar

    property real progress: -1

    implicitWidth: 320
    implicitHeight: 8
    radius: height / 2
    color: Theme.well
    clip: true

    Rectangle {
        id: light
        readonly property bool runs: bar.progress < 0 && bar.visible
        anchors.left: runs ? undefined : parent.left
        width: parent.width * (bar.progress < 0 ? 0.3 : Math.min(bar.progress, 1))
        height: parent.height
        radius: parent.radius
        color: Theme.accent
        BarAnim on x {
            running: light.runs
            initialValue: -light.width
            maxValue: bar.width
        }
    }
}
