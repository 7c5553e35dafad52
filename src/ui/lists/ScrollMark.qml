import QtQuick
import Dossard

/// Shows at the side of a Flickable how far it is scrolled.
Rectangle {
    property Flickable view

    anchors { right: view.right; rightMargin: 1 }
    y: (view === parent ? 0 : view.y) + view.visibleArea.yPosition * view.height
    width: 4
    height: view.visibleArea.heightRatio * view.height
    visible: view.visibleArea.heightRatio < 0.99
    radius: 2
    color: Theme.edge
}
