import QtQuick
import Dossard

/// A rider's tiredness through the season, one step for each block of five days.
LinePlot {
    id: view

    required property DataGraph graph

    transform: Scale { origin.x: view.width / 2; xScale: view.LayoutMirroring.enabled ? -1 : 1 }
    textureSize: Qt.size(Math.ceil(width * Theme.pixels), Math.ceil(height * Theme.pixels))
    points: graph.points
    levels: [0, 0.25, 0.5, 0.75, 1]
    color: Theme.weak
    levelColor: Theme.line
}
