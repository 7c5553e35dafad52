import QtQuick
import Dossard

/// A stage's result and the classifications of its race, with who wears which jersey.
Item {
    id: table

    required property StageClassifications result
    property string title           // in the place of the choice, while there is only one list
    property Component empty
    property bool isOneDay: false
    signal picked(int list)

    ChoiceRow {
        id: lists
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 4 }
        visible: !table.title
        labels: [isOneDay ? "txtRace" : "txtStage", "txtListGeneral", "txtListYoung", "txtListMountain", "txtPoints"].map(key => Words.of(key))
        chosen: table.result.list - RaceList.Stage
        onPicked: index => {
            table.picked(RaceList.Stage + index)
            results.toTop()
        }
    }
    GameText {
        anchors { fill: lists; leftMargin: Theme.gap }
        visible: table.title
        text: table.title
        font.pixelSize: Theme.textTitle
        font.weight: Font.Bold
    }
    JerseyStrip {
        id: jerseys
        anchors { left: parent.left; right: parent.right; top: lists.bottom; topMargin: 4 }
        height: visible ? (Theme.isSmall ? Theme.touch : 56) : 0
        visible: table.result.leaders.length > 0
        leaders: table.result.leaders
        list: table.result.list
        onPicked: list => table.picked(list)
    }
    StageResultList {
        id: results
        anchors { left: parent.left; right: parent.right; top: jerseys.bottom; bottom: parent.bottom; topMargin: 4 }
        rows: table.result.rows
        list: table.result.list
        empty: table.empty
    }
}
