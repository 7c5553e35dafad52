import QtQuick
import Dossard

/// Covers a scene with the title while the engine's LoadingCanvas says so: the last thing of the scene's
/// view. A scene begins covered if the one before ended so.
Item {
    id: cover

    required property LoadingCanvas canvas
    readonly property bool isOpen: canvas ? canvas.panel.isOpen : false

    anchors.fill: parent
    visible: isOpen || opacity > 0
    opacity: isOpen ? 1 : 0
    Behavior on opacity { NumberAnimation { duration: Theme.panel } }

    InputBlocker {}
    WholeScreen {                       // until the title's pictures are painted, it hides the scene too
        Rectangle { anchors.fill: parent; color: Theme.groundBottom }
    }
    Loader {
        anchors.fill: parent
        active: cover.visible
        sourceComponent: LoadingTitle {
            canvas: cover.canvas
            isRaised: !cover.isOpen
        }
    }
}
