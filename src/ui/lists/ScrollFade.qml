import QtQuick
import Dossard

/// Lets the lower edge of a Flickable on a card fade out while there is more below.
Rectangle {
    property Flickable view

    anchors { left: view.left; right: view.right; bottom: view.bottom; bottomMargin: -1 }     // covers a row of pixels that the view has in part
    height: 29
    visible: !view.atYEnd
    gradient: Gradient {
        GradientStop { position: 0; color: "transparent" }
        GradientStop { position: 1; color: Theme.cardBottom }
    }
}
