import QtQuick
import Dossard

/// Whose club it is.
Row {
    id: club

    required property Desk manager
    property real room: (parent?.room ?? 400) - 38 - spacing

    spacing: Theme.isSmall ? 10 : 14

    Jersey {
        anchors.verticalCenter: parent.verticalCenter
        width: 38
        pattern: club.manager.clubJersey
        color1: club.manager.clubColor
        color2: club.manager.clubSecond
    }
    Column {
        anchors.verticalCenter: parent.verticalCenter
        visible: club.room > 50

        GameText { anchors.left: parent.left; width: Math.min(implicitWidth, club.room); text: club.manager.clubName; fits: true; font.pixelSize: Theme.textLarge + 1; font.weight: Font.DemiBold }
        GameText { anchors.left: parent.left; text: club.manager.clubShortName; color: Theme.quiet; font.pixelSize: Theme.textSmall }
    }
}
