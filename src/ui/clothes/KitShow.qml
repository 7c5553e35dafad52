import QtQuick
import Dossard

/// A kit on show. Where there's room, the riders who wear it come down the road below.
Item {
    id: show

    property KitDesign kit

    DesignedKit {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; bottom: riders.top; bottomMargin: riders.active ? 8 : 0 }
        width: height / 1.38
        kit: show.kit
        shorts: show.kit.cStyle
    }
    Loader {
        id: riders
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: active ? 150 : 0
        active: show.height > 280
        sourceComponent: KitBunch { kit: show.kit }
    }
}
