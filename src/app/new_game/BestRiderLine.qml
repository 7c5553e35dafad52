import QtQuick
import Dossard

/// One of a team's best riders: what he is good at, and how good he is.
Item {
    id: line

    required property string name
    required property string surname
    required property int country
    required property int average
    required property int speciality

    height: 56

    SpecialityIcon {
        id: sign
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 28
        speciality: line.speciality
    }
    Column {
        anchors { left: sign.right; right: number.left; leftMargin: 12; rightMargin: 8; verticalCenter: parent.verticalCenter }
        spacing: 2

        Row {
            anchors.left: parent.left
            spacing: 8
            Flag { id: flag; anchors.verticalCenter: parent.verticalCenter; width: 20; country: line.country }
            GameText {
                width: line.width - 28 - 12 - flag.width - 8 - number.width - 8
                text: line.name + " " + line.surname
                font.pixelSize: Theme.textLarge
                font.weight: Font.DemiBold
            }
        }
        GameText {
            width: parent.width
            text: sign.title
            color: Theme.quiet
            font.pixelSize: Theme.textSmall + 1
        }
    }
    NumberText {
        id: number
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: 32
        text: line.average
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
}
