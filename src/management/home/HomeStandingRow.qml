import QtQuick
import Dossard

/// A team's place in the ranking. Dots stand above the first team that doesn't follow the best ones.
Item {
    id: row

    required property int index
    required property int place
    required property int country
    required property string name
    required property string result
    required property bool isOwn
    readonly property bool isApart: place > index + 1 && index === 5

    implicitHeight: line.height + (isApart ? dots.height : 0)

    Icon {
        id: dots
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top }
        visible: row.isApart
        height: 14
        name: "more_horiz"
        color: Theme.quiet
    }
    Item {
        id: line
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: Theme.isSmall ? 30 : 36

        Rectangle {
            anchors { fill: parent; topMargin: 1; bottomMargin: 1; leftMargin: -6; rightMargin: -6 }
            visible: row.isOwn
            radius: 6
            color: Theme.own
            OwnStrip {}
        }
        NumberText {
            id: number
            anchors.left: parent.left
            width: 24
            height: parent.height
            text: row.place
            color: row.isOwn ? Theme.text : Theme.quiet
            font.weight: Font.Normal
        }
        Flag {
            id: flag
            anchors { left: number.right; leftMargin: 12; verticalCenter: parent.verticalCenter }
            country: row.country
        }
        GameText {
            anchors { left: flag.right; right: total.left; margins: 12 }
            height: parent.height
            text: row.name
            font.weight: row.isOwn ? Font.DemiBold : Font.Normal
        }
        NumberText {
            id: total
            anchors.right: parent.right
            height: parent.height
            text: +row.result ? Words.number(+row.result) : row.result      // points, or a time
        }
    }
}
