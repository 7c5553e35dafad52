import QtQuick
import Dossard

/// A rider's name in a list: the surname, by which lists are sorted, above the first name or a `note`.
Item {
    property alias surname: family.text
    property string firstName
    property string note
    property color noteColor: Theme.accent

    GameText {
        id: family
        anchors { left: parent.left; right: parent.right; bottom: parent.verticalCenter; bottomMargin: -4 }
        fits: true
        font.pixelSize: Theme.textLarge
        font.weight: Font.DemiBold
    }
    TightText {
        narrowsFirst: true
        anchors { left: parent.left; right: parent.right; top: family.bottom; topMargin: -1 }
        text: parent.note || parent.firstName
        color: parent.note ? parent.noteColor : Theme.quiet
        font.pixelSize: Theme.textSmall
    }
}
