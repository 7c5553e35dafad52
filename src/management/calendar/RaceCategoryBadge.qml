import QtQuick
import Dossard

/// The category of a race, 1 to 3, as its short name.
Rectangle {
    property int category

    implicitWidth: 34
    implicitHeight: 20
    radius: 5
    color: "transparent"
    border.color: Theme.edge

    GameText {
        anchors.centerIn: parent
        text: ["WC", "HC", "CC"][parent.category - 1] ?? ""
        color: Theme.quiet
        font.pixelSize: Theme.textSmall
        font.weight: Font.Bold
    }
}
