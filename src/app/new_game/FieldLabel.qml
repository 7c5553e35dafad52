import QtQuick
import Dossard

/// The name of a field, and at the other end what it takes.
Item {
    id: line

    property string text
    property string rule
    property bool isWrong: false

    height: 20

    GameText {
        id: label
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        text: line.text
        font.weight: Font.Medium
    }
    TightText {
        anchors { left: label.right; leftMargin: 12; right: mark.left; rightMargin: line.isWrong ? 4 : 0; verticalCenter: parent.verticalCenter }
        horizontalAlignment: Text.AlignRight
        text: line.rule
        color: line.isWrong ? Theme.dangerText : Theme.quiet
        font.pixelSize: Theme.textSmall + 1
    }
    Icon {
        id: mark
        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
        width: visible ? size : 0
        visible: line.isWrong
        name: "error"
        size: 16
        color: Theme.danger
    }
}
