import QtQuick
import Dossard

/// What a rider is best at, in a column of a list: the sign, and its name if there is room. 0 isn't known yet.
Item {
    property alias speciality: sign.speciality

    GameText {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        visible: !parent.speciality
        text: "?"
        color: Theme.quiet
    }
    SpecialityIcon {
        id: sign
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
    }
    GameText {
        anchors { left: sign.right; leftMargin: 8; right: parent.right; verticalCenter: parent.verticalCenter }
        visible: parent.width > 60
        text: sign.title
        color: Theme.quiet
    }
}
