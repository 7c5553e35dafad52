import QtQuick
import Dossard

/// At the end of a youth's row: under 18 or under 23, written so in every language.
Item {
    property riderRow rider

    Rectangle {
        anchors.centerIn: parent
        width: 42
        height: 22
        radius: 11
        color: "transparent"
        border.color: Theme.edge

        GameText {
            anchors.centerIn: parent
            text: parent.parent.rider.age < 19 ? "U18" : "U23"
            font.pixelSize: Theme.textSmall
            font.weight: Font.DemiBold
            color: Theme.quiet
        }
    }
}
