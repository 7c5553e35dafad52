import QtQuick
import Dossard

/// A rider's tiredness through the season, one step for each block of five days.
LinePlot {
    required property DataGraph graph

    LayoutMirroring.enabled: false
    textureSize: Qt.size(Math.ceil(width * Theme.pixels), Math.ceil(height * Theme.pixels))
    points: graph.points
    levels: [0, 0.25, 0.5, 0.75, 1]
    color: Theme.weak
    levelColor: Theme.line
}
