import QtQuick
import Dossard

/// Something that the team needs for a race and lacks, with how much of it there is.
Rectangle {
    id: lack

    property string icon
    property string text
    property string value

    width: parent.width
    height: visible ? Theme.isSmall ? 44 : 54 : 0
    radius: Theme.radiusSmall
    color: Theme.well

    Icon {
        id: sign
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        name: lack.icon
        color: Theme.dangerText
    }
    GameText {
        anchors { left: sign.right; right: figure.left; margins: 12; verticalCenter: parent.verticalCenter }
        text: lack.text
        fits: true
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
    NumberText {
        id: figure
        anchors { right: parent.right; rightMargin: Theme.gap; verticalCenter: parent.verticalCenter }
        text: lack.value
        color: Theme.dangerText
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
}
