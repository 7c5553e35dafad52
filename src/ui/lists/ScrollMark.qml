import QtQuick
import Dossard

/// Shows at the side of a Flickable how far it is scrolled. By it, a list on a page that scrolls, too, gets its
/// own swipes: the page would take those that begin where nothing hears a finger.
Rectangle {
    id: mark

    property Flickable view

    anchors { right: view.right; rightMargin: 1 }
    y: (view === parent ? 0 : view.y) + view.visibleArea.yPosition * view.height
    width: 4
    height: view.visibleArea.heightRatio * view.height
    visible: view.visibleArea.heightRatio < 0.99
    radius: 2
    color: Theme.edge

    FingerArea {
        parent: mark.view.contentItem
        anchors.fill: parent
        z: -1
    }
}
