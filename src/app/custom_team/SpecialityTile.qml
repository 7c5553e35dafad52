import QtQuick
import Dossard

/// What a rider can be best at, to be chosen.
Pressable {
    id: tile

    property int speciality         // 1 to 9
    property string text
    property bool isChosen: false

    radius: Theme.radius
    spoken: text
    Accessible.role: Accessible.RadioButton
    Accessible.checkable: true
    Accessible.checked: isChosen

    Rectangle {
        anchors.fill: parent
        radius: tile.radius
        color: tile.isChosen ? Theme.raised : tile.hovered ? Theme.hover : Theme.well
        border { width: tile.isChosen ? 2 : 1; color: tile.isChosen ? Theme.accent : Theme.line }
    }
    Column {
        anchors.centerIn: parent
        width: parent.width - 16
        spacing: 8

        SpecialityIcon {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 40
            speciality: tile.speciality
            color: tile.isChosen ? Theme.accent : Theme.quiet
        }
        GameText {
            width: parent.width
            horizontalAlignment: Text.AlignHCenter
            text: tile.text
            fits: true
            color: tile.isChosen ? Theme.text : Theme.quiet
            font.pixelSize: Theme.textLarge
            font.weight: tile.isChosen ? Font.DemiBold : Font.Medium
        }
    }
}
