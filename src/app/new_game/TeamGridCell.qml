import QtQuick
import Dossard

/// A team in the grid: kit, name, country and strength. A locked one says which level opens it.
Pressable {
    id: cell

    required property int index
    required property string name
    required property int country
    required property int maillot
    required property string m1
    required property string m2
    required property double level
    required property int neededLevel
    property bool isChosen: false
    readonly property bool isLocked: neededLevel > 0
    readonly property real ringGap: -1
    readonly property real inset: 4     // half of the gap between two cells

    radius: Theme.radius
    usable: !isLocked
    reason: Words.with("txtManagerLevel", neededLevel)
    spoken: name

    Rectangle {
        anchors { fill: parent; margins: cell.inset }
        radius: cell.radius
        color: cell.isChosen || cell.hovered ? Theme.raised : Theme.card
        border { width: cell.isChosen ? 2 : 1; color: cell.isChosen ? Theme.accent : Theme.line }
    }
    Jersey {
        id: jersey
        anchors { left: parent.left; leftMargin: 12 + cell.inset; verticalCenter: parent.verticalCenter }
        width: 56
        opacity: cell.isLocked ? 0.35 : 1
        pattern: cell.maillot
        color1: cell.m1
        color2: cell.m2
    }
    Column {
        anchors { left: jersey.right; right: parent.right; leftMargin: 12; rightMargin: 12 + cell.inset; verticalCenter: parent.verticalCenter }
        spacing: 8

        GameText {
            width: parent.width
            wrapMode: Text.Wrap
            maximumLineCount: 2
            text: cell.name
            color: cell.isLocked ? Theme.quiet : Theme.text
            font.weight: Font.DemiBold
        }
        Row {
            anchors.left: parent.left
            visible: !cell.isLocked
            spacing: 8
            Flag { anchors.verticalCenter: parent.verticalCenter; width: 20; country: cell.country }
            Gauge { anchors.verticalCenter: parent.verticalCenter; width: 76; value: cell.level }
        }
        Fact {
            anchors.left: parent.left
            visible: cell.isLocked
            icon: "lock"
            text: Words.with("txtLevelNumber", cell.neededLevel)
        }
    }
}
