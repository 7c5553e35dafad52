import QtQuick
import Dossard

/// A rider's country, age and speciality in one line.
Item {
    id: facts

    required property riderRow rider

    implicitHeight: 20

    Flag {
        id: flag
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        width: 22
        country: facts.rider.country
    }
    GameText {
        id: age
        anchors { left: flag.right; leftMargin: 8; verticalCenter: parent.verticalCenter }
        text: facts.rider.age
        font.weight: Font.DemiBold
    }
    SpecialityIcon {
        id: sign
        anchors { left: age.right; leftMargin: Theme.isSmall ? 8 : 12; verticalCenter: parent.verticalCenter }
        speciality: facts.rider.speciality
    }
    TightText {
        anchors { left: sign.right; leftMargin: Theme.isSmall ? 4 : 6; right: parent.right; verticalCenter: parent.verticalCenter }
        text: sign.title
        color: Theme.quiet
    }
}
