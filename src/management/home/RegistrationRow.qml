import QtQuick
import Dossard

/// A race in which the club can ask for a place, once.
Rectangle {
    id: row

    required property int code
    required property string name
    required property int entry         // how far it has come, 0 to 5
    required property int category
    readonly property bool isOpen: entry === 0
    signal asked()

    implicitHeight: Theme.isSmall ? 52 : 60
    radius: Theme.radiusSmall
    color: Theme.well

    Icon {
        id: mark
        anchors { left: parent.left; leftMargin: 14; verticalCenter: parent.verticalCenter }
        name: row.isOpen ? "radio_button_unchecked" : "check_circle"
        color: row.isOpen ? Theme.quiet : Theme.good
    }
    Column {
        anchors { left: mark.right; right: button.left; margins: 12; verticalCenter: parent.verticalCenter }
        spacing: 2

        GameText {
            width: parent.width
            text: row.name
            fits: true
            color: row.isOpen ? Theme.text : Theme.quiet
            font.pixelSize: Theme.textLarge
            font.weight: Font.DemiBold
        }
        RaceDivision { anchors.left: parent.left; category: row.category }
    }
    ActionButton {
        id: button
        anchors { right: parent.right; rightMargin: 6; verticalCenter: parent.verticalCenter }
        height: Theme.isSmall ? 42 : 46
        width: 132
        text: row.isOpen ? Words.of("txtRequest") : Words.of("txtRaceEntry" + row.entry)
        usable: row.isOpen
        onClicked: row.asked()
    }
}
