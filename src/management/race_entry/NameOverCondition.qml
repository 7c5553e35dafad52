import QtQuick
import Dossard

/// A rider's name over the bar of his condition.
Item {
    id: cell

    property var rider

    Column {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: Theme.isSmall ? 4 : 7

        GameText {
            width: parent.width
            text: (Theme.isSmall ? cell.rider.firstName[0] + "." : cell.rider.firstName) + " " + cell.rider.surname
            fits: true
            font.pixelSize: Theme.textLarge
            font.weight: Font.DemiBold
        }
        Gauge {
            width: Math.min(parent.width, 120)
            value: cell.rider.condition
        }
    }
}
