import QtQuick
import Dossard

/// Moves the rider across the road, for the left thumb.
Pressable {
    id: button

    property int side               // −1 to the left, 1 to the right

    width: Theme.isSmall ? 64 : 72
    height: width
    radius: width / 2
    countsOnce: false
    spoken: Words.of(side < 0 ? "txtSteerLeft" : "txtSteerRight")

    Glass {
        anchors.fill: parent
        z: -1
        radius: button.radius
        border { width: 2; color: button.down || button.hovered ? Theme.text : Theme.edge }
    }
    Icon {
        anchors.centerIn: parent
        name: button.side < 0 ? "chevron_left" : "chevron_right"
        size: 44
    }
}
