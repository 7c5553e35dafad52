import QtQuick
import Dossard

/// The ground of a choice among several that don't fit into one row.
Rectangle {
    required property var owner         // a Pressable with `isChosen`

    anchors.fill: parent
    radius: owner.radius
    color: owner.isChosen ? Theme.line : owner.hovered ? Theme.hover : Theme.well
    border { width: owner.isChosen ? 2 : 1; color: owner.isChosen ? Theme.text : Theme.line }
}
