import QtQuick
import Dossard

/// How many seasons a contract has left. The last one stands out, and so does who has just signed.
Item {
    property int seasons
    property bool isNew: false

    LayoutMirroring.enabled: false      // a number stands at the right in every language
    LayoutMirroring.childrenInherit: true

    Rectangle {
        anchors { right: number.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
        visible: parent.isNew
        width: mark.implicitWidth + 14
        height: 20
        radius: 10
        color: Theme.own

        GameText {
            id: mark
            anchors.centerIn: parent
            text: Words.of("txtNew")
            font.pixelSize: Theme.textSmall
            font.weight: Font.DemiBold
        }
    }
    NumberText {
        id: number
        anchors.right: parent.right
        height: parent.height
        text: parent.seasons
        color: parent.seasons === 1 && !parent.isNew ? Theme.weak : Theme.text
    }
}
