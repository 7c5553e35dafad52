import QtQuick
import Dossard

/// Who wears which jersey after the stage. Each leads to its classification.
Row {
    id: strip

    property list<stageResultLine> leaders      // of the yellow, red, green and white jersey
    property int list               // the classification that is shown
    signal picked(int list)

    height: Theme.isSmall ? Theme.touch : 56

    Repeater {
        model: strip.leaders

        Pressable {
            id: leader
            required property int index
            required property stageResultLine modelData
            readonly property int list: [RaceList.General, RaceList.Mountain, RaceList.Points, RaceList.Young][index]

            width: strip.width / 4
            height: strip.height
            radius: 10
            spoken: Words.of(["txtListGeneral", "txtListMountain", "txtPoints", "txtListYoung"][index]) + ", " + modelData.name
            onClicked: strip.picked(list)

            Rectangle {
                anchors { fill: parent; margins: 3 }
                radius: 8
                color: leader.modelData.isOwn ? Theme.own : Theme.well
                border { width: leader.list === strip.list ? 2 : 0; color: Theme.quiet }
            }
            JerseyMarks {
                id: jersey
                anchors { left: parent.left; leftMargin: 12; verticalCenter: parent.verticalCenter }
                jerseys: [["yellow", "red", "green", "white"][leader.index]]
            }
            GameText {
                anchors { left: jersey.right; leftMargin: 8; right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                text: leader.modelData.name || "–"
                fits: true
                font.weight: Font.DemiBold
            }
        }
    }
}
