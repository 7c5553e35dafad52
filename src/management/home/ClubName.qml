import QtQuick
import Dossard

/// Whose club it is.
Row {
    id: club

    required property var screen

    spacing: Theme.isSmall ? 10 : 14

    Jersey {
        anchors.verticalCenter: parent.verticalCenter
        width: 38
        pattern: club.screen.maillot
        color1: club.screen.m1
        color2: club.screen.m2
    }
    Column {
        anchors.verticalCenter: parent.verticalCenter

        GameText { anchors.left: parent.left; text: club.screen.club; font.pixelSize: Theme.textLarge + 1; font.weight: Font.DemiBold }
        GameText { anchors.left: parent.left; text: club.screen.abbreviation; color: Theme.quiet; font.pixelSize: Theme.textSmall }
    }
}
